#include "comp/wabokaz2/validation/application_conditions.h"

#include "comp/wabokaz2/log.h"
#include "host/ISettings.h"
#include "host/factories.h"
#include "util/strings.h"

#include <optional>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

/// The number that a text begins with.
std::optional<int> fuehrendeZahl(const std::string& text)
{
    try
    {
        return std::stoi(text);
    }
    catch (const std::logic_error&)
    {
        return std::nullopt;
    }
}

bool isPrivilegedHersteller(const std::string& herstellerId, const StepContext* context)
{
    const std::optional<int> id = fuehrendeZahl(herstellerId);
    if (!id)
    {
        log(LOG_FEHLER, "Die Hersteller-ID " + herstellerId + " ist nicht numerisch");
        return false;
    }
    const auto* settings = getHostObject<ISettings>(context ? context->getContext() : nullptr);
    std::string liste;
    if (!settings || settings->getText(setting::PRIVILEGIERTE_HERSTELLER, liste) != 0)
        return false;
    for (const std::string& eintrag : util::split(liste, ","))
        if (fuehrendeZahl(eintrag) == id)
            return true;
    return false;
}

} // namespace

void KazApplikationsbedingung::setContext(const IProcessingOptions* options, const KAZDaten* block,
                                          const StepContext* context, IErgebnis* ergebnis)
{
    m_options = options;
    m_block = block;
    m_context = context;
    m_ergebnis = ergebnis;
}

bool CheckFreigabedatumPruefen::pruefe(const IDaten*, const IIdentifier&, const std::set<const IIdentifier*>&,
                                       const std::set<const IIdentifier*>&, ILogger*)
{
    const IProcessingOptions* options = getOptions();
    if (!options)
    {
        log(LOG_FEHLER, "Kontrolldaten nicht verfuegbar");
        return true;
    }
    if (!options->istOhneFreigabedatum())
        return true;
    if (options->istFreigabedatumGeschuetzt() &&
        !isPrivilegedHersteller(options->getHerstellerInfo().getHerstellerId(), getContext()))
    {
        log(LOG_HINWEIS, "Pruefungen zum Freigabedatum werden nicht deaktiviert");
        return true;
    }
    log(LOG_WARNUNG, "Pruefungen zum Freigabedatum werden deaktiviert");
    return false;
}

void ApplikationsbedingungMap::add(const std::string& name, std::unique_ptr<KazApplikationsbedingung> bedingung)
{
    m_nachName[name] = bedingung.get();
    m_bedingungen.push_back(std::move(bedingung));
}

void ApplikationsbedingungMap::setContext(const IProcessingOptions* options, const KAZDaten* block,
                                          const StepContext* context, IErgebnis* ergebnis)
{
    for (const auto& bedingung : m_bedingungen)
        bedingung->setContext(options, block, context, ergebnis);
}

} // namespace wabo::kaz2
