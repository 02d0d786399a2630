#include "util/unicode.h"

#include <gtest/gtest.h>

#include <stdexcept>

using namespace wabo::util;

namespace
{

TEST(Unicode, OnlyTheStrictDecoderAsksForFollowingBytes)
{
    std::size_t pos = 0;
    EXPECT_EQ(utf8Decode("\xC3\x41", pos).codePoint, 0xC1u);
    pos = 0;
    EXPECT_FALSE(utf8DecodeStrict("\xC3\x41", pos).valid);
    pos = 0;
    EXPECT_TRUE(utf8DecodeStrict("ä", pos).valid);
}

TEST(Unicode, ConvertsBetweenUtf8AndUtf16)
{
    EXPECT_EQ(utf8ToUtf16("aß€😀"), u"aß€😀");
    EXPECT_EQ(utf16ToUtf8(u"aß€😀"), "aß€😀");
    for (const char* broken : {"\xE4", "\xC3\x41", "\xED\xA0\x80", "\xF4\x90\x80\x80"})
        EXPECT_THROW(utf8ToUtf16(broken), std::range_error) << broken;
    EXPECT_THROW(utf16ToUtf8({u"a\xD800", 2}), std::range_error);
}

} // namespace
