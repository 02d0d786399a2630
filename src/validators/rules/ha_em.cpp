#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getHAEMRegeln()
{
    const Felder energetischeAufwendungen = {"AufwDaemmungWand", "AufwDaemmungDach", "AufwDaemmungDecke",
        "AufwNeuFenster", "AufwWaermeschutz", "AufwNeuLueftung", "AufwNeuHeizung", "AufwEinbauDigital",
        "AufwOptiHeizung", "AufwErteilungBescheinigung"};

    return {"/HA_EM", {
        summeOhneEinzelwerte("Ermaessigung_21_176", "MinijobSumme", {"MinijobBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_21_177", "MinijobSumme", {"MinijobBetrag"}),
        falscheSumme("Ermaessigung_21_178", "MinijobSumme", {"MinijobBetrag"}, 0),
        {"Ermaessigung_21_179", "MinijobArt",
         partlyFilled("MinijobArt", "MinijobBetrag"),
         "Die Felder '{MinijobArt}' und '{MinijobBetrag}' müssen gemeinsam angegeben werden. Bitte vervollständigen Sie Ihre Angabe."},
        summeOhneEinzelwerte("Ermaessigung_21_180", "DienstleistSumme", {"DienstleistBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_21_181", "DienstleistSumme", {"DienstleistBetrag"}),
        falscheSumme("Ermaessigung_21_182", "DienstleistSumme", {"DienstleistBetrag"}, 0),
        {"Ermaessigung_21_183", "DienstleistArt",
         partlyFilled("DienstleistArt", "DienstleistBetrag"),
         "Die Felder '{DienstleistArt}' und '{DienstleistBetrag}' müssen gemeinsam angegeben werden. Bitte vervollständigen Sie Ihre Angabe."},
        summeOhneEinzelwerte("Ermaessigung_21_184", "HandwerkSumme", {"HandwerkBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_21_185", "HandwerkSumme", {"HandwerkBetrag"}),
        falscheSumme("Ermaessigung_21_186", "HandwerkSumme", {"HandwerkBetrag"}, 0),
        {"Ermaessigung_21_187", "HandwerkArt",
         partlyFilled("HandwerkArt", "HandwerkBetrag"),
         "Die Felder '{HandwerkArt}' und '{HandwerkBetrag}' müssen gemeinsam angegeben werden. Bitte vervollständigen Sie Ihre Angabe."},
        nichtVorHeute("Ermaessigung_21_252", "Herstellungsbeginn"),
        {"Ermaessigung_21_255", "FlaecheEigen",
         getNumber("FlaecheEigen") > 0 && getNumber("FlaecheGesamt") < getNumber("FlaecheEigen"),
         "Die angegebene Fläche, die zu eigenen oder zu unentgeltlichen Wohnzwecken genutzt wird, übersteigt die angegebene Gesamtfläche des Objekts."},
        {"Ermaessigung_21_209", "Plz_1",
         allHaveValue("/HA_EM/AufwEnergetischGebaeude/Objekt/Adrkette/StrAdr") && anyEmpty("Plz_1", "Ort_1", "Str_1"),
         "Es wurden Angaben zu einer Inlandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_1}', '{Ort_1}' und '{Str_1}'."},
        {"Ermaessigung_21_210", "Plz_0",
         allHaveValue("/HA_EM/AufwEnergetischGebaeude/Objekt/Adrkette/AuslAdr") &&
         anyEmpty("Plz_0", "Ort_0", "Str_0", "StaatId_0"),
         "Es wurden Angaben zu einer Auslandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_0}', '{Ort_0}', '{Str_0}', '{StaatId_0}'."},
        summeOhneEinzelwerte("Ermaessigung_21_188", "SumAufwEnergetisch", energetischeAufwendungen),
        einzelwerteOhneSumme("Ermaessigung_21_189", "SumAufwEnergetisch", {"AufwDaemmungDach", "AufwDaemmungDecke", "AufwDaemmungWand", "AufwEinbauDigital", "AufwNeuFenster", "AufwNeuHeizung", "AufwNeuLueftung", "AufwOptiHeizung"}),
        falscheSumme("Ermaessigung_21_190", "SumAufwEnergetisch", energetischeAufwendungen, 0),
        {"Ermaessigung_23_284", "AufwAbschluss",
         getDate("AufwBeginn") > getDate("AufwAbschluss"),
         "Der Eintrag in '{AufwBeginn}' muss kleiner oder gleich dem Eintrag in '{AufwAbschluss}' sein."},
        {"Ermaessigung_23_285", "AufwAbschluss",
         partlyFilled("AufwAbschluss", "SumAufwEnergetisch"),
         "Die Felder '{AufwAbschluss}' und '{SumAufwEnergetisch}' sind gemeinsam anzugeben."},
        {"Ermaessigung_23_286", "AufwAbschluss",
         allHaveValue("AufwAbschluss") && getDate("AufwAbschluss") != getModelDate() &&
         getYear(getDate("AufwAbschluss")) != getYear(getModelDate()) - 1,
         "Der Eintrag in '{AufwAbschluss}' muss gleich dem Veranlagungsjahr {VZ} oder dem Vorjahr sein."},
        {"Ermaessigung_22_269", "MiteigentumAnteilAntragsteller",
         allHaveValue("MiteigentumAnteilAntragsteller", "MiteigentumAnteilEhegatte") &&
         sum("MiteigentumAnteilAntragsteller", "MiteigentumAnteilEhegatte") > 100,
         "Die Summe von {MiteigentumAnteilAntragsteller} und {MiteigentumAnteilEhegatte} darf nicht mehr als 100 % betragen."},
    }};
}
// clang-format on

} // namespace krowermaessigung
