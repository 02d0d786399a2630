#include "comp/wabokaz2/print/PrintUtils.h"

#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/pdf_file_name.h"
#include "comp/wabokaz2/print/PrintDaten.h"
#include "host/IFileSystemObject.h"
#include "host/ISettings.h"
#include "host/factories.h"
#include "util/Path.h"
#include "util/result_codes.h"

#include <map>

namespace wabo::kaz2::PrintUtils
{

using namespace plugin2::iface;

namespace
{

/// Replaces the path of a file by what the file holds; anything else stays.
void readFile(IHostContext* context, std::string& druckvorlage)
{
    const auto datei = createHostObject<IFileSystemObject>(context);
    if (!datei)
    {
        log(LOG_FEHLER, "Interner Fehler: Die Klasse 'IFileSystemObject' konnte nicht instanziiert werden");
        return;
    }
    datei->setPath(druckvorlage);
    const std::string pfad = datei->getPath();
    if (util::getFileType(pfad) != util::FileType::File)
    {
        if (!druckvorlage.empty() && druckvorlage.find('<') == std::string::npos)
            log(LOG_FEHLER, "Die Druckvorlage \"" + pfad + "\" ist keine Datei");
        return;
    }
    log(LOG_WARNUNG,
        "Die in den Einstellungen uebergebene Druckvorlage enthaelt keine XML-Praeambel. Interpretiere sie "
        "als Dateipfad.");
    if (!datei->readFile(druckvorlage))
        log(LOG_FEHLER, "Die Druckvorlage \"" + pfad + "\" konnte nicht gelesen werden");
}

/// What the host's settings give, as a text or in a file; empty when they give nothing.
std::string readSetting(IHostContext* context)
{
    if (!getFactoryFuncById(ISettings::FACTORY_ID))
        log(LOG_FEHLER, "Factory fuer WAbO-Einstellungen koennen nicht instanziiert werden");
    const auto* settings = getHostObject<ISettings>(context);
    std::string vorlage;
    if (!settings)
        log(LOG_FEHLER, "Kann Objekt fuer WAbO-Einstellungen nicht instanziieren");
    else if (settings->getText(setting::DRUCKVORLAGE, vorlage) != 0)
        log(LOG_FEHLER, "Die in den Einstellungen uebergebene Druckvorlage konnte nicht ausgelesen werden");
    if (settings && vorlage.find("<?xml") == std::string::npos)
        readFile(context, vorlage);
    return vorlage;
}

/// A Druckvorlage names only the fields of its own year; others in the data don't print.
void checkJahr(const std::string& druckvorlage, const std::string& jahr)
{
    constexpr std::string_view ATTRIBUT = "er-veranlagungszeitraum=\"";
    const std::size_t stelle = druckvorlage.find(ATTRIBUT);
    if (stelle != std::string::npos && druckvorlage.compare(stelle + ATTRIBUT.size(), jahr.size(), jahr) != 0)
        log(LOG_FEHLER, "Die Druckvorlage ist nicht fuer " + jahr + " bestimmt, im Ausdruck koennen Angaben fehlen");
}

} // namespace

bool getPageDescription(IHostContext* context, DruckvorlageGetter getDruckvorlage, std::string& druckvorlage)
{
    druckvorlage = readSetting(context);
    if (!druckvorlage.empty())
    {
        log(LOG_WARNUNG, "wabo::kaz2::PrintUtils::getPageDescription  Externe Druckvorlage verwendet");
        return true;
    }
    try
    {
        druckvorlage = getDruckvorlage();
        return true;
    }
    catch (const std::runtime_error&)
    {
        log(LOG_FEHLER, "Die eingebettete Druckvorlage kann nicht entpackt werden");
        return false;
    }
}

int createPdf(IHostContext* context, IProcessingRequest& request, IPrintEngine& engine, print2::ObjectFactory& factory,
              const IDefdatenProvider* defdaten, const DataProcessingInfo& processingInformation,
              DruckvorlageGetter getDruckvorlage, const tandorrules_53_0::IERValidator& validator)
{
    const auto giveUp = [](int code, const std::string& grund) {
        log(LOG_FEHLER, grund);
        return fail(code, "Beende PDF-Erstellung: Fehler sind aufgetreten", LOG_WARNUNG);
    };
    try
    {
        std::string druckvorlage;
        getPageDescription(context, getDruckvorlage, druckvorlage);
        const auto* liste = dynamic_cast<const KAZNutzdatenListe*>(request.getNutzdaten());
        if (!liste)
            return fail(WABO_GLOBAL_UNKNOWN, "Keine Nutzdaten vorhanden");
        const std::size_t anzahl = liste->getSize();
        const IProcessingOptions& options = request.getOptions();
        const std::map<std::string, std::string> information(processingInformation.getProperties().begin(),
                                                             processingInformation.getProperties().end());
        if (anzahl > 0)
            checkJahr(druckvorlage, liste->getNutzdatenblock(0).getVersion());
        log(LOG_WARNUNG, "Beginne PDF-Erstellung von " + std::to_string(anzahl) + " Nutzdatenbloecken");
        for (std::size_t i = 0; i < anzahl; ++i)
        {
            const std::string nummer = std::to_string(i);
            KAZDaten& block = liste->getNutzdatenblock(i);
            const std::string datei = getPdfFileName(options.getPdfDateiname(), block.getNutzdatenTicket(),
                                                     options.istOhneDatei(), anzahl > 1);
            if (datei.empty())
                return giveUp(WABO_GLOBAL_INTERNER_FEHLER, "Vollstaendiger PDF-Dateiname kann nicht bestimmt werden");
            PrintDaten daten(block, i, anzahl, &validator, &options, datei, defdaten);
            log(LOG_ABLAUF, "Beginn PDF-Erstellung des " + nummer + "-ten Nutzdatenblocks");
            if (const int code =
                    engine.renderPdf(&request, &daten, factory, information, druckvorlage, anzahl > 1, nullptr, false))
                return giveUp(code, "Aufruf der PDF-Erstellung ist gescheitert, Fehlercode = " + std::to_string(code));
            log(LOG_ABLAUF, "Beende PDF-Erstellung des " + nummer + "-ten Nutzdatenblocks: Keine Fehler");
        }
    }
    catch (const std::exception& fehler)
    {
        return giveUp(WABO_GLOBAL_UNKNOWN,
                      std::string("Es wurde eine Ausnahme beim Druck erzeugt und gefangen: ") + fehler.what());
    }
    log(LOG_WARNUNG, "Beende PDF-Erstellung: Keine Fehler");
    return WABO_OK;
}

} // namespace wabo::kaz2::PrintUtils
