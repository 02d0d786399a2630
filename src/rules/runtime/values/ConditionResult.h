#pragma once

#include <cstdint>

namespace tandorrules_53_0
{

/// The answer of a condition. A rule fires when it is not NotFulfilled.
enum class ConditionResult : std::uint32_t
{
    Fulfilled = 0,
    FulfilledOnEmpty = 1, // holds, but only because of empty or uncertain values
    NotFulfilled = 2,
};

} // namespace tandorrules_53_0
