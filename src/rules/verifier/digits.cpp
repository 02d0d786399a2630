#include "rules/verifier/digits.h"

#include <algorithm>

namespace tandorrules_53_0
{

bool istZiffernfolge(std::string_view text, std::size_t laenge)
{
    return text.size() == laenge &&
           std::all_of(text.begin(), text.end(), [](char zeichen) { return zeichen >= '0' && zeichen <= '9'; });
}

std::int64_t zahlAus(std::string_view ziffern)
{
    std::int64_t zahl = 0;
    for (const char zeichen : ziffern)
        zahl = 10 * zahl + ziffer(zeichen);
    return zahl;
}

int gewichteteSumme(std::string_view ziffern, std::span<const int> gewichte)
{
    int summe = 0;
    for (std::size_t i = 0; i < gewichte.size(); ++i)
    {
        const int wert = ziffer(ziffern[i]);
        summe += gewichte[i] == Q ? 2 * wert / 10 + 2 * wert % 10 : wert * gewichte[i];
    }
    return summe;
}

int restMod97(std::string_view zeichen)
{
    int rest = 0;
    for (const char c : zeichen)
    {
        const int wert = c >= '0' && c <= '9' ? ziffer(c) : c == '+' ? 36 : c == '*' ? 37 : (c & 0x1F) + 9;
        rest = ((wert > 9 ? 100 : 10) * rest + wert) % 97;
    }
    return rest;
}

int pruefzifferMod11_10(std::string_view ziffern)
{
    int p = 10;
    for (const char zeichen : ziffern)
    {
        const int s = (ziffer(zeichen) + p) % 10;
        p = 2 * (s == 0 ? 10 : s) % 11;
    }
    return (11 - p) % 10;
}

} // namespace tandorrules_53_0
