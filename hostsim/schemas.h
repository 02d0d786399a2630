#pragma once

#include <map>
#include <string>

namespace hostsim
{

/// The schemas of an assessment year by file name: the main one and all that it leads to. Throws std::runtime_error
/// when the plug-in lacks one.
std::map<std::string, std::string> readSchemas(const std::string& jahr);

} // namespace hostsim
