#include "hostsim/schemas.h"

#include "hostsim/Plugin.h"
#include "util/inflate.h"

namespace hostsim
{

using namespace wabo::plugin2::iface;

namespace
{

std::string readSchema(const ISchemaResolverService& service, const std::string& name)
{
    const unsigned char* daten = nullptr;
    std::uint64_t entpackt = 0;
    std::uint64_t gepackt = 0;
    if (!service.resolve(name, daten, entpackt, gepackt))
        throw std::runtime_error("the plug-in has no schema " + name);
    return wabo::util::inflate({daten, gepackt}, entpackt);
}

} // namespace

std::map<std::string, std::string> readSchemas(const std::string& jahr)
{
    const auto service = plugin().createService<ISchemaResolverService>(ServiceKind::SchemaResolver, jahr);
    std::string hauptschema;
    if (!service->getMainSchemaName(hauptschema))
        throw std::runtime_error("the plug-in names no main schema");

    std::map<std::string, std::string> schemas;
    std::vector<std::string> offene{hauptschema};
    while (!offene.empty())
    {
        const std::string name = offene.back();
        offene.pop_back();
        if (schemas.contains(name))
            continue;
        const std::string& text = schemas[name] = readSchema(*service, name);
        static const std::string VERWEIS = "schemaLocation=\"";
        for (std::size_t stelle = 0; (stelle = text.find(VERWEIS, stelle)) != std::string::npos;)
        {
            stelle += VERWEIS.size();
            offene.push_back(text.substr(stelle, text.find('"', stelle) - stelle));
        }
    }
    return schemas;
}

} // namespace hostsim
