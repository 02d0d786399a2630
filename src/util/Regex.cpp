#include "util/Regex.h"

#include <new>
#include <stdexcept>
#include <vector>

namespace wabo::util
{

Regex::Regex(const std::string& pattern, bool utf, std::uint32_t options)
{
    int code;
    PCRE2_SIZE offset;
    pcre2_code* regex = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.c_str()), PCRE2_ZERO_TERMINATED,
                                      options | (utf ? PCRE2_UTF : 0), &code, &offset, nullptr);
    if (!regex)
        throw std::runtime_error("Pattern " + pattern + " nicht valide");
    m_code.reset(regex, pcre2_code_free);
}

RegexMatchData Regex::createMatchData() const
{
    RegexMatchData matchData(pcre2_match_data_create_from_pattern(m_code.get(), nullptr), pcre2_match_data_free);
    if (!matchData)
        throw std::bad_alloc();
    return matchData;
}

bool Regex::search(std::string_view text, std::size_t offset, pcre2_match_data& matchData) const
{
    const char* subject = text.data() ? text.data() : "";
    const int found =
        pcre2_match(m_code.get(), reinterpret_cast<PCRE2_SPTR>(subject), text.size(), offset, 0, &matchData, nullptr);
    if (found == PCRE2_ERROR_NOMEMORY)
        throw std::bad_alloc();
    return found > 0;
}

bool Regex::matches(std::string_view text) const
{
    const RegexMatchData matchData = createMatchData();
    if (!search(text, 0, *matchData))
        return false;
    const PCRE2_SIZE* range = pcre2_get_ovector_pointer(matchData.get());
    return range[0] == 0 && range[1] == text.size();
}

RegexMatcher::RegexMatcher(const Regex& regex, const std::string& subject)
    : m_regex(regex), m_subject(subject), m_matchData(regex.createMatchData())
{
}

bool RegexMatcher::findNext()
{
    if (!m_regex.search(m_subject, m_offset, *m_matchData))
        return false;
    const auto [start, end] = groupRange(0);
    m_prefix = {m_offset, start};
    m_offset = m_suffix = end;
    return true;
}

bool RegexMatcher::findFirst()
{
    m_offset = 0;
    return findNext();
}

bool RegexMatcher::matchesFully()
{
    return findFirst() && groupRange(0) == Range(0, m_subject.size());
}

RegexMatcher::Range RegexMatcher::groupRange(std::uint32_t i) const
{
    if (i >= groupCount())
        return {0, 0};
    const PCRE2_SIZE* ranges = pcre2_get_ovector_pointer(m_matchData.get());
    return {ranges[2 * i], ranges[2 * i + 1]};
}

std::string RegexMatcher::group(std::uint32_t i) const
{
    const auto [start, end] = groupRange(i);
    return start == PCRE2_UNSET ? "" : m_subject.substr(start, end - start);
}

std::string getUnicodeVersion()
{
    const int size = pcre2_config(PCRE2_CONFIG_UNICODE_VERSION, nullptr);
    if (size < 0)
        throw std::runtime_error("getUnicodeVersion: Buffersize nicht korrekt");
    std::vector<char> buffer(size);
    const int length = pcre2_config(PCRE2_CONFIG_UNICODE_VERSION, buffer.data());
    if (length < 1)
        throw std::runtime_error("getUnicodeVersion: Fehler in Funktionsaufruf");
    return {buffer.data(), static_cast<std::size_t>(length - 1)};
}

} // namespace wabo::util
