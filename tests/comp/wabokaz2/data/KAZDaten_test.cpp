#include "comp/wabokaz2/data/KAZDaten.h"
#include "rules/RtExternalIdentifier.h"

#include <gtest/gtest.h>

namespace wabo::kaz2
{

TEST(KAZDaten, RefusesAFieldWithoutAnIndex)
{
    const tandorrules_53_0::RtExternalIdentifier ohneIndex("/Kinder/Vorname", {});
    KAZDaten block("");
    EXPECT_THROW(block.addWert(ohneIndex, "Mia"), std::invalid_argument);
    EXPECT_THROW(block.getWert(ohneIndex), std::invalid_argument);
}

} // namespace wabo::kaz2
