#include "util/xml/transcoding.h"

#include <algorithm>
#include <stdexcept>

namespace wabo::util::xml
{

std::string toUtf8(std::u16string_view text)
try
{
    return utf16ToUtf8(text);
}
catch (const std::range_error&)
{
    std::string result(text.size(), '?');
    std::transform(text.begin(), text.end(), result.begin(),
                   [](char16_t unit) { return unit < 0x80 ? static_cast<char>(unit) : '?'; });
    return result;
}

} // namespace wabo::util::xml
