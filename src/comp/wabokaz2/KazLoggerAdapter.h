#pragma once

#include "comp/wabokaz2/log.h"
#include "host/IHostContext.h"
#include "host/ISettings.h"
#include "rules/ILogger.h"

#include <string>

namespace wabo::kaz2
{

/// Carries the log lines of the rules to the host's log. The trace of single rules comes only when the host's settings
/// ask for it.
class KazLoggerAdapter : public tandorrules_53_0::ILogger
{
public:
    explicit KazLoggerAdapter(plugin2::iface::IHostContext* context);

    void debug(const std::string& text) override { write(plugin2::iface::LOG_ABLAUF, text); }
    void info(const std::string& text) override { write(plugin2::iface::LOG_ABLAUF, text); }
    void trace(const std::string& text) override { write(plugin2::iface::LOG_REGELSPUR, text); }
    void warn(const std::string& text) override { write(plugin2::iface::LOG_HINWEIS, text); }
    void error(const std::string& text) override { write(plugin2::iface::LOG_FEHLER, text); }
    void fatal(const std::string& text) override { write(plugin2::iface::LOG_FEHLER, text); }

    bool isDebugEnabled() const override { return isTimingEnabled(); }
    bool isInfoEnabled() const override { return true; }
    bool isTraceEnabled() const override { return isTimingEnabled(); }
    bool isWarnEnabled() const override { return true; }
    bool isErrorEnabled() const override { return true; }
    bool isFatalEnabled() const override { return true; }

    /// Asks the host each time.
    bool isTimingEnabled() const;

private:
    void write(int level, const std::string& text) { log(level, "KAZ  " + text); }

    const plugin2::iface::ISettings* m_settings;
};

} // namespace wabo::kaz2
