#include "comp/wabokaz2/log.h"

#include "host/factories.h"
#include "util/strings.h"

#include <limits>
#include <utility>

namespace wabo::kaz2
{

using plugin2::iface::ILogService;

namespace
{

/// Warnings and errors that the thread may still log.
thread_local int freieMeldungen = std::numeric_limits<int>::max();

} // namespace

LogLimit::LogLimit() : m_davor(std::exchange(freieMeldungen, 1000)) {}

LogLimit::~LogLimit()
{
    freieMeldungen = m_davor;
}

ILogService* getLogger()
{
    static const plugin2::iface::FactoryFunc factory = plugin2::iface::getFactoryFuncById(ILogService::FACTORY_ID);
    return factory ? static_cast<ILogService*>(factory(nullptr)) : nullptr;
}

void log(int level, const std::string& text)
{
    ILogService* logger = getLogger();
    const bool istMeldung = level >= plugin2::iface::LOG_WARNUNG;
    if (!logger || (istMeldung && freieMeldungen == 0))
        return;
    const bool istLetzte = istMeldung && --freieMeldungen == 0;
    logger->log(level, istLetzte ? "Weitere Meldungen entfallen" : util::toLine(text));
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
