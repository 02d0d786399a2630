/*
 * Builds numbers from texts and dates and calculates with them, tracking in which direction the
 * true result may differ from the computed one. Each operation works out the value and the two
 * direction marks separately; multiply and divide share the product helpers for the marks. An
 * undefined operand makes the result UNDEFINED, which then passes through all further steps.
 * Otherwise an operand's invalid mark carries over to the result.
 */
#include "rules/runtime/values/KAZRationalNumber.h"

#include "rules/format/FormatDefinitionZahl.h"
#include "rules/runtime/values/KAZDate.h"
#include "rules/runtime/values/KAZString.h"

namespace tandorrules_53_0
{

namespace
{

using Zahl = KAZRationalNumber;

/// Whether a's and b's marks say that their product may be larger.
bool productMayBeLarger(const Zahl& a, const Zahl& b)
{
    // A 0 that may be larger, times -2, is not marked here but in productMayBeSmaller, since a
    // negative factor turns the direction round. Times a certain 0 it gets neither mark.
    return (a.mayBeLarger() && (b.isPositive() || b.mayBeLarger())) ||
           (a.mayBeSmaller() && (b.isNegative() || b.mayBeSmaller())) || (a.isPositive() && b.mayBeLarger()) ||
           (a.isNegative() && b.mayBeSmaller());
}

bool productMayBeSmaller(const Zahl& a, const Zahl& b)
{
    return (a.mayBeLarger() && (b.isNegative() || b.mayBeSmaller())) ||
           (a.mayBeSmaller() && (b.isPositive() || b.mayBeLarger())) || (a.isPositive() && b.mayBeSmaller()) ||
           (a.isNegative() && b.mayBeLarger());
}

} // namespace

KAZRationalNumber::KAZRationalNumber(const KAZString& text, const IFormatDefinition* format)
    : m_invalid(text.isInvalid()), m_noValue(!text.hasValue())
{
    if (!text.isInvalid() && !text.isEmpty())
    {
        m_wert = RationalNumber(text.getValue());
        return;
    }
    m_mayBeLarger = text.isEmpty();
    // Only a number format that takes no sign rules out values below 0. Its type is tested first
    // because the cast relies on it.
    m_mayBeSmaller = text.isEmpty() && (!format || format->getFormatTyp() != FormatTyp::Zahl ||
                                        static_cast<const FormatDefinitionZahl*>(format)->istVorzeichenErlaubt());
}

KAZRationalNumber::KAZRationalNumber(const KAZDate& a, const KAZDate& b, DatePart einheit)
{
    m_invalid = a.isInvalid() || b.isInvalid();
    if (m_invalid)
        return;
    // The empty mark of a date has no direction, so the count may be off either way.
    m_mayBeLarger = m_mayBeSmaller = a.isEmpty() || b.isEmpty();
    if (a.hasValue() && b.hasValue())
        m_wert = countUnits(a.getDate(), b.getDate(), einheit);
}

KAZRationalNumber::KAZRationalNumber(const KAZDate& datum, DatePart teil) : m_invalid(datum.isInvalid())
{
    if (m_invalid)
        return;
    m_mayBeLarger = m_mayBeSmaller = datum.isEmpty();
    if (datum.hasValue())
        m_wert = getDatePart(datum.getDate(), teil);
}

KAZRationalNumber KAZRationalNumber::add(const KAZRationalNumber& b) const
{
    if (isValueInvalid() || b.isValueInvalid())
        return UNDEFINED;
    // One operand with a value is enough for the sum to have one: 5 + EMPTY is 5, marked both
    // ways, while EMPTY + EMPTY stays without value.
    return {m_wert + b.m_wert, m_invalid || b.m_invalid, m_mayBeLarger || b.m_mayBeLarger,
            m_mayBeSmaller || b.m_mayBeSmaller, m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::subtract(const KAZRationalNumber& b) const
{
    if (isValueInvalid() || b.isValueInvalid())
        return UNDEFINED;
    // The marks of b swap sides: 5 minus a 0 that may be larger is a 5 that may be smaller.
    return {m_wert - b.m_wert, m_invalid || b.m_invalid, m_mayBeLarger || b.m_mayBeSmaller,
            m_mayBeSmaller || b.m_mayBeLarger, m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::multiply(const KAZRationalNumber& b) const
{
    if (isValueInvalid() || b.isValueInvalid())
        return UNDEFINED;
    return {m_wert * b.m_wert, m_invalid || b.m_invalid, productMayBeLarger(*this, b), productMayBeSmaller(*this, b),
            m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::divide(const KAZRationalNumber& b) const
{
    // An empty divisor reads as 0 and so ends here too.
    if (isValueInvalid() || b.isValueInvalid() || b.m_wert == 0)
        return UNDEFINED;
    // The marks are those of the product with b's reciprocal, which has b's sign.
    const KAZRationalNumber kehrwert(b.m_wert, false, b.m_mayBeSmaller || (b.isNegative() && b.m_mayBeLarger),
                                     b.m_mayBeLarger || (b.isPositive() && b.m_mayBeSmaller), false);
    // For 6 / 2 where the 2 may be larger, kehrwert may only be smaller, and the result is a 3
    // that may be smaller.
    return {m_wert / b.m_wert, m_invalid || b.m_invalid, productMayBeLarger(*this, kehrwert),
            productMayBeSmaller(*this, kehrwert), m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::abs() const
{
    if (isValueInvalid())
        return UNDEFINED;
    // Any mark can make the absolute value larger: a 3 that may be smaller could be -10. It can
    // shrink only when the mark points toward 0, so EMPTY gives a 0 that may only be larger.
    return {m_wert.abs(), m_invalid, isEmpty(), (isPositive() && m_mayBeSmaller) || (isNegative() && m_mayBeLarger),
            m_noValue};
}

KAZRationalNumber KAZRationalNumber::max(const KAZRationalNumber& a, const KAZRationalNumber& b)
{
    if (a.isValueInvalid() || b.isValueInvalid())
        return UNDEFINED;
    const KAZRationalNumber& groessere = a > b ? a : b;
    // Either operand can push the maximum up, but only the one picked can lower it: the maximum of
    // 5 and a 0 that may be larger is a 5 that may be larger.
    return {groessere.m_wert, a.m_invalid || b.m_invalid, a.m_mayBeLarger || b.m_mayBeLarger, groessere.m_mayBeSmaller,
            a.m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::min(const KAZRationalNumber& a, const KAZRationalNumber& b)
{
    if (a.isValueInvalid() || b.isValueInvalid())
        return UNDEFINED;
    const KAZRationalNumber& kleinere = a < b ? a : b;
    return {kleinere.m_wert, a.m_invalid || b.m_invalid, kleinere.m_mayBeLarger, a.m_mayBeSmaller || b.m_mayBeSmaller,
            a.m_noValue && b.m_noValue};
}

KAZRationalNumber KAZRationalNumber::roundTo(std::int32_t kommastellen, RoundingMode modus) const
{
    if (isValueInvalid())
        return UNDEFINED;
    // Rounding keeps the order of numbers, so the marks stay as they are. The result counts as
    // having a value even when the input had none.
    return {m_wert.runde(kommastellen, modus), m_invalid, m_mayBeLarger, m_mayBeSmaller, false};
}

} // namespace tandorrules_53_0
