#pragma once

#include "rules/date_values.h"
#include "rules/runtime/values/KAZValue.h"

#include <tuple>

namespace tandorrules_53_0
{

class KAZRationalNumber;

/// A point in time.
class KAZDate final : public KAZValue
{
public:
    explicit constexpr KAZDate(const Zeitpunkt& datum, bool empty = false, bool invalid = false)
        : m_datum(datum), m_empty(empty), m_invalid(invalid)
    {
    }
    /// The date some whole units later; without value beyond the calendar.
    KAZDate(const KAZDate& datum, const KAZRationalNumber& anzahl, DatePart einheit);

    static const KAZDate EMPTY;
    static const KAZDate INVALID;
    static const KAZDate NONE;

    constexpr const Zeitpunkt& getDate() const { return m_datum; }
    constexpr bool isInvalid() const override { return m_invalid; }
    constexpr bool isEmpty() const override { return m_empty; }
    constexpr bool hasValue() const override { return !m_datum.is_not_a_date_time(); }

    KAZDate asEmpty() const { return KAZDate(m_datum, true, m_invalid); }
    // Of two dates of which one has no value, the other one.
    static KAZDate later(const KAZDate& a, const KAZDate& b);
    static KAZDate earlier(const KAZDate& a, const KAZDate& b);

    /// For sets, where a date without value comes last; rules compare with compareDates.
    friend bool operator<(const KAZDate& a, const KAZDate& b) { return a.key() < b.key(); }
    friend bool operator==(const KAZDate& a, const KAZDate& b) { return a.key() == b.key(); }

private:
    std::tuple<const Zeitpunkt&, bool, bool> key() const { return {m_datum, m_empty, m_invalid}; }

    Zeitpunkt m_datum;
    bool m_empty;
    bool m_invalid;
};

inline constexpr KAZDate KAZDate::EMPTY(boost::posix_time::not_a_date_time, true, false);
inline constexpr KAZDate KAZDate::INVALID(boost::posix_time::not_a_date_time, false, true);
inline constexpr KAZDate KAZDate::NONE(boost::posix_time::not_a_date_time, false, false);

} // namespace tandorrules_53_0
