#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getHauptvordruckRegeln()
{
    const Felder anschriftenEhegatte = {"/Hauptvordruck/Ehegatte/Adrkette/StrAdr",
        "/Hauptvordruck/Ehegatte/Adrkette/PostfAdr", "/Hauptvordruck/Ehegatte/Adrkette/AuslAdr"};

    return {"/Hauptvordruck", {
        {"Ermaessigung_21_224", "Stnr_2",
         getString("OrdNrArt") == "S" && allEmpty("Stnr_2"),
         "Es wurde im Feld {OrdNrArt} angegeben, dass die Steuererklärung mit einer vorhandenen Steuernummer abgegeben wird. Diese Steuernummer ist im Feld {Stnr_2} zu erklären."},
        {"Ermaessigung_21_225", "Stnr_2",
         getString("OrdNrArt") == "O" && allHaveValue("Stnr_2"),
         "Es wurde im Feld {OrdNrArt} angegeben, dass bei der Steuererklärung eine sogenannte Neuaufnahme vorgenommen werden soll, da keine Steuernummer vorhanden ist. Im Feld {Stnr_2} wurde jedoch eine Steuernummer erklärt."},
        {"Ermaessigung_22_278", "Jahr",
         allHaveValue("Jahr") && digitsToNumber("Jahr", 0, 4) != getVZ(),
         "Der Zeitraum im Feld {Jahr} muss dem Veranlagungsjahr entsprechen."},
        {"Ermaessigung_20_208", "Stnr_2",
         istAusserhalbDesZeitraums(),
         "Mit dieser Version des TANDOR-Moduls (KRoWErmaessigung - 2025) werden nur Anmeldungen für das Veranlagungsjahr 2025 unterstützt. Anmeldungen sind nur im Zeitraum 01.11.2024 bis 31.12.2025 zulässig.", {.bis = 2025}},
        nichtVorHeute("Ermaessigung_21_232", "GebDatum_2"),
        {"Ermaessigung_21_233", "VerpartnertDatum",
         getDate("VerpartnertDatum") > getRunDate() || getDate("VerwitwetDatum") > getRunDate() ||
         getDate("GeschiedenDatum") > getRunDate() || getDate("GetrenntDatum") > getRunDate(),
         "Das Datum darf nicht in der Zukunft liegen.", {.gruppe = "/Hauptvordruck/Antragsteller"}},
        {"Ermaessigung_20_007", "Plz_4",
         allHaveValue("/Hauptvordruck/Antragsteller/Adrkette/StrAdr") && anyEmpty("Plz_4", "Ort_4", "Str_3"),
         "Es wurden Angaben zu einer Inlandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_4}', '{Ort_4}' und '{Str_3}'."},
        {"Ermaessigung_20_008", "Postfach_0",
         allHaveValue("/Hauptvordruck/Antragsteller/Adrkette/PostfAdr") && anyEmpty("Plz_3", "Ort_3", "Postfach_0"),
         "Es wurden Angaben zu einem Postfach gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_3}', '{Ort_3}', '{Postfach_0}'."},
        {"Ermaessigung_20_009", "Plz_2",
         allHaveValue("/Hauptvordruck/Antragsteller/Adrkette/AuslAdr") &&
         anyEmpty("Plz_2", "Ort_2", "Str_2", "StaatId_1"),
         "Es wurden Angaben zu einer Auslandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_2}', '{Ort_2}', '{Str_2}', '{StaatId_1}'."},
        {"Ermaessigung_20_010", "PersIdNr_3",
         allHaveValue("/Hauptvordruck/Ehegatte") && allEmpty("PersIdNr_3") &&
         ((anyHasValue("/Hauptvordruck/Antragsteller/Adrkette/StrAdr",
             "/Hauptvordruck/Antragsteller/Adrkette/PostfAdr") && (allEmpty(anschriftenEhegatte) ||
             anyHasValue("/Hauptvordruck/Ehegatte/Adrkette/StrAdr", "/Hauptvordruck/Ehegatte/Adrkette/PostfAdr"))) ||
             (allHaveValue("/Hauptvordruck/Antragsteller/Adrkette/AuslAdr") &&
             anyHasValue("/Hauptvordruck/Ehegatte/Adrkette/StrAdr", "/Hauptvordruck/Ehegatte/Adrkette/PostfAdr"))),
         "Bitte geben Sie die Identifikationsnummer des Ehegatten/Lebenspartners an."},
        {"Ermaessigung_20_011", "Name_3",
         allHaveValue("/Hauptvordruck/Ehegatte") && allEmpty("Name_3"),
         "Bitte geben Sie den Namen an."},
        {"Ermaessigung_20_012", "GebDatum_3",
         allHaveValue("/Hauptvordruck/Ehegatte") && allEmpty("GebDatum_3"),
         "Bitte geben Sie das Geburtsdatum ein."},
        {"Ermaessigung_20_013", "Name_3",
         countWithValue(anschriftenEhegatte) > 1,
         "Bitte geben Sie nur eine Anschrift (Inlands-, Auslands- oder Postfachanschrift) an."},
        nichtVorHeute("Ermaessigung_21_234", "GebDatum_3"),
        {"Ermaessigung_20_014", "Plz_7",
         allHaveValue("/Hauptvordruck/Ehegatte/Adrkette/StrAdr") && anyEmpty("Plz_7", "Ort_7", "Str_5"),
         "Es wurden Angaben zu einer Inlandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_7}', '{Ort_7}', '{Str_5}'."},
        {"Ermaessigung_20_015", "Postfach_1",
         allHaveValue("/Hauptvordruck/Ehegatte/Adrkette/PostfAdr") && anyEmpty("Plz_6", "Ort_6", "Postfach_1"),
         "Es wurden Angaben zu einem Postfach gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_6}', '{Ort_6}', '{Postfach_1}'."},
        {"Ermaessigung_20_016", "StaatId_2",
         allHaveValue("/Hauptvordruck/Ehegatte/Adrkette/AuslAdr") && anyEmpty("Plz_5", "Ort_5", "Str_4", "StaatId_2"),
         "Es wurden Angaben zu einer Auslandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_5}', '{Ort_5}', '{Str_4}', '{StaatId_2}'."},
        {"Ermaessigung_21_195", "Name_5",
         allHaveValue("/Hauptvordruck/Uebermittler") && allEmpty("Name_5"),
         "Es wurden Angaben zu einem abweichenden Absender des Antrags getätigt. Bitte geben Sie auch den Namen beziehungsweise Firmennamen des abweichenden Absenders an."},
        {"Ermaessigung_21_197", "Name_5",
         countWithValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrInl",
             "/Hauptvordruck/Uebermittler/Adrkette/StrAdrAusl", "/Hauptvordruck/Uebermittler/Adrkette/PostfAdrInl",
             "/Hauptvordruck/Uebermittler/Adrkette/GKAdrInl") > 1,
         "Bitte geben Sie beim abweichenden Absender des Antrags nur eine Anschrift an."},
        {"Ermaessigung_21_199", "Plz_11",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrInl") && anyEmpty("Plz_11", "Ort_11"),
         "Es wurden Angaben zu einer Inlandsanschrift des abweichenden Absenders des Antrags gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_11}', '{Ort_11}'."},
        {"Ermaessigung_21_201", "HausNrZu_7",
         allHaveValue("HausNrZu_7") && allEmpty("HausNr_7"),
         "Sie haben beim abweichenden Absender des Antrags einen Hausnummernzusatz angegeben, jedoch keine Hausnummer auf die sich dieser Zusatz bezieht."},
        {"Ermaessigung_21_202", "Plz_10",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrAusl") && anyEmpty("Plz_10", "Ort_10", "StaatId_3"),
         "Es wurden beim abweichenden Absender des Antrags Angaben zu einer Auslandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_10}', '{Ort_10}', '{StaatId_3}'."},
        {"Ermaessigung_21_204", "Postfach_2",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/PostfAdrInl") && anyEmpty("Postfach_2", "Plz_9", "Ort_9"),
         "Es wurden beim abweichenden Absender des Antrags Angaben zu einer Postfachanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Postfach_2}', '{Plz_9}', '{Ort_9}'."},
        {"Ermaessigung_21_205", "Plz_8",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/GKAdrInl") && anyEmpty("Plz_8", "Ort_8"),
         "Es wurden beim abweichenden Absender des Antrags Angaben zu einer Großkundenadresse gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_8}', '{Ort_8}'."},
        nurEinesAngegeben("Ermaessigung_21_206", "NatVorw_1", "RufNr_1"),
        {"Ermaessigung_21_207", "IntVorw_1",
         allHaveValue("IntVorw_1") && allEmpty("NatVorw_1", "RufNr_1"),
         "Das Feld '{IntVorw_1}' darf nicht alleine angegeben werden. Bitte geben Sie auch eine nationale Vorwahl und eine Rufnummer an."},
        {"Ermaessigung_21_221", "MandantenNr",
         anyHasValue("MandantenNr", "MandantNrDatenabholung") && anyEmpty("Name_4", "Adresse_0", "Wohnort"),
         "Die Angabe einer Mandantennummer ist dem Mitwirkenden an dem Antrag vorbehalten, daher müssen bei Angabe einer Mandantennummer auch Angaben zum Namen, zur Adresse und zum Wohnort des Mitwirkenden an dem Antrag getätigt werden."},
        {"Ermaessigung_21_198", "Adresse_1",
         allHaveValue("/Hauptvordruck/Uebermittler") && allEmpty("/Hauptvordruck/Uebermittler/Kommunikation"),
         "Bitte geben Sie beim abweichenden Absender des Antrags ein Kommunikationsmittel an, unter dem eventuelle Rückfragen der Finanzverwaltung zu Ihrem Antrag kurzfristig geklärt werden können.", {.hinweis = true, .gruppe = "/Hauptvordruck/Uebermittler"}},
        {"Ermaessigung_21_200", "Str_7",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrInl") && anyEmpty("Str_7", "HausNr_7"),
         "Es wurden Angaben zu einer Inlandsanschrift des abweichenden Absenders des Antrags gemacht, jedoch fehlen Angaben zur Straße beziehungsweise Hausnummer.", {.hinweis = true}},
        {"Ermaessigung_21_203", "Str_6",
         allHaveValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrAusl") && anyEmpty("Str_6", "HausNr_6"),
         "Es wurden beim abweichenden Absender des Antrags Angaben zu einer Auslandsanschrift gemacht, jedoch fehlen Angaben zur Straße beziehungsweise Hausnummer.", {.hinweis = true}},
        {"Ermaessigung_21_222", "MandantenNr",
         anyHasValue("MandantenNr", "MandantNrDatenabholung") && allEmpty("MitSteuerberater"),
         "Es wurden Angaben im Feld Mandantennummer getätigt, die Mitwirkung eines Angehörigen der steuerberatenden Berufe im Sinne der §§ 3 und 4 des Steuerberatergesetzes wurde jedoch nicht angegeben. Da die Mandantennummer in der Regel von Angehörigen der steuerberatenden Berufe verwendet wird, erscheint dies unplausibel. Sofern der Antrag unter Mitwirkung eines Angehörigen der steuerberatenden Berufe im Sinne der §§ 3 und 4 des Steuerberatergesetzes erfolgt ist, geben Sie dies bitte entsprechend an.", {.hinweis = true}},
    }};
}
// clang-format on

} // namespace krowermaessigung
