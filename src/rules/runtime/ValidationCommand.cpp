#include "rules/runtime/ValidationCommand.h"

#include "rules/runtime/CheckCommand.h"
#include "rules/runtime/MainValidatorController.h"

namespace tandorrules_53_0
{

namespace
{

bool sollRegelnPruefen(std::uint32_t runMode, const CheckCommand& formalePruefung, const IErgebnis& ergebnis,
                       const ValidationLogger& logger)
{
    const char* ende = nullptr;
    if (runMode == 0)
        ende = "Ende der Plausibilitaetspruefung, da nur formale Pruefung.";
    else if (runMode == 1 && ergebnis.getAnzahl() > formalePruefung.getTestIdErrorCount())
        ende = "Ende der Plausibilitaetspruefung, da Fehlern in der formalen Pruefung";
    if (ende && logger.isInfoEnabled())
        logger.info(ende);
    return !ende;
}

} // namespace

void ValidationCommand::execute(const IDaten& daten, const ApplikationsBedMap& bedingungen, IErgebnis& ergebnis) const
{
    const auto start = m_logger.startTimer();
    RuntimeDataContext kontext(m_elemente, daten, bedingungen);
    CheckCommand formalePruefung(kontext, ergebnis, m_logger, m_parameter);
    formalePruefung.runFormalCheck();
    if (sollRegelnPruefen(m_parameter.runMode, formalePruefung, ergebnis, m_logger))
    {
        MainValidatorController controller(kontext, ergebnis, m_logger, m_parameter, formalePruefung);
        m_logger.info("Starte alleRegeln");
        m_regeln.pruefeVkRegeln(controller);
        m_regeln.pruefeRegelart(controller, m_parameter);
    }
    m_logger.logElapsed("Die Validierung der neuen Schnittstelle benoetigt ", start);
}

} // namespace tandorrules_53_0
