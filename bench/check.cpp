// The whole road of a submission, read and processed, beside a bare parse of the same bytes by the same parser library.
// One parse serves envelope and payload, so a ratio of 1 is the least that can be.
#include "bench/measure.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/Request.h"
#include "tests/applications/applications.h"

#include <cstdio>
#include <fstream>
#include <iterator>
#include <xercesc/util/PlatformUtils.hpp>

using namespace hostsim;
using namespace wabo::plugin2::iface;

namespace
{

std::string readSample()
{
    std::ifstream datei("samples/krowermaessigung_2026.xml", std::ios::binary);
    return {std::istreambuf_iterator<char>(datei), {}};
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

} // namespace

int main()
{
    xercesc::XMLPlatformUtils::Initialize();
    host().settings.texte[setting::TEST_DATUM] = "20260615120000";
    for (const bool largest : {false, true})
    {
        const std::string xml = largest ? applications::makeLargest(2026) : readSample();
        const int code = check(xml);
        const int repeats = largest ? 1 : 200;
        const double bare = seconds(5, repeats, [&] { parseBare(xml); });
        const double whole = seconds(5, repeats, [&] { check(xml); });
        std::printf("%s application, %zu bytes, code %d: %.2f ms, %.2f times the bare parse\n",
                    largest ? "largest" : "sample", xml.size(), code, whole / repeats * 1000, whole / bare);
    }
}
