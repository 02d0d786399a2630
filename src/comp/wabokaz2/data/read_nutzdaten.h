#pragma once

#include "host/IHostContext.h"
#include "host/IProcessingRequest.h"
#include "rules/meta/IXMLReader.h"

namespace wabo::kaz2
{

/// Reads the request's submission into data blocks and leaves them with the request. Answers a result code; after a
/// failure the request gets no blocks.
int readNutzdaten(plugin2::iface::IHostContext* context, plugin2::iface::IProcessingRequest& request,
                  const tandorrules_53_0::IXMLReader* reader, bool declarationCase = false);

} // namespace wabo::kaz2
