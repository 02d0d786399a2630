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
#include <mutex>

namespace tandorrules_53_0
{

namespace
{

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
    : m_modell(modell), m_container(container), m_merkmale(satz.merkmale), m_format(format),
      m_feldtyp(boost::any_cast<const std::string&>(format.getWert(KEY_Feldtyp))),
      m_name(getLetztesPfadElement(satz.pfad)), m_pfadName(satz.pfad), m_uniqueName(satz.uniqueName),
      m_zeile(satz.zeile), m_nummer(nummer), m_maxIndices(container.getMaxIndices()), m_werte(schluessel()),
      m_texte(schluessel())
{
    std::erase(m_maxIndices, 0);
    m_maxIndices.push_back(m_merkmale.maxZeile);
    m_werte.setAnnotationen(m_merkmale.annotationen);
    // Codes are given for the repeated levels alone; the others have the index 1.
    for (const SbKzSatz& eintrag : m_merkmale.sbKz)
    {
        std::vector<long> indices;
        const std::int32_t* naechster = std::begin(eintrag.indices);
        for (const std::int32_t maximum : m_maxIndices)
            indices.push_back(maximum < 2 || naechster == std::end(eintrag.indices) ? 1 : *naechster++);
        m_sbKz[indices] = {eintrag.sbKz[0], eintrag.sbKz[1]};
    }
}

void MetaFeld::setWerte() const
{
    m_werte.setWert(KEY_Name, m_name);
    m_werte.setWert(KEY_UniqueName, m_uniqueName);
    m_werte.setWert(KEY_PfadName, m_pfadName);
    m_werte.setWert(KEY_MaxIndices, std::vector<long>(m_maxIndices.begin(), m_maxIndices.end()));
    m_werte.setWert(KEY_MaxZeile, long{m_merkmale.maxZeile});
    m_werte.setWert(KEY_Validierung, m_nummer);
    m_werte.setWert(KEY_FormatKennzeichen, std::string(m_merkmale.formatKennzeichen));
    m_werte.setWert(KEY_EingefuegtKennzeichen, std::string(m_merkmale.eingefuegt));
    m_werte.setWert(KEY_Sonderdruck, std::string(m_merkmale.sonderdruck));
    m_werte.setWert(KEY_VordruckZeilennummer, std::string(m_zeile));
    m_werte.setWert(KEY_TransientField, m_merkmale.transient);
    m_werte.setWert(KEY_ExplicitlyMandatory, m_merkmale.pflicht);
    m_werte.setWert(KEY_IndexField, m_merkmale.indexFeld);
    m_werte.setWert(KEY_HierarchyLevel4UsbMapping, int{m_merkmale.hierarchyLevel4UsbMapping});
    m_werte.setWert(KEY_DezimalTrenner, m_modell.getSatz().dezimaltrenner);
    m_werte.setWert(KEY_SbKz, m_sbKz);
    m_werte.setWert(KEY_IndexFieldRequired4SbKzQuery, static_cast<const IMetaFeld*>(m_indexFeldSbKz));
    if (!m_merkmale.sbKzRepetition1.empty())
        m_werte.setWert(KEY_SbKzRepetition1,
                        std::vector<long>(m_merkmale.sbKzRepetition1.begin(), m_merkmale.sbKzRepetition1.end()));
    setFormatWerte();
}

void MetaFeld::setTexte() const
{
    if (m_merkmale.pflicht)
        m_texte.setWert(KEY_CustomErrorMessageForRequired, *m_merkmale.pflichtMeldung
                                                               ? std::string(m_merkmale.pflichtMeldung)
                                                               : getFehlertext(Key::mandatoryField));
    if (m_feldtyp == "Enumeration")
        m_texte.setWert(KEY_Fehlertext, dynamic_cast<const FormatDefinitionString&>(m_format).getWertFehlertext());
}

// What the field answers differently from its format.
void MetaFeld::setFormatWerte() const
{
    const auto* format = dynamic_cast<const FormatDefinitionString*>(&m_format);
    if (m_feldtyp == "Enumeration")
    {
        const auto& werte = boost::any_cast<const std::vector<std::string>&>(m_format.getWert(KEY_EnumerationWerte));
        if (werte.empty())
            return;
        const auto kuerzer = [](const std::string& a, const std::string& b) { return getLaenge(a) < getLaenge(b); };
        const auto [kuerzester, laengster] = std::minmax_element(werte.begin(), werte.end(), kuerzer);
        m_werte.setWert(KEY_MinLaenge, getLaenge(*kuerzester));
        m_werte.setWert(KEY_MaxLaenge, getLaenge(*laengster));
        return;
    }
    m_werte.setWert(KEY_EnumerationCategoryValues, std::map<std::string, TextMap>());
    if (m_feldtyp == "String")
    {
        m_werte.setWert(KEY_MinLaenge, int{format->getMinLaengeAttribut()});
        m_werte.setWert(KEY_MaxLaenge, int{format->getMaxLaengeAttribut()});
    }
}

void MetaFeld::initialisiere()
{
    m_indexFeldSbKz = m_modell.findFeld(m_merkmale.indexFeldSbKz);
}

const boost::any& MetaFeld::getWert(std::string_view key) const
{
    const bool istText = key == KEY_Fehlertext || key == KEY_CustomErrorMessageForRequired;
    if (std::atomic<bool>& istDa = istText ? m_hatTexte : m_hatWerte; !istDa)
    {
        static std::mutex sperre;
        const std::lock_guard schutz(sperre);
        if (!istDa)
            istText ? setTexte() : setWerte();
        istDa = true;
    }
    const boost::any& wert = (istText ? m_texte : m_werte).getWert(key);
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
    if (params.empty() || !(m_feldtyp.starts_with("Datum") || m_feldtyp.starts_with("Ja")))
        return getWert(key);
    const auto* darstellung = boost::any_cast<DarstellungsInformation>(&params.front());
    if (!darstellung)
        throw std::runtime_error("Falscher Datentyp fuer Parameter (erwartet: DarstellungsInformation).");
    return getAnzeigeLaenge(key == KEY_MaxLaenge, createDarstellung(darstellung->getParameter()));
}

int MetaFeld::getAnzeigeLaenge(bool maximum, const DarstellungsInformation& darstellung) const
{
    const auto laenge = [this](const std::string& anzeige, std::string_view stattdessen) {
        return getLaenge(anzeige == "null" ? boost::any_cast<const std::string&>(getWert(stattdessen)) : anzeige);
    };

    if (m_feldtyp == "Ja")
        return laenge(darstellung.getWertWahr(), KEY_WertWahr);
    if (m_feldtyp == "JaNein")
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
    const auto zulaessig = [](std::int32_t index, std::int32_t maximum) { return index >= 1 && index <= maximum; };
    if (m_sbKz.empty() ||
        !std::equal(indices.begin(), indices.end(), m_maxIndices.begin(), m_maxIndices.end(), zulaessig) ||
        (m_indexFeldSbKz != nullptr) == wert.empty())
        return ohneEintrag;

    std::vector<long> gesucht(indices.begin(), indices.end());
    const auto setIndex = [&gesucht](long ebene, long index) {
        if (ebene >= 0 && ebene < static_cast<long>(gesucht.size()))
            gesucht[ebene] = index;
    };
    if (m_indexFeldSbKz)
    {
        // The value takes the place of the occurrence at the level of its field.
        const auto* werte = boost::any_cast<std::vector<std::string>>(&m_indexFeldSbKz->getWert(KEY_EnumerationWerte));
        const long position = werte ? std::find(werte->begin(), werte->end(), wert) - werte->begin() : 0;
        if (!werte || position == static_cast<long>(werte->size()))
            return ohneEintrag;
        setIndex(pathDepth(m_indexFeldSbKz->getPfadName()) - 1, position + 1);
    }
    for (const std::int32_t ebene : m_merkmale.sbKzRepetition1)
        setIndex(ebene, 1);

    const auto eintrag = m_sbKz.find(gesucht);
    return eintrag == m_sbKz.end() ? ohneEintrag : eintrag->second;
}

DarstellungsInformation MetaFeld::createDarstellung(const DarstellungsParameter& parameter) const
{
    const IMetaDataValidierung& meta = m_modell.getValidierung();
    return DarstellungsInformation(meta.getDezimalTrenner(), parameter, meta.getVZJahr());
}

boost::any MetaFeld::pruefeWert(const std::vector<boost::any>& params) const
{
    if (params.empty())
        throw std::runtime_error("Unerwarteter Fehler beim Aufruf des internen Schluessels MetaFeld::KEY_Validierung.");
    const IDefdatenSteuernummer* defdaten =
        params.size() > 1 ? boost::any_cast<const IDefdatenSteuernummer*>(params[1]) : nullptr;
    const auto& wert = boost::any_cast<const std::string&>(params[0]);
    if (!defdaten && brauchtDefdaten(m_feldtyp))
        return ValidType::NichtGeprueft;

    if (pruefeFormal(wert, m_modell.getSpeicherform(), defdaten))
        throw FormalUngueltigException("Der Wert '" + wert + "' ist fuer das Feld '" + getPfadName() +
                                       "' nicht gueltig.");
    return true;
}

std::optional<std::string> MetaFeld::pruefeFormal(const std::string& wert, const DarstellungsInformation& darstellung,
                                                  const IDefdatenSteuernummer* defdaten) const
{
    LoggerImpl logger;
    const ValidationLogger validationLogger(logger);
    const DatenImpl daten;
    const RtExternalIdentifier feld(getName(), {1, 1});
    ErgebnisFacade ergebnis;
    const WertPruefKontext kontext(wert, feld, ergebnis, false, darstellung, defdaten, validationLogger, daten);
    if (m_format.validiere(kontext, m_modell.getValidierung()) != FORMAT_UNGUELTIG)
        return std::nullopt;
    return ergebnis.getEintraege().front().meldung;
}

std::string MetaFeld::konvertiere(const std::string& wert, const DarstellungsParameter* parameter, bool nachAnzeige,
                                  const IDefdatenSteuernummer* defdaten) const
{
    if (const auto* format = dynamic_cast<const FormatDefinitionString*>(&m_format))
        if (format->istOhneInhaltspruefung())
            return wert;

    const DarstellungsInformation darstellung = createDarstellung(parameter ? *parameter : DarstellungsParameter());
    // A tax number that can't be converted fails with the reason of the conversion, which says more than the check.
    std::string ergebnis;
    if (!nachAnzeige && m_feldtyp == "Steuernummer")
        ergebnis = m_format.konvertiere(wert, darstellung, nachAnzeige, defdaten);

    // The stored form is checked as it is stored, whatever the caller wants to see.
    const auto fehler = pruefeFormal(wert, nachAnzeige ? m_modell.getSpeicherform() : darstellung, defdaten);
    if (fehler)
        throw FormalUngueltigException("Der Wert '" + wert +
                                       "' ist mit der gegebenen Darstellungsinformation formal ungueltig: " + *fehler);
    return ergebnis.empty() ? m_format.konvertiere(wert, darstellung, nachAnzeige, defdaten) : ergebnis;
}

} // namespace tandorrules_53_0
