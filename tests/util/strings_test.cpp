#include "util/strings.h"

#include <gtest/gtest.h>

using namespace wabo::util;

namespace
{

using Texte = std::vector<std::string>;

TEST(Strings, TrimKeepsWhatIsNotInTheSet)
{
    const std::pair<const char*, const char*> cases[] = {
        {"  a b \t\r\n", "a b"},
        {"   ", ""},
        {"", ""},
        {" Stra\xC3\x9F"
         "e \n",
         "Stra\xC3\x9F"
         "e"},
        // Neither a lone byte nor a four-byte character may take the text with it.
        {" M\xE4rz ", "M\xE4rz"},
        {" \xF0\x9F\x98\x80 ", "\xF0\x9F\x98\x80"}};
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(trim(text), expected) << text;
    EXPECT_EQ(trimLeft("007", "0"), "7");
    EXPECT_EQ(trimRight("Caf\xC3\xA9", "\xC3\xA0\xC3\xA8"), "Caf\xC3\xA9") << "shares only a byte with the set";
    EXPECT_EQ(trimRight("x\xA0", "\xC3\xA0"), "x\xA0") << "a lone byte is no member";
}

TEST(Strings, SplitKeepsEmptyPieces)
{
    EXPECT_EQ(split("a,,b,", ","), (Texte{"a", "", "b", ""}));
    EXPECT_EQ(split("a;b,c", ";,"), (Texte{"a", "b", "c"}));
    EXPECT_EQ(split("", ","), Texte{""});
    EXPECT_EQ(split("a,b", ""), Texte{"a,b"});
}

TEST(Strings, ReplacesOnceAndRemovesUntilNoneIsLeft)
{
    EXPECT_EQ(replaceAll("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(replaceAll("abc", "", "x"), "abc");
    EXPECT_EQ(removeAll("aabb", "ab"), "");
    EXPECT_EQ(removeAll("xaaabbbc", "ab"), "xc");
}

TEST(Strings, CutsAtSeparators)
{
    EXPECT_EQ(substringBefore("a=b=c", "="), "a");
    EXPECT_EQ(substringFrom("a=b=c", "="), "=b=c");
    EXPECT_EQ(substringBeforeLast("a=b=c", "="), "a=b");
    EXPECT_EQ(substringAfterLast("a=b=c", "="), "c");
    EXPECT_EQ(substringAfterLast("abc", "="), "abc");
    EXPECT_TRUE(endsWithProper("xaa", "a"));
    EXPECT_FALSE(endsWithProper("aaa", "aa")) << "the occurrences must not overlap";
}

TEST(Strings, NumberTextsInGermanNotation)
{
    const std::pair<const char*, const char*> normalized[] = {
        {" -007,50 ", "-7,50"}, {",5", "0,5"}, {"", "0"}, {"000", "0"}, {"-0", "-0"}};
    for (const auto& [text, expected] : normalized)
        EXPECT_EQ(normalizeNumber(text), expected) << text;
    const std::pair<const char*, const char*> grouped[] = {{"1234567,891", "1.234.567,891"},
                                                           {"123", "123"},
                                                           {"-1234", "-1.234"},
                                                           {"+123456", "+123.456"},
                                                           {"-123", "-123"},
                                                           {" 1234", " 1.234"},
                                                           {"", ""}};
    for (const auto& [text, expected] : grouped)
        EXPECT_EQ(addThousandsSeparators(text), expected) << text;
    EXPECT_EQ(padInteger(" -7 ", 3), "-007");
    EXPECT_EQ(padInteger("12", 1), "12");
    EXPECT_TRUE(isNumeric(" -12 "));
    EXPECT_FALSE(isNumeric("+"));
    EXPECT_FALSE(isNumeric("1,5"));
    EXPECT_TRUE(hasTwoDecimals("1,50"));
    EXPECT_FALSE(hasTwoDecimals("1,5"));
    EXPECT_EQ(formatDouble(1234.5, 2), "1234,50");
}

TEST(Strings, LinesHaveNoControlCharacters)
{
    EXPECT_EQ(toLine("a\tb\r\n\x1B[2J\x7F\xC2\x9B\xC3\xA4"), "a\tb   [2J   \xC3\xA4");
}

TEST(Strings, UrlsAndLists)
{
    EXPECT_EQ(urlEncode("a b/\xC3\xA4"), "a%20b%2F%C3%A4");
    EXPECT_EQ(urlDecode("a%20b%2F%C3%A4"), "a b/\xC3\xA4");
    EXPECT_THROW(urlDecode("100%"), std::invalid_argument);
    EXPECT_EQ(joinAlternatives({"a", "b", "c"}), "a, b oder c");
    EXPECT_EQ(joinAlternatives({}), "{ leer! }");
}

} // namespace
