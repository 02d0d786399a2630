#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace tandorrules_53_0
{

/// The address of one data element: path name, one occurrence per repetition level, index of the root.
class IIdentifier
{
public:
    virtual ~IIdentifier() = default;

    /// Path of names, "/Kinder/AllgAngaben/Vorname".
    virtual const std::string& getName() const = 0;
    /// 1-based, outermost level first.
    virtual const std::vector<std::int32_t>& getIndices() const = 0;
    virtual std::int32_t getRootIndex() const = 0;
    virtual std::unique_ptr<IIdentifier> clone() const = 0;
};

/// Root index of an identifier that names none.
inline constexpr std::int32_t OHNE_ROOT_INDEX = -2;
/// The index of an entry that a rule names by a key which leads to none.
inline constexpr std::int32_t KEIN_EINTRAG = -5;

} // namespace tandorrules_53_0
