#include "comp/wabokaz2/data/KAZDaten.h"
#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"
#include "hostsim/Definitionsdaten.h"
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

TEST(DefdatenSteuernummerImpl, KeepsItsAnswersAlive)
{
    const hostsim::Definitionsdaten host;
    const DefdatenSteuernummerImpl defdaten(&host);
    const auto* saarland = defdaten.getFormatierung(10);
    ASSERT_TRUE(saarland && defdaten.getFormatierung(11));
    EXPECT_EQ(saarland->getPraefix(), defdaten.getFormatierung(11)->getPraefix());
}

} // namespace wabo::kaz2
