#include "comp/wabokaz2/log.h"

#include "host/factories.h"
#include "util/strings.h"
#include "util/utf8str.h"

#include <limits>
#include <utility>

namespace wabo::kaz2
{

using plugin2::iface::ILogService;

namespace
{

constexpr int BELIEBIG_VIELE = std::numeric_limits<int>::max();

/// How much the thread may still log: warnings with notes, and errors.
thread_local std::array<int, 2> freieMeldungen{BELIEBIG_VIELE, BELIEBIG_VIELE};

// A text from the submission can have megabytes.
constexpr std::size_t MAX_ZEICHEN = 2000;

} // namespace

LogLimit::LogLimit() : m_davor(std::exchange(freieMeldungen, {1000, 1000})) {}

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
    if (!logger)
        return;
    if (level < plugin2::iface::LOG_WARNUNG)
        return logger->log(level, util::toLine(text));
    int& freie = freieMeldungen[level == plugin2::iface::LOG_FEHLER];
    if (freie == 0)
        return;
    if (--freie == 0)
        logger->log(level, "Weitere Meldungen entfallen");
    else // left() would alter the name of a file that isn't UTF-8
        logger->log(level, util::toLine(text.size() <= MAX_ZEICHEN ? text : util::utf8str::left(text, MAX_ZEICHEN)));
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
