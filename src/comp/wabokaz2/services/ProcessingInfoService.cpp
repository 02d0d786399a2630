#include "comp/wabokaz2/services/ProcessingInfoService.h"

#include "comp/wabokaz2/host_call.h"

namespace wabo::kaz2
{

bool ProcessingInfoService::get(const std::string& key, std::string& wert) const
{
    return hostCall("ProcessingInfoService::get", false, [&] {
        const auto eintrag = m_werte.find(key);
        if (eintrag == m_werte.end())
            return false;
        wert = eintrag->second;
        return true;
    });
}

void ProcessingInfoService::set(const std::string& key, const std::string& wert)
{
    hostCall("ProcessingInfoService::set", false, [&] { return m_werte.emplace(key, wert).second; });
}

void fillProcessingInfo(plugin2::iface::IProcessingInfoService& service, const PropertyList& properties)
{
    for (const auto& [key, wert] : properties)
        service.set(key, wert);
}

} // namespace wabo::kaz2
