/*
 * Tests the field formats for numbers, strings, yes/no values, dates, date ranges and predefined
 * types, along with the display settings and error texts they work with. Most tests hand a table
 * of values to checkEach, which runs each through pruefe and compares the key and part of the text
 * of the first error reported. The expected keys therefore also fix the order in which a format
 * makes its checks. Other tests convert between the entered and the stored form, compare stored
 * values, or expect exceptions for contradictory settings and documents.
 */
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/FormatDefinitionJa.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/format/FormatDefinitionZahl.h"
#include "rules/format/error_texts.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/ErgebnisFacade.h"
#include "rules/meta/LoggerImpl.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/verifier/FormatDefinitionVordefiniert.h"

#include <array>
#include <gtest/gtest.h>
#include <random>

namespace tandorrules_53_0
{

namespace
{

// Not a leap year, which the tests of dates without a year rely on: "2902" must fail.
constexpr std::uint32_t JAHR = 2025;

const IMetaDataValidierung& meta()
{
    // The model is static because the returned reference points into it; it is built once, on the
    // first call.
    static const MetaDatenartVZApp modell({.vz = JAHR}, {}, {});
    return modell.getValidierung();
}

DarstellungsParameter mit(std::initializer_list<std::pair<const char*, const char*>> werte)
{
    DarstellungsParameter parameter;
    for (const auto& [schluessel, wert] : werte)
        parameter.add(schluessel, "", wert);
    return parameter;
}

// Sets the separator for entries only. The '.' handed to DarstellungsInformation stays the stored
// one, so "12.50" is stored and "12,50" is entered.
const DarstellungsParameter MIT_KOMMA = mit({{"DezimalTrenner", ","}});

/// What the check reports for the field f[1]: key and text; empty for a valid value.
std::string pruefe(const IFormatDefinition& format, const std::string& wert,
                   const DarstellungsParameter& parameter = {})
{
    // Messages show this field as $/[]/f[1]$, the form the expected texts below contain.
    const RtExternalIdentifier feld("f", {1});
    const DarstellungsInformation darstellung('.', parameter, JAHR);
    ErgebnisFacade ergebnis;
    LoggerImpl logger;
    const int antwort = format.validiere(
        {wert, feld, ergebnis, false, darstellung, nullptr, ValidationLogger(logger), DatenImpl()}, meta());
    // The return value has to agree with the number of entries made, so 0 means valid.
    EXPECT_EQ(antwort, ergebnis.getAnzahl()) << wert;
    if (ergebnis.getAnzahl() == 0)
        return "";
    // Later entries are ignored, so a value that breaks several rules is judged by the one
    // reported first.
    const ErgebnisEintrag& eintrag = ergebnis.getEintraege()[0];
    return eintrag.regelId + ": " + eintrag.meldung;
}

struct Fall
{
    const char* wert;
    const char* anfang; // of what is reported, nothing for a valid value
    // The default is found in any text, so a case without it checks the key alone.
    const char* text = "";
};

void checkEach(const IFormatDefinition& format, std::initializer_list<Fall> cases,
               const DarstellungsParameter& parameter = {})
{
    for (const auto& [wert, anfang, text] : cases)
    {
        const std::string gemeldet = pruefe(format, wert, parameter);
        // A valid value gives an empty report: find returns npos, substr takes nothing, and the
        // result equals an empty anfang.
        EXPECT_EQ(gemeldet.substr(0, gemeldet.find(':')), anfang) << wert;
        EXPECT_NE(gemeldet.find(text), std::string::npos) << wert << " gives " << gemeldet;
        // The error texts write their placeholders as $<name>$, so a bracket left in the message
        // shows one that wasn't replaced.
        EXPECT_EQ(gemeldet.find('<'), std::string::npos) << "unfilled placeholder: " << gemeldet;
    }
}

} // namespace

TEST(FormatDefinitionZahl, ReportsTheFirstThingWrongWithAnAmountOfEuros)
{
    // The order of the checks shows in the long values. Thirteen digits exceed the 12 allowed
    // before the separator, but sixteen are reported against the general limit of 15 first. "1.5"
    // has an invalid character because the separator in use is the comma.
    const FormatDefinitionZahl format({.vorkommastellen = 12, .maxLaengeAttribut = 12, .geldbetrag = true});
    checkEach(format,
              {
                  {"1234", ""},
                  {"0", ""},
                  {"+5", "zahlMitPlus", "Geldbeträge müssen ohne Vorzeichen"},
                  {"-5", "zahlMitVorzeichen", "Geldbeträge müssen ohne Vorzeichen"},
                  {"-0", "zahlMitVorzeichen"},
                  {"12,50", "zahlHatDezimalTrenner", "Volle Geldbeträge"},
                  {"1.5", "zahlHatUngueltigeZeichen",
                   "Feld '$/[]/f[1]$': Volle Geldbeträge müssen als Ziffernfolge ohne Punkt, Leerzeichen oder Komma "
                   "eingetragen werden. Negative Geldbeträge sind nicht zulässig."},
                  {" 5", "zahlHatUngueltigeZeichen"},
                  {"5,", "zahlHatUngueltigeZeichen"},
                  {"", "zahlHatUngueltigeZeichen"},
                  {"07", "zahlHatFuehrendeNullen"},
                  {"1234567890123", "zahlZuvieleVorkommastellen", "maximal 12 Stellen"},
                  {"1234567890123456", "stelligkeitZuLang", "maximal 15 Stellen"},
              },
              MIT_KOMMA);
    EXPECT_EQ(format.getNullwert(meta(), MIT_KOMMA), "0");
    // any_cast throws unless exactly a std::string is held, so this checks the type along with the
    // value.
    EXPECT_EQ(boost::any_cast<std::string>(format.getWert("Feldtyp")), "GeldBetragOhneCent");
}

TEST(FormatDefinitionZahl, AsksForExactlyTwoDecimalsOfCents)
{
    // As zero isn't allowed here, "-0,00" is reported as a zero and not for its sign. The format
    // for whole euros above, which accepts "0", reports the sign of "-0".
    const FormatDefinitionZahl format(
        {.nullErlaubt = false, .vorkommastellen = 12, .nachkommastellen = 2, .geldbetrag = true});
    checkEach(format,
              {
                  {"12,50", ""},
                  {"12,5", "zahlFalscheAnzahlNachkommastellen", "'0,00' mit genau 2 Nachkommastellen"},
                  {"12", "zahlOhneDezimalTrenner", "Leerzeichen oder Punkte"},
                  {"0,00", "zahlIstNull"},
                  {"-0,00", "zahlIstNull"},
              },
              MIT_KOMMA);
    EXPECT_EQ(format.getNullwert(meta(), MIT_KOMMA), "0,00");
}

TEST(FormatDefinitionZahl, ChecksSignLengthAndRange)
{
    checkEach(FormatDefinitionZahl({.vorzeichenErlaubt = true}), {{"-15", ""}, {"-0", "zahlNullEnthaeltVorzeichen"}});
    // Both limits belong to the range: 1 and 100 pass.
    checkEach(FormatDefinitionZahl({.minWert = "1", .maxWert = "100"}),
              {{"1", ""}, {"100", ""}, {"101", "zahlZuGross", "100"}, {"0", "zahlZuKlein", "1"}});
    // "1234" breaks both limits, and the digits before the separator are reported ahead of the
    // length.
    checkEach(FormatDefinitionZahl({.vorkommastellen = 3, .maxLaenge = 3}),
              {{"123", ""}, {"1234", "zahlZuvieleVorkommastellen", "maximal 3 Stellen"}});
    checkEach(FormatDefinitionZahl({.minLaenge = 2, .maxLaenge = 3}),
              {{"1", "zahlZuKurz", "mindestens 2 Zeichen"}, {"1000", "zahlZuLang", "maximal 3 Zeichen"}});
    checkEach(FormatDefinitionZahl({.nachkommastellen = 0, .nachkommastellenBis = 2}),
              {{"5", ""}, {"5.25", ""}, {"5.125", "zahlFalscheAnzahlNachkommastellen", "0 bis 2 Nachkommastellen"}});
    // The length includes the separator, so "9,49" just fits into 4 characters. "10,00" and
    // "9,499" are too long as well, but the counts of digits come first. The limit is given with a
    // point, while entries and the message use the comma.
    checkEach(FormatDefinitionZahl({.fuehrendeNullenErlaubt = true,
                                    .vorkommastellen = 1,
                                    .nachkommastellen = 2,
                                    .maxLaenge = 4,
                                    .maxWert = "9.50"}),
              {
                  {"9,49", ""},
                  {"9,51", "zahlZuGross", "9,50"},
                  {"10,00", "zahlZuvieleVorkommastellen"},
                  {"9,499", "zahlFalscheAnzahlNachkommastellen", "genau 2"},
              },
              MIT_KOMMA);
}

TEST(FormatDefinitionZahl, ConvertsTheSeparatorAndComparesByValue)
{
    const FormatDefinitionZahl format({.nachkommastellen = 2});
    const DarstellungsInformation komma('.', MIT_KOMMA, JAHR);
    // The third argument gives the direction: true turns the stored form into the displayed one,
    // false goes back.
    EXPECT_EQ(format.konvertiere("12.50", komma, true, nullptr), "12,50");
    EXPECT_EQ(format.konvertiere("12,50", komma, false, nullptr), "12.50");
    // As text "10" would come before "2,5"; the numbers decide. Either separator is understood, so
    // "1,50" equals "1.5".
    EXPECT_EQ(format.vergleiche("2,5", "10"), -1);
    EXPECT_EQ(format.vergleiche("1,50", "1.5"), 0);
}

TEST(FormatDefinitionString, CountsCharactersNotBytes)
{
    // In UTF-8 "äöüß" takes eight bytes, yet it fits the limit of 4 characters.
    const FormatDefinitionString format(StringParameter{.minLaenge = 2, .maxLaenge = 4});
    checkEach(format, {
                          {"äöüß", ""},
                          {"äöüßa", "stringZuLang", "Das Feld '$/[]/f[1]$' darf maximal 4 Zeichen enthalten."},
                          {"ä", "stringZuKurz", "mindestens 2 Zeichen"},
                          {"a\nb", "stringMitNewline", "keine Zeilenumbrüche"},
                      });
    // A line break written as \r\n counts as one character: "a\r\nb" has four bytes and passes
    // with a maximum of 3.
    const FormatDefinitionString mehrzeilig(StringParameter{.maxLaenge = 3, .zeilenumbruchErlaubt = true});
    checkEach(mehrzeilig, {{"a\r\nb", ""}, {"a\r\nbc", "stringZuLang"}});
}

TEST(FormatDefinitionString, TakesAPatternsOwnText)
{
    // The format's own text replaces the general one, with the value and the field filled in. The
    // pattern must match the whole value, and a mismatch is reported ahead of the line break in
    // "12\n".
    const FormatDefinitionString format(
        StringParameter{.maxLaenge = 3, .muster = "[0-9]+", .fehlertext = "'$Feld.Wert$' in $Feld$ ist falsch."});
    checkEach(format, {
                          {"12", ""},
                          {"1a", "stringFalschesMuster", "'1a' in $/[]/f[1]$ ist falsch."},
                          {"12\n", "stringFalschesMuster"},
                          {"1234", "stringZuLang"},
                      });
    // Building the format and checking a value are one expression here, so the broken pattern may
    // throw in either step.
    EXPECT_THROW(pruefe(FormatDefinitionString(StringParameter{.muster = "(["}), "x"), std::runtime_error);
}

TEST(FormatDefinitionString, AcceptsTheValuesOfAClosedList)
{
    static constexpr EnumerationParameter::Wert WERTE[] = {{"2", "Frau"}, {"1", "Herr"}};
    static constexpr const char* KATEGORIEN[] = {"Nom", "Gen"};
    // Holds the texts value by value, with one text per category. For "1", second in WERTE, and
    // "Gen", second in KATEGORIEN, the index is 1 * 2 + 1 = 3, "des Herrn".
    static constexpr const char* TEXTE[] = {"die Frau", "der Frau", "der Herr", "des Herrn"};
    const FormatDefinitionString format(
        EnumerationParameter{.werte = WERTE, .kategorien = KATEGORIEN, .kategorieTexte = TEXTE});
    // With this setting people enter the text instead of the key: "Frau" becomes valid and "2"
    // invalid.
    const DarstellungsParameter texte = mit({{"KonvertiereEnumerationen", "j"}});
    checkEach(format, {{"1", ""}, {"3", "stringFalschesMuster", "'$/[]/f[1]$' enthält einen ungültigen Wert"}});
    checkEach(format, {{"Frau", ""}, {"2", "stringFalschesMuster"}}, texte);

    const DarstellungsInformation darstellung('.', texte, JAHR);
    EXPECT_EQ(format.konvertiere("Herr", darstellung, false, nullptr), "1");
    EXPECT_EQ(format.konvertiere("2", darstellung, true, nullptr), "Frau");
    // The position in the list decides, not the key: "2" stands first in WERTE and so comes before
    // "1".
    EXPECT_EQ(format.vergleiche("2", "1"), -1);
    EXPECT_EQ(format.getKategorieWert("1", "Gen"), "des Herrn");
    EXPECT_EQ(format.getKategorieWert("1", "Akk"), "");
}

TEST(FormatDefinitionString, TakesAnOpenListAsProposals)
{
    static constexpr const char* LAENDER[] = {"Polen"};
    // A value outside the list is accepted as long as its length fits. "Japan" has five characters
    // and passes, "Belgien" has seven.
    const FormatDefinitionString format(OffeneEnumerationParameter{.werte = LAENDER, .maxLaenge = 5});
    checkEach(format, {{"Japan", ""}, {"Belgien", "stringZuLang"}});
}

TEST(FormatDefinitionJaNein, AcceptsTheTextsInUse)
{
    const FormatDefinitionJa ja(JaParameter{"1"});
    const FormatDefinitionJaNein jaNein(JaNeinParameter{"1", "2"});
    // These values replace the format's own ones for entries, so the stored "1" is refused as an
    // entry while they are set.
    const DarstellungsParameter eigene = mit({{"WertWahr", "J"}, {"WertFalsch", "N"}});
    checkEach(ja, {{"1", ""},
                   {"2", "feldJaFalsch",
                    "'$/[]/f[1]$': Unzulässiges Zeichen: Es darf nur '1' (für Ja) eingetragen werden."}});
    checkEach(ja, {{"J", ""}, {"1", "feldJaFalsch", "nur 'J' (für Ja)"}}, eigene);
    checkEach(jaNein, {{"1", ""}, {"2", ""}, {"3", "feldJaNeinFalsch", "'1' (für Ja) oder '2' (für Nein)"}});
    checkEach(jaNein, {{"N", ""}, {"1", "feldJaNeinFalsch"}}, eigene);

    const DarstellungsInformation darstellung('.', eigene, JAHR);
    EXPECT_EQ(jaNein.konvertiere("N", darstellung, false, nullptr), "2");
    EXPECT_EQ(jaNein.konvertiere("2", darstellung, true, nullptr), "N");
    // A value that is neither yes nor no comes back unchanged, and an empty one stays empty.
    EXPECT_EQ(jaNein.konvertiere("3", darstellung, true, nullptr), "3");
    EXPECT_EQ(ja.konvertiere("", darstellung, true, nullptr), "");
}

TEST(FormatDefinitionDatum, RefusesDatesThatNobodyMeans)
{
    // The calendar check comes before the limit of 1900. 31.12.1399 lies before the first year the
    // calendar knows and so counts as no date at all, whereas 31.12.1899 is a real date that is
    // too early.
    checkEach(FormatDefinitionDatum({.muster = "dd.MM.yyyy"}),
              {
                  {"29.02.2024", ""},
                  {"29.02.2025", "datumFormatFalsch",
                   "Das Datum im Feld '$/[]/f[1]$' ist nicht gültig. (Erforderliches Format: TT.MM.JJJJ)."},
                  {"1.2.2025", "datumFormatFalsch"},
                  {"01.01.1900", ""},
                  {"31.12.1899", "datumFalsch", "vor dem Jahr 1900"},
                  {"31.12.1399", "datumFormatFalsch"},
              });
    // Without the additional check the limit moves from 1900 back to 16.10.1583, which is itself
    // still allowed.
    checkEach(FormatDefinitionDatum({.muster = "dd.MM.yyyy", .zusatzPruefung = false}),
              {{"16.10.1583", ""}, {"15.10.1583", "datumFalsch", "vor dem 16.10.1583"}});
    checkEach(FormatDefinitionDatum({.muster = "yyyyMM"}), {{"202512", ""}, {"202513", "datumFormatFalsch", "JJJJMM"}});
    // Without a year of its own a date lies in the assessment year.
    checkEach(FormatDefinitionDatum({.muster = "ddMM", .zusatzPruefung = false}),
              {{"2802", ""}, {"2902", "datumFormatFalsch"}});
    // At level 1 the day may be unknown and written as 00, but not the month.
    checkEach(FormatDefinitionDatum({.muster = "dd.MM.yyyy", .teilbekanntheit = 1}),
              {{"00.05.2020", ""}, {"00.00.2020", "datumFalsch", "'00' für den Monat"}});
}

TEST(Dates, JudgesPatternsOfFixedWidth)
{
    // The pattern cuts the value by position, so "+10124" has the day "+1", which is accepted, and
    // "-10124" the day "-1", which isn't. Two-digit years count for leap days: 29 February exists
    // in 24 but not in 23. A month and year will do without a day, but a day and year without a
    // month won't.
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"290224", "ddMMyy", true},  {"290223", "ddMMyy", false}, {"-10124", "ddMMyy", false},
        {"+10124", "ddMMyy", true},  {"01-124", "ddMMyy", false}, {"1224", "MMyy", true},
        {"010a24", "ddMMyy", false}, {"0124", "ddyy", false},     {"01.01.2024", "dd.MM.yyyy", true}};
    for (const auto& [wert, muster, gueltig] : cases)
        EXPECT_EQ(istGueltigesDatum(wert, muster, 2026), gueltig) << wert;
}

