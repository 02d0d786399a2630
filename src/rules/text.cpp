#include "rules/text.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

namespace tandorrules_53_0
{

namespace
{

constexpr std::size_t npos = std::string_view::npos;

char lower(char c)
{
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c;
}

std::string_view withoutStart(std::string_view text, std::string_view set)
{
    return text.substr(std::min(text.find_first_not_of(set), text.size()));
}

std::string_view withoutEnd(std::string_view text, std::string_view set)
{
    return text.substr(0, text.find_last_not_of(set) + 1);
}

} // namespace

std::string trim(std::string_view text, std::string_view set)
{
    return std::string(withoutStart(withoutEnd(text, set), set));
}

std::string trimLeft(std::string_view text, std::string_view set)
{
    return std::string(withoutStart(text, set));
}

std::string trimRight(std::string_view text, std::string_view set)
{
    return std::string(withoutEnd(text, set));
}

bool isBlank(std::string_view text)
{
    for (const char* blank : {" ", "\t", "\n", "\r"})
        text = withoutStart(withoutEnd(text, blank), blank);
    return text.empty();
}

bool isNullOrEmpty(std::string_view text)
{
    return text.empty() || text == "null";
}

bool startsWithBlank(std::string_view text)
{
    return text.starts_with(' ') || text.starts_with('\t');
}

bool endsWithBlank(std::string_view text)
{
    return text.ends_with(' ') || text.ends_with('\t');
}

std::size_t countChar(std::string_view text, char ch)
{
    return std::count(text.begin(), text.end(), ch);
}

void split(std::string_view text, char separator, std::vector<std::string>& pieces)
{
    for (std::size_t end; (end = text.find(separator)) != npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    pieces.emplace_back(text);
}

std::string join(const std::vector<std::string>& pieces, std::string_view separator)
{
    std::string text;
    for (std::size_t i = 0; i < pieces.size(); ++i)
        text.append(i == 0 ? "" : separator).append(pieces[i]);
    return text;
}

std::string fillYears(std::string_view text, std::int32_t vz)
{
    const std::string filled =
        replaceAll(replaceAll(text, "{VZ}", std::to_string(vz)), "{VZ-1}", std::to_string(vz - 1));
    return replaceAll(filled, "{VZ+1}", std::to_string(vz + 1));
}

std::string replaceChar(std::string text, char from, char to)
{
    std::replace(text.begin(), text.end(), from, to);
    return text;
}

std::string replaceCharsIn(std::string_view text, std::string_view characters, std::string_view replacement)
{
    std::string result;
    for (const char& c : text)
        result += characters.find(c) == npos ? std::string_view(&c, 1) : replacement;
    return result;
}

std::string stripFirstAndLast(std::string_view text)
{
    return text.size() < 2 ? "" : std::string(text.substr(1, text.size() - 2));
}

std::string toLower(std::string text)
{
    std::transform(text.begin(), text.end(), text.begin(), lower);
    return text;
}

std::string lowerFirst(std::string text)
{
    if (!text.empty())
        text.front() = lower(text.front());
    return text;
}

std::int32_t toInt(const std::string& text)
{
    using Grenzen = std::numeric_limits<std::int32_t>;
    return static_cast<std::int32_t>(
        std::clamp<long>(std::strtol(text.c_str(), nullptr, 10), Grenzen::min(), Grenzen::max()));
}

std::size_t utf8Length(std::string_view text)
{
    std::size_t count = 0;
    for (std::size_t pos = 0; pos < text.size(); ++count)
        if (!utf8Decode(text, pos).valid)
            return text.size();
    return count;
}

std::string utf8Substring(std::string_view text, std::size_t start, std::size_t count)
{
    std::string result;
    const std::size_t end = count > npos - start ? npos : start + count;
    std::size_t pos = 0;
    for (std::size_t i = 0; i < end && pos < text.size(); ++i)
    {
        const auto [valid, cp] = utf8Decode(text, pos);
        if (!valid)
        {
            utf8Append(result, 0xFFFD);
            break;
        }
        if (i >= start)
            utf8Append(result, cp);
    }
    return result;
}

} // namespace tandorrules_53_0
