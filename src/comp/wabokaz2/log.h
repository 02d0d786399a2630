#pragma once

#include "host/ILogService.h"

#include <array>
#include <string>

namespace wabo::kaz2
{

/// The host's log; null when it has none.
plugin2::iface::ILogService* getLogger();

/// Writes a text to the host's log, if there is one: as one line, whatever characters a submission has brought into it.
/// Of warnings, notes and errors the first 2,000 characters are enough.
void log(int level, const std::string& text);

/// Logs why something fails and answers its code: `return fail(CODE, "...")`.
int fail(int code, const std::string& meldung, int level = plugin2::iface::LOG_FEHLER);

/// A call of the host, which logs 1,000 errors at most, and 1,000 warnings and notes together: a submission can have
/// hundreds of thousands.
class LogLimit
{
public:
    LogLimit();
    ~LogLimit();
    LogLimit(const LogLimit&) = delete;
    LogLimit& operator=(const LogLimit&) = delete;

private:
    std::array<int, 2> m_davor;
};

/// Brackets an operation with a line on entry and one on every way out.
class TraceGuard
{
public:
    /// The name is not copied.
    TraceGuard(int level, const char* name);
    ~TraceGuard();
    TraceGuard(const TraceGuard&) = delete;
    TraceGuard& operator=(const TraceGuard&) = delete;

private:
    int m_level;
    const char* m_name;
};

} // namespace wabo::kaz2
