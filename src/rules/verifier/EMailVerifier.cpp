#include "rules/verifier/EMailVerifier.h"

#include "rules/Regex.h"
#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

// clang-format off
constexpr std::string_view TOP_LEVEL_DOMAINS[] = {
#include "rules/verifier/top_level_domains.inc"
};
// clang-format on

} // namespace

int EMailVerifier::verify(const std::string& wert, const IDefdatenSteuernummer*) const
{
    static const std::string LABEL = "[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?";
    // The "*+" at the end keeps the pattern from remembering each label of a long address.
    static const Regex MUSTER("[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@" + LABEL + "(?:\\." + LABEL + ")*+");
    if (!MUSTER.matches(wert))
        return 501;
    const std::string letztes = toLower(wert.substr(wert.find_last_of(".@") + 1));
    return std::binary_search(std::begin(TOP_LEVEL_DOMAINS), std::end(TOP_LEVEL_DOMAINS), letztes) ? 0 : 501;
}

} // namespace tandorrules_53_0
