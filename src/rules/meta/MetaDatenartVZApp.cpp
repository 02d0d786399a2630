#include "rules/meta/MetaDatenartVZApp.h"

#include "rules/format/DarstellungsInformation.h"
#include "rules/meta/MetaDataValidierungIntern.h"
#include "rules/meta/format_factory.h"
#include "rules/pfad.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

const std::set<std::string>& schluessel()
{
    using Datenart = IMetaDatenartVZApp;
    static const auto liste = {Datenart::KEY_Datenart,
                               Datenart::KEY_VZ,
                               Datenart::KEY_AppVersion,
                               Datenart::KEY_Anwendung,
                               Datenart::KEY_Version,
                               Datenart::KEY_BranchUrsprung,
                               Datenart::KEY_Dezimaltrenner,
                               Datenart::KEY_VZbasiert,
                               Datenart::KEY_MetaContainer,
                               Datenart::KEY_ContainerListe,
                               Datenart::KEY_MetaFeld,
                               Datenart::KEY_XMLReader,
                               Datenart::KEY_XMLWriter,
                               Datenart::KEY_IndexFields,
                               Datenart::KEY_yXMLRootGroupLevelAsRoot,
                               Datenart::KEY_yXMLRootElementName,
                               Datenart::KEY_yXMLSchemaSpecificationVersion,
                               Datenart::KEY_DVLNamespace,
                               Datenart::KEY_AnhaengeVersion,
                               Datenart::KEY_AnhaengeNamespace,
                               Datenart::KEY_Q77DV,
                               Datenart::KEY_Annotation,
                               Datenart::KEY_ALL_AnnotatedEntities};
    static const std::set<std::string> schluessel(liste.begin(), liste.end());
    return schluessel;
}

constexpr const char* ZWEI_ZEILEN = "zwei Zeilen haben diesen Namen (fehlt .ab oder .bis?)";

template <class T>
T* findIn(const std::unordered_map<std::string_view, T*>& nachName, std::string_view name)
{
    const auto fund = nachName.find(name);
    return fund == nachName.end() ? nullptr : fund->second;
}

} // namespace

MetaDatenartVZApp::MetaDatenartVZApp(const DatenartSatz& datenart, std::span<const ContainerSatz> container,
                                     std::span<const FeldSatz> felder, const ITableCache* tableCache)
    : m_satz(datenart), m_tableCache(tableCache),
      m_name(datenart.anwendung + "_" + datenart.datenart + "_" +
             (datenart.vzBasiert ? std::to_string(datenart.vz) : datenart.appVersion) + "_" + datenart.regelVersion),
      m_werte(schluessel())
{
    setWerte();
    for (const ContainerSatz& satz : container)
        if (gilt(satz.merkmale, datenart.modellJahr))
            addContainer(satz);
    for (const FeldSatz& satz : felder)
        if (gilt(satz.merkmale, datenart.modellJahr))
            addFeld(satz);

    for (MetaFeld& feld : m_felder)
        feld.initialisiere();
    for (MetaContainer& gruppe : m_container)
        gruppe.abschliessen(*this);
    m_werte.setWert(KEY_ContainerListe, MetaContainer::ContainerListe(m_hauptgruppen.begin(), m_hauptgruppen.end()));
    m_werte.setWert(KEY_IndexFields, hatIndexFields());
    m_validierung = std::make_unique<MetaDataValidierungIntern>(*this);
    m_speicherform = std::make_unique<DarstellungsInformation>(m_satz.dezimaltrenner, DarstellungsParameter(),
                                                               m_validierung->getVZJahr());
}

MetaDatenartVZApp::~MetaDatenartVZApp() = default;

void MetaDatenartVZApp::setWerte()
{
    m_werte.setWert(KEY_Datenart, m_satz.datenart);
    if (m_satz.vz != 0)
        m_werte.setWert(KEY_VZ, std::to_string(m_satz.vz));
    if (!m_satz.appVersion.empty())
        m_werte.setWert(KEY_AppVersion, m_satz.appVersion);
    m_werte.setWert(KEY_VZbasiert, m_satz.vzBasiert);
    m_werte.setWert(KEY_Anwendung, m_satz.anwendung);
    m_werte.setWert(KEY_Version, m_satz.version);
    m_werte.setWert(KEY_BranchUrsprung, m_satz.branchUrsprung);
    m_werte.setWert(KEY_Dezimaltrenner, m_satz.dezimaltrenner);
    m_werte.setWert(KEY_Q77DV, m_satz.q77dv);
    m_werte.setWert(KEY_yXMLRootGroupLevelAsRoot, m_satz.yXMLRootGroupLevelAsRoot);
    m_werte.setWert(KEY_yXMLRootElementName, m_satz.datenart);
    m_werte.setWert(KEY_yXMLSchemaSpecificationVersion, m_satz.yXMLSchemaSpecificationVersion);
    m_werte.setWert(KEY_DVLNamespace, m_satz.dvlNamespace);
    m_werte.setWert(KEY_AnhaengeVersion, m_satz.anhaengeVersion);
    m_werte.setWert(KEY_AnhaengeNamespace, m_satz.anhaengeNamespace);
    m_werte.setAnnotationen(m_satz.annotationen);
    setXMLReader(nullptr);
    setXMLWriter(nullptr);
}

