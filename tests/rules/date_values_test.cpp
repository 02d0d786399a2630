/*
 * Tests arithmetic on points in time: turning UTC into German local time, shifting by a number of
 * units and counting the whole units between two dates. The tests run tables of texts that datum
 * converts, on the input side and on the expected side alike, so an empty text means "no value" in
 * both places. The calendar reaches from 1400-01-01 to 9999-12-31, and a shift that leaves it must
 * give the date without value.
 */
#include "rules/date_values.h"

#include <boost/date_time/posix_time/posix_time.hpp>
#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

/// "2025-02-28", with a time of day or without; the empty text for a date without value.
Zeitpunkt datum(const std::string& text)
{
    // A date alone has ten characters and becomes midnight of that day; a longer text must carry a
    // time of day, which time_from_string needs.
    return text.empty()       ? boost::posix_time::not_a_date_time
           : text.size() > 10 ? boost::posix_time::time_from_string(text)
                              : Zeitpunkt(boost::gregorian::from_string(text));
}

} // namespace

TEST(DateValues, GermanTimeChangesOnTheLastSundaysOfMarchAndOctober)
{
    // Both changes happen at 01:00 UTC, and the pairs lie one second before it and on it. In March
    // 01:59:59 is followed by 03:00:00, in October 02:59:59 by 02:00:00, so that hour occurs
    // twice.
    const std::pair<const char*, const char*> cases[] = {{"2026-03-29 00:59:59", "2026-03-29 01:59:59"},
                                                         {"2026-03-29 01:00:00", "2026-03-29 03:00:00"},
                                                         {"2026-10-25 00:59:59", "2026-10-25 02:59:59"},
                                                         {"2026-10-25 01:00:00", "2026-10-25 02:00:00"},
                                                         {"2025-12-31 23:30:00", "2026-01-01 00:30:00"}};
    for (const auto& [utc, erwartet] : cases)
        EXPECT_EQ(toGermanLocalTime(datum(utc)), datum(erwartet)) << utc;
}

TEST(DateValues, ShiftsWithinTheCalendar)
{
    using enum DatePart;
    const struct
    {
        const char* datum;
        // Holds counts that 32 bits can't: 4294967296 cut to 32 bits would be 0 and return the
        // date unchanged. That many seconds are about 136 years, which the calendar still has room
        // for, yet no value is expected.
        std::int64_t anzahl;
        DatePart einheit;
        const char* erwartet;
    } cases[] = {
        {"2008-03-15", 18, Jahr, "2026-03-15"},
        {"2023-02-28", 1, Jahr, "2024-02-29"}, // a month's end stays one
        {"2024-02-29", 1, Jahr, "2025-02-28"},
        {"2024-02-28", 1, Jahr, "2025-02-28"},
        {"2023-02-28", 12, Monat, "2024-02-28"}, // by months it doesn't
        {"2025-04-30", 1, Monat, "2025-05-30"},
        {"2024-01-31", 1, Monat, "2024-02-29"},
        {"2025-01-31", -2, Monat, "2024-11-30"},
        {"2024-12-31 23:30:00", 1, Tag, "2025-01-01 23:30:00"},
        {"2024-12-31 23:30:00", 1, Stunde, "2025-01-01 00:30:00"},
        {"2025-01-01 00:00:30", -1, Minute, "2024-12-31 23:59:30"},
        {"9999-12-31 23:59:58", 1, Sekunde, "9999-12-31 23:59:59"},
        {"1400-12-31", 0, Jahr, "1400-12-31"},
        // beyond the calendar
        {"9999-12-31 23:59:59", 1, Sekunde, ""},
        {"1400-01-01", -1, Tag, ""},
        {"9999-01-01", 1, Jahr, ""},
        {"1400-01-31", -1, Monat, ""},
        {"2025-01-01", 65536, Jahr, ""}, // would be 2025 again in 16 bits
        {"2025-01-01", 2147483647, Jahr, ""},
        {"2025-01-01", -2147483648, Tag, ""},
        {"2025-01-01", 4294967296, Sekunde, ""},
        {"", 1, Tag, ""},
    };
    for (const auto& [von, anzahl, einheit, erwartet] : cases)
    {
        const Zeitpunkt ergebnis = shiftDate(datum(von), anzahl, einheit);
        // Two values of not_a_date_time compare equal, which is what lets an empty expectation
        // match.
        EXPECT_EQ(ergebnis, datum(erwartet)) << von << " + " << anzahl << ": " << ergebnis;
    }
}

TEST(DateValues, CountsWholeUnits)
{
    using enum DatePart;
    const struct
    {
        const char* a;
        const char* b;
        DatePart einheit;
        // The count is the number of units that fit between a and b without passing b, by the same
        // month-end rules as shiftDate. From 2025-02-27 back to 2023-01-31, 24 months lead to
        // 2023-02-27, while 25 would lead to 2023-01-27 and go too far, hence -24.
        std::int64_t erwartet;
    } cases[] = {
        {"2023-02-28", "2024-02-28", Jahr, 0}, // a year on is the 29th
        {"2023-02-28", "2024-02-28", Monat, 12},
        {"2024-02-29", "2025-02-28", Jahr, 1},
        {"2024-02-29", "2025-02-28", Monat, 12},
        {"2023-01-31", "2023-02-28", Monat, 1},
        {"2023-01-31", "2023-02-27", Monat, 0},
        {"2025-02-27", "2023-01-31", Monat, -24},
        {"9999-01-15", "9999-12-31", Monat, 11}, // the next month is beyond the calendar
        {"2023-03-01", "2023-02-28", Tag, -1},
        {"2023-03-01 12:00:00", "2023-03-02 11:59:59", Tag, 0},
        {"2023-03-01 12:00:00", "2023-03-01 13:30:00", Stunde, 1},
        {"2023-03-01 12:00:00", "2023-03-01 13:30:00", Minute, 90},
        {"1400-01-01", "9999-12-31", Sekunde, 271389657600},
    };
    for (const auto& [a, b, einheit, erwartet] : cases)
        EXPECT_EQ(countUnits(datum(a), datum(b), einheit), erwartet) << a << " to " << b;
}

} // namespace tandorrules_53_0
