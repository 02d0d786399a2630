#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "host/IHostContext.h"
#include "host/IProcessingRequest.h"
#include "rules/meta/IXMLReader.h"

#include <string_view>

namespace wabo::kaz2
{

/// Reads the request's submission into data blocks and leaves them with the request. Answers a result code; after a
/// failure the request gets no blocks.
int readNutzdaten(plugin2::iface::IHostContext* context, plugin2::iface::IProcessingRequest& request,
                  const tandorrules_53_0::IXMLReader* reader, bool declarationCase = false);

/// Reads the payload of one data block. Answers a result code.
int readXml(plugin2::iface::IHostContext* context, std::string_view nutzdaten, std::size_t blocknummer,
            const tandorrules_53_0::IXMLReader& reader, KAZDaten& block, bool declarationCase);

} // namespace wabo::kaz2
