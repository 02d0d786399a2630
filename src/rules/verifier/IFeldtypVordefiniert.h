#pragma once

#include "rules/IDefdatenSteuernummer.h"

#include <string>

namespace tandorrules_53_0
{

/// A converted value, or the value as it was and why it could not be converted.
struct KonvertierungsErgebnis
{
    std::string wert;
    /// Empty after a conversion.
    std::string meldung;
};

/// Checks the values of a predefined type. One object serves all threads.
class IFeldtypVordefiniert
{
public:
    virtual ~IFeldtypVordefiniert() = default;

    /// 0 for a valid value, else the id of an error text. Throws only for broken definitions; they may be null, except
    /// for EWAzVerifier.
    virtual int verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const = 0;
    /// From the form that people type to the stored one, and back. Most types have one form.
    virtual KonvertierungsErgebnis convertFromDisplay(const std::string& wert, const IDefdatenSteuernummer*) const
    {
        return {wert, ""};
    }
    virtual KonvertierungsErgebnis convertToDisplay(const std::string& wert, const IDefdatenSteuernummer*) const
    {
        return {wert, ""};
    }
};

} // namespace tandorrules_53_0