TEST(FormatDefinitionDatumBereich, ChecksBothEndsAndTheirOrder)
{
    // A range of a single day is valid. Once the separator is found, both parts must be dates, so
    // an empty second part or a third part is a format error, and only then does the limit of 1900
    // apply.
    const FormatDefinitionDatumBereich format({.datum = {.muster = "dd.MM.yyyy"}, .trenner = "-"});
    checkEach(format, {
                          {"01.01.2020-01.01.2020", ""},
                          {"31.12.2020-01.01.2020", "datumBereichNichtGueltig", "TT.MM.JJJJ-TT.MM.JJJJ"},
                          {"01.01.2020", "datumBereichTrennerFehlt"},
                          {"01.01.2020-", "datumBereichFormatFalsch"},
                          {"01.01.2020-31.12.2020-05", "datumBereichFormatFalsch"},
                          {"01.01.1899-01.01.2000", "datumBereichDatumFalsch"},
                      });
    // Within one year 31 March lies before 1 November; under this rule for year boundaries the
    // range is accepted all the same.
    checkEach(FormatDefinitionDatumBereich({.datum = {.muster = "ddMM"}, .trenner = "-", .jahresgrenzenRegel = 1}),
              {{"0111-3103", ""}});
}

TEST(FormatDefinitionVordefiniert, ReportsWhatTheTypeFindsWrong)
{
    const FormatDefinitionVordefiniert eMail({.typname = "EMail", .minLaenge = 6, .maxLaenge = 8});
    checkEach(eMail, {
                         {"ab@c.de", ""},
                         {"a@b.x", "ungueltigeEmail"},
                         {"a@com", "stringZuKurz", "mindestens 6 Zeichen"},
                         {"abcd@e.de", "stringZuLang", "maximal 8 Zeichen"},
                     });
    // The maximum of 2 has no effect on this type, as eleven digits pass. The two numbers differ
    // only in the last digit, the check digit.
    checkEach(FormatDefinitionVordefiniert({.typname = "IDNr", .maxLaenge = 2}),
              {{"12345678995", ""}, {"12345678996", "ungueltigeIDNummer"}});
    // pruefeWert judges the type alone. "a@com" is too short for this format and still gives 0.
    EXPECT_EQ(eMail.pruefeWert("a@com", nullptr), 0);
    EXPECT_EQ(eMail.pruefeWert("a@b.x", nullptr), 1);
    // The trailing space makes this an unknown type name, which has to throw instead of letting
    // values pass.
    EXPECT_THROW(pruefe(FormatDefinitionVordefiniert({.typname = "IBAN "}), "x"), std::runtime_error);
}

