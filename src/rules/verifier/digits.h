#pragma once

#include <cstdint>
#include <initializer_list>
#include <limits>
#include <span>
#include <string_view>

// Digits of checked numbers and the ways to compute a check digit that several kinds of numbers share.
namespace tandorrules_53_0
{

inline int ziffer(char zeichen)
{
    return zeichen - '0';
}

/// Part of a number; what the text lacks is missing in the part too.
inline std::string_view stueck(std::string_view text, std::size_t anfang, std::size_t laenge = std::string_view::npos)
{
    return anfang < text.size() ? text.substr(anfang, laenge) : std::string_view();
}

/// Whether the text is so many digits and nothing else.
bool istZiffernfolge(std::string_view text, std::size_t laenge);

/// A text of at most 18 digits as a number, 0 for the empty one.
std::int64_t zahlAus(std::string_view ziffern);

/// Weight of a digit that counts with the digit sum of its double. None of the host's factors is this one.
inline constexpr int Q = std::numeric_limits<int>::min();
/// Digits times weights, added up; there are at least as many digits as weights.
int gewichteteSumme(std::string_view ziffern, std::span<const int> gewichte);
inline int gewichteteSumme(std::string_view ziffern, std::initializer_list<int> gewichte)
{
    return gewichteteSumme(ziffern, std::span(gewichte.begin(), gewichte.size()));
}

/// What the sum lacks to a multiple of the modulus.
inline int ergaenzung(int summe, int modulus)
{
    return (modulus - summe % modulus) % modulus;
}

/// Remainder by ISO 7064 MOD 97,10 of digits and letters in either case: A counts 10, "+" 36 and "*" 37.
int restMod97(std::string_view zeichen);

/// Check digit by ISO 7064 MOD 11,10.
int pruefzifferMod11_10(std::string_view ziffern);

} // namespace tandorrules_53_0
