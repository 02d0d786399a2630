#pragma once

#include "rules/runtime/MainValidatorController.h"
#include "rules/runtime/aggregates.h"
#include "rules/runtime/date_range_fields.h"
#include "rules/runtime/numbering.h"
#include "rules/runtime/value_conditions.h"
#include "rules/runtime/values/comparisons.h"
#include "rules/runtime/values/value_utilities.h"

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

// The words that conditions of rules are written with:
//
//     allHaveValue("Beginn", "Ende") && getDate("Ende") < getDate("Beginn")
//
// A function over fields or over values becomes a word by a line in the lists below, those that rules use first.
//
// A name is the unique name of a field or the path of a group. A repeated group that the rule goes through stands for
// its entry at hand, any other one for all its entries. Brackets behind its name in a path make it stand for all
// ("/Garten[*]/Beet"), for the one with a key ("/Garten[='Nord']/Beet") or for the one at a position
// ("/Garten[2]/Beet[3]/Flaeche"). "Land->Gen" is the text that the field's format has for the value in that category.
// An expression knows names only. A rule set binds it to a data kind, which fails for a wrong name; what that yields is
// constant and shared.
namespace tandorrules_53_0::regeln
{

struct Bedingung;

/// The name of a field or group; with a condition, only the entries count for which it holds.
struct Name
{
    template <std::convertible_to<std::string> Text>
    Name(const Text& name) : name(name)
    {
    }
    Name(const std::string& name, const Bedingung& bedingung);

    std::string name;
    std::shared_ptr<const Bedingung> bedingung;
};

/// What a rule writes where a function takes a Parameter: names for fields, anything else as it is.
template <class Parameter>
using Angabe = std::conditional_t<std::same_as<Parameter, FieldReferences>, std::vector<Name>,
                                  std::conditional_t<std::same_as<Parameter, FieldReference>, std::string, Parameter>>;

/// Resolves the names of one rule.
class Regelbindung
{
public:
    /// The rule goes through the entries of the group and of its parents. The condition of a name is bound to the
    /// entries that the name means, inside the binding of the rule.
    Regelbindung(const Elementverzeichnis& elemente, const Wiederholgruppe& gruppe, Regelbindung* aussen = nullptr)
        : m_elemente(elemente), m_gruppe(gruppe), m_aussen(aussen)
    {
    }

    /// Throws std::invalid_argument for an empty list, and for what a word of that kind (Wort::art) can't read.
    std::vector<FieldReference> getFelder(const std::vector<Name>& namen, const char* art = "");
    /// Throws std::invalid_argument for a name that means several occurrences too.
    FieldReference getFeld(const std::string& name, const char* art = "");
    template <class Parameter>
    auto bind(const Angabe<Parameter>& angabe, const char* art)
    {
        if constexpr (std::same_as<Parameter, FieldReferences>)
            return getFelder(angabe, art);
        else if constexpr (std::same_as<Parameter, FieldReference>)
            return getFeld(angabe, art);
        else
            return angabe;
    }

    const IMetaDataValidierung& getMeta() const { return m_elemente.getMeta(); }
    /// Of the entry where the rule stands. Throws std::invalid_argument outside of the condition of a name, and where
    /// the name means just that entry.
    Regelbindung getAussen() const;
    /// For what must not be asked before all entries are at hand.
    void brauchtAlles();
    /// Depth of the innermost entry at hand that was needed since the last call.
    std::size_t takeTiefe() { return std::exchange(m_tiefe, 0); }

private:
    const Elementverzeichnis& m_elemente;
    const Wiederholgruppe& m_gruppe;
    Regelbindung* m_aussen;
    bool m_istEintragVonAussen = false;
    std::size_t m_tiefe = 0;
};

/// The entry at which an expression is asked. In the condition of a name, the rule stands at the outer one.
struct Stand
{
    Stand(const Eintrag& eintrag, const Eintrag* aussen = nullptr) : eintrag(eintrag), aussen(aussen) {}
    operator const Eintrag&() const { return eintrag; }

    const Eintrag& eintrag;
    const Eintrag* aussen;
};

/// A bound expression.
template <class T>
using Auswertung = std::function<T(const MainValidatorController&, const Stand&)>;

/// What C++ would take for a whole number all the same.
template <class T>
concept KeineGanzeZahl = std::floating_point<T> || std::same_as<T, char> || std::same_as<T, bool>;

/// An expression with a value of type T.
template <class T>
class Ausdruck
{
public:
    using Binder = std::function<Auswertung<T>(Regelbindung&)>;

