#pragma once

#include "rules/meta/IXMLWriter.h"

namespace tandorrules_53_0
{

class MetaDatenartVZApp;

/// Writes the payload that YXMLReader reads: the same data come back.
class YXMLWriter : public IXMLWriter
{
public:
    /// The model outlives the writer.
    explicit YXMLWriter(const MetaDatenartVZApp& modell);

    std::string write(const IDaten& daten, const std::map<std::string, std::string>& zusatzDaten,
                      const IVoskDaten* voskDaten, const XMLWriterModus& modus, ILogger& logger) const override;

private:
    const MetaDatenartVZApp& m_modell;
};

} // namespace tandorrules_53_0
