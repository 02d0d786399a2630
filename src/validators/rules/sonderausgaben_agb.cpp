#include "validators/rules/rule_shapes.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

namespace
{

Regel bezeichnungUndBetrag(const std::string& name, const std::string& bezeichnung, const std::string& betrag)
{
    return {name, bezeichnung, partlyFilled({bezeichnung, betrag}),
            "Die Bezeichnung und der Betrag müssen gemeinsam angegeben werden."};
}

} // namespace

// clang-format off
Regelliste getSonderausgabenagBRegeln()
{
    const Felder angabenZurPerson = {"Vorname_8", "Name_10", "Plz_12", "Ort_12", "Str_8", "Verwandtschaft_2"};
    const Felder sonderausgaben = {"Betrag_7", "Betrag_10", "Betrag_5", "Betrag_6", "Betrag_4", "Betrag_8", "Betrag_9"};

    return {"/Sonderausgaben_agB", {
        summeOhneEinzelwerte("Ermaessigung_20_123", "SummeSonder", sonderausgaben, {.gruppe = "/Sonderausgaben_agB"}),
        einzelwerteOhneSumme("Ermaessigung_20_124", "SummeSonder", sonderausgaben, {.gruppe = "/Sonderausgaben_agB"}),
        falscheSumme("Ermaessigung_20_125", "SummeSonder", sonderausgaben, 0, {.gruppe = "/Sonderausgaben_agB"}),
        bezeichnungUndBetrag("Ermaessigung_20_126", "Bezeichnung_4", "Betrag_7"),
        bezeichnungUndBetrag("Ermaessigung_20_127", "Bezeichnung_7", "Betrag_10"),
        bezeichnungUndBetrag("Ermaessigung_20_128", "Bezeichnung_2", "Betrag_5"),
        bezeichnungUndBetrag("Ermaessigung_20_129", "Bezeichnung_3", "Betrag_6"),
        bezeichnungUndBetrag("Ermaessigung_20_130", "Bezeichnung_1", "Betrag_4"),
        bezeichnungUndBetrag("Ermaessigung_20_131", "Bezeichnung_5", "Betrag_8"),
        bezeichnungUndBetrag("Ermaessigung_20_132", "Bezeichnung_6", "Betrag_9"),
        {"Ermaessigung_20_135", "GradBehinderung",
         allHaveValue("GradBehinderung") && getNumber("GradBehinderung") < 20,
         "Der Grad der Behinderung unter 20 wirkt sich nicht aus (§ 33b Absatz 3 EStG)."},
        {"Ermaessigung_20_136", "Gehbehindert",
         allHaveValue("Gehbehindert") && allEmpty("GradBehinderung"),
         "Es wurde angegeben, dass die steuerpflichtige Person geh- und stehbehindert ist. Bitte geben Sie hierzu auch den Grad der Behinderung an."},
        {"Ermaessigung_20_137", "NachweisPost",
         moreThanOneHasValue("NachweisPost", "NachweisVorhanden"),
         "Es darf entweder \"Nachweis wird postalisch nachgereicht\" oder \"Nachweis lag bereits vor\" ausgewählt werden."},
        beginnNachEnde("Ermaessigung_20_139", "GueltigVon", "GueltigBis"),
        {"Ermaessigung_21_212", "Name_9",
         partlyFilled("Name_9", "Vorname_7"),
         "Name und Vorname müssen immer gemeinsam angegeben werden."},
        {"Ermaessigung_21_213", "GradBehinderung",
         allHaveValue("GradBehinderung") && anyEmpty("Name_9", "Vorname_7"),
         "Es wurden Angaben zum Grad der Behinderung gemacht, es fehlen jedoch Angaben zu Namen und Vornamen."},
        {"Ermaessigung_21_214", "GradBehinderung",
         allHaveValue("GradBehinderung") &&
         (allEmpty("GueltigVon", "GueltigUnbefristet") || notExactlyOneHasValue("GueltigBis", "GueltigUnbefristet")),
         "Es wurden Angaben zum Grad der Behinderung gemacht. Die Angaben zur Gültigkeit fehlen oder sind nicht schlüssig."},
        {"Ermaessigung_21_215", "GradBehinderung",
         allHaveValue("GradBehinderung") && allEmpty("NachweisPost", "NachweisVorhanden"),
         "Es wurden Angaben zum Grad der Behinderung gemacht, es fehlen jedoch Angaben zum Nachweis."},
        {"Ermaessigung_21_217", "Hinterblieben",
         allHaveValue("Hinterblieben") && anyEmpty("Vorname_7", "Name_9"),
         "Es wurden Angaben im Feld {Hinterblieben} gemacht, es fehlen jedoch Angaben zu Name und Vorname."},
        inDerZukunft("Ermaessigung_21_237", "GueltigVon"),
        {"Ermaessigung_20_140", "Vorname_8",
         (partlyFilled(angabenZurPerson) && anyHasValue("Pflegegrad", "MerkzeichenH")) ||
         (anyHasValue(angabenZurPerson) && allEmpty("Pflegegrad", "MerkzeichenH")),
         "Die Angaben zur pflegebedürftigen Person müssen vollständig ausgefüllt sein."},
        {"Ermaessigung_21_256", "PflegepersonAntragsteller",
         allHaveValue("/Sonderausgaben_agB/Agb/PauschPflege/HilflosePerson/Pflegeperson") &&
         notExactlyOneHasValue("PflegepersonAntragsteller", "PflegepersonEhegatte", "PflegepersonBeideEhegatten"),
         "Bitte wählen Sie im Abschnitt \"Pflegende Personen\" aus den drei möglichen Angaben \"Antragstellende Person\", \"Ehegatte / Lebenspartner(in)\" und \"beide Ehegatten / Lebenspartner(innen)\" genau eine Angabe aus."},
        {"Ermaessigung_20_143", "Name_12",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson") &&
         (anyEmpty("Name_12", "GebDatum_6", "Verwandtschaft_3", "FamStandBerufsbez") ||
             allEmpty("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/StrAdr",
             "/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/AuslAdr")),
         "Der Name, das Geburtsdatum, das Verwandtschaftsverhältnis, der Familienstand beziehungsweise die Berufsbezeichnung sowie die Anschrift müssen gemeinsam angegeben werden."},
        nichtVorHeute("Ermaessigung_21_238", "GebDatum_6"),
        {"Ermaessigung_21_263", "Ort_14",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/StrAdr") &&
         anyEmpty("Plz_14", "Ort_14"),
         "Es wurden Angaben zu einer Inlandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_14}', '{Ort_14}'."},
        {"Ermaessigung_21_265", "Ort_13",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/AuslAdr") &&
         anyEmpty("Plz_13", "Ort_13", "StaatId_6"),
         "Es wurden Angaben zu einer Auslandsanschrift gemacht. Folgende Felder müssen hier mindestens ausgefüllt sein: '{Plz_13}', '{Ort_13}', '{StaatId_6}'."},
        {"Ermaessigung_20_144", "PersonEhegatte",
         moreThanOneHasValue("PersonEhegatte", "PersonEltern", "PersonZahlung"),
         "Es darf nur maximal eine Auswahl erfolgen."},
        {"Ermaessigung_20_145", "AnspruchDauerVon",
         getString("Anspruch") == "1" && partlyFilled("AnspruchDauerVon", "AnspruchDauerBis"),
         "Die Felder '{AnspruchDauerVon}', '{AnspruchDauerBis}' und '{Anspruch}' müssen gemeinsam angegeben werden."},
        beginnNachEnde("Ermaessigung_20_146", "AnspruchDauerVon", "AnspruchDauerBis"),
        {"Ermaessigung_20_147", "Art_2",
         partlyFilled("Art_2", "DauerVon_1", "DauerBis_1", "Betrag_2", "BetragPflege"),
         "Es müssen die Art der Aufwendung, die Dauer, der Betrag und die tatsächlich aufgewendeten Beiträge gemeinsam befüllt werden."},
        {"Ermaessigung_20_148", "Art_2",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/AufwendungUnterhalt") &&
         anyHasValue("/Sonderausgaben_agB/Agb/UnterhaltAgb[*]/AnspruchFreibetrag") &&
         allEmpty("/Sonderausgaben_agB/Agb/UnterhaltAgb[*]/Einkuenfte/EinkuenfteImZeitr"),
         "Es wurden Angaben zu Aufwendungen für die unterhaltene Person gemacht, deswegen müssen auch Angaben zu Einkünften der Person im Unterhaltszeitraum und dem Anspruch auf einen Freibetrag gemacht werden."},
        {"Ermaessigung_20_149", "DauerVon_1",
         partlyFilled("DauerVon_1", "DauerBis_1"),
         "Die Felder '{DauerVon_1} 'und '{DauerBis_1}' müssen gemeinsam angegeben werden."},
        beginnNachEnde("Ermaessigung_20_150", "DauerVon_1", "DauerBis_1"),
        {"Ermaessigung_20_151", "DauerUnterstuetzungVon",
         partlyFilled("DauerUnterstuetzungVon", "DauerUnterstuetzungBis"),
         "Die Felder '{DauerUnterstuetzungVon} 'und '{DauerUnterstuetzungBis}' müssen gemeinsam angegeben werden."},
        beginnNachEnde("Ermaessigung_20_152", "DauerUnterstuetzungVon", "DauerUnterstuetzungBis"),
        {"Ermaessigung_20_018", "PersonTyp_1",
         allHaveValue("/Sonderausgaben_agB/Agb/Einkuenfte_agB") &&
         allEmpty("/Sonderausgaben_agB/Agb/Einkuenfte_agB/EinkuenfteLohn"),
         "Es muss mindestens ein Eintrag zum voraussichtlichen Bruttoarbeitslohn gemacht werden."},
        nurEinesAngegeben("Ermaessigung_20_017", "LohnBezeichnung", "Sachbezug"),
        {"Ermaessigung_21_267", "Versorgungsbezug",
         allHaveValue("Versorgungsbezug") && getNumber("Versorgungsbezug") > getNumber("Sachbezug"),
         "Das Feld '{Versorgungsbezug}' darf nicht größer als die Höhe des Arbeitslohns / Sachbezugs sein."},
        {"Ermaessigung_20_153", "Art_1",
         partlyFilled("Art_1", "BetragAufwand", "BetragErsatz"),
         "Die Art der Belastung, die Gesamtaufwendungen und die Ersatzleistungen müssen gemeinsam angegeben werden."},
        summeOhneEinzelwerte("Ermaessigung_20_154", "BetragSumme", {"BetragAufwand", "BetragErsatz"}),
        einzelwerteOhneSumme("Ermaessigung_20_155", "BetragSumme", {"BetragAufwand", "BetragErsatz"}),
        falscheSumme("Ermaessigung_20_156", "BetragSumme",
             anyHasValue("BetragAufwand", "BetragErsatz") &&
             getNumber("BetragSumme") != getNumber("BetragAufwand") - getNumber("BetragErsatz")),
        {"Ermaessigung_21_264", "StrHausNr_1",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/StrAdr") &&
         allEmpty("StrHausNr_1"),
         "Es wurden Angaben zu einer Inlandsanschrift gemacht, jedoch fehlen Angaben zur Straße und Hausnummer.", {.hinweis = true}},
        {"Ermaessigung_21_266", "StrHausNr_0",
         allHaveValue("/Sonderausgaben_agB/Agb/UnterhaltAgb/UnterhaltPerson/Anschrift/AuslAdr") &&
         allEmpty("StrHausNr_0"),
         "Es wurden Angaben zu einer Auslandsanschrift gemacht, jedoch fehlen Angaben zur Straße und Hausnummer.", {.hinweis = true}},
    }};
}
// clang-format on

} // namespace krowermaessigung
