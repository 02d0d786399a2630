#include "rules/date_values.h"

#include <boost/date_time/gregorian/gregorian_types.hpp>
#include <boost/date_time/posix_time/posix_time_types.hpp>

#include <algorithm>
#include <chrono>

namespace tandorrules_53_0
{

using namespace boost::gregorian;
using namespace boost::posix_time;

namespace
{

constexpr std::int64_t ERSTES_JAHR = 1400;
constexpr std::int64_t LETZTES_JAHR = 9999;

/// The moment, in UTC, at which summer time begins or ends: one o'clock on the month's last Sunday.
ptime zeitumstellung(unsigned short jahr, unsigned short monat)
{
    return ptime(last_day_of_the_week_in_month(Sunday, monat).get_date(jahr), hours(1));
}

/// The date some months later; not-a-date-time beyond the calendar.
ptime shiftMonths(const ptime& datum, std::int64_t monate, bool behaltMonatsende)
{
    const date tag = datum.date();
    const std::int64_t monat = tag.year() * std::int64_t{12} + tag.month() - 1 + monate;
    const std::int64_t jahr = monat / 12;
    if (jahr < ERSTES_JAHR || jahr > LETZTES_JAHR)
        return not_a_date_time;
    const auto jahrZahl = static_cast<unsigned short>(jahr);
    const auto monatZahl = static_cast<unsigned short>(monat % 12 + 1);
    const unsigned short letzterTag = gregorian_calendar::end_of_month_day(jahrZahl, monatZahl);
    const bool istMonatsende = tag == tag.end_of_month();
    const unsigned short neuerTag =
        behaltMonatsende && istMonatsende ? letzterTag : std::min<unsigned short>(tag.day(), letzterTag);
    return ptime(date(jahrZahl, monatZahl, neuerTag), datum.time_of_day());
}

ptime shiftSeconds(const ptime& datum, std::int64_t sekunden)
{
    // Counted from the calendar's start, so that nothing can overflow.
    static const ptime ANFANG(date(ERSTES_JAHR, 1, 1));
    static const std::int64_t ENDE = (ptime(date(LETZTES_JAHR, 12, 31), hours(24)) - ANFANG).total_seconds();
    const std::int64_t bisher = (datum - ANFANG).total_seconds();
    if (sekunden < -bisher || sekunden >= ENDE - bisher)
        return not_a_date_time;
    return datum + seconds(sekunden);
}

std::int64_t secondsOf(DatePart einheit)
{
    switch (einheit)
    {
    case DatePart::Tag:
        return 86400;
    case DatePart::Stunde:
        return 3600;
    case DatePart::Minute:
        return 60;
    default:
        return 1;
    }
}

} // namespace

Zeitpunkt toGermanLocalTime(const Zeitpunkt& utc)
{
    const unsigned short jahr = utc.date().year();
    const bool istSommerzeit = utc >= zeitumstellung(jahr, Mar) && utc < zeitumstellung(jahr, Oct);
    return utc + hours(istSommerzeit ? 2 : 1);
}

date toGermanLocalDate(const Zeitpunkt& utc)
{
    return toGermanLocalTime(utc).date();
}

Zeitpunkt getCurrentTime()
{
    using namespace std::chrono;
    const auto seit1970 = duration_cast<std::chrono::seconds>(system_clock::now().time_since_epoch());
    return toGermanLocalTime(ptime(date(1970, 1, 1)) + boost::posix_time::seconds(seit1970.count()));
}

date getCurrentDate()
{
    return getCurrentTime().date();
}

Zeitpunkt shiftDate(const Zeitpunkt& datum, std::int64_t anzahl, DatePart einheit)
{
    if (datum.is_not_a_date_time() || anzahl != static_cast<std::int32_t>(anzahl))
        return not_a_date_time;
    if (einheit == DatePart::Jahr)
        return shiftMonths(datum, anzahl * 12, true);
    if (einheit == DatePart::Monat)
        return shiftMonths(datum, anzahl, false);
    return shiftSeconds(datum, anzahl * secondsOf(einheit));
}

std::int64_t countUnits(const Zeitpunkt& a, const Zeitpunkt& b, DatePart einheit)
{
    if (einheit != DatePart::Jahr && einheit != DatePart::Monat)
        return (b - a).total_seconds() / secondsOf(einheit);
    if (b < a)
        return -countUnits(b, a, einheit);
    // A date beyond the calendar is later than any in it.
    const auto istSpaeter = [&](std::int64_t anzahl, DatePart teil) {
        const Zeitpunkt verschoben = shiftDate(a, anzahl, teil);
        return verschoben.is_not_a_date_time() || verschoben > b;
    };
    std::int64_t jahre = b.date().year() - a.date().year();
    if (istSpaeter(jahre, DatePart::Jahr))
        --jahre;
    if (einheit == DatePart::Jahr)
        return jahre;
    std::int64_t monate = 12 * jahre;
    while (!istSpaeter(monate + 1, DatePart::Monat))
        ++monate;
    return monate;
}

std::int64_t getDatePart(const Zeitpunkt& datum, DatePart teil)
{
    switch (teil)
    {
    case DatePart::Jahr:
        return datum.date().year();
    case DatePart::Monat:
        return datum.date().month();
    case DatePart::Tag:
        return datum.date().day();
    case DatePart::Stunde:
        return datum.time_of_day().hours();
    case DatePart::Minute:
        return datum.time_of_day().minutes();
    default:
        return datum.time_of_day().seconds();
    }
}

} // namespace tandorrules_53_0
