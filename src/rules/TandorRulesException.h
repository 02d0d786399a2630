#pragma once

#include <stdexcept>
#include <string>
#include <utility>

namespace tandorrules_53_0
{

/// Base of the exceptions of the rules; it can name the data kind that it came from.
class TandorRulesException : public std::runtime_error
{
public:
    TandorRulesException(std::string anwendung, std::string appVersion, std::string datenart,
                         const std::string& meldung)
        : std::runtime_error(meldung), m_anwendung(std::move(anwendung)), m_appVersion(std::move(appVersion)),
          m_datenart(std::move(datenart))
    {
    }

    virtual std::string getMeldung() const { return what(); }
    const std::string& getAnwendung() const { return m_anwendung; }
    const std::string& getAppVersion() const { return m_appVersion; }
    const std::string& getDatenart() const { return m_datenart; }

private:
    std::string m_anwendung;
    std::string m_appVersion;
    std::string m_datenart;
};

/// A payload that is not XML.
class XMLException : public TandorRulesException
{
public:
    explicit XMLException(const std::string& meldung) : TandorRulesException({}, {}, {}, meldung) {}
};

} // namespace tandorrules_53_0
