#pragma once

#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace tandorrules_53_0
{

/// A pattern for a whole value, never for a part of it. Matchers on several threads may share it.
class Regex
{
public:
    /// Throws std::runtime_error for a pattern that does not compile.
    explicit Regex(const std::string& pattern, std::uint32_t options = 0);

    /// Whether the whole text fits; false too for a text that is no UTF-8.
    bool matches(std::string_view text) const;

private:
    friend class RegexMatcher;
    std::shared_ptr<const pcre2_code> m_code; // never changed, so copies may share it
};

/// A pattern by its text; it is compiled once in the process. Throws std::runtime_error for a broken one, each time.
const Regex& getRegex(const std::string& pattern);

/// One match of a pattern with a text, and its groups. Pattern and text must outlive it.
class RegexMatcher
{
public:
    RegexMatcher(const Regex& regex, std::string_view text);

    bool matchesFully();
    bool findNext();
    /// The empty text for a group that took no part.
    std::string group(std::uint32_t n) const;
    std::pair<std::size_t, std::size_t> groupRange(std::uint32_t n) const;
    std::uint32_t groupCount() const { return pcre2_get_ovector_count(m_matchData.get()); }

private:
    const Regex& m_regex;
    std::string_view m_text;
    std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> m_matchData;
    std::size_t m_offset = 0;
};

} // namespace tandorrules_53_0
