#include "rules/runtime/Regelwerk.h"
#include "tests/rules/runtime/pruefung.h"
#include "validators/MetaKrowermaessigung.h"
#include "validators/jahrgaenge.h"
#include "validators/rules/rules.h"

#include <gtest/gtest.h>
#include <map>

namespace krowermaessigung
{

using namespace tandorrules_53_0;

namespace
{

using Befunde = std::vector<std::string>;

/// An application without findings but for the section that it lacks.
std::string antrag(int jahr, const std::string& werte)
{
    return "/Hauptvordruck/OrdNrArt = O\n"
           "/Hauptvordruck/Jahr = " +
           std::to_string(jahr) +
           "\n"
           "/Hauptvordruck/Antragsteller/PersIdNr = 12345678995\n"
           "/Hauptvordruck/Antragsteller/Name = Muster\n"
           "/Hauptvordruck/Antragsteller/GebDatum = 03.03.1980\n"
           "/Hauptvordruck/Antragsteller/Adrkette/StrAdr/Plz = 12345\n"
           "/Hauptvordruck/Antragsteller/Adrkette/StrAdr/Ort = Ort\n"
           "/Hauptvordruck/Antragsteller/Adrkette/StrAdr/Str = Weg\n" +
           werte;
}

#define JAHR_UND_VALIDATOR(jahr, version) {jahr, getValidator##jahr},
const std::map<int, const IERValidator& (*)()> VALIDATOREN = {JAHRGAENGE(JAHR_UND_VALIDATOR)};

const IERValidator& getValidator(int jahr)
{
    return VALIDATOREN.at(jahr)();
}

/// What a check on 15 March of the year finds.
Befunde findingsInMarch(int jahr, const std::string& werte)
{
    return findings(getValidator(jahr), werte, {.heute = (std::to_string(jahr) + "-03-15").c_str()});
}

/// "Plz_4 = 12345, Ort_4 = Ort" with the fields' paths, one a line.
std::string mitPfaden(int jahr, const std::string& werte)
{
    const auto& meta = dynamic_cast<const MetaKrowermaessigung&>(getValidator(jahr).getMeta()).getValidierung();
    std::vector<std::string> angaben;
    split(replaceAll(werte, ", ", "\n"), '\n', angaben);
    std::string zeilen;
    for (const std::string& angabe : angaben)
        if (const std::string name = angabe.substr(0, angabe.find(' ')); !name.empty())
            zeilen += meta.getPfadName(name) + angabe.substr(name.size()) + "\n";
    return zeilen;
}

struct Fall
{
    std::string werte;
    Befunde befunde;
};

/// Checks the cases in all years.
void checkFaelle(const std::string& abschnitt, const std::vector<Fall>& faelle)
{
    for (const auto& [werte, befunde] : faelle)
        for (const auto& [jahr, validator] : VALIDATOREN)
            EXPECT_EQ(findingsInMarch(jahr, antrag(jahr, abschnitt + werte)), befunde) << jahr << "\n" << werte;
}

} // namespace

// clang-format off
TEST(Rules, AskForWhatEveryApplicationNeeds)
{
    const Befunde immer = {"Ermaessigung_21_223 /Hauptvordruck/OrdNrArt", "Ermaessigung_22_277 /Hauptvordruck/Jahr",
                           "Ermaessigung_20_002 /Hauptvordruck/Antragsteller/PersIdNr", "Ermaessigung_20_003 /Hauptvordruck/Antragsteller/Name",
                           "Ermaessigung_20_004 /Hauptvordruck/Antragsteller/GebDatum"};
    for (const auto& [jahr, validator] : VALIDATOREN)
        EXPECT_EQ(findingsInMarch(jahr, ""), immer) << jahr;

    const std::string fehlt = "Ermaessigung_23_282 /Hauptvordruck/OrdNrArt";
    checkFaelle("", {
        {"", {fehlt}},
        {"/HA_EM[2]/AufwHaushalt/Minijobs/Summe/MinijobSumme = 0", {}},
        // a refused value: the section that occurs once is there, of the other no entry is
        {"/Vereinfacht_Sonstiges/VerteilungFB/FBohneWK/AnteilAntragsteller = x", {"zahlHatUngueltigeZeichen /Vereinfacht_Sonstiges/VerteilungFB/FBohneWK/AnteilAntragsteller"}},
        {"/HA_EM[2]/AufwHaushalt/Minijobs/Summe/MinijobSumme = x", {"zahlHatUngueltigeZeichen /HA_EM[2]/AufwHaushalt/Minijobs/Summe/MinijobSumme", fehlt}},
    });
}

TEST(Rules, CompareTotalsWithTheirItems)
{
    const std::string summe = "/Werbungskosten/Berufsverband/Summe/VerbandSumme";
    const std::string posten = "\n/Werbungskosten/Berufsverband/VerbandAngaben[1]/VerbandBez = A\n/Werbungskosten/Berufsverband/VerbandAngaben[1]/VerbandBeitrag = 60"
                               "\n/Werbungskosten/Berufsverband/VerbandAngaben[7]/VerbandBez = B\n/Werbungskosten/Berufsverband/VerbandAngaben[7]/VerbandBeitrag = ";
    checkFaelle("/Werbungskosten/PersonTyp = 1\n/Werbungskosten/Summe/SumWkGesamt = 100\n", {
        {summe + " = 100" + posten + "40", {}},
        {summe + " = 100" + posten + "35", {}}, // 5 is within the tolerance
        {summe + " = 100" + posten + "34", {"Ermaessigung_20_040 " + summe}},
        {summe + " = 100" + posten + "x",  {"zahlHatUngueltigeZeichen /Werbungskosten/Berufsverband/VerbandAngaben[7]/VerbandBeitrag"}}, // no sum, no verdict
        {summe + " = 100",                 {"Ermaessigung_20_038 " + summe}},
        {summe + " = 0",                   {"Ermaessigung_20_037 /Werbungskosten/Summe/SumWkGesamt"}}, // 0 needs no items
        {posten.substr(1) + "0",           {"Ermaessigung_20_035 /Werbungskosten/Summe/SumWkGesamt", "Ermaessigung_20_039 " + summe}},
    });
}

// Each row: a rule, values that it looks at, and what the last one must be for the rule to fire and to stay silent.
TEST(Rules, FireForOneValueAndNotForAnother)
{
    const struct
    {
        int jahr;
        const char* regel;
        const char* werte; // by the fields' unique names, in the first entries
        const char* feuert;
        const char* schweigt;
    } faelle[] = {
        {2025, "Ermaessigung_20_006",         "Ort_3 = A, ",                                                    "Ort_4 = A",   "Ort_5 = A"},
        {2025, "Ermaessigung_20_010",         "Ort_4 = A, Name_3 = B, ",                                        "Ort_6 = A",   "Ort_5 = A"},
        {2025, "Ermaessigung_22_278",         "Jahr = ",                                                        "2024",        "2025"},
        {2025, "Ermaessigung_21_232",         "GebDatum_2 = ",                                                  "15.03.2025",  "14.03.2025"},
        {2025, "Ermaessigung_20_034",         "AnteilAntragsteller = 40, AnteilEhegatte = ",                    "0",           "60"},
        {2025, "Ermaessigung_25_299",         "HoeheLohn = 1, ",                                                "PersonTyp_5 = 1", "HoeheWeitereDienstverh = 5"},
        {2026, "Ermaessigung_20_167",         "ELStAMUnter18 = 1, GebDatum_4 = ",                               "14.03.2008",  "15.03.2008"},
        {2025, "Ermaessigung_20_168",         "Grundtyp = a, ",                                                 "ZeitraumVon = 202501", "Vorname_6 = A"},
        {2026, "Ermaessigung_20_168",         "Grundtyp = a, ",                                                 "Vorname_6 = A", "ZeitraumVon = 202501, ZeitraumBis = 202502"},
        {2026, "Ermaessigung_21_227",         "WhgPersonAnwesend = 1, ",                                        "Taetigkeit_1 = A", "Vorname_6 = A"},
        {2025, "Ermaessigung_21_227",         "WhgPersonAnwesend = 1, ",                                        "Name_7 = A",  "Taetigkeit_1 = A"},
        {2025, "Ermaessigung_22_270",         "Entfernung = 30, NutzungPkw = 20, NutzungOPNV = ",               "11",          "10"},
        {2025, "Ermaessigung_24_293",         "ArbJahresPauschale = 7, ArbJahresPauschaleSumme = ",             "734",         "735"},
        {2025, "Ermaessigung_24_288",         "HomeOfficeAnzahlTage = 12, HomeOfficeSumme = ",                  "71",          "72"},
        {2025, "Ermaessigung_20_061",         "Abw8InlTage = 1, Abw24InlTage = 1, VerpflegungInlKuerzung_1 = ", "43",          "42"},
        {2025, "Ermaessigung_20_065",         "Abw8InlBetrag = 14, VerpflegungInlKuerzung_1 = 4, VerpflegungInlSumme_1 = ", "14", "10"},
        {2025, "Ermaessigung_20_065",         "Abw8InlBetrag = 14, VerpflegungInlSumme_1 = 9, VerpflegungInlKuerzung_1 = ", "14", "15"},
        {2025, "Ermaessigung_20_066",         "Abw8InlTage = 300, Abw8AuslTage = ",                             "67",          "66"},
        {2025, "Ermaessigung_20_094",         "EigenerHausstandAdr = A, EigenerHausstand = ",                   "1",           "2"},
        {2025, "Ermaessigung_20_096",         "EigenerHausstand = 2, ",                                         "FahrtErsatzAG_0 = 2", "Grund = A"},
        {2025, "Ermaessigung_20_100",         "PrivKfzKm = 101, PrivKfzBetrag = 0.30, SumPrivKfzKm = ",         "28",          "29"},
        {2025, "Ermaessigung_20_108",         "FahrtHeimAnzahl = 10, FahrtHeimKm = 20, SumFahrtHeim = ",        "59",          "60"},
        {2025, "Ermaessigung_20_108",         "FahrtHeimAnzahl = 10, FahrtHeimKm = 31, SumFahrtHeim = ",        "101",         "102"},
        {2025, "Ermaessigung_20_113",         "Abwesend24InlTage = 1, VerpflegungInlKuerzung_0 = 30, VerpflegungInlSumme_0 = ", "2", "0"},
        {2025, "Ermaessigung_20_118",         "AnAbreiseAuslTage_0 = 2, AnAbreiseAuslPB_0 = 30, VerpflegungAuslKuerzung_0 = 10, VerpflegungAuslSumme_0 = ", "60", "50"},
        {2026, "Ermaessigung_26_305",         "Beginn = 02.01.2026, Ende = ",                                   "01.01.2026",  "02.01.2026"},
        {2025, "Ermaessigung_20_135",         "GradBehinderung = ",                                             "19",          "20"},
        {2025, "Ermaessigung_20_137",         "NachweisPost = 1, NachweisVorhanden = ",                         "1",           "2"},
        {2025, "Ermaessigung_20_148",         "Art_2 = A, Anspruch = 1, ",                                      "WkAusserhalbZeitr = 1", "WkImZeitr = 1"},
        {2025, "Ermaessigung_20_156",         "BetragAufwand = 30, BetragErsatz = 10, BetragSumme = ",          "30",          "20"},
        {2025, "Ermaessigung_21_189",         "",                                                               "AufwNeuFenster = 1", "AufwWaermeschutz = 1"},
        {2025, "Ermaessigung_21_255",         "FlaecheEigen = 50, ",                                            "Herstellungsbeginn = 01.01.1950", "FlaecheGesamt = 50"},
        {2025, "Ermaessigung_23_286",         "AufwAbschluss = ",                                               "2023",        "2024"},
        {2025, "Ermaessigung_22_269",         "MiteigentumAnteilAntragsteller = 50.50, MiteigentumAnteilEhegatte = ", "49.51", "49.50"},
        {2025, "Steuerklassenwechsel_23_053", "Bruttolohn = 1, StKlKombiNeu = ",                        "1",           "4"},
        {2025, "ELStAM_V1_017",               "StklBisher = 4, StklNeu = ",                                     "4",           "5"},
        {2025, "ELStAM_V1_009",               "Vollsperrung = 1, ",                                             "Name_0 = A",  "Vollfreischaltung = 1"},
        {2025, "Dateitypbeschraenkung_Anh_KRoWErmaessigung", "Dateityp = ", "image/png",   "application/pdf"},
        {2025, "Dateigroesse_einzelner_Anhang_ueberschritten", "Dateigroesse = ", "10485761",    "10485760"},
        {2025, "Rueckmeldung_ist_nicht_True", "RueckmeldungGewuenscht = ", "false",       "true"},
    };
    for (const auto& [jahr, regel, werte, feuert, schweigt] : faelle)
    {
        const auto meldet = [&](const char* wert)
        {
            const Befunde befunde = findingsInMarch(jahr, mitPfaden(jahr, std::string(werte) + wert));
            return std::any_of(befunde.begin(), befunde.end(),
                               [&](const std::string& befund) { return befund.starts_with(regel); });
        };
        EXPECT_TRUE(meldet(feuert)) << jahr << " " << regel << ": " << werte << feuert;
        EXPECT_FALSE(meldet(schweigt)) << jahr << " " << regel << ": " << werte << schweigt;
    }
}
// clang-format on

TEST(Rules, WantEachKeyFieldFilledAndUnique)
{
    const std::vector<regeln::Schemaregel> schemaregeln = getSchemaregeln();
    for (const FeldSatz& satz : getFeldTabelle())
        if (satz.merkmale.indexFeld)
        {
            EXPECT_EQ(std::ranges::count(schemaregeln, satz.uniqueName, &regeln::Schemaregel::feld), 2)
                << satz.uniqueName;
        }
}

TEST(Rules, AskTheHostsConditionInDecember2026)
{
    struct Freigabedatum : IApplikationsBed
    {
        explicit Freigabedatum(bool pruefen) : m_pruefen(pruefen) {}
        bool pruefe(const IDaten*, const IIdentifier&, const std::set<const IIdentifier*>&,
                    const std::set<const IIdentifier*>&, ILogger*) override
        {
            return m_pruefen;
        }
        bool m_pruefen;
    } ja(true), nein(false);

    const struct
    {
        int jahr;
        const char* heute;
        IApplikationsBed* bedingung;
        Befunde befunde;
    } faelle[] = {
        {2025, "2025-11-30", &nein, {}}, {2025, "2025-12-01", &nein, {"Ermaessigung_25_306 /Hauptvordruck/Jahr"}},
        {2026, "2026-11-30", &ja, {}},   {2026, "2026-12-01", &ja, {"Ermaessigung_25_306_wabo /Hauptvordruck/Jahr"}},
        {2026, "2026-12-01", &nein, {}},
    };
    for (const auto& [jahr, heute, bedingung, befunde] : faelle)
        EXPECT_EQ(findings(getValidator(jahr), antrag(jahr, "/HA_EM/AufwHaushalt/Minijobs/Summe/MinijobSumme = 0"),
                           {.heute = heute, .bedingungen = {{"WABO_DV_Freigabedatum_pruefen", bedingung}}}),
                  befunde)
            << heute;
}

TEST(Rules, StandInTheListOfTheirSection)
{
    using namespace regeln;
    const auto& meta = dynamic_cast<const MetaKrowermaessigung&>(getValidator(2026).getMeta());
    const Elementverzeichnis elemente(meta);
    const auto build = [&](const char* abschnitt, const char* feld, const Regelmerkmale& merkmale = {}) {
        Regelwerk(elemente, {{abschnitt, {{"R", feld, allHaveValue(feld), "", merkmale}}}}, {});
    };
    EXPECT_NO_THROW(build("/Kinder", "Vorname_6"));
    EXPECT_NO_THROW(build("/Kinder", "SumWkGesamt", {.gruppe = "/Kinder"}));
    EXPECT_THROW(build("/Kinder", "SumWkGesamt"), std::invalid_argument);
    EXPECT_THROW(build("/Kinder", "Vorname_2"), std::invalid_argument);
    EXPECT_THROW(build("/Vereinfacht_Sonstiges", "GebDatum_4"), std::invalid_argument);
    // The group's name only begins like the section's.
    EXPECT_THROW(build("/Sonderausgaben_agB/Sonderausgaben", "KVPVBeitrag"), std::invalid_argument);
}

} // namespace krowermaessigung
