#include "rules/verifier/bank_identifiers.h"

#include "rules/Regex.h"
#include "rules/verifier/digits.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

constexpr std::string_view BIC_LAENDERCODES[] = {
    "AD", "AT", "BE", "BG", "BL", "CH", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GB",
    "GF", "GI", "GP", "GR", "HR", "HU", "IE", "IS", "IT", "LI", "LT", "LU", "LV", "MC", "MF",
    "MQ", "MT", "NL", "NO", "PL", "PM", "PT", "RE", "RO", "SE", "SI", "SK", "SM", "VA", "YT",
};

enum Pruefung
{
    NATIONAL = 1,
    INTERNATIONAL = 2,
    BEIDE = 3,
};

struct IbanLand
{
    std::string_view code;
    int pruefungen;
    const char* muster;
};

// clang-format off
constexpr IbanLand IBAN_LAENDER[] = {
#include "rules/verifier/iban_countries.inc"
};
// clang-format on

/// Null for a country that the check does not know.
const IbanLand* findLand(std::string_view code, Pruefung pruefung)
{
    const auto* land = std::ranges::lower_bound(IBAN_LAENDER, code, {}, &IbanLand::code);
    return land != std::end(IBAN_LAENDER) && land->code == code && (land->pruefungen & pruefung) ? land : nullptr;
}

bool passtZumLand(const std::string& iban, const IbanLand& land)
{
    const bool ohneKonto = land.code == "DE" && iban.ends_with("0000000000");
    return getRegex(land.muster).matches(stueck(iban, 4)) && !ohneKonto;
}

/// The value consists of letters and digits.
bool pruefeIbanPruefziffer(const std::string& iban)
{
    return restMod97(iban.substr(4) + iban.substr(0, 4)) == 1;
}

} // namespace

int BICVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[a-zA-Z]{6}[0-9a-zA-Z]{2}([0-9a-zA-Z]{3})?");
    if (!MUSTER.matches(wert))
        return 101;
    return std::binary_search(std::begin(BIC_LAENDERCODES), std::end(BIC_LAENDERCODES), stueck(wert, 4, 2)) ? 0 : 102;
}

int IBANVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[a-zA-Z]{2}[0-9]{2}[0-9a-zA-Z]{1,30}");
    if (!MUSTER.matches(wert))
        return 601;
    const IbanLand* land = findLand(stueck(wert, 0, 2), NATIONAL);
    if (!land)
        return 602;
    if (!passtZumLand(wert, *land))
        return 603;
    return pruefeIbanPruefziffer(wert) ? 0 : 604;
}

int IBANinternationalVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const Regex MUSTER("[A-Z]{2}[0-9]{2}[0-9a-zA-Z]{1,30}");
    if (!MUSTER.matches(wert))
        return 2001;
    const IbanLand* land = findLand(stueck(wert, 0, 2), INTERNATIONAL);
    if (land && !passtZumLand(wert, *land))
        return 2002;
    return pruefeIbanPruefziffer(wert) ? 0 : 2003;
}

} // namespace tandorrules_53_0
