#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

namespace tandorrules_53_0
{

/// File numbers of unit-value assessments: stored as digits, typed with the Land behind an "@",
/// "102/234/5678/901/234/9@BY". In four Länder they are tax numbers. Every operation throws std::invalid_argument
/// without definitions.
class EWAzVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
    KonvertierungsErgebnis convertFromDisplay(const std::string& wert,
                                              const IDefdatenSteuernummer* defdaten) const override;
    KonvertierungsErgebnis convertToDisplay(const std::string& wert,
                                            const IDefdatenSteuernummer* defdaten) const override;
};

} // namespace tandorrules_53_0
