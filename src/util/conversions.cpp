#include "util/conversions.h"

#include "util/strings.h"
#include "util/utf8str.h"

#include <boost/numeric/conversion/cast.hpp>

#include <charconv>
#include <locale>
#include <sstream>
#include <type_traits>
#include <typeinfo>

namespace wabo::util
{

namespace
{

template <class T>
[[noreturn]] void refuse()
{
    throw boost::bad_lexical_cast(typeid(std::string), typeid(T));
}

template <class T>
T parseInteger(std::string_view text)
{
    T value{};
    if (text.size() > 1 && text.front() == '+' && text[1] != '-')
        text.remove_prefix(1);
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        refuse<T>();
    return value;
}

template <class T>
T parseDecimal(std::string_view text)
{
    return fromString<T>(replaceAll(prepareDecimalText(text), ",", "."));
}

template <class T, class Parse>
T orDefault(Parse parse, std::string_view text, T sonst)
{
    try
    {
        return parse(text);
    }
    catch (const std::bad_cast&)
    {
        return sonst;
    }
}

} // namespace

template <class T>
std::string toString(const T& value)
{
    if constexpr (std::is_same_v<T, bool>)
        return value ? "true" : "false";
    else if constexpr (std::is_integral_v<T>)
        return std::to_string(value);
    std::ostringstream stream;
    stream.exceptions(std::ios::badbit); // else a lack of memory cuts the text
    stream.imbue(std::locale::classic());
    stream.precision(std::is_same_v<T, float> ? 4 : 13);
    stream << value;
    return std::is_floating_point_v<T> ? replaceAll(stream.str(), ".", ",") : stream.str();
}

template <class T>
std::string toHexString(T value, bool upperCase)
{
    return formatString(16, upperCase ? "%0*llX" : "%0*llx", static_cast<int>(2 * sizeof(T)),
                        static_cast<unsigned long long>(value));
}

template std::string toString(const bool&);
template std::string toString(const short&);
template std::string toString(const unsigned short&);
template std::string toString(const int&);
template std::string toString(const unsigned&);
template std::string toString(const long&);
template std::string toString(const unsigned long&);
template std::string toString(const float&);
template std::string toString(const double&);
template std::string toString(const void* const&);
template std::string toHexString(unsigned char, bool);
template std::string toHexString(unsigned short, bool);
template std::string toHexString(unsigned, bool);
template std::string toHexString(unsigned long, bool);

std::int32_t toInt(std::string_view text)
{
    return parseInteger<std::int32_t>(text);
}

std::int32_t toLong(std::string_view text)
{
    return parseInteger<std::int32_t>(text);
}

std::int64_t toInt64(std::string_view text)
{
    return parseInteger<std::int64_t>(text);
}

std::uint32_t toUInt(std::string_view text)
{
    return parseInteger<std::uint32_t>(text);
}

std::uint64_t toUInt64(std::string_view text)
{
    return parseInteger<std::uint64_t>(text);
}

bool toBool(std::string_view text)
{
    if (isTrue(text))
        return true;
    const std::string lower = utf8str::toLower(text);
    if (lower != "false" && lower != "no" && lower != "nein" && lower != "0")
        refuse<bool>();
    return false;
}

double toDouble(std::string_view text)
{
    return parseDecimal<double>(text);
}

float toFloat(std::string_view text)
{
    return parseDecimal<float>(text);
}

// clang-format off
std::int32_t  toIntOrDefault(std::string_view text, std::int32_t sonst)     { return orDefault(toInt, text, sonst); }
std::int32_t  toLongOrDefault(std::string_view text, std::int32_t sonst)    { return orDefault(toLong, text, sonst); }
std::int64_t  toInt64OrDefault(std::string_view text, std::int64_t sonst)   { return orDefault(toInt64, text, sonst); }
std::uint32_t toUIntOrDefault(std::string_view text, std::uint32_t sonst)   { return orDefault(toUInt, text, sonst); }
std::uint64_t toUInt64OrDefault(std::string_view text, std::uint64_t sonst) { return orDefault(toUInt64, text, sonst); }
bool          toBoolOrDefault(std::string_view text, bool sonst)            { return orDefault(toBool, text, sonst); }
double        toDoubleOrDefault(std::string_view text, double sonst)        { return orDefault(toDouble, text, sonst); }
float         toFloatOrDefault(std::string_view text, float sonst)          { return orDefault(toFloat, text, sonst); }
// clang-format on

template <class T>
T fromString(const std::string& text)
{
    const bool beginsWell =
        !text.empty() && (utf8str::isDigit(text.front()) || text.front() == '+' || text.front() == '-');
    std::istringstream stream(text);
    stream.exceptions(std::ios::badbit); // else a lack of memory makes a good text a bad one
    stream.imbue(std::locale::classic());
    T value{};
    if (!beginsWell || !(stream >> value) || stream.peek() != std::istringstream::traits_type::eof())
        refuse<T>();
    return value;
}

template double fromString(const std::string&);
template float fromString(const std::string&);

std::string prepareDecimalText(std::string_view text)
{
    const std::string trimmed = trim(text);
    if (trimmed.empty())
        return "";
    std::string number = stripSign(trimmed);
    if (number.empty() || !utf8str::isDigit(number.front()))
        number.insert(0, "0");
    return (trimmed.front() == '-' ? "-" : "") + number;
}

double parseGermanDouble(std::string_view text)
{
    return isDecimalNumber(text) ? toDoubleOrDefault(text, 0) : 0; // numbers above 1.8e308 are no double
}

float parseGermanFloat(std::string_view text)
{
    return boost::numeric_cast<float>(parseGermanDouble(text));
}

std::int64_t parseGermanInt64(std::string_view text)
{
    if (!isDecimalNumber(text))
        return 0;
    return std::strtoll(normalizeSignedInteger(substringBefore(text, ",")).c_str(), nullptr, 10);
}

} // namespace wabo::util
