#pragma once

#include "rules/runtime/values/ConditionResult.h"
#include "rules/runtime/values/KAZDate.h"
#include "rules/runtime/values/KAZDateRange.h"
#include "rules/runtime/values/KAZRationalNumber.h"
#include "rules/runtime/values/KAZString.h"

#include <cstdint>
#include <string>
#include <string_view>

// Comparisons of two values, as rules ask for them. None holds for an invalid value. An operator that a kind of value
// does not have throws std::runtime_error.
namespace tandorrules_53_0
{

/// How two values are compared; tolerances compare strictly.
enum class Vergleich : std::uint32_t
{
    Groesser = 0,
    Ungleich = 1,
    Kleiner = 2,
    Gleich = 3,
    GroesserGleich = 4,
    KleinerGleich = 5,
    UmMehrAls10 = 8,
    UmMehrAls5 = 9,
    UmMehrAls2 = 10,
    UmMehrAls1 = 11,
    PasstNicht = 12,
};

ConditionResult compareNumbers(Vergleich vergleich, const KAZRationalNumber& a, const KAZRationalNumber& b);
ConditionResult compareDates(Vergleich vergleich, const KAZDate& a, const KAZDate& b);
ConditionResult compareDateRanges(Vergleich vergleich, const KAZDateRange& a, const KAZDateRange& b);

// Texts are equal or not, byte by byte; no comparison with an empty text holds.
ConditionResult compareStrings(Vergleich vergleich, const KAZString& a, std::string_view b);
ConditionResult compareStrings(Vergleich vergleich, std::string_view a, const KAZString& b);
ConditionResult compareStrings(Vergleich vergleich, const KAZString& a, const KAZString& b);
ConditionResult compareTextValues(Vergleich vergleich, std::string_view a, std::string_view b);
/// Whether the whole text fits; with PasstNicht, whether it doesn't.
ConditionResult matchesPattern(Vergleich vergleich, const KAZString& text, const std::string& pattern);

/// No comparison with a date without value holds.
bool compareDateValues(Vergleich vergleich, const Zeitpunkt& a, const Zeitpunkt& b);
bool compareDateRangeValues(Vergleich vergleich, const KAZDateRange& a, const KAZDateRange& b);
bool compareTexts(Vergleich vergleich, std::string_view a, std::string_view b);

} // namespace tandorrules_53_0
