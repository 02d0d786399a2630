#include "rules/meta/MetaFeld.h"

#include "rules/format/DarstellungsInformation.h"
#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/format/error_texts.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/ErgebnisFacade.h"
#include "rules/meta/LoggerImpl.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/pfad.h"
#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

using SbKzMap = std::map<std::vector<long>, std::pair<std::string, std::string>>;

const std::set<std::string>& schluessel()
{
    // The two without a constant never have a value.
    static const auto liste = {IMetaFeld::KEY_Name,
                               IMetaFeld::KEY_PfadName,
                               IMetaFeld::KEY_MaxZeile,
                               IMetaFeld::KEY_MaxLaenge,
                               IMetaFeld::KEY_MinLaenge,
                               IMetaFeld::KEY_Feldtyp,
                               IMetaFeld::KEY_Fehlertext,
                               IMetaFeld::KEY_Nachkommastellen,
                               IMetaFeld::KEY_Format,
                               IMetaFeld::KEY_WertWahr,
                               IMetaFeld::KEY_WertFalsch,
                               IMetaFeld::KEY_EnumerationWerte,
                               IMetaFeld::KEY_DezimalTrenner,
                               IMetaFeld::KEY_FormatKennzeichen,
                               IMetaFeld::KEY_UniqueName,
                               IMetaFeld::KEY_Sonderdruck,
                               IMetaFeld::KEY_EingefuegtKennzeichen,
                               std::string_view("EnumerationFreitextBezeichnung"),
                               IMetaFeld::KEY_VordruckZeilennummer,
                               IMetaFeld::KEY_MaxIndices,
                               IMetaFeld::KEY_EnumerationOberflaechenwerte,
                               IMetaFeld::KEY_SValue,
                               IMetaFeld::KEY_ExplicitlyMandatory,
                               IMetaFeld::KEY_EnumerationCategoryValues,
                               std::string_view("InterneNr"),
                               IMetaFeld::KEY_Validierung,
                               IMetaFeld::KEY_TransientField,
                               IMetaFeld::KEY_SbKzRepetition1,
                               IMetaFeld::KEY_SbKz,
                               IMetaFeld::KEY_IndexFieldRequired4SbKzQuery,
                               IMetaFeld::KEY_IndexField,
                               IMetaFeld::KEY_HierarchyLevel4UsbMapping,
                               IMetaFeld::KEY_CustomErrorMessageForRequired,
                               IMetaFeld::KEY_Annotation};
    static const std::set<std::string> schluessel(liste.begin(), liste.end());
    return schluessel;
}

bool brauchtDefdaten(std::string_view feldtyp)
{
    return feldtyp == "Steuernummer" || feldtyp == "Laenderkuerzel" || feldtyp == "Bundesfinanzamtsnummer" ||
           feldtyp == "Bundessteuernummer";
}

int getLaenge(const std::string& text)
{
    return static_cast<int>(utf8Length(text));
}

} // namespace