// What the check lets pass is converted and compared next.
TEST(IFormatDefinition, AnswersForAnyBytes)
{
    static constexpr EnumerationParameter::Wert WERTE[] = {{"1", "Herr"}};
    const std::unique_ptr<const IFormatDefinition> formate[] = {
        std::make_unique<FormatDefinitionZahl>(ZahlParameter{.vorzeichenErlaubt = true, .nachkommastellenBis = 2}),
        std::make_unique<FormatDefinitionString>(StringParameter{.muster = ".+", .zeilenumbruchErlaubt = true}),
        std::make_unique<FormatDefinitionString>(EnumerationParameter{.werte = WERTE}),
        std::make_unique<FormatDefinitionJaNein>(JaNeinParameter{"1", "2"}),
        std::make_unique<FormatDefinitionDatum>(DatumParameter{.muster = "dd.MM.yyyy", .teilbekanntheit = 3}),
        std::make_unique<FormatDefinitionDatum>(DatumParameter{.muster = "ddMM"}),
        std::make_unique<FormatDefinitionDatumBereich>(
            DatumBereichParameter{.datum = {.muster = "ddMM"}, .trenner = "-", .jahresgrenzenRegel = 2}),
    };
    const DarstellungsParameter anzeigen[] = {{},
                                              mit({{"DatumTrenner", "."},
                                                   {"DatumBereichTrenner", "/"},
                                                   {"DatumReihenfolge", "TMJ"},
                                                   {"DatumNullenOptional", "j"}})};
    // With a fixed seed mt19937 gives the same sequence on every run, so a failing value can be
    // reproduced.
    std::mt19937 zufall(1);
    for (int i = 0; i < 2000; ++i)
    {
        // The starting values are close to what the formats accept, so that changed ones still get
        // past some of the checks. None is empty, which the modulo by wert.size() below needs.
        std::string wert = std::array{"00.00.2024", "2902", "31.12.", "0111-3103", "-12.50", "1", "ä"}[zufall() % 7];
        // Overwrites up to two bytes, about half of them with a digit and the others with any
        // byte, including zero bytes and broken UTF-8.
        for (std::size_t fehler = zufall() % 3; fehler > 0; --fehler)
            wert[zufall() % wert.size()] = static_cast<char>(zufall() % 2 ? '0' + zufall() % 10 : zufall());
        for (const auto& format : formate)
            for (const DarstellungsParameter& anzeige : anzeigen)
                EXPECT_NO_THROW({
                    if (pruefe(*format, wert, anzeige).empty())
                    {
                        const DarstellungsInformation darstellung('.', anzeige, JAHR);
                        // Only values without an error get this far. Their stored form must
                        // convert without throwing and be equal to itself, even where the check
                        // was lenient, as with partly unknown dates.
                        const std::string gespeichert = format->konvertiere(wert, darstellung, false, nullptr);
                        EXPECT_EQ(format->vergleiche(gespeichert, gespeichert), 0) << wert;
                    }
                }) << wert;
    }
}

