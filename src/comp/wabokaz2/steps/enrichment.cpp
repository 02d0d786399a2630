#include "comp/wabokaz2/steps/enrichment.h"

#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/log.h"
#include "util/conversions.h"
#include "util/result_codes.h"
#include "util/strings.h"

#include <algorithm>

namespace wabo::kaz2
{

using namespace plugin2::iface;

namespace
{

bool istBase64Zeichen(char zeichen)
{
    return (zeichen >= 'A' && zeichen <= 'Z') || (zeichen >= 'a' && zeichen <= 'z') ||
           (zeichen >= '0' && zeichen <= '9') || zeichen == '+' || zeichen == '/';
}

} // namespace

std::string getAttachmentsPath(const IProcessingOptions& options)
{
    static constexpr const char* DATENARTEN[] = {"KRoWAntragELStAM", "KRoWErmaessigung", "KRoWGetrenntlebend",
                                                 "KRoWSteuerklassenwechsel", "KRoWWiederaufnahmeEhe"};
    const std::string& datenart = options.getHerstellerInfo().getDatenart();
    if (std::ranges::find(DATENARTEN, datenart) != std::end(DATENARTEN))
        return "/Anhaenge/Anhaenge/Anhang/";
    log(LOG_HINWEIS, "Unbekannte Datenart \"" + datenart + "\": Die Groesse der Anhaenge wird nicht geprueft");
    return "";
}

int AnreichernAnhaengeDateigroesse::process(IProcessingOptions&, KAZDaten& block, const StepContext&,
                                            IProcessingResult&)
{
    if (m_anhangPfad.empty())
        return WABO_OK;
    const std::string groesse = m_anhangPfad + "Dateigroesse";
    for (const auto& [feld, wert] : block.getWerte().getVorkommen(m_anhangPfad + "Dateiinhalt"))
    {
        const auto anzahl = std::count_if(wert.begin(), wert.end(), istBase64Zeichen);
        block.enrich(KAZIdentifier(groesse, feld.getIndices()), std::to_string(anzahl * 3 / 4));
    }
    return WABO_OK;
}

int AnreichernContent::process(IProcessingOptions&, KAZDaten& block, const StepContext&, IProcessingResult&)
{
    std::string wert = util::trim((block.*m_quelle)());
    if (!wert.empty())
        block.enrich(m_ziel, std::move(wert));
    return WABO_OK;
}

int AnreichernOrdnungsbegriff::process(IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                                       IProcessingResult& result)
{
    if (!m_regel)
        return fail(WABO_GLOBAL_INTERNER_FEHLER,
                    "Es wurde keine Funktion zur Bestimmung des Ordnungsbegriffs angegeben");
    const std::string ordnungsbegriff = m_regel->getOrdnungsbegriff(options, block, context);
    if (!ordnungsbegriff.empty())
    {
        log(LOG_WARNUNG, "Es liegt eine Neuaufnahme vor, der Ordnungsbegriff lautet " + ordnungsbegriff);
        result.addOrdnungsbegriff(ordnungsbegriff, block.getNutzdatenTicket());
    }
    return WABO_OK;
}

int AnreichernEmpfaenger::process(IProcessingRequest& request, const StepContext& context, IProcessingResult&)
{
    const auto* liste = dynamic_cast<const KAZNutzdatenListe*>(request.getNutzdaten());
    if (!liste || liste->getSize() == 0)
    {
        log(LOG_FEHLER, "Es liegen keine Nutzdaten vor");
        return liste ? WABO_GLOBAL_INTERNER_FEHLER : WABO_GLOBAL_ILLEGAL_STATE;
    }
    const KAZDaten& block = liste->getNutzdatenblock(0);
    std::string empfaenger = util::trim(block.getEmpfaenger());
    if (util::trim(block.getEmpfaengerId()) == "F")
    {
        const int landnummer = util::toIntOrDefault(empfaenger.substr(0, 2), 0);
        const IDefdatenProvider* defdaten = context.getDefdatenProvider();
        empfaenger = defdaten ? defdaten->getLaenderkuerzel(landnummer) : "";
        if (empfaenger.empty())
            log(LOG_FEHLER,
                "Der TransferHeader hat keinen Empfaenger: kein Land mit der Nummer " + std::to_string(landnummer));
    }
    ITransferHeader& header = request.getOptions().getTransferHeader();
    header.setEmpfaenger(empfaenger);
    header.setEmpfaengerId("L");
    return WABO_OK;
}

} // namespace wabo::kaz2
