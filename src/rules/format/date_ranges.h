#pragma once

#include "rules/format/dates.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// Two dates in one text, with a separator between.
namespace tandorrules_53_0
{

/// For patterns without a year: in which year the ends lie when the end comes before the start.
enum class JahresgrenzenRegel : std::uint32_t
{
    Keine = 0,
    EndeImFolgejahr = 1,
    AnfangImVorjahr = 2,
};

class DatumBereich
{
public:
    /// Throws std::runtime_error for a date without value.
    DatumBereich(const Zeitpunkt& anfang, const Zeitpunkt& ende);

    bool istGueltig() const { return m_anfang <= m_ende; }
    /// Ranges that share a day overlap.
    bool ueberschneidet(const DatumBereich& anderer) const;
    bool ueberschneidetEinen(const std::vector<DatumBereich>& andere) const;

private:
    Zeitpunkt m_anfang;
    Zeitpunkt m_ende;
};

/// Start and end; an empty separator halves the text, and without its separator the text is both.
std::pair<std::string, std::string> teileDatumBereich(const std::string& bereich, const std::string& trenner);

/// Start and end with their years.
std::pair<Datumstext, Datumstext> erzeugeBereichsDaten(const std::string& bereich, const std::string& trenner,
                                                       const std::string& muster, bool gleicheAn, std::uint32_t jahr,
                                                       JahresgrenzenRegel regel);

} // namespace tandorrules_53_0
