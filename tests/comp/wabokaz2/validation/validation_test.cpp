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

TEST(DefdatenSteuernummerImpl, TellsTheHostWhatTheCheckDigitDependsOn)
{
    struct : hostsim::Definitionsdaten
    {
        std::unique_ptr<plugin2::iface::Pruefziffernverfahren> getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                                        int bezirk) const override
        {
            const bool richtig = landnummer == 11 && finanzamt == 1113 && bezirk == 123;
            return richtig ? Definitionsdaten::getPruefziffernverfahren(landnummer, finanzamt, bezirk) : nullptr;
        }
    } const host;
    EXPECT_TRUE(DefdatenSteuernummerImpl(&host).getPruefziffernverfahren(11, 1113, 123));
}

TEST(KazErgebnisAdapter, NamesThePersonOfARepeatedGroup)
{
    const std::string gruppe = "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam";
    KAZDaten block("");
    for (const std::int32_t person : {1, 2})
        block.addWert(KAZIdentifier(gruppe + "/PersonTyp", {1, 1, person, 1}), std::to_string(person));
    hostsim::Request request("");
    hostsim::Result result;
    KazErgebnisAdapter ergebnis(request.getOptions(), block, krowermaessigung::getValidator2026().getMeta(), result);
    ergebnis.addFehler("", "", KAZIdentifier(gruppe + "/Jahresbetrag/JahresbetragNeu", {1, 1, 2, 3, 1}), "");
    EXPECT_EQ(result.befunde.at(0).indexFelder, (plugin2::iface::IndexFelder{{"PersonTyp", "2"}}));
}

// Each finding has the ticket and the key values around its field: a megabyte of them would become gigabytes.
TEST(KazErgebnisAdapter, RefusesMoreTextThanAnApplicationCanGive)
{
    KAZDaten block("");
    block.addWert(KAZIdentifier("/Werbungskosten/PersonTyp", {1, 1}), std::string(1'000'000, 'x'));
    hostsim::Request request("");
    hostsim::Result result;
    KazErgebnisAdapter ergebnis(request.getOptions(), block, krowermaessigung::getValidator2026().getMeta(), result);
    const KAZIdentifier feld("/Werbungskosten/Summe", {1, 1});
    EXPECT_NO_THROW(ergebnis.addFehler("", "", feld, std::string(1'000'000, 'x')));
    EXPECT_THROW(ergebnis.addFehler("", "", feld, std::string(198'500'000, 'x')), std::length_error);
    EXPECT_EQ(ergebnis.getAnzahl(), 1);
}

TEST(KazValidator, CountsEmptyGroupsTowardTheLimitOfText)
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
