#pragma once

#include "host/print/components.h"

#include <string>

namespace wabo::print2
{

/// Makes the properties of each printed field variables: under the Druckvorlage's own names when its value
/// "exportModus" is "MAPPING", else under theirs.
class PropertyPublisherAttendant : public IteratorAttendant
{
public:
    void initialize() override;
    void processDataField(FormatState& state, DataField& feld) override;

    /// False for a property that has no name in the Druckvorlage.
    virtual bool getVariablenname(const std::string& property, std::string& name) const;

private:
    bool m_mapping = false;
};

} // namespace wabo::print2
