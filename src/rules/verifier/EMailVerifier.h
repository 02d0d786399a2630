#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

namespace tandorrules_53_0
{

/// Addresses of the usual form whose last label is a top-level domain.
class EMailVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
};

} // namespace tandorrules_53_0
