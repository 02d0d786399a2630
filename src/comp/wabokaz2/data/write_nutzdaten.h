#pragma once

#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "host/IHostContext.h"
#include "rules/IMetaEntity.h"

#include <string>

namespace wabo::kaz2
{

/// Writes data blocks back to XML, header and payload, one after the other. Answers a result code; the list may be
/// null.
int writeNutzdaten(plugin2::iface::IHostContext* context, const tandorrules_53_0::IMetaDatenartVZApp& meta,
                   KAZNutzdatenListe* liste, std::string& xml, bool declarationCase = false);

} // namespace wabo::kaz2
