#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "comp/wabokaz2/services/BasePluginService.h"
#include "host/services.h"

#include <map>
#include <string>

namespace wabo::kaz2
{

/// The plug-in's properties for the host, which may add keys of its own.
class ProcessingInfoService : public BasePluginService<plugin2::iface::IProcessingInfoService>
{
public:
    using BasePluginService::BasePluginService;

    bool get(const std::string& key, std::string& wert) const override;
    void set(const std::string& key, const std::string& wert) override;

private:
    std::map<std::string, std::string> m_werte;
};

void fillProcessingInfo(plugin2::iface::IProcessingInfoService& service, const PropertyList& properties);

} // namespace wabo::kaz2
