#pragma once

#include "rules/runtime/IERValidator.h"

namespace wabo::tandormorvilla
{

// One validator a year for the whole process, built on first use.
const tandorrules_53_0::IERValidator& getValidator2025();
const tandorrules_53_0::IERValidator& getValidator2026();

} // namespace wabo::tandormorvilla
