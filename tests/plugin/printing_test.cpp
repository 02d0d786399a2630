#include "printengine/PrintEngine.h"
#include "tests/plugin/support.h"
#include "tests/printengine/read_pdf.h"

#include <algorithm>
#include <array>
#include <gtest/gtest.h>
#include <sstream>

namespace hostsim
{

namespace
{

/// What readers of the PDF get, line by line.
std::string print(Lauf& lauf)
{
    lauf.request.options.ohneDatei = true;
    Definitionsdaten defdaten;
    printengine::PrintEngine engine;
    EXPECT_EQ(lauf.service->print(&lauf.request, &defdaten, &engine), WABO_OK);
    std::string text;
    for (const std::string& seite : printengine::readPages(engine.getPdf()))
        text += seite;
    return text;
}

/// Without what runs across the page at an angle: it comes letter by letter, each in a line or behind a blank.
std::string dropSingleLetters(const std::string& text)
{
    std::istringstream zeilen(text);
    std::string ergebnis;
    for (std::string zeile; std::getline(zeilen, zeile);)
        if (zeile.size() > 2 && zeile[1] != ' ')
            ergebnis += zeile + '\n';
    return ergebnis;
}

} // namespace

TEST(Printing, PutsEveryValueOfTheSampleUnderItsLabel)
{
    for (const auto& [jahr, version] : JAHRE)
    {
        setStichtag(jahr);
        host().log.keepFrom(LOG_HINWEIS);
        Lauf lauf(readSample(jahr), jahr);
        ASSERT_EQ(lauf.process(), WABO_OK);
        host().log.take();
        const std::string text = dropSingleLetters(print(lauf));
        host().log.keepFrom(LOG_FEHLER + 1);
        for (const auto& [level, zeile] : host().log.take())
            ADD_FAILURE() << level << ' ' << zeile;

        const std::string name = "printed_sample_" + jahr + ".txt";
        std::ofstream(testing::TempDir() + name) << text;
        std::ifstream erwartet("tests/plugin/" + name);
        std::istringstream gedruckt(text);
        for (int nummer = 1; erwartet || gedruckt; ++nummer)
        {
            std::string soll;
            std::string ist;
            std::getline(erwartet, soll);
            std::getline(gedruckt, ist);
            ASSERT_EQ(ist, soll) << "tests/plugin/" << name << ", line " << nummer << "; the whole new printout is in "
                                 << testing::TempDir() << name;
        }
    }
}

TEST(Printing, ShowsWhatThePrintoutIsGoodFor)
{
    setStichtag("2026");
    const struct
    {
        const char* fall;
        void (*setze)(Options&);
        std::vector<const char*> da;
        std::vector<const char*> nicht;
    } cases[] = {
        {"copy for one's records",
         [](Options&) {},
         {"FürIhreUnterlagen", "keineDatenübermittlung"},
         {"Test", "Vorschau"}},
        {"preview",
         [](Options& o) {
             o.vorschau = true;
             o.steuerfall.testmerker = "0";
         },
         {"***Vorschau***", "--Vorschau-Vorschau-Vorschau--"},
         {"Test"}},
        {"real case with a footer, not signed",
         [](Options& o) {
             o.steuerfall.testmerker = "000000000";
             o.steuerfall.signiert = false;
             o.fusstext = "Beispielprogramm 30.1 der Müller & Söhne Software GmbH, Königstraße 12, 70173 Stuttgart";
         },
         {"Beispielprogramm30.1derMüller&SöhneSoftwareGmbH,Königstraße12,70173Stuttgart"},
         {"Test", "FürIhreUnterlagen"}},
        {"test case", [](Options& o) { o.steuerfall.testmerker = "700000004"; }, {"***Testfall***"}, {"Vorschau"}},
        {"sent",
         [](Options& o) {
             o.steuerfall.uebermittlungszeitpunkt = "20260114094127";
             o.steuerfall.hashcode = "5cd5920ac9f870ae154d4b97a1892be41291825721ce6d692701acd15a8eb8bc";
         },
         {"Sendedatum:14.01.2026/09:41:27Uhr", "5cd5920ac9f870ae154d4b97a1892be41291825721ce6d692701acd15a8eb8bc"},
         {"keineDatenübermittlung"}},
    };
    const std::string ticket = testing::TempDir() + "ticket"; // no file without a wish for one
    for (const auto& [fall, setze, da, nicht] : cases)
    {
        Lauf lauf(replace(readSample("2026"), "Ticket>1<", "Ticket>" + ticket + "<"), "2026");
        ASSERT_EQ(lauf.process(), WABO_OK);
        setze(lauf.request.options);
        const std::string text = printengine::withoutBlanks(print(lauf));
        for (const char* teil : da)
            EXPECT_NE(text.find(teil), std::string::npos) << fall << ": " << teil << '\n' << text.substr(0, 300);
        for (const char* teil : nicht)
            EXPECT_EQ(text.find(teil), std::string::npos) << fall << ": " << teil;
    }
    EXPECT_FALSE(std::ifstream(ticket));
}

TEST(Printing, ShowsWhatPeopleTyped)
{
    setStichtag("2025");
    const std::array<const char*, 3> cases[] = {
        {">Ingenieurin<", ">${export.meta.copyright}<", "Beruf${export.meta.copyright}Anschrift"},
        {">Ingenieurin<", ">\\${haru.seitennummer}<", "Beruf\\${haru.seitennummer}Anschrift"},
        {">Ingenieurin<", ">$PersonTyp.Wert$<", "Beruf$PersonTyp.Wert$Anschrift"},
        {">Ingenieurin<", ">Łódź<", "Beruf?ód?Anschrift"},
        {"</Ehegatte>", "<Adrkette><StrAdr><HausNr>12345</HausNr></StrAdr></Adrkette></Ehegatte>", "Hausnummer12345"},
        // What the formal check refuses
        {"<ELStAMUnter18>1<", "<ELStAMUnter18>nein<", "Kindunter18Jahrenberücksichtigennein"},
        {"<Betrag>1800<", "<Betrag>1.234,5<", "BetreuungskosteninEuro1.234,5Davon"},
        {"</Reisekosten>", "</Reisekosten><DoppeltHH><Ende>1</Ende><EigenerHausstand>2</EigenerHausstand></DoppeltHH>",
         "VoraussichtlichesEnde(TagundMonat)1EigenerHausstandamLebensmittelpunktNein"},
    };
    for (const auto& [gegeben, getippt, gedruckt] : cases)
    {
        Lauf lauf(replace(readSample("2025"), gegeben, getippt));
        lauf.process();
        EXPECT_NE(printengine::withoutBlanks(print(lauf)).find(gedruckt), std::string::npos) << getippt;
    }
    Lauf lauf(replace(readSample("2025"), ">Ingenieurin<", ">" + std::string(100000, '#') + "<"));
    lauf.process();
    EXPECT_EQ(std::ranges::count(print(lauf), '#'), 100000);
}

TEST(Printing, SaysOnEachPageWhichListGoesOn)
{
    setStichtag("2025");
    std::string spenden = "<SpendeFoerderung>";
    for (int i = 0; i < 30; ++i)
        spenden += "<Bezeichnung>Verein</Bezeichnung><Betrag>1</Betrag></SpendeFoerderung><SpendeFoerderung>";
    Lauf lauf(replace(readSample("2025"), "<SpendeFoerderung>", spenden));
    lauf.process();
    const std::string text = printengine::withoutBlanks(print(lauf));
    EXPECT_NE(text.find("SonderausgabenSpendenundMitgliedsbeiträgeBezeichnungVerein"), std::string::npos) << text;
}

TEST(Printing, FailsWhenTheHostsDefinitionsOrDruckvorlageDo)
{
    struct : Definitionsdaten
    {
        bool istBundesfinanzamtsnummerGueltig(int) const override { throw std::runtime_error("no connection"); }
    } defdaten;
    setStichtag("2026");
    Lauf lauf(readSample("2026"), "2026");
    ASSERT_EQ(lauf.process(), WABO_OK);
    lauf.request.options.ohneDatei = true;
    printengine::PrintEngine engine;
    EXPECT_EQ(lauf.service->print(&lauf.request, &defdaten, &engine), WABO_GLOBAL_UNKNOWN);

    struct Fall
    {
        const char* druckvorlage;
        int code;
        const char* zeile;
    };
    const Fall cases[] = {
        {"<?xml version='1.0'?><andere/>", WABO_PRINT_DRUCKVORLAGE_NICHT_GEFUNDEN, "andere"},
        {"/etc/fehlt.xml", WABO_PRINT_DRUCKVORLAGE_NICHT_GEFUNDEN, "\"/etc/fehlt.xml\" ist keine Datei"},
        {"<?xml version='1.0'?><waboprint er-veranlagungszeitraum=\"2025\"/>", WABO_OK, "nicht fuer 2026 bestimmt"},
        {R"(<?xml version='1.0'?><waboprint>
              <fixierungen><fixierungsklasse klassenname='Fremd'/></fixierungen>
            </waboprint>)",
         WABO_PRINT_INITIALISIERUNG_FEHLERHAFT, "Fremd"},
        {R"(<?xml version='1.0'?><waboprint>
              <fixierungen>
                <globalevariablen><variable varname='x' varstringwert='x'/></globalevariablen>
                <ausgabe vorlageRef='x'/>
              </fixierungen>
              <formatvorlagen><vorlage id='x'>
                <HaruDruckZeile><HaruDruckText inhalt='x' fontgroesse='1000'/></HaruDruckZeile>
              </vorlage></formatvorlagen>
            </waboprint>)",
         WABO_PRINT_ABBRUCH_GENERIERUNG, "refuses the document"},
    };
    Definitionsdaten richtige;
    std::string& druckvorlage = host().settings.texte[setting::DRUCKVORLAGE];
    host().log.keepFrom(LOG_FEHLER);
    for (const auto& [text, code, zeile] : cases)
    {
        druckvorlage = text;
        EXPECT_EQ(lauf.service->print(&lauf.request, &richtige, &engine), code) << text;
        EXPECT_EQ(engine.getPdf().empty(), code != WABO_OK) << "a failed print leaves the last PDF: " << text;
        std::string log;
        for (const auto& [level, meldung] : host().log.take())
            log += meldung + '\n';
        EXPECT_NE(log.find(zeile), std::string::npos) << log;
    }
    host().log.keepFrom(LOG_FEHLER + 1);
    druckvorlage.clear();
}

TEST(Printing, LeavesTheRequestAsItWas)
{
    setStichtag("2025");
    // In print the first person's expenses come first.
    std::string submission = readSample("2025");
    submission = replace(submission, "<PersonTyp>1<", "<PersonTyp>X<");
    submission = replace(submission, "<PersonTyp>2<", "<PersonTyp>1<");
    submission = replace(submission, "<PersonTyp>X<", "<PersonTyp>2<");
    std::string geschrieben[2];
    std::size_t befunde[2];
    for (const bool druck : {false, true})
    {
        Lauf lauf(submission);
        lauf.process();
        if (druck)
            print(lauf);
        Definitionsdaten defdaten;
        lauf.service->process(&lauf.request, &defdaten, &lauf.result);
        EXPECT_EQ(lauf.service->writeNutzdaten(&lauf.request), WABO_OK);
        geschrieben[druck] = lauf.request.geschrieben;
        befunde[druck] = lauf.result.befunde.size();
    }
    EXPECT_EQ(geschrieben[0], geschrieben[1]);
    EXPECT_EQ(befunde[0], befunde[1]);
}

} // namespace hostsim
