#pragma once

#include "rules/IApplikationsBed.h"
#include "rules/IErgebnis.h"
#include "rules/ValidationLogger.h"
#include "rules/runtime/Elementverzeichnis.h"
#include "rules/runtime/IValidatorIntern.h"

namespace tandorrules_53_0
{

/// One validation of one data set: formal check, schema rules, rules.
class ValidationCommand
{
public:
    ValidationCommand(const IValidatorIntern& regeln, const ValidationParameters& parameter,
                      const Elementverzeichnis& elemente, ILogger& logger)
        : m_regeln(regeln), m_parameter(parameter), m_elemente(elemente), m_logger(logger)
    {
    }

    void execute(const IDaten& daten, const ApplikationsBedMap& bedingungen, IErgebnis& ergebnis) const;

private:
    const IValidatorIntern& m_regeln;
    const ValidationParameters& m_parameter;
    const Elementverzeichnis& m_elemente;
    ValidationLogger m_logger;
};

} // namespace tandorrules_53_0
