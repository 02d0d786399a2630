#pragma once

#include "validators/ValidatorKrowermaessigung.h"

// The assessment year 2026.
namespace wabo_krowermaessigung_2026
{

class Meta_wabo_krowermaessigung_2026 : public krowermaessigung::MetaKrowermaessigung
{
public:
    /// Built on first use, then shared by all threads.
    static const Meta_wabo_krowermaessigung_2026& getInstance();

private:
    Meta_wabo_krowermaessigung_2026() : MetaKrowermaessigung(2026) {}
};

class R_wabo_krowermaessigung_2026 : public tandorrules_53_0::regeln::Regelwerk
{
    using Regelwerk::Regelwerk;
};

class ERValidator_wabo_krowermaessigung_2026
    : public krowermaessigung::ValidatorKrowermaessigung<2026, Meta_wabo_krowermaessigung_2026,
                                                         R_wabo_krowermaessigung_2026>
{
};

// For hosts that want the validator alone. The first answers null when there is no memory for it, the second takes
// null.
__attribute__((visibility("default"))) const ERValidator_wabo_krowermaessigung_2026*
ErzeugeERValidator_wabo_krowermaessigung_2026();
__attribute__((visibility("default"))) void
ReleaseERValidator_wabo_krowermaessigung_2026(const ERValidator_wabo_krowermaessigung_2026* validator);

} // namespace wabo_krowermaessigung_2026