TEST(DarstellungsInformation, ShowsDatesAsTheCallerWants)
{
    struct Fall
    {
        const char* muster;
        const char* gespeichert;
        const char* anzeige;
    };
    // Year, month and day appear in the order JMT, and a part that the pattern lacks is left out:
    // "2412" stored as ddMM is shown as "12-24".
    const DarstellungsInformation darstellung(
        '.', mit({{"DatumTrenner", "-"}, {"DatumBereichTrenner", "/"}, {"DatumReihenfolge", "JMT"}}), JAHR);
    const Fall cases[] = {{"dd.MM.yyyy", "24.12.2024", "2024-12-24"},
                          {"dd.MM.yyyy", "00.00.2024", "2024-00-00"},
                          {"yyyyMM", "202412", "2024-12"},
                          {"ddMM", "2412", "12-24"}};
    for (const auto& [muster, gespeichert, anzeige] : cases)
    {
        EXPECT_EQ(darstellung.datumNachAnzeigeformat(gespeichert, muster, true), anzeige);
        // The way back must restore the stored text exactly, including the zeros of an unknown day
        // or month.
        EXPECT_EQ(darstellung.datumNachSpeicherformat(anzeige, muster, true), gespeichert);
    }
    // The stored "-" between the two dates becomes "/", so it can't be confused with the "-" now
    // used within each date.
    EXPECT_EQ(darstellung.bereichNachAnzeigeformat("0111-3101", "ddMM", "-", JahresgrenzenRegel::EndeImFolgejahr),
              "11-01/01-31");
}

