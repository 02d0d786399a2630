#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getVereinfachtSonstigesRegeln()
{
    return {"/Vereinfacht_Sonstiges", {
        {"Ermaessigung_25_298", "PersonTyp_4",
         allHaveValue("/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam") &&
         allEmpty("/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam/KindFB",
             "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam/Jahresbetrag",
             "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam/HinzuBetrag"),
         "Es muss mindestens ein Abschnitt Kinderfreibeträge oder Steuerfreier Jahresbetrag oder Hinzurechnungsbetrag angegeben sein."},
        {"Ermaessigung_24_296", "JahresbetragVorjahr",
         allHaveValue("JahresbetragVorjahr", "JahresbetragNeu"),
         "Der Antrag auf einen neuen Jahresfreibetrag und der Freibetrag wie im Vorjahr können nicht gleichzeitig beantragt werden."},
        {"Ermaessigung_24_297", "HinzuBetragVorjahr",
         allHaveValue("HinzuBetragVorjahr", "HinzuBetragNeu"),
         "Der Antrag auf einen neuen Hinzurechnungsbetrag und der Freibetrag wie im Vorjahr können nicht gleichzeitig beantragt werden."},
        {"Ermaessigung_25_299", "HoeheLohn",
         allHaveValue("/Vereinfacht_Sonstiges/HinzurechnungFB") &&
         (allEmpty("HoeheLohn") || allEmpty("/Vereinfacht_Sonstiges/HinzurechnungFB/WeitereDienstverh")),
         "Es muss mindestens eine Angabe zum Jahresarbeitslohn des ersten Dienstverhältnisses und der Abschnitt Weitere Dienstverhältnisse angegeben sein."},
        {"Ermaessigung_21_253", "PBVoll",
         anyHasValue("PBVoll") && anyHasValue("PBAnteil"),
         "Es dürfen nur die anteiligen Pauschbeträge oder der Pauschbetrag in voller Höhe angegeben werden.", {.gruppe = "/Vereinfacht_Sonstiges/VerteilungFB"}},
        {"Ermaessigung_21_254", "PBVoll",
         allHaveValue("PBVoll"),
         "Es darf der Pauschbetrag in voller Höhe nur beim Antragsteller oder dem Ehegatten angegeben werden.", {.gruppe = "/Vereinfacht_Sonstiges/VerteilungFB"}},
        {"Ermaessigung_20_034", "AnteilAntragsteller",
         anyHasValue("AnteilAntragsteller", "AnteilEhegatte") && sum("AnteilAntragsteller", "AnteilEhegatte") != 100,
         "Die Summe der Aufteilungsverhältnisse muss 100 ergeben."},
        {"Ermaessigung_25_300", "PBVoll",
         allHaveValue("/Vereinfacht_Sonstiges/VerteilungFB/BehinderungPB") &&
         notExactlyOneHasValue("PBVoll", "PBAnteil"),
         "Es muss eine Angabe zur Berücksichtigung des Pauschbetrages in voller Höhe oder der anteiligen Berücksichtigung gemacht werden."},
        {"Ermaessigung_25_301", "PersonTyp_7",
         allHaveValue("/Vereinfacht_Sonstiges/VerteilungFB/ElstamFBAnteilig") &&
         allEmpty("/Vereinfacht_Sonstiges/VerteilungFB/ElstamFBAnteilig/DienstverhaeltnisListe"),
         "Es müssen mindestens Angaben zu einem Dienstverhältnis und dem anteiligen Freibetrag gemacht werden."},
        {"Ermaessigung_23_281", "Dienstverhaeltnis",
         partlyFilled("Dienstverhaeltnis", "Betrag_11"),
         "Die Felder '{Dienstverhaeltnis}' und '{Betrag_11}' sind gemeinsam anzugeben."},
    }};
}
// clang-format on

} // namespace krowermaessigung
