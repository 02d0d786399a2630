#include "comp/wabokaz2/services/BaseResolverService.h"

#include "comp/wabokaz2/host_call.h"

namespace wabo::kaz2
{

namespace
{

bool answer(const char* text, std::string& ausgabe)
{
    if (!text)
        return false;
    return hostCall("BaseResolverService", false, [&] {
        ausgabe = text;
        return true;
    });
}

} // namespace

void BaseResolverService::addSchemas(std::span<const SchemaEntry> schemas)
{
    for (const SchemaEntry& schema : schemas)
        m_schemas.emplace(schema.name, schema);
}

bool BaseResolverService::getMainSchemaName(std::string& name) const
{
    return answer(m_mainSchemaName, name);
}

bool BaseResolverService::getSecondName(std::string& name) const
{
    return answer(m_secondName, name);
}

std::string BaseResolverService::getVersion() const
{
    return hostCall("BaseResolverService", std::string(), [&] { return std::string(m_version ? m_version : "NN"); });
}

bool BaseResolverService::resolve(std::string name, const unsigned char*& daten, std::uint64_t& entpackt,
                                  std::uint64_t& gepackt) const
{
    entpackt = 0;
    const auto schema = m_schemas.find(name);
    if (schema == m_schemas.end())
        return false;
    daten = schema->second.daten;
    entpackt = schema->second.entpackt;
    gepackt = schema->second.gepackt;
    return true;
}

} // namespace wabo::kaz2
