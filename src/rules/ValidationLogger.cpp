#include "rules/ValidationLogger.h"

namespace tandorrules_53_0
{

namespace
{

std::string vergangeneMikrosekunden(ValidationLogger::Startzeit start)
{
    using namespace std::chrono;
    return std::to_string(duration_cast<microseconds>(steady_clock::now() - start).count());
}

} // namespace

void ValidationLogger::logRuleNotEvaluated(const std::string& regel, const std::string& grund) const
{
    if (isTraceEnabled())
        info("Regel <" + regel + "> wird nicht ausgewertet. " + grund);
}

void ValidationLogger::logRuleFires(const std::string& regel, const IIdentifier& feld, const IDaten& daten) const
{
    if (isTraceEnabled())
        info("Regel '" + regel + "' feuert fuer '" + daten.getFeldPfad(feld) + "'");
}

void ValidationLogger::logRuleChecked(const std::string& regel) const
{
    if (isTraceEnabled())
        trace("Regel '" + regel + "' wird geprueft.");
}

ValidationLogger::Startzeit ValidationLogger::startTimer() const
{
    return isTraceEnabled() ? std::chrono::steady_clock::now() : Startzeit{};
}

void ValidationLogger::logElapsed(const std::string& text, Startzeit start) const
{
    if (isTraceEnabled())
        trace(text + ": " + vergangeneMikrosekunden(start) + " microsec");
}

void ValidationLogger::logRuleTiming(const std::string& name, std::int32_t anzahl, Startzeit start) const
{
    if (isTraceEnabled())
        trace(name + (anzahl == 1 ? "" : "(" + std::to_string(anzahl) + ")") + ": " + vergangeneMikrosekunden(start) +
              " microsec");
}

} // namespace tandorrules_53_0
