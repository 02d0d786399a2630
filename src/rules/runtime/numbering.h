#pragma once

#include "rules/runtime/RuntimeController.h"

// How the entries of a repeated group are numbered and found; no rule of the application asks for it.
namespace tandorrules_53_0
{

/// Position of the last entry whose key field has the value, a number in any form of writing; invalid for none.
KAZRationalNumber getKeyPosition(const RuntimeController& controller, const Eintrag& stand,
                                 FieldReferences schluesselfeld, const std::string& schluessel);

/// Position of the section that the occurrence at hand stands in; invalid when that has no value.
KAZRationalNumber getFirstIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld);
/// Position of the occurrence at hand itself.
KAZRationalNumber getLastIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld);

/// The sections that have one of the fields or groups, each position once; there may be more. A rule that goes through
/// them counts all of them by "[*]".
KAZRationalNumber countOccurrences(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
/// Of all sections that have one of the fields or groups, whichever is at hand, one is missing between the others or
/// before them.
ConditionResult indicesHaveGap(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);
/// The same for the numbers of the forms.
ConditionResult mappedIndicesHaveGap(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);

// Rows are the entries of a group directly in a section, however deep the fields stand in them.

/// The rows with a value in one of the fields are numbered from 1 without a gap.
ConditionResult valuedIndicesConsecutive(const RuntimeController& controller, const Eintrag& stand,
                                         FieldReferences felder);
/// The row at hand has a value although the one before it has none in the first occurrence of any field.
ConditionResult rowsNotAscending(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder);

} // namespace tandorrules_53_0
