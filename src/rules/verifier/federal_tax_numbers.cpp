#include "rules/verifier/federal_tax_numbers.h"

#include "rules/verifier/SteuernummerVerifier.h"
#include "rules/verifier/digits.h"

namespace tandorrules_53_0
{

int BundessteuernummerVerifier::verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    if (!defdaten)
        return 0;
    const int keinFinanzamt = 0;
    const bool gueltig = istZiffernfolge(wert, 13) && wert.starts_with("91160") &&
                         pruefeMitDefinition(wert, *defdaten, keinFinanzamt) == 0;
    return gueltig ? 0 : 301;
}

int BundesfinanzamtsnummerVerifier::verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    if (!defdaten)
        return 0;
    if (!istZiffernfolge(wert, 4))
        return 201;
    return defdaten->istBundesfinanzamtsnummerGueltig(static_cast<int>(zahlAus(wert))) ? 0 : 202;
}

int LaenderkuerzelVerifier::verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    return !defdaten || defdaten->istLaenderkuerzelGueltig(wert) ? 0 : 801;
}

} // namespace tandorrules_53_0
