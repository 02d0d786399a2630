#include "util/xml/transcoding.h"

#include <algorithm>
#include <cstdlib>
#include <new>
#include <stdexcept>
#include <xercesc/util/PlatformUtils.hpp>

namespace wabo::util::xml
{

namespace
{

constexpr char32_t HIGH_SURROGATE = 0xD800;
constexpr char32_t LOW_SURROGATE = 0xDC00;
constexpr char32_t AFTER_SURROGATES = 0xE000;

std::string replaceForeign(std::u16string_view text)
{
    std::string result(text.size(), '?');
    std::transform(text.begin(), text.end(), result.begin(),
                   [](char16_t unit) { return unit < 0x80 ? static_cast<char>(unit) : '?'; });
    return result;
}

} // namespace

void appendUtf8(std::string& text, char32_t cp)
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

std::string toUtf8(std::u16string_view text, TranscodeErrorMode mode)
{
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        char32_t cp = text[i];
        if (cp >= HIGH_SURROGATE && cp < AFTER_SURROGATES)
        {
            const char32_t low = i + 1 < text.size() ? text[i + 1] : 0;
            if (cp >= LOW_SURROGATE || low < LOW_SURROGATE || low >= AFTER_SURROGATES)
            {
                if (mode == TranscodeErrorMode::Throw)
                    throw std::runtime_error("Fehler beim Transkodieren von Unicode: \"" + replaceForeign(text) + "\"");
                return mode == TranscodeErrorMode::Empty ? "" : replaceForeign(text);
            }
            cp = 0x10000 + ((cp - HIGH_SURROGATE) << 10) + (low - LOW_SURROGATE);
            ++i;
        }
        appendUtf8(result, cp);
    }
    return result;
}

std::u16string fromUtf8(std::string_view text)
{
    if (text.empty())
        return {};
    const xercesc::TranscodeFromStr result(reinterpret_cast<const XMLByte*>(text.data()), text.size(), "UTF-8");
    return {result.str(), result.length()};
}

TranscoderHandle createTranscoder(const std::string& encoding)
{
    using namespace xercesc;
    XMLTransService::Codes code = XMLTransService::Ok;
    TranscoderHandle transcoder(XMLPlatformUtils::fgTransService->makeNewTranscoderFor(
        fromUtf8(encoding).c_str(), code, 4096, XMLPlatformUtils::fgMemoryManager));
    return code == XMLTransService::Ok ? transcoder : nullptr;
}

XMLCh* copyXmlChText(const XMLCh* text)
{
    const std::size_t size = std::u16string_view(text).size() + 1;
    auto* copy = static_cast<XMLCh*>(std::calloc(size, sizeof(XMLCh)));
    if (!copy)
        throw std::bad_alloc();
    std::copy_n(text, size, copy);
    return copy;
}

} // namespace wabo::util::xml
