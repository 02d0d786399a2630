#include "rules/format/legal_characters.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

TEST(LegalCharTester, AcceptsOnlyCharactersOfItsAreas)
{
    static constexpr IMetaDataValidierung::Zeichenbereich BEREICHE[] = {{0x0A, 0x0A}, {0x20, 0x7E}, {0xBF, 0xFF}};
    const ZeichenBaum keine;
    const LegalCharTester tester({std::begin(BEREICHE), std::end(BEREICHE)}, keine, true);
    const std::pair<std::string, bool> cases[] = {
        {"", true},          {"Müller\n", true},          {"a\tb", false}, {"\x7F", false},
        {"\xC5\x82", false}, {"\xF0\x9F\x98\x80", false}, {"\xC3", false}, {"\xC3\x41", false},
        {"\xC1\xA1", false}, {"\xED\xA0\x80", false},
    };
    for (const auto& [wert, erlaubt] : cases)
        EXPECT_EQ(tester.istErlaubt(wert), erlaubt) << wert;
}

TEST(LegalCharTester, AcceptsWholeSequences)
{
    const ZeichenBaum folgen({U"AB"});
    const LegalCharTester tester({nullptr, nullptr}, folgen, false);
    EXPECT_TRUE(tester.istErlaubt("ABAB"));
    EXPECT_FALSE(tester.istErlaubt("A"));
    EXPECT_FALSE(tester.istErlaubt("ABA"));
}

TEST(LegalCharTester, WithoutAreasAcceptsTheFirstPlaneOrAnything)
{
    const ZeichenBaum keine;
    EXPECT_TRUE(LegalCharTester({nullptr, nullptr}, keine, false).istErlaubt("ł€"));
    EXPECT_FALSE(LegalCharTester({nullptr, nullptr}, keine, false).istErlaubt("\xFF"));
    EXPECT_TRUE(LegalCharTester({nullptr, nullptr}, keine, true).istErlaubt("\xFF"));
}

} // namespace tandorrules_53_0
