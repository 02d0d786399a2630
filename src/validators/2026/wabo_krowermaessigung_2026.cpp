/*
 * Provides the 2026 validator in two ways: as one shared instance for the rest of the program, and
 * as separate objects that a host creates and must release through the matching function.
 */
#include "validators/2026/wabo_krowermaessigung_2026.h"

#include "validators/jahrgaenge.h"

namespace wabo_krowermaessigung_2026
{

using Meta = Meta_wabo_krowermaessigung_2026;
using ERValidator = ERValidator_wabo_krowermaessigung_2026;

const Meta& Meta::getInstance()
{
    static const Meta meta;
    return meta;
}

const ERValidator* ErzeugeERValidator_wabo_krowermaessigung_2026()
try
{
    return new ERValidator;
}
catch (...) // nothing is thrown into the host
{
    return nullptr;
}

void ReleaseERValidator_wabo_krowermaessigung_2026(const ERValidator* validator)
{
    delete validator;
}

} // namespace wabo_krowermaessigung_2026

const tandorrules_53_0::IERValidator& krowermaessigung::getValidator2026()
{
    // Static storage, so this object must never go to
    // ReleaseERValidator_wabo_krowermaessigung_2026, which deletes what it gets.
    static const wabo_krowermaessigung_2026::ERValidator validator;
    return validator;
}
