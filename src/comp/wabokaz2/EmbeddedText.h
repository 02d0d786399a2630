#pragma once

#include <cstdint>

namespace wabo::kaz2
{

/// A text that the library carries as a zlib stream in constant data.
struct EmbeddedText
{
    const char* name;
    const unsigned char* daten;
    std::uint64_t gepackt;
    std::uint64_t entpackt;
};

} // namespace wabo::kaz2
