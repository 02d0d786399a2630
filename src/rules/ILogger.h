#pragma once

#include <string>

namespace tandorrules_53_0
{

/// The logger that a validation writes to; whoever builds a costly text asks first whether it is wanted.
class ILogger
{
public:
    virtual ~ILogger() = default;

    virtual void debug(const std::string& text) = 0;
    virtual void info(const std::string& text) = 0;
    virtual void trace(const std::string& text) = 0;
    virtual void warn(const std::string& text) = 0;
    virtual void error(const std::string& text) = 0;
    virtual void fatal(const std::string& text) = 0;

    virtual bool isDebugEnabled() const = 0;
    virtual bool isInfoEnabled() const = 0;
    virtual bool isTraceEnabled() const = 0;
    virtual bool isWarnEnabled() const = 0;
    virtual bool isErrorEnabled() const = 0;
    virtual bool isFatalEnabled() const = 0;
};

} // namespace tandorrules_53_0
