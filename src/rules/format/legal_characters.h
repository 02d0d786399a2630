#pragma once

#include "rules/IMetaDataValidierung.h"

#include <array>
#include <map>
#include <string_view>
#include <vector>

namespace tandorrules_53_0
{

/// Permitted sequences of characters.
class ZeichenBaum
{
public:
    ZeichenBaum() = default;
    explicit ZeichenBaum(const std::vector<std::u32string>& folgen);

    void add(std::u32string_view folge);

private:
    friend class LegalCharTester;

    std::map<char32_t, ZeichenBaum> m_kinder;
    bool m_istFolgenende = false;
};

/// Whether a data kind permits the characters of a value.
class LegalCharTester
{
public:
    /// The areas are sorted. Without areas and sequences every character of the first plane is permitted, and with
    /// deaktiviert any bytes at all.
    LegalCharTester(IMetaDataValidierung::Zeichenbereiche bereiche, const ZeichenBaum& folgen, bool deaktiviert)
        : m_bereiche(bereiche), m_folgen(folgen), m_deaktiviert(deaktiviert)
    {
        for (char32_t zeichen = 0; zeichen < m_ascii.size(); ++zeichen)
            m_ascii[zeichen] = m_folgen.m_kinder.empty() && istInBereich(zeichen);
    }

    bool istErlaubt(std::string_view wert) const;

private:
    bool istInBereich(char32_t zeichen) const;

    IMetaDataValidierung::Zeichenbereiche m_bereiche;
    const ZeichenBaum& m_folgen;
    bool m_deaktiviert;
    /// The characters that most texts have, where they are permitted by themselves.
    std::array<bool, 128> m_ascii;
};

} // namespace tandorrules_53_0
