#include "validators/2025/wabo_krowermaessigung_2025.h"

#include "validators/jahrgaenge.h"

namespace wabo_krowermaessigung_2025
{

using Meta = Meta_wabo_krowermaessigung_2025;
using ERValidator = ERValidator_wabo_krowermaessigung_2025;

const Meta& Meta::getInstance()
{
    static const Meta meta;
    return meta;
}

const ERValidator* ErzeugeERValidator_wabo_krowermaessigung_2025()
try
{
    return new ERValidator;
}
catch (...) // nothing is thrown into the host
{
    return nullptr;
}

void ReleaseERValidator_wabo_krowermaessigung_2025(const ERValidator* validator)
{
    delete validator;
}

} // namespace wabo_krowermaessigung_2025

const tandorrules_53_0::IERValidator& krowermaessigung::getValidator2025()
{
    static const wabo_krowermaessigung_2025::ERValidator validator;
    return validator;
}
