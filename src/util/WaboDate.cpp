#include "util/WaboDate.h"

#include "util/conversions.h"
#include "util/strings.h"
#include "util/utf8str.h"

#include <boost/numeric/conversion/cast.hpp>

#include <cstdio>
#include <cstdlib>

namespace wabo::util
{

namespace
{

timeval now()
{
    timeval moment{};
    gettimeofday(&moment, nullptr);
    return moment;
}

std::tm localTime(const timeval& moment)
{
    std::tm time{};
    localtime_r(&moment.tv_sec, &time);
    return time;
}

SimpleDate dateOf(const std::tm& time)
{
    return {time.tm_year + 1900, time.tm_mon + 1, time.tm_mday};
}

SimpleTime timeOf(const std::tm& time, const timeval& moment)
{
    return {time.tm_hour, time.tm_min, time.tm_sec, static_cast<int>(moment.tv_usec / 1000)};
}

std::string padded(int value, std::size_t width)
{
    return padInteger(std::to_string(value), width);
}

SimpleDate dateOfDayNumber(std::int64_t number)
{
    // 365.2425 days make a year on average; the guess is at most one off.
    int year = static_cast<int>(number * 400 / 146097) + 2;
    while (SimpleDate(year, 1, 1).getDayNumber() > number)
        --year;
    const int dayOfYear = static_cast<int>(number - SimpleDate(year, 1, 1).getDayNumber()) + 1;
    const int month = monthOfDayOfYear(dayOfYear, year);
    return {year, month, dayOfYear - daysBeforeMonth(month, year)};
}

} // namespace

SimpleDate::SimpleDate() : SimpleDate(dateOf(localTime(now()))) {}

std::int64_t SimpleDate::getDayNumber() const
{
    const std::int64_t years = m_year - 1;
    return years * 365 + years / 4 - years / 100 + years / 400 + getDayOfYear();
}

int SimpleDate::getDayOfYear() const
{
    return daysBeforeMonth(m_month, m_year) + m_day;
}

void SimpleDate::addDays(int days)
{
    *this = dateOfDayNumber(getDayNumber() + days);
}

SimpleDate& SimpleDate::operator+=(int days)
{
    addDays(days);
    return *this;
}

SimpleDate operator+(SimpleDate date, int days)
{
    return date += days;
}

SimpleDate operator-(SimpleDate date, int days)
{
    return date -= days;
}

void SimpleDate::parse(std::string_view text)
{
    std::string rest(text);
    const int day = toInt(utf8str::takeToken(rest, "."));
    const int month = toInt(utf8str::takeToken(rest, "."));
    *this = SimpleDate(toInt(rest), month, day);
}

std::string SimpleDate::format(std::string pattern) const
{
    const std::string day = padded(m_day, 2);
    const std::string month = padded(m_month, 2);
    const std::string year = padded(m_year, 4);
    const std::string shortYear = padded(m_year % 100, 2);
    const std::pair<const char*, std::string> directives[] = {{"%C", padded(m_year / 100, 2)},
                                                              {"%d", day},
                                                              {"%D", day + "." + month + "." + shortYear},
                                                              {"%e", std::to_string(m_month)},
                                                              {"%F", day + "." + month + "." + year},
                                                              {"%m", month},
                                                              {"%y", shortYear},
                                                              {"%Y", year}};
    for (const auto& [directive, text] : directives)
        pattern = replaceAll(pattern, directive, text);
    return pattern;
}

SimpleTime::SimpleTime() : SimpleTime(0, 0, 0)
{
    const timeval moment = now();
    *this = timeOf(localTime(moment), moment);
}

int SimpleTime::getSeconds() const
{
    const auto inRange = [](int value, int end) { return value >= 0 && value < end ? value : 0; };
    return inRange(m_hour, 24) * 3600 + inRange(m_minute, 60) * 60 + inRange(m_second, 60);
}

int SimpleTime::addTime(int hour, int minute, int second, int millisecond)
{
    const std::int64_t sum = getMilliseconds() + SimpleTime(hour, minute, second, millisecond).getMilliseconds();
    setFromMilliseconds(sum % MILLISECONDS_PER_DAY);
    return static_cast<int>(sum / MILLISECONDS_PER_DAY);
}

SimpleTime& SimpleTime::operator+=(const SimpleTime& time)
{
    addTime(time.m_hour, time.m_minute, time.m_second, time.m_millisecond);
    return *this;
}

SimpleTime operator+(SimpleTime a, const SimpleTime& b)
{
    return a += b;
}

void SimpleTime::parse(std::string_view text)
{
    std::string rest(text);
    const int second = toInt(utf8str::takeLastToken(rest, ":"));
    const int minute = toInt(utf8str::takeLastToken(rest, ":"));
    *this = SimpleTime(toInt(utf8str::takeRight(rest, 2)), minute, second);
}

void SimpleTime::setFromMilliseconds(std::int64_t milliseconds)
{
    const int value = milliseconds >= 0 && milliseconds < MILLISECONDS_PER_DAY ? static_cast<int>(milliseconds) : 0;
    *this = SimpleTime(value / 3'600'000, value % 3'600'000 / 60'000, value % 60'000 / 1000, value % 1000);
}

std::string SimpleTime::format(std::string pattern) const
{
    const std::string hour = padded(m_hour, 2);
    const std::string minute = padded(m_minute, 2);
    const std::string second = padded(m_second, 2);
    const std::string hour12 = padded(m_hour % 12 == 0 ? 12 : m_hour % 12, 2);
    const std::string half = m_hour < 12 ? "am" : "pm";
    const std::pair<const char*, std::string> directives[] = {{"%H", hour},
                                                              {"%I", hour12},
                                                              {"%M", minute},
                                                              {"%p", half},
                                                              {"%r", hour12 + ":" + minute + ":" + second + " " + half},
                                                              {"%R", hour + ":" + minute},
                                                              {"%S", second},
                                                              {"%T", hour + ":" + minute + ":" + second},
                                                              {"%X", padded(m_millisecond, 3)}};
    for (const auto& [directive, text] : directives)
        pattern = replaceAll(pattern, directive, text);
    return pattern;
}

WaboDate::WaboDate() : WaboDate(now()) {}

WaboDate::WaboDate(const timeval& moment)
    : SimpleDate(dateOf(localTime(moment))), SimpleTime(timeOf(localTime(moment), moment))
{
}

WaboDate::WaboDate(std::string_view text) : SimpleDate(0, 0, 0), SimpleTime(0, 0, 0)
{
    std::string date;
    std::string time;
    splitAtFirst(" ", text, date, time);
    SimpleDate::parse(date);
    SimpleTime::parse(time.empty() ? "00:00:00" : time);
}

WaboDate& WaboDate::operator+=(int days)
{
    addDays(days);
    return *this;
}

WaboDate operator+(WaboDate date, int days)
{
    return date += days;
}

WaboDate operator-(WaboDate date, int days)
{
    return date -= days;
}

WaboDateDifference WaboDate::difference(const WaboDate& other) const
{
    const std::int64_t signedDifference = getSerial() - other.getSerial();
    const std::int64_t difference = std::abs(signedDifference);
    SimpleTime rest(0, 0, 0);
    rest.setFromMilliseconds(difference % MILLISECONDS_PER_DAY);
    return {signedDifference >= 0, boost::numeric_cast<std::int32_t>(difference / MILLISECONDS_PER_DAY),
            rest.getHour(),        rest.getSecond(),
            rest.getMinute(),      rest.getMillisecond()};
}

bool WaboDate::parse(const std::string& text, WaboDate& date)
{
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    if (std::sscanf(text.c_str(), "%4d%2d%2d%2d%2d%2d", &year, &month, &day, &hour, &minute, &second) == EOF)
        return false;
    static_cast<SimpleDate&>(date) = SimpleDate(year, month, day);
    static_cast<SimpleTime&>(date) = SimpleTime(hour, minute, second);
    return true;
}

std::string WaboDate::format(std::string pattern) const
{
    return SimpleDate::format(SimpleTime::format(replaceAll(pattern, "%c", toString())));
}

bool isLeapYear(int year)
{
    return year >= 1 && year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
}

int daysBeforeMonth(int month, int year)
{
    static constexpr int DAYS[] = {0, 31, 59, 90, 120, 151, 181, 212, 243, 273, 304, 334, 365};
    if (month < 2)
        return 0;
    return DAYS[std::min(month, 13) - 1] + (month > 2 && isLeapYear(year) ? 1 : 0);
}

int monthOfDayOfYear(int dayOfYear, int year)
{
    int month = 12;
    while (month > 1 && daysBeforeMonth(month, year) >= dayOfYear)
        --month;
    return month;
}

int currentMilliseconds()
{
    return static_cast<int>(now().tv_usec / 1000);
}

std::time_t localTimeNow(std::tm& time)
{
    const timeval moment = now();
    time = localTime(moment);
    return moment.tv_sec;
}

int getTimeOfDay(timeval* moment, struct timezone* zone)
{
    const timeval current = now();
    if (moment)
        *moment = current;
    if (zone)
    {
        tzset();
        zone->tz_minuteswest = static_cast<int>(::timezone / 60);
        zone->tz_dsttime = ::daylight;
    }
    return 0;
}

int fileTimeToTimeval(timeval* moment, const std::uint64_t* fileTime)
{
    constexpr std::int64_t UNIX_EPOCH = 116'444'736'000'000'000;
    if (!moment || !fileTime)
        return 0;
    const std::int64_t microseconds = (static_cast<std::int64_t>(*fileTime) - UNIX_EPOCH) / 10;
    *moment = {microseconds / 1'000'000, microseconds % 1'000'000};
    return 0;
}

} // namespace wabo::util
