#pragma once

#include "host/IProgressListener.h"
#include "host/factories.h"

#include <memory>

namespace wabo::kaz2
{

/// Tells the host how far a loop over data blocks is; silent where the host doesn't listen.
class Progress
{
public:
    Progress(plugin2::iface::ProgressEvent event, std::size_t anzahl, plugin2::iface::IHostContext* context)
        : m_event(event), m_anzahl(static_cast<int>(anzahl)),
          m_listener(plugin2::iface::createHostObject<plugin2::iface::IProgressListener>(context))
    {
    }

    void report(std::size_t fertig)
    {
        if (m_listener)
            m_listener->report(m_event, static_cast<int>(fertig), m_anzahl);
    }
    void reportEnd() { report(m_anzahl); }

private:
    plugin2::iface::ProgressEvent m_event;
    int m_anzahl;
    std::unique_ptr<plugin2::iface::IProgressListener> m_listener;
};

} // namespace wabo::kaz2
