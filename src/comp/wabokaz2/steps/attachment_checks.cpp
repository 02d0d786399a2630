#include "comp/wabokaz2/steps/attachment_checks.h"

#include "comp/wabokaz2/log.h"
#include "host/IPublicKeyChecker.h"
#include "host/factories.h"
#include "util/base64.h"
#include "util/result_codes.h"
#include "util/strings.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;

namespace
{

int checkSchluessel(const std::string& schluessel, const std::string& element, IHostContext* context)
{
    const auto checker = createHostObject<IPublicKeyChecker>(context);
    if (!checker)
        return fail(WABO_GLOBAL_INTERNER_FEHLER,
                    "Das Element " + element +
                        " kann mit der vorliegenden Version des WAbO-Kerns nicht geprueft werden");
    try
    {
        const int code = checker->check(util::decodeBase64(util::trim(schluessel)));
        if (code != 0)
            log(LOG_FEHLER, "Das Element " + element + " enthaelt keinen gueltigen oeffentlichen Schluessel");
        return code;
    }
    catch (const std::exception& fehler)
    {
        return fail(WABO_GLOBAL_OEFFENTLICHER_SCHLUESSEL_UNGUELTIG,
                    "Der Inhalt des Elements " + element +
                        " liegt nicht in einer gueltigen Base64-Kodierung vor: " + fehler.what());
    }
}

} // namespace

int CheckAnhaengeVersion::process(IProcessingOptions&, KAZDaten& block, const StepContext&, IProcessingResult&)
{
    const std::string& version = block.getAnhaengeVersion();
    if (version.empty() || version == m_version)
        return WABO_OK;
    return fail(WABO_IO_READER_SCHEMA_VALIDIERUNGSFEHLER, "Es sind nur Anhaenge der Version " + m_version +
                                                              " zulaessig. Die angegebene Version \"" + version +
                                                              "\" ist nicht erlaubt.");
}

int CheckAnhaengeSchluesselRueckmeldung::process(IProcessingOptions&, KAZDaten& block, const StepContext& context,
                                                 IProcessingResult&)
{
    const auto schluessel = block.getWerte().getVorkommen("/Anhaenge/Anhaenge/Rueckmeldung/SchluesselRueckmeldung");
    if (schluessel.empty() || schluessel.front().wert.empty())
        return WABO_OK;
    return checkSchluessel(schluessel.front().wert, toFeldPfad(schluessel.front().feld), context.getContext());
}

} // namespace wabo::kaz2
