#pragma once

namespace wabo::plugin2::iface
{

/// What the host hands to a service and gets back with every factory call; the plug-in never looks inside. A service
/// owns the context that its getter was given; it may be null.
class IHostContext
{
public:
    virtual ~IHostContext() = default;
};

} // namespace wabo::plugin2::iface
