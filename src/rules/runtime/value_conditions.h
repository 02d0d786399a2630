#pragma once

#include "rules/runtime/RuntimeController.h"

#include <set>
#include <vector>

// Conditions on one value; no rule of the application needs them.
namespace tandorrules_53_0
{

ConditionResult isSet(const KAZValue& wert);
ConditionResult isNotSet(const KAZValue& wert);

// Whether the value of a field is in a list. None holds for a field without value; a number that is uncertain itself
// equals none.
ConditionResult numberIsOneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                              const std::set<KAZRationalNumber>& liste);
ConditionResult numberIsNoneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::set<KAZRationalNumber>& liste);
ConditionResult stringIsOneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                              const std::set<KAZString>& liste);
ConditionResult stringIsNoneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::set<KAZString>& liste);

/// The value is one of those that the table of the field's format has for the categories.
ConditionResult isAllowedValue(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::vector<KAZString>& kategorien);

// Whether the value is one of a predefined type, "IDNr" for example. Neither holds for a field without value.
ConditionResult isValidPredefined(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                                  const char* typname);
ConditionResult isInvalidPredefined(const RuntimeController& controller, const Eintrag& stand,
                                    const FieldReference& feld, const char* typname);

} // namespace tandorrules_53_0
