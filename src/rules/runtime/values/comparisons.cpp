/*
 * Compares two values with an operator chosen at run time and turns the outcome into a
 * ConditionResult. The functions for marked values check the marks and leave the bare comparison
 * to helpers that return a bool. For numbers, dates and date ranges a comparison that holds is
 * then weakened to FulfilledOnEmpty if an empty field could turn it. Texts know no such middle
 * way: a marked text fulfils no comparison. Operators that a kind of value lacks end in an
 * exception built by the helpers at the top.
 */
#include "rules/runtime/values/comparisons.h"

#include "rules/Regex.h"

#include <optional>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

// Only builds the error; the caller throws it.
std::runtime_error fehlerhafteCodeerzeugung(const std::string& text)
{
    return std::runtime_error("Fehlerhafte Codeerzeugung: " + text);
}

std::string unbekannt(Vergleich vergleich)
{
    return "Unbekannter Vergleichsoperator <" + std::to_string(static_cast<std::uint32_t>(vergleich)) + ">";
}

/// The error for an operator that texts and date ranges, which are equal or not, don't have.
std::runtime_error nurGleichheit(Vergleich vergleich, const std::string& werte, const std::string& mitWerten)
{
    // Callers deal with Gleich and Ungleich beforehand, so the default is left with PasstNicht and
    // numbers outside the enum.
    switch (vergleich)
    {
    case Vergleich::Groesser:
    case Vergleich::Kleiner:
    case Vergleich::GroesserGleich:
    case Vergleich::KleinerGleich:
        return fehlerhafteCodeerzeugung("Bei " + werte + " sind nur die Vergleichsoperatoren '==' und '!=' erlaubt.");
    case Vergleich::UmMehrAls10:
    case Vergleich::UmMehrAls5:
    case Vergleich::UmMehrAls2:
    case Vergleich::UmMehrAls1:
        return fehlerhafteCodeerzeugung("Aufruf eines ToleranzVergleichs mit " + mitWerten);
    default:
        return fehlerhafteCodeerzeugung(unbekannt(vergleich) + "\n");
    }
}

/// Nothing for a tolerance, and for any other operator that ordered values don't have.
template <class Wert>
std::optional<bool> compareOrdered(Vergleich vergleich, const Wert& a, const Wert& b)
{
    switch (vergleich)
    {
    case Vergleich::Groesser:
        return a > b;
    case Vergleich::Ungleich:
        return a != b;
    case Vergleich::Kleiner:
        return a < b;
    case Vergleich::Gleich:
        return a == b;
    case Vergleich::GroesserGleich:
        return a >= b;
    case Vergleich::KleinerGleich:
        return a <= b;
    default:
        return std::nullopt;
    }
}

bool compareRationals(Vergleich vergleich, const RationalNumber& a, const RationalNumber& b)
{
    // Tests whether there is an answer, not whether it is true: 3 > 5 returns false here and never
    // reaches the tolerances.
    if (const std::optional<bool> ergebnis = compareOrdered(vergleich, a, b))
        return *ergebnis;
    switch (vergleich)
    {
    case Vergleich::UmMehrAls10:
        // The distance counts in both directions, and one of exactly 10 is not enough: 20 against
        // 10 fails, 21 against 10 holds.
        return (a - b).abs() > 10;
    case Vergleich::UmMehrAls5:
        return (a - b).abs() > 5;
    case Vergleich::UmMehrAls2:
        return (a - b).abs() > 2;
    case Vergleich::UmMehrAls1:
        return (a - b).abs() > 1;
    default:
        throw fehlerhafteCodeerzeugung(unbekannt(vergleich));
    }
}

/// Of a comparison that holds: it holds only because of an empty field when the true values could turn it.
ConditionResult fulfilled(bool onEmpty)
{
    return onEmpty ? FulfilledOnEmpty : Fulfilled;
}

bool isReadable(const KAZString& text)
{
    return !text.isEmpty() && !text.isInvalid();
}

} // namespace

