#include "rules/format/DatumsDarstellung.h"

#include "rules/format/partly_known_dates.h"
#include "rules/text.h"

namespace tandorrules_53_0
{

namespace
{

constexpr const char* KEIN_WERT = "null";

std::string readReihenfolge(const std::string& wert)
{
    if (wert == KEIN_WERT)
        return "";
    for (const char* erlaubt : {"JMT", "JTM", "MTJ", "MJT", "TMJ", "TJM"})
        if (wert == erlaubt)
            return replaceChar(replaceChar(wert, 'J', 'y'), 'T', 'd');
    throw UngueltigeDarstellungsInformationException("Ungueltige Reihenfolge '" + wert + "' fuer Datumsbestandteile.");
}

} // namespace

DatumsDarstellung::DatumsDarstellung(std::uint32_t jahr, const DarstellungsParameter& parameter)
    : m_datumTrenner(parameter.getWert("DatumTrenner")),
      m_datumBereichTrenner(parameter.getWert("DatumBereichTrenner")),
      m_reihenfolge(readReihenfolge(parameter.getWert("DatumReihenfolge"))),
      m_nullenOptional(parameter.getWert("DatumNullenOptional") == "j"), m_jahr(jahr)
{
    pruefe(parameter.getWert("DatumNullenOptional"));
}

void DatumsDarstellung::pruefe(const std::string& nullenOptional) const
{
    const auto require = [](bool bedingung, const std::string& meldung) {
        if (!bedingung)
            throw UngueltigeDarstellungsInformationException(meldung);
    };
    const bool hatTrenner = m_datumTrenner != KEIN_WERT;
    const bool hatBereichTrenner = m_datumBereichTrenner != KEIN_WERT;
    require(nullenOptional == KEIN_WERT || nullenOptional == "j" || nullenOptional == "n",
            "Schluessel 'DatumNullenOptional' hat unzulaessigen Wert '" + nullenOptional + "'");
    require(m_datumTrenner != " ", "Datumstrenner darf nicht das Leerzeichen sein");
    require(!hatTrenner || m_datumTrenner.size() < 2,
            "Datumstrenner darf nur ein Zeichen umfassen ('" + m_datumTrenner + "')");
    require(!hatBereichTrenner || m_datumBereichTrenner.size() == 1,
            "DatumsBereichtrenner darf nur ein Zeichen umfassen");
    require(hatTrenner == hatBereichTrenner && hatTrenner == !m_reihenfolge.empty(),
            "Wenn fuer einen der Schluessel 'DatumTrenner', 'DatumBereichTrenner' oder 'DatumReihenfolge' ein Wert "
            "spezifiziert wird, muss fuer die anderen Schluessel auch ein Wert spezifiziert werden.");
    require(!m_nullenOptional || (hatTrenner && !m_datumTrenner.empty()),
            "DatumNullenOptional gewaehlt, aber keinen DatumTrenner spezifiziert.");
    require(!hatTrenner || m_datumTrenner != m_datumBereichTrenner,
            "DatumTrenner und DatumBereichTrenner muessen verschieden sein.");
}

std::string DatumsDarstellung::anzeigeFormat(const std::string& muster) const
{
    if (m_reihenfolge.empty() || muster.find("HH") != std::string::npos)
        return muster;
    std::vector<std::string> teile;
    for (const char teil : m_reihenfolge)
        if (muster.find(teil) != std::string::npos)
            teile.emplace_back(teil == 'y' ? 4 : m_nullenOptional ? 1 : 2, teil);
    return join(teile, m_datumTrenner);
}

bool DatumsDarstellung::mitAbschlusspunkt(const std::string& muster) const
{
    return m_datumTrenner == "." && hatTagUndMonatOhneJahr(muster) && !m_reihenfolge.empty() &&
           (m_reihenfolge[0] == 'd' || m_reihenfolge[2] == 'M');
}

std::string DatumsDarstellung::bereichTrenner(const std::string& trenner) const
{
    return m_datumBereichTrenner == KEIN_WERT ? trenner : m_datumBereichTrenner;
}

std::string DatumsDarstellung::konvertiere(Datumstext datum, const std::string& ziel, bool teilbekannt) const
{
    const std::vector<char> unbekannt = teilbekannt ? setzePlatzhalter(datum) : std::vector<char>();
    bereiteDatumVor(datum, ziel, true, m_jahr); // both patterns have the same parts
    Datumstext ergebnis{formatiereDatum(parseDatumsText(datum), ziel), ziel};
    stellePlatzhalterZurueck(ergebnis, unbekannt);
    return ergebnis.wert;
}

std::string DatumsDarstellung::nachSpeicherformat(const std::string& wert, const std::string& muster,
                                                  bool teilbekannt) const
{
    return konvertiere({wert, anzeigeFormat(muster)}, muster, teilbekannt);
}

std::string DatumsDarstellung::nachAnzeigeformat(const std::string& wert, const std::string& muster,
                                                 bool teilbekannt) const
{
    return konvertiere({wert, muster}, anzeigeFormat(muster), teilbekannt);
}

std::string DatumsDarstellung::konvertiereBereich(const std::string& bereich, const std::string& muster,
                                                  const std::string& trenner, const std::string& zielMuster,
                                                  const std::string& zielTrenner, JahresgrenzenRegel regel) const
{
    const auto [anfang, ende] = erzeugeBereichsDaten(bereich, trenner, muster, true, m_jahr, regel);
    return formatiereDatum(parseDatumsText(anfang), zielMuster) + zielTrenner +
           formatiereDatum(parseDatumsText(ende), zielMuster);
}

std::string DatumsDarstellung::bereichNachSpeicherformat(const std::string& bereich, const std::string& muster,
                                                         const std::string& trenner, JahresgrenzenRegel regel) const
{
    return konvertiereBereich(bereich, anzeigeFormat(muster), bereichTrenner(trenner), muster, trenner, regel);
}

std::string DatumsDarstellung::bereichNachAnzeigeformat(const std::string& bereich, const std::string& muster,
                                                        const std::string& trenner, JahresgrenzenRegel regel) const
{
    return konvertiereBereich(bereich, muster, trenner, anzeigeFormat(muster), bereichTrenner(trenner), regel);
}

int DatumsDarstellung::maxAnzeigeLaenge(const std::string& muster) const
{
    std::string anzeige = anzeigeFormat(muster);
    if (mitAbschlusspunkt(anzeige))
        anzeige += '.';
    if (anzeige.find("dd") == std::string::npos)
        anzeige = replaceAll(anzeige, "d", "dd");
    if (anzeige.find("MM") == std::string::npos)
        anzeige = replaceAll(anzeige, "M", "MM");
    return static_cast<int>(replaceAll(anzeige, "'", "").size());
}

int DatumsDarstellung::anzeigeLaenge(const std::string& muster) const
{
    return static_cast<int>(replaceAll(anzeigeFormat(muster), "'", "").size());
}

int DatumsDarstellung::maxBereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const
{
    return 2 * maxAnzeigeLaenge(muster) + static_cast<int>(bereichTrenner(trenner).size());
}

int DatumsDarstellung::bereichsAnzeigeLaenge(const std::string& muster, const std::string& trenner) const
{
    return 2 * anzeigeLaenge(muster) + static_cast<int>(bereichTrenner(trenner).size());
}

} // namespace tandorrules_53_0
