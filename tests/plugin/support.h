#pragma once

#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/Request.h"
#include "tests/jahre.h"
#include "util/result_codes.h"

#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>

namespace hostsim
{

using namespace wabo::plugin2::iface;

inline std::string readSample(const std::string& jahr)
{
    std::ifstream datei("samples/krowermaessigung_" + jahr + ".xml", std::ios::binary);
    std::string inhalt{std::istreambuf_iterator<char>(datei), {}};
    if (inhalt.empty())
        throw std::runtime_error("no sample of " + jahr);
    return inhalt;
}

/// The text with its first occurrence of a part replaced.
inline std::string replace(std::string text, const std::string& von, const std::string& nach)
{
    const std::size_t stelle = text.find(von);
    if (stelle == std::string::npos)
        throw std::runtime_error("nothing to replace: " + von);
    return text.replace(stelle, von.size(), nach);
}

/// One submission on its way through a service of its own.
struct Lauf
{
    explicit Lauf(const std::string& submission, const std::string& jahr = "2025")
        : request(submission),
          service(plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, jahr))
    {
        request.options.testfall = true;
    }

    int process()
    {
        Definitionsdaten defdaten;
        const int code = service->readNutzdaten(&request);
        return code == WABO_OK ? service->process(&request, &defdaten, &result) : code;
    }

    Request request;
    Result result;
    std::unique_ptr<ITandorDataProcessingService> service;
};

/// Lets the plug-in check as of a day on which the samples pass.
inline void setStichtag(const std::string& jahr)
{
    host().settings.texte[setting::TEST_DATUM] = jahr + "0615120000";
}

} // namespace hostsim
