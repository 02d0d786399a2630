#pragma once

#include "rules/IIdentifier.h"

#include <memory>
#include <string>

namespace tandorrules_53_0
{

/// Walks the ReferenzIds in the order of their identifiers; valid while the receipt data do not change.
class IVoskDatenIterator
{
public:
    virtual ~IVoskDatenIterator() = default;

    virtual bool hasNext() const = 0;
    virtual void next() = 0;
    virtual const IIdentifier* getIdentifier() const = 0;
    virtual const std::string& getWert() const = 0;
};

/// Receipt data of a data block: two ids of the block and one id for each field occurrence that has one.
class IVoskDaten
{
public:
    virtual ~IVoskDaten() = default;

    /// The empty text where no id is stored.
    virtual std::string getReferenzId(const IIdentifier& feld) const = 0;
    virtual void setReferenzId(const IIdentifier& feld, const std::string& id) = 0;
    virtual std::string getVoskId() const = 0;
    virtual void setVoskId(const std::string& id) = 0;
    virtual std::string getVerifikationsId() const = 0;
    virtual void setVerifikationsId(const std::string& id) = 0;
    virtual std::unique_ptr<IVoskDatenIterator> createIterator() const = 0;
};

} // namespace tandorrules_53_0
