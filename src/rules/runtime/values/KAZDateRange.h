/*
 * Holds a start and an end with marks kept apart from them, so that a range can have both times
 * and still count as empty or invalid.
 */
#pragma once

#include "rules/date_values.h"
#include "rules/runtime/values/KAZValue.h"

#include <tuple>

namespace tandorrules_53_0
{

/// Two points in time.
class KAZDateRange final : public KAZValue
{
public:
    // Takes the times as given; their order is not checked.
    constexpr KAZDateRange(const Zeitpunkt& start, const Zeitpunkt& end, bool empty = false, bool invalid = false)
        : m_start(start), m_end(end), m_empty(empty), m_invalid(invalid)
    {
    }

    static const KAZDateRange EMPTY;
    static const KAZDateRange INVALID;
    static const KAZDateRange NONE;

    constexpr const Zeitpunkt& getStart() const { return m_start; }
    constexpr const Zeitpunkt& getEnd() const { return m_end; }
    constexpr bool isInvalid() const override { return m_invalid; }
    constexpr bool isEmpty() const override { return m_empty; }
    // A range with only one of its two times has no value.
    constexpr bool hasValue() const override { return !m_start.is_not_a_date_time() && !m_end.is_not_a_date_time(); }

    KAZDateRange asEmpty() const { return KAZDateRange(m_start, m_end, true, m_invalid); }

    /// For sets; rules compare with compareDateRanges.
    friend bool operator<(const KAZDateRange& a, const KAZDateRange& b) { return a.key() < b.key(); }
    friend bool operator==(const KAZDateRange& a, const KAZDateRange& b) { return a.key() == b.key(); }

private:
    // Refers to the members instead of copying them, so the tuple must not outlive the range.
    std::tuple<const Zeitpunkt&, const Zeitpunkt&, bool, bool> key() const
    {
        return {m_start, m_end, m_empty, m_invalid};
    }

    Zeitpunkt m_start;
    Zeitpunkt m_end;
    bool m_empty;
    bool m_invalid;
};

// Defined after the class, since a constexpr object needs the complete type. The {} times are no
// dates, so none of the three has a value.
inline constexpr KAZDateRange KAZDateRange::EMPTY({}, {}, true, false);
inline constexpr KAZDateRange KAZDateRange::INVALID({}, {}, false, true);
inline constexpr KAZDateRange KAZDateRange::NONE({}, {}, false, false);

} // namespace tandorrules_53_0
