#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <xercesc/util/TransService.hpp>

// The XML parser speaks UTF-16, the rest of the system UTF-8.
namespace wabo::util::xml
{

/// What a text that is no UTF-16 becomes.
enum class TranscodeErrorMode
{
    Replace, // its ASCII characters, with "?" for every other unit
    Throw,   // std::runtime_error
    Empty,
};

std::string toUtf8(std::u16string_view text, TranscodeErrorMode mode = TranscodeErrorMode::Replace);
/// The parser has null for some texts that are missing.
inline std::string toUtf8(const XMLCh* text, TranscodeErrorMode mode = TranscodeErrorMode::Replace)
{
    return text ? toUtf8(std::u16string_view(text), mode) : "";
}
/// Throws xercesc::XMLException for a text that is no UTF-8.
std::u16string fromUtf8(std::string_view text);

void appendUtf8(std::string& text, char32_t codePoint);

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
