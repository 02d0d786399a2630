#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

// Values that only the host's definitions can tell right from wrong; without definitions all are valid.
namespace tandorrules_53_0
{

class BundessteuernummerVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// Four digits that name a tax office.
class BundesfinanzamtsnummerVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

class LaenderkuerzelVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

} // namespace tandorrules_53_0
