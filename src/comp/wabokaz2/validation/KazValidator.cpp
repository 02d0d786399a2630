#include "comp/wabokaz2/validation/KazValidator.h"

#include "comp/wabokaz2/KazLoggerAdapter.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"
#include "comp/wabokaz2/validation/KazErgebnisAdapter.h"
#include "host/ISettings.h"
#include "host/factories.h"
#include "rules/date_values.h"
#include "util/result_codes.h"

#include <boost/date_time/posix_time/posix_time.hpp>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

std::uint32_t getRegelart(const IProcessingOptions& options)
{
    if (!options.istMitHinweisen())
        return 0;
    return options.istMitFehlern() ? 3 : 1;
}

/// Replaces the moment of the run by the host's test date, if there is one. Answers a result code.
int readTestDatum(const IProcessingOptions& options, const StepContext& context, boost::posix_time::ptime& runDate)
{
    const auto* settings = getHostObject<ISettings>(context.getContext());
    if (!settings)
        return WABO_OK;
    std::string datum;
    if (settings->getText(setting::TEST_DATUM, datum) != 0)
    {
        log(LOG_WARNUNG, "Die Einstellung 'test.datum' ist unbekannt.");
        return WABO_OK;
    }
    if (datum.empty())
        return WABO_OK;
    if (!options.istTestfall())
        return fail(WABO_GLOBAL_ECHTFALL_NICHT_ERLAUBT,
                    "Wenn in den Einstellungen ein Test-Datum gesetzt ist, darf kein Echtfall übergeben werden.");
    try
    {
        runDate = boost::posix_time::from_iso_string(datum.substr(0, 8) + "T" + datum.substr(8));
        return WABO_OK;
    }
    catch (const std::exception& fehler)
    {
        return fail(WABO_GLOBAL_EINSTELLUNG_WERT_UNGUELTIG,
                    "Fehler beim Auswerten des Test-Datums '" + datum + "': " + fehler.what());
    }
}

/// Reports every group that stands in the data without fields, and counts them. Answers a result code.
int checkLeereKontexte(const KAZDaten& block, const IMetaDatenartVZApp& meta, KazErgebnisAdapter& ergebnis,
                       IProcessingResult& result, int& anzahl)
{
    for (const std::span<const Werte::Eintrag> vorkommen : block.getWerte().getFelder())
    {
        const std::string& name = vorkommen.front().feld.getName();
        try
        {
            if (!meta.findContainer(name))
                continue;
            for (const auto& [kontext, wert] : vorkommen)
            {
                const std::string pfad = block.getFeldPfad(kontext);
                const std::string meldung = "Der Kontext '" + pfad + "' ist leer.";
                ergebnis.addUmfang(meldung);
                const auto entry = result.createEntry();
                entry->setNutzdatenTicket(block.getNutzdatenTicket());
                entry->setFeldname(pfad);
                entry->setErsterIndex(std::to_string(kontext.getIndices().front()));
                entry->setRegelPfad("formalePruefung");
                entry->setRegelId("kontextLeer");
                entry->setMeldung(meldung);
                result.addFehler(*entry);
                log(LOG_WARNUNG, meldung);
                ++anzahl;
            }
        }
        catch (const std::runtime_error& fehler)
        {
            return fail(WABO_GLOBAL_INTERNER_FEHLER,
                        "Unerwarteter Fehler beim Zugriff auf die Meta-Informationen zu \"" + name +
                            "\" : " + fehler.what());
        }
    }
    return WABO_OK;
}

} // namespace

bool KazValidator::isEmptyContextCheckEnabled(const IMetaDatenartVZApp& meta)
{
    const auto* version =
        boost::any_cast<std::string>(&meta.getWert(IMetaDatenartVZApp::KEY_yXMLSchemaSpecificationVersion));
    if (!version)
    {
        log(LOG_ABLAUF, "Keine Y-XML Schemaversion angegeben, Pruefung auf leere Kontexte inaktiv");
        return false;
    }
    const bool aktiv = !version->starts_with("1.");
    log(LOG_ABLAUF,
        "Y-XML Schemaversion " + *version + ", Pruefung auf leere Kontexte " + (aktiv ? "aktiv" : "inaktiv"));
    return aktiv;
}

KazValidator::KazValidator(const IERValidator& validator)
    : m_validator(validator), m_meta(validator.getMeta()), m_pruefeLeereKontexte(isEmptyContextCheckEnabled(m_meta))
{
    log(LOG_ABLAUF,
        std::string("Pruefung auf leere Kontexte explizit ") + (m_pruefeLeereKontexte ? "aktiviert" : "deaktiviert"));
    addApplikationsbedingung("WABO_DV_Freigabedatum_pruefen", std::make_unique<CheckFreigabedatumPruefen>());
}

int KazValidator::process(IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                          IProcessingResult& result)
{
    KazLoggerAdapter logger(context.getContext());
    DefdatenSteuernummerImpl defdaten(context.getDefdatenProvider());
    ValidationParameters parameter;
    parameter.defdatenSteuernummer = &defdaten;
    parameter.regelart = getRegelart(options);
    parameter.runDate = getCurrentTime();
    if (const int code = readTestDatum(options, context, parameter.runDate))
        return code;

    int leereKontexte = 0;
    KazErgebnisAdapter ergebnis(options, block, m_meta, result);
    m_bedingungen.setContext(&options, &block, &context, &ergebnis);
    try
    {
        if (m_pruefeLeereKontexte)
            if (const int code = checkLeereKontexte(block, m_meta, ergebnis, result, leereKontexte))
                return code;
        m_validator.checkAll(block, m_bedingungen.getBedingungen(), ergebnis, parameter, logger);
    }
    catch (const std::exception& fehler)
    {
        return fail(WABO_GLOBAL_INTERNER_FEHLER, std::string("Aufruf des Validators scheiterte: ") + fehler.what());
    }
    catch (...)
    {
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "Aufruf des Validators scheiterte: unbekannte Ausnahme");
    }

    if (const int fehler = ergebnis.getAnzahl() + leereKontexte)
        return fail(WABO_GLOBAL_PRUEF_FEHLER,
                    "Es wurden " + std::to_string(fehler) + " Plausibilisierungsfehler gefunden", LOG_WARNUNG);
    if (const int hinweise = ergebnis.getAnzahlHinweise())
    {
        log(LOG_WARNUNG, "Es wurden " + std::to_string(hinweise) + " Hinweise gefunden");
        return WABO_GLOBAL_HINWEISE;
    }
    log(LOG_ABLAUF, "Beende Validierung: Keine Fehler gefunden");
    return WABO_OK;
}

} // namespace wabo::kaz2
