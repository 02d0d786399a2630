#include "util/utf8str.h"

#include "util/unicode.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <utility>
#include <vector>

namespace wabo::util::utf8str
{

namespace
{

constexpr auto ANDERE = Character::ANDERE;
constexpr auto GROSS = Character::GROSS;
constexpr auto KLEIN = Character::KLEIN;

constexpr Character CHARACTERS[] = {
#include "util/character_table.inc"
};
constexpr Character UNBEKANNT = {INVALID, 0, ANDERE, false};

constexpr CodePoint CARON = 0x030C; // j and a caron are one character in lower case, two in upper case
constexpr CodePoint J_CARON = 0x01F0;

unsigned char byteAt(std::string_view text, std::size_t pos)
{
    return static_cast<unsigned char>(text[pos]);
}

/// Bytes of the sequence that a lead byte announces; 0 for a byte that leads none.
std::size_t sequenceLength(unsigned char lead)
{
    if (lead < 0x80)
        return 1;
    if ((lead & 0xE0) == 0xC0)
        return 2;
    return (lead & 0xF0) == 0xE0 ? 3 : 0;
}

bool isContinuation(unsigned char byte)
{
    return (byte & 0xC0) == 0x80;
}

std::vector<CodePoint> decode(std::string_view text)
{
    std::vector<CodePoint> codePoints;
    for (std::size_t pos = 0; pos < text.size();)
        codePoints.push_back(nextCodePoint(pos, text));
    return codePoints;
}

bool contains(const std::vector<CodePoint>& set, CodePoint cp)
{
    return cp != INVALID && std::find(set.begin(), set.end(), cp) != set.end();
}

/// A set that can't be searched for: no UTF-8, or nothing left to search in.
bool isHopeless(std::string_view text, std::string_view set, std::size_t pos)
{
    return pos >= text.size() || !isValidUtf8(set);
}

std::size_t findFirst(std::string_view text, std::string_view set, std::size_t pos, bool member)
{
    const std::vector<CodePoint> codePoints = decode(set);
    while (pos < text.size())
    {
        const std::size_t start = pos;
        if (contains(codePoints, nextCodePoint(pos, text)) == member)
            return start;
    }
    return npos;
}

std::size_t findLast(std::string_view text, std::string_view set, std::size_t pos, bool member)
{
    const std::vector<CodePoint> codePoints = decode(set);
    std::size_t last = npos;
    while (pos < text.size())
    {
        const std::size_t start = pos;
        const CodePoint cp = nextCodePoint(pos, text);
        if (!member && cp == INVALID)
            return npos;
        if (contains(codePoints, cp) == member)
            last = start;
    }
    return last;
}

template <class Predicate>
std::string filter(std::string_view text, Predicate keep)
{
    std::string result;
    for (std::size_t pos = 0; pos < text.size();)
        if (const CodePoint cp = nextCodePoint(pos, text); keep(cp))
            appendCodePoint(result, cp);
    return result;
}

/// Byte offset behind the first n code points.
std::size_t offsetOf(std::string_view text, std::size_t n)
{
    std::size_t pos = 0;
    while (n-- > 0 && pos < text.size())
        nextCodePoint(pos, text);
    return std::min(pos, text.size());
}

std::size_t countCodePoints(std::string_view text)
{
    std::size_t count = 0;
    for (std::size_t pos = 0; pos < text.size(); ++count)
        nextCodePoint(pos, text);
    return count;
}

std::string filling(std::string_view text, std::size_t width, CodePoint fill)
{
    std::string result;
    for (std::size_t laenge = length(text); laenge < width; ++laenge)
        appendCodePoint(result, fill);
    return result;
}

} // namespace

CodePoint nextCodePoint(std::size_t& pos, std::string_view text)
{
    if (pos >= text.size())
    {
        pos = npos;
        return INVALID;
    }
    const unsigned char lead = byteAt(text, pos);
    const std::size_t count = sequenceLength(lead);
    if (count == 0 || !isValidUtf8(text.substr(pos, count)))
    {
        ++pos;
        return INVALID;
    }
    unsigned value = count == 1 ? lead : count == 2 ? lead & 0x1F : lead & 0x0F;
    for (std::size_t i = 1; i < count; ++i)
        value = value << 6 | (byteAt(text, pos + i) & 0x3F);
    pos += count;
    return static_cast<CodePoint>(value);
}

std::size_t nextPosition(std::size_t pos, std::string_view text)
{
    if (pos >= text.size())
        return npos;
    return pos + std::max<std::size_t>(1, sequenceLength(byteAt(text, pos)));
}

std::size_t previousPosition(std::size_t pos, std::string_view text)
{
    pos = std::min(pos, text.size());
    if (pos == 0)
        return npos;
    if (byteAt(text, pos - 1) < 0x80)
        return pos - 1;
    for (std::size_t count = 2; count <= 3 && count <= pos; ++count)
        if (sequenceLength(byteAt(text, pos - count)) == count)
            return pos - count;
    return pos - 1;
}

std::size_t length(std::string_view text)
{
    return isValidUtf8(text) ? countCodePoints(text) : text.size();
}

bool isValidUtf8(std::string_view text)
{
    std::size_t errorPos;
    return isValidUtf8(text, errorPos);
}

bool isValidUtf8(std::string_view text, std::size_t& errorPos)
{
    errorPos = npos;
    for (std::size_t pos = 0; pos < text.size();)
    {
        errorPos = pos;
        const std::size_t count = sequenceLength(byteAt(text, pos));
        if (count == 0 || pos + count > text.size())
            return false;
        for (std::size_t i = 1; i < count; ++i)
        {
            errorPos = pos + i;
            if (!isContinuation(byteAt(text, pos + i)))
                return false;
        }
        pos += count;
    }
    return true;
}

void appendCodePoint(std::string& text, CodePoint cp)
{
    utf8Append(text, cp);
}

void writeCodePoint(std::ostream& stream, CodePoint cp)
{
    std::string text;
    appendCodePoint(text, cp);
    stream << text;
}

const Character& lookupCharacter(CodePoint cp)
{
    const auto* character = std::ranges::lower_bound(CHARACTERS, cp, {}, &Character::code);
    return character != std::end(CHARACTERS) && character->code == cp ? *character : UNBEKANNT;
}

std::string left(std::string_view text, std::size_t n)
{
    return filter(text.substr(0, offsetOf(text, n)), [](CodePoint) { return true; }); // replaces what is no UTF-8
}

std::string right(std::string_view text, std::size_t n)
{
    const std::size_t count = countCodePoints(text);
    return count <= n ? std::string(text) : rest(text, count - n);
}

std::string rest(std::string_view text, std::size_t n)
{
    return std::string(text.substr(offsetOf(text, n)));
}

std::string dropRight(std::string_view text, std::size_t n)
{
    const std::size_t count = countCodePoints(text);
    return count <= n ? "" : left(text, count - n);
}

std::string padLeft(std::string_view text, std::size_t width, CodePoint fill)
{
    return filling(text, width, fill).append(text);
}

std::string padRight(std::string_view text, std::size_t width, CodePoint fill)
{
    return std::string(text) + filling(text, width, fill);
}

std::string takeToken(std::string& text, std::string_view separator)
{
    const std::size_t end = text.find(separator);
    std::string token = text.substr(0, end);
    text = end == npos ? "" : rest(std::string_view(text).substr(end), 1);
    return token;
}

std::string takeLastToken(std::string& text, std::string_view separators)
{
    const std::size_t separator = separators.empty() ? npos : findLastOf(text, separators, 0);
    if (separator == npos)
        return std::exchange(text, "");
    std::string token = text.substr(nextPosition(separator, text));
    text.resize(separator);
    return token;
}

std::string takeRight(std::string& text, std::size_t n)
{
    std::string token = right(text, n);
    text = dropRight(text, n);
    if (text == token)
        text.clear();
    return token;
}

std::string takeLeft(std::string& text, std::size_t n)
{
    std::string token = left(text, n);
    text = rest(text, n);
    if (text == token)
        text.clear();
    return token;
}

std::size_t findFirstOf(std::string_view text, std::string_view set, std::size_t pos)
{
    return set.empty() || isHopeless(text, set, pos) ? npos : findFirst(text, set, pos, true);
}

std::size_t findFirstNotOf(std::string_view text, std::string_view set, std::size_t pos)
{
    if (isHopeless(text, set, pos))
        return npos;
    return set.empty() ? 0 : findFirst(text, set, pos, false);
}

std::size_t findLastOf(std::string_view text, std::string_view set, std::size_t pos)
{
    if (isHopeless(text, set, pos))
        return npos;
    return set.empty() ? 0 : findLast(text, set, pos, true);
}

std::size_t findLastNotOf(std::string_view text, std::string_view set, std::size_t pos)
{
    return isHopeless(text, set, pos) ? npos : findLast(text, set, pos, false);
}

std::string toLower(std::string_view text)
{
    std::string result;
    for (std::size_t pos = 0; pos < text.size();)
    {
        CodePoint cp = nextCodePoint(pos, text);
        if (cp == CARON && result.ends_with('j'))
        {
            result.pop_back();
            cp = J_CARON;
        }
        const Character& character = lookupCharacter(cp);
        const bool changes = character.category == GROSS && character.partner != 0;
        appendCodePoint(result, changes ? character.partner : cp);
    }
    return result;
}

std::string toUpper(std::string_view text)
{
    std::string result;
    for (std::size_t pos = 0; pos < text.size();)
    {
        CodePoint cp = nextCodePoint(pos, text);
        if (cp == J_CARON)
        {
            result += 'J';
            cp = CARON;
        }
        const Character& character = lookupCharacter(cp);
        const bool changes = character.category == KLEIN && character.partner != 0;
        appendCodePoint(result, changes ? character.partner : cp);
    }
    return result;
}

bool isZulaessig(std::string_view text, bool checkCharacters)
{
    return checkCharacters ? findNotPermitted(text, false) == npos : isValidUtf8(text);
}

std::size_t findNotPermitted(std::string_view text, bool allowLineBreaks)
{
    for (std::size_t pos = 0; pos < text.size();)
    {
        const CodePoint cp = nextCodePoint(pos, text);
        const bool isLineBreak = cp == '\t' || cp == '\n' || cp == '\r';
        if (!lookupCharacter(cp).permitted && !(allowLineBreaks && isLineBreak))
            return pos;
    }
    return npos;
}

int compareIgnoreCase(std::string_view a, std::string_view b)
{
    return toLower(a).compare(toLower(b));
}

std::string keepAsciiAlnum(std::string_view text)
{
    return filter(text, isAsciiAlnum);
}

std::string keepAlnum(std::string_view text)
{
    const std::vector<CodePoint> umlauts = decode("ÄÖÜßäöü");
    return filter(text, [&](CodePoint cp) { return isAsciiAlnum(cp) || contains(umlauts, cp); });
}

std::string keepDigits(std::string_view text)
{
    return filter(text, isDigit);
}

int digitSum(std::string_view text)
{
    int sum = 0;
    for (const char digit : keepDigits(text))
        sum += digit - '0';
    return sum;
}

std::string removeChars(std::string_view text, std::string_view set)
{
    const std::vector<CodePoint> codePoints = decode(set);
    return filter(text, [&](CodePoint cp) { return !contains(codePoints, cp); });
}

std::string removeCodePoint(std::string_view text, CodePoint removed)
{
    return filter(text, [=](CodePoint cp) { return cp != removed; });
}

bool isAsciiLetter(CodePoint cp)
{
    return (cp >= 'A' && cp <= 'Z') || (cp >= 'a' && cp <= 'z');
}

bool isAsciiAlnum(CodePoint cp)
{
    return isAsciiLetter(cp) || isDigit(cp);
}

bool isDigit(CodePoint cp)
{
    return cp >= '0' && cp <= '9';
}

void dumpCharacterTable()
{
    for (std::size_t i = 0; i < std::size(CHARACTERS); ++i)
        std::printf("%zx\n", i);
}

} // namespace wabo::util::utf8str
