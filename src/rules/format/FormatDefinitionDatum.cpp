#include "rules/format/FormatDefinitionDatum.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/text.h"

namespace tandorrules_53_0
{

namespace
{

constexpr int JAHR_VOR_1900 = 53;
constexpr int VOR_DEM_KALENDER = 52;

/// The pattern as the field's attribute shows it.
std::string getFormatAttribut(const std::string& muster)
{
    return replaceChar(replaceChar(muster, 'd', 'T'), 'y', 'J');
}

/// The pattern as error texts show it: "TT.MM.JJJJ", also where one digit would do.
std::string getFormattext(std::string muster)
{
    for (const auto& [von, nach] :
         {std::pair{"dd", "d"}, {"d", "TT"}, {"MM", "M"}, {"y", "J"}, {"M", "MM"}, {"a", "AM/PM"}})
        muster = replaceAll(muster, von, nach);
    return muster;
}

} // namespace

FormatDefinitionDatum::FormatDefinitionDatum(const DatumParameter& parameter)
    : m_muster(parameter.muster), m_zusatzPruefung(parameter.zusatzPruefung),
      m_teilbekanntheit(static_cast<Teilbekanntheit>(parameter.teilbekanntheit))
{
    const auto laenge = static_cast<int>(m_muster.size() - countChar(m_muster, '\''));
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string("Datum"));
    setAttribut(IMetaFeld::KEY_Format, getFormatAttribut(m_muster));
    setAttribut(IMetaFeld::KEY_MinLaenge, laenge);
    setAttribut(IMetaFeld::KEY_MaxLaenge, laenge);
}

FormatErgebnis FormatDefinitionDatum::meldeFormatFehler(int fehlerId, const char* errorKey, const std::string& muster,
                                                        const WertPruefKontext& kontext) const
{
    return meldeFehler(errorKey, replaceAll(getFehlertext(fehlerId), getFormatPlatzhalter(), getFormattext(muster)),
                       kontext);
}

int FormatDefinitionDatum::checkFruehestesDatum(const Zeitpunkt& datum) const
{
    static const Zeitpunkt KALENDERBEGINN = erzeugeDatum(16, 10, 1583);
    static const Zeitpunkt JAHR_1900 = erzeugeDatum(1, 1, 1900);
    if (m_zusatzPruefung && datum < JAHR_1900)
        return JAHR_VOR_1900;
    return datum < KALENDERBEGINN ? VOR_DEM_KALENDER : 0;
}

FormatErgebnis FormatDefinitionDatum::validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const
{
    if (kontext.getLogger().isDebugEnabled())
        kontext.getLogger().debug("Validiere Datum <###> .");

    const DarstellungsInformation& darstellung = kontext.getDarstellung();
    const std::string muster = darstellung.anzeigeFormat(m_muster);
    const auto melde = [&](int fehlerId, const char* errorKey) {
        return meldeFormatFehler(fehlerId, errorKey, muster, kontext);
    };

    Datumstext datum{kontext.getWert(), muster};
    bereiteDatumVor(datum, m_muster, darstellung.mitAbschlusspunkt(m_muster), meta.getVZJahr());
    if (istTeilbekannt())
    {
        if (!passtZuFormat(datum))
            return melde(51, Key::datumFormatFalsch);
        if (const int fehlerId = pruefeTeilbekanntheit(datum, m_teilbekanntheit))
            return meldeFehler(Key::datumFalsch, getFehlertext(fehlerId), kontext);
        setzePlatzhalter(datum);
    }

    Zeitpunkt zeitpunkt;
    try
    {
        zeitpunkt = parseDatumsTextGeprueft(datum);
    }
    catch (const std::runtime_error&)
    {
        return melde(51, Key::datumFormatFalsch);
    }
    const int fehlerId = checkFruehestesDatum(zeitpunkt);
    return fehlerId == 0 ? FORMAT_GUELTIG : melde(fehlerId, Key::datumFalsch);
}

