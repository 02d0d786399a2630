#pragma once

#include <string>

namespace wabo::plugin2::iface
{

/// One data block of a submission, as the host sees it.
class INutzdatenblock
{
public:
    virtual ~INutzdatenblock() = default;

    virtual const std::string& getNutzdatenTicket() const = 0;
};

/// The data that a plug-in keeps with a request between two calls.
class INutzdaten
{
public:
    virtual ~INutzdaten() = default;

    /// Writes an overview to the log, without values.
    virtual void dump() const = 0;
};

} // namespace wabo::plugin2::iface
