#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"
#include "comp/wabokaz2/validation/KazErgebnisAdapter.h"
#include "comp/wabokaz2/validation/KazValidator.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Request.h"
#include "util/result_codes.h"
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
    EXPECT_EQ(defdaten.getNegativmuster(11), host.getNegativmuster(11));
}

TEST(KazErgebnisAdapter, NamesThePersonOfARepeatedGroup)
{
    KAZDaten block("");
    for (const std::int32_t person : {1, 2})
        block.addWert(KAZIdentifier("/Werbungskosten/PersonTyp", {person, 1}), std::to_string(person));
    hostsim::Request request("");
    hostsim::Result result;
    KazErgebnisAdapter ergebnis(request.getOptions(), block, krowermaessigung::getValidator2026().getMeta(), result);
    ergebnis.addFehler("", "", KAZIdentifier("/Werbungskosten/DoppeltHH/Grund", {2, 3, 1}), "");
    EXPECT_EQ(result.befunde.at(0).indexFelder, (plugin2::iface::IndexFelder{{"PersonTyp", "2"}}));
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

TEST(KazValidator, CountsEmptyGroupsTowardThatText)
{
    struct : hostsim::Result
    {
        void addFehler(const plugin2::iface::IResultEntry&) override { ++anzahl; }
        int anzahl = 0;
    } result;
    KAZDaten block("");
    block.setNutzdatenTicket(std::string(1'000'000, 'x'));
    for (std::int32_t kind = 1; kind <= 300; ++kind)
        block.addWert(KAZIdentifier("/Kinder", {kind}), "");
    hostsim::Options options;
    KazValidator schritt(krowermaessigung::getValidator2026());
    EXPECT_EQ(schritt.process(options, block, StepContext(nullptr, nullptr), result), WABO_GLOBAL_INTERNER_FEHLER);
    EXPECT_LT(result.anzahl, 200);
}

} // namespace wabo::kaz2
