#pragma once

#include "comp/wabokaz2/services/BasePluginService.h"
#include "host/services.h"
#include "rules/IMetaEntity.h"

#include <string>

namespace wabo::kaz2
{

/// Suggestions for the fields whose list admits other values too, as an XML document.
class SelectListService : public BasePluginService<plugin2::iface::ISelectListService>
{
public:
    SelectListService(const tandorrules_53_0::IMetaDatenartVZApp& meta,
                      std::unique_ptr<plugin2::iface::IHostContext> context)
        : BasePluginService(std::move(context)), m_meta(meta)
    {
    }

    int getSelectList(const std::string& feldkennung, std::string& xml) const override;

private:
    const tandorrules_53_0::IMetaDatenartVZApp& m_meta;
};

} // namespace wabo::kaz2
