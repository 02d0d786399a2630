#include "rules/runtime/Validator.h"

#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/meta/ebilanz_daten.h"
#include "rules/runtime/ValidationCommand.h"

namespace tandorrules_53_0
{

Validator::Validator(std::string name, const MetaDatenartVZApp& meta)
    : m_name(std::move(name)), m_meta(meta), m_elemente(meta)
{
    const std::string annotation = "_Cpp_point_colon_instead_substitute";
    if (!meta.getWertParams(IMetaDatenartVZApp::KEY_Annotation, {annotation}).empty())
        m_ebilanz.emplace(meta);
}

void Validator::checkAll(const IDaten& daten, const ApplikationsBedMap& bedingungen, IErgebnis& ergebnis,
                         const ValidationParameters& parameter, ILogger& logger) const
{
    try
    {
        const ValidationCommand command(getRegeln(), parameter, m_elemente, logger);
        if (!m_ebilanz)
            return command.execute(daten, bedingungen, ergebnis);
        EBilanzIdentifierCache cache;
        EBilanzErgebnis ebilanzErgebnis(ergebnis, cache);
        command.execute(EBilanzDaten(daten, cache), {}, ebilanzErgebnis);
    }
    catch (const std::exception& fehler)
    {
        if (logger.isErrorEnabled())
            logger.error("Unerwarteter Fehler in " + m_name + "::checkAll(): " + fehler.what());
        throw;
    }
    catch (...)
    {
        if (logger.isErrorEnabled())
            logger.error("Unbekannte exception in " + m_name + "::checkAll().");
        throw;
    }
}

const IMetaDatenartVZApp& Validator::getMeta() const
{
    return m_ebilanz ? *m_ebilanz : m_meta;
}

} // namespace tandorrules_53_0
