#include "comp/wabokaz2/KazLoggerAdapter.h"

#include "host/ISettings.h"
#include "host/factories.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;

KazLoggerAdapter::KazLoggerAdapter(IHostContext* context)
{
    bool aktiv = false;
    const auto* settings = getHostObject<ISettings>(context);
    m_timing = settings && settings->getBool(setting::REGELPROTOKOLL, aktiv) == 0 && aktiv;
}

} // namespace wabo::kaz2
