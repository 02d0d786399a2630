#include "comp/wabokaz2/data/KAZVoskDaten.h"

namespace wabo::kaz2
{

std::string KAZVoskDaten::getReferenzId(const tandorrules_53_0::IIdentifier& feld) const
{
    return m_referenzIds.get(feld);
}

void KAZVoskDaten::setReferenzId(const tandorrules_53_0::IIdentifier& feld, const std::string& id)
{
    m_referenzIds.set(feld, id);
}

std::unique_ptr<tandorrules_53_0::IVoskDatenIterator> KAZVoskDaten::createIterator() const
{
    return std::make_unique<KAZVoskDatenIterator>(m_referenzIds);
}

} // namespace wabo::kaz2
