#pragma once

#include "util/Regex.h"

namespace tandorrules_53_0
{

using wabo::util::RegexMatcher;

/// A pattern for a whole value, never for a part of it.
class Regex : public wabo::util::Regex
{
public:
    /// Throws std::runtime_error for a pattern that does not compile.
    explicit Regex(const std::string& pattern, std::uint32_t options = 0)
        : wabo::util::Regex(pattern, true, options | PCRE2_ANCHORED | PCRE2_ENDANCHORED)
    {
    }
};

/// A pattern by its text; it is compiled once in the process. Throws std::runtime_error for a broken one, each time.
const Regex& getRegex(const std::string& pattern);

} // namespace tandorrules_53_0
