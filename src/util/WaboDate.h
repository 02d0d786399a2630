#pragma once

#include <compare>
#include <cstdint>
#include <ctime>
#include <string>
#include <string_view>
#include <sys/time.h>

// The library's small calendar: dates, times and both at once. Nothing checks a date that is set. The rules have a
// calendar of their own.
namespace wabo::util
{

inline constexpr std::int64_t MILLISECONDS_PER_DAY = 86'400'000;

class SimpleDate
{
public:
    /// Today.
    SimpleDate();
    SimpleDate(int year, int month, int day) : m_year(year), m_month(month), m_day(day) {}
    virtual ~SimpleDate() = default;

    int getYear() const { return m_year; }
    int getMonth() const { return m_month; }
    int getDay() const { return m_day; }
    void setYear(int year) { m_year = year; }
    void setMonth(int month) { m_month = month; }
    void setDay(int day) { m_day = day; }

    /// 1 for 1 January of the year 1.
    std::int64_t getDayNumber() const;
    int getDayOfYear() const;
    std::int64_t getSerial() const { return getDayNumber() * MILLISECONDS_PER_DAY; }

    void addDays(int days);
    void subtractDays(int days) { addDays(-days); }
    SimpleDate& operator+=(int days);
    SimpleDate& operator-=(int days) { return *this += -days; }

    /// Reads "5.3.2026"; throws boost::bad_lexical_cast for anything else.
    void parse(std::string_view text);
    /// Replaces %C %d %D %e %F %m %y %Y; %e is the month without a zero in front.
    std::string format(std::string pattern) const;
    std::string toString() const { return format("%F"); }

private:
    int m_year;
    int m_month;
    int m_day;
};

SimpleDate operator+(SimpleDate date, int days);
SimpleDate operator-(SimpleDate date, int days);
inline auto operator<=>(const SimpleDate& a, const SimpleDate& b)
{
    return a.getSerial() <=> b.getSerial();
}
inline bool operator==(const SimpleDate& a, const SimpleDate& b)
{
    return a.getSerial() == b.getSerial();
}

class SimpleTime
{
public:
    /// Now.
    SimpleTime();
    SimpleTime(int hour, int minute, int second, int millisecond = 0)
        : m_millisecond(millisecond), m_second(second), m_minute(minute), m_hour(hour)
    {
    }
    virtual ~SimpleTime() = default;

    int getMillisecond() const { return m_millisecond; }
    int getSecond() const { return m_second; }
    int getMinute() const { return m_minute; }
    int getHour() const { return m_hour; }
    void setMillisecond(int millisecond) { m_millisecond = millisecond; }
    void setSecond(int second) { m_second = second; }
    void setMinute(int minute) { m_minute = minute; }
    void setHour(int hour) { m_hour = hour; }

    /// Of the day; a part out of its range counts as 0.
    int getSeconds() const;
    int getMilliseconds() const { return getSeconds() * 1000 + m_millisecond; }

    /// Answers how many whole days are carried.
    int addTime(int hour, int minute, int second, int millisecond);
    SimpleTime& operator+=(const SimpleTime& time);

    /// Reads "7:04:09", or "17:04:09" at the end of a text; throws boost::bad_lexical_cast for anything else.
    void parse(std::string_view text);
    /// Midnight for a value outside the day.
    void setFromMilliseconds(std::int64_t milliseconds);
    void setFromSeconds(int seconds) { setFromMilliseconds(std::int64_t{seconds} * 1000); }
    /// Replaces %H %I %M %p %r %R %S %T %X.
    std::string format(std::string pattern) const;
    std::string toString() const { return format("%T"); }

private:
    int m_millisecond;
    int m_second;
    int m_minute;
    int m_hour;
};

SimpleTime operator+(SimpleTime a, const SimpleTime& b);
inline auto operator<=>(const SimpleTime& a, const SimpleTime& b)
{
    return a.getMilliseconds() <=> b.getMilliseconds();
}
inline bool operator==(const SimpleTime& a, const SimpleTime& b)
{
    return a.getMilliseconds() == b.getMilliseconds();
}

struct WaboDateDifference
{
    /// The first date is not the earlier one.
    bool positive;
    std::int32_t days;
    std::int32_t hours;
    std::int32_t seconds;
    std::int32_t minutes;
    std::int32_t milliseconds;
};

class WaboDate : public SimpleDate, public SimpleTime
{
public:
    /// Now, from one look at the clock.
    WaboDate();
    /// Reads "5.3.2026 7:04:09", the time being optional; throws boost::bad_lexical_cast.
    explicit WaboDate(std::string_view text);

    std::int64_t getSerial() const { return SimpleDate::getSerial() + getMilliseconds(); }
    WaboDate& operator+=(int days);
    WaboDate& operator-=(int days) { return *this += -days; }
    WaboDateDifference difference(const WaboDate& other) const;

    /// Reads "20260305070409" as far as it goes; the rest is 0, also for a text that begins with no number. False only
    /// for an empty or blank text, and then the date stays.
    static bool parse(const std::string& text, WaboDate& date);
    /// Replaces %c and what dates and times know.
    std::string format(std::string pattern) const;
    std::string toString() const { return SimpleDate::toString() + " " + SimpleTime::toString(); }

private:
    explicit WaboDate(const timeval& moment);
};

WaboDate operator+(WaboDate date, int days);
WaboDate operator-(WaboDate date, int days);
inline auto operator<=>(const WaboDate& a, const WaboDate& b)
{
    return a.getSerial() <=> b.getSerial();
}
inline bool operator==(const WaboDate& a, const WaboDate& b)
{
    return a.getSerial() == b.getSerial();
}

bool isLeapYear(int year);
int daysBeforeMonth(int month, int year);
int monthOfDayOfYear(int dayOfYear, int year);
/// The millisecond part of the current time.
int currentMilliseconds();
/// Breaks the current time down into local time; answers its seconds since 1970.
std::time_t localTimeNow(std::tm& time);
/// As the POSIX call of that name, with a zone that is filled in. Either pointer may be null; the answer is 0.
int getTimeOfDay(timeval* moment, struct timezone* zone);
/// From units of 100 nanoseconds since 1601. Does nothing where a pointer is null; the answer is 0.
int fileTimeToTimeval(timeval* moment, const std::uint64_t* fileTime);

} // namespace wabo::util
