/*
 * Derives a date from others, by shifting it or by picking the later or earlier of two, and hands
 * the marks of the inputs on to the result.
 */
#include "rules/runtime/values/KAZDate.h"

#include "rules/runtime/values/KAZRationalNumber.h"

#include <algorithm>

namespace tandorrules_53_0
{

KAZDate::KAZDate(const KAZDate& datum, const KAZRationalNumber& anzahl, DatePart einheit) : KAZDate(INVALID)
{
    if (datum.m_invalid || anzahl.isInvalid())
        return;
    m_invalid = false;
    m_empty = datum.m_empty || anzahl.isEmpty();
    // integerPart would throw for an undefined count, so such a count leaves the date without
    // value.
    if (datum.hasValue() && !anzahl.isValueInvalid())
        m_datum = shiftDate(datum.m_datum, anzahl.integerPart(), einheit);
}

KAZDate KAZDate::later(const KAZDate& a, const KAZDate& b)
{
    if (a.m_invalid || b.m_invalid)
        return INVALID;
    // A missing date sorts last, so std::max alone would pick it.
    const Zeitpunkt& datum = !a.hasValue() ? b.m_datum : !b.hasValue() ? a.m_datum : std::max(a.m_datum, b.m_datum);
    return KAZDate(datum, a.m_empty || b.m_empty);
}

KAZDate KAZDate::earlier(const KAZDate& a, const KAZDate& b)
{
    if (a.m_invalid || b.m_invalid)
        return INVALID;
    return KAZDate(std::min(a.m_datum, b.m_datum), a.m_empty || b.m_empty); // no value is later than any date
}

} // namespace tandorrules_53_0
