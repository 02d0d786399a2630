#include "rules/verifier/predefined_types.h"

#include "rules/format/error_keys.h"
#include "rules/verifier/EMailVerifier.h"
#include "rules/verifier/EWAzVerifier.h"
#include "rules/verifier/SteuernummerVerifier.h"
#include "rules/verifier/bank_identifiers.h"
#include "rules/verifier/federal_tax_numbers.h"
#include "rules/verifier/identification_numbers.h"
#include "rules/verifier/short_dates.h"
#include "rules/verifier/vat_numbers.h"

#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

template <class Verifier>
const IFeldtypVordefiniert& verifier()
{
    static const Verifier instance;
    return instance;
}

// clang-format off
constexpr VordefinierterFeldtyp TYPEN[] = {
    {"IDNr",                              verifier<IdNrVerifier>,                   Key::ungueltigeIDNummer},
    {"Steuernummer",                      verifier<SteuernummerVerifier>,           Key::ungueltigeSteuernummer},
    {"Bundesfinanzamtsnummer",            verifier<BundesfinanzamtsnummerVerifier>, Key::ungueltigeBundesfinanzamtsnummer},
    {"Laenderkuerzel",                    verifier<LaenderkuerzelVerifier>,         Key::ungueltigesLaenderkuerzel},
    {"UStIdNr",                           verifier<UStIdNrVerifier>,                Key::ungueltigeUStIDNr},
    {"Bundessteuernummer",                verifier<BundessteuernummerVerifier>,     Key::ungueltigeBundessteuernummer},
    {"EMail",                             verifier<EMailVerifier>,                  Key::ungueltigeEmail},
    {"IBAN",                              verifier<IBANVerifier>,                   Key::ungueltigeIBAN},
    {"BIC",                               verifier<BICVerifier>,                    Key::ungueltigeBIC},
    {"DATUM_MMJJ",                        verifier<DatumMMJJVerifier>,              Key::ungueltigesDatumMMJJ},
    {"DATUM_TTMMJJ",                      verifier<DatumTTMMJJVerifier>,            Key::ungueltigesDatumTTMMJJ},
    {"deutscheUStIdNr",                   verifier<DeutscheUStIdNrVerifier>,        Key::ungueltigeDeutscheUStIDNr},
    {"EinheitswertAktenzeichen",          verifier<EWAzVerifier>,                   Key::ungueltigesEinheitswertAktenzeichen},
    {"WirtschaftsIdentifikationsnummer",  verifier<WIdNrVerifier>,                  Key::ungueltigeWirtschaftsIdentifikationsnummer},
    {"StrafAktenzeichen",                 verifier<StrafAzVerifier>,                Key::ungueltigesStrafAktenzeichen},
    {"WirtschaftsIdentifikationsnummerU", verifier<WIdNrUVerifier>,                 Key::ungueltigeWirtschaftsIdentifikationsnummerU},
    {"IBANinternational",                 verifier<IBANinternationalVerifier>,      Key::ungueltigeIBANinternational},
};
// clang-format on

} // namespace

const VordefinierterFeldtyp& getVordefinierterFeldtyp(const std::string& name)
{
    for (const VordefinierterFeldtyp& typ : TYPEN)
        if (typ.name == name)
            return typ;
    throw std::runtime_error("Ungueltiger Vordefinierter Typ");
}

} // namespace tandorrules_53_0
