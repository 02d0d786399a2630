#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "host/IDefdatenProvider.h"
#include "host/IHostContext.h"
#include "host/IPrintEngine.h"
#include "host/IProcessingRequest.h"
#include "host/print/ObjectFactory.h"
#include "rules/runtime/IERValidator.h"

#include <string>

// The way from a request to its PDF files.
namespace wabo::kaz2::PrintUtils
{

/// Answers the embedded Druckvorlage; throws std::runtime_error when that can't be unpacked.
using DruckvorlageGetter = const std::string& (*)();

/// The host's own Druckvorlage, given in its settings as a text or as the path of a file; else the embedded one.
/// False, with an empty text, when that can't be unpacked.
bool getPageDescription(plugin2::iface::IHostContext* context, DruckvorlageGetter getDruckvorlage,
                        std::string& druckvorlage);

/// Lets the engine render the data blocks one after the other, as far as the first that fails, by the Druckvorlage
/// that getPageDescription finds. Answers a result code.
int createPdf(plugin2::iface::IHostContext* context, plugin2::iface::IProcessingRequest& request,
              plugin2::iface::IPrintEngine& engine, print2::ObjectFactory& factory,
              const plugin2::iface::IDefdatenProvider* defdaten, const DataProcessingInfo& processingInformation,
              DruckvorlageGetter getDruckvorlage, const tandorrules_53_0::IERValidator& validator);

} // namespace wabo::kaz2::PrintUtils
