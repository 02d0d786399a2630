#pragma once

#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace wabo::util
{

using RegexMatchData = std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)>;

/// A compiled pattern; matchers on several threads may share it.
class Regex
{
public:
    /// options are PCRE2's; throws std::runtime_error for a pattern that does not compile.
    Regex(const std::string& pattern, bool utf, std::uint32_t options = 0);

    /// Whether the first match is the whole text. With utf, a text that is no UTF-8 matches nothing.
    bool matches(std::string_view text) const;

private:
    friend class RegexMatcher;
    RegexMatchData createMatchData() const;
    /// False when there is no match from the offset on; the match data stay as they were then.
    bool search(std::string_view text, std::size_t offset, pcre2_match_data& matchData) const;

    std::shared_ptr<const pcre2_code> m_code; // never changed, so copies may share it
};

/// Walks through the matches of a pattern in one text. Pattern and text must outlive it, and the pattern must not match
/// the empty text, or the walk stays where it is.
class RegexMatcher
{
public:
    using Range = std::pair<std::size_t, std::size_t>;

    RegexMatcher(const Regex& regex, const std::string& subject);
    RegexMatcher(const Regex& regex, const std::string&& subject) = delete;

    bool findNext();
    bool findFirst();
    /// Whether the first match is the whole text.
    bool matchesFully();

    /// Capture groups and the whole match.
    std::uint32_t groupCount() const { return pcre2_get_ovector_count(m_matchData.get()); }
    /// Begins with PCRE2_UNSET for a group that took no part.
    Range groupRange(std::uint32_t i) const;
    std::string group(std::uint32_t i) const;
    /// The text that the last successful search skipped, and the text behind its match.
    std::string prefix() const { return m_subject.substr(m_prefix.first, m_prefix.second - m_prefix.first); }
    std::string suffix() const { return m_subject.substr(m_suffix); }

private:
    const Regex& m_regex;
    const std::string& m_subject;
    RegexMatchData m_matchData;
    std::size_t m_offset = 0;
    Range m_prefix{0, 0};
    std::size_t m_suffix = 0;
};

/// Version of Unicode that the patterns know.
std::string getUnicodeVersion();

} // namespace wabo::util
