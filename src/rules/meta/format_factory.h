#pragma once

#include "rules/IFormatDefinition.h"
#include "rules/meta/meta_tables.h"

#include <memory>

namespace tandorrules_53_0
{

/// The format that belongs to a kind of parameters. Throws std::invalid_argument for a row without parameters.
std::unique_ptr<const IFormatDefinition> erzeugeFormatDefinition(const FormatParameter& parameter);

} // namespace tandorrules_53_0
