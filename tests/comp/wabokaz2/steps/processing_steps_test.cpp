#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/pdf_file_name.h"
#include "comp/wabokaz2/steps/enrichment.h"
#include "comp/wabokaz2/steps/steps.h"
#include "comp/wabokaz2/steps/submission_checks.h"
#include "comp/wabokaz2/validation/application_conditions.h"
#include "hostsim/Host.h"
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

TEST(CheckNutzdatenTickets, RefusesThoseThatCannotTellBlocksApart)
{
    const std::pair<std::vector<const char*>, int> cases[] = {
        {{"1", "2"}, WABO_OK},
        {{"1", "2", "1"}, WABO_GLOBAL_NUTZDATENTICKETS_NICHT_EINDEUTIG},
        {{"a/b"}, WABO_OK},
        {{"a/b", "2"}, WABO_IO_READER_FORMALE_FEHLER},
        {{}, WABO_GLOBAL_INTERNER_FEHLER},
    };
    for (const auto& [tickets, code] : cases)
    {
        auto liste = std::make_unique<KAZNutzdatenListe>();
        for (const char* ticket : tickets)
        {
            liste->add(std::make_unique<KAZDaten>(""));
            liste->getNutzdatenblock(liste->getSize() - 1).setNutzdatenTicket(ticket);
        }
        hostsim::Request request("");
        hostsim::Result result;
        request.setNutzdaten(std::move(liste));
        EXPECT_EQ(CheckNutzdatenTickets().process(request, StepContext(nullptr, nullptr), result), code)
            << tickets.size();
    }
}

TEST(AnreichernAnhaengeDateigroesse, CountsTheBytesOfEachAttachment)
{
    const std::pair<const char*, const char*> cases[] = {
        {"Zz09+/AB", "6"}, {"QUI=", "2"}, {"QQ==", "1"}, {"\r\n\tQUJD\r\n    QUJD\r\n", "6"}, {"QUJD-_\u00A0", "3"}};
    const auto getFeld = [](const char* name, std::int32_t nummer) {
        return KAZIdentifier(std::string("/Anhaenge/Anhaenge/Anhang/") + name, {1, 1, nummer, 1});
    };
    KAZDaten block("");
    for (std::int32_t nummer = 0; const auto& [inhalt, groesse] : cases)
        block.addWert(getFeld("Dateiinhalt", ++nummer), inhalt);
    hostsim::Options options;
    hostsim::Result result;
    AnreichernAnhaengeDateigroesse("/Anhaenge/Anhaenge/Anhang/")
        .process(options, block, StepContext(nullptr, nullptr), result);
    for (std::int32_t nummer = 0; const auto& [inhalt, groesse] : cases)
        EXPECT_EQ(block.getWert(getFeld("Dateigroesse", ++nummer)), groesse) << inhalt;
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
    EXPECT_NE(getPdfFileName("", "", true, false), ""); // nothing prints without a name
}

constexpr std::int32_t OHNE = tandorrules_53_0::OHNE_ROOT_INDEX;

TEST(KAZIdentifier, IsWrittenAsPath)
{
    struct Fall
    {
        KAZIdentifier feld;
        const char* feldPfad;
        const char* kurzPfad;
    };
    const Fall cases[] = {
        {{"/A/B/C", {2, 3, 4}}, "/A[2]/B[3]/C[4]", "C/2.4"},
        {{"/A/B/C", {1, 1}, 3}, "/A[1]/B[*]/C[1]", "C/1.1@3"},
        {{"/A/B", {-5}}, "/A[*]/B[0]", "B/-5.-5"},
        {{"A", {1}, 0}, "", "A/1.1@0"},
    };
    for (const auto& [feld, feldPfad, kurzPfad] : cases)
    {
        EXPECT_EQ(toFeldPfad(feld), feldPfad);
        EXPECT_EQ(toKurzPfad(feld), kurzPfad);
    }
}

TEST(KAZIdentifier, IsOrderedByNameRootAndIndices)
{
    const KAZIdentifier felder[] = {
        {"/A", {1}, OHNE}, {"/A", {1, 1}, OHNE}, {"/A", {1, 5}, OHNE}, {"/A", {2}, OHNE},
        {"/A", {1}, 0},    {"/A/B", {1}, OHNE},  {"/AB", {1}, OHNE},
    };
    for (std::size_t i = 0; i < std::size(felder); ++i)
        for (std::size_t j = 0; j < std::size(felder); ++j)
        {
            EXPECT_EQ(felder[i] < felder[j], i < j) << i << " " << j;
            EXPECT_EQ(felder[i] == felder[j], i == j) << i << " " << j;
        }
}

TEST(CheckFreigabedatumPruefen, IsSwitchedOffOnlyByThoseWhoMay)
{
    struct Fall
    {
        bool ohneFreigabedatum;
        bool geschuetzt;
        const char* hersteller;
        bool pruefen;
    };
    const Fall cases[] = {
        {false, true, "678", true}, {true, false, "1", false},   {true, true, "1", true},
        {true, true, "678", false}, {true, true, "678x", false}, {true, true, "x678", true},
    };
    std::string& privilegiert = hostsim::host().settings.texte[plugin2::iface::setting::PRIVILEGIERTE_HERSTELLER];
    privilegiert = "12345, 678";
    const StepContext context(nullptr, nullptr);
    for (const auto& [ohneFreigabedatum, geschuetzt, hersteller, pruefen] : cases)
    {
        hostsim::Options options;
        options.ohneFreigabedatum = ohneFreigabedatum;
        options.freigabedatumGeschuetzt = geschuetzt;
        options.herstellerId = hersteller;
        CheckFreigabedatumPruefen bedingung;
        bedingung.setContext(&options, nullptr, &context, nullptr);
        EXPECT_EQ(bedingung.pruefe(nullptr, KAZIdentifier(), {}, {}, nullptr), pruefen) << hersteller;
    }
    privilegiert.clear();
}

} // namespace wabo::kaz2
