#pragma once

#include "rules/IDaten.h"
#include "rules/RtExternalIdentifier.h"

#include <map>

namespace tandorrules_53_0
{

/// A few values in memory: the data set of a single-value check.
class DatenImpl : public IDaten
{
public:
    using Werte = std::map<RtExternalIdentifier, std::string>;

    std::string getWert(const IIdentifier& feld) const override;
    std::string getFeldPfad(const IIdentifier& feld) const override;
    std::unique_ptr<IDatenIterator> createIterator() const override;
    /// The first value of an identifier stays.
    void addWert(const IIdentifier& feld, std::string wert) override;

private:
    Werte m_werte;
};

} // namespace tandorrules_53_0
