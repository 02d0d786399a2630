#pragma once

#include <cstddef>
#include <span>
#include <string>

namespace wabo::util
{

/// What a zlib stream holds; throws std::runtime_error when it isn't of the given size.
std::string inflate(std::span<const unsigned char> daten, std::size_t groesse);

} // namespace wabo::util
