#pragma once

#include "rules/format/DarstellungsParameter.h"
#include "rules/format/date_ranges.h"

#include <cstdint>
#include <string>

namespace tandorrules_53_0
{

/// How a caller wants dates shown: other separators, another order of day, month and year, without leading zeros.
/// Values that are converted have been checked before.
class DatumsDarstellung
{
public:
    /// The year completes dates that have none. Throws UngueltigeDarstellungsInformationException.
    DatumsDarstellung(std::uint32_t jahr, const DarstellungsParameter& parameter);

    /// The pattern in which a date of a stored pattern is shown.
    std::string anzeigeFormat(const std::string& muster) const;
    /// Whether day and month end with a dot: "24.12."
    bool mitAbschlusspunkt(const std::string& muster) const;
    std::string bereichTrenner(const std::string& trenner) const;

    std::string nachSpeicherformat(const std::string& wert, const std::string& muster, bool teilbekannt) const;
    std::string nachAnzeigeformat(const std::string& wert, const std::string& muster, bool teilbekannt) const;
    std::string bereichNachSpeicherformat(const std::string& bereich, const std::string& muster,
                                          const std::string& trenner, JahresgrenzenRegel regel) const;
    std::string bereichNachAnzeigeformat(const std::string& bereich, const std::string& muster,
                                         const std::string& trenner, JahresgrenzenRegel regel) const;

    int maxAnzeigeLaenge(const std::string& muster) const;
    int anzeigeLaenge(const std::string& muster) const;
    int maxBereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const;
    int bereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const;

private:
    void pruefe(const std::string& nullenOptional) const;
    std::string konvertiere(Datumstext datum, const std::string& ziel, bool teilbekannt) const;
    std::string konvertiereBereich(const std::string& bereich, const std::string& muster, const std::string& trenner,
                                   const std::string& zielMuster, const std::string& zielTrenner,
                                   JahresgrenzenRegel regel) const;

    // Both separators are "null" when not given.
    std::string m_datumTrenner;
    std::string m_datumBereichTrenner;
    /// The letters of the parts, "dMy" for example; empty when not given.
    std::string m_reihenfolge;
    bool m_nullenOptional;
    std::uint32_t m_jahr;
};

} // namespace tandorrules_53_0
