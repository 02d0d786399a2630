#pragma once

#include <boost/date_time/posix_time/ptime.hpp>

#include <cstdint>

// Dates of the rules: points in time in German local time. A date without value is boost's not-a-date-time.
namespace tandorrules_53_0
{

using Zeitpunkt = boost::posix_time::ptime;

Zeitpunkt toGermanLocalTime(const Zeitpunkt& utc);
boost::gregorian::date toGermanLocalDate(const Zeitpunkt& utc);
/// Now, to the second.
Zeitpunkt getCurrentTime();
boost::gregorian::date getCurrentDate();

/// A unit of time, and a part of a date.
enum class DatePart : std::int32_t
{
    Jahr = 1,
    Monat = 2,
    Tag = 5,
    Stunde = 11,
    Minute = 12,
    Sekunde = 13,
};

/// Answers a date without value where it leaves the calendar (1400 to 9999) or the count has more than 32 bits. By
/// years the last day of a month stays the last one; by months the day stays the same if the month has it, and else
/// becomes the last one.
Zeitpunkt shiftDate(const Zeitpunkt& datum, std::int64_t anzahl, DatePart einheit);
/// Whole units from a to b, negative when b is earlier. Both have a value.
std::int64_t countUnits(const Zeitpunkt& a, const Zeitpunkt& b, DatePart einheit);
std::int64_t getDatePart(const Zeitpunkt& datum, DatePart teil);

} // namespace tandorrules_53_0
