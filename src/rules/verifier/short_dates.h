#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

namespace tandorrules_53_0
{

/// "12.99"
class DatumMMJJVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// "31.12.99"; the year 00 has a 29 February.
class DatumTTMMJJVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

} // namespace tandorrules_53_0
