#pragma once

#include <string>

namespace wabo::plugin2::iface
{

/// Levels of the host's log.
enum LogLevel : int
{
    LOG_REGELSPUR = 0, // trace of single rules
    LOG_ABLAUF = 1,    // progress
    LOG_WARNUNG = 2,   // warnings and summaries
    LOG_HINWEIS = 3,   // notes that fail nothing
    LOG_FEHLER = 4,
};

/// The host's log; shared by the process with all its threads, nobody releases it. Its factory takes no context.
/// Notes and errors can quote what people have entered: an e-mail address, or an unknown key.
class ILogService
{
protected:
    virtual ~ILogService() = default;

public:
    static constexpr int FACTORY_ID = 8;

    /// Gets lines of all levels and chooses itself; isEnabled only saves the work for long ones. A call gives 1,000
    /// errors at most, and 1,000 warnings and notes together; the last one then says that others are left out.
    virtual void log(int level, const std::string& text) = 0;
    virtual bool isEnabled(int level) const = 0;
};

} // namespace wabo::plugin2::iface
