#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// Reading of Base64. Line breaks are skipped, wherever they stand; an incomplete last group of four ends in
// std::runtime_error.
namespace wabo::util
{

std::string decodeBase64(std::string_view text);
/// Appends the bytes; false when the text holds characters outside the alphabet, which are decoded all the same.
bool decodeBase64(std::string_view text, std::string& output);
/// Decodes into a buffer of 3 bytes for each group; answers how many bytes count.
std::size_t decodeBase64(unsigned char* target, const char* source, std::size_t length);
std::size_t decodedBase64Size(std::size_t length);

} // namespace wabo::util
