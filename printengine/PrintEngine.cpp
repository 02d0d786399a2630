#include "printengine/PrintEngine.h"

#include "host/IProcessingOptions.h"
#include "printengine/render.h"
#include "util/Path.h"
#include "util/result_codes.h"
#include "util/write_file.h"

#include <system_error>

namespace printengine
{

using namespace wabo::plugin2::iface;

int PrintEngine::renderPdf(IProcessingRequest*, IPrintDaten* daten, wabo::print2::ObjectFactory& factory,
                           const std::map<std::string, std::string>&, const std::string& druckvorlage, bool, void*,
                           bool)
{
    try
    {
        if (druckvorlage.empty() || druckvorlage != m_druckvorlage)
        {
            m_druckvorlage.clear(); // so that one that fails isn't taken for read
            m_beschreibung = readSeitenbeschreibung(druckvorlage);
            m_druckvorlage = druckvorlage;
        }
    }
    catch (const std::runtime_error&)
    {
        return WABO_PRINT_DRUCKVORLAGE_NICHT_GEFUNDEN;
    }

    Dokument dokument;
    try
    {
        dokument = render(m_beschreibung, *daten, factory);
    }
    catch (const UnknownClass&)
    {
        return WABO_PRINT_INITIALISIERUNG_FEHLERHAFT;
    }

    try
    {
        m_pdf = draw(dokument);
    }
    catch (const std::runtime_error&)
    {
        return WABO_PRINT_ABBRUCH_GENERIERUNG;
    }

    const IProcessingOptions* optionen = daten->getDruckParameter();
    try
    {
        if (!optionen || !optionen->istOhneDatei())
            wabo::util::writeFile(wabo::util::toSystemPath(daten->getAusgabedatei()), m_pdf);
        return WABO_OK;
    }
    catch (const std::system_error&)
    {
        return WABO_PRINT_UNGUELTIGER_DATEI_PFAD;
    }
}

} // namespace printengine