void MetaDatenartVZApp::addContainer(const ContainerSatz& satz)
{
    const std::string elternPfad = bestimmeElternPfad(satz.pfad);
    MetaContainer* eltern = findIn(m_containerNachPfad, elternPfad);
    if (!eltern && !elternPfad.empty())
        throw std::invalid_argument(m_satz.appVersion + ": Vor " + satz.pfad + " fehlt der Container " + elternPfad);
    MetaContainer& container = m_container.emplace_back(satz, eltern);
    if (!m_containerNachPfad.emplace(container.getPfadName(), &container).second)
        throw std::invalid_argument(m_satz.appVersion + ": Container " + satz.pfad + ": " + ZWEI_ZEILEN);
    if (eltern)
        eltern->addContainer(container);
    else
        m_hauptgruppen.push_back(&container);
}

void MetaDatenartVZApp::addFeld(const FeldSatz& satz)
try
{
    MetaContainer* container = findIn(m_containerNachPfad, bestimmeElternPfad(satz.pfad));
    if (!container)
        throw std::invalid_argument("ohne Container");
    auto& format = m_formate[satz.format];
    if (!format)
        format = erzeugeFormatDefinition(satz.format, *this);
    MetaFeld& feld = m_felder.emplace_back(satz, static_cast<int>(m_felder.size()), *container, *format, *this);
    if (!m_feldNachName.emplace(feld.getPfadName(), &feld).second ||
        !m_feldNachName.emplace(feld.getUniqueName(), &feld).second)
        throw std::invalid_argument(ZWEI_ZEILEN + (": " + feld.getUniqueName()));
    container->addFeld(feld);
}
catch (const std::exception& fehler)
{
    throw std::invalid_argument(m_satz.appVersion + ": Feld " + satz.pfad + ": " + fehler.what());
}

void MetaDatenartVZApp::setXMLReader(std::unique_ptr<const IXMLReader> reader)
{
    m_xmlReader = std::move(reader);
    m_werte.setWert(KEY_XMLReader, m_xmlReader.get());
}

void MetaDatenartVZApp::setXMLWriter(std::unique_ptr<const IXMLWriter> writer)
{
    m_xmlWriter = std::move(writer);
    m_werte.setWert(KEY_XMLWriter, m_xmlWriter.get());
}

const ITableCache& MetaDatenartVZApp::getTableCache() const
{
    if (!m_tableCache)
        throw std::runtime_error("MetaDatenartVZApp::getTableCache() has been called although the generated code has "
                                 "not provided any ITableCache. This should not happen.");
    return *m_tableCache;
}

const MetaFeld* MetaDatenartVZApp::findFeld(std::string_view name) const
{
    return findIn(m_feldNachName, name);
}

const MetaContainer* MetaDatenartVZApp::findContainer(std::string_view pfad) const
{
    return findIn(m_containerNachPfad, pfad);
}

bool MetaDatenartVZApp::hatIndexFields() const
{
    return std::any_of(m_container.begin(), m_container.end(),
                       [](const MetaContainer& container) { return !container.getIndexFields().empty(); });
}

const boost::any& MetaDatenartVZApp::getWert(std::string_view key) const
{
    const char* konstante = key == KEY_MetaContainer    ? "KEY_MetaContainer"
                            : key == KEY_MetaFeld       ? "KEY_MetaFeld"
                            : key == KEY_MetaFeldUnique ? "KEY_MetaFeldUnique"
                                                        : nullptr;
    if (konstante)
        throw std::runtime_error(std::string("Fuer den Schluessel '") + konstante +
                                 "' muss ein Parameter angegeben werden. Dies erfolgt mit getWertParams().");
    return m_werte.getWert(key);
}

boost::any MetaDatenartVZApp::getWertParams(std::string_view key, const std::vector<boost::any>& params) const
{
    constexpr const char* EIN_PARAMETER = "Anzahl der Parameter muss 1 sein";
    if (key == KEY_MetaFeld)
        return static_cast<const IMetaFeld*>(findFeld(getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als Feldpfad).")));
    if (key == KEY_MetaContainer)
        return static_cast<const IMetaContainer*>(findContainer(getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als Pfadname).")));
    if (key == KEY_MetaFeldUnique)
    {
        const std::string name = getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als UniqueName).");
        return static_cast<const IMetaFeld*>(name.starts_with('/') ? nullptr : findFeld(name));
    }
    if (key == KEY_ALL_AnnotatedEntities)
        return getAnnotierteEntities(
            getTextParameter(params, "Anzahl der zusaetzlich zum Schluessel uebergebenen Parameter muss 1 sein",
                             "Falscher Datentyp fuer Parameter (erwartet: std::string als Annotation key)."));
    return key == KEY_Annotation ? m_werte.getWertParams(key, params) : getWert(key);
}

// Path of each object that has the annotation, and its text there; the data kind itself has the empty path.
boost::any MetaDatenartVZApp::getAnnotierteEntities(const std::string& annotation) const
{
    TextMap entities;
    const auto add = [&](const std::string& pfad, const std::string* text) {
        if (text)
            entities[pfad] = *text;
    };
    add("", m_werte.findAnnotation(annotation));
    for (const MetaContainer& container : m_container)
        add(container.getPfadName(), container.findAnnotation(annotation));
    for (const MetaFeld& feld : m_felder)
        add(feld.getPfadName(), feld.findAnnotation(annotation));
    return entities.empty() ? boost::any() : entities;
}

} // namespace tandorrules_53_0
