#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getSteuerklassenwechselRegeln()
{
    return {"/Steuerklassenwechsel", {
        {"ELStAM_V1_015", "SonderEwr",
         (allHaveValue("/Steuerklassenwechsel/StklWechsel") &&
             (allHaveValue("/Steuerklassenwechsel/SteuerklassenwechselSonderfaelle/StklDreiSonder") ||
             anyHasValue("/Steuerklassenwechsel/StklWechselUnguenstig"))) ||
         (allHaveValue("/Steuerklassenwechsel/SteuerklassenwechselSonderfaelle/StklDreiSonder") &&
             anyHasValue("/Steuerklassenwechsel/StklWechselUnguenstig")),
         "Es darf jeweils nur der Bereich Steuerklassenwechsel oder der Bereich der Berücksichtigung einer ungünstigeren Steuerklasse/Reaktivierung der günstigeren Steuerklasse oder der Bereich der Steuerklasse III in Sonderfällen befüllt werden.", {.gruppe = "/Steuerklassenwechsel"}},
        {"Steuerklassenwechsel_20_021", "StKlKombiNeu",
         getString("StKlKombiNeu") == "4" && allEmpty("/Steuerklassenwechsel/Faktorverfahren"),
         "Sie haben die Steuerklassenkombination \"IV / Faktor\" ausgewählt, aber keine Angaben zum Faktorverfahren gemacht."},
        {"Steuerklassenwechsel_22_050", "StKlKombiNeu",
         allHaveValue("/Steuerklassenwechsel/Faktorverfahren") &&
         (getString("StKlKombiNeu") != "4" || allEmpty("StKlKombiNeu")),
         "Angaben zum Faktorverfahren sind nur erforderlich, wenn Sie die Steuerklasse IV mit Faktor beantragen."},
        {"Steuerklassenwechsel_23_053", "StKlKombiNeu",
         getString("StKlKombiNeu") != "4" && allHaveValue("/Steuerklassenwechsel/Faktorverfahren"),
         "Sie haben die Steuerklassenkombination III/V, IV/IV oder V/III ausgewählt. Eintragungen zum Faktorverfahren sind nur vorzunehmen, soweit von Ihnen die Steuerklassenkombination IV / Faktor beantragt worden ist."},
        {"Steuerklassenwechsel_20_019", "Bruttolohn",
         allHaveValue("/Steuerklassenwechsel/Faktorverfahren/Faktor") && allEmpty("Bruttolohn"),
         "Bitte geben Sie den voraussichtlichen Jahresbruttoarbeitslohn ein.", {.pfad = "/Steuerklassenwechsel/Faktorverfahren"}},
        {"Steuerklassenwechsel_20_020", "Versorgungsbezuege",
         partlyFilled("Versorgungsbezuege", "MonateBezuege", "JahrBezuege", "Bezuege2005"),
         "Die Felder '{Versorgungsbezuege}', '{MonateBezuege}', '{JahrBezuege}' und '{Bezuege2005}' müssen gemeinsam angegeben werden.", {.pfad = "/Steuerklassenwechsel/Faktorverfahren"}},
        {"Steuerklassenwechsel_21_038", "Versorgungsbezuege",
         allHaveValue("Versorgungsbezuege") && getNumber("Versorgungsbezuege") > getNumber("Bruttolohn"),
         "Der Wert \"Versorgungsbezüge\" darf nicht größer als der Jahresbruttoarbeitslohn sein."},
        {"Steuerklassenwechsel_21_039", "Rentenversichert",
         allHaveValue("/Steuerklassenwechsel/Faktorverfahren/Faktor") && allEmpty("Rentenversichert"),
         "Bitte treffen Sie eine Aussage zur Angabe \"Ich bin in der gesetzlichen Rentenversicherung pflichtversichert oder in einer berufsständischen Versorgungseinrichtung versichert.\"."},
        {"Steuerklassenwechsel_21_040", "PVBeitragProzent",
         allHaveValue("PVBeitragProzent") && allEmpty("Pflegeversichert"),
         "Wenn im Feld {PVBeitragProzent} ein Eintrag vorgenommen wurde, so muss auch das Feld {Pflegeversichert} zwingend ausgefüllt werden."},
        inDerZukunft("Steuerklassenwechsel_21_049", "JahrBezuege"),
        {"ELStAM_V1_016", "StklBisher",
         allHaveValue("/Steuerklassenwechsel/StklWechselUnguenstig") && anyEmpty("StklBisher", "StklNeu"),
         "Bitte geben Sie sowohl die bisherige Steuerklasse als auch die neue Steuerklasse an.", {.bis = 2025}},
        {"ELStAM_V1_017", "StklNeu",
         getString("StklBisher") == getString("StklNeu"),
         "Es darf bei der bisherigen und der neuen Steuerklasse nicht die gleiche Auswahl getroffen werden.", {.bis = 2025}},
        {"Steuerklassenwechsel_26_054", "ZuschlagPVKinderlos",
         allEmpty("ZuschlagPVKinderlos") && allHaveValue("AnzahlAbschlagKinderPV"),
         "Sie haben keine Angabe zur Anzahl der Kinder gemacht, daher ist eine Angabe zur Anzahl Ihrer Kinder unter 25 Jahren nicht möglich.", {.ab = 2026}},
        {"Steuerklassenwechsel_26_059", "AnzahlAbschlagKinderPV",
         allHaveValue("ZuschlagPVKinderlos") && allEmpty("AnzahlAbschlagKinderPV"),
         "Sie haben eine Anzahl zu berücksichtigender Kinder angegeben, daher ist die Angabe zur Anzahl der Kinder unter 25 Jahren notwendig.", {.ab = 2026}},
        {"Steuerklassenwechsel_26_060", "AnzahlAbschlagKinderPV",
         allHaveValue("ZuschlagPVKinderlos", "AnzahlAbschlagKinderPV") &&
         getNumber("AnzahlAbschlagKinderPV") > getNumber("ZuschlagPVKinderlos"),
         "Die Anzahl der Kinder unter 25 kann nicht größer sein als die Anzahl der zu berücksichtigenden Kinder. Bitte korrigieren Sie Ihre Angaben.", {.ab = 2026, .id = "Steuerklassenwechsel_60"}},
        {"Steuerklassenwechsel_26_055", "DatumTrennung",
         getDate("DatumTrennung") > getRunDate(),
         "Eine Datumsangabe in der Zukunft ist nicht möglich.", {.ab = 2026}},
        {"Steuerklassenwechsel_26_056", "DatumWiederaufnahme",
         getDate("DatumWiederaufnahme") > getRunDate(),
         "Eine Datumsangabe in der Zukunft ist nicht möglich.", {.ab = 2026}},
        {"Steuerklassenwechsel_26_058", "ReaktivierungStklGuenstig",
         allHaveValue("StklNeu") && getString("ReaktivierungStklGuenstig") == "1",
         "Die Reaktivierung der günstigeren Steuerklasse ist bei gleichzeitiger Beantragung der ungünstigeren Steuerklasse nicht möglich.", {.ab = 2026}},
        {"Steuerklassenwechsel_26_057", "DatumWegfallSteuerklasse2",
         getDate("DatumWegfallSteuerklasse2") > getRunDate(),
         "Eine Datumsangabe in der Zukunft ist nicht möglich.", {.ab = 2026}},
        {"ELStAM_V1_019", "SonderEwr",
         allHaveValue("SonderEwr") && allEmpty("NachweisSonderEwr"),
         "Wenn \"Ich bin Staatsangehöriger eines EU/EWR-Mitgliedstaats, habe meinen Wohnsitz oder gewöhnlichen Aufenthalt im Inland und mein Ehegatte lebt in einem anderen EU/EWR-Mitgliedstaat oder in der Schweiz. Ich bitte, bei mir die Steuerklasse III zu berücksichtigen.\" angehakt wurde, muss auch der Haken bei \"Nachweis wird nachgereicht.\" gesetzt sein."},
        {"ELStAM_V1_020", "SonderScheidung",
         allHaveValue("SonderScheidung"),
         "Voraussetzung ist, dass im Jahr der Auflösung der Ehe beide Ehegatten unbeschränkt einkommensteuerpflichtig waren und nicht dauernd getrennt gelebt haben und dass diese Voraussetzungen auch von den Ehepartnern der neuen Ehe erfüllt werden.", {.hinweis = true}},
    }};
}
// clang-format on

} // namespace krowermaessigung
