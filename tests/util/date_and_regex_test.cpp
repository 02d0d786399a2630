#include "util/Regex.h"
#include "util/WaboDate.h"

#include <boost/lexical_cast.hpp>
#include <gtest/gtest.h>

using namespace wabo::util;

namespace
{

TEST(WaboDate, CountsDays)
{
    EXPECT_EQ(SimpleDate(2024, 1, 1).getDayNumber(), 738886);
    EXPECT_EQ(SimpleDate(2024, 2, 29).getDayNumber(), 738945);
    struct
    {
        SimpleDate date;
        int days;
        const char* expected;
    } const cases[] = {{{2024, 1, 31}, 1, "01.02.2024"},  {{2023, 12, 31}, 1, "01.01.2024"},
                       {{2024, 12, 31}, 0, "31.12.2024"}, {{2024, 3, 1}, -1, "29.02.2024"},
                       {{1, 1, 1}, 146096, "31.12.0400"}, {{2000, 1, 1}, 365 * 30, "24.12.2029"}};
    for (const auto& c : cases)
        EXPECT_EQ((c.date + c.days).toString(), c.expected);
}

TEST(WaboDate, ReadsAndWritesTexts)
{
    EXPECT_EQ(WaboDate("5.3.2026 7:4:9").toString(), "05.03.2026 07:04:09");
    EXPECT_EQ(WaboDate("5.3.2026").format("%Y-%m-%d %R %p %%Y"), "2026-03-05 00:00 am %2026");
    EXPECT_THROW(WaboDate("5.3."), boost::bad_lexical_cast);
    WaboDate date;
    EXPECT_TRUE(WaboDate::parse("20260305070409", date));
    EXPECT_EQ(date.format("%d.%m.%Y %H:%M:%S"), "05.03.2026 07:04:09");
    EXPECT_FALSE(WaboDate::parse("  ", date));
    EXPECT_EQ(date.getYear(), 2026);
    EXPECT_TRUE(WaboDate::parse("x", date));
    EXPECT_EQ(date.getYear(), 0);
}

TEST(WaboDate, MeasuresTime)
{
    EXPECT_EQ(SimpleTime(23, 60, 5).getSeconds(), 82805);
    SimpleTime time(23, 30, 0);
    EXPECT_EQ(time.addTime(1, 0, 0, 0), 1);
    EXPECT_EQ(time.toString(), "00:30:00");
    const WaboDateDifference d = WaboDate("2.1.2026 1:02:03").difference(WaboDate("1.1.2026"));
    EXPECT_TRUE(d.positive);
    EXPECT_EQ((std::array{d.days, d.hours, d.minutes, d.seconds}), (std::array{1, 1, 2, 3}));
}

TEST(WaboDate, ConvertsFileTimes)
{
    timeval moment{};
    const std::uint64_t fileTime = 116'444'736'000'000'000 + 12'345'678;
    EXPECT_EQ(fileTimeToTimeval(&moment, &fileTime), 0);
    EXPECT_EQ(moment.tv_sec, 1);
    EXPECT_EQ(moment.tv_usec, 234567);
}

TEST(Regex, WalksThroughMatches)
{
    const Regex regex("([a-z]+)(=\\d+)?", true);
    std::string text = "ab=1, cd";
    RegexMatcher matcher(regex, text);
    ASSERT_TRUE(matcher.findFirst());
    EXPECT_EQ(matcher.group(1) + "|" + matcher.group(2) + "|" + matcher.suffix(), "ab|=1|, cd");
    ASSERT_TRUE(matcher.findNext());
    EXPECT_EQ(matcher.prefix(), ", ");
    EXPECT_EQ(matcher.groupCount(), 3u);
    EXPECT_EQ(matcher.group(2), "");
    EXPECT_EQ(matcher.group(5), "");
    EXPECT_FALSE(matcher.findNext());
    EXPECT_FALSE(matcher.matchesFully());
    text = "123456";
    EXPECT_FALSE(matcher.findFirst());
    EXPECT_EQ(matcher.suffix(), "56"); // still behind "ab=1"
    EXPECT_THROW(Regex("(", true), std::runtime_error);
    EXPECT_NE(getUnicodeVersion(), "");
}

} // namespace
