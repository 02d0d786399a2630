#pragma once

#include <string>
#include <string_view>

// Characters of all Unicode in UTF-8 and UTF-16.
namespace wabo::util
{

void utf8Append(std::string& text, char32_t codePoint);

/// Blanks of all widths, line ends, and marks without a shape: a byte order mark, a soft hyphen.
constexpr bool isInvisible(char32_t codePoint)
{
    const auto isIn = [codePoint](char32_t first, char32_t last) { return first <= codePoint && codePoint <= last; };
    return codePoint <= ' ' || isIn(0x7F, 0xA0) || codePoint == 0xAD || codePoint == 0x1680 || isIn(0x2000, 0x200F) ||
           isIn(0x2028, 0x202F) || isIn(0x205F, 0x206F) || codePoint == 0x3000 || codePoint == 0xFEFF;
}

struct DecodedCodePoint
{
    bool valid;
    char32_t codePoint;
};
/// Moves the position behind the code point. Stop where there is none: the position need not have moved.
DecodedCodePoint utf8Decode(std::string_view text, std::size_t& pos);
/// Like utf8Decode, but refuses what lacks its following bytes ("C3 41") and what lies beyond Unicode.
DecodedCodePoint utf8DecodeStrict(std::string_view text, std::size_t& pos);

// Both throw std::range_error for a text that is broken.
std::string utf16ToUtf8(std::u16string_view text);
std::u16string utf8ToUtf16(std::string_view text);

} // namespace wabo::util
