#include "util/xml/entities.h"

#include "util/unicode.h"
#include "util/utf8str.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <utility>

namespace wabo::util::xml
{

namespace
{

constexpr std::string_view COMMENT = "<!--";
constexpr std::string_view COMMENT_END = "-->";
constexpr std::string_view CDATA = "<![CDATA[";
constexpr std::string_view CDATA_END = "]]>";
constexpr std::size_t npos = std::string_view::npos;
constexpr std::pair<std::string_view, char> ENTITIES[] = {
    {"amp", '&'}, {"apos", '\''}, {"gt", '>'}, {"lt", '<'}, {"quot", '"'}};

/// The code point of "#65" or "#x41"; nothing when it is no number.
std::optional<std::uint32_t> parseNumber(std::string_view reference)
{
    reference.remove_prefix(1);
    const bool isHexadecimal = reference.starts_with('x');
    if (isHexadecimal)
        reference.remove_prefix(1);
    if (reference.empty())
        throw ParseException("Fehler beim Aufloesen einer XML-Entitaet: Zeichen #0 nicht zulaessig bei ");
    std::uint32_t cp = 0;
    const auto [end, error] =
        std::from_chars(reference.data(), reference.data() + reference.size(), cp, isHexadecimal ? 16 : 10);
    if (error != std::errc() || end != reference.data() + reference.size() || cp > 0x10FFFF)
        return std::nullopt;
    return cp;
}

std::optional<std::uint32_t> resolve(std::string_view reference)
{
    if (reference.starts_with('#'))
        return parseNumber(reference);
    const std::string lower = utf8str::toLower(reference);
    for (const auto& [name, character] : ENTITIES)
        if (lower == name)
            return character;
    return std::nullopt;
}

/// False for a text with a reference that can't be resolved.
bool appendDecoded(std::string& result, std::string_view text)
{
    for (std::size_t ampersand; (ampersand = text.find('&')) != npos;)
    {
        result.append(text.substr(0, ampersand));
        text.remove_prefix(ampersand + 1);
        const std::size_t end = text.find(';');
        const auto cp = end == npos ? std::nullopt : resolve(text.substr(0, end));
        if (!cp)
            return false;
        utf8Append(result, *cp);
        text.remove_prefix(end + 1);
    }
    result.append(text);
    return true;
}

/// The next comment, CDATA section or processing instruction; the end for none. Nothing else begins like them.
std::size_t findMarkup(std::string_view text)
{
    for (std::size_t pos = text.find('<'); pos != npos; pos = text.find('<', pos + 1))
        if (text.substr(pos + 1).starts_with('!') || text.substr(pos + 1).starts_with('?'))
            return pos;
    return text.size();
}

/// Cuts off and answers the part up to and with the first end mark behind the given length; all when there is none.
std::string_view takeUntil(std::string_view& text, std::string_view end, std::size_t length)
{
    const std::size_t pos = text.find(end, length);
    const std::string_view part = text.substr(0, pos == npos ? npos : pos + end.size());
    text.remove_prefix(part.size());
    return part;
}

} // namespace

std::string decodeEntities(std::string_view text)
{
    std::string result;
    return appendDecoded(result, text) ? result : "";
}

void appendEscaped(std::string& output, std::string_view text, std::string_view special)
{
    for (std::size_t pos; (pos = text.find_first_of(special)) != npos; text.remove_prefix(pos + 1))
    {
        const auto* entity = std::ranges::find(ENTITIES, text[pos], [](const auto& e) { return e.second; });
        const std::string number = "#" + std::to_string(text[pos]);
        output.append(text.substr(0, pos)).append("&");
        output.append(entity == std::end(ENTITIES) ? number : entity->first).append(";");
    }
    output.append(text);
}

void removeComments(std::string& text)
{
    std::string result;
    std::string_view rest = text;
    for (std::size_t comment; (comment = rest.find(COMMENT)) != npos;)
    {
        result.append(rest.substr(0, comment));
        rest.remove_prefix(comment);
        takeUntil(rest, COMMENT_END, 2); // "<!-->" is a whole comment here
    }
    text = result.append(rest);
}

std::string getContent(std::string_view text, bool decode, bool stripComments)
{
    std::string result;
    while (!text.empty())
    {
        const std::size_t markup = findMarkup(text);
        if (!decode)
            result.append(text.substr(0, markup));
        else if (!appendDecoded(result, text.substr(0, markup)))
            return "";
        text.remove_prefix(markup);
        if (text.starts_with(COMMENT))
        {
            const std::string_view comment = takeUntil(text, COMMENT_END, COMMENT.size());
            if (!stripComments)
                result.append(comment);
        }
        else if (text.starts_with(CDATA))
        {
            std::string_view section = takeUntil(text, CDATA_END, CDATA.size());
            if (decode)
                section = section.substr(CDATA.size(), section.rfind(CDATA_END) - CDATA.size());
            result.append(section);
        }
        else
            result.append(takeUntil(text, "?>", 2));
    }
    return result;
}

} // namespace wabo::util::xml
