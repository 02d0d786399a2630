#include "util/utf8str.h"

#include <gtest/gtest.h>

using namespace wabo::util::utf8str;

namespace
{

TEST(Utf8, CutsByCodePoint)
{
    EXPECT_EQ(left("Ärger", 2), "Är");
    EXPECT_EQ(right("Ärger", 10), "Ärger");
    EXPECT_EQ(right("Größe", 3), "öße");
    EXPECT_EQ(dropRight("Größe", 2), "Grö");
    EXPECT_EQ(rest("Ärger", 1), "rger");
    EXPECT_EQ(length("Ärger"), 5u);
    EXPECT_EQ(length("\xE4"), 1u);
    EXPECT_EQ(padLeft("7", 3, '0'), "007");
    EXPECT_EQ(padLeft("1234", 3, '0'), "1234");
}

TEST(Utf8, TakesTokens)
{
    std::string text = "a, b";
    EXPECT_EQ(takeToken(text, ", "), "a");
    EXPECT_EQ(text, " b");
    EXPECT_EQ(takeToken(text, ";"), " b");
    EXPECT_EQ(text, "");
    text = "12:30:45";
    EXPECT_EQ(takeLastToken(text, ":"), "45");
    EXPECT_EQ(text, "12:30");
    text = "1230";
    EXPECT_EQ(takeRight(text, 2), "30");
    EXPECT_EQ(text, "12");
    text = "1212";
    EXPECT_EQ(takeRight(text, 2), "12");
    EXPECT_EQ(text, "") << "a rest that equals the token goes too";
    text = "5";
    EXPECT_EQ(takeRight(text, 2), "5");
    EXPECT_EQ(text, "");
}

TEST(Utf8, FindsCodePoints)
{
    EXPECT_EQ(findFirstOf("aÄö", "öÄ", 0), 1u);
    EXPECT_EQ(findLastOf("a.b.c", ".", 0), 3u);
    EXPECT_EQ(findLastNotOf("ab  ", " ", 0), 1u);
    EXPECT_EQ(findLastNotOf("a\xE4 ", " ", 0), npos);
    std::size_t errorPos;
    EXPECT_FALSE(isValidUtf8("ab\xC3(", errorPos));
    EXPECT_EQ(errorPos, 3u);
    EXPECT_FALSE(isValidUtf8("ab\xE2\x82", errorPos));
}

TEST(Utf8, ChangesCaseAsTheTableSays)
{
    EXPECT_EQ(toLower("ÄÖÜ ΑΒΓ"), "äöü ΑΒΓ");
    EXPECT_EQ(toUpper("straße"), "STRAßE");
    EXPECT_EQ(toUpper("\u01F0"), "J\u030C");
    EXPECT_EQ(toLower("J\u030C"), "\u01F0");
}

TEST(Utf8, KnowsPermittedCharacters)
{
    EXPECT_TRUE(isZulaessig("Müller €", true));
    EXPECT_TRUE(isZulaessig("", true));
    EXPECT_FALSE(isZulaessig("a\tb", true));
    EXPECT_FALSE(isZulaessig("Ω", true));
    EXPECT_EQ(findNotPermitted("a\tb\u00A0", true), 5u);
    EXPECT_EQ(keepAlnum("Nr. 5, Köln!"), "Nr5Köln");
    EXPECT_EQ(digitSum("1a2b3"), 6);
}

} // namespace
