#include "rules/Regex.h"

#include <mutex>
#include <unordered_map>

namespace tandorrules_53_0
{

const Regex& getRegex(const std::string& pattern)
{
    static std::mutex mutex;
    static std::unordered_map<std::string, Regex> patterns; // entries stay, and with them the references
    const std::lock_guard lock(mutex);
    return patterns.try_emplace(pattern, pattern).first->second;
}

} // namespace tandorrules_53_0
