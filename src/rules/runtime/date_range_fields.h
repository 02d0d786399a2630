#pragma once

#include "rules/runtime/RuntimeController.h"
#include "rules/runtime/values/KAZDateRange.h"

// Fields that hold a start and an end; the application has none.
namespace tandorrules_53_0
{

/// Without value and marks for a field of another format. Throws std::invalid_argument for texts that are no dates.
KAZDateRange getDateRange(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld);
KAZDateRange getDateRange(const RuntimeController& controller, const Vorkommen& vorkommen);
/// From the date in one field to the date in another. Throws std::invalid_argument for a field of another format.
KAZDateRange constructDateRange(const RuntimeController& controller, const Eintrag& stand, const FieldReference& start,
                                const FieldReference& ende);
KAZDate rangeStart(const KAZDateRange& bereich);
KAZDate rangeEnd(const KAZDateRange& bereich);

/// The first occurrence of the field shares a day with one of the others.
ConditionResult dateRangeOverlaps(const RuntimeController& controller, const Eintrag& stand, FieldReferences feld,
                                  FieldReferences andere);
ConditionResult rangesOverlapEachOther(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences felder);

} // namespace tandorrules_53_0