    explicit Ausdruck(Binder binder) : m_binder(std::make_shared<const Binder>(std::move(binder))) {}
    explicit Ausdruck(const T& wert)
        : Ausdruck(
              [wert](Regelbindung&) { return [wert](const MainValidatorController&, const Eintrag&) { return wert; }; })
    {
    }
    Ausdruck(std::int64_t zahl) requires std::same_as<T, KAZRationalNumber> : Ausdruck(T(zahl)) {}
    Ausdruck(KeineGanzeZahl auto) = delete; // write decimals as 0.38_exakt
    Ausdruck(std::convertible_to<std::string> auto text) requires std::same_as<T, KAZString> : Ausdruck(T(text)) {}

    Auswertung<T> bind(Regelbindung& bindung) const { return (*m_binder)(bindung); }

private:
    std::shared_ptr<const Binder> m_binder; // Tables copy their rows.
};

using Zahl = Ausdruck<KAZRationalNumber>;
using Datum = Ausdruck<KAZDate>;
using Text = Ausdruck<KAZString>;
using Datumsbereich = Ausdruck<KAZDateRange>;

/// A condition: parts that must all hold. A rule checks each part as soon as it stands at the innermost entry that the
/// part looks at, and goes on to the entries of a list in there only when it holds.
struct Bedingung
{
    Bedingung(Ausdruck<bool> teil) : teile{std::move(teil)} {}

    std::vector<Ausdruck<bool>> teile;
};

/// Of all entries that the name means, those for which the condition holds:
///
///     sum(where("Betrag", getNumber("Jahr") == getVZ()))
inline Name where(const std::string& name, const Bedingung& bedingung)
{
    return {name, bedingung};
}
/// In such a condition, the value at the entry where the rule stands. A rule compares that one with all of the list by
///
///     countWithValue(where("/Garten/Beet[*]", getDate("Gemessen") > outer(getDate("Gemessen"))))
template <class T>
Ausdruck<T> outer(const Ausdruck<T>& ausdruck)
{
    return Ausdruck<T>([=](Regelbindung& bindung) -> Auswertung<T> {
        Regelbindung aussen = bindung.getAussen();
        return [wert = ausdruck.bind(aussen)](const MainValidatorController& controller, const Stand& stand) {
            return wert(controller, *stand.aussen);
        };
    });
}

Bedingung operator&&(Bedingung a, const Bedingung& b);
Bedingung operator||(const Bedingung& a, const Bedingung& b);

/// A condition holds or not; whether empty fields are the reason makes no difference to a rule.
inline bool alsErgebnis(ConditionResult ergebnis)
{
    return ergebnis != ConditionResult::NotFulfilled;
}
template <class T>
T alsErgebnis(T wert)
{
    return wert;
}

/// What the operation makes of the arguments' values: compute(getQuarter, getDate("Beginn")).
template <class Operation, class... T>
auto compute(Operation operation, const Ausdruck<T>&... argumente)
{
    using Ergebnis = decltype(alsErgebnis(std::invoke(operation, std::declval<const T&>()...)));
    return Ausdruck<Ergebnis>([=](Regelbindung& bindung) -> Auswertung<Ergebnis> {
        return [operation, ... argument = argumente.bind(bindung)](const MainValidatorController& controller,
                                                                   const Stand& stand) {
            return alsErgebnis(std::invoke(operation, argument(controller, stand)...));
        };
    });
}

/// A function over fields as a word: called with their names, and with whatever else the function takes.
template <class Funktion, class... Parameter>
struct Wort
{
    Funktion funktion;
    /// What it reads: "Zahl", "Datum", "Text", or "Feld" for any of them. Groups have no value; empty takes them too.
    const char* art = "";

