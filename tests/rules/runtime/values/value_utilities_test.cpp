#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/runtime/RootIndexMapping.h"
#include "rules/runtime/values/value_utilities.h"

#include <boost/date_time/posix_time/posix_time.hpp>
#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

std::string alsText(const KAZDate& datum)
{
    return datum.isInvalid()  ? "ungueltig"
           : datum.hasValue() ? boost::posix_time::to_simple_string(datum.getDate()) + (datum.isEmpty() ? " leer" : "")
                              : "keines";
}

KAZRationalNumber n(int zahl)
{
    return KAZRationalNumber(std::int64_t{zahl});
}

} // namespace

TEST(ValueUtilities, MakeDatesOfNumbersAndTexts)
{
    const KAZDate tag = dateFromNumbers(n(28), n(2), n(2025));
    const KAZDate zeit = timeFromNumbers(n(11), n(30), n(5));
    const std::pair<KAZDate, const char*> faelle[] = {
        {tag, "2025-Feb-28 00:00:00"},
        {dateFromNumbers(n(29), n(2), n(2025)), "keines"},
        {dateFromNumbers(n(1), n(65537), n(2025)), "keines"},
        {dateFromNumbers(KAZRationalNumber::INVALID, n(2), n(2025)), "ungueltig"},
        {dateFromNumbers(n(28), n(2), n(20), n(25)), "2025-Feb-28 00:00:00"},
        {dateFromNumbers(n(28), n(2), n(0), n(2025)), "keines"},
        {dateFromNumbers(n(28), n(2), n(675), n(25)), "keines"},
        {dateFromNumbers(n(28), n(2), n(20), KAZRationalNumber::EMPTY), "keines"},
        {timeFromNumbers(n(24), n(0), n(0)), "keines"},
        {timeFromNumbers(KAZRationalNumber::EMPTY, n(0), n(0)), "keines"},
        {combineDateAndTime(tag, zeit), "2025-Feb-28 11:30:05"},
        {combineDateAndTime(tag, KAZDate::INVALID), "ungueltig"},
        {dateFromText("28.02.2025", "dd.MM.yyyy", 2026), "2025-Feb-28 00:00:00"},
        {dateFromText("28.02.", "dd.MM.", 2026), "2026-Feb-28 00:00:00"},
        {dateFromText("30.02.2025", "dd.MM.yyyy", 2026), "keines"},
        {dateFromText("", "dd.MM.yyyy", 2026), "keines"},
        {dateOnly(combineDateAndTime(tag, zeit)), "2025-Feb-28 00:00:00"},
        {timeOnly(combineDateAndTime(tag, zeit)), "1970-Jan-01 11:30:05"},
        {partlyKnownDate(KAZString("00.02.2024"), false, "dd.MM.yyyy", 2026), "2024-Feb-01 00:00:00"},
        {partlyKnownDate(KAZString("00.02.2024"), true, "dd.MM.yyyy", 2026), "2024-Feb-29 00:00:00"},
        {partlyKnownDate(KAZString("01.02.0000"), true, "dd.MM.yyyy", 2026), "ungueltig"},
        {partlyKnownDate(KAZString("00.05."), false, "dd.MM.", 2026), "2026-May-01 00:00:00"},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
        EXPECT_EQ(alsText(faelle[i].first), faelle[i].second) << "Fall " << i;
    EXPECT_EQ(getQuarter(tag), n(1));
    EXPECT_EQ(getQuarter(KAZDate::EMPTY), n(0));
    EXPECT_EQ(substring(KAZString("Bäume"), 1, 3).getValue(), "äu");
    EXPECT_EQ(substring(KAZString("Bäume"), 1, 6).getValue(), "");
    EXPECT_EQ(substring(KAZString("Bäume"), 3, 1).getValue(), "");
    EXPECT_EQ(textLength(KAZString("Bäume")), n(5));

    const KAZDateRange monate = datesAndFormatsToDateRange({"202501", "yyyyMM"}, {"202502", "yyyyMM"}, 2025);
    EXPECT_EQ(alsText(KAZDate(monate.getStart())), "2025-Jan-01 00:00:00");
    EXPECT_EQ(alsText(KAZDate(monate.getEnd())), "2025-Feb-28 00:00:00");
    EXPECT_EQ(datesAndFormatsToDateRange({"00.01.2025", "dd.MM.yyyy"}, {"00.02.2025", "dd.MM.yyyy"}, 2025), monate);
    const KAZDateRange jahr = datesAndFormatsToDateRange({"2025", "yyyy"}, {"00.2025", "MM.yyyy"}, 2025);
    EXPECT_EQ(alsText(KAZDate(jahr.getStart())), "2025-Jan-01 00:00:00");
    EXPECT_EQ(alsText(KAZDate(jahr.getEnd())), "2025-Dec-31 00:00:00");
    EXPECT_THROW(datesAndFormatsToDateRange({"2025", "yyyy"}, {"x", "yyyy"}, 2025), std::invalid_argument);
}

TEST(RootIndexMapping, CountsFormsInTheirOrder)
{
    constexpr ContainerSatz CONTAINER[] = {{"/A", 1, {.maxUsb = 9}}, {"/B", 1, {.maxUsb = 9}}, {"/C"}};
    const MetaDatenartVZApp meta({.vz = 2025, .datenart = "Formulare"}, CONTAINER, {});
    const Elementverzeichnis elemente(meta);
    RootIndexMapping formulare(elemente);
    const auto id = [](const char* name, std::int32_t root) { return RtExternalIdentifier(name, {1}, root); };
    const std::tuple<const char*, std::int32_t, std::int32_t> faelle[] = {
        {"/A/x", 7, 1}, {"/A/x", 3, 2}, {"/A/y", 7, 1}, {"/B/x", 3, 2}, {"/A/x", OHNE_ROOT_INDEX, OHNE_ROOT_INDEX},
        {"/C/x", 4, 4}};
    for (const auto& [name, extern_, intern] : faelle)
        EXPECT_EQ(formulare.registerRoot(id(name, extern_)), intern) << name << extern_;
    EXPECT_EQ(formulare.toExternalRoot(id("/A/x", 2)), 3);
    EXPECT_EQ(formulare.toExternalRoot(id("/A/x", 5)), 1);
}

} // namespace tandorrules_53_0
