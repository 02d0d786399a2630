#pragma once

namespace tandorrules_53_0
{

/// A value of rule evaluation and what is known about it. The marks travel through every operation, so that a condition
/// can tell at the end whether it holds or holds only because a field was empty.
class KAZValue
{
public:
    /// Could not be evaluated.
    constexpr virtual bool isInvalid() const = 0;
    /// Stands for an empty field.
    constexpr virtual bool isEmpty() const = 0;
    constexpr virtual bool hasValue() const = 0;

protected:
    ~KAZValue() = default; // values are held by their own type
};

} // namespace tandorrules_53_0
