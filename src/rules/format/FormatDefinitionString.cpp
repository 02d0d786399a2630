#include "rules/format/FormatDefinitionString.h"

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

const std::string& getZelle(const ITableCache::Spalte& spalte, std::size_t zeile)
{
    if (zeile >= spalte.size()) // two columns of one name make a longer one
        throw std::out_of_range("invalid vector subscript");
    return spalte[zeile];
}

std::vector<std::string> ohneDoppelte(const ITableCache::Spalte& spalte)
{
    std::set<std::string_view> bekannte;
    std::vector<std::string> werte;
    for (const std::string& wert : spalte)
        if (bekannte.insert(wert).second)
            werte.push_back(wert);
    return werte;
}

} // namespace

FormatDefinitionString::FormatDefinitionString(const StringParameter& parameter)
    : m_minLaenge(parameter.minLaenge), m_maxLaenge(parameter.maxLaenge),
      m_minLaengeAttribut(parameter.minLaengeAttribut), m_maxLaengeAttribut(parameter.maxLaengeAttribut),
      m_regex(*parameter.muster ? &getRegex(parameter.muster) : nullptr), m_fehlertext(parameter.fehlertext),
      m_zeilenumbruchErlaubt(parameter.zeilenumbruchErlaubt), m_ohneInhaltspruefung(parameter.ohneInhaltspruefung)
{
    setTextattribute("String");
}

FormatDefinitionString::FormatDefinitionString(const EnumerationParameter& parameter)
    : m_fehlertext(parameter.fehlertext)
{
    std::vector<std::string> anzeige;
    for (const auto& [wert, oberflaechenwert] : parameter.werte)
    {
        m_werte.emplace_back(wert);
        anzeige.emplace_back(oberflaechenwert);
        m_anzeigeNachWert.emplace(wert, oberflaechenwert);
        m_wertNachAnzeige.emplace(oberflaechenwert, wert);
    }
    const std::size_t kategorien = parameter.kategorien.size();
    if (parameter.kategorieTexte.size() < m_werte.size() * kategorien)
        throw std::out_of_range("invalid vector subscript");
    for (std::size_t i = 0; i < m_werte.size(); ++i)
        for (std::size_t j = 0; j < kategorien; ++j)
            m_kategorien[m_werte[i]].emplace(parameter.kategorien[j], parameter.kategorieTexte[i * kategorien + j]);

    setTextattribute("Enumeration");
    setAttribut(IMetaFeld::KEY_EnumerationWerte, m_werte);
    setAttribut(IMetaFeld::KEY_EnumerationOberflaechenwerte, anzeige);
    setAttribut(IMetaFeld::KEY_EnumerationCategoryValues, m_kategorien);
    if (*parameter.sValue)
        setAttribut(IMetaFeld::KEY_SValue, std::string(parameter.sValue));
}

FormatDefinitionString::FormatDefinitionString(const TabellenEnumerationParameter& parameter,
                                               const ITableCache& tabellen)
    : m_minLaenge(1), m_fehlertext(parameter.fehlertext)
{
    const ITableCache::Tabelle& tabelle = tabellen.getTabelle(parameter.tabelle);
    const std::string name = parameter.spalte;
    const ITableCache::Spalte& werte = getBenannt(tabelle, name);
    for (std::size_t zeile = 0; zeile < werte.size(); ++zeile)
    {
        std::vector<std::string> kategorien;
        for (const char* kategorie : parameter.kategorien)
            kategorien.push_back(getZelle(getBenannt(tabelle, kategorie), zeile));
        m_werteNachKategorien[kategorien].insert(werte[zeile]);
        for (const auto& [titel, spalte] : tabelle)
            if (titel.starts_with(name + "."))
                m_kategorien[werte[zeile]].emplace(titel.substr(name.size() + 1), getZelle(spalte, zeile));
    }
    m_werte = ohneDoppelte(werte);
    setTextattribute("Enumeration");
    setAttribut(IMetaFeld::KEY_EnumerationWerte, m_werte);

    const auto anzeige = tabelle.find(name + "_Display");
    if (anzeige == tabelle.end())
        return;
    if (anzeige->second.size() != werte.size())
        throw std::invalid_argument("Inconsistent table for columns " + name + " and " + anzeige->first);
    for (std::size_t zeile = 0; zeile < werte.size(); ++zeile)
    {
        m_anzeigeNachWert.emplace(werte[zeile], anzeige->second[zeile]);
        m_wertNachAnzeige.emplace(anzeige->second[zeile], werte[zeile]);
    }
    setAttribut(IMetaFeld::KEY_EnumerationOberflaechenwerte, ohneDoppelte(anzeige->second));
}

