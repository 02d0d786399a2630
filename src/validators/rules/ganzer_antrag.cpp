#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

namespace
{

/// In the year's last month it is too late for an allowance, but not for other changes.
Bedingung istErmaessigungImDezember()
{
    return allHaveValue("Jahr") && getYear(getRunDate()) == getVZ() && getMonth(getRunDate()) > 11 &&
           (occurrenceExists("/Kinder") || occurrenceExists("/Werbungskosten") ||
            occurrenceExists("/Sonderausgaben_agB") || occurrenceExists("/HA_EM") ||
            occurrenceExists("/Vereinfacht_Sonstiges"));
}

} // namespace

// clang-format off
Regelliste getGanzerAntragRegeln()
{
    const Felder entlastungsbetrag = {"WhgGemeldetSeit", "WhgGemeldetBis", "KindergeldVon", "KindergeldBis",
        "EntlastungsbetragErlaeuterungen", "ErhoehungsbetragBeantragt", "WhgPersonAnwesend", "Name_7",
        "Verwandtschaft_1", "Taetigkeit_1", "WhgPersonAnwesendVon", "WhgPersonAnwesendBis", "HaushaltPersonAnwesend",
        "Name_6", "Verwandtschaft_0", "Taetigkeit_0", "HaushaltPersonAnwesendVon", "HaushaltPersonAnwesendBis"};

    return {"", {
        {"Ermaessigung_21_223", "OrdNrArt",
         allEmpty("OrdNrArt"),
         "Bitte machen Sie Angaben im Feld '{OrdNrArt}'."},
        {"Ermaessigung_22_277", "Jahr",
         allEmpty("Jahr"),
         "Der Zeitraum muss im Feld {Jahr} angegeben werden."},
        {"Ermaessigung_23_282", "OrdNrArt",
         allHaveValue("OrdNrArt") && occurrenceMissing("/Kinder") && occurrenceMissing("/Werbungskosten") &&
         occurrenceMissing("/Sonderausgaben_agB") && occurrenceMissing("/HA_EM") &&
         occurrenceMissing("/Vereinfacht_Sonstiges") && occurrenceMissing("/Steuerklassenwechsel") &&
         occurrenceMissing("/ELStAM"),
         "Bitte machen Sie Angaben zum Ermäßigungstatbestand auf mindestens einer Anlage."},
        {"Ermaessigung_25_306", "Jahr",
         istErmaessigungImDezember(),
         "Anmeldungen im Zeitraum 01.12.2025 bis 31.12.2025 sind nur für Antrag auf Lohnsteuer-Ermäßigung, Anlage Steuerklassenwechsel und Anlage elektronische Lohnsteuerabzugsmerkmale (ELStAM) zulässig.", {.bis = 2025}},
        {"Ermaessigung_20_208_wabo", "Stnr_2",
         istAusserhalbDesZeitraums() && checkApplikationsbedingung("WABO_DV_Freigabedatum_pruefen", "Stnr_2"),
         "Mit dieser Version des TANDOR-Moduls (KRoWErmaessigung - {VZ}) werden nur Anmeldungen für das Veranlagungsjahr {VZ} unterstützt. Anmeldungen sind nur im Zeitraum 01.11.{VZ-1} bis 31.12.{VZ} zulässig.", {.ab = 2026, .id = "Ermaessigung_208"}},
        {"Ermaessigung_25_306_wabo", "Jahr",
         istErmaessigungImDezember() && checkApplikationsbedingung("WABO_DV_Freigabedatum_pruefen", "Jahr"),
         "Anmeldungen im Zeitraum 01.12.{VZ} bis 31.12.{VZ} sind nur für Antrag auf Lohnsteuer-Ermäßigung, Anlage Steuerklassenwechsel und Anlage elektronische Lohnsteuerabzugsmerkmale (ELStAM) zulässig.", {.ab = 2026, .id = "Ermaessigung_306"}},
        {"Ermaessigung_20_002", "PersIdNr_2",
         allEmpty("PersIdNr_2"),
         "Bitte geben Sie die Identifikationsnummer an."},
        {"Ermaessigung_20_003", "Name_2",
         allEmpty("Name_2"),
         "Bitte geben Sie den Namen an."},
        {"Ermaessigung_20_004", "GebDatum_2",
         allEmpty("GebDatum_2"),
         "Bitte geben Sie das Geburtsdatum ein."},
        {"Ermaessigung_20_006", "Name_2",
         allHaveValue("/Hauptvordruck/Antragsteller") &&
         countWithValue("/Hauptvordruck/Antragsteller/Adrkette/StrAdr",
             "/Hauptvordruck/Antragsteller/Adrkette/PostfAdr", "/Hauptvordruck/Antragsteller/Adrkette/AuslAdr") != 1,
         "Bitte geben Sie genau eine Anschrift (Inlands-, Auslands- oder Postfachanschrift) an."},
        {"Ermaessigung_21_196", "Name_5",
         allHaveValue("/Hauptvordruck/Uebermittler") &&
         countWithValue("/Hauptvordruck/Uebermittler/Adrkette/StrAdrInl",
             "/Hauptvordruck/Uebermittler/Adrkette/StrAdrAusl", "/Hauptvordruck/Uebermittler/Adrkette/PostfAdrInl",
             "/Hauptvordruck/Uebermittler/Adrkette/GKAdrInl") == 0,
         "Bitte geben Sie eine Anschrift zum abweichenden Absender des Antrags an."},
        {"Ermaessigung_23_283", "EntlastungsbetragErlaeuterungen",
         allHaveValue("EntlastungsbetragErlaeuterungen") && countWithValue(entlastungsbetrag) == 1,
         "Weitere Angaben dürfen nur gemacht werden, wenn die anderen Felder ausgefüllt sind."},
        {"Ermaessigung_25_302", "PersonTyp_8",
         occurrenceExists("/Werbungskosten") &&
         allEmpty("/Werbungskosten/FahrtenWhgArbeit", "/Werbungskosten/Berufsverband",
             "/Werbungskosten/Arbeitsmittel", "/Werbungskosten/ArbZimmer", "/Werbungskosten/HomeOffice",
             "/Werbungskosten/WeitereWK", "/Werbungskosten/Reisekosten", "/Werbungskosten/DoppeltHH"),
         "Es muss mindestens in einem der Abschnitte zu den Werbungskosten Angaben gemacht werden."},
        {"Ermaessigung_21_211", "Str_1",
         allHaveValue("/HA_EM/AufwEnergetischGebaeude") &&
         countWithValue("/HA_EM/AufwEnergetischGebaeude/Objekt/Adrkette/StrAdr",
             "/HA_EM/AufwEnergetischGebaeude/Objekt/Adrkette/AuslAdr") != 1,
         "Bitte geben Sie genau eine Anschrift (Inlands- oder Auslandsanschrift) an.", {.gruppe = "/HA_EM/AufwEnergetischGebaeude"}},
        {"ELStAM_V1_023", "PersonTyp_0",
         occurrenceExists("/ELStAM") && allEmpty("/ELStAM/SperrFreischaltung", "/ELStAM/AenderungElstam"),
         "Es muss mindestens der Abschnitt Sperrung / Freischaltung der ELStAM oder Änderung der ELStAM angegeben sein."},
        {"Rueckmeldung_ist_nicht_True", "RueckmeldungGewuenscht",
         occurrenceExists("/Anhaenge") &&
         (getString("RueckmeldungGewuenscht") != "true" || allEmpty("RueckmeldungGewuenscht")),
         "Bei dieser Datenart ist die automatische Tandor-Rückmeldung verpflichtend.", {.gruppe = "/Anhaenge", .id = "Anhaenge_21"}},
    }};
}
// clang-format on

} // namespace krowermaessigung
