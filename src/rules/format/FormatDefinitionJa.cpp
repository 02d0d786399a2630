#include "rules/format/FormatDefinitionJa.h"

#include "rules/IMetaEntity.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

/// Whether the caller has given a text of his own.
bool istGegeben(const std::string& text)
{
    return text != "null";
}

} // namespace

FormatDefinitionJa::FormatDefinitionJa(const JaParameter& parameter) : m_wertWahr(parameter.wertWahr)
{
    const auto laenge = static_cast<int>(m_wertWahr.size());
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string("Ja"));
    setAttribut(IMetaFeld::KEY_MinLaenge, laenge);
    setAttribut(IMetaFeld::KEY_MaxLaenge, laenge);
    setAttribut(IMetaFeld::KEY_WertWahr, m_wertWahr);
}

FormatErgebnis FormatDefinitionJa::validiere(const WertPruefKontext& kontext, const IMetaDataValidierung&) const
{
    const std::string& eigener = kontext.getDarstellung().getWertWahr();
    const std::string& wahr = istGegeben(eigener) ? eigener : m_wertWahr;
    if (kontext.getWert() == wahr)
        return FORMAT_GUELTIG;
    return meldeFehler(Key::feldJaFalsch, replaceAll(getFehlertext(Key::feldJaFalsch), "<trueValue>", wahr), kontext);
}

std::string FormatDefinitionJa::konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                            bool nachAnzeige, const IDefdatenSteuernummer*) const
{
    const std::string& eigener = darstellung.getWertWahr();
    if (wert.empty() || !istGegeben(eigener))
        return wert;
    return nachAnzeige ? eigener : m_wertWahr;
}

FormatDefinitionJaNein::FormatDefinitionJaNein(const JaNeinParameter& parameter)
    : m_wertWahr(parameter.wertWahr), m_wertFalsch(parameter.wertFalsch)
{
    const auto [kleinere, groessere] = std::minmax({m_wertWahr.size(), m_wertFalsch.size()});
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string("JaNein"));
    setAttribut(IMetaFeld::KEY_MinLaenge, static_cast<int>(kleinere));
    setAttribut(IMetaFeld::KEY_MaxLaenge, static_cast<int>(groessere));
    setAttribut(IMetaFeld::KEY_WertWahr, m_wertWahr);
    setAttribut(IMetaFeld::KEY_WertFalsch, m_wertFalsch);
}

FormatErgebnis FormatDefinitionJaNein::validiere(const WertPruefKontext& kontext, const IMetaDataValidierung&) const
{
    const DarstellungsInformation& darstellung = kontext.getDarstellung();
    const std::string& wahr = istGegeben(darstellung.getWertWahr()) ? darstellung.getWertWahr() : m_wertWahr;
    const std::string& falsch = istGegeben(darstellung.getWertFalsch()) ? darstellung.getWertFalsch() : m_wertFalsch;
    if (kontext.getWert() == wahr || kontext.getWert() == falsch)
        return FORMAT_GUELTIG;
    const std::string text = replaceAll(getFehlertext(Key::feldJaNeinFalsch), "<trueValue>", wahr);
    return meldeFehler(Key::feldJaNeinFalsch, replaceAll(text, "<falseValue>", falsch), kontext);
}

std::string FormatDefinitionJaNein::konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                                bool nachAnzeige, const IDefdatenSteuernummer*) const
{
    const std::pair<const std::string&, const std::string&> paare[] = {{m_wertWahr, darstellung.getWertWahr()},
                                                                       {m_wertFalsch, darstellung.getWertFalsch()}};
    if (!wert.empty())
        for (const auto& [gespeichert, anzeige] : paare)
            if (istGegeben(anzeige) && wert == (nachAnzeige ? gespeichert : anzeige))
                return nachAnzeige ? anzeige : gespeichert;
    return wert;
}

} // namespace tandorrules_53_0
