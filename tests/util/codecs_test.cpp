#include "util/Deflater.h"
#include "util/MD5.h"
#include "util/RandomGenerator.h"
#include "util/base64.h"
#include "util/punycode.h"

#include <gtest/gtest.h>

#include <array>
#include <cstring>

using namespace wabo::util;

namespace
{

TEST(Base64, DecodesWholeGroups)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", ""}, {"TQ==", "M"}, {"TWE=", "Ma"}, {"TWFu\r\nTWFu", "ManMan"}, {"T\nW\nF\nu", "Man"}};
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(decodeBase64(text), expected) << text;
    EXPECT_THROW(decodeBase64("TWFuT"), std::runtime_error);
    std::string output = "x";
    EXPECT_FALSE(decodeBase64("TW u", output));
    EXPECT_EQ(output.size(), 4u);
    EXPECT_THROW(decodedBase64Size(5), std::runtime_error);
}

TEST(Deflater, WritesWhatGzipReads)
{
    using namespace wabo::common::zip;
    const std::string input(100000, 'a');
    Deflater deflater(9, 2);
    deflater.setInput(input.data(), 0, static_cast<std::uint32_t>(input.size()));
    deflater.finish();
    std::string packed;
    std::array<unsigned char, 16> buffer;
    while (deflater.getState() != DEFLATER_FINISHED)
    {
        const auto count = deflater.deflate(buffer.data(), 0, buffer.size());
        packed.append(buffer.begin(), buffer.begin() + count);
    }
    EXPECT_THROW(deflater.deflate(buffer.data(), 0, buffer.size()), std::runtime_error);

    std::string output(input.size(), '\0');
    z_stream stream{};
    ASSERT_EQ(inflateInit2(&stream, 16 + MAX_WBITS), Z_OK);
    stream.next_in = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_in = static_cast<uInt>(packed.size());
    stream.next_out = reinterpret_cast<Bytef*>(output.data());
    stream.avail_out = static_cast<uInt>(output.size());
    EXPECT_EQ(inflate(&stream, Z_FINISH), Z_STREAM_END);
    inflateEnd(&stream);
    EXPECT_EQ(output, input);
}

TEST(Punycode, ConvertsTheDomainOnly)
{
    const std::pair<const char*, const char*> cases[] = {{"müller@bücher.example", "müller@xn--bcher-kva.example"},
                                                         {"a.b..c.", "a.b..c."},
                                                         {"他们为什么不说中文", "xn--ihqwcrb4cv8a8dqg056pqjye"}};
    for (const auto& [text, ascii] : cases)
    {
        std::string result;
        EXPECT_TRUE(utf8str::toPunycode(text, result));
        EXPECT_EQ(result, ascii);
        EXPECT_TRUE(utf8str::fromPunycode(ascii, result));
        EXPECT_EQ(result, text);
    }
    std::string result;
    for (const char* text : {"xn--a_b", "xn--99999999", "xn--a\xE4-b",
                             "xn--ls8h",  // above U+FFFF
                             "xn--ib9b"}) // half a character of UTF-16
    {
        EXPECT_FALSE(utf8str::fromPunycode(text, result)) << text;
        EXPECT_EQ(result, text);
    }
    EXPECT_FALSE(utf8str::toPunycode("\xE4.de", result));
    EXPECT_EQ(result, "");
}

TEST(MD5, DigestsKnownTexts)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", "d41d8cd98f00b204e9800998ecf8427e"},
        {"abc", "900150983cd24fb0d6963f7d28e17f72"},
        {"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
         "57edf4a22be3c955ac49da2e2107b67a"}};
    for (const auto& [text, expected] : cases)
    {
        wabo::digest::MD5 md5;
        const std::uint8_t* digest = md5.digest(text, 0, std::strlen(text));
        std::string hex;
        for (int i = 0; i < 16; ++i)
            hex += "0123456789abcdef"[digest[i] >> 4], hex += "0123456789abcdef"[digest[i] & 15];
        EXPECT_EQ(hex, expected) << text;
    }
}

TEST(RandomGenerator, DrawsUntilNothingExcludedIsLeft)
{
    RandomGenerator generator;
    EXPECT_EQ(generator.nextInt(5, 6), 5);
    EXPECT_THROW(generator.nextInt(5, 5), std::range_error);
    EXPECT_EQ(generator.randomId(0), "");
    EXPECT_EQ(generator.randomId(200, {"A"}).find_first_of("A0O"), std::string::npos);
    std::set<std::string> alles;
    for (const char c : std::string("123456789ABCDEFGHIJKLMNPQRSTUVWXYZ"))
        alles.insert(std::string(1, c));
    EXPECT_THROW(generator.randomId(3, alles), std::runtime_error);
}

} // namespace
