#include "util/unicode.h"

#include <algorithm>
#include <bit>
#include <stdexcept>

namespace wabo::util
{

namespace
{

constexpr char32_t HIGH_SURROGATE = 0xD800;
constexpr char32_t LOW_SURROGATE = 0xDC00;
constexpr char32_t AFTER_SURROGATES = 0xE000;
constexpr char32_t BEYOND_UNICODE = 0x110000;

} // namespace

void utf8Append(std::string& text, char32_t cp)
{
    if (cp < 0x80)
    {
        text += static_cast<char>(cp);
        return;
    }
    const int following = cp < 0x800 ? 1 : cp < 0x10000 ? 2 : 3;
    text += static_cast<char>((0xFF00 >> (following + 1) & 0xFF) | cp >> 6 * following);
    for (int i = following - 1; i >= 0; --i)
        text += static_cast<char>(0x80 | (cp >> 6 * i & 0x3F));
}

DecodedCodePoint utf8Decode(std::string_view text, std::size_t& pos)
{
    if (pos >= text.size())
    {
        pos = std::string_view::npos;
        return {false, 0};
    }
    const auto lead = static_cast<unsigned char>(text[pos]);
    const int length = std::countl_one(lead);
    if (length == 0)
    {
        ++pos;
        return {true, lead};
    }
    if (pos + length > text.size())
        return {false, 0};
    if (length == 1 || length > 4)
    {
        ++pos;
        return {false, 0};
    }
    char32_t cp = lead & (0x7F >> length);
    for (int i = 1; i < length; ++i)
        cp = cp << 6 | (static_cast<unsigned char>(text[pos + i]) & 0x7F);
    pos += length;
    const int shortest = cp < 0x80 ? 1 : cp < 0x800 ? 2 : cp < 0x10000 ? 3 : 4;
    const bool isSurrogate = cp >= HIGH_SURROGATE && cp < AFTER_SURROGATES;
    return {length == shortest && !isSurrogate, cp};
}

DecodedCodePoint utf8DecodeStrict(std::string_view text, std::size_t& pos)
{
    const std::size_t start = pos;
    DecodedCodePoint decoded = utf8Decode(text, pos);
    decoded.valid = decoded.valid && decoded.codePoint < BEYOND_UNICODE;
    for (std::size_t i = start + 1; decoded.valid && i < pos; ++i)
        decoded.valid = (text[i] & 0xC0) == 0x80;
    return decoded;
}

std::string utf16ToUtf8(std::u16string_view text)
{
    // Most texts are ASCII up to their end.
    const auto ascii = std::find_if(text.begin(), text.end(), [](char16_t unit) { return unit >= 0x80; });
    std::string result(text.begin(), ascii);
    if (ascii == text.end())
        return result;
    result.reserve(2 * text.size());
    for (std::size_t i = result.size(); i < text.size(); ++i)
    {
        char32_t cp = text[i];
        if (cp >= HIGH_SURROGATE && cp < AFTER_SURROGATES)
        {
            const char32_t low = i + 1 < text.size() ? text[i + 1] : 0;
            if (cp >= LOW_SURROGATE || low < LOW_SURROGATE || low >= AFTER_SURROGATES)
                throw std::range_error("no UTF-16");
            cp = 0x10000 + ((cp - HIGH_SURROGATE) << 10) + (low - LOW_SURROGATE);
            ++i;
        }
        utf8Append(result, cp);
    }
    return result;
}

std::u16string utf8ToUtf16(std::string_view text)
{
    std::u16string result;
    result.reserve(text.size());
    for (std::size_t pos = 0; pos < text.size();)
    {
        auto [valid, cp] = utf8DecodeStrict(text, pos);
        if (!valid)
            throw std::range_error("no UTF-8");
        if (cp >= 0x10000)
        {
            cp -= 0x10000;
            result += static_cast<char16_t>(HIGH_SURROGATE + (cp >> 10));
            cp = LOW_SURROGATE + (cp & 0x3FF);
        }
        result += static_cast<char16_t>(cp);
    }
    return result;
}

} // namespace wabo::util