    auto operator()(const Angabe<Parameter>&... angaben) const
    {
        using Ergebnis =
            decltype(alsErgebnis(std::invoke(funktion, std::declval<const RuntimeController&>(),
                                             std::declval<const Eintrag&>(), std::declval<const Parameter&>()...)));
        return Ausdruck<Ergebnis>([=, funktion = funktion, art = art](Regelbindung& bindung) -> Auswertung<Ergebnis> {
            return [funktion, ... argument = bindung.bind<Parameter>(angaben, art)](
                       const MainValidatorController& controller, const Eintrag& stand) {
                return alsErgebnis(std::invoke(funktion, controller, stand, argument...));
            };
        });
    }
    /// Any number of fields and groups: allEmpty("Beginn", "Ende").
    template <std::convertible_to<Name>... Namen>
    requires std::same_as<Wort, regeln::Wort<Funktion, FieldReferences>>
    auto operator()(const Namen&... namen) const { return (*this)(std::vector<Name>{namen...}); }
};
template <class Wert, class... P>
Wort(Wert (*)(const RuntimeController&, const Eintrag&, P...), const char* = "")
    -> Wort<Wert (*)(const RuntimeController&, const Eintrag&, P...), std::remove_cvref_t<P>...>;
template <class Wert, class... P>
Wort(Wert (RuntimeController::*)(const Eintrag&, P...) const, const char* = "")
    -> Wort<Wert (RuntimeController::*)(const Eintrag&, P...) const, std::remove_cvref_t<P>...>;

/// What the controller answers wherever the rule stands.
template <class T, class Klasse>
Ausdruck<T> ask(T (Klasse::*funktion)() const)
{
    return Ausdruck<T>([=](Regelbindung&) {
        return [=](const MainValidatorController& controller, const Eintrag&) { return (controller.*funktion)(); };
    });
}

/// A function over values as a word: getYear(getDate("Beginn")).
template <class Wert, class... Parameter>
struct Wertwort
{
    Wert (*funktion)(Parameter...);

    auto operator()(const Ausdruck<std::remove_cvref_t<Parameter>>&... werte) const
    {
        return compute(funktion, werte...);
    }
};

template <DatePart einheit>
KAZRationalNumber getPart(const KAZDate& datum)
{
    return KAZRationalNumber(datum, einheit);
}
template <DatePart einheit>
KAZDate shift(const KAZDate& datum, const KAZRationalNumber& anzahl)
{
    return KAZDate(datum, anzahl, einheit);
}
template <DatePart einheit>
KAZRationalNumber count(const KAZDate& a, const KAZDate& b)
{
    return KAZRationalNumber(a, b, einheit);
}

// No comparison with an empty date or text holds, nor any with an invalid value; "!=" is no exception.
Bedingung vergleiche(Vergleich vergleich, const Zahl& a, const Zahl& b);
Bedingung vergleiche(Vergleich vergleich, const Datum& a, const Datum& b);
Bedingung vergleiche(Vergleich vergleich, const Text& a, const Text& b);
Bedingung vergleiche(Vergleich vergleich, const Datumsbereich& a, const Datumsbereich& b);

/// Texts and date ranges are equal or not.
template <class T>
concept Geordnet = std::same_as<T, KAZRationalNumber> || std::same_as<T, KAZDate>;

/// The other side of a comparison, which may be a plain number or text: getNumber("Anzahl") > 5.
template <class T>
using Gegenwert = std::type_identity_t<Ausdruck<T>>;

// clang-format off
template <class T> Bedingung operator==(const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::Gleich, a, b); }
template <class T> Bedingung operator!=(const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::Ungleich, a, b); }
template <Geordnet T> Bedingung operator< (const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::Kleiner, a, b); }
template <Geordnet T> Bedingung operator> (const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::Groesser, a, b); }
template <Geordnet T> Bedingung operator<=(const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::KleinerGleich, a, b); }
template <Geordnet T> Bedingung operator>=(const Ausdruck<T>& a, const Gegenwert<T>& b) { return vergleiche(Vergleich::GroesserGleich, a, b); }

// Exact.
inline Zahl operator+(const Zahl& a, const Zahl& b) { return compute(&KAZRationalNumber::add, a, b); }
inline Zahl operator-(const Zahl& a, const Zahl& b) { return compute(&KAZRationalNumber::subtract, a, b); }
inline Zahl operator*(const Zahl& a, const Zahl& b) { return compute(&KAZRationalNumber::multiply, a, b); }
inline Zahl operator/(const Zahl& a, const Zahl& b) { return compute(&KAZRationalNumber::divide, a, b); }
/// 0.38_exakt; of an exponent, the "e" would be passed over.
template <char... zeichen> requires((zeichen < 'A') && ...)
Zahl operator""_exakt() { return Zahl(KAZRationalNumber(std::string{zeichen...})); }
/// In either direction, exactly n not included.
inline Bedingung differsByMore(const Zahl& a, const Zahl& b, const Zahl& n) { return compute(&KAZRationalNumber::abs, a - b) > n; }
// clang-format on

