#pragma once

#include "rules/runtime/RuntimeDataContext.h"

#include <string>
#include <string_view>
#include <vector>

namespace tandorrules_53_0
{

/// The message of a rule. "{Stnr_2}" in its text stands for the path of that field, which the reader sees between
/// dollar signs.
class Meldung
{
public:
    /// Throws std::invalid_argument for an unknown field.
    Meldung(const Elementverzeichnis& elemente, std::string_view text);

    /// As it reads at the entry where the rule stands.
    std::string fillMessage(const Eintrag& stand, const IDaten& daten) const;

private:
    struct Feldname
    {
        std::string davor; // the text before it
        const Element* feld;
    };
    std::vector<Feldname> m_felder;
    std::string m_rest;
};

} // namespace tandorrules_53_0
