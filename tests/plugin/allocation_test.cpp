#include "hostsim/check.h"
#include "printengine/PrintEngine.h"
#include "tests/plugin/support.h"
#include "util/conversions.h"

#include <cstdlib>
#include <functional>
#include <gtest/gtest.h>
#include <new>
#include <utility>

namespace
{

/// The allocation that fails, counted from now on; none below 0.
thread_local long fehlende = -1;

} // namespace

void* operator new(std::size_t groesse)
{
    void* speicher = fehlende >= 0 && fehlende-- == 0 ? nullptr : std::malloc(groesse > 0 ? groesse : 1);
    return speicher ? speicher : throw std::bad_alloc();
}

void* operator new(std::size_t groesse, const std::nothrow_t&) noexcept
{
    return std::malloc(groesse);
}

// The compiler takes an inlined one for a mistake.
[[gnu::noinline]] void operator delete(void* speicher) noexcept
{
    std::free(speicher);
}

[[gnu::noinline]] void operator delete(void* speicher, std::size_t) noexcept
{
    std::free(speicher);
}

namespace hostsim
{

// Each allocation of a check and a print fails once. No exception comes out, the host learns that the check has failed,
// and the submission can still be written.
TEST(Processing, SurvivesFailedAllocations)
{
    struct : IPrintEngine
    {
        int renderPdf(IProcessingRequest*, IPrintDaten*, wabo::print2::ObjectFactory&,
                      const std::map<std::string, std::string>&, const std::string&, bool, void*, bool) override
        {
            return WABO_OK;
        }
    } engine;
    // In December the release date is asked for, and a missing field needs the texts of errors.
    host().settings.texte[setting::TEST_DATUM] = "20261215120000";
    const std::string submission = replace(readSample("2026"), "<PersonTyp>1</PersonTyp>", "");
    const Kopie kopie;
    const Plugin frische(kopie.getDatei());
    // What a process makes once comes first: it takes so many allocations that some of them are enough.
    for (const long schritt : {100, 1})
        for (long n = 0, rest = -1; rest < 0; n += schritt)
        {
            Lauf lauf(submission, "2026", frische);
            Definitionsdaten defdaten;
            ASSERT_EQ(lauf.service->readNutzdaten(&lauf.request), WABO_OK);
            fehlende = n;
            const int code = lauf.service->process(&lauf.request, &defdaten, &lauf.result);
            EXPECT_EQ(istVerarbeitet(code), fehlende >= 0) << n;
            lauf.service->print(&lauf.request, &defdaten, &engine);
            rest = std::exchange(fehlende, -1);
            EXPECT_EQ(lauf.service->writeNutzdaten(&lauf.request), WABO_OK) << n;
        }
}

TEST(Processing, FailsWithoutMemoryAndSucceedsTheNextTime)
{
    Lauf lauf(readSample("2026"), "2026");
    lauf.request.options.ohneDatei = true;
    Definitionsdaten defdaten;
    printengine::PrintEngine engine;
    const std::function<int()> calls[] = {
        [&] { return lauf.service->readNutzdaten(&lauf.request); },
        [&] { return lauf.service->writeNutzdaten(&lauf.request); },
        [&] { return lauf.service->print(&lauf.request, &defdaten, &engine); },
    };
    for (const auto& call : calls)
    {
        fehlende = 0;
        const int code = call();
        fehlende = -1;
        EXPECT_EQ(code, WABO_GLOBAL_UNKNOWN);
        EXPECT_EQ(call(), WABO_OK);
    }
}

// Each allocation of a small printout fails once. Neither this printout nor the next one can be a wrong one.
TEST(Printing, FailsWithoutMemoryOrIsRight)
{
    std::string& druckvorlage = host().settings.texte[setting::DRUCKVORLAGE];
    druckvorlage = R"(<?xml version='1.0'?><waboprint>
          <fixierungen>
            <globalevariablen><variable varname='x' varstringwert='Text'/></globalevariablen>
            <ausgabe vorlageRef='x'/>
          </fixierungen>
          <formatvorlagen><vorlage id='x'>
            <HaruDruckZeile><HaruDruckText inhalt='x' xpos='20' breite='50'/></HaruDruckZeile>
          </vorlage></formatvorlagen>
        </waboprint>)";
    Lauf lauf(readSample("2026"), "2026");
    lauf.request.options.ohneDatei = true;
    ASSERT_EQ(lauf.service->readNutzdaten(&lauf.request), WABO_OK);
    Definitionsdaten defdaten;
    const auto print = [&](IPrintEngine& engine) { return lauf.service->print(&lauf.request, &defdaten, &engine); };
    printengine::PrintEngine erste;
    ASSERT_EQ(print(erste), WABO_OK);
    for (long n = 0, rest = -1; rest < 0; ++n)
    {
        printengine::PrintEngine engine;
        fehlende = n;
        const int code = print(engine);
        rest = std::exchange(fehlende, -1);
        EXPECT_TRUE(code != WABO_OK || engine.getPdf() == erste.getPdf()) << n;
        EXPECT_EQ(print(engine), WABO_OK) << n;
        EXPECT_EQ(engine.getPdf(), erste.getPdf()) << n;
    }
    druckvorlage.clear();
}

TEST(Conversions, DontCutATextWithoutMemory)
{
    fehlende = 0;
    EXPECT_THROW(wabo::util::toString(-1.234567890123e-100), std::bad_alloc);
    fehlende = -1;
}

// A static object that throws does so out of dlopen, which ends most hosts.
TEST(Loading, ThrowsNothingWithoutMemory)
{
    const Kopie kopie;
    fehlende = 0;
    void* const geladene = dlopen(kopie.getDatei().c_str(), RTLD_NOW | RTLD_LOCAL);
    EXPECT_EQ(std::exchange(fehlende, -1), 0);
    ASSERT_TRUE(geladene) << dlerror();
    dlclose(geladene);
}

} // namespace hostsim
