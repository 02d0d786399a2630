#include "validators/2026/ERValidator_wabo_krowermaessigung_2026.h"

#include "validators/2026/Meta_wabo_krowermaessigung_2026.h"
#include "validators/rules/rules.h"

namespace wabo_krowermaessigung_2026
{

using Meta = Meta_wabo_krowermaessigung_2026;

R_wabo_krowermaessigung_2026::R_wabo_krowermaessigung_2026(const tandorrules_53_0::Elementverzeichnis& elemente)
    : Regelwerk(elemente, krowermaessigung::getRegeln(), krowermaessigung::getSchemaregeln())
{
}

ERValidator_wabo_krowermaessigung_2026::ERValidator_wabo_krowermaessigung_2026()
    : Validator("Validator_wabo_krowermaessigung_2026", Meta::getInstance()), m_regeln(getElemente())
{
}

boost::any ERValidator_wabo_krowermaessigung_2026::getInfo(const std::string& key) const
{
    return Meta::getInfo(key);
}

const ERValidator_wabo_krowermaessigung_2026* ErzeugeERValidator_wabo_krowermaessigung_2026()
{
    try
    {
        return new ERValidator_wabo_krowermaessigung_2026;
    }
    catch (...) // nothing is thrown into the host
    {
        return nullptr;
    }
}

void ReleaseERValidator_wabo_krowermaessigung_2026(const ERValidator_wabo_krowermaessigung_2026* validator)
{
    delete validator;
}

} // namespace wabo_krowermaessigung_2026
