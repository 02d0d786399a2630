#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace tandorrules_53_0
{

class DivisionByZero : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

enum class RoundingMode
{
    /// Halves go away from zero.
    Commercial,
    Ceiling,
    Floor,
};

/// An exact fraction of two 64-bit numbers. What does not fit, a division by zero included, makes an invalid value; it
/// spreads through every operation, and no comparison with it holds, "!=" included.
class RationalNumber
{
public:
    constexpr RationalNumber() = default;
    constexpr RationalNumber(std::int64_t zahl) : m_zaehler(zahl) {}
    constexpr RationalNumber(std::int64_t zaehler, std::int64_t nenner) : RationalNumber(exakt(zaehler, nenner)) {}
    /// Takes digits, "-" anywhere and "," or "." before the decimals; other characters do not count.
    explicit RationalNumber(std::string_view text);

    static const RationalNumber ZERO;

    constexpr bool isInvalid() const { return m_nenner == 0; }
    constexpr bool isNegative() const { return m_zaehler < 0; }
    constexpr bool isPositive() const { return m_zaehler > 0; }

    constexpr RationalNumber operator-() const { return exakt(-Int128(m_zaehler), m_nenner); }
    constexpr RationalNumber abs() const { return isNegative() ? -*this : *this; }
    constexpr RationalNumber reciprocal() const { return exakt(m_nenner, m_zaehler); }

    friend constexpr RationalNumber operator+(const RationalNumber& a, const RationalNumber& b)
    {
        return exakt(Int128(a.m_zaehler) * b.m_nenner + Int128(b.m_zaehler) * a.m_nenner,
                     Int128(a.m_nenner) * b.m_nenner);
    }
    friend constexpr RationalNumber operator-(const RationalNumber& a, const RationalNumber& b)
    {
        return exakt(Int128(a.m_zaehler) * b.m_nenner - Int128(b.m_zaehler) * a.m_nenner,
                     Int128(a.m_nenner) * b.m_nenner);
    }
    friend constexpr RationalNumber operator*(const RationalNumber& a, const RationalNumber& b)
    {
        return exakt(Int128(a.m_zaehler) * b.m_zaehler, Int128(a.m_nenner) * b.m_nenner);
    }
    friend constexpr RationalNumber operator/(const RationalNumber& a, const RationalNumber& b)
    {
        return exakt(Int128(a.m_zaehler) * b.m_nenner, Int128(a.m_nenner) * b.m_zaehler);
    }
    constexpr RationalNumber& operator+=(const RationalNumber& b) { return *this = *this + b; }
    constexpr RationalNumber& operator-=(const RationalNumber& b) { return *this = *this - b; }
    constexpr RationalNumber& operator*=(const RationalNumber& b) { return *this = *this * b; }
    constexpr RationalNumber& operator/=(const RationalNumber& b) { return *this = *this / b; }

    friend constexpr bool operator==(const RationalNumber& a, const RationalNumber& b)
    {
        return a.m_zaehler == b.m_zaehler && a.m_nenner == b.m_nenner && !a.isInvalid();
    }
    friend constexpr bool operator<(const RationalNumber& a, const RationalNumber& b)
    {
        return Int128(a.m_zaehler) * b.m_nenner < Int128(b.m_zaehler) * a.m_nenner;
    }
    friend constexpr bool operator>(const RationalNumber& a, const RationalNumber& b) { return b < a; }
    friend constexpr bool operator<=(const RationalNumber& a, const RationalNumber& b) { return a < b || a == b; }
    friend constexpr bool operator>=(const RationalNumber& a, const RationalNumber& b) { return b <= a; }
    friend constexpr bool operator!=(const RationalNumber& a, const RationalNumber& b) { return a < b || b < a; }

    /// Throws std::runtime_error for negative places, as toString does.
    RationalNumber runde(std::int32_t kommastellen, RoundingMode modus) const;
    /// "25/2", "7", "Ungueltiger Wert".
    std::string toString() const;
    /// "12,50"
    std::string toString(std::int32_t kommastellen, RoundingMode modus) const;
    /// Toward zero; throws DivisionByZero for an invalid value.
    std::int64_t integerPart() const;

private:
    __extension__ using Int128 = __int128; // holds every intermediate value exactly

    static constexpr RationalNumber exakt(Int128 zaehler, Int128 nenner)
    {
        const auto zahl = static_cast<std::int64_t>(zaehler);
        return nenner == 1 && zaehler == zahl ? RationalNumber(zahl) : reduce(zaehler, nenner);
    }
    static constexpr RationalNumber reduce(Int128 zaehler, Int128 nenner);

    // Lowest terms with a positive denominator; 0 over 0 for an invalid value, which makes it spread by itself.
    std::int64_t m_zaehler = 0;
    std::int64_t m_nenner = 1;
};

constexpr RationalNumber RationalNumber::reduce(Int128 zaehler, Int128 nenner)
{
    Int128 teiler = nenner;
    for (Int128 rest = zaehler; rest != 0;)
    {
        const Int128 naechster = teiler % rest;
        teiler = rest;
        rest = naechster;
    }
    RationalNumber zahl;
    zahl.m_nenner = 0;
    if (nenner == 0)
        return zahl;
    if ((teiler < 0) != (nenner < 0))
        teiler = -teiler;
    zaehler /= teiler;
    nenner /= teiler;
    if (zaehler != static_cast<std::int64_t>(zaehler) || nenner != static_cast<std::int64_t>(nenner))
        return zahl;
    zahl.m_zaehler = static_cast<std::int64_t>(zaehler);
    zahl.m_nenner = static_cast<std::int64_t>(nenner);
    return zahl;
}

inline constexpr RationalNumber RationalNumber::ZERO{};

} // namespace tandorrules_53_0
