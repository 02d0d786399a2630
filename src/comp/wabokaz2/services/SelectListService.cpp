#include "comp/wabokaz2/services/SelectListService.h"

#include "comp/wabokaz2/host_call.h"
#include "comp/wabokaz2/meta_values.h"
#include "util/result_codes.h"
#include "util/xml/XmlStreamWriter.h"
#include "util/xml/namespaces.h"

#include <map>
#include <vector>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

using Texte = std::vector<std::string>;
using Listen = std::map<std::string, Texte>;

/// Adds the field's suggestions, if it has any. Of two fields with one key the first counts.
void collectList(const std::string& key, const IMetaFeld& feld, Listen& listen)
{
    if (getMetaWert<std::string>(feld, IMetaFeld::KEY_Feldtyp, "") == "NichtAbgeschlosseneEnumeration")
        listen.emplace(key, boost::any_cast<Texte>(feld.getWert(IMetaFeld::KEY_EnumerationWerte)));
}

/// The container's own fields, then those of its sub-containers.
void collectFields(const IMetaContainer& container, std::vector<const IMetaFeld*>& felder)
{
    for (const auto* feld : getMetaWert(container, IMetaContainer::KEY_FelderListe, std::vector<const IMetaFeld*>()))
        felder.push_back(feld);
    for (const auto* unterContainer :
         getMetaWert(container, IMetaContainer::KEY_ContainerListe, std::vector<const IMetaContainer*>()))
        collectFields(*unterContainer, felder);
}

/// Answers a result code.
int collectAllLists(const IMetaDatenartVZApp& meta, Listen& listen)
{
    std::vector<const IMetaFeld*> felder;
    for (const auto* container :
         getMetaWert(meta, IMetaDatenartVZApp::KEY_ContainerListe, std::vector<const IMetaContainer*>()))
        collectFields(*container, felder);

    const std::string_view key = readQ77DV(meta) ? IMetaFeld::KEY_PfadName : IMetaFeld::KEY_Name;
    for (const IMetaFeld* feld : felder)
    {
        const auto* kennung = boost::any_cast<std::string>(&feld->getWert(key));
        if (!kennung)
            return fail(WABO_GLOBAL_INTERNER_FEHLER, "Keine Informationen zu Feld Feldkennung gefunden.");
        collectList(*kennung, *feld, listen);
    }
    return WABO_OK;
}

void writeLists(const Listen& listen, std::string& xml)
{
    if (listen.empty())
        return;
    const std::string ns = util::xml::namespaceUri("/WaboXML/1.0/WaboGetAuswahlListen");
    util::xml::XmlStreamWriter writer(xml, "UTF-8", true);
    writer.setDefaultNamespace(ns);
    writer.writeStartDocument();
    writer.startElementNS(ns, "WaboGetAuswahlListen");
    for (const auto& [feldkennung, werte] : listen)
    {
        writer.startElementNS(ns, "AuswahlListe");
        writer.writeElement(ns, "Feldkennung", feldkennung);
        for (const std::string& wert : werte)
            writer.writeElement(ns, "ListenElement", wert);
        writer.endElement();
    }
    writer.closeAllElements();
}

int createSelectList(const IMetaDatenartVZApp& meta, const std::string& feldkennung, std::string& xml)
{
    const TraceGuard trace(LOG_WARNUNG, "wabo::kaz2::SelectListService::getSelectList");
    Listen listen;
    int code = WABO_OK;
    try
    {
        if (feldkennung.empty())
            code = collectAllLists(meta, listen);
        else if (const IMetaFeld* feld = meta.findFeld(feldkennung))
            collectList(feldkennung, *feld, listen);
        else
            return fail(WABO_GLOBAL_KEINE_DATEN_VORHANDEN, "Keine Informationen zu Feld " + feldkennung + " gefunden.",
                        LOG_ABLAUF);
    }
    catch (...)
    {
        writeLists(listen, xml);
        throw;
    }
    writeLists(listen, xml);
    if (code == WABO_OK && xml.empty())
        return fail(WABO_GLOBAL_KEINE_DATEN_VORHANDEN,
                    "Keine Auswahllisten-Daten fuer die angegebene Datenart-Version vorhanden.", LOG_WARNUNG);
    return code;
}

} // namespace

int SelectListService::getSelectList(const std::string& feldkennung, std::string& xml) const
{
    return hostCall("SelectListService::getSelectList", WABO_GLOBAL_INTERNER_FEHLER,
                    [&] { return createSelectList(m_meta, feldkennung, xml); });
}

} // namespace wabo::kaz2
