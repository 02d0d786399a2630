#include "rules/format/DarstellungsInformation.h"

namespace tandorrules_53_0
{

DarstellungsInformation::DarstellungsInformation(char dezimalTrenner, const DarstellungsParameter& parameter,
                                                 std::uint32_t jahr)
    : m_parameter(parameter), m_daten(jahr, parameter),
      m_konvertiereSteuernummer(parameter.getWert("KonvertiereSteuernummer") == "j"),
      m_konvertiereEnumerationen(parameter.getWert("KonvertiereEnumerationen") == "j"),
      m_istDezimalTrennerAngegeben(parameter.getWert("DezimalTrenner") != "null"),
      m_wertWahr(parameter.getWert("WertWahr")), m_wertFalsch(parameter.getWert("WertFalsch")),
      m_standardDezimalTrenner(dezimalTrenner), m_dezimalTrenner(dezimalTrenner)
{
    if (!m_istDezimalTrennerAngegeben)
        return;
    const std::string& wert = parameter.getWert("DezimalTrenner");
    if (wert != "." && wert != ",")
        throw UngueltigeDarstellungsInformationException("Ungueltiger Dezimaltrenner '" + wert +
                                                         "' in Darstellungsinformation.");
    m_dezimalTrenner = wert[0];
}

std::string DarstellungsInformation::datumNachSpeicherformat(const std::string& wert, const std::string& muster,
                                                             bool teilbekannt) const
{
    return m_parameter.istLeer() ? wert : m_daten.nachSpeicherformat(wert, muster, teilbekannt);
}

std::string DarstellungsInformation::datumNachAnzeigeformat(const std::string& wert, const std::string& muster,
                                                            bool teilbekannt) const
{
    return m_parameter.istLeer() ? wert : m_daten.nachAnzeigeformat(wert, muster, teilbekannt);
}

std::string DarstellungsInformation::bereichNachSpeicherformat(const std::string& bereich, const std::string& muster,
                                                               const std::string& trenner,
                                                               JahresgrenzenRegel regel) const
{
    return m_parameter.istLeer() ? bereich : m_daten.bereichNachSpeicherformat(bereich, muster, trenner, regel);
}

std::string DarstellungsInformation::bereichNachAnzeigeformat(const std::string& bereich, const std::string& muster,
                                                              const std::string& trenner,
                                                              JahresgrenzenRegel regel) const
{
    return m_parameter.istLeer() ? bereich : m_daten.bereichNachAnzeigeformat(bereich, muster, trenner, regel);
}

} // namespace tandorrules_53_0
