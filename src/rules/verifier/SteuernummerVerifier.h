#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

namespace tandorrules_53_0
{

/// Tax numbers: stored with 13 digits, "9181081508155"; typed as the Land writes them, with its number behind an "@",
/// "181/815/08155@91".
class SteuernummerVerifier : public IFeldtypVordefiniert
{
public:
    int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const override;
    /// Throws std::runtime_error without definitions, and for a value without "@".
    KonvertierungsErgebnis convertFromDisplay(const std::string& wert,
                                              const IDefdatenSteuernummer* defdaten) const override;
    /// Throws std::runtime_error without definitions.
    KonvertierungsErgebnis convertToDisplay(const std::string& wert,
                                            const IDefdatenSteuernummer* defdaten) const override;
};

/// Checks 13 digits of a known tax office by what the host knows about the Land. Answers 0 or the id of an error text.
int pruefeMitDefinition(const std::string& ziffern, const IDefdatenSteuernummer& defdaten, int finanzamt);

} // namespace tandorrules_53_0
