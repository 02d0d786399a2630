#include "comp/wabokaz2/data/KAZDaten.h"
#include "hostsim/Host.h"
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

TEST(KAZDaten, LogsNoValue)
{
    KAZDaten block("");
    block.addWert(KAZIdentifier("/Kinder/Vorname", {2, 1}), "Mia");
    hostsim::Log& log = hostsim::host().log;
    log.keepFrom(plugin2::iface::LOG_ABLAUF);
    block.dump();
    log.keepFrom(plugin2::iface::LOG_FEHLER + 1);
    EXPECT_EQ(log.take().back().second, "KAZDaten  /Kinder/Vorname (2, 1), Usb: -2, Index Lieferung: DEFAULT");
}

} // namespace wabo::kaz2
