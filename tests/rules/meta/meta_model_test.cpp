#include "rules/format/DarstellungsInformation.h"
#include "rules/format/error_texts.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/EBilanzMetaDatenartVZApp.h"
#include "rules/meta/ErgebnisFacade.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/meta/ebilanz_daten.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

using Datenart = IMetaDatenartVZApp;

constexpr StringParameter text{.maxLaenge = 10};
constexpr StringParameter roh{.maxLaenge = 10, .ohneInhaltspruefung = true};
constexpr StringParameter grossbuchstaben{.muster = "[A-Z]+"};
constexpr ZahlParameter zahl{.maxLaenge = 3};
constexpr JaNeinParameter jaNein{"1", "2"};
constexpr VordefiniertParameter steuernummer{.typname = "Steuernummer"};
constexpr EnumerationParameter::Wert WERTE[] = {{"a", "A"}, {"ää", "B"}};
constexpr EnumerationParameter auswahl{.werte = WERTE};
constexpr EnumerationParameter ohneAuswahl{};
constexpr const char* KATEGORIEN[] = {"Gen"};
constexpr EnumerationParameter ohneKategorietexte{.werte = WERTE, .kategorien = KATEGORIEN};

constexpr DatumBereichParameter zeitraum{{.muster = "ddMM"}, "-"};
constexpr TabellenEnumerationParameter ausTabelle{"Tabelle", "Spalte"};

constexpr Annotation ANNOTATION[] = {{"Farbe", "rot"}, {"Leer", ""}};
constexpr SbKzSatz SBKZ[] = {{{2, 1}, {"20", "Kz2"}}, {{1, 2}, {"12", "Kz12"}}};

constexpr ContainerSatz CONTAINER[] = {
    {"/G", 3},
    {"/G/U", 0, {.annotationen = ANNOTATION}},
    {"/G/U/V", 2},
    {"/Alt", 1, {.bis = 2025}},
    {"/Neu", 1, {.ab = 2026}},
};
constexpr FeldSatz FELDER[] = {
    {"Schluessel", &auswahl, "", {.indexFeld = true}, "/G/Schluessel"},
    {"Zahl", &zahl, "", {.pflicht = true, .pflichtMeldung = "fehlt"}, "/G/Zahl"},
    {"Name_0", &text, "", {.bis = 2025}, "/Alt/Name"},
    {"Name_1", &text, "12", {}, "/G/U/V/Name"},
    {"Roh", &roh, "", {.annotationen = ANNOTATION}, "/G/U/V/Roh"},
    {"JaNein", &jaNein, "", {}, "/G/JaNein"},
    {"Zeitraum", &zeitraum, "", {}, "/G/Zeitraum"},
    {"Stnr__pt", &steuernummer, "", {}, "/G/Stnr__pt"},
    {"Gross", &grossbuchstaben, "", {}, "/G/Gross"},
    {"Ohne", &ohneAuswahl, "", {}, "/G/Ohne"},
    {"Kz", &text, "", {.sbKz = SBKZ}, "/G/U/V/Kz"},
    {"KzWahl", &text, "", {.indexFeldSbKz = "/G/Schluessel", .sbKz = SBKZ}, "/G/U/V/KzWahl"},
};

constexpr FeldSatz OHNE_TABELLE[] = {{"F", &ausTabelle, "", {}, "/G/F"}};
constexpr ContainerSatz OHNE_ELTERN[] = {{"/G"}, {"/H/U"}};
constexpr ContainerSatz DOPPELT[] = {{"/G"}, {"/G", 4, {.ab = 2026}}};
constexpr FeldSatz DOPPELTES_FELD[] = {{"F", &text, "", {}, "/G/F"}, {"F", &zahl, "", {.ab = 2026}, "/G/F"}};
constexpr FeldSatz OHNE_KATEGORIETEXTE[] = {{"F", &ohneKategorietexte, "", {}, "/G/F"}};

const MetaDatenartVZApp& modell()
{
    static const MetaDatenartVZApp modell({.vz = 2026,
                                           .version = "1",
                                           .datenart = "K",
                                           .anwendung = "wabo",
                                           .regelVersion = "5",
                                           .yXMLSchemaSpecificationVersion = "2.0"},
                                          CONTAINER, FELDER);
    return modell;
}

const MetaFeld& feld(const char* uniqueName)
{
    return *modell().findFeld(uniqueName);
}

template <class Aufruf>
std::string fehlerVon(Aufruf aufruf)
{
    try
    {
        aufruf();
        return "kein Fehler";
    }
    catch (const std::exception& e)
    {
        return e.what();
    }
}

} // namespace

