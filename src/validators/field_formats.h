/*
 * Holds the formats as compile-time constants, grouped by kind: texts, numbers, amounts, dates,
 * predefined types, yes/no answers, closed choices and one open list. Each constant names just the
 * limits that differ from the defaults of its parameter type, so a missing entry means the default
 * and not zero. Choices are built in two steps, first the array of values and then the parameter
 * that refers to it. Formats that look alike often differ in a single entry, so compare the whole
 * row before using one in place of another.
 */
#pragma once

#include "rules/format/format_parameters.h"

// The formats that the fields of the data kind have. A format that several fields share has one row here.
namespace krowermaessigung
{

// clang-format off
using namespace tandorrules_53_0;

// Texts
constexpr StringParameter text12               {.maxLaenge = 12};
constexpr StringParameter text20               {.maxLaenge = 20};
constexpr StringParameter text25               {.maxLaenge = 25};
constexpr StringParameter text30               {.maxLaenge = 30};
constexpr StringParameter text46               {.maxLaenge = 46};
constexpr StringParameter text50               {.maxLaenge = 50};
constexpr StringParameter text55               {.maxLaenge = 55};
constexpr StringParameter text60               {.maxLaenge = 60};
constexpr StringParameter text72               {.maxLaenge = 72};
// Sets a lower limit as well, so its length runs from 1 to 200, whereas the plain texts around it
// set an upper limit alone.
constexpr StringParameter text200              {.minLaenge = 1, .maxLaenge = 200};
constexpr StringParameter text256              {.maxLaenge = 256};
constexpr StringParameter text500              {.maxLaenge = 500};
constexpr StringParameter text                 {.maxLaenge = 99999};
// Same limit as text500; the difference is that line breaks may occur. Choose between the two by
// whether the field may span several lines.
constexpr StringParameter zeilen500            {.maxLaenge = 500, .zeilenumbruchErlaubt = true};
constexpr StringParameter zeilen1000           {.maxLaenge = 1000, .zeilenumbruchErlaubt = true};
constexpr StringParameter rueckmeldeschluessel {.maxLaenge = 99999, .zeilenumbruchErlaubt = true, .ohneInhaltspruefung = true};
constexpr StringParameter dateiinhalt          {.maxLaenge = 10, .zeilenumbruchErlaubt = true, .ohneInhaltspruefung = true};

// Texts with a pattern
constexpr StringParameter ziffern5             {.maxLaenge = 5, .muster = "[0-9]+", .fehlertext = "Das Feld '$Feld$' darf nur Ziffern enthalten."};
// Digits held as text and not as a number, so leading zeros stay part of the value: "001234" has
// six characters and fills the field.
constexpr StringParameter ziffern6             {.maxLaenge = 6, .muster = "[0-9]+", .fehlertext = "Das Feld '$Feld$' darf nur Ziffern enthalten."};
constexpr StringParameter ziffern72            {.maxLaenge = 72, .muster = "[0-9]+", .fehlertext = "Das Feld '$Feld$' darf nur Ziffern enthalten."};
// Equal minimum and maximum fix the length at four, so "26" is refused. The pattern asks for
// digits alone, which lets "0000" through as well; whether the year makes sense is not decided by
// this format.
constexpr StringParameter jahreszahl           {.minLaenge = 4, .maxLaenge = 4, .muster = "[0-9]+", .fehlertext = "Der Veranlagungszeitraum ist im Feld '$Feld$' als 4-stellige Jahreszahl jjjj anzugeben."};
// Two alternatives keep out codes that start with two zeros: "01067" fits the first (a zero, then
// 1 to 9, then three digits), "10115" fits the second, and "00123" fits neither.
constexpr StringParameter postleitzahl         {.minLaenge = 5, .maxLaenge = 5, .muster = "([0]{1}[1-9]{1}[0-9]{3})|([1-9]{1}[0-9]{4})", .fehlertext = "Das Feld '$Feld$' muss eine fünfstellige deutsche Postleitzahl sein. Es sind nur die Ziffern (0-9) erlaubt."};
// The prefix counts towards the seven characters: "+49" and "0049" fit the pattern, "49" lacks the
// prefix and a lone "+" lacks the digit that has to follow. After "00" there is room for five
// digits, after "+" for six.
constexpr StringParameter vorwahlInternational {.maxLaenge = 7, .minLaengeAttribut = 2, .muster = "(00|\\+)\\d+", .fehlertext = "Bitte geben Sie eine gültige internationale Vorwahl beginnend mit \"00\" oder \"+\" im Feld '$Feld$' ein."};
// Digits alone, with no leading zero required: "030" and "30" both fit the pattern.
constexpr StringParameter vorwahlNational      {.maxLaenge = 10, .muster = "\\d+", .fehlertext = "Bitte geben Sie eine gültige nationale Vorwahl im Feld '$Feld$' ein."};
// Either at least two digits, or digits on both sides of one hyphen. "12" and "1-2" fit, "1" and
// "12-" do not. The hyphen uses up one of the 13 characters.
constexpr StringParameter rufnummer            {.maxLaenge = 13, .minLaengeAttribut = 2, .muster = "\\d{2,}|\\d+-\\d+", .fehlertext = "Bitte geben Sie im Feld '$Feld$' eine maximal 13-stellige Rufnummer ein."};
// Capital letters only: a small "s" or "o" does not fit the pattern.
constexpr StringParameter ordnungsnummerArt    {.maxLaenge = 1, .muster = "S|O", .fehlertext = "Bitte wählen Sie im Feld '$Feld$' einen zulässigen Wert aus. Es sind die Werte \"O\" und \"S\" erlaubt."};
// Narrower than ZULAESSIGE_ZEICHEN in MetaKrowermaessigung.cpp: line breaks and the characters ©,
// ¶ and · are permitted there but are missing from this pattern. A change to one list does not
// reach the other.
constexpr StringParameter dateibezeichnung     {.minLaenge = 1, .maxLaenge = 50, .muster = "[ -~¡-£¥-¥§-§ª-¬®-³µ-µ¹-»¿-ÿŒ-œŠ-šŸ-ŸŽ-ž€-€]+", .fehlertext = "Das Feld '$Feld$' enthält einen ungültigen Wert."};

// Numbers
constexpr ZahlParameter zahl            {};
// "Null" is the German word for zero here: nullErlaubt = false refuses the number 0.
constexpr ZahlParameter zahlOhneNull    {.nullErlaubt = false};
// Limits are written as strings, here and in the rows below, which lets a limit such as "9.99" be
// stated exactly, without binary rounding.
constexpr ZahlParameter zahlAb1         {.nullErlaubt = false, .minWert = "1"};
constexpr ZahlParameter zahlBis5        {.minWert = "0", .maxWert = "5"};
// Gives a maximum and no minimum, unlike zahlBis5 above and tageImJahr below. 366 is the number of
// days in a leap year.
constexpr ZahlParameter zahlBis366      {.maxWert = "366"};
constexpr ZahlParameter tageHomeOffice  {.maxWert = "210"};
constexpr ZahlParameter prozent         {.minWert = "0", .maxWert = "100"};
// A percentage with two decimals, whose limit is written with the same two decimals. prozent has
// the same maximum but sets no decimals.
constexpr ZahlParameter anteil          {.nachkommastellen = 2, .maxLaengeAttribut = 16, .maxWert = "100.00"};
constexpr ZahlParameter zahl5           {.maxLaenge = 5};
constexpr ZahlParameter zahl5OhneNull   {.nullErlaubt = false, .maxLaenge = 5};
// Three digits and a minimum of 0 give the range 0 to 999; tageImJahr adds the maximum of 366 to
// the same entries.
constexpr ZahlParameter zahl3           {.vorkommastellen = 3, .maxLaenge = 3, .minWert = "0"};
constexpr ZahlParameter tageImJahr      {.vorkommastellen = 3, .maxLaenge = 3, .minWert = "0", .maxWert = "366"};
// Shares the maximum of 366 with tageImJahr but sets no minimum, and gives its length as
// maxLaengeAttribut instead of maxLaenge.
constexpr ZahlParameter uebernachtungen {.vorkommastellen = 3, .maxLaengeAttribut = 3, .maxWert = "366"};
// 53 and not 52, because 52 weeks have 364 days and a year is at least one day longer.
constexpr ZahlParameter wochen          {.vorkommastellen = 2, .maxLaenge = 2, .minWert = "0", .maxWert = "53"};
// Zero is excluded twice, by nullErlaubt and by the minimum of 1. Loosening one of them alone
// would not admit it.
constexpr ZahlParameter monate          {.nullErlaubt = false, .maxLaenge = 2, .minWert = "1", .maxWert = "12"};
// The length of 4 is made up of one digit, the separator and two decimals, as in "9.99", the
// largest value. More digits before the separator would need a change to vorkommastellen,
// maxLaenge and maxWert together.
constexpr ZahlParameter beitragssatz    {.fuehrendeNullenErlaubt = true, .vorkommastellen = 1, .nachkommastellen = 2, .maxLaenge = 4, .maxWert = "9.99"};

// Amounts in euros
constexpr ZahlParameter betrag               {.vorkommastellen = 12, .maxLaengeAttribut = 12, .geldbetrag = true};
// One character longer than betrag: 13 is the sign plus the 12 digits.
constexpr ZahlParameter betragMitVorzeichen  {.vorzeichenErlaubt = true, .vorkommastellen = 12, .maxLaengeAttribut = 13, .geldbetrag = true};
// Of the amounts, this is the one that sets decimals: 12 digits before the separator and 2 after
// it. It also refuses zero.
constexpr ZahlParameter betragMitCent        {.nullErlaubt = false, .vorkommastellen = 12, .nachkommastellen = 2, .geldbetrag = true};
// Eight digits reach up to 99999999 euros, and zero is refused.
constexpr ZahlParameter betrag8OhneNull      {.nullErlaubt = false, .vorkommastellen = 8, .maxLaenge = 8, .geldbetrag = true};
constexpr ZahlParameter betrag7              {.vorkommastellen = 7, .maxLaenge = 7, .geldbetrag = true};
constexpr ZahlParameter betrag7MitVorzeichen {.vorzeichenErlaubt = true, .vorkommastellen = 7, .maxLaenge = 7, .geldbetrag = true};
constexpr ZahlParameter betrag5              {.vorkommastellen = 5, .maxLaenge = 5, .geldbetrag = true};
// Differs from betrag5 in refusing zero, so a field that may state an amount of 0 needs betrag5.
constexpr ZahlParameter betrag5OhneNull      {.nullErlaubt = false, .vorkommastellen = 5, .maxLaenge = 5, .geldbetrag = true};

// Dates
constexpr DatumParameter datum            {.muster = "dd.MM.yyyy"};
// Same pattern as datum; only zusatzPruefung is switched off. Use it for fields that must also
// take dates that datum would turn down through that check.
constexpr DatumParameter datumAuchVor1900 {.muster = "dd.MM.yyyy", .zusatzPruefung = false};
// Year first and without a separator: January 2026 is "202601". In the patterns MM stands for the
// month.
constexpr DatumParameter monat            {.muster = "yyyyMM"};
constexpr DatumParameter jahr             {.muster = "yyyy"};
// Carries no year, so 31 December is "3112". As in datumAuchVor1900, zusatzPruefung is off.
constexpr DatumParameter tagUndMonat      {.muster = "ddMM", .zusatzPruefung = false};

// Numbers and addresses with rules of their own
constexpr VordefiniertParameter idNr                   {.typname = "IDNr", .minLaenge = 11, .maxLaenge = 11};
// typname picks the predefined type, and the equal limits fix the length at 13, as they do at 11
// for idNr and at 4 for bundesfinanzamtsnummer. eMail has an upper limit alone.
constexpr VordefiniertParameter steuernummer           {.typname = "Steuernummer", .minLaenge = 13, .maxLaenge = 13};
constexpr VordefiniertParameter bundesfinanzamtsnummer {.typname = "Bundesfinanzamtsnummer", .minLaenge = 4, .maxLaenge = 4};
constexpr VordefiniertParameter eMail                  {.typname = "EMail", .maxLaenge = 128};

// Answers
constexpr JaParameter ja {"1"};

// The order counts: the first string stands for yes, the second for no. A no is therefore stored
// as "2" here and as "false" in trueFalse, so the two formats cannot be swapped without changing
// the stored data.
constexpr JaNeinParameter jaNein    {"1", "2"};
constexpr JaNeinParameter trueFalse {"true", "false"};

// Choices: stored value and the text that people see
constexpr EnumerationParameter::Wert anredeWerte[] = {
    {"2", "Frau"},
    {"1", "Herr"},
};
// The rows above are not sorted by stored value: "2" comes before "1". Go by the stored value and
// never by the position in the array.
constexpr EnumerationParameter anrede{.werte = anredeWerte};

constexpr EnumerationParameter::Wert personTypWerte[] = {
    {"1", "Antragstellende Person"},
    {"2", "Ehegatte / Lebenspartner(in)"},
};
constexpr const char* personTypKategorien[] = {"FT", "FT_Nom", "FT_Gen", "FT_Dat", "FT_Akk"};
// One row per entry of personTypWerte, one column per entry of personTypKategorien, so 2 x 5 = 10
// texts. The text for value "2" (row 1) and "FT_Dat" (column 3) is at 1 x 5 + 3 = 8: "dem/der
// Ehegatten / Lebenspartner(in)". A new person type needs five more texts, and a new category
// needs one more in every row.
constexpr const char* personTypKategorieTexte[] = {
    "Antragstellende Person", "die antragstellende Person", "der antragstellenden Person", "der antragstellenden Person", "die antragstellende Person",
    "Ehegatte / Lebenspartner(in)", "der/die Ehegatte / Lebenspartner(in)", "des/der  Ehegatten / Lebenspartner(s/in)", "dem/der Ehegatten / Lebenspartner(in)", "den/die Ehegatten / Lebenspartner(in)",
};
constexpr EnumerationParameter personTyp{.werte = personTypWerte, .fehlertext = "Das Feld '$Feld$' enthält einen ungültigen Wert.", .kategorien = personTypKategorien, .kategorieTexte = personTypKategorieTexte};

// The first class belongs to the applicant, the second to the partner, which is why "1" and "3"
// are mirror images and not duplicates. The stored value is a running number and not a tax class.
constexpr EnumerationParameter::Wert steuerklassenkombinationWerte[] = {
    {"1", "III / V (Antragsstellende Person / Ehegatte, Lebenspartner(in))"},
    {"2", "IV / IV"},
    {"3", "V / III (Antragsstellende Person / Ehegatte, Lebenspartner(in))"},
    {"4", "IV / Faktor"},
};
constexpr EnumerationParameter steuerklassenkombination{.werte = steuerklassenkombinationWerte};

constexpr EnumerationParameter::Wert steuerklasseWerte[] = {
    {"1", "I"},
    {"2", "II"},
    {"3", "III"},
    {"4", "IV"},
    {"5", "V"},
};
constexpr EnumerationParameter steuerklasse{.werte = steuerklasseWerte, .fehlertext = "Das Feld '$Feld$' enthält einen ungültigen Wert."};

// A subset of steuerklasseWerte that keeps the same stored values, so "4" means IV in both and
// values of the two formats can be compared directly. Renumbering these rows to 1, 2, 3 would
// break that.
constexpr EnumerationParameter::Wert steuerklasseNeuWerte[] = {
    {"1", "I"},
    {"4", "IV"},
    {"5", "V"},
};
constexpr EnumerationParameter steuerklasseNeu{.werte = steuerklasseNeuWerte, .fehlertext = "Das Feld '$Feld$' enthält einen ungültigen Wert."};

constexpr EnumerationParameter::Wert kindschaftsverhaeltnisWerte[] = {
    {"1", "Leibliches Kind / Adoptivkind"},
    {"2", "Pflegekind"},
    {"3", "Enkelkind / Stiefkind"},
};
constexpr EnumerationParameter kindschaftsverhaeltnis{.werte = kindschaftsverhaeltnisWerte};

// The stored letter is repeated at the start of each text, and the text for "c" refers to letter
// e. Changing or reordering letters therefore means editing the texts too.
constexpr EnumerationParameter::Wert grundKindUeber18Werte[] = {
    {"a", "a) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind ohne Beschäftigung und bei einer Agentur für Arbeit oder einem Jobcenter als arbeitssuchend gemeldet ist."},
    {"b", "b) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind in Schul-, Berufsausbildung steht (gegebenenfalls Angabe der Schule oder der Ausbildungsstätte)."},
    {"c", "c) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind sich in einer Übergangszeit von höchstens 4 Monaten zwischen zwei Ausbildungsabschnitten oder zwischen einem Ausbildungsabschnitt und der Ableistung eines freiwilligen Dienstes (Buchst. e) oder des freiwilligen Wehrdienstes nach § 58b des Soldatengesetzes befindet."},
    {"d", "d) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind eine Berufsausbildung mangels Ausbildungsplatzes nicht beginnen oder fortsetzen kann."},
    {"e", "e) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind ein freiwilliges soziales oder ökologisches Jahr (Jugendfreiwilligendienstegesetz), eine europäische Freiwilligentätigkeit, einen entwicklungspolitischen Freiwilligendienst, einen Freiwilligendienst aller Generationen (§ 2 Abs. 1a SGB VII), einen Bundesfreiwilligendienst, einen Internationalen Jugendfreiwilligendienst oder einen anderen Dienst im Ausland (§ 5 Bundesfreiwilligendienstgesetz) leistet."},
    {"f", "f) Ich beantrage die Berücksichtigung in den ELStAM, weil das Kind sich wegen einer vor dem 25. Lebensjahr eingetretenen körperlichen, geistigen oder seelischen Behinderung nicht selbst finanziell unterhalten kann."},
};
constexpr EnumerationParameter grundKindUeber18{.werte = grundKindUeber18Werte};

// Each text is a clause that starts with "weil", so it completes a sentence and does not stand
// alone as a label.
constexpr EnumerationParameter::Wert grundUebertragungWerte[] = {
    {"1", "weil der andere / leibliche Elternteil des Kindes seine Unterhaltsverpflichtung nicht mindestens zu 75% erfüllt und ich keinen Unterhaltsvorschuss erhalte."},
    {"2", "weil der andere / leibliche Elternteil des Kindes mangels finanzieller Leistungsfähigkeit nicht unterhaltspflichtig ist und ich keinen Unterhaltsvorschuss erhalte."},
    {"3", "weil der andere / leibliche Elternteil des Kindes im Ausland lebt, sein Wohnsitz / gewöhnlicher Aufenthalt nicht zu ermitteln ist oder er als Vater des Kindes amtlich nicht feststellbar ist."},
    {"4", "weil der andere / leibliche Elternteil des Kindes der Übertragung lt. Anlage K der Einkommensteuererklärung auf den Stief-/Großelternteil zugestimmt hat."},
    {"5", "weil ich als Stief-/Großelternteil das Kind in meinem Haushalt aufgenommen habe oder ich als Großelternteil gegenüber dem Kind unterhaltspflichtig bin."},
};
constexpr EnumerationParameter grundUebertragung{.werte = grundUebertragungWerte};

constexpr EnumerationParameter::Wert freibetragsteilWerte[] = {
    {"1", "Steuerklasse I oder IV: die Summe aus dem Grundfreibetrag, dem Arbeitnehmer-Pauschbetrag und dem Sonderausgaben-Pauschbetrag"},
    {"2", "Steuerklasse II: die Summe aus dem Grundfreibetrag, dem Arbeitnehmer-Pauschbetrag, dem Sonderausgaben-Pauschbetrag und dem Entlastungsbetrag für Alleinerziehende"},
    {"3", "Steuerklasse III: die Summe aus dem doppelten Grundfreibetrag, dem Arbeitnehmer-Pauschbetrag und dem Sonderausgaben-Pauschbetrag"},
    {"4", "Steuerklasse V: die Summe aus dem Arbeitnehmer-Pauschbetrag und dem Sonderausgaben-Pauschbetrag.“"},
};
constexpr EnumerationParameter freibetragsteil{.werte = freibetragsteilWerte};

// Starts at 2, so care grade 1 cannot be chosen. Stored value and text are the same here.
constexpr EnumerationParameter::Wert pflegegradWerte[] = {
    {"2", "2"},
    {"3", "3"},
    {"4", "4"},
    {"5", "5"},
};
constexpr EnumerationParameter pflegegrad{.werte = pflegegradWerte};

constexpr EnumerationParameter::Wert haushaltWerte[] = {
    {"1", "in meinem Haushalt"},
    {"2", "im eigenen/anderen Haushalt"},
};
constexpr EnumerationParameter haushalt{.werte = haushaltWerte};

// The two groups are told apart by degree or mark: a degree of 70 counts for "1" only together
// with the mark "G", while care grades 4 and 5 belong to "2".
constexpr EnumerationParameter::Wert schwereBehinderungWerte[] = {
    {"1", "Grad der Behinderung von mindestens 80 oder Grad der Behinderung von mindestens 70 und Merkzeichen \"G\""},
    {"2", "Außergewöhnlich gehbehindert / blind / taubblind / ständig hilflos (Merkzeichen \"aG\" / \"Bl\" / \"TBl\" und / oder \"H\"), schwerstpflegebedürftig (Pflegegrad 4 oder 5)"},
};
constexpr EnumerationParameter schwereBehinderung{.werte = schwereBehinderungWerte};

// Proposals: other texts are allowed too
constexpr const char* staaten[] = {
    "Afghanistan",
    "Ägypten",
    "Albanien",
    "Algerien",
    "Andorra",
    "Angola",
    "Antigua und Barbuda",
    "Äquatorialguinea",
    "Argentinien",
    "Armenien",
    "Aserbaidschan",
    "Äthiopien",
    "Australien",
    "Bahamas",
    "Bahrain",
    "Bangladesch",
    "Barbados",
    "Belgien",
    "Belize",
    "Benin",
    "Bhutan",
    "Bolivien",
    "Bosnien und Herzegowina",
    "Botsuana",
    "Brasilien",
    "Brunei Darussalam",
    "Bulgarien",
    "Burkina Faso",
    "Burundi",
    "Chile",
    "China",
    "Cookinseln",
    "Costa Rica",
    "Cote d'Ivoire",
    "Dänemark",
    "Dominica",
    "Dominikanische Republik",
    "Dschibuti",
    "Ecuador",
    "El Salvador",
    "Eritrea",
    "Estland",
    "Eswatini",
    "Fidschi",
    "Finnland",
    "Frankreich",
    "Gabun",
    "Gambia",
    "Georgien",
    "Ghana",
    "Grenada",
    "Griechenland",
    "Guatemala",
    "Guinea",
    "Guinea-Bissau",
    "Guyana",
    "Haiti",
    "Honduras",
    "Indien",
    "Indonesien",
    "Irak",
    "Iran",
    "Irland",
    "Island",
    "Israel",
    "Italien",
    "Jamaika",
    "Japan",
    "Jemen",
    "Jordanien",
    "Kambodscha",
    "Kamerun",
    "Kanada",
    "Kap Verde",
    "Kasachstan",
    "Katar",
    "Kenia",
    "Kirgisistan",
    "Kiribati",
    "Kolumbien",
    "Komoren",
    "Kongo",
    "Kongo, Demokratische Republik",
    "Korea, Demokratische Volksrepublik",
    "Korea, Republik",
    "Kosovo",
    "Kroatien",
    "Kuba",
    "Kuwait",
    "Laos",
    "Lesotho",
    "Lettland",
    "Libanon",
    "Liberia",
    "Libyen",
    "Liechtenstein",
    "Litauen",
    "Luxemburg",
    "Madagaskar",
    "Malawi",
    "Malaysia",
    "Malediven",
    "Mali",
    "Malta",
    "Marokko",
    "Marshallinseln",
    "Mauretanien",
    "Mauritius",
    "Mexiko",
    "Föderierte Staaten von Mikronesien",
    "Moldau",
    "Monaco",
    "Mongolei",
    "Montenegro",
    "Mosambik",
    "Myanmar",
    "Namibia",
    "Nauru",
    "Nepal",
    "Neuseeland",
    "Nicaragua",
    "Niederlande",
    "Niger",
    "Nigeria",
    "Niue",
    "Nordmazedonien",
    "Norwegen",
    "Oman",
    "Österreich",
    "Pakistan",
    "Palau",
    "Panama",
    "Papua-Neuguinea",
    "Paraguay",
    "Peru",
    "Philippinen",
    "Polen",
    "Portugal",
    "Ruanda",
    "Rumänien",
    "Russische Föderation",
    "Salomonen",
    "Sambia",
    "Samoa",
    "San Marino",
    "Sao Tome und Principe",
    "Saudi-Arabien",
    "Schweden",
    "Schweiz",
    "Senegal",
    "Serbien",
    "Seychellen",
    "Sierra Leone",
    "Simbabwe",
    "Singapur",
    "Slowakei",
    "Slowenien",
    "Somalia",
    "Spanien",
    "Sri Lanka",
    "St. Kitts und Nevis",
    "St. Lucia",
    "St. Vincent und die Grenadinen",
    "Südafrika",
    "Sudan",
    "Südsudan",
    "Surinam",
    "Syrien",
    "Tadschikistan",
    "Tansania",
    "Thailand",
    "Timor-Leste",
    "Togo",
    "Tonga",
    "Trinidad und Tobago",
    "Tschad",
    "Tschechische Republik",
    "Tunesien",
    "Türkei",
    "Turkmenistan",
    "Tuvalu",
    "Uganda",
    "Ukraine",
    "Ungarn",
    "Uruguay",
    "USA",
    "Usbekistan",
    "Vanuatu",
    "Vatikanstadt",
    "Venezuela",
    "Vereinigte Arabische Emirate",
    "Vereinigtes Königreich",
    "Vietnam",
    "Weißrussland",
    "Zentralafrikanische Republik",
    "Zypern",
};
// Has no separate stored values: the proposals are plain texts, and the limit of 50 characters
// leaves room for every one of them. The list is alphabetical with umlauts sorted like their base
// letters (Ägypten before Albanien), and "Föderierte Staaten von Mikronesien" stands under M.
constexpr OffeneEnumerationParameter staat{.werte = staaten, .maxLaenge = 50};
// clang-format on

} // namespace krowermaessigung