TEST(DarstellungsInformation, RefusesWishesThatContradictEachOther)
{
    // Refused are a decimal separator that isn't supported, date settings given only in part, one
    // separator for both dates and ranges, and an order that names the day twice and the month not
    // at all.
    const DarstellungsParameter cases[] = {
        mit({{"DezimalTrenner", ";"}}),
        mit({{"DatumTrenner", "."}}),
        mit({{"DatumNullenOptional", "j"}}),
        mit({{"DatumTrenner", "."}, {"DatumBereichTrenner", "."}, {"DatumReihenfolge", "TMJ"}}),
        mit({{"DatumTrenner", "."}, {"DatumBereichTrenner", "-"}, {"DatumReihenfolge", "TTJ"}}),
    };
    for (const DarstellungsParameter& parameter : cases)
        EXPECT_THROW(DarstellungsInformation('.', parameter, JAHR), UngueltigeDarstellungsInformationException)
            << &parameter - cases;
}

TEST(Fehlertexte, RefuseADocumentThatContradictsItself)
{
    // Each entry ends with a comma, so the document built in load needs a last entry without one.
    const auto eintrag = [](const char* art, int id) {
        return std::string("{\"") + art + "\": " + std::to_string(id) +
               R"(, "errorKey": "k", "errorText": "Das Feld '$<FeldSchluessel>$'"},)";
    };
    std::string vollstaendig;
    // Stops at 87 so that each case decides whether the last required id, 88, is present, missing
    // or doubled.
    for (int id = 1; id < 88; ++id)
        vollstaendig += eintrag("runtimeFormalError", id);
    const auto load = [&](const std::string& weitere) {
        return Fehlertexte(R"({"formalErrors": [)" + vollstaendig + weitere + R"({"errorKey": "", "errorText": ""}]})");
    };
    const std::string letzter = eintrag("runtimeFormalError", 88);
    // An entry with this id serves all ids of its key, so "k" with 705 finds its text. The entry
    // for 701 answers for that id alone, and 705 throws.
    const std::string allgemein = eintrag("feldTypVordefiniertFehlerId", ERRORKEY_VERWENDET_KEINE_FEHLERIDS);
    const std::string einzeln = eintrag("feldTypVordefiniertFehlerId", 701);

    const Fehlertexte texte = load(letzter + allgemein);
    // The placeholder name in the document, FeldSchluessel, is replaced by fieldName on loading.
    EXPECT_EQ(texte.getText(88), "Das Feld '$<fieldName>$'");
    EXPECT_EQ(texte.getText("k", 705), "Das Feld '$<fieldName>$'");
    EXPECT_THROW(load(letzter + einzeln).getText("k", 705), std::runtime_error);
    // In turn: 88 missing, 88 twice, 701 twice, and a key with both a general and a single entry,
    // in either order.
    for (const std::string& weitere : {std::string(), letzter + letzter, letzter + einzeln + einzeln,
                                       letzter + einzeln + allgemein, letzter + allgemein + einzeln})
        EXPECT_THROW(load(weitere), std::runtime_error) << weitere;
}

} // namespace tandorrules_53_0
