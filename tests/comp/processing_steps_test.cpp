#include "comp/wabokaz2/CheckVoskDaten.h"
#include "comp/wabokaz2/pdf_file_name.h"
#include "comp/wabokaz2/steps.h"
#include "hostsim/Request.h"
#include "util/result_codes.h"

#include <gtest/gtest.h>

namespace wabo::kaz2
{

TEST(ResultCodes, CombineToTheGraverOneAndStopAtAFailure)
{
    constexpr int FEHLER = WABO_GLOBAL_PRUEF_FEHLER;
    constexpr int HINWEISE = WABO_GLOBAL_HINWEISE;
    constexpr int ABBRUCH = WABO_IO_PARSE_FEHLER;
    struct Fall
    {
        int bisher;
        int naechster;
        int ergebnis;
    };
    const Fall cases[] = {
        {WABO_OK, WABO_OK, WABO_OK}, {WABO_OK, HINWEISE, HINWEISE}, {HINWEISE, WABO_OK, HINWEISE},
        {HINWEISE, FEHLER, FEHLER},  {FEHLER, HINWEISE, FEHLER},    {FEHLER, WABO_OK, FEHLER},
        {FEHLER, ABBRUCH, ABBRUCH},  {ABBRUCH, FEHLER, ABBRUCH},    {ABBRUCH, WABO_GLOBAL_UNKNOWN, ABBRUCH},
    };
    for (const auto& [bisher, naechster, ergebnis] : cases)
    {
        EXPECT_EQ(combineResultCodes(bisher, naechster), ergebnis) << bisher << " " << naechster;
        EXPECT_EQ(isContinuable(ergebnis), ergebnis != ABBRUCH);
    }
}

TEST(ProcessingSteps, RunUntilOneFails)
{
    struct Schritt : IProcessingStep
    {
        Schritt(int& anzahl, int code) : anzahl(anzahl), code(code) {}
        int process(plugin2::iface::IProcessingRequest&, const StepContext&,
                    plugin2::iface::IProcessingResult&) override
        {
            ++anzahl;
            return code;
        }
        int& anzahl;
        int code;
    };
    int gelaufen = 0;
    ProcessingSteps schritte("Test");
    for (const int code : {WABO_GLOBAL_PRUEF_FEHLER, WABO_GLOBAL_UNKNOWN, WABO_OK})
        schritte.add(std::make_unique<Schritt>(gelaufen, code));
    hostsim::Request request("");
    hostsim::Result result;
    EXPECT_EQ(schritte.process(request, StepContext(nullptr, nullptr), result), WABO_GLOBAL_UNKNOWN);
    EXPECT_EQ(gelaufen, 2);
    EXPECT_EQ(schritte.countSteps(typeid(Schritt).name()), 3);
}

TEST(PdfFileName, GetsTheTicketOnlyWhereItCannotLeadElsewhere)
{
    struct Fall
    {
        const char* pfad;
        const char* ticket;
        const char* name;
    };
    const Fall cases[] = {
        {"/aus/druck.pdf", "7", "\\aus\\druck_7.pdf"},
        {"/aus/%t/druck.pdf", "7", "\\aus\\7\\druck.pdf"},
        {"/aus/druck.pdf", "../../etc/x", ""},
        {"/aus/%t.pdf", "..", ""},
        {"/aus/druck.pdf", "a\nb", ""},
    };
    for (const auto& [pfad, ticket, name] : cases)
        EXPECT_EQ(getPdfFileName(pfad, ticket, false, true), name) << ticket;
    EXPECT_EQ(getPdfFileName("/aus/druck.pdf", "../x", false, false), "\\aus\\druck.pdf");
}

TEST(CheckVoskDaten, KnowsItsIds)
{
    EXPECT_TRUE(CheckVoskDaten::isVoskId("rc001abcdefghijkmnopqrstuvwxyz0w"));
    EXPECT_FALSE(CheckVoskDaten::isVoskId("rc367abcdefghijkmnopqrstuvwxyz00"));
    const std::pair<const char*, bool> uuids[] = {
        {"01234567-89ab-4cde-8f01-23456789ABCD", true},  {"01234567-89ab-1cde-8f01-23456789ABCD", false},
        {"01234567-89ab-4cde-7f01-23456789ABCD", false}, {"01234567-89ab-4cde-8f01-23456789ABC", false},
        {"01234567-89ab-4cde-8f01-23456789ABCx", false}, {"0123456789ab--4cde-8f01-23456789ABCD", false},
    };
    for (const auto& [uuid, gueltig] : uuids)
        EXPECT_EQ(CheckVoskDaten::findUuidFehler(uuid) == nullptr, gueltig) << uuid;
}

} // namespace wabo::kaz2
