#pragma once

#include "rules/IDaten.h"
#include "rules/ILogger.h"
#include "rules/IVoskDaten.h"

#include <map>
#include <string>

namespace tandorrules_53_0
{

struct XMLWriterModus
{
    /// It must be empty.
    std::string vorsatz;
    bool sonderzeichenMaskieren = true;
};

/// Writes the values of a data block as payload XML, in the order of the data kind.
class IXMLWriter
{
public:
    virtual ~IXMLWriter() = default;

    /// Throws std::invalid_argument for values that the data kind does not know or that are numbered with gaps, and
    /// when zusatzDaten or the vorsatz is not empty. The receipt data may be null.
    virtual std::string write(const IDaten& daten, const std::map<std::string, std::string>& zusatzDaten,
                              const IVoskDaten* voskDaten, const XMLWriterModus& modus, ILogger& logger) const = 0;
};

} // namespace tandorrules_53_0
