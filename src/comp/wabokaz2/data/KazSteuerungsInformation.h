#pragma once

#include "rules/ISteuerungsInformation.h"

#include <string>

namespace wabo::kaz2
{

/// What the payload reader says about one payload besides its values.
class KazSteuerungsInformation : public tandorrules_53_0::ISteuerungsInformation
{
public:
    std::string getNutzdatenArt() const override { return m_art; }
    std::string getNutzdatenVersion() const override { return m_version; }
    void setNutzdatenArt(const std::string& art) override { m_art = art; }
    void setNutzdatenVersion(const std::string& version) override { m_version = version; }
    const std::string& getNutzdatenAnhaengeVersion() const override { return m_anhaengeVersion; }
    void setNutzdatenAnhaengeVersion(const std::string& version) override { m_anhaengeVersion = version; }

private:
    std::string m_art;
    std::string m_version;
    std::string m_anhaengeVersion;
};

} // namespace wabo::kaz2
