#pragma once

#include "util/unicode.h"

#include <memory>
#include <xercesc/util/TransService.hpp>

// The XML parser speaks UTF-16, the rest of the system UTF-8.
namespace wabo::util::xml
{

/// What a text that is no UTF-16 becomes.
enum class TranscodeErrorMode
{
    /// Its ASCII characters remain, with "?" for every other unit.
    Replace,
    /// A std::runtime_error.
    Throw,
    Empty,
};

std::string toUtf8(std::u16string_view text, TranscodeErrorMode mode = TranscodeErrorMode::Replace);
/// The parser has null for some texts that are missing.
inline std::string toUtf8(const XMLCh* text, TranscodeErrorMode mode = TranscodeErrorMode::Replace)
{
    return text ? toUtf8(std::u16string_view(text), mode) : "";
}
/// Throws std::range_error for a text that is no UTF-8.
inline std::u16string fromUtf8(std::string_view text)
{
    return utf8ToUtf16(text);
}

using TranscoderHandle = std::shared_ptr<xercesc::XMLTranscoder>;
/// The parser's own transcoder for an encoding; null for one that it does not know.
TranscoderHandle createTranscoder(const std::string& encoding);
inline TranscoderHandle makeUtf8Transcoder()
{
    return createTranscoder("UTF-8");
}

/// For std::free.
XMLCh* copyXmlChText(const XMLCh* text);

} // namespace wabo::util::xml
