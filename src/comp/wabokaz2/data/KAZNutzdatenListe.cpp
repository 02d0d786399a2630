#include "comp/wabokaz2/data/KAZNutzdatenListe.h"

#include "comp/wabokaz2/host_call.h"

#include <stdexcept>

namespace wabo::kaz2
{

using namespace plugin2::iface;

KAZDaten& KAZNutzdatenListe::getNutzdatenblock(std::size_t index) const
{
    if (index >= m_bloecke.size())
        throw std::out_of_range("invalid vector subscript");
    return *m_bloecke[index];
}

void KAZNutzdatenListe::dump() const
{
    hostCall("KAZNutzdatenListe::dump", 0, [&] {
        log(LOG_WARNUNG, "KAZNutzdatenListe  Nutzdatenliste mit " + std::to_string(getSize()) + " Nutzdatensaetzen");
        const ILogService* logger = getLogger();
        if (!logger || !logger->isEnabled(LOG_ABLAUF))
            return 0;
        for (std::size_t i = 0; i < m_bloecke.size(); ++i)
        {
            log(LOG_ABLAUF, "KAZNutzdatenListe  - " + std::to_string(i + 1) + ". Nutzdatensatz:");
            m_bloecke[i]->dump();
        }
        return 0;
    });
}

KAZNutzdatenListe* getNutzdatenListe(IProcessingRequest& request)
{
    auto* liste = dynamic_cast<KAZNutzdatenListe*>(request.getNutzdaten());
    if (!liste)
        log(LOG_FEHLER, "Inkonsistenter Zustand: Nutzdaten liegen nicht im erwarteten Format vor");
    return liste;
}

} // namespace wabo::kaz2
