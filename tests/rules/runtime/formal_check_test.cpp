/*
 * Runs whole validators over data given as lines of path and value and compares the findings,
 * written as a name and a field path. It covers what is found out about single values before rules
 * see them, the standard key that a group without one receives, and the run mode that decides
 * whether rules still run after a refused value. The rules used are tiny and serve as probes:
 * whether they report shows whether they ran and what they saw.
 */
#include "tests/rules/runtime/garten.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

using Befunde = std::vector<std::string>;
using regeln::allEmpty;
using regeln::allHaveValue;

// Built on the first call and shared from then on. Its single rule reports at the Nummer of a
// garden that is there, so it stays silent in the cases that speak of the house alone.
const Gartenvalidator& getValidator()
{
    static const Gartenvalidator validator({{"", {{"HatGarten", "Nummer", allHaveValue("/Garten"), "Da."}}}});
    return validator;
}

} // namespace

TEST(FormalCheck, ReportsTheFirstErrorOfEachValue)
{
    // Text fields take 99999 characters, so 100000 is the first length that is too long. House and
    // address occur once, which makes index 0 too small and 2 too large. The two lines for the
    // unknown /Auto give a single finding, with index 0, and it comes after the one for Hoehe
    // although they stand first in the data.
    const std::pair<std::string, Befunde> faelle[] = {
        {"/Haus/Anschrift/Strasse = Am Bach 1", {}},
        {"/Haus/Anschrift/Strasse = ", {"feldLeer /Haus/Anschrift/Strasse"}},
        {"/Haus/Anschrift/Strasse = Bach 🌱", {"ZeichenNichtImZeichensatz /Haus/Anschrift/Strasse"}},
        {"/Haus/Anschrift/Strasse =  Bach", {"fuehrendesBlank /Haus/Anschrift/Strasse"}},
        {"/Haus/Anschrift/Strasse = Bach ", {"nachfolgendesBlank /Haus/Anschrift/Strasse"}},
        {"/Haus/Anschrift/Strasse = " + std::string(100000, 'x'), {"wertZuLang /Haus/Anschrift/Strasse"}},
        {"/Haus/Hoehe = 3,5", {"zahlHatUngueltigeZeichen /Haus/Hoehe"}},
        {"/Haus[0]/Anschrift/Ort = A", {"zuKleineLfdNummer /Haus[0]/Anschrift/Ort"}},
        {"/Haus[2]/Anschrift/Ort = A", {"zuGrosseLfdNummer /Haus[2]/Anschrift/Ort"}},
        {"/Haus/Anschrift[0]/Ort = A", {"zuKleineKontextnummer /Haus/Anschrift[0]/Ort"}},
        {"/Haus/Anschrift[2]/Ort = A", {"zuGrosseKontextnummer /Haus/Anschrift[2]/Ort"}},
        {"/Haus/Anschrift/Ort[0] = A", {"zuKleineZeile /Haus/Anschrift/Ort[0]"}},
        {"/Haus/Anschrift/Ort[2] = A", {"zuGrosseZeile /Haus/Anschrift/Ort[2]"}},
        {"/[7]/Haus/Anschrift/Ort = A", {"usbAngegebenBeiMaxUsbNull /[7]/Haus/Anschrift/Ort"}},
        // unknown elements come last, once each
        {"/Auto = 1\n/Auto[2] = 1\n/Haus/Hoehe = x",
         {"zahlHatUngueltigeZeichen /Haus/Hoehe", "feldUnbekannt /Auto[0]"}},
        // a group without values is there when the data say so
        {"/Garten[2] = X", {"HatGarten /Garten[2]/Nummer"}},
        {"/Garten[2] = ", {}},
    };
    for (const auto& [werte, erwartet] : faelle)
    {
        // One case holds 100000 characters, so failure output is cut to the first 80.
        EXPECT_EQ(findings(getValidator(), werte), erwartet) << werte.substr(0, 80);
        // The names of the findings are compared above; this run looks at their texts, which must
        // not be empty or contain a '<'.
        for (const ErgebnisEintrag& befund : pruefe(getValidator(), werte))
            EXPECT_TRUE(!befund.meldung.empty() && befund.meldung.find('<') == std::string::npos) << befund.meldung;
    }
}

