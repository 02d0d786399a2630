#pragma once

#include "rules/IFormatDefinition.h"
#include "rules/meta/meta_tables.h"

#include <memory>

namespace tandorrules_53_0
{

class MetaDatenartVZApp;

/// The format that belongs to a kind of parameters; the model has the tables of those that need one. Throws
/// std::invalid_argument for a row without parameters.
std::unique_ptr<const IFormatDefinition> erzeugeFormatDefinition(const FormatParameter& parameter,
                                                                 const MetaDatenartVZApp& modell);

} // namespace tandorrules_53_0
