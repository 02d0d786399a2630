#pragma once

#include <cstdint>

// One constant for each code of the host's set: WABO_OK, WABO_GLOBAL_PRUEF_FEHLER, ...
#define RESULT_CODE(code, name) inline constexpr std::int32_t name = code;
#include "util/result_codes.inc"
#undef RESULT_CODE

namespace wabo::util
{

/// The constant's name, "UNKNOWN_ERROR_CODE" for any other number.
constexpr const char* getErrorCodeName(std::int32_t code)
{
    switch (code)
    {
#define RESULT_CODE(code, name)                                                                                        \
    case code:                                                                                                         \
        return #name;
#include "util/result_codes.inc"
#undef RESULT_CODE
    default:
        return "UNKNOWN_ERROR_CODE";
    }
}

} // namespace wabo::util
