#include "comp/wabokaz2/steps/header_checks.h"

#include "comp/wabokaz2/log.h"
#include "util/conversions.h"
#include "util/result_codes.h"
#include "util/strings.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;
using tandorrules_53_0::IMetaFeld;

namespace
{

int checkLandName(const std::string& empfaenger, const char* erwartet)
{
    if (empfaenger == erwartet)
        return WABO_OK;
    return fail(WABO_GLOBAL_NUTZDATENHEADER_EMPFAENGER_NICHT_KORREKT,
                std::string("Als Empfaenger im NutzdatenHeader ist der Wert '") + erwartet + "' anzugeben");
}

bool istBekanntesFinanzamt(const std::string& empfaenger, const IDefdatenProvider* defdaten)
{
    const int finanzamt = util::toIntOrDefault(empfaenger, -1);
    return finanzamt >= 0 && defdaten && defdaten->istBundesfinanzamtsnummerGueltig(finanzamt);
}

} // namespace

int CheckNdhZusatzInfo::process(IProcessingOptions&, KAZDaten& block, const StepContext&, IProcessingResult&)
{
    for (const std::string& info : block.getZusatzInfos())
        if (info.starts_with("#!"))
            return fail(WABO_IO_PARSE_FEHLER, "In einem NutzdatenHeader beginnt der Inhalt eines Zusatz/Info-Elements "
                                              "mit der Zeichenfolge \"#!\".");
    return WABO_OK;
}

int CheckEmpfaenger::process(IProcessingOptions&, KAZDaten& block, const StepContext& context, IProcessingResult&)
{
    return checkEmpfaenger(util::trim(block.getEmpfaenger()), util::trim(block.getEmpfaengerId()),
                           context.getDefdatenProvider());
}

int CheckEmpfaenger::checkEmpfaenger(const std::string& empfaenger, const std::string& id,
                                     const IDefdatenProvider* defdaten) const
{
    const bool istLand = m_art == 'C' || m_art == 'O' || m_art == 'L';
    if (istLand && id != "L")
        return fail(WABO_GLOBAL_NUTZDATENHEADER_EMPFAENGER_NICHT_KORREKT,
                    "Als Empfaenger id im NutzdatenHeader ist der Wert 'L' (fuer Landeskuerzel) anzugeben");
    switch (m_art)
    {
    case 'C':
        return checkLandName(empfaenger, "CS");
    case 'O':
        return checkLandName(empfaenger, "OP");
    case 'F':
        if (id != "F")
            return fail(WABO_GLOBAL_NUTZDATENHEADER_EMPFAENGER_NICHT_KORREKT,
                        "Als Empfaenger id im NutzdatenHeader ist der Wert 'F' (fuer Finanzamtsnummer) anzugeben");
        if (!istBekanntesFinanzamt(empfaenger, defdaten))
            return fail(WABO_GLOBAL_BUFANR_UNBEKANNT,
                        "Empfaenger im NutzdatenHeader enthaelt ungueltige Bundesfinanzamtnummer");
        return WABO_OK;
    case 'L':
        if (!defdaten || !defdaten->istLaenderkuerzelGueltig(empfaenger))
            return fail(WABO_GLOBAL_EWAZ_LANDESKUERZEL_UNBEKANNT,
                        "Der Empfaenger im NutzdatenHeader enthaelt ein ungueltiges Landeskuerzel");
        return WABO_OK;
    case 'X':
        log(LOG_ABLAUF, "Die Pruefung des Elements <Empfaenger> in den Nutzdaten ist deaktiviert");
        return WABO_OK;
    default:
        log(LOG_HINWEIS, "Interner Fehler: Unbekannter Empfaengertyp im NutzdatenHeader erwartet");
        return WABO_OK;
    }
}

int CheckEingefuegtKennzeichen::process(IProcessingOptions&, KAZDaten& block, const StepContext&, IProcessingResult&)
{
    int code = WABO_OK;
    for (const std::span<const Werte::Eintrag> vorkommen : block.getWerte().getFelder())
    {
        const std::string& name = vorkommen.front().feld.getName();
        const auto logJedes = [&](int level, const std::string& text) {
            for (std::size_t i = 0; i < vorkommen.size(); ++i)
                log(level, text);
        };
        try
        {
            const IMetaFeld* feld = m_meta.findFeld(name);
            if (!feld)
            {
                logJedes(LOG_HINWEIS, "Unbekanntes Feld \"" + name +
                                          "\" - Meta-Informationen nicht gefunden, evtl. ist der XML-Datensatz nicht "
                                          "korrekt aufgebaut.");
                continue;
            }
            const auto& kennzeichen =
                boost::any_cast<const std::string&>(feld->getWert(IMetaFeld::KEY_EingefuegtKennzeichen));
            // The plug-in adds such fields itself, so a block that was processed before may have them.
            if (block.istAngereichert() || (kennzeichen != "J" && kennzeichen != "P"))
                continue;
            logJedes(LOG_FEHLER,
                     "Nutzdaten enthalten das Feld \"" + name + "\" mit dem Eingefuegt-Kennzeichen \"J\" oder \"P\"");
            code = WABO_IO_READER_UNERWARTETE_ELEMENTE;
        }
        catch (const std::runtime_error& fehler)
        {
            return fail(WABO_GLOBAL_INTERNER_FEHLER,
                        "Unerwarteter Fehler beim Zugriff auf die Meta-Informationen zu \"" + name +
                            "\" : " + fehler.what());
        }
    }
    return code;
}

} // namespace wabo::kaz2
