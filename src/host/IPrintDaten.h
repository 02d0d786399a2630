#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace wabo::plugin2::iface
{

/// The address of one field value, as the print engine sees it.
class IPrintIdentifier
{
public:
    virtual const std::string& getName() const = 0;
    virtual const std::vector<std::int32_t>& getIndices() const = 0;
    virtual std::int32_t getRootIndex() const = 0;
    virtual const std::string& getLieferungIndex() const = 0;

protected:
    ~IPrintIdentifier() = default;
};

/// Walks the field values of a data block; a new iterator stands on the first one.
class IPrintDatenIterator
{
public:
    virtual ~IPrintDatenIterator() = default;

    virtual bool hasNext() const = 0;
    virtual void next() = 0;
    virtual const IPrintIdentifier* getPrintIdentifier() const = 0;
    virtual const std::string& getWert() const = 0;
};

/// Renders the pages of a data block.
class IPrintEngine
{
public:
    virtual ~IPrintEngine() = default;
};

} // namespace wabo::plugin2::iface
