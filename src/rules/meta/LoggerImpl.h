#pragma once

#include "rules/ILogger.h"

namespace tandorrules_53_0
{

/// Discards everything.
class LoggerImpl : public ILogger
{
public:
    void debug(const std::string&) override {}
    void info(const std::string&) override {}
    void trace(const std::string&) override {}
    void warn(const std::string&) override {}
    void error(const std::string&) override {}
    void fatal(const std::string&) override {}

    bool isDebugEnabled() const override { return false; }
    bool isInfoEnabled() const override { return false; }
    bool isTraceEnabled() const override { return false; }
    bool isWarnEnabled() const override { return false; }
    bool isErrorEnabled() const override { return false; }
    bool isFatalEnabled() const override { return false; }
};

} // namespace tandorrules_53_0
