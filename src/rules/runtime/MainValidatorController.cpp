#include "rules/runtime/MainValidatorController.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/runtime/CheckCommand.h"
#include "rules/text.h"

#include <new>

namespace tandorrules_53_0
{

MainValidatorController::MainValidatorController(RuntimeDataContext& daten, IErgebnis& ergebnis,
                                                 const ValidationLogger& logger, const ValidationParameters& parameter,
                                                 const CheckCommand& formalePruefung)
    : RuntimeController(daten, logger, parameter), m_daten(daten), m_ergebnis(ergebnis),
      m_formalePruefung(formalePruefung)
{
}

void MainValidatorController::setCurrentRule(const std::string& regelPfad, ValidationResultType art)
{
    m_regelPfad = &regelPfad;
    m_art = art;
}

void MainValidatorController::reportViolation(const Element& feld, const Eintrag& stand, const std::string& regelId,
                                              const Meldung& meldung) const
{
    report(feld, stand, regelId, meldung.fillMessage(stand, *this));
}

void MainValidatorController::reportEvaluationError(const Element& feld, const Eintrag& stand,
                                                    const std::string& regelId, const std::exception& fehler) const
{
    report(feld, stand, regelId,
           std::string("Es trat ein Fehler beim Auswerten der Datenprüfung auf: ") + fehler.what());
}

void MainValidatorController::report(const Element& feld, const Eintrag& stand, const std::string& regelId,
                                     const std::string& text) const
{
    const RtExternalIdentifier id = m_daten.toExternalIdentifier(feld, stand);
    const auto melde = [&](const char* zeile, auto operation) {
        if (getLogger().isDebugEnabled())
            getLogger().debug(zeile);
        (m_ergebnis.*operation)(*m_regelPfad, regelId, id, text);
    };
    if (m_art == ValidationResultType::Fehler)
        melde("Fuege Fehler ein", &IErgebnis::addFehler);
    else if (m_art == ValidationResultType::Hinweis)
        melde("Fuege Hinweis ein", &IErgebnis::addHinweis);
    else
        melde("Fuege Info ein", &IErgebnis::addInfo);
    getLogger().logRuleFires(*m_regelPfad, id, m_daten.getData());
}

void MainValidatorController::reportOccurrenceViolation(const Element& feld, const Eintrag& stand,
                                                        const std::string& key)
{
    const RtExternalIdentifier id = m_daten.toExternalIdentifier(feld, stand);
    const Feldwert* feldwert = stand.getZelle(feld).wert;
    const std::string wert(feldwert ? feldwert->anzeige : "");
    const std::string text =
        key == Key::mandatoryField ? getMeta().getPflichtfeldFehlertext(feld.pfad) : getFehlertext(key);
    m_formalePruefung.reportFormalErrorWithLog(
        id, key, fillFieldPlaceholders(replaceAll(text, "$<fieldName>.Value$", wert), m_daten.getData(), id, wert));
    m_daten.markNotApplicable(feld, id.getIndices(), id.getRootIndex());
}

bool MainValidatorController::canEvaluateRule() const
{
    if (!m_daten.getRootIndexMapping().isIncomplete())
        return true;
    getLogger().logRuleNotEvaluated(
        *m_regelPfad, "Regel wird nicht ausgewertet, da nicht alle USB Index Felder korrekt angegeben sind.");
    return false;
}

ConditionResult MainValidatorController::checkApplikationsbedingung(const std::string& name, const Element& feld,
                                                                    const Eintrag& stand) const
{
    const auto fehler = [&](const std::string& text) {
        return ValidatorException(getMeta().getAnwendung(), getMeta().getAppVersion(), getMeta().getDatenart(), text);
    };

    IApplikationsBed* bedingung = m_daten.getApplicationCondition(name);
    if (!bedingung)
        throw fehler("Applikationsbedingung '" + name + "' für Regel '" + *m_regelPfad + "' fehlt");
    ILogger& logger = getLogger().getLogger();
    std::string text = "Applikationsbedingung '" + name + "' in Regel '" + *m_regelPfad + "' wirft ";
    try
    {
        return bedingung->pruefe(&m_daten.getData(), m_daten.toExternalIdentifier(feld, stand), {},
                                 m_daten.getFlaggedExternal(), &logger)
                   ? ConditionResult::Fulfilled
                   : ConditionResult::NotFulfilled;
    }
    catch (const std::bad_alloc&)
    {
        throw; // no finding
    }
    catch (const std::exception& ausnahme)
    {
        text += std::string("Exception: '") + ausnahme.what() + "'.";
    }
    catch (...)
    {
        text += "unbekannte Exception";
    }
    if (logger.isErrorEnabled())
        logger.error(text);
    throw fehler(text);
}

} // namespace tandorrules_53_0
