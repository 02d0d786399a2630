#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getKinderRegeln()
{
    const Felder personImHaushalt = {"Name_6", "Verwandtschaft_0", "HaushaltPersonAnwesendVon"};
    const Felder personInWohngemeinschaft = {"Name_7", "Verwandtschaft_1", "WhgPersonAnwesendVon"};
    const Felder taetigkeitImHaushalt = {"Name_6", "Verwandtschaft_0", "Taetigkeit_0"};
    const Felder taetigkeitInWohngemeinschaft = {"Name_7", "Verwandtschaft_1", "Taetigkeit_1"};

    return {"/Kinder", {
        {"Ermaessigung_20_157", "Vorname_6",
         allHaveValue("/Kinder/AllgAngaben") && allEmpty("Vorname_6"),
         "Bitte geben Sie den Namen des Kindes ein."},
        {"Ermaessigung_20_158", "GebDatum_4",
         allHaveValue("/Kinder/AllgAngaben") && allEmpty("GebDatum_4"),
         "Bitte geben Sie das Geburtsdatum ein."},
        nichtVorHeute("Ermaessigung_21_242", "GebDatum_4"),
        {"Ermaessigung_21_194", "VerhaeltnisAntragsteller",
         allHaveValue("/Kinder/KindVerhaeltnis") && allEmpty("VerhaeltnisAntragsteller"),
         "Bitte machen Sie eine Angabe zum Kindschaftsverhältnis."},
        nichtVorHeute("Ermaessigung_21_243", "GebDatum_5"),
        inDerZukunft("Ermaessigung_21_244", "VerhaeltnisTod"),
        {"Ermaessigung_20_163", "HaushaltZugVon",
         partlyFilled("HaushaltZugVon", "HaushaltZugBis"),
         "Die Felder '{HaushaltZugVon} 'und '{HaushaltZugBis}' müssen gemeinsam angegeben werden."},
        beginnNachEnde("Ermaessigung_20_164", "HaushaltZugVon", "HaushaltZugBis"),
        {"Ermaessigung_20_165", "Art_0",
         partlyFilled("Art_0", "Betrag_1", "Ersatz"),
         "Die Felder '{Art_0}', '{Betrag_1}' und '{Ersatz}' müssen gemeinsam angegeben werden."},
        {"Ermaessigung_22_268", "Betrag_1",
         allHaveValue("Betrag_1", "Ersatz") && getNumber("Ersatz") > getNumber("Betrag_1"),
         "Die Angabe im Feld {Ersatz} darf nicht größer als das Feld {Betrag_1} sein."},
        nurEinesAngegeben("Ermaessigung_20_166", "Schule", "Betrag_0"),
        {"Ermaessigung_20_167", "ELStAMUnter18",
         allHaveValue("ELStAMUnter18") && getRunDate() > addYears(getDate("GebDatum_4"), 18),
         "Das Kind ist über 18 Jahre alt."},
        {"Ermaessigung_20_168", "ZeitraumVon",
         partlyFilled("ZeitraumVon", "ZeitraumBis"),
         "Die Felder '{ZeitraumVon} 'und '{ZeitraumBis}' müssen gemeinsam angegeben werden.", {.bis = 2025}},
        {"Ermaessigung_20_168", "ZeitraumVon",
         partlyFilled("Grundtyp", "ZeitraumVon", "ZeitraumBis"),
         "Der Berücksichtigungsgrund und der Zeitraum von, bis können nur gemeinsam angegeben werden.", {.ab = 2026}},
        beginnNachEnde("Ermaessigung_20_169", "ZeitraumVon", "ZeitraumBis"),
        {"Ermaessigung_20_171", "WhgGemeldetSeit",
         getDate("WhgGemeldetSeit") > getDate("WhgGemeldetBis"),
         "Die Datumsangabe in '{WhgGemeldetSeit}' muss vor der Datumsangabe in '{WhgGemeldetBis}' liegen."},
        beginnNachEnde("Ermaessigung_20_173", "KindergeldVon", "KindergeldBis"),
        {"Ermaessigung_20_170", "WhgGemeldetSeit",
         partlyFilled("WhgGemeldetSeit", "WhgGemeldetBis", "KindergeldVon", "KindergeldBis", "WhgPersonAnwesend",
             "HaushaltPersonAnwesend"),
         "Die Felder '{WhgGemeldetSeit} ', '{WhgGemeldetBis}', '{KindergeldVon}', '{KindergeldBis}', '{WhgPersonAnwesend}' und '{HaushaltPersonAnwesend}' müssen gemeinsam angegeben werden.", {.ab = 2026}},
        {"Ermaessigung_26_284", "WhgPersonAnwesend",
         getString("WhgPersonAnwesend") == "1" &&
         allEmpty("/Kinder/Entlastungsbetrag/Wohngemeinschaft/WhgPersonendaten"),
         "Es wurde angegeben, dass eine Wohngemeinschaft mit einer anderen volljährigen Person besteht. Bitte machen Sie auch Angaben zur Person.", {.ab = 2026}},
        {"Ermaessigung_21_227", "Name_7",
         partlyFilled(personInWohngemeinschaft) && getString("WhgPersonAnwesend") == "1",
         "Es wurde angegeben, dass eine Wohngemeinschaft mit einer anderen volljährigen Person besteht. Bitte machen Sie auch Angaben zu '{Name_7}', '{Verwandtschaft_1}' und '{WhgPersonAnwesendVon}' dieser Person.", {.bis = 2025}},
        {"Ermaessigung_21_227", "Name_7",
         allHaveValue("/Kinder/Entlastungsbetrag/Wohngemeinschaft/WhgPersonendaten") &&
         anyEmpty(personInWohngemeinschaft) && getString("WhgPersonAnwesend") == "1",
         "Es wurde angegeben, dass eine Wohngemeinschaft mit einer anderen volljährigen Person besteht. Bitte machen Sie auch Angaben zu '{Name_7}', '{Verwandtschaft_1}' und '{WhgPersonAnwesendVon}' dieser Person.", {.ab = 2026}},
        {"Ermaessigung_21_230", "Name_7",
         anyHasValue(taetigkeitInWohngemeinschaft) &&
         (getString("WhgPersonAnwesend") != "1" || allEmpty("WhgPersonAnwesend")),
         "Es wurde mindestens eines der Felder '{Name_7}', '{Verwandtschaft_1}' und '{Taetigkeit_1}' angegeben. Bitte geben Sie auch das Feld '{WhgPersonAnwesend}' mit \"Ja\" an."},
        {"Ermaessigung_21_228", "HaushaltPersonAnwesend",
         getString("HaushaltPersonAnwesend") == "1" && allEmpty("WhgPersonAnwesend"),
         "Wenn das Feld '{HaushaltPersonAnwesend}' mit \"Ja\" beantwortet wurde, dann muss auch eine Aussage zum Feld '{WhgPersonAnwesend}' getroffen werden."},
        {"Ermaessigung_26_285", "HaushaltPersonAnwesend",
         getString("HaushaltPersonAnwesend") == "1" &&
         allEmpty("/Kinder/Entlastungsbetrag/Haushaltsgemeinschaft/HaushaltPersonendaten"),
         "Es wurde angegeben, dass eine Haushaltsgemeinschaft mit einer anderen volljährigen Person besteht. Bitte machen Sie auch Angaben zur Person.", {.ab = 2026}},
        {"Ermaessigung_21_229", "Name_6",
         partlyFilled(personImHaushalt) && getString("HaushaltPersonAnwesend") == "1",
         "Es wurde angegeben, dass eine Haushaltsgemeinschaft mit einer anderen volljährigen Person besteht. Bitte Angaben zu '{Name_6}', '{Verwandtschaft_0}' und '{HaushaltPersonAnwesendVon}' ergänzen.", {.bis = 2025}},
        {"Ermaessigung_21_229", "Name_6",
         allHaveValue("/Kinder/Entlastungsbetrag/Haushaltsgemeinschaft/HaushaltPersonendaten") &&
         anyEmpty(personImHaushalt) && getString("HaushaltPersonAnwesend") == "1",
         "Es wurde angegeben, dass eine Haushaltsgemeinschaft mit einer anderen volljährigen Person besteht. Bitte Angaben zu '{Name_6}', '{Verwandtschaft_0}' und '{HaushaltPersonAnwesendVon}' ergänzen.", {.ab = 2026}},
        {"Ermaessigung_21_231", "Name_6",
         anyHasValue(taetigkeitImHaushalt) &&
         (getString("HaushaltPersonAnwesend") != "1" || allEmpty("HaushaltPersonAnwesend")),
         "Es wurde mindestens eines der Felder '{Name_6}', '{Verwandtschaft_0}' und '{Taetigkeit_0}' angegeben. Bitte geben Sie auch das Feld '{HaushaltPersonAnwesend}' mit \"Ja\" an."},
        nurEinesAngegeben("Ermaessigung_20_174", "DauerVon_0", "DauerBis_0"),
        beginnNachEnde("Ermaessigung_20_175", "DauerVon_0", "DauerBis_0"),
    }};
}
// clang-format on

} // namespace krowermaessigung
