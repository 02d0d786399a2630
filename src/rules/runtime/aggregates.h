#pragma once

#include "rules/runtime/RuntimeController.h"
#include "rules/runtime/values/KAZDateRange.h"

#include <set>

// What a rule can compute and ask over all occurrences of fields, besides what RuntimeController has. No rule of the
// application needs it yet. A refused value makes a computed value invalid, and a missing one leaves its mark in it.
namespace tandorrules_53_0
{

KAZRationalNumber maxValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
KAZRationalNumber minValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
KAZDate latestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
KAZDate earliestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
KAZString firstString(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);

/// May be smaller when an occurrence before it has no value, or when the data end before the last entry.
KAZRationalNumber firstNumber(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
// Marked as empty when an occurrence before them has no value.
KAZDate firstDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
KAZDateRange firstDateRange(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);

KAZRationalNumber numberOfDifferentDates(const RuntimeController& controller, const Eintrag& stand,
                                         FieldReferences felder);
KAZRationalNumber numberOfDifferentNumbers(const RuntimeController& controller, const Eintrag& stand,
                                           FieldReferences felder);
KAZRationalNumber numberOfDifferentStrings(const RuntimeController& controller, const Eintrag& stand,
                                           FieldReferences felder);
KAZRationalNumber countEqualText(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                 const std::string& text);
KAZRationalNumber countEqualNumber(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                   const KAZRationalNumber& zahl);

/// Entries that the group's name means in which one of the fields has a value; the fields stand in the group.
KAZRationalNumber countGroupsWithValue(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences gruppe, FieldReferences felder);
/// The highest last index of an occurrence with a value.
KAZRationalNumber highestIndexWithValue(const RuntimeController& controller, const Eintrag& stand,
                                        FieldReferences felder);

// Of given values; 0, or no date, for none.
KAZRationalNumber maxOf(const std::set<KAZRationalNumber>& zahlen);
KAZRationalNumber minOf(const std::set<KAZRationalNumber>& zahlen);
KAZDate latestOf(const std::vector<KAZDate>& daten);
KAZDate earliestOf(const std::vector<KAZDate>& daten);

// Values of a and b, or of a and a list, that are equal: by value where the first field of a is a number, else byte by
// byte.
using Werteliste = std::set<std::string>;
ConditionResult noValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              const Werteliste& liste);
ConditionResult anyValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                               const Werteliste& liste);
ConditionResult anyValueNotInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                  const Werteliste& liste);
ConditionResult noValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                             FieldReferences b);
ConditionResult anyValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              FieldReferences b);
ConditionResult anyValueNotAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                 FieldReferences b);

} // namespace tandorrules_53_0
