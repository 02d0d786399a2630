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

/// The parts of "Plz_4 = 12345, Ort_4 = Ort".
std::vector<std::string> getAngaben(const std::string& text)
{
    std::vector<std::string> angaben;
    split(replaceAll(text, ", ", "\n"), '\n', angaben);
    return angaben;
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
        // a refused value: a section that occurs once is there all the same, an entry of a repeated one isn't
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

// Each row: a rule, values for which it fires, and the smallest change that silences it. A field that this leaves without
// a value is taken away.
TEST(Rules, FireAndFallSilent)
{
    const struct
    {
        int jahr;
        const char* regel;
        const char* feuert; // by the fields' unique names, in the first entries; other entries by their path
        const char* schweigt;
    } faelle[] = {
        {2025, "Ermaessigung_20_006",           "Name_2 = A",                                           "Ort_4 = A"},
        {2025, "Ermaessigung_20_006",           "Ort_3 = A, Ort_5 = A, Ort_4 = A",                      "Ort_4 = "},
        {2025, "Ermaessigung_21_196",           "Name_5 = A",                                           "Ort_11 = A"},
        {2025, "Ermaessigung_23_283",           "EntlastungsbetragErlaeuterungen = A",                  "WhgGemeldetSeit = 202501"},
        {2025, "Ermaessigung_25_302",           "PersonTyp_8 = 1",                                      "FahrtSumme = 1"},
        {2025, "Ermaessigung_21_211",           "AufwNeuFenster = 1",                                   "Ort_1 = A"},
        {2025, "Ermaessigung_21_211",           "Ort_1 = A, Ort_0 = A",                                 "Ort_0 = "},
        {2025, "ELStAM_V1_023",                 "PersonTyp_0 = 1",                                      "Stnr_0 = A"},
        {2025, "Rueckmeldung_ist_nicht_True",   "RueckmeldungGewuenscht = false",                       "RueckmeldungGewuenscht = true"},
        {2025, "Ermaessigung_21_224",           "OrdNrArt = S",                                         "Stnr_2 = 1113012345673"},
        {2025, "Ermaessigung_21_225",           "OrdNrArt = O, Stnr_2 = 1113012345673",                 "OrdNrArt = S"},
        {2025, "Ermaessigung_22_278",           "Jahr = 2024",                                          "Jahr = 2025"},
        {2025, "Ermaessigung_21_232",           "GebDatum_2 = 15.03.2025",                              "GebDatum_2 = 14.03.2025"},
        {2025, "Ermaessigung_21_233",           "VerpartnertDatum = 16.03.2025",                        "VerpartnertDatum = 15.03.2025"},
        {2025, "Ermaessigung_21_233",           "VerwitwetDatum = 16.03.2025",                          "VerwitwetDatum = 15.03.2025"},
        {2025, "Ermaessigung_21_233",           "GeschiedenDatum = 16.03.2025",                         "GeschiedenDatum = 15.03.2025"},
        {2025, "Ermaessigung_21_233",           "GetrenntDatum = 16.03.2025",                           "GetrenntDatum = 15.03.2025"},
        {2025, "Ermaessigung_20_007",           "Str_3 = A",                                            "Plz_4 = 12345, Ort_4 = A"},
        {2025, "Ermaessigung_20_008",           "Ort_3 = A",                                            "Postfach_0 = 1, Plz_3 = 12345"},
        {2025, "Ermaessigung_20_009",           "Ort_2 = A",                                            "Str_2 = A, Plz_2 = A, StaatId_1 = Afghanistan"},
        {2025, "Ermaessigung_20_010",           "Ort_4 = A, Name_3 = B",                                "PersIdNr_3 = 12345678995"},
        {2025, "Ermaessigung_20_010",           "Ort_4 = A, Name_3 = B, Ort_6 = A",                     "Ort_6 = , Ort_5 = A"},
        {2025, "Ermaessigung_20_010",           "Ort_2 = A, Name_3 = B, Ort_7 = A",                     "Ort_7 = "},
        {2025, "Ermaessigung_20_011",           "Vorname_3 = A",                                        "Name_3 = A"},
        {2025, "Ermaessigung_20_012",           "Vorname_3 = A",                                        "GebDatum_3 = 14.03.2025"},
        {2025, "Ermaessigung_20_013",           "Ort_7 = A, Ort_5 = A",                                 "Ort_5 = "},
        {2025, "Ermaessigung_21_234",           "GebDatum_3 = 15.03.2025",                              "GebDatum_3 = 14.03.2025"},
        {2025, "Ermaessigung_20_014",           "Ort_7 = A",                                            "Plz_7 = 12345, Str_5 = A"},
        {2025, "Ermaessigung_20_015",           "Postfach_1 = 1",                                       "Plz_6 = 12345, Ort_6 = A"},
        {2025, "Ermaessigung_20_016",           "Ort_5 = A",                                            "Str_4 = A, Plz_5 = A, StaatId_2 = Afghanistan"},
        {2025, "Ermaessigung_21_195",           "Vorname_5 = A",                                        "Name_5 = A"},
        {2025, "Ermaessigung_21_197",           "Ort_11 = A, Ort_8 = A",                                "Ort_8 = "},
        {2025, "Ermaessigung_21_199",           "Str_7 = A",                                            "Plz_11 = 12345, Ort_11 = A"},
        {2025, "Ermaessigung_21_201",           "HausNrZu_7 = A",                                       "HausNr_7 = 1"},
        {2025, "Ermaessigung_21_202",           "Str_6 = A",                                            "Plz_10 = A, Ort_10 = A, StaatId_3 = Afghanistan"},
        {2025, "Ermaessigung_21_204",           "Ort_9 = A",                                            "Postfach_2 = 1, Plz_9 = 12345"},
        {2025, "Ermaessigung_21_205",           "Ort_8 = A",                                            "Plz_8 = 12345"},
        {2025, "Ermaessigung_21_206",           "NatVorw_1 = 1",                                        "RufNr_1 = 10"},
        {2025, "Ermaessigung_21_207",           "IntVorw_1 = +49",                                      "NatVorw_1 = 1"},
        {2025, "Ermaessigung_21_221",           "MandantenNr = A",                                      "Name_4 = A, Adresse_0 = A, Wohnort = A"},
        {2025, "Ermaessigung_21_198",           "Name_5 = A",                                           "Adresse_1 = a@b.de"},
        {2025, "Ermaessigung_21_200",           "Ort_11 = A",                                           "Str_7 = A, HausNr_7 = 1"},
        {2025, "Ermaessigung_21_203",           "Ort_10 = A",                                           "Str_6 = A, HausNr_6 = 1"},
        {2025, "Ermaessigung_21_222",           "MandantNrDatenabholung = A",                           "MitSteuerberater = 1"},
        {2025, "Ermaessigung_25_298",           "PersonTyp_4 = 1",                                      "HinzuBetragVorjahr = 1"},
        {2025, "Ermaessigung_24_296",           "JahresbetragNeu = 1, JahresbetragVorjahr = 1",         "JahresbetragVorjahr = "},
        {2025, "Ermaessigung_24_297",           "HinzuBetragNeu = 1, HinzuBetragVorjahr = 1",           "HinzuBetragVorjahr = "},
        {2025, "Ermaessigung_25_299",           "HoeheLohn = 1",                                        "HoeheWeitereDienstverh = 5"},
        {2025, "Ermaessigung_25_299",           "HoeheWeitereDienstverh = 5",                           "HoeheLohn = 1"},
        {2025, "Ermaessigung_21_253",           "PBAnteil = 1, PBVoll = 1",                             "PBVoll = "},
        {2025, "Ermaessigung_21_254",           "PBVoll = 1, /Vereinfacht_Sonstiges/VerteilungFB/BehinderungPB[2]/PBVoll = 1", "PBVoll = "},
        {2025, "Ermaessigung_20_034",           "AnteilAntragsteller = 40, AnteilEhegatte = 0",         "AnteilEhegatte = 60"},
        {2025, "Ermaessigung_25_300",           "PersonTyp_6 = 1",                                      "PBVoll = 1"},
        {2025, "Ermaessigung_25_300",           "PBVoll = 1, PBAnteil = 50",                            "PBAnteil = "},
        {2025, "Ermaessigung_25_301",           "PersonTyp_7 = 1",                                      "Betrag_11 = 1"},
        {2025, "Ermaessigung_23_281",           "Dienstverhaeltnis = A",                                "Betrag_11 = 1"},
        {2025, "Ermaessigung_20_157",           "GebDatum_4 = 14.03.2025",                              "Vorname_6 = A"},
        {2025, "Ermaessigung_20_158",           "Vorname_6 = A",                                        "GebDatum_4 = 14.03.2025"},
        {2025, "Ermaessigung_21_242",           "GebDatum_4 = 15.03.2025",                              "GebDatum_4 = 14.03.2025"},
        {2025, "Ermaessigung_21_194",           "VerhaeltnisEhegatte = 1",                              "VerhaeltnisAntragsteller = 1"},
        {2025, "Ermaessigung_21_243",           "GebDatum_5 = 15.03.2025",                              "GebDatum_5 = 14.03.2025"},
        {2025, "Ermaessigung_21_244",           "VerhaeltnisTod = 16.03.2025",                          "VerhaeltnisTod = 15.03.2025"},
        {2025, "Ermaessigung_20_163",           "HaushaltZugVon = 202501",                              "HaushaltZugBis = 202501"},
        {2025, "Ermaessigung_20_164",           "HaushaltZugVon = 202502, HaushaltZugBis = 202501",     "HaushaltZugBis = 202502"},
        {2025, "Ermaessigung_20_165",           "Art_0 = A",                                            "Betrag_1 = 1, Ersatz = 1"},
        {2025, "Ermaessigung_22_268",           "Betrag_1 = 1, Ersatz = 2",                             "Ersatz = 1"},
        {2025, "Ermaessigung_20_166",           "Betrag_0 = 1",                                         "Schule = A"},
        {2026, "Ermaessigung_20_167",           "ELStAMUnter18 = 1, GebDatum_4 = 14.03.2008",           "GebDatum_4 = 15.03.2008"},
        {2025, "Ermaessigung_20_168",           "Grundtyp = a, ZeitraumVon = 202501",                   "ZeitraumVon = "},
        {2025, "Ermaessigung_20_168",           "ZeitraumVon = 202501",                                 "ZeitraumBis = 202501"},
        {2026, "Ermaessigung_20_168",           "Grundtyp = a",                                         "ZeitraumVon = 202501, ZeitraumBis = 202502"},
        {2025, "Ermaessigung_20_169",           "ZeitraumVon = 202502, ZeitraumBis = 202501",           "ZeitraumBis = 202502"},
        {2025, "Ermaessigung_20_171",           "WhgGemeldetSeit = 202502, WhgGemeldetBis = 202501",    "WhgGemeldetBis = 202502"},
        {2025, "Ermaessigung_20_173",           "KindergeldVon = 202502, KindergeldBis = 202501",       "KindergeldBis = 202502"},
        {2026, "Ermaessigung_20_170",           "WhgGemeldetBis = 202601",                              "WhgGemeldetSeit = 202601, KindergeldBis = 202601, KindergeldVon = 202601, WhgPersonAnwesend = 1, HaushaltPersonAnwesend = 1"},
        {2026, "Ermaessigung_26_284",           "WhgPersonAnwesend = 1",                                "Name_7 = A"},
        {2026, "Ermaessigung_21_227",           "WhgPersonAnwesend = 1, Taetigkeit_1 = A",              "Taetigkeit_1 = "},
        {2026, "Ermaessigung_21_227",           "WhgPersonAnwesend = 1, Taetigkeit_1 = A",              "Name_7 = A, Verwandtschaft_1 = A, WhgPersonAnwesendVon = 202601"},
        {2025, "Ermaessigung_21_227",           "WhgPersonAnwesend = 1, Taetigkeit_1 = A, Name_7 = A",  "Name_7 = "},
        {2025, "Ermaessigung_21_227",           "WhgPersonAnwesend = 1, Name_7 = A",                    "Verwandtschaft_1 = A, WhgPersonAnwesendVon = 202501"},
        {2025, "Ermaessigung_21_230",           "Taetigkeit_1 = A, WhgPersonAnwesend = 2",              "WhgPersonAnwesend = 1"},
        {2025, "Ermaessigung_21_228",           "HaushaltPersonAnwesend = 1",                           "WhgPersonAnwesend = 2"},
        {2026, "Ermaessigung_26_285",           "HaushaltPersonAnwesend = 1",                           "Name_6 = A"},
        {2025, "Ermaessigung_21_229",           "HaushaltPersonAnwesend = 1, Name_6 = A",               "Verwandtschaft_0 = A, HaushaltPersonAnwesendVon = 202501"},
        {2026, "Ermaessigung_21_229",           "HaushaltPersonAnwesend = 1, Taetigkeit_0 = A",         "Name_6 = A, Verwandtschaft_0 = A, HaushaltPersonAnwesendVon = 202601"},
        {2025, "Ermaessigung_21_231",           "Taetigkeit_0 = A, HaushaltPersonAnwesend = 2",         "HaushaltPersonAnwesend = 1"},
        {2025, "Ermaessigung_20_174",           "DauerVon_0 = 202501",                                  "DauerBis_0 = 202501"},
        {2025, "Ermaessigung_20_175",           "DauerVon_0 = 202502, DauerBis_0 = 202501",             "DauerBis_0 = 202502"},
        {2025, "Ermaessigung_20_036",           "VerbandSumme = 1",                                     "SumWkGesamt = 1"},
        {2025, "Ermaessigung_20_037",           "SummeWhgArbeit = 10, VerbandSumme = 10, ArbeitsmSumme = 10, ArbJahresPauschaleSumme = 10, ArbZimmerSumme = 10, HomeOfficeSumme = 10, WeitereWKSumme = 10, FahrtSumme = 10, PBUebernachtungKfzBetrag = 10, VerpflegungInlSumme_1 = 10, VerpflegungAuslSumme_1 = 10, DoppeltHHSumme = 10, FahrtErsatzAG_1 = 10, VerpflegungErsatzAG = 10, SumWkGesamt = 89", "SumWkGesamt = 90"},
        {2025, "Ermaessigung_21_261",           "SummeTaetigkeitsstaette = 1",                          "SummeWhgArbeit = 1"},
        {2025, "Ermaessigung_22_270",           "Entfernung = 30, NutzungPkw = 20, NutzungOPNV = 11",   "NutzungOPNV = 10"},
        {2025, "Ermaessigung_22_271",           "NutzungPkw = 1",                                       "TageAufgesucht = 1"},
        {2025, "Ermaessigung_22_271",           "TageAufgesucht = 1",                                   "NutzungPkw = 1"},
        {2025, "Ermaessigung_22_272",           "SummeTaetigkeitsstaette = 1",                          "TageAufgesucht = 1"},
        {2025, "Ermaessigung_20_041",           "VerbandBez = A",                                       "VerbandBeitrag = 1"},
        {2025, "Ermaessigung_20_042",           "ArbeitsmSumme = 1",                                    "ArbeitsmBetrag = 1"},
        {2025, "Ermaessigung_20_043",           "ArbeitsmBetrag = 1",                                   "ArbeitsmSumme = 1"},
        {2025, "Ermaessigung_20_044",           "ArbeitsmBetrag = 10, ArbeitsmSumme = 16",              "ArbeitsmSumme = 15"},
        {2025, "Ermaessigung_20_045",           "ArbeitsmBez = A",                                      "ArbeitsmBetrag = 1"},
        {2025, "Ermaessigung_20_046",           "ArbZimmerSumme = 1",                                   "AufwandArbZimmerBetrag = 1"},
        {2025, "Ermaessigung_20_047",           "AufwandArbZimmerBetrag = 1",                           "ArbZimmerSumme = 1"},
        {2025, "Ermaessigung_20_048",           "AufwandArbZimmerBetrag = 10, ArbZimmerSumme = 16",     "ArbZimmerSumme = 15"},
        {2025, "Ermaessigung_24_293",           "ArbJahresPauschale = 7, ArbJahresPauschaleSumme = 734", "ArbJahresPauschaleSumme = 735"},
        {2025, "Ermaessigung_24_295",           "ArbJahresPauschale = 1",                               "ArbJahresPauschaleSumme = 1"},
        {2025, "Ermaessigung_20_049",           "AufwandArbZimmerBetrag = 1",                           "ArtArbZimmer = A"},
        {2025, "Ermaessigung_24_288",           "HomeOfficeAnzahlTage = 12, HomeOfficeSumme = 71",      "HomeOfficeSumme = 72"},
        {2025, "Ermaessigung_24_289",           "HomeOfficeAnzahlTage = 1",                             "HomeOfficeSumme = 1"},
        {2025, "Ermaessigung_20_050",           "WeitereWKSumme = 1",                                   "WeitereWKBetrag = 1"},
        {2025, "Ermaessigung_20_051",           "WeitereWKBetrag = 1",                                  "WeitereWKSumme = 1"},
        {2025, "Ermaessigung_20_052",           "WeitereWKBetrag = 10, WeitereWKSumme = 16",            "WeitereWKSumme = 15"},
        {2025, "Ermaessigung_20_053",           "WeitereWKBetrag = 1",                                  "WeitereWKBez = A"},
        {2025, "Ermaessigung_20_055",           "FahrtSumme = 1",                                       "FahrtAufwandBetrag = 1"},
        {2025, "Ermaessigung_20_056",           "FahrtAufwandBetrag = 1",                               "FahrtSumme = 1"},
        {2025, "Ermaessigung_20_057",           "FahrtAufwandBetrag = 10, FahrtSumme = 4",              "FahrtSumme = 5"},
        {2025, "Ermaessigung_21_191",           "PBUebernachtungKfzBetrag = 9",                         "PBUebernachtungKfzTage = 1"},
        {2025, "Ermaessigung_21_192",           "PBUebernachtungKfzTage = 1",                           "PBUebernachtungKfzBetrag = 1"},
        {2025, "Ermaessigung_21_193",           "PBUebernachtungKfzTage = 2, PBUebernachtungKfzBetrag = 17", "PBUebernachtungKfzBetrag = 18"},
        {2025, "Ermaessigung_20_058",           "FahrtAufwandBetrag = 1",                               "FahrtAufwandArt = A"},
        {2025, "Ermaessigung_20_060",           "VerpflegungInlKuerzung_1 = 1",                         "AnAbreiseInlTage_1 = 1"},
        {2025, "Ermaessigung_20_061",           "Abw8InlTage = 1, Abw24InlTage = 1, VerpflegungInlKuerzung_1 = 43", "VerpflegungInlKuerzung_1 = 42"},
        {2025, "Ermaessigung_20_062",           "VerpflegungAuslKuerzung_1 = 1, VerpflegungInlKuerzung_1 = 1", "Abw24InlTage = 1"},
        {2025, "Ermaessigung_20_063",           "VerpflegungInlSumme_1 = 1",                            "AnAbreiseInlBetrag = 1"},
        {2025, "Ermaessigung_20_064",           "Abw8InlBetrag = 1",                                    "VerpflegungInlSumme_1 = 1"},
        {2025, "Ermaessigung_20_065",           "Abw8InlBetrag = 14, VerpflegungInlKuerzung_1 = 4, VerpflegungInlSumme_1 = 14", "VerpflegungInlSumme_1 = 10"},
        {2025, "Ermaessigung_20_065",           "Abw8InlBetrag = 14, VerpflegungInlSumme_1 = 9, VerpflegungInlKuerzung_1 = 14", "VerpflegungInlKuerzung_1 = 15"},
        {2025, "Ermaessigung_20_066",           "Abw8InlTage = 300, Abw8AuslTage = 67",                 "Abw8AuslTage = 66"},
        {2025, "Ermaessigung_20_066",           "Abw8InlTage = 61, AnAbreiseInlTage_1 = 61, Abw24InlTage = 61, Abw8AuslTage = 61, AnAbreiseAuslTage_1 = 61, Abw24AuslTage_1 = 62", "Abw24AuslTage_1 = 61"},
        {2025, "Ermaessigung_20_067",           "Abw8InlBetrag = 1",                                    "Abw8InlTage = 1"},
        {2025, "Ermaessigung_20_068",           "Abw8InlTage = 1",                                      "Abw8InlBetrag = 1"},
        {2025, "Ermaessigung_20_069",           "Abw8InlTage = 2, Abw8InlBetrag = 27",                  "Abw8InlBetrag = 28"},
        {2025, "Ermaessigung_20_070",           "AnAbreiseInlBetrag = 1",                               "AnAbreiseInlTage_1 = 1"},
        {2025, "Ermaessigung_20_071",           "AnAbreiseInlTage_1 = 1",                               "AnAbreiseInlBetrag = 1"},
        {2025, "Ermaessigung_20_072",           "AnAbreiseInlTage_1 = 1, AnAbreiseInlBetrag = 13",      "AnAbreiseInlBetrag = 14"},
        {2025, "Ermaessigung_20_073",           "Abw24InlBetrag = 1",                                   "Abw24InlTage = 1"},
        {2025, "Ermaessigung_20_074",           "Abw24InlTage = 1",                                     "Abw24InlBetrag = 1"},
        {2025, "Ermaessigung_20_075",           "Abw24InlTage = 1, Abw24InlBetrag = 27",                "Abw24InlBetrag = 28"},
        {2025, "Ermaessigung_20_076",           "Abw8AuslBetrag = 10, VerpflegungAuslKuerzung_1 = 11",  "VerpflegungAuslKuerzung_1 = 10"},
        {2025, "Ermaessigung_20_077",           "VerpflegungAuslSumme_1 = 1",                           "Abw24AuslBetrag = 1"},
        {2025, "Ermaessigung_20_078",           "Abw24AuslBetrag = 1",                                  "VerpflegungAuslSumme_1 = 1"},
        {2025, "Ermaessigung_20_079",           "Abw8AuslBetrag = 10, VerpflegungAuslKuerzung_1 = 4, VerpflegungAuslSumme_1 = 10", "VerpflegungAuslSumme_1 = 6"},
        {2025, "Ermaessigung_20_080",           "Abw8AuslTage = 1",                                     "VerpflegungAuslStaatId_1 = Afghanistan"},
        {2025, "Ermaessigung_20_081",           "Abw8AuslPB = 1",                                       "Abw8AuslTage = 1"},
        {2025, "Ermaessigung_20_082",           "Abw8AuslBetrag = 1",                                   "Abw8AuslTage = 1"},
        {2025, "Ermaessigung_20_083",           "Abw8AuslTage = 1",                                     "Abw8AuslBetrag = 1"},
        {2025, "Ermaessigung_20_084",           "Abw8AuslTage = 2, Abw8AuslPB = 20, Abw8AuslBetrag = 20", "Abw8AuslBetrag = 40"},
        {2025, "Ermaessigung_20_085",           "AnAbreiseAuslTage_1 = 1",                              "AnAbreiseAuslPB_1 = 1"},
        {2025, "Ermaessigung_20_086",           "AnAbreiseAuslBetrag = 1",                              "AnAbreiseAuslPB_1 = 1"},
        {2025, "Ermaessigung_20_087",           "AnAbreiseAuslTage_1 = 1",                              "AnAbreiseAuslBetrag = 1"},
        {2025, "Ermaessigung_20_088",           "AnAbreiseAuslTage_1 = 2, AnAbreiseAuslPB_1 = 20, AnAbreiseAuslBetrag = 20", "AnAbreiseAuslBetrag = 40"},
        {2025, "Ermaessigung_20_089",           "Abw24AuslTage_1 = 1",                                  "Abw24AuslPB_1 = 1"},
        {2025, "Ermaessigung_20_090",           "Abw24AuslBetrag = 1",                                  "Abw24AuslTage_1 = 1"},
        {2025, "Ermaessigung_20_091",           "Abw24AuslTage_1 = 1",                                  "Abw24AuslBetrag = 1"},
        {2025, "Ermaessigung_20_092",           "Abw24AuslTage_1 = 2, Abw24AuslPB_1 = 20, Abw24AuslBetrag = 20", "Abw24AuslBetrag = 40"},
        {2025, "Ermaessigung_20_093",           "UnterkunftBetrag = 1, EigenerHausstand = 2",           "EigenerHausstand = 1"},
        {2025, "Ermaessigung_20_094",           "EigenerHausstandAdr = A, EigenerHausstand = 1",        "EigenerHausstand = 2"},
        {2025, "Ermaessigung_20_094",           "EigenerHausstand = 1",                                 "EigenerHausstandAdr = A, EigenerHausstandSeit = 01.01.2025"},
        {2025, "Ermaessigung_20_095",           "EigenerHausstand = 2, EigenerHausstandSeit = 01.01.2025", "EigenerHausstand = 1"},
        {2025, "Ermaessigung_20_096",           "EigenerHausstand = 2, Grund = A, FahrtErsatzAG_0 = 2", "FahrtErsatzAG_0 = "},
        {2025, "Ermaessigung_21_236",           "EigenerHausstandSeit = 16.03.2025",                    "EigenerHausstandSeit = 15.03.2025"},
        {2025, "Ermaessigung_22_274",           "DoppeltHHSumme = 1",                                   "UnterkunftBetrag = 1"},
        {2025, "Ermaessigung_22_275",           "VerpflegungInlSumme_0 = 1",                            "DoppeltHHSumme = 1"},
        {2025, "Ermaessigung_22_276",           "UnterkunftBetrag = 50, SonstAufwKuerzung = 10, DoppeltHHSumme = 46", "DoppeltHHSumme = 45"},
        {2025, "Ermaessigung_22_276",           "UnterkunftBetrag = 10, SonstAufwKuerzung = 50, DoppeltHHSumme = 1", "DoppeltHHSumme = 0"},
        {2025, "Ermaessigung_22_276",           "SumPrivKfzKm = 10, SumPrivMotorrad = 10, OeffVMBetrag = 10, SumFahrtHeim = 10, FahrtHeimOeffVMBetrag = 10, UnterkunftBetrag = 10, VerpflegungInlSumme_0 = 10, VerpflegungAuslSumme_0 = 10, SonstAufwBetrag = 10, SonstAufwKuerzung = 10, DoppeltHHSumme = 74", "DoppeltHHSumme = 75"},
        {2026, "Ermaessigung_26_304",           "Ende = 14.03.2026",                                    "Beginn = 14.03.2026"},
        {2026, "Ermaessigung_26_305",           "Beginn = 02.01.2026, Ende = 01.01.2026",               "Ende = 02.01.2026"},
        {2025, "Ermaessigung_20_097",           "PrivKfzBetrag = 0.30",                                 "PrivKfzKm = 1"},
        {2025, "Ermaessigung_20_098",           "SumPrivKfzKm = 1",                                     "PrivKfzKm = 1"},
        {2025, "Ermaessigung_20_099",           "PrivKfzBetrag = 0.30",                                 "SumPrivKfzKm = 1"},
        {2025, "Ermaessigung_20_100",           "PrivKfzKm = 101, PrivKfzBetrag = 0.30, SumPrivKfzKm = 28", "SumPrivKfzKm = 29"},
        {2025, "Ermaessigung_20_101",           "PrivMotorradKm = 1",                                   "PrivMotorradBetrag = 0.30"},
        {2025, "Ermaessigung_20_102",           "SumPrivMotorrad = 1",                                  "PrivMotorradKm = 1"},
        {2025, "Ermaessigung_20_103",           "PrivMotorradKm = 1",                                   "SumPrivMotorrad = 1"},
        {2025, "Ermaessigung_20_104",           "PrivMotorradKm = 101, PrivMotorradBetrag = 0.30, SumPrivMotorrad = 28", "SumPrivMotorrad = 29"},
        {2025, "Ermaessigung_20_105",           "FahrtHeimAnzahl = 1",                                  "FahrtHeimKm = 1"},
        {2025, "Ermaessigung_20_106",           "SumFahrtHeim = 1",                                     "FahrtHeimAnzahl = 1"},
        {2025, "Ermaessigung_20_107",           "FahrtHeimKm = 1",                                      "SumFahrtHeim = 1"},
        {2025, "Ermaessigung_20_108",           "FahrtHeimAnzahl = 10, FahrtHeimKm = 20, SumFahrtHeim = 59", "SumFahrtHeim = 60"},
        {2025, "Ermaessigung_20_108",           "FahrtHeimAnzahl = 10, FahrtHeimKm = 31, SumFahrtHeim = 101", "SumFahrtHeim = 102"},
        {2025, "Ermaessigung_20_109",           "VerpflegungInlKuerzung_0 = 1",                         "Abwesend24InlTage = 1"},
        {2025, "Ermaessigung_20_110",           "AnAbreiseInlTage_0 = 1, VerpflegungInlKuerzung_0 = 15", "VerpflegungInlKuerzung_0 = 14"},
        {2025, "Ermaessigung_20_111",           "VerpflegungInlSumme_0 = 1",                            "AnAbreiseInlTage_0 = 1"},
        {2025, "Ermaessigung_20_112",           "AnAbreiseInlTage_0 = 1",                               "VerpflegungInlSumme_0 = 1"},
        {2025, "Ermaessigung_20_113",           "Abwesend24InlTage = 1, VerpflegungInlKuerzung_0 = 30, VerpflegungInlSumme_0 = 2", "VerpflegungInlSumme_0 = 0"},
        {2025, "Ermaessigung_20_113",           "AnAbreiseInlTage_0 = 1, VerpflegungInlSumme_0 = 13",   "VerpflegungInlSumme_0 = 14"},
        {2025, "Ermaessigung_20_114",           "VerpflegungAuslKuerzung_0 = 1",                        "Abw24AuslPB_0 = 1"},
        {2025, "Ermaessigung_20_116",           "VerpflegungAuslSumme_0 = 1",                           "AnAbreiseAuslTage_0 = 1"},
        {2025, "Ermaessigung_20_117",           "AnAbreiseAuslTage_0 = 1",                              "VerpflegungAuslSumme_0 = 1"},
        {2025, "Ermaessigung_20_118",           "AnAbreiseAuslTage_0 = 2, AnAbreiseAuslPB_0 = 30, VerpflegungAuslKuerzung_0 = 10, VerpflegungAuslSumme_0 = 60", "VerpflegungAuslSumme_0 = 50"},
        {2025, "Ermaessigung_20_119",           "Abw24AuslTage_0 = 1",                                  "VerpflegungAuslStaatId_0 = Afghanistan"},
        {2025, "Ermaessigung_20_120",           "AnAbreiseAuslPB_0 = 1",                                "AnAbreiseAuslTage_0 = 1"},
        {2025, "Ermaessigung_20_121",           "Abw24AuslTage_0 = 1",                                  "Abw24AuslPB_0 = 1"},
        {2025, "Ermaessigung_20_122",           "SonstAufwArt = A",                                     "SonstAufwBetrag = 1"},
        {2025, "Ermaessigung_20_123",           "SummeSonder = 1",                                      "Betrag_10 = 1"},
        {2025, "Ermaessigung_20_124",           "Betrag_4 = 1",                                         "SummeSonder = 1"},
        {2025, "Ermaessigung_20_125",           "Betrag_4 = 1, Betrag_5 = 1, Betrag_6 = 1, Betrag_7 = 1, Betrag_8 = 1, Betrag_9 = 1, Betrag_10 = 1, SummeSonder = 6", "SummeSonder = 7"},
        {2025, "Ermaessigung_20_126",           "Bezeichnung_4 = A",                                    "Betrag_7 = 1"},
        {2025, "Ermaessigung_20_127",           "Bezeichnung_7 = A",                                    "Betrag_10 = 1"},
        {2025, "Ermaessigung_20_128",           "Bezeichnung_2 = A",                                    "Betrag_5 = 1"},
        {2025, "Ermaessigung_20_129",           "Bezeichnung_3 = A",                                    "Betrag_6 = 1"},
        {2025, "Ermaessigung_20_130",           "Betrag_4 = 1",                                         "Bezeichnung_1 = A"},
        {2025, "Ermaessigung_20_131",           "Bezeichnung_5 = A",                                    "Betrag_8 = 1"},
        {2025, "Ermaessigung_20_132",           "Bezeichnung_6 = A",                                    "Betrag_9 = 1"},
        {2025, "Ermaessigung_20_135",           "GradBehinderung = 19",                                 "GradBehinderung = 20"},
        {2025, "Ermaessigung_20_136",           "Gehbehindert = 1",                                     "GradBehinderung = 50"},
        {2025, "Ermaessigung_20_137",           "NachweisPost = 1, NachweisVorhanden = 1",              "NachweisVorhanden = "},
        {2025, "Ermaessigung_20_139",           "GueltigVon = 202502, GueltigBis = 202501",             "GueltigBis = 202502"},
        {2025, "Ermaessigung_21_212",           "Vorname_7 = A",                                        "Name_9 = A"},
        {2025, "Ermaessigung_21_213",           "GradBehinderung = 50",                                 "Vorname_7 = A, Name_9 = A"},
        {2025, "Ermaessigung_21_214",           "GradBehinderung = 50",                                 "GueltigUnbefristet = 1"},
        {2025, "Ermaessigung_21_214",           "GradBehinderung = 50, GueltigVon = 202501",            "GueltigBis = 202512"},
        {2025, "Ermaessigung_21_215",           "GradBehinderung = 50",                                 "NachweisVorhanden = 1"},
        {2025, "Ermaessigung_21_217",           "Hinterblieben = 1",                                    "Vorname_7 = A, Name_9 = A"},
        {2025, "Ermaessigung_21_237",           "GueltigVon = 202504",                                  "GueltigVon = 202503"},
        {2025, "Ermaessigung_20_140",           "Vorname_8 = A",                                        "Name_10 = A, Str_8 = A, Plz_12 = A, Ort_12 = A, Verwandtschaft_2 = A, Pflegegrad = 2"},
        {2025, "Ermaessigung_21_256",           "PflegepersonAnzahlWeitere = 1",                        "PflegepersonAntragsteller = 1"},
        {2025, "Ermaessigung_21_256",           "PflegepersonAntragsteller = 1, PflegepersonEhegatte = 1", "PflegepersonEhegatte = "},
        {2025, "Ermaessigung_20_143",           "Name_12 = A",                                          "GebDatum_6 = 14.03.2025, Verwandtschaft_3 = A, FamStandBerufsbez = A, Ort_14 = A"},
        {2025, "Ermaessigung_21_238",           "GebDatum_6 = 15.03.2025",                              "GebDatum_6 = 14.03.2025"},
        {2025, "Ermaessigung_21_263",           "Plz_14 = 12345",                                       "Ort_14 = A"},
        {2025, "Ermaessigung_21_265",           "Ort_13 = A",                                           "Plz_13 = A, StaatId_6 = Afghanistan"},
        {2025, "Ermaessigung_20_144",           "PersonEltern = 1, PersonEhegatte = 1",                 "PersonEhegatte = "},
        {2025, "Ermaessigung_20_145",           "Anspruch = 1, AnspruchDauerVon = 202501",              "AnspruchDauerBis = 202501"},
        {2025, "Ermaessigung_20_146",           "AnspruchDauerVon = 202502, AnspruchDauerBis = 202501", "AnspruchDauerBis = 202502"},
        {2025, "Ermaessigung_20_147",           "Art_2 = A",                                            "DauerVon_1 = 202501, DauerBis_1 = 202501, Betrag_2 = 1, BetragPflege = 1"},
        {2025, "Ermaessigung_20_148",           "Art_2 = A, Anspruch = 1, WkAusserhalbZeitr = 1",       "WkImZeitr = 1"},
        {2025, "Ermaessigung_20_149",           "DauerVon_1 = 202501",                                  "DauerBis_1 = 202501"},
        {2025, "Ermaessigung_20_150",           "DauerVon_1 = 202502, DauerBis_1 = 202501",             "DauerBis_1 = 202502"},
        {2025, "Ermaessigung_20_151",           "DauerUnterstuetzungBis = 202501",                      "DauerUnterstuetzungVon = 202501"},
        {2025, "Ermaessigung_20_152",           "DauerUnterstuetzungVon = 202502, DauerUnterstuetzungBis = 202501", "DauerUnterstuetzungBis = 202502"},
        {2025, "Ermaessigung_20_018",           "PersonTyp_1 = 1",                                      "Sachbezug = 1"},
        {2025, "Ermaessigung_20_017",           "Sachbezug = 1",                                        "LohnBezeichnung = A"},
        {2025, "Ermaessigung_21_267",           "Sachbezug = 10, Versorgungsbezug = 11",                "Versorgungsbezug = 10"},
        {2025, "Ermaessigung_20_153",           "Art_1 = A",                                            "BetragAufwand = 1, BetragErsatz = 1"},
        {2025, "Ermaessigung_20_154",           "BetragSumme = 1",                                      "BetragErsatz = 1"},
        {2025, "Ermaessigung_20_155",           "BetragErsatz = 1",                                     "BetragSumme = 1"},
        {2025, "Ermaessigung_20_156",           "BetragAufwand = 30, BetragErsatz = 10, BetragSumme = 30", "BetragSumme = 20"},
        {2025, "Ermaessigung_21_264",           "Ort_14 = A",                                           "StrHausNr_1 = A"},
        {2025, "Ermaessigung_21_266",           "Ort_13 = A",                                           "StrHausNr_0 = A"},
        {2025, "Ermaessigung_21_176",           "MinijobSumme = 1",                                     "MinijobBetrag = 1"},
        {2025, "Ermaessigung_21_177",           "MinijobBetrag = 1",                                    "MinijobSumme = 1"},
        {2025, "Ermaessigung_21_178",           "MinijobBetrag = 2, MinijobSumme = 1",                  "MinijobSumme = 2"},
        {2025, "Ermaessigung_21_179",           "MinijobBetrag = 1",                                    "MinijobArt = A"},
        {2025, "Ermaessigung_21_180",           "DienstleistSumme = 1",                                 "DienstleistBetrag = 1"},
        {2025, "Ermaessigung_21_181",           "DienstleistBetrag = 1",                                "DienstleistSumme = 1"},
        {2025, "Ermaessigung_21_182",           "DienstleistBetrag = 2, DienstleistSumme = 1",          "DienstleistSumme = 2"},
        {2025, "Ermaessigung_21_183",           "DienstleistArt = A",                                   "DienstleistBetrag = 1"},
        {2025, "Ermaessigung_21_184",           "HandwerkSumme = 1",                                    "HandwerkBetrag = 1"},
        {2025, "Ermaessigung_21_185",           "HandwerkBetrag = 1",                                   "HandwerkSumme = 1"},
        {2025, "Ermaessigung_21_186",           "HandwerkBetrag = 2, HandwerkSumme = 1",                "HandwerkSumme = 2"},
        {2025, "Ermaessigung_21_187",           "HandwerkBetrag = 1",                                   "HandwerkArt = A"},
        {2025, "Ermaessigung_21_252",           "Herstellungsbeginn = 15.03.2025",                      "Herstellungsbeginn = 14.03.2025"},
        {2025, "Ermaessigung_21_255",           "FlaecheEigen = 50",                                    "FlaecheGesamt = 50"},
        {2025, "Ermaessigung_21_209",           "Str_1 = A",                                            "Plz_1 = 12345, Ort_1 = A"},
        {2025, "Ermaessigung_21_210",           "Ort_0 = A",                                            "Str_0 = A, Plz_0 = A, StaatId_0 = Afghanistan"},
        {2025, "Ermaessigung_21_188",           "SumAufwEnergetisch = 1",                               "AufwEinbauDigital = 1"},
        {2025, "Ermaessigung_21_189",           "AufwWaermeschutz = 1, AufwNeuFenster = 1",             "AufwNeuFenster = "},
        {2025, "Ermaessigung_21_189",           "AufwNeuFenster = 1",                                   "SumAufwEnergetisch = 1"},
        {2025, "Ermaessigung_21_190",           "AufwDaemmungWand = 1, AufwDaemmungDach = 1, AufwDaemmungDecke = 1, AufwNeuFenster = 1, AufwWaermeschutz = 1, AufwNeuLueftung = 1, AufwNeuHeizung = 1, AufwEinbauDigital = 1, AufwOptiHeizung = 1, AufwErteilungBescheinigung = 1, SumAufwEnergetisch = 9", "SumAufwEnergetisch = 10"},
        {2025, "Ermaessigung_23_284",           "AufwBeginn = 2025, AufwAbschluss = 2024",              "AufwAbschluss = 2025"},
        {2025, "Ermaessigung_23_285",           "SumAufwEnergetisch = 1",                               "AufwAbschluss = 2025"},
        {2025, "Ermaessigung_23_286",           "AufwAbschluss = 2023",                                 "AufwAbschluss = 2024"},
        {2025, "Ermaessigung_22_269",           "MiteigentumAnteilAntragsteller = 50.50, MiteigentumAnteilEhegatte = 49.51", "MiteigentumAnteilEhegatte = 49.50"},
        {2025, "ELStAM_V1_015",                 "StKlKombiNeu = 1, StklNeu = 1",                        "StklNeu = "},
        {2025, "ELStAM_V1_015",                 "StKlKombiNeu = 1, SonderScheidung = 1",                "SonderScheidung = "},
        {2025, "ELStAM_V1_015",                 "StklNeu = 1, SonderScheidung = 1",                     "SonderScheidung = "},
        {2025, "Steuerklassenwechsel_20_021",   "StKlKombiNeu = 4",                                     "Bruttolohn = 1"},
        {2025, "Steuerklassenwechsel_22_050",   "Bruttolohn = 1",                                       "StKlKombiNeu = 4"},
        {2025, "Steuerklassenwechsel_23_053",   "Bruttolohn = 1, StKlKombiNeu = 1",                     "StKlKombiNeu = 4"},
        {2025, "Steuerklassenwechsel_20_019",   "PersonTyp_2 = 1",                                      "Bruttolohn = 1"},
        {2025, "Steuerklassenwechsel_20_020",   "Versorgungsbezuege = 1",                               "MonateBezuege = 1, JahrBezuege = 2025, Bezuege2005 = 1"},
        {2025, "Steuerklassenwechsel_21_038",   "Bruttolohn = 10, Versorgungsbezuege = 11",             "Versorgungsbezuege = 10"},
        {2025, "Steuerklassenwechsel_21_039",   "Bezuege2005 = 1",                                      "Rentenversichert = 1"},
        {2025, "Steuerklassenwechsel_21_040",   "PVBeitragProzent = 0.30",                              "Pflegeversichert = 1"},
        {2025, "Steuerklassenwechsel_21_049",   "JahrBezuege = 2026",                                   "JahrBezuege = 2025"},
        {2025, "ELStAM_V1_016",                 "StklNeu = 1",                                          "StklBisher = 1"},
        {2025, "ELStAM_V1_017",                 "StklBisher = 4, StklNeu = 4",                          "StklNeu = 5"},
        {2026, "Steuerklassenwechsel_26_054",   "AnzahlAbschlagKinderPV = 1",                           "ZuschlagPVKinderlos = 1"},
        {2026, "Steuerklassenwechsel_26_059",   "ZuschlagPVKinderlos = 1",                              "AnzahlAbschlagKinderPV = 1"},
        {2026, "Steuerklassenwechsel_26_060",   "ZuschlagPVKinderlos = 4, AnzahlAbschlagKinderPV = 5",  "AnzahlAbschlagKinderPV = 4"},
        {2026, "Steuerklassenwechsel_26_055",   "DatumTrennung = 16.03.2026",                           "DatumTrennung = 15.03.2026"},
        {2026, "Steuerklassenwechsel_26_056",   "DatumWiederaufnahme = 16.03.2026",                     "DatumWiederaufnahme = 15.03.2026"},
        {2026, "Steuerklassenwechsel_26_058",   "StklNeu = 1, ReaktivierungStklGuenstig = 1",           "ReaktivierungStklGuenstig = "},
        {2026, "Steuerklassenwechsel_26_057",   "DatumWegfallSteuerklasse2 = 16.03.2026",               "DatumWegfallSteuerklasse2 = 15.03.2026"},
        {2025, "ELStAM_V1_019",                 "SonderEwr = 1",                                        "NachweisSonderEwr = 1"},
        {2025, "ELStAM_V1_020",                 "SonderScheidung = 1",                                  "SonderScheidung = "},
        {2025, "ELStAM_V1_009",                 "Vollsperrung = 1, Vollfreischaltung = 1, Name_0 = A",  "Name_0 = "},
        {2025, "ELStAM_V1_010",                 "Vollfreischaltung = 1, Vollsperrung = 1",              "Vollsperrung = "},
        {2025, "ELStAM_V1_011",                 "Name_1 = A",                                           "Stnr_1 = A"},
        {2025, "ELStAM_V1_012",                 "Name_0 = A",                                           "Stnr_0 = A"},
        {2025, "ELStAM_V2_051",                 "KindKomplettOhne = 1, Vorname_1 = A",                  "Vorname_1 = "},
        {2025, "ELStAM_V1_021",                 "Vorname_1 = A",                                        "GebDatum_1 = 14.03.2025, PersIdNr_1 = 67013432591"},
        {2025, "ELStAM_V2_043",                 "GebDatum_1 = 15.03.2025",                              "GebDatum_1 = 14.03.2025"},
        {2025, "ELStAM_V1_022",                 "Vorname_0 = A",                                        "GebDatum_0 = 14.03.2025, PersIdNr_0 = 67013432591"},
        {2025, "ELStAM_V2_044",                 "GebDatum_0 = 15.03.2025",                              "GebDatum_0 = 14.03.2025"},
        {2025, "Dateitypbeschraenkung_Anh_KRoWErmaessigung", "Dateityp = image/png",                                 "Dateityp = application/pdf"},
        {2025, "Mindestens_ein_Anhang",         "EmailRueckmeldung = a@b.de",                           "Dateiinhalt = A"},
        {2025, "Rueckmeldung_erforderlich",     "Dateiinhalt = A",                                      "EmailRueckmeldung = a@b.de"},
        {2025, "Dateigroesse_Anhaenge_Gesamt_ueberschritten", "Dateigroesse = 38700001",                              "Dateigroesse = 38700000"},
        {2025, "Dateieigenschaften_gemeinsam_wabo", "Dateibezeichnung = A, Dateityp = application/pdf",     "Dateiinhalt = A"},
        {2025, "Dateigroesse_einzelner_Anhang_ueberschritten", "Dateigroesse = 10485761",                              "Dateigroesse = 10485760"},
    };
    // clang-format on
    for (const auto& [jahr, regel, feuert, schweigt] : faelle)
    {
        const auto meldet = [&](const std::vector<std::string>& aenderung) {
            const auto& meta = dynamic_cast<const MetaKrowermaessigung&>(getValidator(jahr).getMeta()).getValidierung();
            std::map<std::string, std::string> werte;
            for (const std::vector<std::string>& angaben : {getAngaben(feuert), aenderung})
                for (const std::string& angabe : angaben)
                {
                    const std::size_t gleich = angabe.find(" = ");
                    const std::string name = angabe.substr(0, gleich);
                    werte[name.starts_with('/') ? name : meta.getPfadName(name)] = angabe.substr(gleich + 3);
                }
            std::string zeilen;
            for (const auto& [pfad, wert] : werte)
                if (!wert.empty())
                    zeilen += pfad + " = " + wert + "\n";
            return std::ranges::any_of(findingsInMarch(jahr, zeilen),
                                       [&](const std::string& befund) { return befund.starts_with(regel); });
        };
        const std::vector<std::string> aenderung = getAngaben(schweigt);
        EXPECT_TRUE(meldet({})) << jahr << " " << regel << ": " << feuert;
        EXPECT_FALSE(meldet(aenderung)) << jahr << " " << regel << ": " << feuert << ", then " << schweigt;
        for (const std::string& teil : aenderung)
        {
            std::vector<std::string> rest = aenderung;
            std::erase(rest, teil);
            EXPECT_TRUE(meldet(rest)) << jahr << " " << regel << ": " << feuert << ", then " << schweigt << " without "
                                      << teil;
        }
    }
}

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

TEST(Rules, TakeApplicationsFromNovemberBeforeTheYearToItsEnd)
{
    // From 2026 on, the host is asked whether the day counts.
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
        {2025, "2024-10-31", &nein, {"Ermaessigung_20_208 /Hauptvordruck/Stnr"}},
        {2025, "2024-11-01", &nein, {}},
        {2025, "2025-11-30", &nein, {}},
        {2025, "2025-12-01", &nein, {"Ermaessigung_25_306 /Hauptvordruck/Jahr"}},
        {2025, "2026-01-01", &nein, {"Ermaessigung_20_208 /Hauptvordruck/Stnr"}},
        {2026, "2025-10-31", &ja, {"Ermaessigung_20_208_wabo /Hauptvordruck/Stnr"}},
        {2026, "2025-10-31", &nein, {}},
        {2026, "2026-11-30", &ja, {}},
        {2026, "2026-12-01", &ja, {"Ermaessigung_25_306_wabo /Hauptvordruck/Jahr"}},
        {2026, "2026-12-01", &nein, {}},
    };
    for (const auto& [jahr, heute, bedingung, befunde] : faelle)
        EXPECT_EQ(findings(getValidator(jahr),
                           antrag(jahr, "/Hauptvordruck/Bundesfinanzamtsnummer = 1113\n"
                                        "/HA_EM/AufwHaushalt/Minijobs/Summe/MinijobSumme = 0"),
                           {.heute = heute, .bedingungen = {{"WABO_DV_Freigabedatum_pruefen", bedingung}}}),
                  befunde)
            << jahr << " " << heute;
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
