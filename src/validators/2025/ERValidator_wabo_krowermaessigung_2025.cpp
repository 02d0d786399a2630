#include "validators/2025/ERValidator_wabo_krowermaessigung_2025.h"

#include "validators/2025/Meta_wabo_krowermaessigung_2025.h"
#include "validators/rules/rules.h"

namespace wabo_krowermaessigung_2025
{

using Meta = Meta_wabo_krowermaessigung_2025;

R_wabo_krowermaessigung_2025::R_wabo_krowermaessigung_2025(const tandorrules_53_0::Elementverzeichnis& elemente)
    : Regelwerk(elemente, krowermaessigung::getRegeln(), krowermaessigung::getSchemaregeln())
{
}

ERValidator_wabo_krowermaessigung_2025::ERValidator_wabo_krowermaessigung_2025()
    : Validator("Validator_wabo_krowermaessigung_2025", Meta::getInstance()), m_regeln(getElemente())
{
}

boost::any ERValidator_wabo_krowermaessigung_2025::getInfo(const std::string& key) const
{
    return Meta::getInfo(key);
}

const ERValidator_wabo_krowermaessigung_2025* ErzeugeERValidator_wabo_krowermaessigung_2025()
{
    try
    {
        return new ERValidator_wabo_krowermaessigung_2025;
    }
    catch (...) // nothing is thrown into the host
    {
        return nullptr;
    }
}

void ReleaseERValidator_wabo_krowermaessigung_2025(const ERValidator_wabo_krowermaessigung_2025* validator)
{
    delete validator;
}

} // namespace wabo_krowermaessigung_2025
