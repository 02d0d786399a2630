#include "rules/format/legal_characters.h"

#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

ZeichenBaum::ZeichenBaum(const std::vector<std::u32string>& folgen)
{
    for (const std::u32string& folge : folgen)
        add(folge);
}

void ZeichenBaum::add(std::u32string_view folge)
{
    ZeichenBaum* knoten = this;
    for (const char32_t zeichen : folge)
        knoten = &knoten->m_kinder[zeichen];
    if (knoten != this)
        knoten->m_istFolgenende = true;
}

bool LegalCharTester::istInBereich(char32_t zeichen) const
{
    const auto bereich = std::lower_bound(m_bereiche.first, m_bereiche.second, zeichen,
                                          [](const auto& b, char32_t z) { return b.second < z; });
    return bereich != m_bereiche.second && bereich->first <= zeichen;
}

bool LegalCharTester::istErlaubt(std::string_view wert) const
{
    const bool konfiguriert = !m_folgen.m_kinder.empty() || m_bereiche.first != m_bereiche.second;
    if (!konfiguriert && m_deaktiviert)
        return true;

    std::size_t pos = 0;
    while (pos < wert.size())
    {
        if (const auto zeichen = static_cast<unsigned char>(wert[pos]); zeichen < m_ascii.size() && m_ascii[zeichen])
        {
            ++pos;
            continue;
        }
        const ZeichenBaum* knoten = &m_folgen;
        std::size_t ende = pos;
        while (!knoten->m_kinder.empty() && ende < wert.size())
        {
            std::size_t naechste = ende;
            const DecodedCodePoint zeichen = utf8DecodeStrict(wert, naechste);
            if (!zeichen.valid)
                return false;
            const auto kind = knoten->m_kinder.find(zeichen.codePoint);
            if (kind == knoten->m_kinder.end())
                break;
            knoten = &kind->second;
            ende = naechste;
        }
        if (knoten->m_istFolgenende)
        {
            pos = ende;
            continue;
        }
        const DecodedCodePoint zeichen = utf8DecodeStrict(wert, pos);
        if (!zeichen.valid || !(konfiguriert ? istInBereich(zeichen.codePoint) : zeichen.codePoint < 0x10000))
            return false;
    }
    return true;
}

} // namespace tandorrules_53_0