std::string FormatDefinitionDatum::konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                               bool nachAnzeige, const IDefdatenSteuernummer*) const
{
    if (wert.empty())
        return wert;
    return nachAnzeige ? darstellung.datumNachAnzeigeformat(wert, m_muster, istTeilbekannt())
                       : darstellung.datumNachSpeicherformat(wert, m_muster, istTeilbekannt());
}

int FormatDefinitionDatum::vergleiche(const std::string& a, const std::string& b) const
{
    const Zeitpunkt x = vergleichsZeitpunkt({a, m_muster});
    const Zeitpunkt y = vergleichsZeitpunkt({b, m_muster});
    return (y < x) - (x < y);
}

FormatDefinitionDatumBereich::FormatDefinitionDatumBereich(const DatumBereichParameter& parameter)
    : FormatDefinitionDatum(parameter.datum), m_trenner(parameter.trenner),
      m_jahresgrenzenRegel(static_cast<JahresgrenzenRegel>(parameter.jahresgrenzenRegel))
{
    const std::string muster = getMuster() + m_trenner + getMuster();
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string("DatumBereich"));
    setAttribut(IMetaFeld::KEY_Format, getFormatAttribut(muster));
    setAttribut(IMetaFeld::KEY_MinLaenge, static_cast<int>(muster.size()));
    setAttribut(IMetaFeld::KEY_MaxLaenge, static_cast<int>(muster.size()));
}

FormatErgebnis FormatDefinitionDatumBereich::validiere(const WertPruefKontext& kontext,
                                                       const IMetaDataValidierung& meta) const
{
    const std::string& wert = kontext.getWert();
    const DarstellungsInformation& darstellung = kontext.getDarstellung();
    const std::string muster = darstellung.anzeigeFormat(getMuster());
    const std::string trenner = darstellung.bereichTrenner(m_trenner);
    const auto melde = [&](int fehlerId, const char* errorKey) {
        return meldeFormatFehler(fehlerId, errorKey, muster + trenner + muster, kontext);
    };

    if (wert.find(trenner) == std::string::npos)
        return melde(64, Key::datumBereichTrennerFehlt);
    const auto enden = teileDatumBereich(wert, trenner);
    if (enden.first.empty() || enden.second.empty())
        return melde(64, Key::datumBereichFormatFalsch);

    Zeitpunkt anfang;
    Zeitpunkt ende;
    try
    {
        const auto daten = erzeugeBereichsDaten(wert, trenner, muster, darstellung.mitAbschlusspunkt(getMuster()),
                                                meta.getVZJahr(), m_jahresgrenzenRegel);
        anfang = parseDatumsTextGeprueft(daten.first);
        ende = parseDatumsTextGeprueft(daten.second);
    }
    catch (const std::runtime_error&)
    {
        return melde(64, Key::datumBereichFormatFalsch);
    }
    if (ende < anfang)
        return melde(65, Key::datumBereichNichtGueltig);
    switch (checkFruehestesDatum(anfang))
    {
    case JAHR_VOR_1900:
        return melde(67, Key::datumBereichDatumFalsch);
    case VOR_DEM_KALENDER:
        return melde(66, Key::datumBereichDatumFalsch);
    default:
        return FORMAT_GUELTIG;
    }
}

std::string FormatDefinitionDatumBereich::konvertiere(const std::string& wert,
                                                      const DarstellungsInformation& darstellung, bool nachAnzeige,
                                                      const IDefdatenSteuernummer*) const
{
    if (wert.empty())
        return wert;
    return nachAnzeige ? darstellung.bereichNachAnzeigeformat(wert, getMuster(), m_trenner, m_jahresgrenzenRegel)
                       : darstellung.bereichNachSpeicherformat(wert, getMuster(), m_trenner, m_jahresgrenzenRegel);
}

int FormatDefinitionDatumBereich::vergleiche(const std::string& a, const std::string& b) const
{
    return FormatDefinitionDatum::vergleiche(teileDatumBereich(a, m_trenner).first,
                                             teileDatumBereich(b, m_trenner).first);
}

} // namespace tandorrules_53_0
