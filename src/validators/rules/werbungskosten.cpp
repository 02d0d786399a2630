#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

namespace
{

/// The fields of both lists.
Felder zusammen(Felder a, const Felder& b)
{
    a.insert(a.end(), b.begin(), b.end());
    return a;
}

} // namespace

// clang-format off
Regelliste getWerbungskostenRegeln()
{
    const Felder betraege = {"SummeWhgArbeit", "VerbandSumme", "ArbeitsmSumme", "ArbJahresPauschaleSumme",
        "ArbZimmerSumme", "HomeOfficeSumme", "WeitereWKSumme", "FahrtSumme", "PBUebernachtungKfzBetrag",
        "VerpflegungInlSumme_1", "VerpflegungAuslSumme_1", "DoppeltHHSumme"};
    const Felder erstattungen = {"FahrtErsatzAG_1", "VerpflegungErsatzAG"};
    const Felder werbungskosten = zusammen(betraege, erstattungen);

    const Felder wegstrecken = {"NutzungPkw", "NutzungAg", "NutzungOPNV"};

    const Felder reisetageInland = {"Abw8InlTage", "AnAbreiseInlTage_1", "Abw24InlTage"};
    const Felder reisetage = zusammen(reisetageInland, {"Abw8AuslTage", "AnAbreiseAuslTage_1", "Abw24AuslTage_1"});
    const Felder reisebetraegeInland = {"Abw8InlBetrag", "AnAbreiseInlBetrag", "Abw24InlBetrag"};
    const Felder reiseverpflegungInland = zusammen(reisebetraegeInland, {"VerpflegungInlKuerzung_1"});
    const Felder reisebetraegeAusland = {"Abw8AuslBetrag", "AnAbreiseAuslBetrag", "Abw24AuslBetrag"};
    const Felder reiseverpflegungAusland = zusammen(reisebetraegeAusland, {"VerpflegungAuslKuerzung_1"});

    const Felder doppeltHHBetraege = {"SumPrivKfzKm", "SumPrivMotorrad", "OeffVMBetrag", "SumFahrtHeim",
        "FahrtHeimOeffVMBetrag", "UnterkunftBetrag", "VerpflegungInlSumme_0", "VerpflegungAuslSumme_0",
        "SonstAufwBetrag"};
    const Felder doppeltHHWerte = zusammen(doppeltHHBetraege, {"SonstAufwKuerzung"});
    const Felder doppeltHHTageInland = {"AnAbreiseInlTage_0", "Abwesend24InlTage"};
    const Felder doppeltHHVerpflegungInland = zusammen(doppeltHHTageInland, {"VerpflegungInlKuerzung_0"});
    const Felder doppeltHHTageAusland = {"AnAbreiseAuslTage_0", "AnAbreiseAuslPB_0", "Abw24AuslTage_0",
        "Abw24AuslPB_0"};
    const Felder doppeltHHVerpflegungAusland = zusammen(doppeltHHTageAusland, {"VerpflegungAuslKuerzung_0"});

    // Sums of amounts less a reduction. Where one is below 0, some rules expect 0 as the total, others take any.
    const Zahl reiseInland = sum(reisebetraegeInland) - getNumber("VerpflegungInlKuerzung_1");
    const Zahl reiseAusland = sum(reisebetraegeAusland) - getNumber("VerpflegungAuslKuerzung_1");
    const Zahl doppeltHH = sum(doppeltHHBetraege) - getNumber("SonstAufwKuerzung");
    const Zahl doppeltHHInland = 28 * getNumber("Abwesend24InlTage") + 14 * getNumber("AnAbreiseInlTage_0") -
        getNumber("VerpflegungInlKuerzung_0");
    const Zahl doppeltHHAusland = sumOfProducts("AnAbreiseAuslTage_0", "AnAbreiseAuslPB_0") +
        sumOfProducts("Abw24AuslTage_0", "Abw24AuslPB_0") - getNumber("VerpflegungAuslKuerzung_0");

    // 30 cents for each of the first 20 kilometres, 38 for each further one
    const Zahl heimwegKm = getNumber("FahrtHeimKm");
    const Zahl kurzeHeimfahrten = roundUp(getNumber("FahrtHeimAnzahl") * heimwegKm * 0.30_exakt, 0);
    const Zahl langeHeimfahrten = roundUp(getNumber("FahrtHeimAnzahl") * (6 + (heimwegKm - 20) * 0.38_exakt), 0);

    return {"/Werbungskosten", {
        summeOhneEinzelwerte("Ermaessigung_20_035", "SumWkGesamt", werbungskosten),
        einzelwerteOhneSumme("Ermaessigung_20_036", "SumWkGesamt", werbungskosten),
        falscheSumme("Ermaessigung_20_037", "SumWkGesamt",
             anyHasValue(werbungskosten) &&
             differsByMore(getNumber("SumWkGesamt"), sum(betraege) - sum(erstattungen), 10)),
        einzelwerteOhneSumme("Ermaessigung_21_261", "SummeWhgArbeit", {"SummeTaetigkeitsstaette"}),
        {"Ermaessigung_22_270", "Entfernung",
         allHaveValue("Entfernung") && sum(wegstrecken) > getNumber("Entfernung"),
         "Die Summe der Felder '{NutzungPkw}', '{NutzungAg}' und '{NutzungOPNV}' muss kleiner oder gleich der Angabe in '{Entfernung}' sein."},
        {"Ermaessigung_22_271", "TageAufgesucht",
         (allEmpty("TageAufgesucht") && anyHasValue(wegstrecken)) ||
         (allHaveValue("TageAufgesucht") && allEmpty(wegstrecken)),
         "Das Feld '{TageAufgesucht}' muss gemeinsam mit mindestens eines der Felder '{NutzungPkw}', '{NutzungAg}' oder '{NutzungOPNV}' angegeben werden."},
        {"Ermaessigung_22_272", "SummeTaetigkeitsstaette",
         allHaveValue("SummeTaetigkeitsstaette") && allEmpty("AufwandOPNV", "TageAufgesucht"),
         "Das Feld '{SummeTaetigkeitsstaette}' muss gemeinsam mit mindestens eines der Felder '{AufwandOPNV}' oder '{TageAufgesucht}' angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_038", "VerbandSumme", {"VerbandBeitrag"}),
        einzelwerteOhneSumme("Ermaessigung_20_039", "VerbandSumme", {"VerbandBeitrag"}),
        falscheSumme("Ermaessigung_20_040", "VerbandSumme", {"VerbandBeitrag"}, 5),
        nurEinesAngegeben("Ermaessigung_20_041", "VerbandBez", "VerbandBeitrag"),
        summeOhneEinzelwerte("Ermaessigung_20_042", "ArbeitsmSumme", {"ArbeitsmBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_20_043", "ArbeitsmSumme", {"ArbeitsmBetrag"}),
        falscheSumme("Ermaessigung_20_044", "ArbeitsmSumme",
             anyHasValue("ArbeitsmBetrag") && sum("ArbeitsmBetrag") >= 0 &&
             differsByMore(getNumber("ArbeitsmSumme"), sum("ArbeitsmBetrag"), 5)),
        nurEinesAngegeben("Ermaessigung_20_045", "ArbeitsmBez", "ArbeitsmBetrag"),
        summeOhneEinzelwerte("Ermaessigung_20_046", "ArbZimmerSumme", {"AufwandArbZimmerBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_20_047", "ArbZimmerSumme", {"AufwandArbZimmerBetrag"}),
        falscheSumme("Ermaessigung_20_048", "ArbZimmerSumme", {"AufwandArbZimmerBetrag"}, 5),
        {"Ermaessigung_24_293", "ArbJahresPauschaleSumme",
         allHaveValue("ArbJahresPauschaleSumme", "ArbJahresPauschale") &&
         getNumber("ArbJahresPauschaleSumme") != roundUp(getNumber("ArbJahresPauschale") * 1260 / 12, 0),
         "Die sich rechnerisch ergebende Summe der zeitanteiligen Jahrespauschale stimmt nicht mit dem erklärten Betrag überein."},
        {"Ermaessigung_24_295", "ArbJahresPauschale",
         partlyFilled("ArbJahresPauschale", "ArbJahresPauschaleSumme"),
         "Wenn Sie die Jahrespauschale nutzen möchten, müssen Angaben zur Jahrespauschale (Anzahl Monate) und der Summe der zeitanteiligen Jahrespauschale getätigt werden."},
        nurEinesAngegeben("Ermaessigung_20_049", "ArtArbZimmer", "AufwandArbZimmerBetrag"),
        {"Ermaessigung_24_288", "HomeOfficeSumme",
         allHaveValue("HomeOfficeSumme", "HomeOfficeAnzahlTage") &&
         getNumber("HomeOfficeSumme") != getNumber("HomeOfficeAnzahlTage") * 6,
         "Die eingegebene Summe der Tagespauschalen bei beruflicher Tätigkeit im Homeoffice entspricht nicht der Anzahl der Tage im Homeoffice multipliziert mit 6 Euro."},
        {"Ermaessigung_24_289", "HomeOfficeSumme",
         partlyFilled("HomeOfficeSumme", "HomeOfficeAnzahlTage"),
         "Die Felder '{HomeOfficeAnzahlTage}' und '{HomeOfficeSumme}' sind gemeinsam anzugeben."},
        summeOhneEinzelwerte("Ermaessigung_20_050", "WeitereWKSumme", {"WeitereWKBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_20_051", "WeitereWKSumme", {"WeitereWKBetrag"}),
        falscheSumme("Ermaessigung_20_052", "WeitereWKSumme",
             anyHasValue("WeitereWKBetrag") && sum("WeitereWKBetrag") >= 0 &&
             differsByMore(getNumber("WeitereWKSumme"), sum("WeitereWKBetrag"), 5)),
        nurEinesAngegeben("Ermaessigung_20_053", "WeitereWKBez", "WeitereWKBetrag"),
        summeOhneEinzelwerte("Ermaessigung_20_055", "FahrtSumme", {"FahrtAufwandBetrag"}),
        einzelwerteOhneSumme("Ermaessigung_20_056", "FahrtSumme", {"FahrtAufwandBetrag"}),
        falscheSumme("Ermaessigung_20_057", "FahrtSumme", {"FahrtAufwandBetrag"}, 5),
        {"Ermaessigung_21_191", "PBUebernachtungKfzBetrag",
         allHaveValue("PBUebernachtungKfzBetrag") && getNumber("PBUebernachtungKfzBetrag") != 0 &&
         allEmpty("PBUebernachtungKfzTage"),
         "Es wurde die Summe der '{PBUebernachtungKfzBetrag}' eingetragen, es wurden aber keine '{PBUebernachtungKfzTage}' angegeben."},
        {"Ermaessigung_21_192", "PBUebernachtungKfzTage",
         allHaveValue("PBUebernachtungKfzTage") && allEmpty("PBUebernachtungKfzBetrag"),
         "Es liegt kein Eintrag zu dem Feld '{PBUebernachtungKfzBetrag}' vor."},
        falscheSumme("Ermaessigung_21_193", "PBUebernachtungKfzBetrag",
             allHaveValue("PBUebernachtungKfzTage") &&
             getNumber("PBUebernachtungKfzBetrag") != getNumber("PBUebernachtungKfzTage") * 9),
        nurEinesAngegeben("Ermaessigung_20_058", "FahrtAufwandArt", "FahrtAufwandBetrag"),
        {"Ermaessigung_20_060", "VerpflegungInlKuerzung_1",
         allHaveValue("VerpflegungInlKuerzung_1") && allEmpty(reisetageInland),
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei Auswärtstätigkeit im Inland wurde ein Kürzungsbetrag wegen Mahlzeitengestellung angegeben, jedoch wurden keine Angaben zur Anzahl der Abwesenheitstage oder An- und Abreisetage getätigt."},
        {"Ermaessigung_20_061", "VerpflegungInlKuerzung_1",
         allHaveValue("VerpflegungInlKuerzung_1") && anyHasValue(reisetageInland) &&
         getNumber("VerpflegungInlKuerzung_1") > 14 * getNumber("Abw8InlTage") + 14 *
             getNumber("AnAbreiseInlTage_1") + 28 * getNumber("Abw24InlTage"),
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei Auswärtstätigkeit im Inland übersteigt der Kürzungsbetrag wegen Mahlzeitengestellung die abziehbaren Pauschbeträge für Mehraufwendungen für Verpflegung, die sich aufgrund der Angaben zu den Abwesenheitstagen und An- und Abreisetagen ergeben."},
        {"Ermaessigung_20_062", "VerpflegungInlKuerzung_1",
         allHaveValue("VerpflegungInlKuerzung_1") &&
         allHaveValue("/Werbungskosten/Reisekosten/Verpflegung/VerpflegungAusland") && allEmpty(reisetageInland),
         "Neben dem Kürzungsbetrag wegen Mahlzeitengestellung liegen Eintragungen zu den Pauschbeträgen zu einer Auswärtstätigkeit im Ausland vor. Der Kürzungsbetrag für die Mahlzeitengestellung bei einer Auswärtstätigkeit im Ausland ist direkt bei der gesonderten Ermittlung der Aufwendungen für die Verpflegungsmehraufwendungen bei einer Auswärtstätigkeit im Ausland zu berücksichtigen. Die Erklärungsmöglichkeit für die Kürzungsbeträge wegen Mahlzeitengestellung bezieht sich ausschließlich auf inländische Verpflegungsmehraufwendungen."},
        summeOhneEinzelwerte("Ermaessigung_20_063", "VerpflegungInlSumme_1", reisebetraegeInland),
        einzelwerteOhneSumme("Ermaessigung_20_064", "VerpflegungInlSumme_1", reiseverpflegungInland),
        falscheSumme("Ermaessigung_20_065", "VerpflegungInlSumme_1",
             anyHasValue(reiseverpflegungInland) && reiseInland >= 0 &&
             getNumber("VerpflegungInlSumme_1") != reiseInland),
        {"Ermaessigung_20_066", "Abw8InlTage",
         sum(reisetage) > 366,
         "Bei den Angaben zur Auswärtstätigkeit wurden Verpflegungsmehraufwendungen für insgesamt mehr als 366 Tage angegeben. Bitte prüfen Sie Ihre Angaben in den Abschnitten 'Auswärtstätigkeit im Inland' und 'Auswärtstätigkeit im Ausland'!"},
        summeOhneEinzelwerte("Ermaessigung_20_067", "Abw8InlBetrag", {"Abw8InlTage"}),
        einzelwerteOhneSumme("Ermaessigung_20_068", "Abw8InlBetrag", {"Abw8InlTage"}),
        falscheSumme("Ermaessigung_20_069", "Abw8InlBetrag",
             allHaveValue("Abw8InlTage") && getNumber("Abw8InlBetrag") != 14 * getNumber("Abw8InlTage")),
        summeOhneEinzelwerte("Ermaessigung_20_070", "AnAbreiseInlBetrag", {"AnAbreiseInlTage_1"}),
        einzelwerteOhneSumme("Ermaessigung_20_071", "AnAbreiseInlBetrag", {"AnAbreiseInlTage_1"}),
        falscheSumme("Ermaessigung_20_072", "AnAbreiseInlBetrag",
             allHaveValue("AnAbreiseInlTage_1") &&
             getNumber("AnAbreiseInlBetrag") != 14 * getNumber("AnAbreiseInlTage_1")),
        summeOhneEinzelwerte("Ermaessigung_20_073", "Abw24InlBetrag", {"Abw24InlTage"}),
        einzelwerteOhneSumme("Ermaessigung_20_074", "Abw24InlBetrag", {"Abw24InlTage"}),
        falscheSumme("Ermaessigung_20_075", "Abw24InlBetrag",
             allHaveValue("Abw24InlTage") && getNumber("Abw24InlBetrag") != 28 * getNumber("Abw24InlTage")),
        {"Ermaessigung_20_076", "VerpflegungAuslKuerzung_1",
         allHaveValue("VerpflegungAuslKuerzung_1") && anyHasValue(reisebetraegeAusland) && reiseAusland < 0,
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei Auswärtstätigkeit im Ausland übersteigt der Kürzungsbetrag wegen Mahlzeitengestellung die aufgrund der Angaben zu den Abwesenheitstagen und An- und Abreisetagen ermittelten abziehbaren Pauschbeträge für Mehraufwendungen für Verpflegung."},
        summeOhneEinzelwerte("Ermaessigung_20_077", "VerpflegungAuslSumme_1", reisebetraegeAusland),
        einzelwerteOhneSumme("Ermaessigung_20_078", "VerpflegungAuslSumme_1", reiseverpflegungAusland),
        falscheSumme("Ermaessigung_20_079", "VerpflegungAuslSumme_1",
             anyHasValue(reiseverpflegungAusland) && reiseAusland >= 0 &&
             getNumber("VerpflegungAuslSumme_1") != reiseAusland),
        {"Ermaessigung_20_080", "VerpflegungAuslStaatId_1",
         allHaveValue("/Werbungskosten/Reisekosten/Verpflegung/VerpflegungAusland/VerpflegungAuslListe") &&
         allEmpty("VerpflegungAuslStaatId_1"),
         "Bitte geben Sie den Staat an."},
        {"Ermaessigung_20_081", "Abw8AuslTage",
         partlyFilled("Abw8AuslTage", "Abw8AuslPB"),
         "Die Anzahl der Tage und der Pauschbetrag müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_082", "Abw8AuslBetrag", {"Abw8AuslTage", "Abw8AuslPB"}),
        einzelwerteOhneSumme("Ermaessigung_20_083", "Abw8AuslBetrag", {"Abw8AuslTage", "Abw8AuslPB"}),
        falscheSumme("Ermaessigung_20_084", "Abw8AuslBetrag",
             allHaveValue("Abw8AuslTage", "Abw8AuslPB") &&
             getNumber("Abw8AuslBetrag") != getNumber("Abw8AuslTage") * getNumber("Abw8AuslPB")),
        {"Ermaessigung_20_085", "AnAbreiseAuslPB_1",
         partlyFilled("AnAbreiseAuslTage_1", "AnAbreiseAuslPB_1"),
         "Die Anzahl der Tage und der Pauschbetrag müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_086", "AnAbreiseAuslBetrag", {"AnAbreiseAuslTage_1", "AnAbreiseAuslPB_1"}),
        einzelwerteOhneSumme("Ermaessigung_20_087", "AnAbreiseAuslBetrag", {"AnAbreiseAuslTage_1", "AnAbreiseAuslPB_1"}),
        falscheSumme("Ermaessigung_20_088", "AnAbreiseAuslBetrag",
             allHaveValue("AnAbreiseAuslTage_1", "AnAbreiseAuslPB_1") &&
             getNumber("AnAbreiseAuslBetrag") != getNumber("AnAbreiseAuslTage_1") * getNumber("AnAbreiseAuslPB_1")),
        {"Ermaessigung_20_089", "Abw24AuslTage_1",
         partlyFilled("Abw24AuslTage_1", "Abw24AuslPB_1"),
         "Die Anzahl der Tage und der Pauschbetrag müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_090", "Abw24AuslBetrag", {"Abw24AuslTage_1", "Abw24AuslPB_1"}),
        einzelwerteOhneSumme("Ermaessigung_20_091", "Abw24AuslBetrag", {"Abw24AuslTage_1", "Abw24AuslPB_1"}),
        falscheSumme("Ermaessigung_20_092", "Abw24AuslBetrag",
             allHaveValue("Abw24AuslTage_1", "Abw24AuslPB_1") &&
             getNumber("Abw24AuslBetrag") != getNumber("Abw24AuslTage_1") * getNumber("Abw24AuslPB_1")),
        {"Ermaessigung_20_093", "EigenerHausstand",
         anyHasValue("/Werbungskosten/DoppeltHH/DoppeltHHFahrtkosten", "/Werbungskosten/DoppeltHH/Unterkunft",
             "/Werbungskosten/DoppeltHH/DoppeltHHVerpflegung", "/Werbungskosten/DoppeltHH/DoppeltHHSonstiges") &&
         getString("EigenerHausstand") == "2",
         "Es wurde der Abzug von Mehraufwendungen für doppelte Haushaltsführung beantragt, es liegt jedoch kein eigener Hausstand am Lebensmittelpunkt vor. In diesem Fall können keine Aufwendungen für doppelte Haushaltsführung abgezogen werden."},
        {"Ermaessigung_20_094", "EigenerHausstand",
         getString("EigenerHausstand") == "1" && anyEmpty("EigenerHausstandSeit", "EigenerHausstandAdr"),
         "Es wurde angegeben, dass ein eigener Hausstand am Lebensmittelpunkt vorliegt. Bitte geben Sie auch Postleitzahl und Ort des eigenen Hausstandes sowie den Zeitpunkt, seit dem dieser besteht, an."},
        {"Ermaessigung_20_095", "EigenerHausstand",
         getString("EigenerHausstand") == "2" && anyHasValue("EigenerHausstandSeit", "EigenerHausstandAdr"),
         "Es wurde angegeben, dass kein eigener Hausstand am Lebensmittelpunkt vorliegt. Gleichzeitig wurden aber Ort und/oder Zeitpunkt der Begründung des eigenen Hausstandes angegeben."},
        {"Ermaessigung_20_096", "FahrtErsatzAG_0",
         anyHasValue("FahrtErsatzAG_0", "SonstAufwKuerzung", "DoppeltHHSumme") && getString("EigenerHausstand") == "2",
         "Es wurde der Abzug von Mehraufwendungen für doppelte Haushaltsführung beantragt, es liegt jedoch kein eigener Hausstand am Lebensmittelpunkt vor. In diesem Fall können keine Aufwendungen für doppelte Haushaltsführung abgezogen werden."},
        inDerZukunft("Ermaessigung_21_236", "EigenerHausstandSeit"),
        {"Ermaessigung_22_274", "DoppeltHHSumme",
         allHaveValue("DoppeltHHSumme") && getNumber("DoppeltHHSumme") != 0 && allEmpty(doppeltHHWerte),
         "Es wurde die Summe der '{DoppeltHHSumme}' eingetragen, es wurden aber keine Werte zu '{SumPrivKfzKm}', '{SumPrivMotorrad}', '{OeffVMBetrag}', '{SumFahrtHeim}', '{FahrtHeimOeffVMBetrag}', '{UnterkunftBetrag}', '{VerpflegungInlSumme_0}', '{VerpflegungAuslSumme_0}', '{SonstAufwBetrag}' oder '{SonstAufwKuerzung}' angegeben."},
        einzelwerteOhneSumme("Ermaessigung_22_275", "DoppeltHHSumme", doppeltHHWerte),
        falscheSumme("Ermaessigung_22_276", "DoppeltHHSumme",
             anyHasValue(doppeltHHWerte) &&
             ((doppeltHH >= 0 && differsByMore(getNumber("DoppeltHHSumme"), doppeltHH, 5)) ||
                 (doppeltHH < 0 && getNumber("DoppeltHHSumme") != 0))),
        {"Ermaessigung_26_304", "Beginn",
         partlyFilled("Beginn", "Ende"),
         "Bei Angaben im Abschnitt \"Mehraufwendungen für doppelte Haushaltsführung\", müssen auch die Felder zur Gründung und dem voraussichtlichem Bestehen der doppelten Haushaltsführung angegeben werden.", {.ab = 2026}},
        {"Ermaessigung_26_305", "Beginn",
         getDate("Ende") < getDate("Beginn"),
         "Das Datum zum voraussichtlichem Bestehen der doppelten Haushaltsführung muss nach dem Datum der Gründung der doppelten Haushaltsführung liegen.", {.ab = 2026}},
        {"Ermaessigung_20_097", "PrivKfzKm",
         partlyFilled("PrivKfzKm", "PrivKfzBetrag"),
         "Die gefahrenen Kilometer und der Kilometersatz müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_098", "SumPrivKfzKm", {"PrivKfzBetrag", "PrivKfzKm"}),
        einzelwerteOhneSumme("Ermaessigung_20_099", "SumPrivKfzKm", {"PrivKfzBetrag", "PrivKfzKm"}),
        falscheSumme("Ermaessigung_20_100", "SumPrivKfzKm",
             allHaveValue("PrivKfzBetrag", "PrivKfzKm") &&
             differsByMore(getNumber("SumPrivKfzKm"), roundUp(getNumber("PrivKfzKm") * getNumber("PrivKfzBetrag"),
                 0), 2)),
        {"Ermaessigung_20_101", "PrivMotorradKm",
         partlyFilled("PrivMotorradKm", "PrivMotorradBetrag"),
         "Die gefahrenen Kilometer und der Kilometersatz müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_102", "SumPrivMotorrad", {"PrivMotorradBetrag", "PrivMotorradKm"}),
        einzelwerteOhneSumme("Ermaessigung_20_103", "SumPrivMotorrad", {"PrivMotorradBetrag", "PrivMotorradKm"}),
        falscheSumme("Ermaessigung_20_104", "SumPrivMotorrad",
             allHaveValue("PrivMotorradBetrag", "PrivMotorradKm") &&
             differsByMore(getNumber("SumPrivMotorrad"), roundUp(getNumber("PrivMotorradKm") *
                 getNumber("PrivMotorradBetrag"), 0), 2)),
        {"Ermaessigung_20_105", "FahrtHeimKm",
         partlyFilled("FahrtHeimKm", "FahrtHeimAnzahl"),
         "Die Anzahl der Tage und die Kilometer müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_106", "SumFahrtHeim", {"FahrtHeimAnzahl", "FahrtHeimKm"}),
        einzelwerteOhneSumme("Ermaessigung_20_107", "SumFahrtHeim", {"FahrtHeimAnzahl", "FahrtHeimKm"}),
        falscheSumme("Ermaessigung_20_108", "SumFahrtHeim",
             allHaveValue("FahrtHeimAnzahl", "FahrtHeimKm") &&
             ((heimwegKm <= 20 && getNumber("SumFahrtHeim") != kurzeHeimfahrten) ||
                 (heimwegKm > 20 && getNumber("SumFahrtHeim") != langeHeimfahrten))),
        {"Ermaessigung_20_109", "VerpflegungInlKuerzung_0",
         allHaveValue("VerpflegungInlKuerzung_0") && allEmpty(doppeltHHTageInland),
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei doppelter Haushaltsführung im Inland wurde ein Kürzungsbetrag wegen Mahlzeitengestellung angegeben, jedoch wurden keine Angaben zur Anzahl der Abwesenheitstage oder An- und Abreisetage getätigt."},
        {"Ermaessigung_20_110", "VerpflegungInlKuerzung_0",
         allHaveValue("VerpflegungInlKuerzung_0") && anyHasValue(doppeltHHTageInland) && doppeltHHInland < 0,
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei doppelter Haushaltsführung im Inland übersteigt der Kürzungsbetrag wegen Mahlzeitengestellung die abziehbaren Pauschbeträge für Mehraufwendungen für Verpflegung, die sich aufgrund der Angaben zu den Abwesenheitstagen und An- und Abreisetagen ergeben."},
        summeOhneEinzelwerte("Ermaessigung_20_111", "VerpflegungInlSumme_0", doppeltHHTageInland),
        einzelwerteOhneSumme("Ermaessigung_20_112", "VerpflegungInlSumme_0", doppeltHHVerpflegungInland),
        falscheSumme("Ermaessigung_20_113", "VerpflegungInlSumme_0",
             anyHasValue(doppeltHHVerpflegungInland) &&
             ((doppeltHHInland >= 0 && getNumber("VerpflegungInlSumme_0") != doppeltHHInland) ||
                 (doppeltHHInland < 0 && getNumber("VerpflegungInlSumme_0") != 0))),
        {"Ermaessigung_20_114", "VerpflegungAuslKuerzung_0",
         allHaveValue("VerpflegungAuslKuerzung_0") && allEmpty(doppeltHHTageAusland),
         "Bei den Angaben zu Verpflegungsmehraufwendungen bei doppelter Haushaltsführung im Ausland wurde ein Kürzungsbetrag wegen Mahlzeitengestellung angegeben, jedoch wurden keine Angaben zu den Abwesenheitstagen oder An- und Abreisetagen getätigt."},
        summeOhneEinzelwerte("Ermaessigung_20_116", "VerpflegungAuslSumme_0", doppeltHHTageAusland),
        einzelwerteOhneSumme("Ermaessigung_20_117", "VerpflegungAuslSumme_0", doppeltHHVerpflegungAusland),
        falscheSumme("Ermaessigung_20_118", "VerpflegungAuslSumme_0",
             anyHasValue(doppeltHHTageAusland) && doppeltHHAusland >= 0 &&
             getNumber("VerpflegungAuslSumme_0") != doppeltHHAusland),
        {"Ermaessigung_20_119", "VerpflegungAuslStaatId_0",
         allHaveValue("/Werbungskosten/DoppeltHH/DoppeltHHVerpflegung/VerpflegungAusland/VerpflegungAuslListe") &&
         allEmpty("VerpflegungAuslStaatId_0"),
         "Bitte geben Sie den Staat an."},
        {"Ermaessigung_20_120", "AnAbreiseAuslPB_0",
         partlyFilled("AnAbreiseAuslTage_0", "AnAbreiseAuslPB_0"),
         "Die Felder '{AnAbreiseAuslTage_0}' und '{AnAbreiseAuslPB_0}' müssen gemeinsam angegeben werden."},
        {"Ermaessigung_20_121", "Abw24AuslPB_0",
         partlyFilled("Abw24AuslTage_0", "Abw24AuslPB_0"),
         "Die Felder '{Abw24AuslTage_0}' und '{Abw24AuslPB_0}' müssen gemeinsam angegeben werden."},
        nurEinesAngegeben("Ermaessigung_20_122", "SonstAufwArt", "SonstAufwBetrag"),
    }};
}
// clang-format on

} // namespace krowermaessigung
