#pragma once

#include "rules/meta/EBilanzMetaDatenartVZApp.h"
#include "rules/runtime/Elementverzeichnis.h"
#include "rules/runtime/IERValidator.h"
#include "rules/runtime/IValidatorIntern.h"

#include <optional>

namespace tandorrules_53_0
{

/// A validator but for what is special about its data kind: name, meta model and rules.
class Validator : public IERValidator
{
public:
    void checkAll(const IDaten& daten, const ApplikationsBedMap& bedingungen, IErgebnis& ergebnis,
                  const ValidationParameters& parameter, ILogger& logger) const override;
    const IMetaDatenartVZApp& getMeta() const override;

protected:
    /// The name is for the log. The meta model outlives the validator.
    Validator(std::string name, const MetaDatenartVZApp& meta);

    const Elementverzeichnis& getElemente() const { return m_elemente; }
    virtual const IValidatorIntern& getRegeln() const = 0;

private:
    std::string m_name;
    const IMetaDatenartVZApp& m_meta;
    Elementverzeichnis m_elemente;
    std::optional<EBilanzMetaDatenartVZApp> m_ebilanz; // for a data kind whose rules write field names in another form
};

} // namespace tandorrules_53_0
