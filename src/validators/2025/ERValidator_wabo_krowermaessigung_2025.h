#pragma once

#include "rules/runtime/Regelwerk.h"
#include "rules/runtime/Validator.h"

namespace wabo_krowermaessigung_2025
{

/// The rules of the assessment year 2025.
class R_wabo_krowermaessigung_2025 : public tandorrules_53_0::regeln::Regelwerk
{
public:
    explicit R_wabo_krowermaessigung_2025(const tandorrules_53_0::Elementverzeichnis& elemente);
};

/// The validator of the assessment year 2025.
class ERValidator_wabo_krowermaessigung_2025 : public tandorrules_53_0::Validator
{
public:
    ERValidator_wabo_krowermaessigung_2025();

    boost::any getInfo(const std::string& key) const override;

private:
    const tandorrules_53_0::IValidatorIntern& getRegeln() const override { return m_regeln; }

    R_wabo_krowermaessigung_2025 m_regeln;
};

// For hosts that want the validator alone. The first answers null when there is no memory for it, the second takes
// null.
__attribute__((visibility("default"))) const ERValidator_wabo_krowermaessigung_2025*
ErzeugeERValidator_wabo_krowermaessigung_2025();
__attribute__((visibility("default"))) void
ReleaseERValidator_wabo_krowermaessigung_2025(const ERValidator_wabo_krowermaessigung_2025* validator);

} // namespace wabo_krowermaessigung_2025
