#include "rules/pfad.h"
#include "rules/text.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

TEST(RulesText, TrimsEachSetOfCharacters)
{
    EXPECT_EQ(trim(" \t\v a b\f\r\n"), "a b");
    EXPECT_EQ(trim(" \n "), "");
    EXPECT_EQ(trimRight("0.000", "0"), "0.");
    EXPECT_EQ(trimLeft("007", "0"), "7");

    const std::pair<const char*, bool> blank[] = {{"", true}, {" \t ", true}, {"\t \t", false}, {" a ", false}};
    for (const auto& [text, erwartet] : blank)
        EXPECT_EQ(isBlank(text), erwartet) << '"' << text << '"';
}

TEST(RulesText, SplitsAndJoinsWithEmptyPieces)
{
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"", {""}}, {"a,,b", {"a", "", "b"}}, {"a,", {"a", ""}}, {",a", {"", "a"}}, {",", {"", ""}}};
    for (const auto& [text, erwartet] : cases)
    {
        std::vector<std::string> pieces;
        split(text, ',', pieces);
        EXPECT_EQ(pieces, erwartet) << text;
        EXPECT_EQ(join(pieces, ","), text);
    }
}

TEST(RulesText, Replaces)
{
    EXPECT_EQ(replaceAll("aaa", "aa", "a"), "aa"); // not again in what was replaced
    EXPECT_EQ(replaceAll("a", "", "x"), "a");
    EXPECT_EQ(replaceCharsIn("1.234,5", ".,", ""), "12345");
    EXPECT_EQ(stripFirstAndLast("'a'"), "a");
    EXPECT_EQ(stripFirstAndLast("'"), "");
}

TEST(RulesText, ReadsIntegersAsFarAsTheyGo)
{
    const std::pair<const char*, std::int32_t> cases[] = {
        {"12abc", 12}, {"", 0}, {" 7", 7}, {"-3", -3}, {"99999999999", 2147483647}, {"-99999999999", -2147483648}};
    for (const auto& [text, erwartet] : cases)
        EXPECT_EQ(toInt(text), erwartet) << text;
}

TEST(RulesText, CountsCharactersOfUtf8AndBytesOfAnythingElse)
{
    const std::pair<const char*, std::size_t> cases[] = {
        {"", 0},
        {"äb", 2},
        {"€😀", 2},
        {"\xFF", 1},
        {"C\xE2\x82", 3},   // cut off
        {"\xC0\xAF", 2},    // a slash in two bytes
        {"\xED\xA0\x80", 3} // a surrogate
    };
    for (const auto& [text, erwartet] : cases)
        EXPECT_EQ(utf8Length(text), erwartet) << text;
}

TEST(RulesText, CutsByCharacters)
{
    constexpr std::size_t ALLE = std::string::npos;
    EXPECT_EQ(utf8Substring("abcdef", 2, 3), "cde");
    EXPECT_EQ(utf8Substring("aä€😀", 1, ALLE), "ä€😀");
    EXPECT_EQ(utf8Substring("ab\xFFz", 1, ALLE), "b\uFFFD");
}

TEST(Pfad, TakesPathsApart)
{
    EXPECT_EQ(getFirstPathElement("/Kinder/Vorname"), "Kinder");
    EXPECT_EQ(getFirstPathElement("/Kinder"), "Kinder");
    EXPECT_EQ(pathDepth("/A/B"), 1);
    EXPECT_EQ(pathPrefix("/A/B/C/D", 0), "/A");
    EXPECT_EQ(pathPrefix("/A/B/C/D", 1), "/A/B");
    EXPECT_EQ(pathPrefix("/A/B/C/D", 3), "/A/B/C/D");
}

} // namespace tandorrules_53_0
