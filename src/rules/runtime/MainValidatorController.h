#pragma once

#include "rules/IErgebnis.h"
#include "rules/TandorRulesException.h"
#include "rules/runtime/Meldung.h"
#include "rules/runtime/RuntimeController.h"

namespace tandorrules_53_0
{

class CheckCommand;

enum class ValidationResultType : std::uint32_t
{
    Fehler = 0,
    Hinweis = 1,
    Info = 2,
};

/// A failure of the rules' surroundings. As a std::runtime_error it ends one rule, not the run.
class ValidatorException : public TandorRulesException
{
    using TandorRulesException::TandorRulesException;
};

/// The controller of one run: what rules ask, and what they report.
class MainValidatorController : public RuntimeController
{
public:
    MainValidatorController(RuntimeDataContext& daten, IErgebnis& ergebnis, const ValidationLogger& logger,
                            const ValidationParameters& parameter, const CheckCommand& formalePruefung);

    /// The rule that the following reports belong to; the path must live as long.
    void setCurrentRule(const std::string& regelPfad, ValidationResultType art);

    void reportViolation(const Element& feld, const Eintrag& stand, const std::string& regelId,
                         const Meldung& meldung) const;
    void reportEvaluationError(const Element& feld, const Eintrag& stand, const std::string& regelId,
                               const std::exception& fehler) const;
    /// A formal error that the schema's rules have found. Takes the field out of evaluation, also when the caller wants
    /// no formal errors.
    void reportOccurrenceViolation(const Element& feld, const Eintrag& stand, const std::string& key);

    /// Whether the root index fields tell which numbered forms belong together; if not, logs that the rule is left out.
    bool canEvaluateRule() const;
    /// Throws ValidatorException for a condition that is missing or that throws.
    ConditionResult checkApplikationsbedingung(const std::string& name, const Element& feld,
                                               const Eintrag& stand) const;

private:
    void report(const Element& feld, const Eintrag& stand, const std::string& regelId, const std::string& text) const;

    RuntimeDataContext& m_daten;
    IErgebnis& m_ergebnis;
    const CheckCommand& m_formalePruefung;
    const std::string* m_regelPfad = nullptr;
    ValidationResultType m_art = ValidationResultType::Fehler;
};

} // namespace tandorrules_53_0