/// Toward plus infinity.
Zahl roundUp(const Zahl& zahl, int kommastellen);

// clang-format off
// Of one occurrence of a field.
inline constexpr Wort getNumber{&RuntimeController::getNumber, "Zahl"};
inline constexpr Wort getDate{&RuntimeController::getDate, "Datum"};
inline constexpr Wort getString{&RuntimeController::getString, "Text"};
inline constexpr Wort digitsToNumber{&RuntimeController::digitsToNumber, "Text"};

// Of all occurrences of all the fields and groups given. Of a list that the rule doesn't go through, allHaveValue,
// anyEmpty and partlyFilled ask all entries that there can be, which are hardly ever all filled; the other words ask
// those that the data have. Whether one of these lacks a value:
//
//     anyHasValue(where("/Garten/Beet", allEmpty("Flaeche")))
//
inline constexpr Wort allHaveValue{&RuntimeController::allHaveValue};
inline constexpr Wort allEmpty{&RuntimeController::allEmpty};
inline constexpr Wort anyHasValue{&RuntimeController::anyHasValue};
inline constexpr Wort anyEmpty{&RuntimeController::anyEmpty};
inline constexpr Wort partlyFilled{&RuntimeController::partlyFilled};
inline constexpr Wort moreThanOneHasValue{&RuntimeController::moreThanOneHasValue};
inline constexpr Wort notExactlyOneHasValue{&RuntimeController::notExactlyOneHasValue};
inline constexpr Wort hasDuplicateValues{&RuntimeController::hasDuplicateValues, "Feld"};
inline constexpr Wort occurrenceExists{&RuntimeController::anyHasValue};
inline constexpr Wort occurrenceMissing{&RuntimeController::occurrenceMissing};
inline constexpr Wort sum{&RuntimeController::sum, "Zahl"};
inline constexpr Wort countWithValue{&RuntimeController::countWithValue};

// Of what other words answer; a line makes a word of a function of value_utilities.h too.
inline constexpr Wertwort getYear{getPart<DatePart::Jahr>};
inline constexpr Wertwort getMonth{getPart<DatePart::Monat>};
/// The last day of a month stays the last one.
inline constexpr Wertwort addYears{shift<DatePart::Jahr>};
inline Datum getRunDate() { return ask(&MainValidatorController::getRunDate); }
// clang-format on

/// 1 January of the assessment year.
Datum getModelDate();
/// The assessment year.
Zahl getVZ();

/// Of two fields of the same group, entry by entry. Only the first one can have brackets; the other follows it.
Zahl sumOfProducts(const Name& a, const std::string& b);
/// What the caller's condition of that name says about the field.
Bedingung checkApplikationsbedingung(const std::string& name, const std::string& feld);

// No rule uses the words from here on, yet.

// clang-format off
/// With the time of day.
inline Datum getRunDateTime() { return ask(&MainValidatorController::getRunDateTime); }
/// Numbered forms in the data.
inline Zahl getRootCount() { return ask(&MainValidatorController::getRootCount); }
/// For the first condition of a rule that compares sections of numbered forms.
inline Bedingung canEvaluateRule() { return ask(&MainValidatorController::canEvaluateRule); }

// Of what other words answer.
inline constexpr Wertwort getDay{getPart<DatePart::Tag>};
inline constexpr Wertwort getHour{getPart<DatePart::Stunde>};
inline constexpr Wertwort getMinute{getPart<DatePart::Minute>};
inline constexpr Wertwort getSecond{getPart<DatePart::Sekunde>};
inline constexpr Wertwort addMonths{shift<DatePart::Monat>};
inline constexpr Wertwort addDays{shift<DatePart::Tag>};
inline constexpr Wertwort addHours{shift<DatePart::Stunde>};
inline constexpr Wertwort addMinutes{shift<DatePart::Minute>};
inline constexpr Wertwort addSeconds{shift<DatePart::Sekunde>};
/// Whole units from one date to another, negative when that is earlier.
inline constexpr Wertwort yearsBetween{count<DatePart::Jahr>};
inline constexpr Wertwort monthsBetween{count<DatePart::Monat>};
inline constexpr Wertwort daysBetween{count<DatePart::Tag>};
inline constexpr Wertwort hoursBetween{count<DatePart::Stunde>};
inline constexpr Wertwort minutesBetween{count<DatePart::Minute>};
inline constexpr Wertwort secondsBetween{count<DatePart::Sekunde>};

