#pragma once

#include "rules/runtime/Validator.h"
#include "validators/MetaKrowermaessigung.h"
#include "validators/rules/rules.h"

namespace krowermaessigung
{

/// The validator of an assessment year, made of the year's meta model and rule set.
template <std::int32_t jahr, class Meta, class Regeln>
class ValidatorKrowermaessigung : public tandorrules_53_0::Validator
{
public:
    ValidatorKrowermaessigung()
        : Validator("Validator_wabo_krowermaessigung_" + std::to_string(jahr), Meta::getInstance()),
          m_regeln(getElemente(), krowermaessigung::getRegeln(), getSchemaregeln())
    {
    }

    boost::any getInfo(const std::string& key) const override { return krowermaessigung::getInfo(jahr, key); }

private:
    const tandorrules_53_0::IValidatorIntern& getRegeln() const override { return m_regeln; }

    Regeln m_regeln;
};

} // namespace krowermaessigung
