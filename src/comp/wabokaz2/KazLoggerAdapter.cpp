#include "comp/wabokaz2/KazLoggerAdapter.h"

#include "host/ISettings.h"
#include "host/factories.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;

KazLoggerAdapter::KazLoggerAdapter(IHostContext* context) : m_settings(getHostObject<ISettings>(context)) {}

bool KazLoggerAdapter::isTimingEnabled() const
{
    static const std::string key = setting::REGELPROTOKOLL; // made once, since the check of each date asks
    bool aktiv = false;
    return m_settings && m_settings->getBool(key, aktiv) == 0 && aktiv;
}

} // namespace wabo::kaz2
