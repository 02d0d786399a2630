#include "rules/verifier/vat_numbers.h"

#include "rules/Regex.h"
#include "rules/date_values.h"
#include "rules/verifier/digits.h"

namespace tandorrules_53_0
{

bool istDeutscheUStIdNrGueltig(std::string_view ziffern)
{
    return ziffer(ziffern[8]) == pruefzifferMod11_10(ziffern.substr(0, 8));
}

int UStIdNrVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[A-Z]{2}[a-zA-Z0-9+*]*");
    if (!MUSTER.matches(wert))
        return 901;
    const std::string land = wert.substr(0, 2);
    const std::string nummer = wert.substr(2);
    if (land == "DE" && nummer.size() != 9)
        return 902;
    if (nummer.size() < 5)
        return 903;
    if (nummer.size() > 12)
        return 904;
    return istNationaleNummerGueltig(land, nummer, getCurrentDate().year()) ? 0 : 905;
}

int DeutscheUStIdNrVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    if (wert.size() != 9)
        return 1101;
    if (!istZiffernfolge(wert, 9) || wert[0] == '0')
        return 1102;
    return istDeutscheUStIdNrGueltig(wert) ? 0 : 1103;
}

} // namespace tandorrules_53_0