TEST(FormalCheck, GivesTheStandardKeyToAGroupWithoutOne)
{
    static constexpr EnumerationParameter::Wert ARTEN[] = {{"1", "Obst"}, {"2", "Korn"}};
    // The standard key is "1", the same value the rules below look for.
    static constexpr EnumerationParameter art{.werte = ARTEN, .sValue = "1"};
    // Up to 3 plantings in each of 2 forms, so that a form can have one group without a key or
    // several.
    static constexpr ContainerSatz CONTAINER[] = {
        {"/Anbau", 3, {.maxUsb = 2}}, {"/Anbau/Lager", 1}, {"/Anbau/Lager/Fach", 5}};
    static constexpr FeldSatz FELDER[] = {
        {"Art", &art, "", {.indexFeld = true}, "/Anbau/Art"},
        {"Menge", &zahl, "", {}, "/Anbau/Menge"},
        {"Inhalt", &art, "", {.indexFeld = true, .pflicht = true}, "/Anbau/Lager/Inhalt"},
        {"Sorte", &art, "", {.indexFeld = true}, "/Anbau/Lager/Fach/Sorte"},
        {"Anzahl", &zahl, "", {}, "/Anbau/Lager/Fach/Anzahl"},
    };
    static const MetaDatenartVZApp meta({.vz = 2025, .datenart = "Anbau"}, CONTAINER, FELDER);
    // The field's name is also the rule's name, and the rule reports when the key is "1". A
    // finding thus shows that the group got the standard key, since no case gives a "1" itself.
    const auto regel = [](const char* feld) { return regeln::Regel{feld, feld, regeln::getString(feld) == "1", ""}; };
    const Gartenvalidator validator({{"", {regel("Art"), regel("Inhalt"), regel("Sorte")}}}, {}, meta);
    // A lone group without a key gets "1", even as number 2 of its form. A given "2" stays, and
    // with two groups lacking the key neither gets it. In the last case Anbau and Fach[3] get
    // theirs; Inhalt, a mandatory key in a container that occurs once, does not.
    const std::pair<const char*, Befunde> faelle[] = {
        {"/[1]/Anbau[2]/Menge = 5\n/[2]/Anbau/Menge = 5", {"Art /[1]/Anbau[2]/Art", "Art /[2]/Anbau/Art"}},
        {"/[1]/Anbau/Menge = 5\n/[1]/Anbau/Art = 2", {}},
        {"/[1]/Anbau/Menge = 5\n/[1]/Anbau[2]/Menge = 5", {}}, // which of the two?
        {"/[1]/Anbau/Menge = x", {"zahlHatUngueltigeZeichen /[1]/Anbau/Menge"}},
        {"/[1]/Anbau/Lager/Fach[3]/Anzahl = 5", {"Art /[1]/Anbau/Art", "Sorte /[1]/Anbau/Lager/Fach[3]/Sorte"}},
    };
    for (const auto& [werte, erwartet] : faelle)
        EXPECT_EQ(findings(validator, werte), erwartet) << werte;
}

TEST(FormalCheck, DecidesWithTheRunModeWhetherRulesRun)
{
    // No case fills Ort, so the rule reports whenever rules run, and its absence means that they
    // didn't.
    const Gartenvalidator validator({{"", {{"Regel", "Ort", allEmpty("Ort"), ""}}}});
    const std::string regel = "Regel /Haus/Anschrift/Ort";
    const std::string falsch = "zahlHatUngueltigeZeichen /Haus/Hoehe";
    // Reported like a refused value, but it doesn't keep the rules from running in mode 1.
    const std::string testfall = "testIDNummer /Haus/IdNr";
    // In mode 1 a refused Hoehe suppresses the rule, while a well-formed one lets it run. In mode
    // 2 the rule runs in spite of the refused value. Findings on values come before those of
    // rules.
    const struct
    {
        std::uint32_t runMode;
        const char* werte;
        Befunde erwartet;
    } faelle[] = {
        {0, "/Haus/Hoehe = x", {falsch}},
        {1, "/Haus/Hoehe = x", {falsch}},
        {1, "/Haus/Hoehe = 1", {regel}},
        {1, "/Haus/IdNr = 02123245674", {testfall, regel}},
        {1, "/Haus/IdNr = 02123245674\n/Haus/Hoehe = x", {falsch, testfall}},
        {2, "/Haus/Hoehe = x", {falsch, regel}},
    };
    for (const auto& [runMode, werte, erwartet] : faelle)
        EXPECT_EQ(findings(validator, werte, {.runMode = runMode}), erwartet) << runMode << " " << werte;
}

} // namespace tandorrules_53_0
