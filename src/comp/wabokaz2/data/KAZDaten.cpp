#include "comp/wabokaz2/data/KAZDaten.h"

#include "comp/wabokaz2/log.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;
using tandorrules_53_0::IIdentifier;

std::string KAZDaten::getWert(const IIdentifier& feld) const
{
    requireIndex(feld.getIndices());
    return m_werte.get(feld);
}

std::string KAZDaten::getFeldPfad(const IIdentifier& feld) const
{
    return m_pfadPrefix + toFeldPfad(feld);
}

std::unique_ptr<tandorrules_53_0::IDatenIterator> KAZDaten::createIterator() const
{
    return std::make_unique<KAZDatenIterator>(m_werte);
}

std::unique_ptr<IPrintDatenIterator> KAZDaten::createPrintIterator() const
{
    return std::make_unique<KAZDatenIterator>(m_werte);
}

void KAZDaten::addWert(const IIdentifier& feld, std::string wert)
{
    m_werte.set(feld, std::move(wert));
}

bool KAZDaten::insertWert(const IIdentifier& feld, std::string wert)
{
    return m_werte.insert(feld, std::move(wert));
}

void KAZDaten::renumber(const Werte::Nummerierung& nummerierung)
{
    m_werte.renumber(nummerierung);
    m_voskDaten.renumber(nummerierung);
}

void KAZDaten::dump() const
{
    const ILogService* logger = getLogger();
    if (!logger || !logger->isEnabled(LOG_ABLAUF))
        return;
    log(LOG_ABLAUF, "KAZDaten  Nutzdaten mit " + std::to_string(m_werte.size()) + " Feldern.");
    for (const auto& [feld, wert] : m_werte)
    {
        std::string indices;
        for (const std::int32_t index : feld.getIndices())
            indices += (indices.empty() ? "" : ", ") + std::to_string(index);
        log(LOG_ABLAUF, "KAZDaten  " + feld.getName() + " (" + indices + "), Usb: " +
                            std::to_string(feld.getRootIndex()) + ", Index Lieferung: " + feld.getLieferungIndex());
    }
}

} // namespace wabo::kaz2