TEST(MetaDatenartVZApp, FindsFieldsByPathAndByUniqueName)
{
    const std::pair<const char*, const char*> cases[] = {
        {"/G/U/V/Name", "Name_1"}, {"Name_1", "Name_1"}, {"/Alt/Name", nullptr}, {"Name", nullptr}, {"", nullptr}};
    for (const auto& [gesucht, uniqueName] : cases)
    {
        const boost::any antwort = modell().getWertParams(Datenart::KEY_MetaFeld, {std::string(gesucht)});
        EXPECT_EQ(boost::any_cast<const IMetaFeld*>(antwort), uniqueName ? &feld(uniqueName) : nullptr) << gesucht;
    }
    EXPECT_TRUE(modell().findContainer("/Neu"));
    EXPECT_FALSE(modell().findContainer("/Alt"));
}

TEST(MetaDatenartVZApp, NeedsNoAssessmentYear)
{
    const MetaDatenartVZApp ohneVZ(
        {.vz = 0, .modellJahr = 2026, .appVersion = "7", .datenart = "K", .anwendung = "wabo", .vzBasiert = false},
        CONTAINER, FELDER);
    EXPECT_EQ(ohneVZ.getName(), "wabo_K_7_");
    EXPECT_TRUE(ohneVZ.getWert(Datenart::KEY_VZ).empty());
    EXPECT_EQ(ohneVZ.getValidierung().getVZJahr(), 2000u);
    EXPECT_EQ(ohneVZ.getValidierung().getModellDatum().date().year(), 2026);
    EXPECT_TRUE(ohneVZ.findContainer("/Neu"));
}

TEST(IMetaDataValidierung, FindsFieldsByPathAndByUniqueName)
{
    const IMetaDataValidierung& meta = modell().getValidierung();
    for (const char* name : {"/G/U/V/Name", "Name_1"})
    {
        EXPECT_EQ(meta.getMetaFeld(name), &feld("Name_1"));
        EXPECT_EQ(meta.getUniqueName(name), "Name_1");
    }
    EXPECT_FALSE(meta.istUniqueNameDefiniert("/G/U/V/Name"));
}

TEST(MetaDatenartVZApp, SaysWhatIsWrongWithAQuestion)
{
    const std::pair<std::function<void()>, const char*> cases[] = {
        {[] { modell().getWert("Farbe"); },
         "Unbekannter Schluessel 'Farbe' beim Zugriff auf die Metadatenschnittstelle."},
        {[] { modell().getWert(Datenart::KEY_MetaFeldUnique); },
         "Fuer den Schluessel 'KEY_MetaFeldUnique' muss ein Parameter angegeben werden. Dies erfolgt mit "
         "getWertParams()."},
        {[] { modell().getWertParams(Datenart::KEY_MetaFeld, {}); }, "Anzahl der Parameter muss 1 sein"},
        {[] { modell().getWertParams(Datenart::KEY_MetaFeld, {1}); },
         "Falscher Datentyp fuer Parameter (erwartet: std::string als Feldpfad)."},
        {[] { MetaDatenartVZApp({.vz = 2026}, CONTAINER, OHNE_TABELLE); },
         ": Feld /G/F: MetaDatenartVZApp::getTableCache() has been called although the generated code has not provided "
         "any ITableCache. This should not happen."},
        {[] { MetaDatenartVZApp({.vz = 2026, .appVersion = "2026"}, {}, OHNE_TABELLE); },
         "2026: Feld /G/F: ohne Container"},
        {[] { MetaDatenartVZApp({.vz = 2026, .appVersion = "2026"}, CONTAINER, OHNE_KATEGORIETEXTE); },
         "2026: Feld /G/F: invalid vector subscript"},
        {[] { MetaDatenartVZApp({.vz = 2026, .appVersion = "2026"}, OHNE_ELTERN, {}); },
         "2026: Vor /H/U fehlt der Container /H"},
        {[] { MetaDatenartVZApp({.vz = 2026, .appVersion = "2026"}, DOPPELT, {}); },
         "2026: Container /G: zwei Zeilen haben diesen Namen (fehlt .ab oder .bis?)"},
        {[] { MetaDatenartVZApp({.vz = 2026, .appVersion = "2026"}, CONTAINER, DOPPELTES_FELD); },
         "2026: Feld /G/F: zwei Zeilen haben diesen Namen (fehlt .ab oder .bis?): F"},
        {[] { feld("Roh").getWertParams(IMetaFeld::KEY_Annotation, {}); },
         "Anzahl der zusaetzlich zum Schluessel uebergebenen Parameter muss 1 sein"},
        {[] { modell().getValidierung().getPfadName("X"); }, "Container <X> in Regelmenge nicht definiert"},
        {[] { modell().getValidierung().getUniqueName("/X"); }, "Feld </X> in Regelmenge nicht definiert"},
        {[] { modell().getValidierung().getMetaFeld("/X"); }, "The set of fields does not contain </X>."},
    };
    for (const auto& [frage, meldung] : cases)
        EXPECT_EQ(fehlerVon(frage), meldung);
}

