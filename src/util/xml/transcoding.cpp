#include "util/xml/transcoding.h"

#include <algorithm>
#include <cstdlib>
#include <new>
#include <stdexcept>
#include <xercesc/util/PlatformUtils.hpp>

namespace wabo::util::xml
{

std::string toUtf8(std::u16string_view text, TranscodeErrorMode mode)
try
{
    return utf16ToUtf8(text);
}
catch (const std::range_error&)
{
    if (mode == TranscodeErrorMode::Empty)
        return "";
    std::string result(text.size(), '?');
    std::transform(text.begin(), text.end(), result.begin(),
                   [](char16_t unit) { return unit < 0x80 ? static_cast<char>(unit) : '?'; });
    if (mode == TranscodeErrorMode::Throw)
        throw std::runtime_error("Fehler beim Transkodieren von Unicode: \"" + result + "\"");
    return result;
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
