#pragma once

#include "rules/runtime/ValidationParameters.h"

namespace tandorrules_53_0
{

class MainValidatorController;

/// The rules of a data kind. A run calls both operations once, in this order.
struct IValidatorIntern
{
    virtual ~IValidatorIntern() = default;

    /// The rules that follow from the payload's schema.
    virtual void pruefeVkRegeln(MainValidatorController& controller) const = 0;
    /// The rules of the kind asked for.
    virtual void pruefeRegelart(MainValidatorController& controller, const ValidationParameters& parameter) const = 0;
};

} // namespace tandorrules_53_0
