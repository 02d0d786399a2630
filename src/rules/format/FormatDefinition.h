#pragma once

#include "rules/IFormatDefinition.h"

#include <map>

namespace tandorrules_53_0
{

/// What most formats have in common: attributes that are set once, and no text for an empty field.
class FormatDefinition : public IFormatDefinition
{
public:
    const boost::any& getWert(std::string_view key) const override;
    std::string getNullwert(const IMetaDataValidierung&, const DarstellungsParameter&) const override { return ""; }

protected:
    /// The value's type is part of what callers rely on.
    void setAttribut(std::string_view key, boost::any wert) { m_attribute[key] = std::move(wert); }

private:
    /// The keys are constants of IMetaFeld, which live as long as the process.
    std::map<std::string_view, boost::any> m_attribute;
};

/// -1, 0 or 1; small and capital letters of the global locale are equal.
int compareIgnoringCase(const std::string& a, const std::string& b);

} // namespace tandorrules_53_0
