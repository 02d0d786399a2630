#include "rules/verifier/short_dates.h"

#include "rules/Regex.h"
#include "rules/format/dates.h"
#include "rules/verifier/digits.h"

namespace tandorrules_53_0
{

namespace
{

constexpr int UNGUELTIGES_DATUM = 401;

} // namespace

int DatumMMJJVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("(0[1-9]|1[0-2])\\.[0-9]{2}");
    return MUSTER.matches(wert) ? 0 : UNGUELTIGES_DATUM;
}

int DatumTTMMJJVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[0-9]{2}\\.(0[1-9]|1[0-2])\\.[0-9]{2}");
    if (!MUSTER.matches(wert))
        return UNGUELTIGES_DATUM;
    const auto tag = zahlAus(stueck(wert, 0, 2));
    const auto monat = static_cast<int>(zahlAus(stueck(wert, 3, 2)));
    const auto jahr = static_cast<int>(zahlAus(stueck(wert, 6, 2)));
    return tag >= 1 && tag <= getTageImMonat(monat, 2000 + jahr) ? 0 : UNGUELTIGES_DATUM;
}

} // namespace tandorrules_53_0
