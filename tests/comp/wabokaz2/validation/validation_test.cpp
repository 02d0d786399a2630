#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"
#include "comp/wabokaz2/validation/KazErgebnisAdapter.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Request.h"
#include "validators/jahrgaenge.h"

#include <gtest/gtest.h>

namespace wabo::kaz2
{

TEST(DefdatenSteuernummerImpl, KeepsItsAnswersAlive)
{
    const hostsim::Definitionsdaten host;
    const DefdatenSteuernummerImpl defdaten(&host);
    const auto* saarland = defdaten.getFormatierung(10);
    ASSERT_TRUE(saarland && defdaten.getFormatierung(11));
    EXPECT_EQ(saarland->getPraefix(), defdaten.getFormatierung(11)->getPraefix());
}

// Each finding has the ticket and the key values around its field: a megabyte of them would become gigabytes.
TEST(KazErgebnisAdapter, RefusesMoreTextThanAnApplicationCanGive)
{
    const KAZDaten block("");
    hostsim::Request request("");
    hostsim::Result result;
    KazErgebnisAdapter ergebnis(request.getOptions(), block, krowermaessigung::getValidator2026().getMeta(), result);
    const KAZIdentifier feld("/Kinder", {1});
    EXPECT_NO_THROW(ergebnis.addFehler("", "", feld, std::string(1'000'000, 'x')));
    EXPECT_THROW(ergebnis.addFehler("", "", feld, std::string(200'000'000, 'x')), std::length_error);
    EXPECT_EQ(ergebnis.getAnzahl(), 1);
}

} // namespace wabo::kaz2
