#include "comp/wabokaz2/log.h"

#include "host/factories.h"

namespace wabo::kaz2
{

using plugin2::iface::ILogService;

ILogService* getLogger()
{
    static const plugin2::iface::FactoryFunc factory = plugin2::iface::getFactoryFuncById(ILogService::FACTORY_ID);
    return factory ? static_cast<ILogService*>(factory(nullptr)) : nullptr;
}

void log(int level, const std::string& text)
{
    if (ILogService* logger = getLogger())
        logger->log(level, text);
}

int fail(int code, const std::string& meldung, int level)
{
    log(level, meldung);
    return code;
}

TraceGuard::TraceGuard(int level, const char* name) : m_level(level), m_name(name)
{
    log(m_level, std::string("{{ Einstieg >>") + m_name + "<<");
}

TraceGuard::~TraceGuard()
{
    try
    {
        log(m_level, std::string("}} Ausstieg >>") + m_name + "<<");
    }
    catch (...)
    {
        // A lost line must not end the host's process.
    }
}

} // namespace wabo::kaz2
