/*
 * Checks how rules see data that come in several numbered forms, written as a prefix such as /[7]
 * on the path. The same fields are used with two container tables: in one, parts belong together
 * when they have the same form number, in the other when their index fields hold the same value.
 * The helper builds a validator with one rule for each call and returns its findings as text, so
 * that a case shows both where the rule reported and for which form.
 */
#include "tests/rules/runtime/garten.h"

#include <gtest/gtest.h>

// A made-up data kind whose forms are numbered: each has up to 2 harvests with their rows, and a sale. The farm stands
// outside of them.
namespace tandorrules_53_0::regeln
{

namespace
{

// clang-format off
constexpr FeldSatz FELDER[] = {
    {"Menge",  &zahl, "", {},                  "/Ernte/Menge"},
    {"Nr_1",   &zahl, "", {},                  "/Ernte/Nr"},
    {"Rest",   &zahl, "", {},                  "/Ernte/Zeile/Rest"},
    {"Nr_3",   &zahl, "", {},                  "/Ernte/Zeile/Nr"},
    {"Erloes", &zahl, "", {},                  "/Verkauf/Erloes"},
    {"Nr_2",   &zahl, "", {},                  "/Verkauf/Nr"},
    {"Name",   &text, "", {},                  "/Hof/Name"},
};
// Harvest and sale belong together by the number of their form. The farm has no maxUsb and so
// stands outside the forms.
constexpr ContainerSatz NACH_NUMMER[] = {
    {"/Ernte", 2, {.maxUsb = 9}}, {"/Ernte/Zeile", 5}, {"/Verkauf", 1, {.maxUsb = 9}}, {"/Hof"}};
// Here the value of Nr decides which harvest and sale are one form, whatever numbers the data give
// them.
constexpr ContainerSatz NACH_WERT[] = {
    {"/Ernte",   2, {.maxUsb = 9, .usbIndexFeld = "/Ernte/Nr"}}, {"/Ernte/Zeile", 5},
    {"/Verkauf", 1, {.maxUsb = 9, .usbIndexFeld = "/Verkauf/Nr"}}, {"/Hof"}};
// clang-format on

const MetaDatenartVZApp nachNummer({.vz = 2025, .datenart = "Ernten"}, NACH_NUMMER, FELDER);
// Both objects are built at program start. The tables they take are constexpr and therefore ready
// by then.
const MetaDatenartVZApp nachWert({.vz = 2025, .datenart = "Ernten"}, NACH_WERT, FELDER);

/// Field and message of each finding of a single rule, which runs for the section if one is given.
std::string findings(const MetaDatenartVZApp& meta, const char* feld, const Bedingung& bedingung,
                     const std::string& werte, const char* abschnitt = "")
{
    // The message of the rule is "{#Usb}", so the text after the path is the form the rule ran
    // for: "/[7]/Verkauf/Erloes 7|". A field outside the forms gives 0.
    std::string befunde;
    for (const ErgebnisEintrag& befund :
         pruefe(Gartenvalidator({{abschnitt, {{"R_1_1", feld, bedingung, "{#Usb}"}}}}, {}, meta), werte))
        befunde += Testdaten("").getFeldPfad(befund.feld) + " " + befund.meldung + "|";
    return befunde;
}

} // namespace

TEST(NumberedForms, StayApart)
{
    // Form 7 has harvests of 5 and 6 and a sale of 11. Form 3 has a harvest of 20, one row and a
    // refused sale. The higher number stands first in the data, yet findings are expected in the
    // order of the numbers.
    const std::string werte =
        "/[7]/Ernte/Menge = 5\n/[7]/Ernte[2]/Menge = 6\n/[7]/Verkauf/Erloes = 11\n"
        "/[3]/Ernte/Menge = 20\n/[3]/Ernte/Zeile[4]/Rest = 1\n/[3]/Verkauf/Erloes = x\n/Hof/Name = H";
    // Within form 7 the sum is 5 + 6 = 11. From the farm, or with "[*]" from inside a form, it
    // covers all forms: 20 + 5 + 6 = 31. Forms 3 and 7 leave a gap, which mappedIndicesHaveGap
    // reports from the farm, while indicesHaveGap looks at the harvests within one form and finds
    // none.
    const struct
    {
        const char* feld;
        Bedingung bedingung;
        const char* erwartet;
    } faelle[] = {
        {"Erloes", sum("Menge") == 11, "/[7]/Verkauf/Erloes 7|"},
        {"Menge", getNumber("Menge") > 5 && allHaveValue("Menge"), "/[3]/Ernte/Menge 3|/[7]/Ernte[2]/Menge 7|"},
        {"Rest", allHaveValue("Rest"), "/[3]/Ernte/Zeile[4]/Rest 3|"},
        {"Erloes", allEmpty("Rest") && allHaveValue("Erloes"), "/[7]/Verkauf/Erloes 7|"},
        // all forms: from outside, and from one of them
        {"Name", sum("Menge") == 31, "/Hof/Name 0|"},
        {"Rest", allHaveValue("Rest") && sum("[*]Menge") == 31, "/[3]/Ernte/Zeile[4]/Rest 3|"},
        {"Name", getRootCount() == 2, "/Hof/Name 0|"},
        {"Name", mappedIndicesHaveGap("/Ernte"), "/Hof/Name 0|"},
        {"Erloes", indicesHaveGap("/Ernte"), ""},
        {"Menge", indicesHaveGap("Menge"), ""},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
    {
        const std::string formal = "/[3]/Verkauf/Erloes "; // the refused value comes first
        const std::string befunde = findings(nachNummer, faelle[i].feld, faelle[i].bedingung, werte);
        // Stops here if the finding for the refused sale isn't first, as the next line cuts off
        // the first finding without looking at it.
        ASSERT_TRUE(befunde.starts_with(formal)) << befunde;
        EXPECT_EQ(befunde.substr(befunde.find('|') + 1), faelle[i].erwartet) << "Fall " << i;
    }
    // A message that names a field of a certain form is refused when the validator is built,
    // before there are any data.
    EXPECT_THROW(Gartenvalidator({{"", {{"R", "Name", allEmpty("Name"), "{[2]Erloes}"}}}}, {}, nachNummer),
                 std::invalid_argument);
    // Forms 2 and 1 are given in reverse and still count as two without a gap, seen from the farm
    // as well as from a harvest.
    for (const char* feld : {"Name", "Menge"})
        EXPECT_EQ(findings(nachNummer, feld, mappedIndicesHaveGap("/Ernte") || getRootCount() > 2,
                           "/[2]/Ernte/Menge = 1\n/[1]/Ernte/Menge = 1"),
                  "")
            << feld;
}

TEST(NumberedForms, AreOneWithTheSameValueInTheirRootIndexFields)
{
    // Reports when the sale equals the harvests of its own form, and therefore shows which harvest
    // was joined to it. canEvaluateRule keeps it silent when the index fields don't settle that.
    const Bedingung gleich = canEvaluateRule() && getNumber("Erloes") == sum("Menge") && allHaveValue("Erloes");
    // The numbers are crossed on purpose: form 1 has Nr 12 and form 2 has Nr 11.
    const std::string ernten = "/[1]/Ernte/Menge = 5\n/[1]/Ernte/Nr = 12\n/[2]/Ernte/Menge = 6\n/[2]/Ernte/Nr = 11\n";
    // The sale in form 1 has Nr 11 and so belongs to the harvest of form 2: 6 equals 6, and the
    // message shows 11, not 1. With 5 it reports nothing, although the harvest of form 1 is 5. A
    // missing Nr or the same Nr on two sales leaves the rule unevaluated.
    const std::pair<std::string, const char*> faelle[] = {
        {"/[1]/Verkauf/Erloes = 6\n/[1]/Verkauf/Nr = 11", "/[1]/Verkauf/Erloes 11|"},
        {"/[1]/Verkauf/Erloes = 5\n/[1]/Verkauf/Nr = 11", ""},
        {"/[4]/Verkauf/Erloes = 5\n/[4]/Verkauf/Nr = 12", "/[4]/Verkauf/Erloes 12|"},
        // another field of that name
        {"/[1]/Verkauf/Erloes = 6\n/[1]/Verkauf/Nr = 11\n/[2]/Ernte/Zeile/Nr = 3", "/[1]/Verkauf/Erloes 11|"},
        // a form without a value, and a value given twice
        {"/[1]/Verkauf/Erloes = 6\n/[1]/Verkauf/Nr = 11\n/[2]/Verkauf/Erloes = 1", ""},
        {"/[1]/Verkauf/Erloes = 6\n/[1]/Verkauf/Nr = 11\n/[2]/Verkauf/Nr = 11", ""},
    };
    for (const auto& [verkaeufe, erwartet] : faelle)
        EXPECT_EQ(findings(nachWert, "Erloes", gleich, ernten + verkaeufe, "/Verkauf"), erwartet) << verkaeufe;

    // The harvest has no Nr, so the rule isn't evaluated. Without a finding this would go
    // unnoticed, hence the look into the log.
    Protokoll protokoll(true);
    pruefe(Gartenvalidator({{"", {{"R", "Name", canEvaluateRule(), ""}}}}, {}, nachWert), "/[3]/Ernte/Menge = 5",
           {.logger = &protokoll});
    EXPECT_TRUE(protokoll.hat("Regel </Hof/R> wird nicht ausgewertet. Regel wird nicht ausgewertet, da nicht alle USB "
                              "Index Felder korrekt angegeben sind.\n"))
        << protokoll.getZeilen();
    // This rule doesn't ask canEvaluateRule and runs. The values 12 and 11 make two forms; the
    // sale without Nr isn't counted as a third.
    EXPECT_EQ(findings(nachWert, "Name", getRootCount() == 2, ernten + "/[3]/Verkauf/Erloes = 1"), "/Hof/Name 0|");
}

} // namespace tandorrules_53_0::regeln
