#include "comp/wabokaz2/data/KAZDaten.h"
#include "comp/wabokaz2/print/PrintDaten.h"
#include "comp/wabokaz2/print/expressions/BasicIteratorAttendant.h"
#include "comp/wabokaz2/print/expressions/BlockVariableAttendant.h"
#include "comp/wabokaz2/print/expressions/conditions.h"
#include "comp/wabokaz2/print/fixations/BaseFixation2.h"
#include "comp/wabokaz2/print/formatter/Formatter.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/print/output_names.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Request.h"
#include "tests/comp/wabokaz2/print/support.h"
#include "validators/jahrgaenge.h"

#include <gtest/gtest.h>

namespace wabo::print2
{

namespace
{

constexpr auto getValidator = krowermaessigung::getValidator2026;

/// Knows one tax office, which has an addition to its name.
struct Verzeichnis : hostsim::Definitionsdaten
{
    int getFinanzamt(const std::string& finanzamt, std::string& name, std::string& zusatz) const override
    {
        name = "Mitte";
        zusatz = "Tiergarten";
        return finanzamt != "1113";
    }
};

/// A run that prints a block of the made-up host.
struct Druck
{
    explicit Druck(kaz2::KAZDaten daten = kaz2::KAZDaten("")) : block(std::move(daten))
    {
        state.service->daten = &printDaten;
    }

