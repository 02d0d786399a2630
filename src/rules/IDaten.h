#pragma once

#include "rules/IIdentifier.h"

#include <memory>
#include <string>

namespace tandorrules_53_0
{

/// Walks the elements of an IDaten; a new iterator stands on the first one.
class IDatenIterator
{
public:
    virtual ~IDatenIterator() = default;

    virtual bool hasNext() const = 0;
    virtual void next() = 0;
    // Both answers are valid as long as the data do not change, also after next().
    virtual const IIdentifier* getIdentifier() const = 0;
    virtual const std::string& getWert() const = 0;
};

/// The payload of one data block: value texts under their identifiers.
class IDaten
{
public:
    virtual ~IDaten() = default;

    /// The empty text for an element that is not there.
    virtual std::string getWert(const IIdentifier& feld) const = 0;
    /// Path of the element as messages and logs show it.
    virtual std::string getFeldPfad(const IIdentifier& feld) const = 0;
    virtual std::unique_ptr<IDatenIterator> createIterator() const = 0;
    virtual void addWert(const IIdentifier&, std::string) {}
};

} // namespace tandorrules_53_0