MetaFeld::MetaFeld(const FeldSatz& satz, int nummer, const MetaContainer& container, const IFormatDefinition& format,
                   const MetaDatenartVZApp& modell)
    : m_modell(modell), m_format(format), m_werte(schluessel())
{
    const FeldMerkmale& merkmale = satz.merkmale;
    const std::string pfad = satz.pfad;
    m_werte.setWert(KEY_Name, getLetztesPfadElement(pfad));
    m_werte.setWert(KEY_UniqueName, std::string(satz.uniqueName));
    m_werte.setWert(KEY_PfadName, pfad);
    m_werte.setWert(KEY_MaxZeile, long{merkmale.maxZeile});
    m_werte.setWert(IMetaFeld::KEY_Validierung, nummer);
    m_werte.setWert(KEY_FormatKennzeichen, std::string(merkmale.formatKennzeichen));
    m_werte.setWert(KEY_EingefuegtKennzeichen, std::string(merkmale.eingefuegt));
    m_werte.setWert(KEY_Sonderdruck, std::string(merkmale.sonderdruck));
    m_werte.setWert(KEY_VordruckZeilennummer, std::string(satz.zeile));
    m_werte.setWert(KEY_TransientField, merkmale.transient);
    m_werte.setWert(KEY_ExplicitlyMandatory, merkmale.pflicht);
    m_werte.setWert(KEY_IndexField, merkmale.indexFeld);
    m_werte.setWert(KEY_HierarchyLevel4UsbMapping, int{merkmale.hierarchyLevel4UsbMapping});
    m_werte.setWert(KEY_IndexFieldRequired4SbKzQuery, std::string(merkmale.indexFeldSbKz));
    m_werte.setWert(KEY_DezimalTrenner, modell.getWert(IMetaDatenartVZApp::KEY_Dezimaltrenner));
    m_werte.setAnnotationen(merkmale.annotationen);
    if (!merkmale.sbKzRepetition1.empty())
        m_werte.setWert(KEY_SbKzRepetition1,
                        std::vector<long>(merkmale.sbKzRepetition1.begin(), merkmale.sbKzRepetition1.end()));
    if (merkmale.pflicht)
        m_werte.setWert(KEY_CustomErrorMessageForRequired, *merkmale.pflichtMeldung
                                                               ? std::string(merkmale.pflichtMeldung)
                                                               : getFehlertext(Key::mandatoryField));

    // A group without a limit has no place in the list.
    std::vector<long> maxIndices = container.getMaxIndices();
    std::erase(maxIndices, 0);
    maxIndices.push_back(merkmale.maxZeile);
    m_werte.setWert(KEY_MaxIndices, maxIndices);

    setFormatWerte();
    setSbKz(merkmale.sbKz);
}

// What the field answers differently from its format.
void MetaFeld::setFormatWerte()
{
    const auto* format = dynamic_cast<const FormatDefinitionString*>(&m_format);
    if (getFeldtyp() == "Enumeration")
    {
        const auto& werte = boost::any_cast<const std::vector<std::string>&>(m_format.getWert(KEY_EnumerationWerte));
        const auto kuerzer = [](const std::string& a, const std::string& b) { return getLaenge(a) < getLaenge(b); };
        const auto [kuerzester, laengster] = std::minmax_element(werte.begin(), werte.end(), kuerzer);
        m_werte.setWert(KEY_MinLaenge, getLaenge(*kuerzester));
        m_werte.setWert(KEY_MaxLaenge, getLaenge(*laengster));
        m_werte.setWert(KEY_Fehlertext, format->getWertFehlertext());
        return;
    }
    m_werte.setWert(KEY_EnumerationCategoryValues, std::map<std::string, TextMap>());
    if (getFeldtyp() == "String")
    {
        m_werte.setWert(KEY_MinLaenge, int{format->getMinLaengeAttribut()});
        m_werte.setWert(KEY_MaxLaenge, int{format->getMaxLaengeAttribut()});
    }
}

// Codes are given for the repeated levels alone; the others have the index 1.
void MetaFeld::setSbKz(std::span<const SbKzSatz> tabelle)
{
    SbKzMap sbKz;
    for (const SbKzSatz& satz : tabelle)
    {
        std::vector<long> indices;
        const std::int32_t* naechster = std::begin(satz.indices);
        for (const long maximum : getMaxIndices())
            indices.push_back(maximum < 2 || naechster == std::end(satz.indices) ? 1 : *naechster++);
        sbKz[indices] = {satz.sbKz[0], satz.sbKz[1]};
    }
    m_werte.setWert(KEY_SbKz, sbKz);
}

void MetaFeld::initialisiere()
{
    const std::string pfad = m_werte.getText(KEY_IndexFieldRequired4SbKzQuery);
    m_werte.setWert(KEY_IndexFieldRequired4SbKzQuery, static_cast<const IMetaFeld*>(m_modell.getFeldNachPfad(pfad)));
}

const std::vector<long>& MetaFeld::getMaxIndices() const
{
    return boost::any_cast<const std::vector<long>&>(m_werte.getWert(KEY_MaxIndices));
}

const std::string& MetaFeld::getFeldtyp() const
{
    return boost::any_cast<const std::string&>(m_format.getWert(KEY_Feldtyp));
}

const boost::any& MetaFeld::getWert(std::string_view key) const
{
    const boost::any& wert = m_werte.getWert(key);
    return wert.empty() ? m_format.getWert(key) : wert;
}

