#pragma once

#include "rules/format/DarstellungsParameter.h"
#include "rules/format/DatumsDarstellung.h"

#include <cstdint>
#include <string>

namespace tandorrules_53_0
{

/// How values are shown to a caller and taken from it. Without parameters: as they are stored.
class DarstellungsInformation
{
public:
    /// Throws UngueltigeDarstellungsInformationException.
    DarstellungsInformation(char dezimalTrenner, const DarstellungsParameter& parameter, std::uint32_t jahr);

    char getDezimalTrenner() const { return m_dezimalTrenner; }
    char getStandardDezimalTrenner() const { return m_standardDezimalTrenner; }
    bool istDezimalTrennerAngegeben() const { return m_istDezimalTrennerAngegeben; }
    /// "null" when not given.
    const std::string& getWertWahr() const { return m_wertWahr; }
    const std::string& getWertFalsch() const { return m_wertFalsch; }
    bool konvertiereSteuernummer() const { return m_konvertiereSteuernummer; }
    bool konvertiereEnumerationen() const { return m_konvertiereEnumerationen; }
    const DarstellungsParameter& getParameter() const { return m_parameter; }
    const std::string& getParameter(const std::string& schluessel) const { return m_parameter.getWert(schluessel); }

    std::string anzeigeFormat(const std::string& muster) const { return m_daten.anzeigeFormat(muster); }
    std::string datumNachSpeicherformat(const std::string& wert, const std::string& muster, bool teilbekannt) const;
    std::string datumNachAnzeigeformat(const std::string& wert, const std::string& muster, bool teilbekannt) const;
    std::string bereichNachSpeicherformat(const std::string& bereich, const std::string& muster,
                                          const std::string& trenner, JahresgrenzenRegel regel) const;
    std::string bereichNachAnzeigeformat(const std::string& bereich, const std::string& muster,
                                         const std::string& trenner, JahresgrenzenRegel regel) const;
    std::string bereichTrenner(const std::string& trenner) const { return m_daten.bereichTrenner(trenner); }
    bool mitAbschlusspunkt(const std::string& muster) const { return m_daten.mitAbschlusspunkt(muster); }

    int maxAnzeigeLaenge(const std::string& muster) const { return m_daten.maxAnzeigeLaenge(muster); }
    int anzeigeLaenge(const std::string& muster) const { return m_daten.anzeigeLaenge(muster); }
    int maxBereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const
    {
        return m_daten.maxBereichsAnzeigeLaenge(muster, trenner);
    }
    int bereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const
    {
        return m_daten.bereichsAnzeigeLaenge(muster, trenner);
    }

private:
    DarstellungsParameter m_parameter;
    DatumsDarstellung m_daten;
    bool m_konvertiereSteuernummer;
    bool m_konvertiereEnumerationen;
    bool m_istDezimalTrennerAngegeben;
    std::string m_wertWahr;
    std::string m_wertFalsch;
    char m_standardDezimalTrenner;
    char m_dezimalTrenner;
};

} // namespace tandorrules_53_0
