#pragma once

#include <cstdint>
#include <ostream>
#include <string>
#include <string_view>

// Texts by code point. The library knows sequences of one to three bytes; anything else reads as INVALID, byte by byte,
// and no operation fails on it. Positions are byte offsets, counts are code points.
namespace wabo::util::utf8str
{

using CodePoint = std::uint16_t;
inline constexpr CodePoint INVALID = 0xFFFF;
inline constexpr std::size_t npos = std::string::npos;

/// What the library knows of a character.
struct Character
{
    CodePoint code;
    /// The same letter in the other case; 0 without one.
    CodePoint partner;
    enum Category : std::uint8_t
    {
        ANDERE,
        GROSS,
        KLEIN
    } category;
    bool permitted;
};

/// The code point at the position, which moves past it; at the end INVALID and npos.
CodePoint nextCodePoint(std::size_t& pos, std::string_view text);
std::size_t nextPosition(std::size_t pos, std::string_view text);
std::size_t previousPosition(std::size_t pos, std::string_view text);
/// Number of code points; of bytes where one is invalid.
std::size_t length(std::string_view text);
bool isValidUtf8(std::string_view text);
/// errorPos gets the offset of the first offending byte.
bool isValidUtf8(std::string_view text, std::size_t& errorPos);
void appendCodePoint(std::string& text, CodePoint cp);
void writeCodePoint(std::ostream& stream, CodePoint cp);
/// A character with the code INVALID for one that the library does not know.
const Character& lookupCharacter(CodePoint cp);

std::string left(std::string_view text, std::size_t n);
std::string right(std::string_view text, std::size_t n);
std::string rest(std::string_view text, std::size_t n);
std::string dropRight(std::string_view text, std::size_t n);
std::string padLeft(std::string_view text, std::size_t width, CodePoint fill);
std::string padRight(std::string_view text, std::size_t width, CodePoint fill);
/// Cuts off and answers the part before the separator; of the separator one code point goes too.
std::string takeToken(std::string& text, std::string_view separator);
/// Cuts off and answers the part after the last of the separators; the separator goes too.
std::string takeLastToken(std::string& text, std::string_view separators);
/// Cut off and answer code points of one end; a rest that equals them goes too.
std::string takeRight(std::string& text, std::size_t n);
std::string takeLeft(std::string& text, std::size_t n);

std::size_t findFirstOf(std::string_view text, std::string_view set, std::size_t pos);
std::size_t findFirstNotOf(std::string_view text, std::string_view set, std::size_t pos);
std::size_t findLastOf(std::string_view text, std::string_view set, std::size_t pos);
/// None as soon as an invalid sequence is met.
std::size_t findLastNotOf(std::string_view text, std::string_view set, std::size_t pos);

std::string toLower(std::string_view text);
std::string toUpper(std::string_view text);
/// Whether all characters are permitted; without that check, whether the text is UTF-8.
bool isZulaessig(std::string_view text, bool checkCharacters);
/// The offset behind the first character that is not permitted.
std::size_t findNotPermitted(std::string_view text, bool allowLineBreaks);
int compareIgnoreCase(std::string_view a, std::string_view b);
std::string keepAsciiAlnum(std::string_view text);
std::string keepAlnum(std::string_view text);
std::string keepDigits(std::string_view text);
int digitSum(std::string_view text);
std::string removeChars(std::string_view text, std::string_view set);
std::string removeCodePoint(std::string_view text, CodePoint cp);
bool isAsciiLetter(CodePoint cp);
bool isAsciiAlnum(CodePoint cp);
bool isDigit(CodePoint cp);
/// Prints the numbers of the table's rows, in hexadecimal; nothing of what they hold.
void dumpCharacterTable();

} // namespace wabo::util::utf8str
