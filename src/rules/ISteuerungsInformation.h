#pragma once

#include <string>

namespace tandorrules_53_0
{

/// What the payload reader learns about a payload besides its values; a text that the payload lacks stays empty.
class ISteuerungsInformation
{
public:
    virtual ~ISteuerungsInformation() = default;

    virtual std::string getNutzdatenArt() const = 0;
    virtual std::string getNutzdatenVersion() const = 0;
    virtual void setNutzdatenArt(const std::string& art) = 0;
    virtual void setNutzdatenVersion(const std::string& version) = 0;
    virtual const std::string& getNutzdatenAnhaengeVersion() const = 0;
    virtual void setNutzdatenAnhaengeVersion(const std::string& version) = 0;
};

} // namespace tandorrules_53_0