    Verzeichnis defdaten;
    hostsim::Options options;
    kaz2::KAZDaten block;
    kaz2::PrintDaten printDaten{block, 0, 1, &getValidator(), &options, "", &defdaten};
    TestState state;
};

} // namespace

TEST(Formatter, PrintsValuesAsPeopleReadThem)
{
    const struct
    {
        const char* feldformat;
        const char* format;
        int nachkommastellen;
        const char* wert;
        const char* gedruckt;
    } cases[] = {
        {"String", "", 0, "a\"b", "a\"b"},
        {"Zahl", "", 0, "1234", "1.234"},
        {"GeldBetragMitCent", "", 2, "1234.50", "1.234,50"},
        {"Zahl", "", 2, "4", "0,04"},
        {"Zahl", "ha/a/m", 0, "12345", "1/23/45"},
        {"Zahl", "ha/a/m", 0, "7", "0/00/07"},
        {"Zahl", "JJJJ", 0, "2026", "2026"},
        {"Datum", "TT.MM.JJJJ", 0, "14.03.1984", "14.03.1984"},
        {"Datum", "JJJJMMTT", 0, "20260314", "14.03.2026"},
        {"Datum", "TTMM", 0, "1403", "14.03."},
        {"Datum", "MM", 0, "03", "03."},
        {"Ja", "", 0, "1", "Ja"},
        {"JaNein", "", 0, "1", "Ja"},
        {"JaNein", "", 0, "0", "Nein"},
        {"Steuernummer", "", 0, "1113012345673", "13/123/45673"},
        {"Steuernummer", "", 0, "kaputt", "kaputt"},
        {"EMail", "", 0, "zoe@xn--bcher-kva.de", "zoe@bücher.de"},
        {"EMail", "", 0, "zoe@xn--bya.example", "zoe@xn--bya.example"}, // a Greek letter, which no printout has
        {"Unbekannt", "", 0, "x", "x"},
    };
    Druck druck;
    druck.state.globale->setStringVariable("k_true_drucktext", "Ja");
    druck.state.globale->setStringVariable("k_false_drucktext", "Nein");
    druck.state.feld->setStringVariable("jaWert", "1");
    for (const auto& [feldformat, format, nachkommastellen, wert, gedruckt] : cases)
    {
        TestFeld feld;
        feld.wert = wert;
        feld.format = format;
        feld.nachkommastellen = nachkommastellen;
        feld.typ = feldformat;
        EXPECT_EQ(businesslogic::formatter::getFormatterRegistry()
                      .getFormatter(feldformat)
                      .format({feld, druck.state, "", &druck.printDaten}, nullptr),
                  gedruckt)
            << feldformat << ' ' << wert;
    }
}

TEST(BasicIteratorAttendant, SetsTheFirstFieldOfABlockApart)
{
    Druck druck;
    BasicIteratorAttendant attendant;
    druck.state.globale->setStringVariable("layout.pdf.zeilenabstand.erstesFeldImBlock", "2");
    druck.state.block->setIntVariable("setzeAbstandVorErstemFeld", 1);
    const auto print = [&] {
        druck.state.feld = new FormatStateVariables(3, druck.state.block);
        BaseIntrusivePtr<TestFeld> feld(new TestFeld);
        feld->wert = "x";
        attendant.processDataField(druck.state, *feld);
        return getText(*druck.state.feld, "feld.wert") + " " + getText(*druck.state.feld, "haru.platzDavor");
    };
    EXPECT_EQ(print(), "x 2");
    EXPECT_EQ(print(), "x ");
}

TEST(BlockVariableAttendant, CompletesHeadingsWithTheDataOfTheirGroup)
{
    kaz2::KAZDaten block("");
    const std::string gruppe = "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam";
    block.addWert(kaz2::KAZIdentifier(gruppe + "/PersonTyp", {1, 1, 1, 1}), "1");
    block.addWert(kaz2::KAZIdentifier(gruppe + "/PersonTyp", {1, 1, 2, 1}), "$PersonTyp.Wert$");
    Druck druck(block);
    druck.state.feld->setStringVariable("feld.kennung", gruppe + "/KindFB");
    const auto vervollstaendige = [&](const std::string& text, int index) {
        BaseIntrusivePtr<FormatContext> kontext(new FormatContext);
        kontext->setStringVariable("kontext", gruppe);
        kontext->setStringVariable("block.text", text);
        druck.state.feld->setIntVariable("feld.index.2", index);
        BlockVariableAttendant attendant;
        TestFeld feld;
        attendant.registerFormatContext(kontext);
        attendant.processDataField(druck.state, feld);
        return getText(*kontext, "block.text");
    };
    const std::string person = druck.printDaten.getOberflaechenwert(gruppe + "/PersonTyp", "1");
    EXPECT_NE(person, "1");
    EXPECT_EQ(vervollstaendige("Angaben ($PersonTyp.Wert$) $#" + gruppe + "$", 1), "Angaben (" + person + ") 1");
    EXPECT_EQ(vervollstaendige("$Fehlt.Wert$ $PersonTyp.Wert$ $#/Kinder$", 1),
              "$Fehlt.Wert$ $PersonTyp.Wert$ $#/Kinder$");
    EXPECT_EQ(vervollstaendige("5 $ und $x$", 1), "5 $ und $x$");
    // What the data say is never searched again.
    EXPECT_EQ(vervollstaendige("($PersonTyp.Wert$)", 2), "($PersonTyp.Wert$)");
}

TEST(Conditions, ChooseTheWatermark)
{
    const struct
    {
        const char* betriebsmodus;
        int druckmodus;
        const char* signiert;
        bool fuerUnterlagen;
        bool vorschau;
    } cases[] = {
        {"client", PRINT_LIVE, "ja", true, false},     {"client", PRINT_LIVE, "nein", false, false},
        {"client", PRINT_PREVIEW, "ja", false, true},  {"unbekannt", PRINT_PREVIEW, "", false, true},
        {"server", PRINT_PREVIEW, "ja", false, false},
    };
    for (const auto& [betriebsmodus, druckmodus, signiert, fuerUnterlagen, vorschau] : cases)
    {
        TestState state;
        state.globale->setStringVariable("export.waboprint.betriebsmodus", betriebsmodus);
        state.globale->setStringVariable("export.steuerfall.istSigniert", signiert);
        state.globale->setIntVariable(getWABOPRINT2_CONTEXT_PRINT_MODE(), druckmodus);
        EXPECT_EQ(Bedingung_nichtFuerFABestimmt().evaluate(&state), fuerUnterlagen) << betriebsmodus << signiert;
        EXPECT_EQ(Bedingung_istVorschau().evaluate(&state), vorschau) << betriebsmodus << signiert;
    }
    TestState ohne;
    ohne.globale = nullptr;
    const auto getStelle = [&](auto bedingung) -> std::string {
        try
        {
            return bedingung.evaluate(&ohne) ? "ja" : "nein";
        }
        catch (const PrintException& fehler)
        {
            return fehler.getExceptionStack();
        }
    };
    const std::string stelle = getStelle(Bedingung_istVorschau());
    EXPECT_NE(stelle.find("conditions.cpp:"), std::string::npos) << stelle;
    EXPECT_NE(stelle, getStelle(Bedingung_nichtFuerFABestimmt()));
}

TEST(BaseFixation2, SaysWhoPrintsWhatAndWhenItWasSent)
{
    Druck druck;
    druck.options.steuerfall.uebermittlungszeitpunkt = "20260114094127";
    druck.options.steuerfall.testmerker = "700000004";
    druck.block.setEmpfaengerId("F");
    druck.block.setEmpfaenger("\n  1113\n"); // as a formatted document has it
    druck.state.globale->setIntVariable(getWABOPRINT2_CONTEXT_PRINT_MODE(), PRINT_PREVIEW);
    druck.state.globale->setStringVariable("wabo.betriebsmodus", "2");
    druck.state.globale->setStringVariable("wabo.print.waboPrintVersion", "1, 0, 0");
    druck.state.globale->setStringVariable("wabo.print.PluginName", "checkTandorMorvilla");
    druck.state.globale->setStringVariable("wabo.print.PluginVersion", "42, 4, 4, 0");
    SimplyTypedMap fixierung;
    SimplyTypedMap exporte;
    businesslogic::BaseFixation2 fixation;
    fixation.fixate(&druck.state, {}, &fixierung, &exporte);
    fixation.exportFinanzamtname(&druck.printDaten, &exporte);
    EXPECT_EQ(getText(exporte, "export.meta.programmversion"), "gedruckt mit WAbO-Print 1.0/TandorMorvilla 42.4.4");
    EXPECT_EQ(getText(exporte, "export.meta.datenuebermittlung.datum"), "14.01.2026");
    EXPECT_EQ(getText(exporte, "export.meta.datenuebermittlung.zeit"), "09:41:27");
    EXPECT_EQ(getText(exporte, "export.steuerfall.istTestfall"), "ja");
    EXPECT_EQ(getText(exporte, "export.druckmodus.hinweis"), "*** Vorschau ***");
    EXPECT_EQ(getText(exporte, "export.meta.finanzamtname"), "Mitte Tiergarten");
    EXPECT_EQ(getText(*druck.state.globale, "export.waboprint.betriebsmodus"), "client");
    EXPECT_EQ(getText(*druck.state.globale, "export.steuerfall.istSigniert"), "ja");

    druck.block.setEmpfaenger("1114");
    fixation.exportFinanzamtname(&druck.printDaten, &exporte);
    EXPECT_EQ(getText(exporte, "export.meta.finanzamtname"), "1114");

    // A moment that doesn't exist prints no date at all.
    for (const char* zeitpunkt : {"", "   ", "20260230094127", "2026", "20260114246161"})
    {
        druck.options.steuerfall.uebermittlungszeitpunkt = zeitpunkt;
        SimplyTypedMap ohneZeit;
        fixation.exportDatenuebermittlung(&druck.printDaten, &ohneZeit);
        EXPECT_FALSE(ohneZeit.hasVariable("export.meta.datenuebermittlung.datum")) << zeitpunkt;
    }
}

TEST(BaseFixation2, PutsSendersAndPeriodsTogether)
{
    Druck druck;
    SimplyTypedMap fixierung;
    SimplyTypedMap exporte;
    fixierung.setStringVariable("absender.prefix.telefonnr", "Tel.: ");
    druck.state.service->felder = {{"P1", "Zoë"},  {"P5", "Muster"}, {"S", "Weg"}, {"N", "7"},
                                   {"Z", "10117"}, {"O", "Berlin"},  {"T", "030"}};
    businesslogic::BaseFixation2 fixation;
    const auto getAbsender = [&](int nummer) {
        const std::string praefix = "export.absender." + std::to_string(nummer);
        return getText(exporte, praefix + ".name") + "|" + getText(exporte, praefix + ".strasseMitHausNr") + "|" +
               getText(exporte, praefix + ".plzort") + "|" + getText(exporte, praefix + ".telefonnr");
    };
    const std::string erwartet = "Zoë Muster|Weg 7|10117 Berlin|Tel.: 030";
    EXPECT_TRUE(fixation.exportAbsender(&druck.state, &fixierung, &exporte, 1, "Von", 0, "",
                                        {"P1", "", "", "", "P5", "", "", "T", ""}, {"S", "N", "", "", "Z", "O"}, {},
                                        {}));
    EXPECT_EQ(getAbsender(1), erwartet);
    businesslogic::Absenderfelder felder;
    felder.name1 = "P1";
    felder.name3 = "P5";
    felder.strasse = "S";
    felder.hausnummer = "N";
    felder.plzB = "Z";
    felder.ort = "O";
    felder.telefon = "T";
    EXPECT_TRUE(fixation.exportAbsender(&druck.state, &fixierung, &exporte, 2, "Von", felder));
    EXPECT_EQ(getAbsender(2), erwartet);
    EXPECT_FALSE(fixation.exportAbsender(&druck.state, &fixierung, &exporte, 3, "Von", {}));

    for (const auto& [code, text] : {std::pair{"", "Kalenderjahr 2026"},
                                     {"3", "März 2026"},
                                     {"42", "2. Kalendervierteljahr 2026"},
                                     {"13", " 2026"}})
    {
        fixation.exportZeitraum(&exporte, "z", "2026", code);
        EXPECT_EQ(getText(exporte, "z"), text);
    }
    fixierung.setStringVariable("a", "Eins. Zwei.");
    exporte.setStringVariable("export.dokument.typ", "FZD");
    fixation.exportBlock103031(true, true, "a", "b", "c", "d", "e", &fixierung, &exporte);
    EXPECT_EQ(getText(exporte, "export.block103031.beschreibung.1"), "Eins.");
    EXPECT_EQ(getText(exporte, "export.block103031.beschreibung.2"), "Zwei.");
}

TEST(BasicIteratorAttendant, KnowsLegalFormsAndReligions)
{
    Druck druck;
    BasicIteratorAttendant attendant;
    BaseIntrusivePtr<TestFeld> feld(new TestFeld);
    std::string text;
    for (const auto& [schluessel, rechtsform] :
         {std::pair{"023", "GmbH u. Co. KG"}, {"17", "Schlüssel unbekannt"}, {" 23 ", "Schlüssel unbekannt"}})
    {
        feld->wert = schluessel;
        attendant.getRechtsformText(text, feld);
        EXPECT_EQ(text, rechtsform) << schluessel;
    }
    druck.state.service->felder = {{"0100422", "Mennonitisch"}};
    const struct
    {
        const char* schluessel;
        int jahr;
        const char* kennung;
        const char* text;
    } religionen[] = {
        {"06", 2011, "/0100402", "evangelisch-uniert"},
        {"06", 2012, "/0100402", "Schlüssel unbekannt"},
        {"20", 1999, "/0100402", "Schlüssel unbekannt"},
        {"10", 2026, "/0100402", "Mennonitisch"},
        {"10", 2026, "/0100403", "Sonstige"},
        {"10", 2026, "/ 100402", "Sonstige"},
    };
    for (const auto& [schluessel, jahr, kennung, erwartet] : religionen)
    {
        feld->wert = schluessel;
        feld->kennung = kennung;
        attendant.getReligionText(text, druck.state, feld, jahr);
        EXPECT_EQ(text, erwartet) << schluessel << ' ' << jahr;
    }
}

} // namespace wabo::print2
