#include "rules/format/FormatDefinition.h"

#include <algorithm>
#include <locale>

namespace tandorrules_53_0
{

const boost::any& FormatDefinition::getWert(std::string_view key) const
{
    static const boost::any KEINER;
    const auto attribut = m_attribute.find(key);
    return attribut == m_attribute.end() ? KEINER : attribut->second;
}

int compareIgnoringCase(const std::string& a, const std::string& b)
{
    const std::locale locale;
    const auto istKleiner = [&](char x, char y) { return std::toupper(x, locale) < std::toupper(y, locale); };
    return std::lexicographical_compare(b.begin(), b.end(), a.begin(), a.end(), istKleiner) -
           std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(), istKleiner);
}

} // namespace tandorrules_53_0
