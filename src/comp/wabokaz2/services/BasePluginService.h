#pragma once

#include "host/IHostContext.h"

#include <memory>

namespace wabo::kaz2
{

/// Base of the services: owns the host context that the service's getter was given.
template <class Interface>
class BasePluginService : public Interface
{
public:
    explicit BasePluginService(std::unique_ptr<plugin2::iface::IHostContext> context) : m_context(std::move(context)) {}

    const plugin2::iface::IHostContext* getContext() const override { return m_context.get(); }
    plugin2::iface::IHostContext* getContext() override { return m_context.get(); }

private:
    std::unique_ptr<plugin2::iface::IHostContext> m_context;
};

} // namespace wabo::kaz2
