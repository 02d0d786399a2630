#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "host/IPluginRegistry.h"

#include <cstdint>
#include <string>

namespace wabo::kaz2
{

/// The given properties behind "isBetaVersion" = "false", which nobody can change.
PropertyList createPluginProperties(const PropertyList& properties);

/// What the host learns about a data kind and year at registration.
plugin2::iface::PluginInformation createPluginInformation(int jahr);

std::string joinWithStar(const std::string& a, const std::string& b);

} // namespace wabo::kaz2

namespace wabo::tandormorvilla
{

/// What the plug-in tells the host about itself.
const kaz2::PropertyList& pluginProperties();

/// The host's limit for a compressed data part, less 8000 bytes for the envelope.
inline constexpr std::uint64_t MAX_COMPRESSED_SIZE = 52428800 - 8000;

} // namespace wabo::tandormorvilla