TEST(MetaDatenartVZApp, AnswersAnnotations)
{
    const auto annotation = [](const IMetaEntity& entity, const char* name) {
        return entity.getWertParams("Annotation", {std::string(name)});
    };
    EXPECT_EQ(boost::any_cast<std::string>(annotation(feld("Roh"), "Farbe")), "rot");
    EXPECT_EQ(boost::any_cast<std::string>(annotation(feld("Roh"), "Leer")), "");
    EXPECT_TRUE(annotation(feld("Roh"), "Form").empty());
    EXPECT_TRUE(annotation(feld("Zahl"), "Farbe").empty());
    EXPECT_EQ(
        boost::any_cast<TextMap>(modell().getWertParams(Datenart::KEY_ALL_AnnotatedEntities, {std::string("Farbe")})),
        (TextMap{{"/G/U", "rot"}, {"/G/U/V/Roh", "rot"}}));
}

TEST(MetaContainer, KnowsItsLimitsAndKeyFields)
{
    const MetaContainer& ohneGrenze = *modell().findContainer("/G/U");
    EXPECT_TRUE(ohneGrenze.getWert(IMetaContainer::KEY_MaxIndex).empty());
    EXPECT_EQ(ohneGrenze.getMaxIndices(), (std::vector<std::int32_t>{3, 0}));
    EXPECT_EQ(modell().findContainer("/G")->getIndexFields(), MetaContainer::FelderListe{&feld("Schluessel")});
}

TEST(MetaFeld, AnswersLimitsLengthsAndTexts)
{
    EXPECT_EQ(feld("Name_1").getMaxIndices(),
              (std::vector<std::int32_t>{3, 2, 1})); // a group without a limit has no place
    EXPECT_EQ(boost::any_cast<int>(feld("Schluessel").getWert(IMetaFeld::KEY_MinLaenge)), 1);
    EXPECT_EQ(boost::any_cast<int>(feld("Ohne").getWert(IMetaFeld::KEY_MinLaenge)), 1);
    EXPECT_EQ(boost::any_cast<int>(feld("Schluessel").getWert(IMetaFeld::KEY_MaxLaenge)), 2);
    EXPECT_EQ(boost::any_cast<int>(feld("Name_1").getWert(IMetaFeld::KEY_MinLaenge)), 1);
    EXPECT_EQ(boost::any_cast<char>(feld("Zahl").getWert(IMetaFeld::KEY_DezimalTrenner)), '.');
    const IMetaDataValidierung& meta = modell().getValidierung();
    EXPECT_EQ(meta.getPflichtfeldFehlertext("/G/Zahl"), "fehlt");
    EXPECT_EQ(meta.getPflichtfeldFehlertext("/G/Schluessel"), getFehlertext(Key::mandatoryField));
    EXPECT_THROW(meta.getPflichtfeldFehlertext("/G/JaNein"), boost::bad_any_cast);
}

TEST(MetaFeld, FindsTheCodeOfAnOccurrence)
{
    const std::tuple<const char*, std::vector<std::int32_t>, const char*, const char*> cases[] = {
        {"Kz", {2, 1, 1}, "", "Kz2"},   {"Kz", {1, 2, 1}, "", "Kz12"},      {"Kz", {1, 1, 1}, "", ""},
        {"Kz", {2, 1}, "", ""},         {"Kz", {0, 1, 1}, "", ""},          {"Kz", {4, 1, 1}, "", ""},
        {"Kz", {2, 1, 1}, "a", ""},     {"KzWahl", {3, 1, 1}, "ää", "Kz2"}, {"KzWahl", {2, 1, 1}, "", ""},
        {"KzWahl", {2, 1, 1}, "x", ""}, {"Name_1", {1, 1, 1}, "", ""},
    };
    for (const auto& [name, indices, wert, sbKz] : cases)
        EXPECT_EQ(feld(name).getSbKz(indices, wert), sbKz) << name << " " << indices.front() << " " << wert;
}

