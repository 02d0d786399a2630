#include "rules/Regex.h"

#include <mutex>
#include <new>
#include <stdexcept>
#include <unordered_map>

namespace tandorrules_53_0
{

Regex::Regex(const std::string& pattern, std::uint32_t options)
{
    int code;
    PCRE2_SIZE offset;
    pcre2_code* regex =
        pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.c_str()), PCRE2_ZERO_TERMINATED,
                      options | PCRE2_ANCHORED | PCRE2_ENDANCHORED | PCRE2_UTF, &code, &offset, nullptr);
    if (!regex)
        throw std::runtime_error("Pattern " + pattern + " nicht valide");
    m_code.reset(regex, pcre2_code_free);
}

bool Regex::matches(std::string_view text) const
{
    return RegexMatcher(*this, text).matchesFully();
}

const Regex& getRegex(const std::string& pattern)
{
    static std::mutex mutex;
    static std::unordered_map<std::string, Regex> patterns; // entries stay, and with them the references
    const std::lock_guard lock(mutex);
    return patterns.try_emplace(pattern, pattern).first->second;
}

RegexMatcher::RegexMatcher(const Regex& regex, std::string_view text)
    : m_regex(regex), m_text(text),
      m_matchData(pcre2_match_data_create_from_pattern(regex.m_code.get(), nullptr), pcre2_match_data_free)
{
    if (!m_matchData)
        throw std::bad_alloc();
}

bool RegexMatcher::matchesFully()
{
    m_offset = 0;
    return findNext() && groupRange(0) == std::pair<std::size_t, std::size_t>(0, m_text.size());
}

bool RegexMatcher::findNext()
{
    const char* text = m_text.data() ? m_text.data() : "";
    const int count = pcre2_match(m_regex.m_code.get(), reinterpret_cast<PCRE2_SPTR>(text), m_text.size(), m_offset, 0,
                                  m_matchData.get(), nullptr);
    if (count < 1)
        return false;
    m_offset = groupRange(0).second;
    return true;
}

std::string RegexMatcher::group(std::uint32_t n) const
{
    const auto [start, end] = groupRange(n);
    return start == PCRE2_UNSET ? "" : std::string(m_text.substr(start, end - start));
}

std::pair<std::size_t, std::size_t> RegexMatcher::groupRange(std::uint32_t n) const
{
    if (n >= groupCount())
        return {0, 0};
    const PCRE2_SIZE* ranges = pcre2_get_ovector_pointer(m_matchData.get());
    return {ranges[2 * n], ranges[2 * n + 1]};
}

} // namespace tandorrules_53_0