boost::any MetaFeld::getWertParams(std::string_view key, const std::vector<boost::any>& params) const
{
    if (key == KEY_Validierung)
        return pruefeWert(params);
    if (key == KEY_Annotation)
        return m_werte.getWertParams(key, params);
    if (key != KEY_MaxLaenge && key != KEY_MinLaenge)
        return getWert(key);

    if (params.size() > 1)
        throw std::runtime_error("Anzahl der zusaetzlich zum Schluessel uebergebenen Parameter darf hoechstens 1 sein");
    if (params.empty() || !(getFeldtyp().starts_with("Datum") || getFeldtyp().starts_with("Ja")))
        return getWert(key);
    const auto* darstellung = boost::any_cast<DarstellungsInformation>(&params.front());
    if (!darstellung)
        throw std::runtime_error("Falscher Datentyp fuer Parameter (erwartet: DarstellungsInformation).");
    return getAnzeigeLaenge(key == KEY_MaxLaenge, erzeugeDarstellung(darstellung->getParameter()));
}

int MetaFeld::getAnzeigeLaenge(bool maximum, const DarstellungsInformation& darstellung) const
{
    const auto laenge = [this](const std::string& anzeige, std::string_view stattdessen) {
        return getLaenge(anzeige == "null" ? boost::any_cast<const std::string&>(getWert(stattdessen)) : anzeige);
    };

    if (getFeldtyp() == "Ja")
        return laenge(darstellung.getWertWahr(), KEY_WertWahr);
    if (getFeldtyp() == "JaNein")
    {
        const auto [kuerzer, laenger] = std::minmax(
            {laenge(darstellung.getWertWahr(), KEY_WertWahr), laenge(darstellung.getWertFalsch(), KEY_WertFalsch)});
        return maximum ? laenger : kuerzer;
    }
    const auto& datum = dynamic_cast<const FormatDefinitionDatum&>(m_format);
    if (const auto* bereich = dynamic_cast<const FormatDefinitionDatumBereich*>(&datum))
        return maximum ? darstellung.maxBereichsAnzeigeLaenge(bereich->getMuster(), bereich->getTrenner())
                       : darstellung.bereichsAnzeigeLaenge(bereich->getMuster(), bereich->getTrenner());
    return maximum ? darstellung.maxAnzeigeLaenge(datum.getMuster()) : darstellung.anzeigeLaenge(datum.getMuster());
}

const std::string& MetaFeld::getSbKz(const std::vector<std::int32_t>& indices, const std::string& wert) const
{
    return getSbKzEintrag(indices, wert).second;
}

const std::pair<std::string, std::string>& MetaFeld::getSbKzEintrag(const std::vector<std::int32_t>& indices,
                                                                    const std::string& wert) const
{
    static const std::pair<std::string, std::string> ohneEintrag;
    const auto& sbKz = boost::any_cast<const SbKzMap&>(m_werte.getWert(KEY_SbKz));
    const std::vector<long>& maxIndices = getMaxIndices();
    const auto zulaessig = [](std::int32_t index, long maximum) { return index >= 1 && index <= maximum; };
    if (sbKz.empty() || !std::equal(indices.begin(), indices.end(), maxIndices.begin(), maxIndices.end(), zulaessig))
        return ohneEintrag;

    std::vector<long> gesucht(indices.begin(), indices.end());
    const auto setIndex = [&gesucht](long ebene, long index) {
        if (ebene >= 0 && ebene < static_cast<long>(gesucht.size()))
            gesucht[ebene] = index;
    };
    const auto* indexFeld = boost::any_cast<const IMetaFeld*>(m_werte.getWert(KEY_IndexFieldRequired4SbKzQuery));
    if ((indexFeld != nullptr) == wert.empty())
        return ohneEintrag;
    if (indexFeld)
    {
        // The value takes the place of the occurrence at the level of its field.
        const auto* werte = boost::any_cast<std::vector<std::string>>(&indexFeld->getWert(KEY_EnumerationWerte));
        const auto& pfad = boost::any_cast<const std::string&>(indexFeld->getWert(KEY_PfadName));
        const long position = werte ? std::find(werte->begin(), werte->end(), wert) - werte->begin() : 0;
        if (!werte || position == static_cast<long>(werte->size()))
            return ohneEintrag;
        setIndex(std::count(pfad.begin(), pfad.end(), '/') - 2, position + 1);
    }
    if (const auto* ebenen = boost::any_cast<std::vector<long>>(&m_werte.getWert(KEY_SbKzRepetition1)))
        for (const long ebene : *ebenen)
            setIndex(ebene, 1);

    const auto eintrag = sbKz.find(gesucht);
    return eintrag == sbKz.end() ? ohneEintrag : eintrag->second;
}

