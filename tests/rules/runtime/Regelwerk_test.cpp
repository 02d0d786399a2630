#include "rules/runtime/values/value_utilities.h"
#include "tests/rules/runtime/garten.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0::regeln
{

namespace
{

/// The fields on which a rule for the whole application reports, one a line.
std::string findings(const char* feld, const Bedingung& bedingung, const std::string& werte)
{
    const Gartenvalidator validator({{"", {{"R_1_1", feld, bedingung, "Falsch."}}}});
    std::string felder;
    for (const std::string& befund : findings(validator, werte))
        felder += befund.substr(befund.find(' ') + 1) + "\n";
    return felder;
}

struct Fall
{
    const char* feld;
    Bedingung bedingung;
    const char* erwartet;
};

// What a rule can't say: a decimal would lose its exact value, and texts have no order.
static_assert(std::convertible_to<int, Zahl> && std::convertible_to<std::size_t, Zahl>);
static_assert(!std::convertible_to<double, Zahl> && !std::convertible_to<char, Zahl>);
static_assert(std::invocable<std::greater<>, Datum, Datum> && !std::invocable<std::greater<>, Text, const char*>);

void checkFaelle(const std::vector<Fall>& faelle, const std::string& werte)
{
    for (std::size_t i = 0; i < faelle.size(); ++i)
        EXPECT_EQ(findings(faelle[i].feld, faelle[i].bedingung, werte), faelle[i].erwartet) << "Fall " << i;
}

} // namespace

// clang-format off
TEST(Regelwerk, GoesThroughTheEntriesOfARulesGroup)
{
    const std::string werte = "/Garten[2]/Beet[1]/Flaeche = 5\n"
                              "/Garten[2]/Beet[3]/Flaeche = 7\n"
                              "/Garten[2]/Beet[3]/Pflanze[2]/Anzahl = 4\n"
                              "/Garten[2]/Beet[3]/Pflanze[5]/Anzahl = 6\n"
                              "/Garten[3]/Summe/Gesamt = 10";
    checkFaelle({
        // a field of the entry at hand, of one above it, of all below it, of all of a list elsewhere
        {"Flaeche", allHaveValue("Flaeche"),                            "/Garten[2]/Beet/Flaeche\n/Garten[2]/Beet[3]/Flaeche\n"},
        {"Anzahl",  getNumber("Anzahl") < getNumber("Flaeche") && allHaveValue("Anzahl"),
                                                                        "/Garten[2]/Beet[3]/Pflanze[2]/Anzahl\n/Garten[2]/Beet[3]/Pflanze[5]/Anzahl\n"},
        {"Gesamt",  sum("Anzahl") == 10,                                "/Garten[2]/Summe/Gesamt\n"},
        {"Ort",     sum("Anzahl") == 10,                                "/Haus/Anschrift/Ort\n"},
        // all gardens, though the rule goes through them
        {"Gesamt",  allHaveValue("Gesamt") && anyHasValue("/Garten[*]/Beet"), "/Garten[3]/Summe/Gesamt\n"},
        // what is missing altogether is missed in the first entry
        {"Ort",     allEmpty("Ort"),                                    "/Haus/Anschrift/Ort\n"},
        // a group is reported itself
        {"/Haus",   allEmpty("Ort"),                                    "/Haus\n"},
        {"/Garten/Beet", getNumber("Flaeche") > 5,                      "/Garten[2]/Beet[3]\n"},
        {"Art",     allEmpty("Art") && allHaveValue("Flaeche"),         "/Garten[2]/Beet/Pflanze/Art\n/Garten[2]/Beet[3]/Pflanze/Art\n"
                                                                        "/Garten[2]/Beet[3]/Pflanze[2]/Art\n/Garten[2]/Beet[3]/Pflanze[5]/Art\n"},
    }, werte);
}

TEST(Regelwerk, LeavesOutEntriesThatDontCount)
{
    const std::string werte = "/Garten[1]/Beet[1]/Flaeche = 5\n"
                              "/Garten[1]/Beet[1]/Pflanze[1]/Art = Rose\n/Garten[1]/Beet[1]/Pflanze[1]/Anzahl = 3\n"
                              "/Garten[1]/Beet[1]/Pflanze[2]/Art = Tulpe\n/Garten[1]/Beet[1]/Pflanze[2]/Anzahl = 4\n"
                              "/Garten[1]/Beet[2]/Flaeche = 9\n"
                              "/Garten[1]/Beet[2]/Pflanze[1]/Art = Rose\n/Garten[1]/Beet[2]/Pflanze[1]/Anzahl = 6\n"
                              "/Garten[2]/Beet[1]/Pflanze[1]/Art = Rose";
    const Bedingung istRose = getString("Art") == "Rose";
    checkFaelle({
        {"Gesamt", sum(where("Anzahl", istRose)) == 9,                            "/Garten/Summe/Gesamt\n"},
        {"Gesamt", sum(where("Anzahl", istRose && getNumber("Flaeche") > 5)) == 6, "/Garten/Summe/Gesamt\n"},
        {"Gesamt", sumOfProducts(where("Anzahl", istRose), "Anzahl") == 45,       "/Garten/Summe/Gesamt\n"},
        {"Gesamt", maxValue(where("Anzahl", getString("Art") == "Tulpe"), "Gesamt") == 4, "/Garten/Summe/Gesamt\n"},
        {"Gesamt", countGroupsWithValue({where("/Garten/Beet", getNumber("Flaeche") > 5)}, {"Anzahl"}) == 1, "/Garten/Summe/Gesamt\n"},
        {"Gesamt", anyHasValue(where("/Garten/Beet", sum("Anzahl") == 7)),        "/Garten/Summe/Gesamt\n"},
        // more of the same kind in the garden
        {"Art",    countWithValue(where("/Garten/Beet[*]/Pflanze", getString("Art") == outer(getString("Art")))) == 2,
                   "/Garten/Beet/Pflanze/Art\n/Garten/Beet[2]/Pflanze/Art\n"},
        // inside of another condition, the outer entry is the bed in question
        {"Flaeche", anyHasValue(where("/Garten/Beet[*]", anyHasValue(where("Anzahl", getNumber("Anzahl") == outer(getNumber("Flaeche")) - 3)))),
                   "/Garten/Beet/Flaeche\n/Garten/Beet[2]/Flaeche\n"},
    }, werte);
    EXPECT_THROW(findings("Ort", outer(getString("Ort")) == "X", ""), std::invalid_argument);
    EXPECT_THROW(findings("Ort", allEmpty(where("Ort", outer(outer(getString("Ort"))) == "X")), ""), std::invalid_argument);
}

TEST(Regelwerk, ComputesWithDates)
{
    const Datum anfang = getModelDate();
    const Datum ende = addSeconds(addMinutes(addHours(addDays(addMonths(anfang, 13), -1), 5), 6), 7);
    const Bedingung faelle[] = {
        getMonth(ende) == 1,               getDay(ende) == 31,
        getHour(ende) == 5,                getMinute(ende) == 6,
        getSecond(ende) == 7,              yearsBetween(anfang, ende) == 1,
        monthsBetween(ende, anfang) == -12, daysBetween(anfang, ende) == 395,
        hoursBetween(anfang, ende) == 9485, minutesBetween(anfang, ende) == 569106,
        secondsBetween(anfang, ende) == 34146367,
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
        EXPECT_EQ(findings("Ort", faelle[i], "/Haus/Anschrift/Ort = Ulm"), "/Haus/Anschrift/Ort\n") << "Fall " << i;
}

TEST(Regelwerk, FindsAnEntryByItsKey)
{
    const std::string werte = "/Garten[1]/Nummer = Nord\n/Garten[2]/Nummer = Ost\n/Garten[2]/Summe/Gesamt = 7\n"
                              "/Garten[2]/Beet[1]/Flaeche = 3\n/Garten[2]/Beet[3]/Flaeche = 4\n/Haus/Anschrift/Ort = Ost";
    const std::string abgelehnt = "\n/Garten[3]/Nummer = West ";
    const struct
    {
        Bedingung bedingung;
        bool gilt;
        bool mitAbgelehntemSchluessel;
    } faelle[] = {
        {getNumber("/Garten[='Ost']/Summe/Gesamt") == 7,             true,  true},
        {getNumber("/Garten[=Ort]/Summe/Gesamt") == 7,               true,  true},
        {getNumber("/Garten[='Nord']/Summe/Gesamt") == 0,            true,  true},
        {sum("/Garten[='Ost']/Beet/Flaeche") == 7,                   true,  true},
        {getLastIndex("/Garten[='Ost']") == 2,                       true,  true},
        {getLastIndex("/Garten[3]") == 3,                            true,  true},
        {getNumber("/Garten[2]/Summe/Gesamt") == 7,                  true,  true},
        {occurrenceExists("/Garten[1]/Summe"),                       false, false},
        {countOccurrences("/Garten") == 2,                           true,  true},
        {allHaveValue("/Garten[='Nord']/Summe/Gesamt"),              false, false},
        {getNumber("/Garten[2]/Beet[3]/Flaeche") == 4,               true,  true},
        {getNumber("/Garten[=Ort]/Beet[1]/Flaeche") == 3,            true,  true},
        {allHaveValue("/Garten[2]/Beet[2]/Flaeche"),                 false, false},
        {sum("/Garten[*]/Beet[3]/Flaeche") == 4,                     true,  true},
        {countOccurrences("/Garten[='Ost']/Beet") == 1,              true,  true},
        {countOccurrences(where("/Garten", allEmpty("Gesamt"))) == 1, true, true},
        {indicesHaveGap("/Garten"),                                  false, false},
        {indicesHaveGap(where("/Garten", allHaveValue("Gesamt"))),   true,  true},
        // No garden has the key; a refused one may be it.
        {getNumber("/Garten[='West']/Summe/Gesamt") == 0,            true,  false},
        {allEmpty("/Garten[='West']/Summe/Gesamt"),                  true,  false},
        {anyEmpty("/Garten[='West']/Beet/Flaeche"),                  true,  false},
        {sum("/Garten[='West']/Beet/Flaeche") == 0,                  true,  false},
        {maxValue("/Garten[='West']/Beet/Flaeche") == 0,             true,  false},
        {countGroupsWithValue({"/Garten[='West']/Beet"}, {"Flaeche"}) == 0, true, false},
        {countGroupsWithValue({"/Garten"}, {"/Garten[='West']/Beet/Flaeche"}) == 0, true, false},
        {getLastIndex("/Garten[='West']") != 0,                      false, false},
        {getString("/Garten[=Strasse]/Nummer") == "Nord",            false, false},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
    {
        const auto gilt = [&](const std::string& daten) {
            return findings("Ort", faelle[i].bedingung, daten).ends_with("Ort\n");
        };
        EXPECT_EQ(gilt(werte), faelle[i].gilt) << "Fall " << i;
        EXPECT_EQ(gilt(werte + abgelehnt), faelle[i].mitAbgelehntemSchluessel) << "Fall " << i;
    }

    const Gartenvalidator validator({{"", {{"R", "Ort", allHaveValue("Ort"),
        "{/Garten[=Ort]/Summe/Gesamt} {/Garten[='Ost']/Summe/Gesamt.Wert} {#/Garten[=Ort]} {#/Garten[='West']} {/Garten[='West']/Nummer} "
        "{/Garten[=Ort]/Beet[3]/Flaeche.Wert} {/Garten[3]/Beet[2]/Flaeche}"}}}});
    const std::string meldung = "$/Garten[2]/Summe/Gesamt$ 7 2 ? $/Garten[-5]/Nummer$ 4 $/Garten[3]/Beet[2]/Flaeche$";
    EXPECT_EQ(pruefe(validator, werte).at(0).meldung, meldung);
    EXPECT_EQ(pruefe(validator, werte + abgelehnt).at(1).meldung, meldung);

    EXPECT_THROW(findings("Ort", allEmpty("/Garten[=Orte]/Nummer"), ""), std::invalid_argument);
    EXPECT_THROW(findings("Ort", allEmpty("/Garten[=Flaeche]/Nummer"), ""), std::invalid_argument); // of which bed?
    EXPECT_THROW(findings("Ort", allEmpty("/Garten/Beet[='1']/Flaeche"), ""), std::invalid_argument); // has no key
    EXPECT_THROW(findings("Ort", allEmpty("/Garten[2x]/Nummer"), ""), std::invalid_argument);
    EXPECT_THROW(findings("Ort", allEmpty("/Garten[2][3]/Nummer"), ""), std::invalid_argument);
}

TEST(Regelwerk, TellsGivenEmptyAndRefusedValuesApart)
{
    // The area of bed 2 and the house's height are refused. Bed 4 goes beyond what any accepted value reaches.
    const std::string werte = "/Garten/Beet[1]/Flaeche = 5\n/Garten/Beet[2]/Flaeche = fünf\n/Garten/Beet[3]/Flaeche = 5\n"
                              "/Garten/Beet[1]/Gemessen = 01.02.2025\n/Garten/Beet[4]/Gemessen = 31.02.2025\n"
                              "/Garten/Baum[5] = Eiche\n/Haus/Hoehe = hoch\n/Haus/Foto = zu lang für ein Foto";
    const auto gilt = [&](const Bedingung& bedingung) { return findings("Ort", bedingung, werte).ends_with("Ort\n"); };
    const std::pair<bool, Bedingung> faelle[] = {
        {false, allHaveValue("Hoehe")},                 {false, allEmpty("Hoehe")},
        {false, anyHasValue("Hoehe", "Ort")},           {true,  anyEmpty("Hoehe", "Ort")},
        {false, anyEmpty("Hoehe", "Foto")},             {false, partlyFilled("Hoehe", "Foto")},
        {true,  allHaveValue("/Haus")},                 {true,  allEmpty("/Haus/Anschrift")},
        {false, getNumber("Hoehe") != 1},               {false, getNumber("Hoehe") + 1 > 0},
        {false, sum("Flaeche") > 0},                    {false, countWithValue("Flaeche") != 7},
        {true,  hasDuplicateValues("Flaeche")},         {true,  moreThanOneHasValue("Flaeche")},
        {false, differsByMore(getNumber("Hoehe"), 100, 1)},
        {true,  countWithValue("Gemessen") == 1},       // bed 4 lies beyond the last bed, not beyond the last tree
        {true,  countWithValue("Baum") == 1},
        {true,  notExactlyOneHasValue("Ort", "Strasse")}, {false, notExactlyOneHasValue("Hoehe", "Foto")},
        {true,  getString("Foto") == "X"},              // rules don't see the content
        {true,  occurrenceExists("/Garten")},           {false, occurrenceMissing("/Garten")},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
        EXPECT_EQ(gilt(faelle[i].second), faelle[i].first) << "Fall " << i;
}
// clang-format on

TEST(Regelwerk, AsksAnyFunctionOverFields)
{
    const std::string werte = "/Garten[2]/Nummer = N\n/Garten[2]/Beet[1]/Flaeche = 5\n/Garten[2]/Beet[3]/Flaeche = 7\n"
                              "/Garten[2]/Beet[1]/Pflanze/Herkunft = 1\n/Garten[2]/Beet[3]/Pflanze/Herkunft = 2\n"
                              "/Garten[2]/Beet[3]/Pflanze/Anzahl = 3\n"
                              "/Haus/Hoehe = 3";
    checkFaelle(
        {
            {"Ort", maxValue("Flaeche", "Hoehe") == 7, "/Haus/Anschrift/Ort\n"},
            {"Gesamt", anyValueInList({"Flaeche"}, {"7.0"}), "/Garten[2]/Summe/Gesamt\n"},
            {"Gesamt", countGroupsWithValue({"/Garten/Beet"}, {"Flaeche", "Gemessen"}) == 2,
             "/Garten[2]/Summe/Gesamt\n"},
            {"Gesamt", countGroupsWithValue({"/Garten[2]/Beet"}, {"Flaeche"}) == 2,
             "/Garten/Summe/Gesamt\n/Garten[2]/Summe/Gesamt\n"},
            {"Nummer", stringIsOneOf("Nummer", {KAZString("M"), KAZString("N")}), "/Garten[2]/Nummer\n"},
            {"Nummer", Wertwort{textLength}(getString("Nummer")) == 1, "/Garten[2]/Nummer\n"},
            {"Herkunft", getString("Herkunft->Gen") == "Polens", "/Garten[2]/Beet[3]/Pflanze/Herkunft\n"},
            {"Ort", anyValueInList({"Herkunft->Gen"}, {"Polens"}), "/Haus/Anschrift/Ort\n"},
            // the plant of the first bed comes from a country without number
            {"Ort", firstString("Herkunft->Nr") == "48", "/Haus/Anschrift/Ort\n"},
            {"Ort", firstNumber("Herkunft->Nr") == 48 && minValue("Herkunft->Nr") == 48, "/Haus/Anschrift/Ort\n"},
            {"Ort", sumOfProducts("Anzahl", "Herkunft->Nr") == 144, "/Haus/Anschrift/Ort\n"},
            {"Ort", differsByMore(getNumber("Hoehe"), 1, 1.99_exakt), "/Haus/Anschrift/Ort\n"},
            {"Ort", differsByMore(1, getNumber("Hoehe"), 2), ""},
            // beds up to the 99th, of which the data lack most
            {"Ort", anyEmpty(where("Gemessen", rowsNotAscending("Hoehe"))), ""},
            {"Ort", getRunDateTime() > getRunDate() && Wertwort{dateOnly}(getRunDateTime()) == getRunDate(),
             "/Haus/Anschrift/Ort\n"},
        },
        werte);
}

TEST(Regelwerk, ReportsWithPathIdFieldAndMessage)
{
    const Gartenvalidator validator(
        {{"/Garten",
          {{"Garten_20_001", "Gesamt", allHaveValue("Gesamt"), "'{Gesamt}' ohne {Art}?"},
           {"Garten_20_002", "Art", allHaveValue("Art"), "", {.gruppe = "/Garten", .pfad = "/Haus", .id = "G2"}},
           {"Garten_3", "Gesamt", allHaveValue("Gesamt"), "Hm.", {.hinweis = true}},
           {"Garten_20_004", "Gesamt", allHaveValue("Gesamt"), "", {.ab = 2026}}}}});
    const std::vector<ErgebnisEintrag> befunde = pruefe(validator, "/Garten[2]/Summe/Gesamt = 10");
    ASSERT_EQ(befunde.size(), 2);
    EXPECT_EQ(befunde[0].art, ErgebnisEintrag::Art::Fehler);
    EXPECT_EQ(befunde[0].regelPfad, "/Garten/Garten_20_001");
    EXPECT_EQ(befunde[0].regelId, "Garten_001");
    EXPECT_EQ(befunde[0].meldung, "'$/Garten[2]/Summe/Gesamt$' ohne $/Garten[2]/Beet/Pflanze/Art$?");
    EXPECT_EQ(befunde[1].art, ErgebnisEintrag::Art::Hinweis);
    EXPECT_EQ(befunde[1].regelId, "Garten_3");
    EXPECT_THROW(Gartenvalidator({{"", {{"R", "Ort", allEmpty("Ort"), "", {.pfad = "/Hause"}}}}}),
                 std::invalid_argument);
}

TEST(Regelwerk, GoesByTheYearOfTheModelWhereThereIsNoAssessmentYear)
{
    const MetaDatenartVZApp ohneVZ({.vz = 0, .modellJahr = 2026, .datenart = "Garten", .vzBasiert = false},
                                   GARTEN_CONTAINER, std::span(GARTEN_FELDER).first(1));
    const Gartenvalidator validator({{"",
                                      {{"Alt", "Nummer", allEmpty("Nummer"), "", {.bis = 2025}},
                                       {"Neu", "Nummer", allEmpty("Nummer"), "", {.ab = 2026}}}}},
                                    {}, ohneVZ);
    EXPECT_EQ(findings(validator, ""), std::vector<std::string>{"Neu /Garten/Nummer"});
}

TEST(Regelwerk, RunsTheRulesOfTheKindAskedFor)
{
    const Gartenvalidator validator(
        {{"", {{"Hinweis", "Ort", allEmpty("Ort"), "", {.hinweis = true}}, {"Fehler", "Ort", allEmpty("Ort"), ""}}}});
    using Befunde = std::vector<std::string>;
    const std::pair<std::uint32_t, Befunde> faelle[] = {
        {0, {"Fehler /Haus/Anschrift/Ort"}},
        {1, {"Hinweis /Haus/Anschrift/Ort"}},
        {2, {}},
        {3, {"Fehler /Haus/Anschrift/Ort", "Hinweis /Haus/Anschrift/Ort"}},
    };
    for (const auto& [regelart, erwartet] : faelle)
        EXPECT_EQ(findings(validator, "", {.regelart = regelart}), erwartet) << regelart;
    EXPECT_THROW(findings(validator, "", {.regelart = 4}), std::runtime_error);
}

TEST(Regelwerk, ReportsAFailingRuleOnceAndGoesOn)
{
    struct Bedingungsobjekt : IApplikationsBed
    {
        bool pruefe(const IDaten*, const IIdentifier& feld, const std::set<const IIdentifier*>&,
                    const std::set<const IIdentifier*>& abgelehnt, ILogger*) override
        {
            if (abgelehnt.empty())
                throw std::logic_error("nichts abgelehnt");
            return feld.getIndices().front() == 2;
        }
    } bedingung;
    const Gartenvalidator validator(
        {{"",
          {{"A", "Nummer", allHaveValue("Nummer") && checkApplikationsbedingung("Frei$", "Nummer"), "frei"},
           {"B", "Nummer", allHaveValue("Nummer"), "da"}}}});
    const auto meldungen = [&](const std::string& werte, const ApplikationsBedMap& bedingungen) {
        std::string text;
        for (const ErgebnisEintrag& befund : pruefe(validator, werte, {.regelart = 3, .bedingungen = bedingungen}))
            text += befund.meldung + "|";
        return text;
    };
    const std::string fehler = "Es trat ein Fehler beim Auswerten der Datenprüfung auf: Applikationsbedingung 'Frei$' ";
    const std::string gaerten = "/Garten[2]/Nummer = 2\n/Garten[3]/Nummer = 3";
    EXPECT_EQ(meldungen(gaerten, {}), fehler + "für Regel '/Garten/A' fehlt|da|da|");
    EXPECT_EQ(meldungen(gaerten, {{"Frei$", &bedingung}}),
              fehler + "in Regel '/Garten/A' wirft Exception: 'nichts abgelehnt'.|da|da|");
    EXPECT_TRUE(meldungen(gaerten + "\n/Haus/Hoehe = x", {{"Frei$", &bedingung}}).ends_with("|frei|da|da|"));
}

TEST(Regelwerk, RefusesRulesThatDontFitTheDataKind)
{
    const auto getFehler = [](const char* feld, const Bedingung& bedingung, const char* meldung,
                              const char* abschnitt = "") -> std::string {
        try
        {
            Gartenvalidator({{abschnitt, {{"R", feld, bedingung, meldung}}}});
            return "";
        }
        catch (const std::invalid_argument& fehler)
        {
            return fehler.what();
        }
    };
    EXPECT_EQ(getFehler("Ort", allEmpty("Ort"), "{Ort} {Herkunft->Gen}"), "");
    EXPECT_EQ(getFehler("Gemessen", getNumber("Gemessen") > 1, ""),
              "2025: Regel R: 'Gemessen': Feld mit Datum statt Zahl");
    // A section that begins in a later year
    EXPECT_TRUE(getFehler("/Teich/Tiefe", allEmpty("Ort"), "", "/Teich").starts_with("2025: Regel R: "));
    const std::tuple<const char*, Bedingung, const char*> falsche[] = {
        {"Orte", allEmpty("Ort"), "{Ort}"},
        {"Ort", allEmpty("Orte"), "{Ort}"},
        {"Ort", allEmpty("Ort"), "{Orte}"},
        {"Ort", allEmpty("Ort"), "{Ort"},
        {"Ort", allEmpty("Ort"), "Ort}"},
        {"Ort", allEmpty(), ""}, // a list that is made later, for example
        {"Ort", getString("/Garten[1]/Beet[1]/Pflanze[1]/Herkunft->Gne") == "Polens", ""},
        {"Ort", allEmpty("Ort"), "{Ort->Gen}"},     // a text
        {"Ort", allEmpty("Hoehe->Gen"), ""},        // a number
        {"Ort", allEmpty("/Garten[4]/Nummer"), ""}, // of three
        {"Ort", getNumber("Anzahl") == 1, ""},      // of which plant?
        {"Ort", getDate("Ort") == getRunDate(), ""},
        {"Ort", getString("Hoehe") == "1", ""},
        {"Ort", sum("/Haus") == 1, ""},
        {"Ort", hasDuplicateValues("/Garten"), ""},
        {"Nummer", anyHasValue(where("/Garten", getString("Nummer") != outer(getString("Nummer")))), ""}, // itself
        {"Ort", sumOfProducts("Anzahl", "Flaeche") == 1, ""},
        {"Ort", sumOfProducts("Flaeche", "/Garten[2]/Beet/Flaeche") == 1, ""},
    };
    for (const auto& fall : falsche)
    {
        const std::string fehler = std::apply(getFehler, fall);
        EXPECT_TRUE(fehler.starts_with("2025: Regel R: ")) << "Fall " << &fall - falsche << ": " << fehler;
    }
}

TEST(Regelwerk, RefusesTwoRulesOfOneNameInAYear)
{
    const auto build = [](const Regelmerkmale& merkmale) {
        const Regel regel{"R", "Ort", allEmpty("Ort"), "", merkmale};
        Gartenvalidator({{"", {regel}}, {"/Haus", {{"R", "Hoehe", allEmpty("Hoehe"), "", {.ab = 2025}}}}});
    };
    EXPECT_NO_THROW(build({.bis = 2024}));
    EXPECT_THROW(build({}), std::invalid_argument);
}

TEST(Schemaregeln, ReportMissingAndRepeatedValuesAndTakeThemOut)
{
    const Gartenvalidator validator(
        {{"", {{"R", "Nummer", allHaveValue("Nummer") || allEmpty("Nummer"), ""}}}},
        {{"vk_Nummer_req_0", "Nummer", Schemaregel::PFLICHT}, {"vk_Nummer_unq", "Nummer", Schemaregel::EINDEUTIG}});
    const std::string werte = "/Garten[1]/Nummer = 1\n/Garten[2]/Nummer = 1\n/Garten[3]/Beet/Flaeche = 3";
    const std::vector<std::string> erwartet = {"mandatoryField /Garten[3]/Nummer", "uniqueIndex /Garten/Nummer",
                                               "uniqueIndex /Garten[2]/Nummer"};
    EXPECT_EQ(findings(validator, werte), erwartet);
    EXPECT_EQ(findings(validator, werte, {.regelart = 1}), std::vector<std::string>());
    EXPECT_EQ(pruefe(validator, werte)[0].meldung, "'$/Garten[3]/Nummer$': Das Feld muss angegeben werden.");

    const Gartenvalidator mitZweiSchluesseln({}, {{"vk_Art_unq", "Art", Schemaregel::EINDEUTIG, {"Anzahl"}}});
    const std::string plant = "/Garten/Beet/Pflanze";
    EXPECT_EQ(findings(mitZweiSchluesseln, plant + "[1]/Art = Rose\n" + plant + "[1]/Anzahl = 1\n" + plant +
                                               "[2]/Art = Rose\n" + plant + "[2]/Anzahl = 2\n" + plant +
                                               "[3]/Art = Rose\n" + plant + "[3]/Anzahl = 2"),
              (std::vector<std::string>{"uniqueIndex /Garten/Beet/Pflanze[2]/Art",
                                        "uniqueIndex /Garten/Beet/Pflanze[3]/Art"}));

    const Schemaregel falsche[] = {{"R", "/Garten", Schemaregel::PFLICHT},
                                   {"R", "Ort", Schemaregel::EINDEUTIG},
                                   {"R", "Nummer", Schemaregel::EINDEUTIG, {"Flaeche"}}};
    for (const Schemaregel& regel : falsche)
        EXPECT_THROW(Gartenvalidator({}, {regel}), std::invalid_argument) << regel.feld;
}

} // namespace tandorrules_53_0::regeln
