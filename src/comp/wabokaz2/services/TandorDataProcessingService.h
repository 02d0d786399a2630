#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/services/BasePluginService.h"
#include "host/services.h"

namespace wabo::kaz2
{

/// Base of the data-processing services: knows the plug-in's properties.
class TandorDataProcessingService : public BasePluginService<plugin2::iface::ITandorDataProcessingService>
{
public:
    TandorDataProcessingService(PropertyList properties, std::unique_ptr<plugin2::iface::IHostContext> context)
        : BasePluginService(std::move(context)), m_processingInfo(std::move(properties))
    {
        log(plugin2::iface::LOG_ABLAUF, "TandorDataProcessingService instanziiert");
    }

    const DataProcessingInfo& getProcessingInfo() const { return m_processingInfo; }

private:
    DataProcessingInfo m_processingInfo;
};

} // namespace wabo::kaz2
