#include "plugin/TandorMorvillaVorbereitung.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/fixations/BaseFixation2.h"
#include "util/Version.h"

namespace wabo::tandormorvilla
{

using namespace print2;

void TandorMorvillaVorbereitung::fixate(FormatState* state, std::list<std::string> parameter, SimplyTypedMap* fixierung,
                                        SimplyTypedMap* exporte)
{
    BaseIntrusivePtr<DataSetServiceWAbODataImpl> service;
    if (!getDataSetService(state, service))
        return;
    BaseIntrusivePtr<FormatStateVariables> globale;
    if (getVariables(state, SCOPE_GLOBAL, globale))
    {
        globale->setStringVariable("wabo.print.PluginName", "checkTandorMorvilla");
        globale->setStringVariable("wabo.print.PluginVersion", util::getProductVersion()->toString());
    }
    const plugin2::iface::IPrintDaten* daten = service->getPrintDaten();
    if (!daten)
        return kaz2::log(plugin2::iface::LOG_FEHLER, "Keine Steuerfalldaten vorhanden. Besteht eine WAbOData "
                                                     "Anbindung? Klasse nicht funktionsfaehig!");
    businesslogic::BaseFixation2 fixation;
    fixation.fixate(state, std::move(parameter), fixierung, exporte);
    fixation.exportSteuernamen(service, fixierung, exporte);
    fixation.exportFinanzamtname(daten, exporte);
    fixation.exportUnterfallart("Einspruch", exporte); // for other Druckvorlagen; the plug-in's own doesn't print it
}

} // namespace wabo::tandormorvilla
