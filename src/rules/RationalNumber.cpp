#include "rules/RationalNumber.h"

namespace tandorrules_53_0
{

namespace
{

void requirePlaces(std::int32_t kommastellen, const char* methode)
{
    if (kommastellen < 0)
        throw std::runtime_error(std::string("Fehlerhafter Aufruf: die Methode RationalNumber::") + methode +
                                 " darf nicht mit einem negativen Wert fuer 'kommastellen' aufgerufen werden.");
}

} // namespace

RationalNumber::RationalNumber(std::string_view text)
{
    std::int64_t zaehler = 0;
    std::int64_t nenner = 1;
    bool istNegativ = false;
    bool istNachkomma = false;
    for (const char c : text)
    {
        if (c >= '0' && c <= '9')
        {
            if (__builtin_mul_overflow(zaehler, 10, &zaehler) || __builtin_add_overflow(zaehler, c - '0', &zaehler) ||
                (istNachkomma && __builtin_mul_overflow(nenner, 10, &nenner)))
            {
                *this = RationalNumber(0, 0);
                return;
            }
        }
        else if (c == '-')
            istNegativ = true;
        else if (c == ',' || c == '.')
            istNachkomma = true;
    }
    *this = exakt(istNegativ ? -zaehler : zaehler, nenner);
}

RationalNumber RationalNumber::runde(std::int32_t kommastellen, RoundingMode modus) const
{
    requirePlaces(kommastellen, "runde");
    if (isInvalid() || m_nenner == 1)
        return *this;
    if (kommastellen > 18) // more than 64 bits hold
        return RationalNumber(0, 0);
    std::int64_t zehnerpotenz = 1;
    for (std::int32_t i = 0; i < kommastellen; ++i)
        zehnerpotenz *= 10;
    const Int128 zaehler = Int128(m_zaehler) * zehnerpotenz;
    Int128 gerundet = zaehler / m_nenner; // toward zero
    const Int128 rest = zaehler % m_nenner;
    if (modus == RoundingMode::Ceiling)
        gerundet += rest > 0;
    else if (modus == RoundingMode::Floor)
        gerundet -= rest < 0;
    else if (2 * (rest < 0 ? -rest : rest) >= m_nenner)
        gerundet += rest < 0 ? -1 : 1;
    return exakt(gerundet, zehnerpotenz);
}

std::string RationalNumber::toString() const
{
    if (isInvalid())
        return "Ungueltiger Wert";
    return std::to_string(m_zaehler) + (m_nenner == 1 ? "" : "/" + std::to_string(m_nenner));
}

std::string RationalNumber::toString(std::int32_t kommastellen, RoundingMode modus) const
{
    requirePlaces(kommastellen, "toString");
    const RationalNumber gerundet = runde(kommastellen, modus);
    if (gerundet.isInvalid())
        return "Ungueltiger Wert";
    const std::int64_t nenner = gerundet.m_nenner;
    std::string text = std::to_string(gerundet.m_zaehler / nenner);
    if (gerundet.m_zaehler < 0 && text == "0")
        text = "-0"; // -0,33
    if (kommastellen > 0)
        text += ',';
    Int128 rest = gerundet.m_zaehler % nenner;
    for (std::int32_t i = 0; i < kommastellen; ++i)
    {
        rest = (rest < 0 ? -rest : rest) * 10;
        text += static_cast<char>('0' + static_cast<int>(rest / nenner));
        rest %= nenner;
    }
    return text;
}

std::int64_t RationalNumber::integerPart() const
{
    if (isInvalid())
        throw DivisionByZero("In Class RationalNumber. [Zaehler=0, Nenner=0, Gekuerzt=1, WertUngueltig=1]");
    return m_zaehler / m_nenner;
}

} // namespace tandorrules_53_0
