#pragma once

#include "comp/wabokaz2/EmbeddedText.h"
#include "comp/wabokaz2/services/BasePluginService.h"
#include "host/services.h"

#include <map>
#include <span>
#include <string>

namespace wabo::kaz2
{

using SchemaEntry = EmbeddedText;

/// Schemas of a data kind by file name.
class BaseResolverService : public BasePluginService<plugin2::iface::ISchemaResolverService>
{
public:
    /// A name that is null is not answered, a version that is null as "NN".
    BaseResolverService(std::unique_ptr<plugin2::iface::IHostContext> context, const char* mainSchemaName,
                        const char* secondName, const char* version)
        : BasePluginService(std::move(context)), m_mainSchemaName(mainSchemaName), m_secondName(secondName),
          m_version(version)
    {
    }

    /// A name that is there already keeps its schema.
    void addSchemas(std::span<const SchemaEntry> schemas);

    bool getMainSchemaName(std::string& name) const override;
    bool getSecondName(std::string& name) const override;
    bool resolve(std::string name, const unsigned char*& daten, std::uint64_t& entpackt,
                 std::uint64_t& gepackt) const override;
    std::string getVersion() const override;
    std::string getEmptyText() const override { return ""; }

private:
    std::map<std::string, SchemaEntry> m_schemas;
    const char* m_mainSchemaName;
    const char* m_secondName;
    const char* m_version;
};

} // namespace wabo::kaz2