DarstellungsInformation MetaFeld::erzeugeDarstellung(const DarstellungsParameter& parameter) const
{
    const IMetaDataValidierung& meta = m_modell.getValidierung();
    return DarstellungsInformation(meta.getDezimalTrenner(), parameter, meta.getVZJahr());
}

int MetaFeld::validiere(const std::string& wert, const IIdentifier& identifier, IErgebnis& ergebnis,
                        const DarstellungsInformation& darstellung, IDefdatenSteuernummer* defdaten) const
{
    LoggerImpl logger;
    const ValidationLogger validationLogger(logger);
    const DatenImpl daten;
    return m_format.validiere(
        WertPruefKontext(wert, identifier, ergebnis, false, darstellung, defdaten, validationLogger, daten),
        m_modell.getValidierung());
}

boost::any MetaFeld::pruefeWert(const std::vector<boost::any>& params) const
{
    if (params.empty())
        throw std::runtime_error("Unerwarteter Fehler beim Aufruf des internen Schluessels MetaFeld::KEY_Validierung.");
    IDefdatenSteuernummer* defdaten = params.size() > 1 ? boost::any_cast<IDefdatenSteuernummer*>(params[1]) : nullptr;
    const auto& wert = boost::any_cast<const std::string&>(params[0]);
    if (!defdaten && brauchtDefdaten(getFeldtyp()))
        return ValidType::NichtGeprueft;

    ErgebnisFacade ergebnis;
    if (validiere(wert, RtExternalIdentifier(getPfadName(), {1, 1}, 1), ergebnis, erzeugeDarstellung({}), defdaten) ==
        FORMAT_UNGUELTIG)
        throw std::runtime_error("Der Wert '" + wert + "' ist fuer das Feld '" + getPfadName() + "' nicht gueltig.");
    return true;
}

std::string MetaFeld::pruefeFormal(const std::string& wert, const DarstellungsInformation& darstellung,
                                   IDefdatenSteuernummer* defdaten) const
{
    ErgebnisFacade ergebnis;
    if (validiere(wert, RtExternalIdentifier(getName(), {1, 1}), ergebnis, darstellung, defdaten) != FORMAT_UNGUELTIG)
        return "";
    return ergebnis.getEintraege().front().meldung;
}

std::string MetaFeld::konvertiere(const std::string& wert, const DarstellungsParameter* parameter, bool nachAnzeige,
                                  IDefdatenSteuernummer* defdaten) const
{
    if (const auto* format = dynamic_cast<const FormatDefinitionString*>(&m_format))
        if (format->istOhneInhaltspruefung())
            return wert;

    const DarstellungsInformation darstellung = erzeugeDarstellung(parameter ? *parameter : DarstellungsParameter());
    // A tax number that can't be converted fails with the reason of the conversion, which says more than the check.
    std::string ergebnis;
    if (!nachAnzeige && getFeldtyp() == "Steuernummer")
        ergebnis = m_format.konvertiere(wert, darstellung, nachAnzeige, defdaten);

    // The stored form is checked as it is stored, whatever the caller wants to see.
    const std::string fehler = pruefeFormal(wert, nachAnzeige ? erzeugeDarstellung({}) : darstellung, defdaten);
    if (!fehler.empty())
        throw FormalUngueltigException("Der Wert '" + wert +
                                       "' ist mit der gegebenen Darstellungsinformation formal ungueltig: " + fehler);
    return ergebnis.empty() ? m_format.konvertiere(wert, darstellung, nachAnzeige, defdaten) : ergebnis;
}

} // namespace tandorrules_53_0
