#pragma once

#include "rules/RationalNumber.h"
#include "rules/date_values.h"
#include "rules/runtime/values/KAZValue.h"

#include <cstdint>
#include <string_view>

namespace tandorrules_53_0
{

class IFormatDefinition;
class KAZDate;
class KAZString;

/// An exact number. An empty field reads as 0 that may be larger and, where its format takes a sign, smaller; sums,
/// products and the rest carry this on. What arithmetic can't answer is UNDEFINED: no comparison with it holds,
/// although it is not marked invalid.
class KAZRationalNumber final : public KAZValue
{
public:
    constexpr KAZRationalNumber(const RationalNumber& wert, bool invalid, bool mayBeLarger, bool mayBeSmaller,
                                bool noValue)
        : m_wert(wert), m_invalid(invalid), m_mayBeLarger(mayBeLarger), m_mayBeSmaller(mayBeSmaller), m_noValue(noValue)
    {
    }
    /// Without marks.
    explicit constexpr KAZRationalNumber(std::int64_t zahl) : m_wert(zahl) {}
    explicit KAZRationalNumber(std::string_view text) : m_wert(text) {}
    /// The number of a field; the format may be null.
    KAZRationalNumber(const KAZString& text, const IFormatDefinition* format);
    /// Whole units from a to b, negative when b is earlier.
    KAZRationalNumber(const KAZDate& a, const KAZDate& b, DatePart einheit);
    KAZRationalNumber(const KAZDate& datum, DatePart teil);

    static const KAZRationalNumber EMPTY;
    static const KAZRationalNumber INVALID;
    static const KAZRationalNumber UNDEFINED;

    constexpr const RationalNumber& getValue() const { return m_wert; }
    constexpr bool isInvalid() const override { return m_invalid; }
    constexpr bool isEmpty() const override { return m_mayBeLarger || m_mayBeSmaller; }
    constexpr bool hasValue() const override { return !m_noValue; }
    constexpr bool isValueInvalid() const { return m_wert.isInvalid(); }
    constexpr bool mayBeLarger() const { return m_mayBeLarger; }
    constexpr bool mayBeSmaller() const { return m_mayBeSmaller; }
    constexpr bool isNegative() const { return m_wert.isNegative(); }
    constexpr bool isPositive() const { return m_wert.isPositive(); }
    /// Toward zero; throws DivisionByZero when isValueInvalid.
    std::int64_t integerPart() const { return m_wert.integerPart(); }

    KAZRationalNumber add(const KAZRationalNumber& b) const;
    KAZRationalNumber subtract(const KAZRationalNumber& b) const;
    KAZRationalNumber multiply(const KAZRationalNumber& b) const;
    KAZRationalNumber divide(const KAZRationalNumber& b) const;
    KAZRationalNumber abs() const;
    static KAZRationalNumber max(const KAZRationalNumber& a, const KAZRationalNumber& b);
    static KAZRationalNumber min(const KAZRationalNumber& a, const KAZRationalNumber& b);

    /// To decimal places; throws std::runtime_error for a negative number of them.
    KAZRationalNumber roundTo(std::int32_t kommastellen, RoundingMode modus) const;
    KAZRationalNumber round(std::int32_t stellen) const { return roundTo(stellen, RoundingMode::Commercial); }
    KAZRationalNumber roundUp(std::int32_t stellen) const { return roundTo(stellen, RoundingMode::Ceiling); }
    KAZRationalNumber roundDown(std::int32_t stellen) const { return roundTo(stellen, RoundingMode::Floor); }

    // By value alone; rules compare with compareNumbers.
    friend constexpr bool operator==(const KAZRationalNumber& a, const KAZRationalNumber& b)
    {
        return a.m_wert == b.m_wert;
    }
    friend constexpr bool operator!=(const KAZRationalNumber& a, const KAZRationalNumber& b)
    {
        return a.m_wert != b.m_wert;
    }
    friend constexpr bool operator<(const KAZRationalNumber& a, const KAZRationalNumber& b)
    {
        return a.m_wert < b.m_wert;
    }
    friend constexpr bool operator>(const KAZRationalNumber& a, const KAZRationalNumber& b) { return b < a; }
    friend constexpr bool operator<=(const KAZRationalNumber& a, const KAZRationalNumber& b)
    {
        return a.m_wert <= b.m_wert;
    }
    friend constexpr bool operator>=(const KAZRationalNumber& a, const KAZRationalNumber& b) { return b <= a; }

private:
    RationalNumber m_wert;
    bool m_invalid = false;
    bool m_mayBeLarger = false;
    bool m_mayBeSmaller = false;
    bool m_noValue = false;
};

inline constexpr KAZRationalNumber KAZRationalNumber::EMPTY(0, false, true, true, true);
inline constexpr KAZRationalNumber KAZRationalNumber::INVALID(0, true, false, false, false);
inline constexpr KAZRationalNumber KAZRationalNumber::UNDEFINED(RationalNumber(0, 0), false, false, false, false);

} // namespace tandorrules_53_0
