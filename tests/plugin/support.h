#pragma once

#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/Request.h"
#include "tests/jahre.h"
#include "util/result_codes.h"

#include <dlfcn.h>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>
#include <unistd.h>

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
    explicit Lauf(const std::string& submission, const std::string& jahr = "2025", const Plugin& bibliothek = plugin())
        : request(submission),
          service(bibliothek.createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, jahr))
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

/// A copy of the plug-in, which a test can load and unload. It lies beside the original, since a folder for temporary
/// files may forbid programs.
class Kopie
{
public:
    Kopie()
    {
        Dl_info bibliothek;
        if (!dladdr(plugin().getFunction("wabo_plugin2_initialize"), &bibliothek))
            throw std::runtime_error("no file of the plug-in");
        m_datei = bibliothek.dli_fname + ("." + std::to_string(getpid()));
        std::filesystem::copy_file(bibliothek.dli_fname, m_datei, std::filesystem::copy_options::overwrite_existing);
    }
    ~Kopie() { std::filesystem::remove(m_datei); }
    Kopie(const Kopie&) = delete;
    Kopie& operator=(const Kopie&) = delete;

    const std::string& getDatei() const { return m_datei; }

private:
    std::string m_datei;
};

/// Lets the plug-in check as of a day on which the samples pass.
inline void setStichtag(const std::string& jahr)
{
    host().settings.texte[setting::TEST_DATUM] = jahr + "0615120000";
}

} // namespace hostsim
