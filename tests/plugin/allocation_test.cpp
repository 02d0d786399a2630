#include "hostsim/check.h"
#include "printengine/PrintEngine.h"
#include "tests/plugin/support.h"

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
    setStichtag("2026");
    for (long n = 0, rest = -1; rest < 0; ++n)
    {
        Lauf lauf(readSample("2026"), "2026");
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

} // namespace hostsim
