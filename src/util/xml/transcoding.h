#pragma once

#include "util/unicode.h"

#include <xercesc/util/XercesDefs.hpp>

// The XML parser speaks UTF-16, the rest of the system UTF-8.
namespace wabo::util::xml
{

/// Of a text that is no UTF-16 the ASCII characters remain, with "?" for every other unit.
std::string toUtf8(std::u16string_view text);
/// The parser has null for some texts that are missing.
inline std::string toUtf8(const XMLCh* text)
{
    return text ? toUtf8(std::u16string_view(text)) : "";
}

} // namespace wabo::util::xml
