#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"

namespace wabo::kaz2
{

using namespace tandorrules_53_0;

const IFormatierung* DefdatenSteuernummerImpl::getFormatierung(int landnummer) const
{
    const auto format = m_host ? m_host->getSteuernummerFormat(landnummer) : nullptr;
    return format ? &(m_formatierung = FormatierungImpl(std::move(*format))) : nullptr;
}

bool DefdatenSteuernummerImpl::istBundesfinanzamtsnummerGueltig(int finanzamt) const
{
    return m_host && m_host->istBundesfinanzamtsnummerGueltig(finanzamt);
}

const IPruefziffernverfahrenDefinition*
DefdatenSteuernummerImpl::getPruefziffernverfahren(int landnummer, int finanzamt, int bezirk) const
{
    const auto verfahren = m_host ? m_host->getPruefziffernverfahren(landnummer, finanzamt, bezirk) : nullptr;
    return verfahren ? &(m_verfahren = PruefziffernverfahrenDefinitionImpl(std::move(*verfahren))) : nullptr;
}

std::string DefdatenSteuernummerImpl::getLaenderkuerzel(int landnummer) const
{
    return m_host ? m_host->getLaenderkuerzel(landnummer) : "";
}

const std::vector<std::pair<std::string, std::string>>& DefdatenSteuernummerImpl::getNegativmuster(int landnummer) const
{
    m_negativmuster.clear();
    if (m_host)
        m_negativmuster = m_host->getNegativmuster(landnummer);
    return m_negativmuster;
}

bool DefdatenSteuernummerImpl::istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const
{
    return m_host && m_host->istLaenderkuerzelGueltig(laenderkuerzel);
}

bool DefdatenSteuernummerImpl::istFinanzamtBekannt(int finanzamt, int) const
{
    return m_host && m_host->istFinanzamtBekannt(finanzamt);
}

} // namespace wabo::kaz2
