#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

#include <string_view>

// VAT identification numbers: the country's two letters and a national number, "DE123456789".
namespace tandorrules_53_0
{

class UStIdNrVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// A German number without its letters.
class DeutscheUStIdNrVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// Nine digits with a right check digit; numbers of businesses may begin with 0.
bool istDeutscheUStIdNrGueltig(std::string_view ziffern);

/// False too for a country without a check. Some numbers contain a date, which depends on the current year.
bool istNationaleNummerGueltig(std::string_view land, std::string_view nummer, int heutigesJahr);

} // namespace tandorrules_53_0
