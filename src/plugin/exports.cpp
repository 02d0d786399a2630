// The functions that the host calls by name. It initialises the library once and then asks for services by the getter
// names that it was given.
#include "comp/wabokaz2/host_call.h"
#include "comp/wabokaz2/services/BaseResolverService.h"
#include "comp/wabokaz2/services/ProcessingInfoService.h"
#include "comp/wabokaz2/services/SelectListService.h"
#include "plugin/TandorMorvillaDataProcessingService.h"
#include "plugin/properties.h"
#include "plugin/resources.h"
#include "util/Version.h"
#include "util/inflate.h"
#include "validators/jahrgaenge.h"

#include <list>

using namespace wabo::kaz2;
using namespace wabo::plugin2::iface;
using namespace wabo::tandormorvilla;

namespace
{

/// Unpacked with the first print, then kept for the next ones.
template <int jahr>
const std::string& getDruckvorlage()
{
    const EmbeddedText& gepackte = getRessourcen(jahr).druckvorlage;
    static const std::string vorlage = wabo::util::inflate({gepackte.daten, gepackte.gepackt}, gepackte.entpackt);
    return vorlage;
}

/// What differs from one assessment year to the next.
struct Jahrgang
{
    int jahr;
    const tandorrules_53_0::IERValidator& (*getValidator)();
    PrintUtils::DruckvorlageGetter getDruckvorlage;
    const char* schemaVersion;
};

#define JAHRGANG(jahr, version)                                                                                        \
    constexpr Jahrgang JAHRGANG_##jahr{jahr, krowermaessigung::getValidator##jahr, getDruckvorlage<jahr>,              \
                                       "KRoWErmaessigung (" version "-42.4-1)"};
JAHRGAENGE(JAHRGANG)

void registerServices(IPluginRegistry& registry, const Jahrgang& jahrgang)
{
    const std::string jahr = std::to_string(jahrgang.jahr);
    PluginInformation information = createPluginInformation(jahrgang.jahr);
    const auto registerGetter = [&](ServiceKind kind, const char* name) {
        registry.registerServiceGetter(kind, std::string("wabo_plugin_get_") + name + "_krowermaessigung_" + jahr,
                                       "KRoWErmaessigung_" + jahr, information);
    };
    registerGetter(ServiceKind::SelectList, "selectlistservice");
    registerGetter(ServiceKind::ProcessingInfo, "processinginformation_service");
    registerGetter(ServiceKind::SchemaResolver, "schema_resolver");
    information["Druckvorlage-Information"] =
        joinWithStar(getRessourcen(jahrgang.jahr).druckvorlage.name, information["Label-Information"]);
    registerGetter(ServiceKind::DataProcessing, "dataprocessing_service");
}

using Context = std::unique_ptr<IHostContext>;

/// A new service for the host, which owns it; null when it can't be made. The service owns the context.
template <class Interface, class Make>
Interface* createService(IHostContext* context, Make&& make)
{
    Context eigener(context);
    return hostCall("createService", static_cast<Interface*>(nullptr),
                    [&]() -> Interface* { return make(std::move(eigener)).release(); });
}

ITandorDataProcessingService* createDataProcessingService(const Jahrgang& jahrgang, IHostContext* context)
{
    return createService<ITandorDataProcessingService>(context, [&](Context eigener) {
        return std::make_unique<TandorMorvillaDataProcessingService>(jahrgang.getValidator(), pluginProperties(),
                                                                     std::move(eigener), MAX_COMPRESSED_SIZE,
                                                                     jahrgang.getDruckvorlage);
    });
}

IProcessingInfoService* createProcessingInfoService(IHostContext* context)
{
    return createService<IProcessingInfoService>(context, [](Context eigener) {
        auto service = std::make_unique<ProcessingInfoService>(std::move(eigener));
        fillProcessingInfo(*service, pluginProperties());
        return service;
    });
}

ISchemaResolverService* createSchemaResolver(const Jahrgang& jahrgang, IHostContext* context)
{
    return createService<ISchemaResolverService>(context, [&](Context eigener) {
        const auto& schemas = getRessourcen(jahrgang.jahr).schemas;
        auto service = std::make_unique<BaseResolverService>(std::move(eigener), schemas.front().name, nullptr,
                                                             jahrgang.schemaVersion);
        service->addSchemas(schemas);
        return service;
    });
}

ISelectListService* createSelectListService(const Jahrgang& jahrgang, IHostContext* context)
{
    return createService<ISelectListService>(context, [&](Context eigener) {
        return std::make_unique<SelectListService>(jahrgang.getValidator().getMeta(), std::move(eigener));
    });
}

} // namespace

#define EXPORT extern "C" __attribute__((visibility("default")))

EXPORT bool wabo_plugin2_initialize(IPluginRegistry* registry)
{
    return hostCall("wabo_plugin2_initialize", false, [&] {
        registry->registerPluginVersion(wabo::util::getProductVersion()->toString(),
                                        wabo::util::getFileVersion()->toString(), wabo::util::getApiVersion());
#define REGISTER_SERVICES(jahr, version) registerServices(*registry, JAHRGANG_##jahr);
        JAHRGAENGE(REGISTER_SERVICES)
        return true;
    });
}

EXPORT void wabo_plugin_get_types(std::list<int>& types)
{
    hostCall("wabo_plugin_get_types", false, [&] {
        types.push_back(2);
        return true;
    });
}

// The getters of a year, under the names that registerServices has given the host.
#define EXPORT_GETTERS(jahr, version)                                                                                  \
    EXPORT ITandorDataProcessingService* wabo_plugin_get_dataprocessing_service_krowermaessigung_##jahr(               \
        IHostContext* context)                                                                                         \
    {                                                                                                                  \
        return createDataProcessingService(JAHRGANG_##jahr, context);                                                  \
    }                                                                                                                  \
    EXPORT IProcessingInfoService* wabo_plugin_get_processinginformation_service_krowermaessigung_##jahr(              \
        IHostContext* context)                                                                                         \
    {                                                                                                                  \
        return createProcessingInfoService(context);                                                                   \
    }                                                                                                                  \
    EXPORT ISchemaResolverService* wabo_plugin_get_schema_resolver_krowermaessigung_##jahr(IHostContext* context)      \
    {                                                                                                                  \
        return createSchemaResolver(JAHRGANG_##jahr, context);                                                         \
    }                                                                                                                  \
    EXPORT ISelectListService* wabo_plugin_get_selectlistservice_krowermaessigung_##jahr(IHostContext* context)        \
    {                                                                                                                  \
        return createSelectListService(JAHRGANG_##jahr, context);                                                      \
    }

JAHRGAENGE(EXPORT_GETTERS)