ConditionResult compareNumbers(Vergleich vergleich, const KAZRationalNumber& a, const KAZRationalNumber& b)
{
    if (a.isValueInvalid() || b.isValueInvalid() || a.isInvalid() || b.isInvalid())
        return NotFulfilled;
    if (!compareRationals(vergleich, a.getValue(), b.getValue()))
        return NotFulfilled;
    // The marks are read as those of a - b, in which b counts the other way round.
    const bool differenceMayBeLarger = a.mayBeLarger() || b.mayBeSmaller();
    const bool differenceMayBeSmaller = a.mayBeSmaller() || b.mayBeLarger();
    // Equality breaks as soon as the difference moves either way.
    if (vergleich == Vergleich::Gleich)
        return fulfilled(differenceMayBeLarger || differenceMayBeSmaller);
    // A comparison that holds can only be turned by a move toward the other side. 0 < 5 with a 0
    // that may be larger gives FulfilledOnEmpty, while 0 >= 0 with the same left side stays
    // Fulfilled. KleinerGleich is named because it also holds for equal values, where a < b is
    // false.
    const bool isNotGreater = vergleich == Vergleich::KleinerGleich || a < b;
    return fulfilled(isNotGreater ? differenceMayBeLarger : differenceMayBeSmaller);
}

ConditionResult compareDates(Vergleich vergleich, const KAZDate& a, const KAZDate& b)
{
    if (!compareDateValues(vergleich, a.getDate(), b.getDate()) || a.isInvalid() || b.isInvalid())
        return NotFulfilled;
    // EMPTY itself has no date and has failed above; this concerns dates that carry the mark along
    // with a value, such as the later one of EMPTY and a real date.
    return fulfilled(a.isEmpty() || b.isEmpty());
}

ConditionResult compareDateRanges(Vergleich vergleich, const KAZDateRange& a, const KAZDateRange& b)
{
    if (!compareDateRangeValues(vergleich, a, b) || a.isInvalid() || b.isInvalid())
        return NotFulfilled;
    return fulfilled(a.isEmpty() || b.isEmpty());
}

ConditionResult compareStrings(Vergleich vergleich, const KAZString& a, std::string_view b)
{
    return isReadable(a) ? compareTextValues(vergleich, a.getValue(), b) : NotFulfilled;
}

ConditionResult compareStrings(Vergleich vergleich, std::string_view a, const KAZString& b)
{
    return isReadable(b) ? compareTextValues(vergleich, a, b.getValue()) : NotFulfilled;
}

ConditionResult compareStrings(Vergleich vergleich, const KAZString& a, const KAZString& b)
{
    // Checks b here and leaves a to the overload for a plain right side.
    return isReadable(b) ? compareStrings(vergleich, a, b.getValue()) : NotFulfilled;
}

ConditionResult compareTextValues(Vergleich vergleich, std::string_view a, std::string_view b)
{
    return compareTexts(vergleich, a, b) ? Fulfilled : NotFulfilled;
}

ConditionResult matchesPattern(Vergleich vergleich, const KAZString& text, const std::string& pattern)
{
    // A missing text fulfils neither the match nor PasstNicht.
    if (!text.hasValue())
        return NotFulfilled;
    const bool matches = getRegex(pattern).matches(text.getValue());
    // Any operator other than PasstNicht asks for a match. With PasstNicht the right side is
    // false, so only a text that doesn't match gives Fulfilled.
    return matches == (vergleich != Vergleich::PasstNicht) ? Fulfilled : NotFulfilled;
}

bool compareDateValues(Vergleich vergleich, const Zeitpunkt& a, const Zeitpunkt& b)
{
    // Must come first, or Ungleich would hold between a date and a missing one.
    if (a.is_not_a_date_time() || b.is_not_a_date_time())
        return false;
    if (const std::optional<bool> ergebnis = compareOrdered(vergleich, a, b))
        return *ergebnis;
    throw fehlerhafteCodeerzeugung(unbekannt(vergleich) + "\n");
}

bool compareDateRangeValues(Vergleich vergleich, const KAZDateRange& a, const KAZDateRange& b)
{
    const bool start = compareDateValues(vergleich, a.getStart(), b.getStart());
    const bool end = compareDateValues(vergleich, a.getEnd(), b.getEnd());
    // One differing end makes ranges unequal, but equality needs both. A missing time makes its
    // half false, so Ungleich can still hold through the other half.
    if (vergleich == Vergleich::Ungleich)
        return start || end;
    if (vergleich == Vergleich::Gleich)
        return start && end;
    throw nurGleichheit(vergleich, "Date-Ranges", "Date-Ranges");
}

bool compareTexts(Vergleich vergleich, std::string_view a, std::string_view b)
{
    // Without this, Ungleich would hold between "A" and an empty text.
    if (a.empty() || b.empty())
        return false;
    if (vergleich == Vergleich::Ungleich)
        return a != b;
    if (vergleich == Vergleich::Gleich)
        return a == b;
    throw nurGleichheit(vergleich, "Strings", "Stringparametern");
}

} // namespace tandorrules_53_0
