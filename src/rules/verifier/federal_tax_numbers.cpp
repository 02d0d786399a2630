#include "rules/verifier/federal_tax_numbers.h"

#include "rules/verifier/SteuernummerVerifier.h"
#include "rules/verifier/digits.h"

namespace tandorrules_53_0
{

int BundessteuernummerVerifier::verify(const std::string& wert, IDefdatenSteuernummer* defdaten) const
{
    static const Regex MUSTER("91160[0-9]{8}");
    if (!defdaten)
        return 0;
    const int keinFinanzamt = 0;
    return MUSTER.matches(wert) && pruefeMitDefinition(wert, *defdaten, keinFinanzamt) == 0 ? 0 : 301;
}

int BundesfinanzamtsnummerVerifier::verify(const std::string& wert, IDefdatenSteuernummer* defdaten) const
{
    static const Regex MUSTER("[0-9]{4}");
    if (!defdaten)
        return 0;
    if (!MUSTER.matches(wert))
        return 201;
    return defdaten->istBundesfinanzamtsnummerGueltig(static_cast<int>(zahlAus(wert))) ? 0 : 202;
}

int LaenderkuerzelVerifier::verify(const std::string& wert, IDefdatenSteuernummer* defdaten) const
{
    return !defdaten || defdaten->istLaenderkuerzelGueltig(wert) ? 0 : 801;
}

} // namespace tandorrules_53_0
