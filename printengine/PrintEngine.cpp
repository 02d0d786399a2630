#include "printengine/PrintEngine.h"

#include "host/ILogService.h"
#include "host/IProcessingOptions.h"
#include "host/factories.h"
#include "printengine/render.h"
#include "util/Path.h"
#include "util/result_codes.h"
#include "util/write_file.h"

#include <system_error>

namespace printengine
{

using namespace wabo::plugin2::iface;

namespace
{

/// The host gets the code, and its log the reason.
int fail(int code, const std::exception& grund)
{
    if (auto* log = getHostObject<ILogService>(nullptr))
        log->log(LOG_FEHLER, grund.what());
    return code;
}

} // namespace

int PrintEngine::renderPdf(IProcessingRequest*, IPrintDaten* daten, wabo::print2::ObjectFactory& factory,
                           const std::map<std::string, std::string>&, const std::string& druckvorlage, bool, void*,
                           bool)
{
    m_pdf.clear(); // where this one fails, nobody shall get that of another person
    try
    {
        if (druckvorlage.empty() || druckvorlage != m_druckvorlage)
        {
            m_druckvorlage.clear(); // so that one that fails isn't taken for read
            m_beschreibung = readSeitenbeschreibung(druckvorlage);
            m_druckvorlage = druckvorlage;
        }
    }
    catch (const std::runtime_error& fehler)
    {
        return fail(WABO_PRINT_DRUCKVORLAGE_NICHT_GEFUNDEN, fehler);
    }

    Dokument dokument;
    try
    {
        dokument = render(m_beschreibung, *daten, factory);
    }
    catch (const UnknownClass& fehler)
    {
        return fail(WABO_PRINT_INITIALISIERUNG_FEHLERHAFT, fehler);
    }

    const IProcessingOptions* optionen = daten->getDruckParameter();
    try
    {
        m_pdf = draw(dokument);
        if (!optionen || !optionen->istOhneDatei())
            wabo::util::writeFile(wabo::util::toSystemPath(daten->getAusgabedatei()), m_pdf);
        return WABO_OK;
    }
    catch (const std::system_error& fehler)
    {
        return fail(WABO_PRINT_UNGUELTIGER_DATEI_PFAD, fehler);
    }
    catch (const std::runtime_error& fehler)
    {
        return fail(WABO_PRINT_ABBRUCH_GENERIERUNG, fehler);
    }
}

} // namespace printengine
