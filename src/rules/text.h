#pragma once

#include "util/strings.h"
#include "util/unicode.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Texts of the rules: bytes, and UTF-8 where characters count. The rules have their own functions, since some answer
// otherwise than those of the utility library.
namespace tandorrules_53_0
{

inline constexpr std::string_view LEERRAUM = " \t\n\v\f\r";

std::string trim(std::string_view text, std::string_view set = LEERRAUM);
std::string trimLeft(std::string_view text, std::string_view set);
std::string trimRight(std::string_view text, std::string_view set);
/// Whether nothing remains when first spaces, then tabs, then line feeds, then carriage returns are cut off both ends.
bool isBlank(std::string_view text);
/// The text "null" stands for none.
bool isNullOrEmpty(std::string_view text);
using wabo::util::endsWith;
using wabo::util::startsWith;
/// With a space or a tab.
bool startsWithBlank(std::string_view text);
bool endsWithBlank(std::string_view text);
std::size_t countChar(std::string_view text, char ch);
/// Appends the pieces; empty ones stay, and the empty text is one.
void split(std::string_view text, char separator, std::vector<std::string>& pieces);
std::string join(const std::vector<std::string>& pieces, std::string_view separator);
using wabo::util::replaceAll;
/// {VZ} is the assessment year, {VZ-1} and {VZ+1} are the years around it.
std::string fillYears(std::string_view text, std::int32_t vz);
std::string replaceChar(std::string text, char from, char to);
std::string replaceCharsIn(std::string_view text, std::string_view characters, std::string_view replacement);
std::string stripFirstAndLast(std::string_view text);
std::string toLower(std::string text);
std::string lowerFirst(std::string text);
/// As far as the text is a number; 0 for none, the nearest value for one that is too large.
std::int32_t toInt(const std::string& text);

using wabo::util::DecodedCodePoint;
using wabo::util::utf8Append;
using wabo::util::utf8Decode;
using wabo::util::utf8DecodeStrict;
/// Number of characters; of bytes in a text that is no UTF-8.
std::size_t utf8Length(std::string_view text);
std::string utf8Substring(std::string_view text, std::size_t start, std::size_t count);

} // namespace tandorrules_53_0
