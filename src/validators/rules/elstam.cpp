/*
 * Lists the checks on the /ELStAM part: full and partial blocking or release, names that need
 * their tax number, and child allowances. As the messages show, each condition written out here
 * describes the forbidden combination, so it is true when the input is wrong. The checks on birth
 * dates come from the helper nichtVorHeute, which gets just the rule name and the field.
 */
#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getELStAMRegeln()
{
    // The suffix tells the two child lists apart: _1 fields go with KindTeilOhne, _0 fields with
    // KindTeilMit, so the paired rules must not mix them. A child entry with Vorname_1 and
    // GebDatum_1 but no PersIdNr_1 triggers ELStAM_V1_021, whereas without any entry the first
    // half of the condition is false and the empty fields are accepted.
    return {"/ELStAM", {
        {"ELStAM_V1_009", "Vollsperrung",
         allHaveValue("/ELStAM/SperrFreischaltung/VollSperrFrei") &&
         anyHasValue("/ELStAM/SperrFreischaltung/TeilSperr", "/ELStAM/SperrFreischaltung/TeilFrei"),
         "Eine Angabe zur Vollsperrung/Vollfreischaltung der ELStAM ist nicht zulässig, wenn bei Teilsperrung beziehungsweise Teilfreischaltung der ELStAM ein Eintrag gemacht wurde.", {.gruppe = "/ELStAM/SperrFreischaltung"}},
        {"ELStAM_V1_010", "Vollsperrung",
         allHaveValue("Vollsperrung", "Vollfreischaltung"),
         "Es kann entweder die Vollsperrung oder die Vollfreischaltung der ELStAM beantragt werden."},
        {"ELStAM_V1_011", "Name_1",
         partlyFilled("Name_1", "Stnr_1"),
         "Bitte geben Sie das das Feld {Name_1} und das Feld {Stnr_1} gemeinsam an."},
        {"ELStAM_V1_012", "Name_0",
         partlyFilled("Name_0", "Stnr_0"),
         "Bitte geben Sie das das Feld {Name_0} und das Feld {Stnr_0} gemeinsam an."},
        {"ELStAM_V2_051", "KindKomplettOhne",
         allHaveValue("KindKomplettOhne") &&
         anyHasValue("/ELStAM/AenderungElstam/Kinder/KindTeilOhne", "/ELStAM/AenderungElstam/Kinder/KindTeilMit"),
         "Es wurde angegeben, dass keine Kinderfreibeträge berücksichtigt werden sollen. In diesem Fall sind Angaben unter \"Teilweise Aufhebung der Berücksichtigung von Kinderfreibeträgen\" beziehungsweise \"Teilweise Berücksichtigung von Kinderfreibeträgen\" nicht zulässig."},
        {"ELStAM_V1_021", "Vorname_1",
         allHaveValue("/ELStAM/AenderungElstam/Kinder/KindTeilOhne/KindOhneFreibetrag") &&
         anyEmpty("Vorname_1", "GebDatum_1", "PersIdNr_1"),
         "Es wurden Angaben zu einem Kind gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Vorname_1}', '{GebDatum_1}', '{PersIdNr_1}'."},
        nichtVorHeute("ELStAM_V2_043", "GebDatum_1"),
        {"ELStAM_V1_022", "Vorname_0",
         allHaveValue("/ELStAM/AenderungElstam/Kinder/KindTeilMit/KindMitFreibetrag") &&
         anyEmpty("Vorname_0", "GebDatum_0", "PersIdNr_0"),
         "Es wurden Angaben zu einem Kind gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Vorname_0}', '{GebDatum_0}', '{PersIdNr_0}'."},
        nichtVorHeute("ELStAM_V2_044", "GebDatum_0"),
    }};
}
// clang-format on

} // namespace krowermaessigung
