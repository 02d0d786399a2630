#pragma once

#include "rules/runtime/IERValidator.h"

/// The assessment years and the versions of their payloads, in the order in which the host hears of them. A new one is
/// a line here and a copy of all files of 2026; README.md has the recipe.
#define JAHRGAENGE(X)                                                                                                  \
    X(2025, "9.1")                                                                                                     \
    X(2026, "2.1")

namespace krowermaessigung
{

// getValidator2026() and its like: the validator of a year, built when it is first needed and then shared.
#define DECLARE_GET_VALIDATOR(jahr, version) const tandorrules_53_0::IERValidator& getValidator##jahr();
JAHRGAENGE(DECLARE_GET_VALIDATOR)
#undef DECLARE_GET_VALIDATOR

} // namespace krowermaessigung
