#include "hostsim/Plugin.h"

#include <dlfcn.h>

namespace hostsim
{

using namespace wabo::plugin2::iface;

namespace
{

class Registry : public IPluginRegistry
{
public:
    explicit Registry(std::vector<Registrierung>& registrierungen) : m_registrierungen(registrierungen) {}

    bool registerPluginVersion(const std::string&, const std::string&, const std::string&) override { return true; }
    bool registerServiceGetter(ServiceKind kind, const std::string& getter, const std::string& datenartVersion,
                               const PluginInformation& information) override
    {
        m_registrierungen.push_back({kind, getter, datenartVersion, information});
        return true;
    }

private:
    std::vector<Registrierung>& m_registrierungen;
};

} // namespace

Plugin::Plugin(const std::string& datei) : m_bibliothek(dlopen(datei.c_str(), RTLD_NOW | RTLD_LOCAL))
{
    if (!m_bibliothek)
        throw std::runtime_error(dlerror());
    Registry registry(m_registrierungen);
    const auto initialize = reinterpret_cast<bool (*)(IPluginRegistry*)>(getFunction("wabo_plugin2_initialize"));
    if (!initialize(&registry))
        throw std::runtime_error(datei + " refuses to start");
}

Plugin::~Plugin()
{
    dlclose(m_bibliothek);
}

void* Plugin::getFunction(const std::string& name) const
{
    void* funktion = dlsym(m_bibliothek, name.c_str());
    if (!funktion)
        throw std::runtime_error("no exported function " + name);
    return funktion;
}

const std::string& Plugin::findGetter(ServiceKind kind, const std::string& jahr) const
{
    for (const Registrierung& registrierung : m_registrierungen)
        if (registrierung.kind == kind && registrierung.information.at("Veranlagungszeitraum") == jahr)
            return registrierung.getter;
    throw std::runtime_error("no service for the year " + jahr);
}

Plugin& plugin()
{
    static Plugin* const plugin = new Plugin(PLUGIN_DATEI); // never unloaded: threads may use it until the process ends
    return *plugin;
}

} // namespace hostsim
