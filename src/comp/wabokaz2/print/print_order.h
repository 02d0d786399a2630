#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "rules/IMetaEntity.h"

namespace wabo::kaz2
{

/// Brings the repeated groups of a block into the order in which people expect them on paper. Where a field tells the
/// entries of a group apart, its value decides: the person or reason that the form names first comes first, numbers and
/// texts ascend. An entry without that value takes a free place.
void putInPrintOrder(KAZDaten& block, const tandorrules_53_0::IMetaDatenartVZApp& meta);

} // namespace wabo::kaz2
