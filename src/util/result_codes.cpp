#include "util/result_codes.h"

namespace wabo::util
{

const char* getErrorCodeName(std::int32_t code)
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
