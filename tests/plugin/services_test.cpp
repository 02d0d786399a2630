#include "tests/plugin/support.h"

#include <gtest/gtest.h>

#include <list>

namespace hostsim
{

TEST(Plugin, RegistersFourServicesAYear)
{
    ASSERT_EQ(plugin().getRegistrierungen().size(), 4 * std::size(JAHRE));
    auto registrierung = plugin().getRegistrierungen().begin();
    for (const auto& [jahr, version] : JAHRE)
    {
        PluginInformation information = {{"Datenart", "KRoWErmaessigung"},
                                         {"KAZ Runtime-Version", "53_0"},
                                         {"Label-Information", version},
                                         {"Veranlagungszeitraum", jahr}};
        for (const ServiceKind kind : {ServiceKind::SelectList, ServiceKind::ProcessingInfo,
                                       ServiceKind::SchemaResolver, ServiceKind::DataProcessing})
        {
            if (kind == ServiceKind::DataProcessing)
                information["Druckvorlage-Information"] = jahr + "_krowermaessigung.xml*" + version;
            EXPECT_EQ(registrierung->kind, kind);
            EXPECT_EQ(registrierung->datenartVersion, "KRoWErmaessigung_" + jahr);
            EXPECT_EQ(registrierung->information, information);
            EXPECT_NO_THROW(plugin().getFunction(registrierung->getter));
            ++registrierung;
        }
    }
}

// Hosts call them by name, though hostsim doesn't.
TEST(Plugin, ExportsItsTypeAndTheValidators)
{
    std::list<int> typen;
    reinterpret_cast<void (*)(std::list<int>&)>(plugin().getFunction("wabo_plugin_get_types"))(typen);
    EXPECT_EQ(typen, std::list<int>{2});
    for (const auto& [jahr, version] : JAHRE)
        EXPECT_NO_THROW(plugin().getFunction("_ZN26wabo_krowermaessigung_" + jahr +
                                             "45ErzeugeERValidator_wabo_krowermaessigung_" + jahr + "Ev"));
}

TEST(SelectListService, AnswersTheSuggestionsOfAField)
{
    const auto service = plugin().createService<ISelectListService>(ServiceKind::SelectList, "2026");
    std::string xml;
    EXPECT_EQ(service->getSelectList("StaatId_1", xml), WABO_OK);
    EXPECT_NE(xml.find("<Feldkennung>StaatId_1</Feldkennung>"), std::string::npos);
    EXPECT_NE(xml.find("<ListenElement>Österreich</ListenElement>"), std::string::npos);
    xml.clear();
    EXPECT_EQ(service->getSelectList("", xml), WABO_OK);
    EXPECT_NE(xml.find("<Feldkennung>/Hauptvordruck/Ehegatte/Adrkette/AuslAdr/StaatId</Feldkennung>"),
              std::string::npos);
    EXPECT_EQ(service->getSelectList("Jahr", xml), WABO_OK); // A text that is there counts as written.
    xml.clear();
    for (const char* ohneListe : {"Jahr", "gibt es nicht"})
        EXPECT_EQ(service->getSelectList(ohneListe, xml), WABO_GLOBAL_KEINE_DATEN_VORHANDEN) << ohneListe;
}

TEST(ProcessingInfoService, KnowsItsPropertiesAndTheHosts)
{
    const auto service = plugin().createService<IProcessingInfoService>(ServiceKind::ProcessingInfo, "2025");
    EXPECT_TRUE(service->getContext());
    std::string wert;
    service->set("datenArt", "x");
    EXPECT_TRUE(service->get("datenArt", wert));
    EXPECT_EQ(wert, "KRoWErmaessigung");
    service->set("x", "y");
    EXPECT_TRUE(service->get("x", wert));
    EXPECT_FALSE(service->get("allowMultipleData", wert));
    EXPECT_EQ(wert, "y");
}

TEST(SchemaResolverService, NamesTheMainSchema)
{
    const auto service = plugin().createService<ISchemaResolverService>(ServiceKind::SchemaResolver, "2026");
    std::string name;
    EXPECT_TRUE(service->getMainSchemaName(name));
    EXPECT_EQ(name, "tandor11_KRoWErmaessigung_2026_extern.xsd");
    EXPECT_EQ(service->getVersion(), "KRoWErmaessigung (2.1-42.4-1)");
    const unsigned char* daten = nullptr;
    std::uint64_t entpackt = 0;
    std::uint64_t gepackt = 0;
    EXPECT_FALSE(service->resolve("unbekannt.xsd", daten, entpackt, gepackt));
    EXPECT_TRUE(service->resolve(name, daten, entpackt, gepackt));
    EXPECT_LT(gepackt, entpackt);
}

} // namespace hostsim