void FormatDefinitionString::setTextattribute(const char* feldtyp)
{
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string(feldtyp));
    setAttribut(IMetaFeld::KEY_MinLaenge, m_minLaenge == -1 ? 1 : m_minLaenge);
    setAttribut(IMetaFeld::KEY_MaxLaenge, m_maxLaenge);
    if (!m_fehlertext.empty())
        setAttribut(IMetaFeld::KEY_Fehlertext, m_fehlertext);
}

FormatDefinitionString::FormatDefinitionString(const OffeneEnumerationParameter& parameter)
    : m_maxLaenge(parameter.maxLaenge), m_maxLaengeAttribut(parameter.maxLaenge)
{
    setTextattribute("NichtAbgeschlosseneEnumeration");
    setAttribut(IMetaFeld::KEY_EnumerationWerte,
                std::vector<std::string>(parameter.werte.begin(), parameter.werte.end()));
}

FormatErgebnis FormatDefinitionString::validiere(const WertPruefKontext& kontext, const IMetaDataValidierung&) const
{
    const std::string& wert = kontext.getWert();
    const auto melde = [&](const char* errorKey, const std::string& text) {
        return meldeFehler(errorKey, fillFieldPlaceholders(text, kontext.getDaten(), kontext.getIdentifier(), wert),
                           kontext);
    };

    if (m_regex ? !m_regex->matches(wert) : !m_werte.empty() && !istInListe(wert, kontext.getDarstellung()))
        return melde(Key::stringFalschesMuster, getWertFehlertext());

    const bool hatZeilenumbruch = wert.find('\n') != std::string::npos || wert.find('\r') != std::string::npos;
    if (!m_zeilenumbruchErlaubt && hatZeilenumbruch)
        return meldeFehler(Key::stringMitNewline, getFehlertext(Key::stringMitNewline), kontext);

    return checkTextlaenge(utf8Length(hatZeilenumbruch ? replaceAll(wert, "\r\n", "\n") : wert), m_minLaenge,
                           m_maxLaenge, kontext);
}

bool FormatDefinitionString::istInListe(const std::string& wert, const DarstellungsInformation& darstellung) const
{
    if (darstellung.konvertiereEnumerationen() && !m_wertNachAnzeige.empty())
        return m_wertNachAnzeige.contains(wert);
    return std::find(m_werte.begin(), m_werte.end(), wert) != m_werte.end();
}

std::string FormatDefinitionString::getWertFehlertext() const
{
    return m_fehlertext.empty() ? getFehlertext(Key::stringFalschesMuster) : m_fehlertext;
}

std::string FormatDefinitionString::konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                                bool nachAnzeige, const IDefdatenSteuernummer*) const
{
    if (!darstellung.konvertiereEnumerationen())
        return wert;
    const auto& ziele = nachAnzeige ? m_anzeigeNachWert : m_wertNachAnzeige;
    const auto ziel = ziele.find(wert);
    return ziel == ziele.end() ? wert : ziel->second;
}

int FormatDefinitionString::vergleiche(const std::string& a, const std::string& b) const
{
    if (m_werte.empty())
        return compareIgnoringCase(a, b);
    const auto stelleA = std::find(m_werte.begin(), m_werte.end(), a);
    const auto stelleB = std::find(m_werte.begin(), m_werte.end(), b);
    return (stelleB < stelleA) - (stelleA < stelleB);
}

bool FormatDefinitionString::hatKategorie(const std::string& kategorie) const
{
    return !m_kategorien.empty() && m_kategorien.begin()->second.contains(kategorie);
}

std::string FormatDefinitionString::getKategorieWert(const std::string& wert, const std::string& kategorie) const
{
    const auto texte = m_kategorien.find(wert);
    if (texte == m_kategorien.end())
        return "";
    const auto text = texte->second.find(kategorie);
    return text == texte->second.end() ? "" : text->second;
}

std::set<std::string> FormatDefinitionString::getWerteZuKategorie(const std::vector<std::string>& kategorien) const
{
    const auto werte = m_werteNachKategorien.find(kategorien);
    return werte == m_werteNachKategorien.end() ? std::set<std::string>() : werte->second;
}

} // namespace tandorrules_53_0
