#include "tests/applications/applications.h"
#include "tests/plugin/support.h"
#include "util/strings.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <memory>
#include <random>
#include <sstream>
#include <thread>
#include <xercesc/util/PlatformUtils.hpp>

namespace hostsim
{

namespace
{

std::string mitHeader(const std::string& elemente)
{
    return "</Hersteller>" + elemente;
}

/// A sample of somebody who has no tax number yet.
std::string readNeuaufnahme(const std::string& jahr)
{
    return replace(replace(readSample(jahr), "<OrdNrArt>S", "<OrdNrArt>O"), "<Stnr>1113012345673</Stnr>", "");
}

std::vector<std::string> getRegeln(const Result& result)
{
    std::vector<std::string> regeln;
    for (const Befund& befund : result.befunde)
        regeln.push_back((befund.istFehler ? "error " : "hint ") + befund.getRegel());
    return regeln;
}

/// Each element on a line of its own, however the text was laid out.
std::string breakLines(const std::string& xml)
{
    std::istringstream zeilen(xml);
    std::string text;
    for (std::string zeile; std::getline(zeilen, zeile);)
        text += wabo::util::trim(zeile);
    return wabo::util::replaceAll(text, "><", ">\n<");
}

} // namespace

TEST(Processing, AcceptsTheSamplesOfAllYears)
{
    for (const auto& [jahr, version] : JAHRE)
    {
        setStichtag(jahr);
        Lauf lauf(readSample(jahr), jahr);
        EXPECT_EQ(lauf.process(), WABO_OK) << jahr;
        for (const Befund& befund : lauf.result.befunde)
            ADD_FAILURE() << jahr << ": " << befund.getRegel() << ' ' << befund.feld << ' ' << befund.meldung;
        EXPECT_NE(lauf.request.getDatenTeil().find("</Nutzdatenblock>"), std::string::npos) << jahr;
        EXPECT_TRUE(lauf.result.ordnungsbegriffe.empty()) << jahr;
        EXPECT_EQ(lauf.request.options.transferHeader.empfaengerId, "L");
        EXPECT_EQ(lauf.request.options.transferHeader.empfaenger, "BE");
    }
}

TEST(Processing, ReportsFindingsWithTheirPlace)
{
    setStichtag("2025");
    Lauf lauf(replace(readSample("2025"), "<VerpflegungInlSumme>112", "<VerpflegungInlSumme>111"));
    EXPECT_EQ(lauf.process(), WABO_GLOBAL_PRUEF_FEHLER);
    ASSERT_EQ(lauf.result.befunde.size(), 1u);
    const Befund& befund = lauf.result.befunde[0];
    EXPECT_EQ(befund.getRegel(), "Ermaessigung_20_065");
    EXPECT_EQ(befund.regelId, "Ermaessigung_065");
    EXPECT_EQ(befund.regelPfad, "/Werbungskosten/Reisekosten/Verpflegung/VerpflegungInland/Ermaessigung_20_065");
    EXPECT_EQ(befund.feld,
              "/Werbungskosten[2]/Reisekosten[1]/Verpflegung[1]/VerpflegungInland[1]/VerpflegungInlSumme[1]");
    EXPECT_EQ(befund.ersterIndex, "2");
    EXPECT_EQ(befund.letzterIndex, "1");
    EXPECT_EQ(befund.rootIndex, "");
    EXPECT_EQ(befund.zeile, "36");
    EXPECT_EQ(befund.indexFelder, (IndexFelder{{"PersonTyp", "2"}}));
    EXPECT_EQ(befund.ticket, "1");
    EXPECT_TRUE(befund.meldung.starts_with("Die sich rechnerisch ergebende Summe")) << befund.meldung;
}

TEST(Processing, ReportsErrorsAndHintsAsTheHostAsks)
{
    setStichtag("2025");
    const std::string richtig = readSample("2025"); // has an attachment, which gives a hint
    const std::string falsch = replace(richtig, "<VerpflegungInlSumme>112", "<VerpflegungInlSumme>111");
    const std::string fehler = "error Ermaessigung_20_065";
    const std::string hinweis = "hint Verarbeitung_Anhaenge_HW";
    const struct
    {
        const std::string& submission;
        bool mitHinweisen;
        bool mitFehlern;
        int code;
        std::vector<std::string> regeln;
    } cases[] = {
        {richtig, true, true, WABO_GLOBAL_HINWEISE, {hinweis}},
        {falsch, true, true, WABO_GLOBAL_PRUEF_FEHLER, {fehler, hinweis}},
        {falsch, true, false, WABO_GLOBAL_HINWEISE, {hinweis}},
        {falsch, false, true, WABO_GLOBAL_PRUEF_FEHLER, {fehler}},
        {falsch, false, false, WABO_GLOBAL_PRUEF_FEHLER, {fehler}},
    };
    for (const auto& [submission, mitHinweisen, mitFehlern, code, regeln] : cases)
    {
        Lauf lauf(submission);
        lauf.request.options.hinweise = mitHinweisen;
        lauf.request.options.fehler = mitFehlern;
        EXPECT_EQ(lauf.process(), code) << mitHinweisen << mitFehlern;
        EXPECT_EQ(getRegeln(lauf.result), regeln) << mitHinweisen << mitFehlern;
    }
}

TEST(Processing, ChecksAgainWhatWasReadOnce)
{
    setStichtag("2025");
    Lauf lauf(replace(readSample("2025"), "<VerpflegungInlSumme>112", "<VerpflegungInlSumme>111"));
    Definitionsdaten defdaten;
    EXPECT_EQ(lauf.process(), WABO_GLOBAL_PRUEF_FEHLER);
    lauf.request.options.hinweise = true;
    lauf.result.befunde.clear();
    EXPECT_EQ(lauf.service->process(&lauf.request, &defdaten, &lauf.result), WABO_GLOBAL_PRUEF_FEHLER);
    EXPECT_EQ(getRegeln(lauf.result),
              (std::vector<std::string>{"error Ermaessigung_20_065", "hint Verarbeitung_Anhaenge_HW"}));
}

// Each row: what reading or a step refuses, with the code and what the log says.
TEST(Processing, RefusesWithACodeAndALine)
{
    struct Fall
    {
        const char* von;
        std::string nach;
        int code;
        const char* zeile;
    };
    const auto repeat = [](const std::string& element, int anzahl) {
        std::string elemente;
        while (anzahl-- > 0)
            elemente += element;
        return elemente;
    };
    const std::string anhaenge = "<A>" + repeat("<b/>", 10001) + "</A>";
    const Fall cases[] = {
        {"<DatenTeil>", "<DatenTeil/><Anderes>", WABO_IO_PARSE_FEHLER, "Fehler beim Lesen der XML-Daten"},
        {"UTF-8", "ISO-8859-1", WABO_IO_PARSE_FEHLER, "Fehler beim Lesen der XML-Daten"},
        {"<DatenTeil>", "<DatenTeil/><DatenTeil>", WABO_IO_READER_MEHRFACHE_NUTZDATENBLOCK_ELEMENTE,
         "Mehrere DatenTeil-Elemente"},
        {"<Nutzdatenblock>", "<Nutzdatenblock/><Nutzdatenblock>", WABO_IO_PARSE_FEHLER,
         "Kein Nutzdaten-Element innerhalb des 1. Nutzdatenblock"},
        {"<Nutzdaten>", "<Nutzdaten/><Nutzdaten>", WABO_IO_READER_MEHRFACHE_NUTZDATEN_ELEMENTE,
         "Mehrere Nutzdaten-Elemente innerhalb des 1. Nutzdatenblocks"},
        {"<Nutzdatenblock>", "<Nutzdatenblock><Nutzdaten/></Nutzdatenblock><Nutzdatenblock>", WABO_GLOBAL_UNKNOWN,
         "Laufzeitfehler aufgetreten"},
        {"version=\"2025\"", "x=\"y\"", WABO_IO_PARSE_FEHLER, "Unbekanntes Attribut an /KRoWErmaessigung"},
        {"</Reisekosten>", "</Reisekosten>650", WABO_IO_PARSE_FEHLER, "Der Text davor gehoert zu keinem Feld"},
        {"</Hersteller>", mitHeader("<Zusatz><Info><!--x-->#!x</Info></Zusatz>"), WABO_IO_PARSE_FEHLER, "Zusatz/Info"},
        {"id=\"F\"", "id=\"L\"", WABO_GLOBAL_NUTZDATENHEADER_EMPFAENGER_NICHT_KORREKT, "der Wert 'F'"},
        {">1113<", ">9999<", WABO_GLOBAL_BUFANR_UNBEKANNT, "ungueltige Bundesfinanzamtnummer"},
        {"<Jahr>2025</Jahr>", "<Jahr>2025</Jahr><Bundesfinanzamtsnummer>1113</Bundesfinanzamtsnummer>",
         WABO_IO_READER_UNERWARTETE_ELEMENTE, "Eingefuegt-Kennzeichen"},
        {"<Dateityp>", "<Dateigroesse>1</Dateigroesse><Dateityp>", WABO_IO_READER_UNERWARTETE_ELEMENTE,
         "Eingefuegt-Kennzeichen"},
        {"simple/v3\" version=\"3\"", "simple/v3\" version=\"" + repeat("2", 3000) + "\"",
         WABO_IO_READER_SCHEMA_VALIDIERUNGSFEHLER, "nur Anhaenge der Version 3"},
        {"</EmailRueckmeldung>", "</EmailRueckmeldung><SchluesselRueckmeldung>%</SchluesselRueckmeldung>",
         WABO_GLOBAL_OEFFENTLICHER_SCHLUESSEL_UNGUELTIG, "nicht in einer gueltigen Base64-Kodierung"},
        // The host's own code for a key without a byte
        {"</EmailRueckmeldung>", "</EmailRueckmeldung><SchluesselRueckmeldung> </SchluesselRueckmeldung>", 1,
         "keinen gueltigen oeffentlichen Schluessel"},
        // Made to cost time or log
        {"<Anhaenge ",
         "<Anhaenge version=\"1\"><Anhaenge version=\"1\"/><Anhaenge version=\"1\">" + anhaenge +
             "</Anhaenge><Anhaenge version=\"3\"/>" + anhaenge + "</Anhaenge><Anhaenge ",
         WABO_GLOBAL_UNKNOWN, "Zu viele Werte stehen nicht in ihrer Reihenfolge"},
        {"</Hauptvordruck>", repeat("<a b=\"\"/>", 1000) + "</Hauptvordruck>", WABO_IO_PARSE_FEHLER,
         "Weitere Meldungen entfallen"},
        {"<Nutzdatenblock>",
         repeat("<Nutzdatenblock><Nutzdaten><K version=\"1\"/></Nutzdaten></Nutzdatenblock>", 1000) +
             "<Nutzdatenblock/><Nutzdatenblock>",
         WABO_IO_PARSE_FEHLER, "Kein Nutzdaten-Element innerhalb des 1001. Nutzdatenblock"},
    };
    setStichtag("2025");
    host().log.keepFrom(LOG_FEHLER);
    for (const auto& [von, nach, code, zeile] : cases)
    {
        Lauf lauf(replace(readSample("2025"), von, nach));
        host().log.take();
        EXPECT_EQ(lauf.process(), code) << nach;
        const auto zeilen = host().log.take();
        const auto passt = [&](const Log::Zeile& z) {
            return z.second.find(zeile) != std::string::npos && z.second.size() <= 2000;
        };
        EXPECT_TRUE(std::any_of(zeilen.begin(), zeilen.end(), passt))
            << nach << " logs " << (zeilen.empty() ? "nothing" : zeilen.front().second);
    }
    host().log.keepFrom(LOG_FEHLER + 1);
}

TEST(Processing, AcceptsOrReportsWhatIsOnlyUnusual)
{
    setStichtag("2025");
    const std::string sample = readSample("2025");
    const std::string nutzdaten = "<Nutzdaten>";
    const std::size_t anfang = sample.find(nutzdaten) + nutzdaten.size();
    const struct
    {
        std::string von;
        const char* nach;
        const char* ersterBefund;
    } cases[] = {
        {"</NutzdatenHeader>", "<Anderes/></NutzdatenHeader><NutzdatenHeader/>", ""},
        {"JVBERi0xLjQKJSBCZWlzcGllbAo=", "C:/Belege/kita.pdf", ""},
        {"<Reisekosten>", "<Reisekosten>\u2009\u2028\u00AD\u200B", ""},
        {">1113<", ">01113<", "error ungueltigeBundesfinanzamtsnummer"},
        {sample.substr(anfang, sample.find("</Nutzdaten>") - anfang), " ", "error Ermaessigung_21_223"},
    };
    for (const auto& [von, nach, ersterBefund] : cases)
    {
        Lauf lauf(replace(sample, von, nach));
        EXPECT_EQ(lauf.process(), *ersterBefund ? WABO_GLOBAL_PRUEF_FEHLER : WABO_OK) << nach;
        const std::vector<std::string> regeln = getRegeln(lauf.result);
        EXPECT_EQ(regeln.empty() ? "" : regeln.front(), ersterBefund) << nach;
    }
}

TEST(Processing, ReadsTheLargestApplicationWithEveryNamespaceThatSoftwareKnows)
{
    std::string wurzel = "<Tandor";
    for (int i = 0; i < 290; ++i)
        wurzel += " xmlns:ns" + std::to_string(i) + "=\"urn:" + std::to_string(i) + "\"";
    for (const auto& [jahr, version] : JAHRE)
    {
        Lauf lauf(replace(applications::makeLargest(std::stoi(jahr)), "<Tandor", wurzel), jahr);
        EXPECT_EQ(lauf.service->readNutzdaten(&lauf.request), WABO_OK) << jahr;
    }
}

TEST(Processing, ChecksAsOfATestDateOnlyInTestCases)
{
    struct Fall
    {
        const char* datum;
        bool testfall;
        int code;
    };
    const Fall cases[] = {
        {"20250615120000", true, WABO_OK},
        {"20250615120000", false, WABO_GLOBAL_ECHTFALL_NICHT_ERLAUBT},
        {"2025061", true, WABO_GLOBAL_EINSTELLUNG_WERT_UNGUELTIG},
        {"20251315120000", true, WABO_GLOBAL_EINSTELLUNG_WERT_UNGUELTIG},
    };
    for (const auto& [datum, testfall, code] : cases)
    {
        host().settings.texte[setting::TEST_DATUM] = datum;
        Lauf lauf(readSample("2025"));
        lauf.request.options.testfall = testfall;
        EXPECT_EQ(lauf.process(), code) << datum;
    }
}

TEST(Processing, ChecksAsOfTodayWithoutATestDate)
{
    host().settings.texte[setting::TEST_DATUM] = "";
    Lauf lauf(replace(readSample("2026"), "14.03.1984", "14.03.2084"), "2026"); // not born yet
    lauf.request.options.testfall = false;
    lauf.process();
    EXPECT_EQ(std::ranges::count(getRegeln(lauf.result), "error Ermaessigung_21_232"), 1);
}

TEST(Processing, JudgesTaxNumbersByWhatTheHostKnows)
{
    setStichtag("2025");
    for (const char* falsch : {">9999012345676<", ">1113012345679<"}) // an unknown tax office, a wrong check digit
    {
        Lauf lauf(replace(readSample("2025"), ">1113012345673<", falsch));
        lauf.process();
        EXPECT_EQ(getRegeln(lauf.result), std::vector<std::string>{"error ungueltigeSteuernummer"}) << falsch;
    }
    // Each way to compute the check digit; in Berlin it depends on the district.
    for (const char* richtig : {"1113020008157", "1113020108153", "2129081508158", "2241081508154", "2324081508151",
                                "2722081508154", "5133081508159", "9181081508155"})
    {
        Lauf lauf(replace(readSample("2025"), "1113012345673", richtig));
        EXPECT_EQ(lauf.process(), WABO_OK) << richtig;
    }
}

TEST(Processing, AcceptsTestIdentificationNumbersOnlyInTestCases)
{
    host().settings.texte[setting::TEST_DATUM] = ""; // a real case is one of today
    for (const bool testfall : {true, false})
    {
        Lauf lauf(replace(readSample("2026"), "67013432591", "07613432598"), "2026");
        lauf.request.options.testfall = testfall;
        lauf.process();
        EXPECT_EQ(std::ranges::count(getRegeln(lauf.result), "error testIDNummer"), testfall ? 0 : 1);
    }
}

// The day counts as soon as a tax office is named; here only the receiver names one.
TEST(Processing, AcceptsApplicationsAfterTheirYearOnlyWithoutTheReleaseDate)
{
    host().settings.texte[setting::TEST_DATUM] = "20270101120000";
    const struct
    {
        bool ohneFreigabedatum;
        bool geschuetzt;
        int code;
    } cases[] = {
        {true, false, WABO_OK},
        {true, true, WABO_GLOBAL_PRUEF_FEHLER}, // the host's settings name nobody who may
        {false, false, WABO_GLOBAL_PRUEF_FEHLER},
    };
    for (const auto& [ohneFreigabedatum, geschuetzt, code] : cases)
    {
        Lauf lauf(readNeuaufnahme("2026"), "2026");
        lauf.request.options.ohneFreigabedatum = ohneFreigabedatum;
        lauf.request.options.freigabedatumGeschuetzt = geschuetzt;
        EXPECT_EQ(lauf.process(), code) << ohneFreigabedatum << geschuetzt;
    }
}

TEST(Processing, ReportsGroupsWithoutContent)
{
    setStichtag("2025");
    const std::string gruppe = "<Werbungskosten>"; // of each person
    Lauf lauf(wabo::util::replaceAll(readSample("2025"), gruppe, gruppe + "<DoppeltHH/>"));
    EXPECT_EQ(lauf.process(), WABO_GLOBAL_PRUEF_FEHLER);
    ASSERT_EQ(lauf.result.befunde.size(), 2u);
    const Befund& befund = lauf.result.befunde[1];
    EXPECT_EQ(befund.getRegel(), "kontextLeer");
    EXPECT_EQ(befund.ticket, "1");
    EXPECT_EQ(befund.feld, "/Tandor[1]/DatenTeil[1]/Nutzdatenblock[1]/Nutzdaten[1]/Werbungskosten[2]/DoppeltHH[1]");
    EXPECT_EQ(befund.ersterIndex, "2");
    EXPECT_EQ(befund.meldung, "Der Kontext '" + befund.feld + "' ist leer.");

    Lauf mitText(replace(readSample("2025"), "</Reisekosten>", "</Reisekosten><Arbeitsmittel>650</Arbeitsmittel>"));
    mitText.process();
    EXPECT_EQ(getRegeln(mitText.result), std::vector<std::string>{"error kontextLeer"});
}

TEST(Processing, TakesTheReceiverAsFilingReferenceOfANewCase)
{
    setStichtag("2025");
    Lauf lauf(replace(readNeuaufnahme("2025"), "\"F\">1113<", "\" F \"> 9151\n<"));
    EXPECT_EQ(lauf.process(), WABO_OK);
    EXPECT_EQ(lauf.request.options.transferHeader.empfaenger, "BY");
    EXPECT_EQ(lauf.result.ordnungsbegriffe, (std::vector<std::pair<std::string, std::string>>{{"9151", "1"}}));
}

TEST(Processing, MeasuresAttachments)
{
    setStichtag("2025");
    const std::string gross(14000000, 'A'); // 10.5 million bytes once decoded
    Lauf lauf(replace(readSample("2025"), "JVBERi0xLjQKJSBCZWlzcGllbAo=", gross));
    EXPECT_EQ(lauf.process(), WABO_GLOBAL_PRUEF_FEHLER);
    ASSERT_EQ(lauf.result.befunde.size(), 1u);
    EXPECT_EQ(lauf.result.befunde[0].getRegel(), "Dateigroesse_einzelner_Anhang_ueberschritten");
}

TEST(Processing, AcceptsOnlyOneDataBlock)
{
    EXPECT_EQ(Lauf("<Tandor><DatenTeil/></Tandor>").process(), WABO_IO_PARSE_FEHLER);
    const std::string sample = readSample("2025");
    const std::size_t anfang = sample.find("<Nutzdatenblock>");
    const std::size_t ende = sample.find("</DatenTeil>");
    const std::string block = sample.substr(anfang, ende - anfang);
    std::vector<Fortschritt> gemeldet;
    host().progress = [&](const Fortschritt& fortschritt) { gemeldet.push_back(fortschritt); };
    Lauf lauf(sample.substr(0, ende) + block + sample.substr(ende));
    EXPECT_EQ(lauf.process(), WABO_IO_READER_MEHRFACHE_NUTZDATENBLOCK_ELEMENTE);
    host().progress = nullptr;
    EXPECT_EQ(gemeldet, (std::vector<Fortschritt>{{10, 0, 2}, {10, 1, 2}, {10, 2, 2}}));
}

TEST(Processing, TellsTheHostHowFarItIs)
{
    setStichtag("2025");
    std::vector<Fortschritt> gemeldet;
    host().progress = [&](const Fortschritt& fortschritt) { gemeldet.push_back(fortschritt); };
    Lauf lauf(readSample("2025"));
    lauf.process();
    lauf.service->writeNutzdaten(&lauf.request);
    host().progress = nullptr;
    EXPECT_EQ(gemeldet,
              (std::vector<Fortschritt>{{10, 0, 1}, {10, 1, 1}, {30, 0, 1}, {30, 1, 1}, {20, 0, 1}, {20, 1, 1}}));
}

TEST(Processing, SurvivesAHostThatThrowsAnything)
{
    host().progress = [](const Fortschritt&) { throw 7; };
    host().log.keepFrom(LOG_FEHLER);
    Lauf lauf(readSample("2025"));
    EXPECT_EQ(lauf.process(), WABO_GLOBAL_UNKNOWN);
    EXPECT_EQ(host().log.take(),
              (std::vector<Log::Zeile>{{LOG_FEHLER, "Unerwarteter Fehler in readNutzdaten: unbekannte Ausnahme"}}));
    host().log.keepFrom(LOG_FEHLER + 1);
    host().progress = nullptr;
}

TEST(Processing, FailsWhereTheHostHasNotInitialisedTheParserLibrary)
{
    xercesc::XMLPlatformUtils::Terminate();
    EXPECT_EQ(Lauf(readSample("2025")).process(), WABO_GLOBAL_UNKNOWN);
    xercesc::XMLPlatformUtils::Initialize();
}

TEST(Processing, WritesBackWhatItHasRead)
{
    const auto write = [](const std::string& submission) {
        Lauf lauf(submission);
        EXPECT_EQ(lauf.service->readNutzdaten(&lauf.request), WABO_OK);
        EXPECT_EQ(lauf.service->writeNutzdaten(&lauf.request), WABO_OK);
        return lauf.request.geschrieben;
    };
    const std::string sample = replace(readSample("2025"), "</NutzdatenHeader>",
                                       "<Zusatz><Info>a &amp; b</Info><Info>c</Info></Zusatz></NutzdatenHeader>");
    const std::string einmal = write(sample);
    const std::string davor = sample.substr(0, sample.find("<Nutzdatenblock>"));
    const std::string danach = sample.substr(sample.find("</DatenTeil>"));
    EXPECT_EQ(breakLines(davor + einmal + danach), breakLines(sample));
    EXPECT_EQ(write("<Tandor><DatenTeil>" + einmal + "</DatenTeil></Tandor>"), einmal);

    const std::size_t header = sample.find("<NutzdatenHeader");
    const std::string ende = "</NutzdatenHeader>";
    const std::string ohneHeader = sample.substr(0, header) + sample.substr(sample.find(ende) + ende.size());
    EXPECT_NE(write(ohneHeader).find("<NutzdatenHeader version=\"\">"), std::string::npos);
    const std::string name = "<ProduktName>Beispielprogramm</ProduktName>";
    const std::string version = "<ProduktVersion>1.0</ProduktVersion>";
    EXPECT_NE(write(replace(sample, version, "")).find(name), std::string::npos);
    EXPECT_NE(write(replace(sample, name, "")).find(version), std::string::npos);

    Lauf leer(readSample("2025"));
    EXPECT_EQ(leer.service->writeNutzdaten(&leer.request), WABO_GLOBAL_ILLEGAL_STATE);
}

TEST(Processing, WritesNothingOfAnApplicationThatItCannotWriteWhole)
{
    Lauf lauf(replace(readSample("2025"), "<Jahr>", "<Unbekannt>1</Unbekannt><Jahr>"));
    EXPECT_EQ(lauf.service->readNutzdaten(&lauf.request), WABO_OK);
    EXPECT_EQ(lauf.service->writeNutzdaten(&lauf.request), WABO_GLOBAL_INTERNER_FEHLER);
    EXPECT_EQ(lauf.request.geschrieben, "");
}

TEST(Processing, LeavesTheFilesAloneThatAPrintWouldWrite)
{
    setStichtag("2025");
    const std::string ordner = testing::TempDir();
    const std::string vorhanden = ordner + "vorhanden.pdf";
    std::ofstream(vorhanden) << "Inhalt";
    const std::pair<std::string, int> cases[] = {{vorhanden, WABO_OK},
                                                 {ordner + "neu.pdf", WABO_OK},
                                                 {ordner + "gibt/es/nicht.pdf", WABO_PRINT_UNGUELTIGER_DATEI_PFAD},
                                                 {"", WABO_GLOBAL_INTERNER_FEHLER}};
    for (const auto& [datei, code] : cases)
    {
        Lauf lauf(readSample("2025"));
        lauf.request.options.druck = true;
        lauf.request.options.pdfDateiname = datei;
        EXPECT_EQ(lauf.process(), code) << datei;
    }
    std::string inhalt;
    std::ifstream(vorhanden) >> inhalt;
    EXPECT_EQ(inhalt, "Inhalt");
    EXPECT_FALSE(std::ifstream(ordner + "neu.pdf"));
}

TEST(Processing, RefusesAFolderAsFileOfThePrintoutUnlessItNeedsNone)
{
    setStichtag("2025");
    for (const bool ohneDatei : {true, false})
    {
        Lauf lauf(readSample("2025"));
        lauf.request.options.druck = true;
        lauf.request.options.pdfDateiname = "samples";
        lauf.request.options.ohneDatei = ohneDatei;
        EXPECT_EQ(lauf.process(), ohneDatei ? WABO_OK : WABO_PRINT_UNGUELTIGER_DATEI_PFAD);
    }
}

// Whatever a stranger sends gets a code, and the same service goes on with the next submission.
TEST(Processing, SurvivesHostileSubmissions)
{
    setStichtag("2025");
    const std::string sample = readSample("2025");
    const std::string prolog = "<Tandor><DatenTeil>";
    const std::string epilog = "</DatenTeil></Tandor>";
    std::vector<std::string> submissions = {
        "",
        "kein XML",
        std::string(1000, '\0'),
        replace(sample, "<Tandor", "<!DOCTYPE Tandor [<!ENTITY a \"b\">]><Tandor"),
        replace(sample, "<Jahr>2025", "<Jahr>" + std::string(1000000, '9')),
        replace(sample, "<Jahr>2025", "<Jahr>\xC3\x28"),
        replace(sample, "<Vorname>Zoë", "<Vorname>&#x1F600;&#0;"),
        prolog + std::string(10000 * 16, ' ') + epilog,
    };
    std::string tief;
    for (int i = 0; i < 100000; ++i)
        tief += "<a>";
    submissions.push_back(tief);
    submissions.push_back(replace(sample, "<Hauptvordruck>", "<Hauptvordruck>" + tief));
    std::string viele = prolog;
    for (int i = 0; i < 10000; ++i)
        viele += "<Nutzdatenblock><Nutzdaten><KRoWErmaessigung version=\"2025\"/></Nutzdaten></Nutzdatenblock>";
    submissions.push_back(viele + epilog);
    for (std::size_t laenge = 1; laenge < sample.size(); laenge += 211)
        submissions.push_back(sample.substr(0, laenge));

    Definitionsdaten defdaten;
    const auto service = plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, "2025");
    const auto process = [&](const std::string& submission) {
        Request request(submission);
        request.options.testfall = true;
        Result result;
        const int code = service->readNutzdaten(&request);
        return code == WABO_OK ? service->process(&request, &defdaten, &result) : code;
    };
    for (const std::string& submission : submissions)
        EXPECT_NE(process(submission), WABO_OK) << submission.substr(0, 200);

