#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

namespace tandorrules_53_0
{

/// Identification number of a person: 11 digits.
class IdNrVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// Identification number of a business: "DE" and 9 digits.
class WIdNrVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// The same with the number of one of its activities, "DE123456789-00001".
class WIdNrUVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

/// File number of a criminal tax case, "1234D202000001235".
class StrafAzVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

} // namespace tandorrules_53_0
