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
/// Throws std::runtime_error for a text that is no UTF-8.
std::u16string fromUtf8(std::string_view text);

void appendUtf8(std::string& text, char32_t codePoint);

/// The parser's own transcoder for an encoding; null for one that it does not know.
std::shared_ptr<xercesc::XMLTranscoder> createTranscoder(const std::string& encoding);

} // namespace wabo::util::xml
