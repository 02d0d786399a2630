#include "rules/meta/MetaDatenartVZApp.h"

#include "rules/meta/MetaDataValidierungIntern.h"
#include "rules/meta/format_factory.h"
#include "rules/pfad.h"
#include "rules/text.h"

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

bool gilt(const auto& merkmale, std::int32_t jahr)
{
    return merkmale.ab <= jahr && jahr <= merkmale.bis;
}

template <class T>
T* finde(const std::unordered_map<std::string_view, T*>& nachName, std::string_view name)
{
    const auto fund = nachName.find(name);
    return fund == nachName.end() ? nullptr : fund->second;
}

} // namespace

MetaDatenartVZApp::MetaDatenartVZApp(const DatenartSatz& datenart, std::span<const ContainerSatz> container,
                                     std::span<const FeldSatz> felder, const ITableCache* tableCache)
    : m_tableCache(tableCache),
      m_name(datenart.anwendung + "_" + datenart.datenart + "_" +
             (datenart.vzBasiert ? std::to_string(datenart.vz) : datenart.appVersion) + "_" + datenart.regelVersion),
      m_werte(schluessel())
{
    setWerte(datenart);
    for (const ContainerSatz& satz : container)
        if (gilt(satz.merkmale, datenart.vz))
            addContainer(satz);
    for (const FeldSatz& satz : felder)
        if (gilt(satz.merkmale, datenart.vz))
            addFeld(satz);

    for (MetaFeld& feld : m_felder)
        feld.initialisiere();
    for (MetaContainer& gruppe : m_container)
        gruppe.abschliessen(*this);
    m_werte.setWert(KEY_ContainerListe, m_hauptContainer);
    m_werte.setWert(KEY_IndexFields, std::any_of(m_container.begin(), m_container.end(),
                                                 [](const MetaContainer& c) { return !c.getIndexFields().empty(); }));
    m_validierung = std::make_unique<MetaDataValidierungIntern>(*this, datenart);
}

MetaDatenartVZApp::~MetaDatenartVZApp() = default;

void MetaDatenartVZApp::setWerte(const DatenartSatz& datenart)
{
    m_werte.setWert(KEY_Datenart, datenart.datenart);
    if (datenart.vz != 0)
        m_werte.setWert(KEY_VZ, std::to_string(datenart.vz));
    if (!datenart.appVersion.empty())
        m_werte.setWert(KEY_AppVersion, datenart.appVersion);
    m_werte.setWert(KEY_VZbasiert, datenart.vzBasiert);
    m_werte.setWert(KEY_Anwendung, datenart.anwendung);
    m_werte.setWert(KEY_Version, datenart.version);
    m_werte.setWert(KEY_BranchUrsprung, datenart.branchUrsprung);
    m_werte.setWert(KEY_Dezimaltrenner, datenart.dezimaltrenner);
    m_werte.setWert(KEY_Q77DV, datenart.q77dv);
    m_werte.setWert(KEY_yXMLRootGroupLevelAsRoot, datenart.yXMLRootGroupLevelAsRoot);
    m_werte.setWert(KEY_yXMLRootElementName, datenart.datenart);
    m_werte.setWert(KEY_yXMLSchemaSpecificationVersion, datenart.yXMLSchemaSpecificationVersion);
    m_werte.setWert(KEY_DVLNamespace, datenart.dvlNamespace);
    m_werte.setWert(KEY_AnhaengeVersion, datenart.anhaengeVersion);
    m_werte.setWert(KEY_AnhaengeNamespace, datenart.anhaengeNamespace);
    m_werte.setAnnotationen(datenart.annotationen);
    setXMLReader(nullptr);
    setXMLWriter(nullptr);
}

void MetaDatenartVZApp::addContainer(const ContainerSatz& satz)
{
    MetaContainer* eltern = finde(m_containerNachPfad, bestimmeElternPfad(satz.pfad));
    MetaContainer& container = m_container.emplace_back(satz, eltern);
    m_containerNachPfad.emplace(container.getPfadName(), &container);
    if (eltern)
        eltern->addContainer(container);
    else
        m_hauptContainer.push_back(&container);
}

void MetaDatenartVZApp::addFeld(const FeldSatz& satz)
{
    MetaContainer* container = finde(m_containerNachPfad, bestimmeElternPfad(satz.pfad));
    if (!container)
        throw std::invalid_argument(std::string("Feld ohne Container: ") + satz.pfad);
    auto& format = m_formate[satz.format];
    if (!format)
        format = erzeugeFormatDefinition(satz.format, *this);
    MetaFeld& feld = m_felder.emplace_back(satz, static_cast<int>(m_felder.size()), *container, *format, *this);
    m_feldNachPfad.emplace(feld.getPfadName(), &feld);
    m_feldNachUniqueName.emplace(feld.getUniqueName(), &feld);
    container->addFeld(feld);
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

const MetaFeld* MetaDatenartVZApp::getFeldNachPfad(std::string_view pfad) const
{
    return finde(m_feldNachPfad, pfad);
}

const MetaFeld* MetaDatenartVZApp::getFeldNachUniqueName(std::string_view uniqueName) const
{
    return finde(m_feldNachUniqueName, uniqueName);
}

const MetaContainer* MetaDatenartVZApp::getContainerNachPfad(std::string_view pfad) const
{
    return finde(m_containerNachPfad, pfad);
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
    {
        const std::string name = getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als Feldpfad).");
        return static_cast<const IMetaFeld*>(name.starts_with('/') ? getFeldNachPfad(name)
                                                                   : getFeldNachUniqueName(name));
    }
    if (key == KEY_MetaContainer)
        return static_cast<const IMetaContainer*>(getContainerNachPfad(getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als Pfadname).")));
    if (key == KEY_MetaFeldUnique)
        return static_cast<const IMetaFeld*>(getFeldNachUniqueName(getTextParameter(
            params, EIN_PARAMETER, "Falscher Datentyp fuer Parameter (erwartet: std::string als UniqueName).")));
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
    const auto add = [&](const std::string& pfad, const IMetaEntity& entity) {
        const boost::any wert = entity.getWertParams(KEY_Annotation, {annotation});
        if (!wert.empty())
            entities[pfad] = boost::any_cast<const std::string&>(wert);
    };
    add("", *this);
    for (const MetaContainer& container : m_container)
        add(container.getPfadName(), container);
    for (const MetaFeld& feld : m_felder)
        add(feld.getPfadName(), feld);
    return entities.empty() ? boost::any() : entities;
}

} // namespace tandorrules_53_0
