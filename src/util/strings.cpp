#include "util/strings.h"

#include "util/utf8str.h"

#include <algorithm>
#include <cstdarg>
#include <cstdio>
#include <cstring>
#include <locale>

namespace wabo::util
{

namespace
{

constexpr std::size_t npos = std::string::npos;

bool hasOnlyDigits(std::string_view text)
{
    return std::all_of(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
}

std::string signOf(std::string_view text)
{
    return trim(text).starts_with('-') ? "-" : "";
}

std::string_view withoutLeft(std::string_view text, std::string_view set)
{
    return text.substr(std::min(text.find_first_not_of(set), text.size()));
}

/// Compares whole characters, since the last byte of one can end another one that is in the set.
std::string_view withoutRight(std::string_view text, std::string_view set)
{
    while (!text.empty())
    {
        const std::size_t last = utf8str::previousPosition(text.size(), text);
        if (set.find(text.substr(last)) == npos || !utf8str::isValidUtf8(text.substr(last)))
            break;
        text = text.substr(0, last);
    }
    return text;
}

} // namespace

std::string trim(std::string_view text, std::string_view set)
{
    return std::string(withoutRight(withoutLeft(text, set), set));
}

std::string trimLeft(std::string_view text, std::string_view set)
{
    return std::string(withoutLeft(text, set));
}

std::string trimRight(std::string_view text, std::string_view set)
{
    return std::string(withoutRight(text, set));
}

void trimInPlace(std::string& text, std::string_view set)
{
    text = trim(text, set);
}

void trimLeftInPlace(std::string& text, std::string_view set)
{
    text = trimLeft(text, set);
}

void trimRightInPlace(std::string& text, std::string_view set)
{
    text = trimRight(text, set);
}

bool startsWith(std::string_view text, std::string_view prefix)
{
    return text.starts_with(prefix);
}

bool endsWith(std::string_view text, std::string_view suffix)
{
    return text.ends_with(suffix);
}

bool endsWithProper(std::string_view text, std::string_view suffix)
{
    if (suffix.empty() || suffix.size() >= text.size())
        return false;
    std::size_t end = 0;
    for (std::size_t pos = text.find(suffix); pos != npos; pos = text.find(suffix, end))
        end = pos + suffix.size();
    return end == text.size();
}

bool contains(std::string_view text, std::string_view part)
{
    return text.find(part) != npos;
}

std::size_t countOccurrences(std::string_view text, char ch)
{
    return std::count(text.begin(), text.end(), ch);
}

std::size_t findLast(std::string_view text, std::string_view part)
{
    return text.rfind(part);
}

std::size_t findInLeft(std::string_view text, std::string_view part, std::size_t n)
{
    if (part.empty())
        return 0;
    return utf8str::left(text, n).find(part);
}

std::string substringBefore(std::string_view text, std::string_view separator)
{
    return std::string(text.substr(0, text.find(separator)));
}

std::string substringFrom(std::string_view text, std::string_view separator)
{
    const std::size_t pos = text.find(separator);
    return std::string(pos == npos ? text : text.substr(pos));
}

std::string substringBeforeLast(std::string_view text, std::string_view separator)
{
    return std::string(text.substr(0, text.rfind(separator)));
}

std::string substringAfterLast(std::string_view text, std::string_view separator)
{
    const std::size_t pos = separator.empty() ? npos : text.rfind(separator);
    return std::string(pos == npos ? text : text.substr(pos + separator.size()));
}

void splitAtFirst(std::string_view separator, std::string_view text, std::string& before, std::string& after)
{
    const std::size_t pos = text.find(separator);
    std::string rest(pos == npos ? std::string_view() : text.substr(pos + separator.size()));
    before = text.substr(0, pos);
    after = std::move(rest);
}

std::vector<std::string> split(std::string_view text, std::string_view separators)
{
    std::vector<std::string> pieces;
    std::size_t start = 0;
    for (std::size_t pos; (pos = utf8str::findFirstOf(text, separators, start)) != npos;)
    {
        pieces.emplace_back(text.substr(start, pos - start));
        start = utf8str::nextPosition(pos, text);
    }
    pieces.emplace_back(text.substr(start));
    return pieces;
}

std::string ensurePrefix(std::string_view text, std::string_view prefix)
{
    return text.starts_with(prefix) ? std::string(text) : std::string(prefix).append(text);
}

std::string ensureSuffix(std::string_view text, std::string_view suffix)
{
    return text.ends_with(suffix) ? std::string(text) : std::string(text).append(suffix);
}

std::string replaceAll(std::string_view text, std::string_view from, std::string_view to)
{
    if (from.empty())
        return std::string(text);
    std::string result;
    std::size_t start = 0;
    for (std::size_t pos; (pos = text.find(from, start)) != npos; start = pos + from.size())
        result.append(text, start, pos - start).append(to);
    return result.append(text.substr(start));
}

std::string removeAll(std::string_view text, std::string_view part)
{
    std::string result(text);
    if (part.empty())
        return result;
    // What a removal joins begins at most one part's length before the place, so the search needn't start anew.
    for (std::size_t pos = 0; (pos = result.find(part, pos)) != npos; pos = pos < part.size() ? 0 : pos - part.size())
        result.erase(pos, part.size());
    return result;
}

std::string joinAlternatives(const std::vector<std::string>& items)
{
    if (items.empty())
        return "{ leer! }";
    std::string text = items.front();
    for (std::size_t i = 1; i < items.size(); ++i)
        text += (i + 1 == items.size() ? " oder " : ", ") + items[i];
    return text;
}

std::string joinWithSuffix(const std::set<std::string>& items, std::string_view suffix)
{
    std::string text;
    for (const std::string& item : items)
        text.append(item).append(suffix);
    return text;
}

std::string formatString(std::size_t capacity, const char* format, ...)
{
    if (!format)
        return "";
    std::string text(capacity + 1, '\0');
    std::va_list arguments;
    va_start(arguments, format);
    const int length = std::vsnprintf(text.data(), text.size(), format, arguments);
    va_end(arguments);
    text.resize(length < 0 ? 0 : std::min<std::size_t>(length, capacity));
    return text;
}

std::string toLine(std::string text)
{
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        const auto c = static_cast<unsigned char>(text[i]);
        if ((c < ' ' && c != '\t') || c == 0x7F)
            text[i] = ' ';
        else if (c == 0xC2 && i + 1 < text.size() && static_cast<unsigned char>(text[i + 1]) < 0xA0)
            text[i] = text[i + 1] = ' '; // U+0080 to U+009F
    }
    return text;
}

std::string urlEncode(std::string_view text)
{
    std::string result;
    for (const unsigned char byte : text)
    {
        const bool masked = byte < 0x20 || byte >= 0x80 || std::strchr("$&+,/:;=?@ #%", byte);
        result += masked ? formatString(3, "%%%02X", byte) : std::string(1, static_cast<char>(byte));
    }
    return result;
}

std::string urlDecode(std::string_view text)
{
    std::string result;
    for (std::size_t pos = 0; pos < text.size(); ++pos)
    {
        if (text[pos] != '%')
        {
            result += text[pos];
            continue;
        }
        try
        {
            result += static_cast<char>(std::stoi(std::string(text.substr(pos + 1, 2)), nullptr, 16));
        }
        catch (const std::invalid_argument&)
        {
            throw std::invalid_argument("invalid stoi argument");
        }
        pos += 2;
    }
    return result;
}

bool hasByteOrderMark(const char* text)
{
    if (!text)
        return false;
    constexpr std::string_view MARKS[] = {"\xEF\xBB\xBF", "\xFE\xFF", "\xFF\xFE", "\xF7\x64\x4C",    "+/v8",
                                          "+/v9",         "+/v+",     "+/v/",     "\xDD\x73\x66\x73"};
    return std::any_of(std::begin(MARKS), std::end(MARKS),
                       [&](std::string_view mark) { return std::strncmp(text, mark.data(), mark.size()) == 0; });
}

bool isTrue(std::string_view text)
{
    const std::string lower = utf8str::toLower(text);
    return lower == "true" || lower == "yes" || lower == "ja" || lower == "ok" || lower == "1";
}

std::string stripSign(std::string_view text)
{
    std::string result = trim(text);
    if (result.starts_with('+') || result.starts_with('-'))
        result.erase(0, 1);
    return trim(result);
}

bool isNumeric(std::string_view text)
{
    const std::string number = stripSign(text);
    return !number.empty() && hasOnlyDigits(number);
}

bool isDecimalNumber(std::string_view text)
{
    std::string number = stripSign(text);
    if (number.empty())
        return false;
    if (const std::size_t comma = number.find(','); comma != npos)
        number.erase(comma, 1);
    return hasOnlyDigits(number);
}

bool hasTwoDecimals(std::string_view text)
{
    const std::string number = trim(text);
    return isDecimalNumber(text) && number.size() >= 3 && number[number.size() - 3] == ',';
}

std::string normalizeInteger(std::string_view text)
{
    std::string number = stripSign(text);
    return number.empty() ? "0" : number;
}

std::string normalizeSignedInteger(std::string_view text)
{
    return signOf(text) + normalizeInteger(text);
}

std::string padInteger(std::string_view text, std::size_t width)
{
    return signOf(text) + utf8str::padLeft(normalizeInteger(text), width, '0');
}

std::string normalizeNumber(std::string_view text)
{
    std::string number = trimLeft(normalizeInteger(text), "0");
    if (number.empty() || number.front() == ',')
        number.insert(0, "0");
    return signOf(text) + number;
}

std::string addThousandsSeparators(std::string_view text)
{
    const std::size_t comma = std::min(text.rfind(','), text.size());
    std::string result;
    int digits = 0;
    for (std::size_t pos = comma; pos-- > 0;)
    {
        const bool isSign = text[pos] == '+' || text[pos] == '-';
        if (!isSign && digits == 3)
        {
            result += '.';
            digits = 0;
        }
        result += text[pos];
        if (isSign)
            break;
        ++digits;
    }
    std::reverse(result.begin(), result.end());
    return result.append(text.substr(comma));
}

std::string formatDouble(double value, int decimals)
{
    return replaceAll(formatString(400, "%.*f", decimals, value), ".", ",");
}

std::string decimalPoint()
{
    return std::string(1, std::use_facet<std::numpunct<char>>(std::locale()).decimal_point());
}

} // namespace wabo::util
