#include "util/Version.h"
#include "util/WaboException.h"
#include "util/conversions.h"

#include <gtest/gtest.h>

using namespace wabo::util;

namespace
{

TEST(Conversions, ReadsNumbersStrictly)
{
    EXPECT_EQ(toInt("+42"), 42);
    EXPECT_EQ(toInt("-2147483648"), -2147483648);
    EXPECT_EQ(toUInt("4294967295"), 4294967295u);
    for (const char* text : {"2147483648", "", " 1", "1 ", "1,5", "+-1", "++1", "+"})
        EXPECT_THROW(toInt(text), boost::bad_lexical_cast) << text;
    for (const char* text : {"-0", "  -5", "4294967296"})
        EXPECT_THROW(toUInt(text), boost::bad_lexical_cast) << text;
    EXPECT_THROW(toLong("2147483648"), boost::bad_lexical_cast);
    EXPECT_EQ(toIntOrDefault("x", -1), -1);
    EXPECT_DOUBLE_EQ(toDouble(" -1,5 "), -1.5);
    EXPECT_DOUBLE_EQ(toDouble(",25"), 0.25);
    EXPECT_THROW(toDouble("1,5x"), boost::bad_lexical_cast);
    EXPECT_THROW(fromString<double>(".5"), boost::bad_lexical_cast);
    EXPECT_THROW(fromString<double>("1.5 "), boost::bad_lexical_cast);
    EXPECT_TRUE(toBool("JA"));
    EXPECT_FALSE(toBool("Nein"));
    EXPECT_THROW(toBool("2"), boost::bad_lexical_cast);
    EXPECT_EQ(parseGermanInt64("-12,9"), -12);
    EXPECT_EQ(parseGermanDouble("12,5"), 12.5);
    EXPECT_EQ(parseGermanDouble(std::string(309, '9')), 0);
}

TEST(Conversions, WritesNumbers)
{
    EXPECT_EQ(toString(-1234567), "-1234567");
    EXPECT_EQ(toString(true), "true");
    EXPECT_EQ(toString(0.1), "0,1");
    EXPECT_EQ(toString(1234567.891), "1234567,891");
    EXPECT_EQ(toString(3.14159f), "3,142");
    EXPECT_EQ(toHexString<unsigned char>(0x0A, true), "0A");
    EXPECT_EQ(toHexString<unsigned short>(0xAB, false), "00ab");
}

TEST(ResultCodes, HaveNames)
{
    const std::pair<int, const char*> cases[] = {{0, "WABO_OK"},
                                                 {610001002, "WABO_GLOBAL_PRUEF_FEHLER"},
                                                 {610501015, "WABO_PRINT_PDFCALLBACK"},
                                                 {610001004, "UNKNOWN_ERROR_CODE"},
                                                 {-1, "UNKNOWN_ERROR_CODE"}};
    for (const auto& [code, name] : cases)
        EXPECT_STREQ(getErrorCodeName(code), name) << code;
    EXPECT_EQ(wabo::exception::WaboException("x").getCode(), 610001001);
    EXPECT_STREQ(wabo::exception::WaboException(1, nullptr).what(), "");
}

TEST(Version, ReadsNumbersWhateverStandsBetween)
{
    EXPECT_EQ(Version("42.0.0.0").toString(), "42, 0, 0, 0");
    EXPECT_EQ(Version("").toString(), "");
    EXPECT_EQ(Version("7, 40000, 3").toString(), "7, 0, 0, 0");
    EXPECT_GT(Version("2025, 42, 4, 4"), Version("42, 4, 4, 0"));
    EXPECT_GT(Version(1, 2, 3, 10), Version(1, 2, 3, 9));
    EXPECT_LT(Version(1, 32768, 0, 0), Version(1, 0, 0, 0));
}

} // namespace
