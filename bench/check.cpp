// The whole road of a submission, read and processed, beside a bare parse of the same bytes by the same parser library.
// The envelope and the payload are parsed one after the other, so a ratio of 2 is the least that can be.
#include "bench/measure.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/Request.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/LoggerImpl.h"
#include "validators/2026/Meta_wabo_krowermaessigung_2026.h"

#include <benchmark/benchmark.h>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <xercesc/util/PlatformUtils.hpp>

using namespace hostsim;
using namespace tandorrules_53_0;
using namespace wabo::plugin2::iface;

namespace
{

/// A value that the field takes.
std::string findWert(const IMetaFeld& feld, std::int32_t index)
{
    if (const auto* werte = boost::any_cast<std::vector<std::string>>(&feld.getWert(IMetaFeld::KEY_EnumerationWerte)))
        return (*werte)[static_cast<std::size_t>(index - 1) % werte->size()];
    for (const char* wert : {"2026", "1113012345678", "67013432591", "100", "10", "1", "1.00", "01.01.2020", "202001",
                             "S", "true", "12345", "+49", "a@b.de"})
        try
        {
            feld.konvertiere(wert, nullptr, false, nullptr);
            return wert;
        }
        catch (const FormalUngueltigException&)
        {
        }
    return "x";
}

/// Fills every field of every entry that the group may have.
void fuelle(const IMetaContainer& container, std::vector<std::int32_t> indices, DatenImpl& daten)
{
    const long maximum = boost::any_cast<std::vector<long>>(container.getWert(IMetaContainer::KEY_MaxIndices)).back();
    for (std::int32_t index = 1; index <= maximum; ++index)
    {
        std::vector<std::int32_t> eintrag = indices;
        eintrag.push_back(index);
        std::vector<std::int32_t> feldIndices = eintrag;
        feldIndices.push_back(1);
        for (const auto* feld :
             boost::any_cast<MetaContainer::FelderListe>(container.getWert(IMetaContainer::KEY_FelderListe)))
        {
            const auto& eingefuegt =
                boost::any_cast<const std::string&>(feld->getWert(IMetaFeld::KEY_EingefuegtKennzeichen));
            if (eingefuegt != "J" && eingefuegt != "P")
                daten.addWert(RtExternalIdentifier(boost::any_cast<std::string>(feld->getWert(IMetaFeld::KEY_PfadName)),
                                                   feldIndices),
                              findWert(*feld, index));
        }
        for (const auto* kind :
             boost::any_cast<MetaContainer::ContainerListe>(container.getWert(IMetaContainer::KEY_ContainerListe)))
            fuelle(*kind, eintrag, daten);
    }
}

std::string readSample()
{
    std::ifstream datei("samples/krowermaessigung_2026.xml", std::ios::binary);
    return {std::istreambuf_iterator<char>(datei), {}};
}

/// The sample with a payload in which every repeated group has all entries that it may have.
std::string makeLargest()
{
    const auto& meta = wabo_krowermaessigung_2026::Meta_wabo_krowermaessigung_2026::getInstance();
    DatenImpl daten;
    for (const auto* abschnitt :
         boost::any_cast<MetaContainer::ContainerListe>(meta.getWert(IMetaDatenartVZApp::KEY_ContainerListe)))
        fuelle(*abschnitt, {}, daten);
    LoggerImpl logger;
    const auto* writer = boost::any_cast<const IXMLWriter*>(meta.getWert(IMetaDatenartVZApp::KEY_XMLWriter));
    const std::string payload = writer->write(daten, {}, nullptr, {}, logger);
    const std::string sample = readSample();
    const std::string anfang = "<Nutzdaten>";
    return sample.substr(0, sample.find(anfang) + anfang.size()) + payload + sample.substr(sample.find("</Nutzdaten>"));
}

const std::string& submission(bool largest)
{
    static const std::string sample = readSample();
    static const std::string groesste = makeLargest();
    return largest ? groesste : sample;
}

int check(const std::string& xml)
{
    static const auto service =
        plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, "2026");
    Request request(xml);
    request.options.testfall = true;
    Definitionsdaten defdaten;
    Result result;
    const int code = service->readNutzdaten(&request);
    return code == 0 ? service->process(&request, &defdaten, &result) : code;
}

void BM_BareParse(benchmark::State& state)
{
    for (auto _ : state)
        parseBare(submission(state.range(0)));
}
BENCHMARK(BM_BareParse)->Arg(0)->Arg(1);

void BM_Check(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(check(submission(state.range(0))));
}
BENCHMARK(BM_Check)->Arg(0)->Arg(1);

} // namespace

int main(int argc, char** argv)
{
    xercesc::XMLPlatformUtils::Initialize();
    host().settings.texte[setting::TEST_DATUM] = "20260615120000";
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    for (const bool largest : {false, true})
    {
        const std::string& xml = submission(largest);
        const int code = check(xml);
        const int repeats = largest ? 1 : 200;
        const double bare = seconds(5, repeats, [&] { parseBare(xml); });
        const double whole = seconds(5, repeats, [&] { check(xml); });
        std::printf("%s application, %zu bytes, code %d: %.2f times the bare parse\n", largest ? "largest" : "sample",
                    xml.size(), code, whole / bare);
    }
}
