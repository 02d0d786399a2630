#pragma once

#include <string>
#include <string_view>

namespace wabo::util
{

/// Puts a text into a file, all of it or nothing: a file that is there keeps its content until the new one is complete.
/// It keeps owner, group and rights as far as the process may give them, and one that is read-only stays as it is.
/// Devices and pipes are written directly. Throws std::system_error.
void writeFile(const std::string& datei, std::string_view inhalt);

} // namespace wabo::util