TEST(MetaFeld, ChecksASingleValue)
{
    const auto pruefe = [](const char* name, const char* wert) {
        return feld(name).getWertParams(MetaFeld::KEY_Validierung, {std::string(wert)});
    };
    EXPECT_TRUE(boost::any_cast<bool>(pruefe("Zahl", "12")));
    EXPECT_EQ(fehlerVon([&] { pruefe("Zahl", "1x"); }), "Der Wert '1x' ist fuer das Feld '/G/Zahl' nicht gueltig.");
    EXPECT_EQ(fehlerVon([&] { pruefe("Gross", "a"); }), "Der Wert 'a' ist fuer das Feld '/G/Gross' nicht gueltig.");
    EXPECT_EQ(boost::any_cast<ValidType>(pruefe("Stnr__pt", "x")), ValidType::NichtGeprueft);
    const IDefdatenSteuernummer* const ohneDefinitionen = nullptr;
    EXPECT_EQ(boost::any_cast<ValidType>(
                  feld("Stnr__pt").getWertParams(MetaFeld::KEY_Validierung, {std::string("x"), ohneDefinitionen})),
              ValidType::NichtGeprueft);
}

TEST(MetaFeld, ConvertsOnlyValidValues)
{
    DarstellungsParameter parameter;
    parameter.add("WertWahr", "", "Ja");
    parameter.add("WertFalsch", "", "Nein");
    const MetaFeld& jaNein = feld("JaNein");
    EXPECT_EQ(jaNein.konvertiere("Nein", &parameter, false, nullptr), "2");
    EXPECT_EQ(jaNein.konvertiere("2", &parameter, true, nullptr), "Nein");
    EXPECT_THROW(jaNein.konvertiere("2", &parameter, false, nullptr), FormalUngueltigException);
    EXPECT_EQ(feld("Roh").konvertiere("viel zu langer Text", nullptr, true, nullptr), "viel zu langer Text");
}

TEST(MetaFeld, MeasuresValuesAsTheyAreShown)
{
    DarstellungsParameter parameter;
    for (const auto& [schluessel, wert] : std::map<std::string, std::string>{{"WertWahr", "Ja"},
                                                                             {"WertFalsch", "Nein"},
                                                                             {"DatumTrenner", "."},
                                                                             {"DatumBereichTrenner", "-"},
                                                                             {"DatumReihenfolge", "TMJ"}})
        parameter.add(schluessel, "", wert);
    const DarstellungsInformation darstellung('.', parameter, 2026);
    const std::tuple<const char*, std::string_view, int> cases[] = {
        {"JaNein", IMetaFeld::KEY_MaxLaenge, 4},
        {"JaNein", IMetaFeld::KEY_MinLaenge, 2},
        {"Zeitraum", IMetaFeld::KEY_MaxLaenge, 13}, // 01.12.-31.12.
    };
    for (const auto& [name, key, laenge] : cases)
        EXPECT_EQ(boost::any_cast<int>(feld(name).getWertParams(key, {darstellung})), laenge) << name;
}

TEST(DatenImpl, ShowsTheOccurrencesInAPath)
{
    const std::pair<RtExternalIdentifier, const char*> cases[] = {{{"A/B/C", {1, 2, 3}}, "/[]/A[1]/B[2]/C[3]"},
                                                                  {{"A/B/C", {1, 3}, 0}, "/[0]/A[1]/B[]/C[3]"},
                                                                  {{"A", {4}}, "/[]/A[4]"}};
    for (const auto& [identifier, pfad] : cases)
        EXPECT_EQ(DatenImpl().getFeldPfad(identifier), pfad);
}

TEST(EBilanz, TranslatesNamesBetweenRulesAndOutside)
{
    DatenImpl daten;
    daten.addWert(RtExternalIdentifier("/G/a:b.c", {1, 1}), "x");
    ErgebnisFacade ergebnis;
    EBilanzIdentifierCache cache;
    const EBilanzDaten innen(daten, cache);
    const auto iterator = innen.createIterator();
    const IIdentifier& identifier = *iterator->getIdentifier();
    EXPECT_EQ(identifier.getName(), "/G/a__cob__ptc");
    EXPECT_EQ(innen.getWert(identifier), "x");
    EXPECT_EQ(innen.getWert(RtExternalIdentifier("/G/a__cob__ptc", {1, 1})), "x");
    EBilanzErgebnis(ergebnis, cache).addFehler("", "", identifier, "");
    EXPECT_EQ(ergebnis.getEintraege().front().feld.getName(), "/G/a:b.c");

    const EBilanzMetaDatenartVZApp aussen(modell());
    const boost::any antwort = aussen.getWertParams(Datenart::KEY_MetaFeld, {std::string("/G/Stnr.")});
    const auto* stnr = boost::any_cast<const IMetaFeld*>(antwort);
    ASSERT_TRUE(stnr);
    EXPECT_EQ(stnr->getName(), "Stnr.");
    EXPECT_EQ(boost::any_cast<int>(stnr->getWert(IMetaFeld::KEY_Validierung)), 6);
}

} // namespace tandorrules_53_0