    std::mt19937 zufall(1);
    for (int i = 0; i < 500; ++i)
    {
        std::string verfaelscht = sample;
        for (int j = 0; j < 3; ++j)
            verfaelscht[zufall() % verfaelscht.size()] = static_cast<char>(zufall());
        process(verfaelscht); // may even pass
    }
    EXPECT_EQ(process(sample), WABO_OK);
}

TEST(Processing, RunsOnSeveralThreadsAtOnce)
{
    setStichtag("2025");
    const std::string richtig = readSample("2025");
    const std::string falsch = replace(richtig, "<ArbeitsmSumme>650", "<ArbeitsmSumme>560");
    std::vector<std::thread> threads;
    for (int i = 0; i < 8; ++i)
        threads.emplace_back([&, i] {
            for (int j = 0; j < 20; ++j)
            {
                Lauf lauf((i + j) % 2 ? richtig : falsch);
                EXPECT_EQ(lauf.process(), (i + j) % 2 ? WABO_OK : WABO_GLOBAL_PRUEF_FEHLER);
            }
        });
    for (std::thread& thread : threads)
        thread.join();
}

TEST(Processing, LetsTheProcessEndInTheMiddle)
{
    plugin(); // otherwise a slow process ends while it still loads the library
    const auto endWhileOthersRead = [sample = readSample("2025")] {
        for (int i = 0; i < 4; ++i)
            std::thread([=] {
                while (true)
                {
                    Lauf lauf(sample);
                    lauf.service->readNutzdaten(&lauf.request);
                }
            }).detach();
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        std::exit(0);
    };
    for (int i = 0; i < 5; ++i)
        EXPECT_EXIT(endWhileOthersRead(), testing::ExitedWithCode(0), "");
}

TEST(Processing, LetsAStaticObjectUnloadTheLibraryInTheMiddle)
{
    const Kopie kopie;
    const auto endWhileOthersRead = [&, sample = readSample("2025")] {
        const auto end = [](void*) {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            _exit(0); // without a leak check, which crashes where the library is loaded twice
        };
        static const std::shared_ptr<void> ende(nullptr, end);
        static const Plugin halter(kopie.getDatei());
        auto* const service =
            halter.createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, "2025").release();
        const auto read = [=] {
            Request request(sample);
            service->readNutzdaten(&request);
        };
        read(); // makes static objects, which end before the holder
        std::thread([=] {
            while (true)
                read();
        }).detach();
        std::exit(1);
    };
    EXPECT_EXIT(endWhileOthersRead(), testing::ExitedWithCode(0), "");
}

} // namespace hostsim
