#pragma once

#include "host/IDefdatenProvider.h"
#include "host/IHostContext.h"
#include "host/IPrintEngine.h"
#include "host/IProcessingRequest.h"
#include "host/IProcessingResult.h"

#include <cstdint>
#include <string>

// The services that a plug-in offers. Their getters are exports, registered by name; a getter takes a host context of
// its own and answers a service that the host deletes, or null. No operation throws. From loading to printing, in a
// process that has initialised Xerces-C and exports the function in factories.h; its log service hears the reasons
// behind the codes of util/result_codes.h:
//
//     void* plugin = dlopen("krowermaessigung.so", RTLD_NOW);
//     reinterpret_cast<bool (*)(IPluginRegistry*)>(dlsym(plugin, "wabo_plugin2_initialize"))(&registry);
//     // Now the registry knows the name of the getter for DataProcessing and the year.
//     using Getter = ITandorDataProcessingService* (*)(IHostContext*);
//     const auto getService = reinterpret_cast<Getter>(dlsym(plugin, getterName.c_str()));
//     const std::unique_ptr<ITandorDataProcessingService> service(getService(new IHostContext));
//     if (service->readNutzdaten(&request) != WABO_OK)
//         return;
//     service->process(&request, &defdaten, &result); // fills the result
//     service->print(&request, &defdaten, &printEngine);
//
// The host writes the classes of request, defdaten and result; hostsim/Request.h and hostsim/Definitionsdaten.h are
// models for them. They stay the host's, and none may be null. Reading leaves objects of the plug-in with the request,
// so requests and services go before the library is unloaded. Threads may share a service, but not a request. The
// process may end while they are inside a call.
namespace wabo::plugin2::iface
{

/// What all services have: the context that their getter was given.
class IPluginService
{
public:
    virtual ~IPluginService() = default;

    virtual const IHostContext* getContext() const = 0;
    virtual IHostContext* getContext() = 0;
};

/// Works on submissions of one data kind and year. Every operation answers a result code, 0 for success.
class ITandorDataProcessingService : public IPluginService
{
public:
    /// Leaves the submission's data with the request; all other operations need them.
    virtual int readNutzdaten(IProcessingRequest* request) = 0;
    virtual int unsupported() = 0;
    /// Gives the request the data blocks as XML. After process they have the tax office in the payload: they are for
    /// sending then, and process refuses them as a new submission.
    virtual int writeNutzdaten(IProcessingRequest* request) = 0;
    /// Adds its findings to the result. WABO_GLOBAL_PRUEF_FEHLER stands for errors among them, WABO_GLOBAL_HINWEISE for
    /// hints alone; with any other code but 0 the check has ended early. The same request can be processed again.
    virtual int process(IProcessingRequest* request, IDefdatenProvider* defdaten, IProcessingResult* result) = 0;
    /// Prints what was read, whatever process has found.
    virtual int print(IProcessingRequest* request, IDefdatenProvider* defdaten, IPrintEngine* engine) = 0;
};

/// Properties of the data kind: limits, procedure, what may be done with it. `./run info 2026` shows them all.
class IProcessingInfoService : public IPluginService
{
public:
    /// False for an unknown key; the text then stays as it is.
    virtual bool get(const std::string& key, std::string& wert) const = 0;
    /// A key that exists keeps its value.
    virtual void set(const std::string& key, const std::string& wert) = 0;
};

/// Schemas of the data kind by file name.
class ISchemaResolverService : public IPluginService
{
public:
    virtual bool getMainSchemaName(std::string& name) const = 0;
    virtual bool getSecondName(std::string& name) const = 0;
    /// A zlib stream that stays valid as long as the library is loaded, and its sizes unpacked and packed.
    virtual bool resolve(std::string name, const unsigned char*& daten, std::uint64_t& entpackt,
                         std::uint64_t& gepackt) const = 0;
    virtual std::string getVersion() const = 0;
    virtual std::string getEmptyText() const = 0;
};

/// Suggestions for fields that take other values too.
class ISelectListService : public IPluginService
{
public:
    /// Appends an XML document with the list of one field, or of all for an empty text; a field is named by its path
    /// without occurrences. Answers a result code: WABO_GLOBAL_KEINE_DATEN_VORHANDEN for an unknown field, and for one
    /// without a list if xml was empty before.
    virtual int getSelectList(const std::string& feldkennung, std::string& xml) const = 0;
};

} // namespace wabo::plugin2::iface
