#pragma once

#include "rules/IDaten.h"
#include "rules/ILogger.h"

#include <chrono>
#include <cstdint>
#include <string>

namespace tandorrules_53_0
{

/// The logger of one run: passes texts on to the ILogger given and knows the runtime's own lines about rules and times.
class ValidationLogger
{
public:
    /// Zero means that nothing was measured, because tracing is off.
    using Startzeit = std::chrono::steady_clock::time_point;

    explicit ValidationLogger(ILogger& logger) : m_logger(&logger) {}

    ILogger& getLogger() const { return *m_logger; }

    void logRuleNotEvaluated(const std::string& regel, const std::string& grund) const;
    void logRuleFires(const std::string& regel, const IIdentifier& feld, const IDaten& daten) const;
    void logRuleChecked(const std::string& regel) const;

    void info(const std::string& text) const { m_logger->info(text); }
    void trace(const std::string& text) const { m_logger->trace(text); }
    void debug(const std::string& text) const { m_logger->debug(text); }
    void error(const std::string& text) const { m_logger->error(text); }
    void fatal(const std::string& text) const { m_logger->fatal(text); }
    void warn(const std::string& text) const { m_logger->warn(text); }
    bool isDebugEnabled() const { return m_logger->isDebugEnabled(); }
    bool isTraceEnabled() const { return m_logger->isTraceEnabled(); }
    bool isInfoEnabled() const { return m_logger->isInfoEnabled(); }
    bool isWarnEnabled() const { return m_logger->isWarnEnabled(); }
    bool isErrorEnabled() const { return m_logger->isErrorEnabled(); }
    bool isFatalEnabled() const { return m_logger->isFatalEnabled(); }

    Startzeit startTimer() const;
    void logElapsed(const std::string& text, Startzeit start) const;
    void logRuleTiming(const std::string& name, std::int32_t anzahl, Startzeit start) const;

private:
    ILogger* m_logger;
};

} // namespace tandorrules_53_0
