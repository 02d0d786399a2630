#include "comp/wabokaz2/steps/CheckVoskDaten.h"
#include "hostsim/Request.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "util/result_codes.h"

#include <gtest/gtest.h>

namespace wabo::kaz2
{

using namespace tandorrules_53_0;

namespace
{

constexpr StringParameter text{};
constexpr Annotation MIT_VOSK[] = {{"VOSK_DV", ""}};
constexpr Annotation OHNE_REFERENZ_ID[] = {{"KEINE_VOSK_NUTZDATEN_FELDER", ""}};
constexpr ContainerSatz CONTAINER[] = {{"/A"}, {"/B", 1, {.annotationen = OHNE_REFERENZ_ID}}};
constexpr FeldSatz FELDER[] = {
    {"Eins", &text, "", {}, "/A/Eins"},
    {"Zwei", &text, "", {}, "/A/Zwei"},
    {"Ohne", &text, "", {.annotationen = OHNE_REFERENZ_ID}, "/A/Ohne"},
    {"Auch", &text, "", {}, "/B/Auch"},
};

const char* const VOSK_ID = "rc001abcdefghijkmnopqrstuvwxyz0w";
const char* const UUID = "01234567-89ab-4cde-8f01-23456789abcd";

int check(CheckVoskDaten&& schritt, KAZDaten& block, const std::string& testmerker = "")
{
    hostsim::Options options;
    options.testmerker = testmerker;
    hostsim::Result result;
    return schritt.process(options, block, StepContext(nullptr, nullptr), result);
}

} // namespace

TEST(CheckVoskDaten, KnowsItsIds)
{
    EXPECT_TRUE(CheckVoskDaten::isVoskId("rc001abcdefghijkmnopqrstuvwxyz0w"));
    EXPECT_FALSE(CheckVoskDaten::isVoskId("rc001abcdefghijkmnopqrstuvwxyz00")) << "the wrong check character";
    EXPECT_FALSE(CheckVoskDaten::isVoskId("rc367abcdefghijkmnopqrstuvwxyz0g")) << "no day of a year";
    const std::pair<const char*, bool> uuids[] = {
        {"01234567-89ab-4cde-8f01-23456789ABCD", true},  {"01234567-89ab-1cde-8f01-23456789ABCD", false},
        {"01234567-89ab-4cde-7f01-23456789ABCD", false}, {"01234567-89ab-4cde-8f01-23456789ABC", false},
        {"01234567-89ab-4cde-8f01-23456789ABCx", false}, {"0123456789ab--4cde-8f01-23456789ABCD", false},
    };
    std::string fehler;
    for (const auto& [uuid, gueltig] : uuids)
        EXPECT_EQ(CheckVoskDaten::isUuid(uuid, fehler), gueltig) << uuid;
}

TEST(CheckVoskDaten, RefusesWhatIsNotWellFormed)
{
    const MetaDatenartVZApp meta({.vz = 2026, .datenart = "K", .annotationen = MIT_VOSK}, CONTAINER, FELDER);
    struct Fall
    {
        std::string voskId;
        std::string verifikationsId;
        std::vector<std::pair<std::string, std::string>> referenzIds;
        int code;
    };
    const Fall cases[] = {
        {"", "", {}, WABO_OK},
        {"", "v", {}, WABO_IO_READER_KEINE_VOSKID},
        {"rc001", "", {}, WABO_IO_READER_VOSKID_UNGUELTIG},
        {VOSK_ID, std::string(250, '~'), {}, WABO_OK},
        {VOSK_ID, std::string(251, '~'), {}, WABO_IO_READER_VOSK_VERIFIKATIONSID_UNGUELTIG},
        {VOSK_ID, "a b", {}, WABO_IO_READER_VOSK_VERIFIKATIONSID_UNGUELTIG},
        {VOSK_ID, "ä", {}, WABO_IO_READER_VOSK_VERIFIKATIONSID_UNGUELTIG},
        {VOSK_ID, "", {{"/A/Eins", UUID}}, WABO_OK},
        {VOSK_ID, "", {{"/A/Eins", "1"}}, WABO_IO_READER_VOSK_REFERENZID_UNGUELTIG},
        {VOSK_ID, "", {{"/A/OhneWert", UUID}}, WABO_IO_READER_VOSK_REFERENZID_UNGUELTIG},
        {VOSK_ID, "", {{"/A/Ohne", UUID}}, WABO_IO_READER_VOSK_REFERENZID_NICHT_ERLAUBT},
        {VOSK_ID, "", {{"/B/Auch", UUID}}, WABO_IO_READER_VOSK_REFERENZID_NICHT_ERLAUBT},
        {VOSK_ID, "", {{"/B/Unbekannt", UUID}}, WABO_IO_READER_VOSK_REFERENZID_NICHT_ERLAUBT},
        {VOSK_ID, "", {{"/A/Unbekannt", UUID}}, WABO_GLOBAL_INTERNER_FEHLER},
        {VOSK_ID, "", {{"/C/Eins", UUID}}, WABO_GLOBAL_INTERNER_FEHLER},
        {VOSK_ID,
         "",
         {{"/A/Eins", UUID}, {"/A/Zwei", "01234567-89AB-4CDE-8F01-23456789ABCD"}},
         WABO_IO_READER_VOSK_REFERENZIDS_NICHT_EINDEUTIG},
    };
    for (const auto& [voskId, verifikationsId, referenzIds, code] : cases)
    {
        KAZDaten block("");
        for (const char* feld : {"/A/Eins", "/A/Zwei", "/A/Ohne", "/A/Unbekannt", "/B/Auch", "/B/Unbekannt", "/C/Eins"})
            block.addWert(KAZIdentifier(feld, {1, 1}), "Wert");
        KAZVoskDaten& daten = block.getVoskDaten();
        daten.setVoskId(voskId);
        daten.setVerifikationsId(verifikationsId);
        for (const auto& [feld, id] : referenzIds)
            daten.setReferenzId(KAZIdentifier(feld, {1, 1}), id);
        EXPECT_EQ(check(CheckVoskDaten(meta, true), block), code)
            << voskId << " " << verifikationsId << " " << (referenzIds.empty() ? "" : referenzIds.back().first);
    }
}

TEST(CheckVoskDaten, KnowsWhoMaySendThem)
{
    const MetaDatenartVZApp ohneVosk({.vz = 2026, .datenart = "K"}, CONTAINER, FELDER);
    const MetaDatenartVZApp meta({.vz = 2026, .datenart = "K", .annotationen = MIT_VOSK}, CONTAINER, FELDER);
    KAZDaten block("");
    block.getVoskDaten().setVoskId(VOSK_ID);
    EXPECT_EQ(check(CheckVoskDaten(ohneVosk, true), block), WABO_IO_READER_VOSK_FEHLER);
    EXPECT_EQ(check(CheckVoskDaten(meta), block), WABO_IO_READER_VOSK_FEHLER);
    struct Fall
    {
        const char* erlaubt;
        const char* testmerker;
        int code;
    };
    const Fall cases[] = {
        {"", "7", WABO_OK},
        {"", "", WABO_IO_READER_VOSK_FEHLER},
        {"1|7", "7", WABO_OK},
        {"1|77", "7", WABO_IO_READER_VOSK_FEHLER},
    };
    for (const auto& [erlaubt, testmerker, code] : cases)
        EXPECT_EQ(check(CheckVoskDaten(meta, true, true, erlaubt), block, testmerker), code)
            << erlaubt << " " << testmerker;
}

} // namespace wabo::kaz2
