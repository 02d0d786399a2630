#pragma once

#include <cstddef>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Texts as bytes, and texts that hold numbers in German notation (decimal comma).
namespace wabo::util
{

inline constexpr std::string_view WHITESPACE = " \t\r\n";

std::string trim(std::string_view text, std::string_view set = WHITESPACE);
std::string trimLeft(std::string_view text, std::string_view set = WHITESPACE);
std::string trimRight(std::string_view text, std::string_view set = WHITESPACE);
void trimInPlace(std::string& text, std::string_view set = WHITESPACE);
void trimLeftInPlace(std::string& text, std::string_view set = WHITESPACE);
void trimRightInPlace(std::string& text, std::string_view set = WHITESPACE);

bool startsWith(std::string_view text, std::string_view prefix);
bool endsWith(std::string_view text, std::string_view suffix);
/// Whether the last of the suffix's occurrences, counted from the left without overlap, ends a longer text.
bool endsWithProper(std::string_view text, std::string_view suffix);
bool contains(std::string_view text, std::string_view part);
std::size_t countOccurrences(std::string_view text, char ch);
std::size_t findLast(std::string_view text, std::string_view part);
/// Within the first n code points.
std::size_t findInLeft(std::string_view text, std::string_view part, std::size_t n);

// Without the separator each answers the whole text.
std::string substringBefore(std::string_view text, std::string_view separator);
std::string substringFrom(std::string_view text, std::string_view separator);
std::string substringBeforeLast(std::string_view text, std::string_view separator);
std::string substringAfterLast(std::string_view text, std::string_view separator);
void splitAtFirst(std::string_view separator, std::string_view text, std::string& before, std::string& after);
/// Splits at every one of the separators; empty pieces stay.
std::vector<std::string> split(std::string_view text, std::string_view separators);

std::string ensurePrefix(std::string_view text, std::string_view prefix);
std::string ensureSuffix(std::string_view text, std::string_view suffix);
/// Inserted text is not searched again.
std::string replaceAll(std::string_view text, std::string_view from, std::string_view to);
/// Removes until none is left, those that a removal makes included.
std::string removeAll(std::string_view text, std::string_view part);
/// "a, b oder c"
std::string joinAlternatives(const std::vector<std::string>& items);
std::string joinWithSuffix(const std::set<std::string>& items, std::string_view suffix);
/// As printf, cut to the capacity; the empty text for a format that can't be written.
__attribute__((format(printf, 2, 3))) std::string formatString(std::size_t capacity, const char* format, ...);
/// For logs and terminals: a blank stands for each control character but the tab.
std::string toLine(std::string text);
std::string urlEncode(std::string_view text);
/// Throws std::invalid_argument for a "%" without a hexadecimal digit behind it.
std::string urlDecode(std::string_view text);
bool hasByteOrderMark(const char* text);
/// "true", "yes", "ja", "ok" in any case, or "1".
bool isTrue(std::string_view text);

/// The trimmed text without its sign.
std::string stripSign(std::string_view text);
bool isNumeric(std::string_view text);
bool isDecimalNumber(std::string_view text);
bool hasTwoDecimals(std::string_view text);
std::string normalizeInteger(std::string_view text);
std::string normalizeSignedInteger(std::string_view text);
/// Fills with zeros behind the sign, which does not count.
std::string padInteger(std::string_view text, std::size_t width);
/// Without superfluous zeros in front: "-007,50" becomes "-7,50".
std::string normalizeNumber(std::string_view text);
std::string addThousandsSeparators(std::string_view text);
std::string formatDouble(double value, int decimals);
std::string decimalPoint();

} // namespace wabo::util
