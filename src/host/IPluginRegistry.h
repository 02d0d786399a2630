#pragma once

#include <map>
#include <string>

namespace wabo::plugin2::iface
{

enum class ServiceKind : int
{
    SelectList = 1,
    DataProcessing = 2,
    ProcessingInfo = 4,
    SchemaResolver = 7,
};

using PluginInformation = std::map<std::string, std::string>;

/// Takes what a plug-in offers; handed to its initialise export.
class IPluginRegistry
{
public:
    virtual ~IPluginRegistry() = default;

    virtual bool registerPluginVersion(const std::string& produktVersion, const std::string& dateiVersion,
                                       const std::string& apiVersion) = 0;
    virtual bool registerServiceGetter(ServiceKind kind, const std::string& getter, const std::string& datenartVersion,
                                       const PluginInformation& information) = 0;
};

} // namespace wabo::plugin2::iface