// Of one occurrence of a field.
inline constexpr Wort numberIsOneOf{tandorrules_53_0::numberIsOneOf, "Zahl"};
inline constexpr Wort numberIsNoneOf{tandorrules_53_0::numberIsNoneOf, "Zahl"};
inline constexpr Wort stringIsOneOf{tandorrules_53_0::stringIsOneOf, "Text"};
inline constexpr Wort stringIsNoneOf{tandorrules_53_0::stringIsNoneOf, "Text"};
inline constexpr Wort isAllowedValue{tandorrules_53_0::isAllowedValue, "Text"};
inline constexpr Wort isValidPredefined{tandorrules_53_0::isValidPredefined, "Text"};
inline constexpr Wort isInvalidPredefined{tandorrules_53_0::isInvalidPredefined, "Text"};
inline constexpr Wort getFirstIndex{tandorrules_53_0::getFirstIndex};
inline constexpr Wort getLastIndex{tandorrules_53_0::getLastIndex};
inline constexpr Wort getDateRange{tandorrules_53_0::getDateRange};
inline constexpr Wort constructDateRange{tandorrules_53_0::constructDateRange, "Datum"};

// Of all occurrences of all the fields and groups given.
inline constexpr Wort countEqualText{tandorrules_53_0::countEqualText, "Feld"};
inline constexpr Wort countEqualNumber{tandorrules_53_0::countEqualNumber, "Zahl"};
inline constexpr Wort countGroupsWithValue{tandorrules_53_0::countGroupsWithValue};
inline constexpr Wort numberOfDifferentDates{tandorrules_53_0::numberOfDifferentDates, "Datum"};
inline constexpr Wort numberOfDifferentNumbers{tandorrules_53_0::numberOfDifferentNumbers, "Zahl"};
inline constexpr Wort numberOfDifferentStrings{tandorrules_53_0::numberOfDifferentStrings, "Text"};
inline constexpr Wort highestIndexWithValue{tandorrules_53_0::highestIndexWithValue};
inline constexpr Wort maxValue{tandorrules_53_0::maxValue, "Zahl"};
inline constexpr Wort minValue{tandorrules_53_0::minValue, "Zahl"};
inline constexpr Wort latestDate{tandorrules_53_0::latestDate, "Datum"};
inline constexpr Wort earliestDate{tandorrules_53_0::earliestDate, "Datum"};
inline constexpr Wort firstNumber{tandorrules_53_0::firstNumber, "Zahl"};
inline constexpr Wort firstDate{tandorrules_53_0::firstDate, "Datum"};
inline constexpr Wort firstString{tandorrules_53_0::firstString, "Text"};
inline constexpr Wort firstDateRange{tandorrules_53_0::firstDateRange};
inline constexpr Wort dateRangeOverlaps{tandorrules_53_0::dateRangeOverlaps};
inline constexpr Wort rangesOverlapEachOther{tandorrules_53_0::rangesOverlapEachOther};
inline constexpr Wort noValueInList{tandorrules_53_0::noValueInList, "Feld"};
inline constexpr Wort anyValueInList{tandorrules_53_0::anyValueInList, "Feld"};
inline constexpr Wort anyValueNotInList{tandorrules_53_0::anyValueNotInList, "Feld"};
inline constexpr Wort noValueAmong{tandorrules_53_0::noValueAmong, "Feld"};
inline constexpr Wort anyValueAmong{tandorrules_53_0::anyValueAmong, "Feld"};
inline constexpr Wort anyValueNotAmong{tandorrules_53_0::anyValueNotAmong, "Feld"};

// Of the sections or rows that have one of the fields and groups, by their positions; numbering.h tells more.
inline constexpr Wort getKeyPosition{tandorrules_53_0::getKeyPosition};
inline constexpr Wort countOccurrences{tandorrules_53_0::countOccurrences};
inline constexpr Wort indicesHaveGap{tandorrules_53_0::indicesHaveGap};
inline constexpr Wort mappedIndicesHaveGap{tandorrules_53_0::mappedIndicesHaveGap};
inline constexpr Wort valuedIndicesConsecutive{tandorrules_53_0::valuedIndicesConsecutive};
inline constexpr Wort rowsNotAscending{tandorrules_53_0::rowsNotAscending};
// clang-format on

} // namespace tandorrules_53_0::regeln
