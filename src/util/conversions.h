#pragma once

#include <boost/lexical_cast/bad_lexical_cast.hpp>

#include <cstdint>
#include <string>
#include <string_view>

// Numbers and truth values as texts and back, the same in every locale. A text that is no value of its type ends in
// boost::bad_lexical_cast, or in the given default.
namespace wabo::util
{

/// Decimal digits; "true" and "false"; fractions with a comma and 13 significant digits (float: 4).
template <class T>
std::string toString(const T& value);

/// Padded with zeros to the width of the type.
template <class T>
std::string toHexString(T value, bool upperCase);

std::int32_t toInt(std::string_view text);
/// 32 bits, as everywhere in the host's formats.
std::int32_t toLong(std::string_view text);
std::int64_t toInt64(std::string_view text);
std::uint32_t toUInt(std::string_view text);
std::uint64_t toUInt64(std::string_view text);
/// "true", "yes", "ja", "ok", "1" and "false", "no", "nein", "0" in any case.
bool toBool(std::string_view text);
/// With a comma or a dot before the decimals, and blanks around.
double toDouble(std::string_view text);
float toFloat(std::string_view text);

std::int32_t toIntOrDefault(std::string_view text, std::int32_t sonst);
std::int32_t toLongOrDefault(std::string_view text, std::int32_t sonst);
std::int64_t toInt64OrDefault(std::string_view text, std::int64_t sonst);
std::uint32_t toUIntOrDefault(std::string_view text, std::uint32_t sonst);
std::uint64_t toUInt64OrDefault(std::string_view text, std::uint64_t sonst);
bool toBoolOrDefault(std::string_view text, bool sonst);
double toDoubleOrDefault(std::string_view text, double sonst);
float toFloatOrDefault(std::string_view text, float sonst);

/// Reads the whole text, which begins with a digit or a sign, with a dot before the decimals.
template <class T>
T fromString(const std::string& text);

/// The number text that toDouble reads, with a digit in front.
std::string prepareDecimalText(std::string_view text);
/// 0 for a text that is no number in German notation.
double parseGermanDouble(std::string_view text);
float parseGermanFloat(std::string_view text);
/// What stands before the comma.
std::int64_t parseGermanInt64(std::string_view text);

} // namespace wabo::util
