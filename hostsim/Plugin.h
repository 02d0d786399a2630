#pragma once

#include "host/IPluginRegistry.h"
#include "host/services.h"

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace hostsim
{

/// A service getter that the plug-in has registered.
struct Registrierung
{
    wabo::plugin2::iface::ServiceKind kind;
    std::string getter;
    std::string datenartVersion;
    wabo::plugin2::iface::PluginInformation information;
};

/// The plug-in as a host uses it: loaded by file name, asked only through its exported functions.
class Plugin
{
public:
    /// Loads and initialises the library; throws std::runtime_error when it can't.
    explicit Plugin(const std::string& datei);
    ~Plugin();
    Plugin(const Plugin&) = delete;
    Plugin& operator=(const Plugin&) = delete;

    const std::vector<Registrierung>& getRegistrierungen() const { return m_registrierungen; }

    /// The registered service of a kind for a year; throws std::runtime_error when there is none.
    template <class Service>
    std::unique_ptr<Service> createService(wabo::plugin2::iface::ServiceKind kind, const std::string& jahr) const
    {
        using Getter = Service*(wabo::plugin2::iface::IHostContext*);
        const std::string& name = findGetter(kind, jahr);
        const auto getter = reinterpret_cast<Getter*>(getFunction(name));
        std::unique_ptr<Service> service(getter(new wabo::plugin2::iface::IHostContext));
        if (!service)
            throw std::runtime_error(name + " answers no service");
        return service;
    }

    /// An exported function; throws std::runtime_error when there is none of that name.
    void* getFunction(const std::string& name) const;

private:
    const std::string& findGetter(wabo::plugin2::iface::ServiceKind kind, const std::string& jahr) const;

    void* m_bibliothek;
    std::vector<Registrierung> m_registrierungen;
};

/// The plug-in that was built beside this program.
Plugin& plugin();

} // namespace hostsim
