#include "rules/verifier/identification_numbers.h"

#include "rules/Regex.h"
#include "rules/verifier/digits.h"
#include "rules/verifier/vat_numbers.h"

#include <algorithm>
#include <array>

namespace tandorrules_53_0
{

namespace
{

/// One digit occurs two or three times, but not three times in a row, and every other one once at most.
bool hatErlaubteVerteilung(std::string_view ziffern)
{
    std::array<int, 10> anzahl{};
    for (const char zeichen : ziffern)
        ++anzahl[static_cast<std::size_t>(ziffer(zeichen))];
    const auto mehrfach = [](int n) { return n > 1; };
    const auto haeufigste = std::max_element(anzahl.begin(), anzahl.end());
    const std::string dreimal(3, static_cast<char>('0' + (haeufigste - anzahl.begin())));
    return std::count_if(anzahl.begin(), anzahl.end(), mehrfach) == 1 && *haeufigste <= 3 &&
           ziffern.find(dreimal) == std::string_view::npos;
}

} // namespace

int IdNrVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    if (wert.size() != 11)
        return 703;
    if (!istZiffernfolge(wert, 11))
        return 701;
    const std::string_view ziffern = stueck(wert, 0, 10);
    if (!hatErlaubteVerteilung(ziffern))
        return 702;
    if (ziffer(wert[10]) != pruefzifferMod11_10(ziffern))
        return 704;
    return wert[0] == '0' ? 705 : 0; // a number for tests
}

int WIdNrVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    if (!wert.starts_with("DE") || !istZiffernfolge(stueck(wert, 2), 9))
        return 1701;
    return istDeutscheUStIdNrGueltig(stueck(wert, 2)) ? 0 : 1702;
}

int WIdNrUVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("DE[0-9]{9}-(?!00000)[0-9]{5}");
    if (!MUSTER.matches(wert))
        return 1901;
    return istDeutscheUStIdNrGueltig(stueck(wert, 2, 9)) ? 0 : 1902;
}

int StrafAzVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[0-9]{4}D[0-9]{12}");
    if (!MUSTER.matches(wert))
        return 1801;
    // The authority computes the product in 64 bits, whatever overflows, and takes the result as signed.
    const auto zahl = static_cast<std::uint64_t>(zahlAus(wert.substr(0, 4) + wert.substr(5, 11)));
    const auto produkt = static_cast<std::int64_t>(zahl * 298765432);
    return (11 - produkt % 11) % 10 == ziffer(wert[16]) ? 0 : 1802;
}

} // namespace tandorrules_53_0
