#pragma once

#include "validators/ValidatorKrowermaessigung.h"

// The assessment year 2025.
namespace wabo_krowermaessigung_2025
{

class Meta_wabo_krowermaessigung_2025 : public krowermaessigung::MetaKrowermaessigung
{
public:
    /// Built on first use, then shared by all threads.
    static const Meta_wabo_krowermaessigung_2025& getInstance();

private:
    Meta_wabo_krowermaessigung_2025() : MetaKrowermaessigung(2025) {}
};

class R_wabo_krowermaessigung_2025 : public tandorrules_53_0::regeln::Regelwerk
{
    using Regelwerk::Regelwerk;
};

class ERValidator_wabo_krowermaessigung_2025
    : public krowermaessigung::ValidatorKrowermaessigung<2025, Meta_wabo_krowermaessigung_2025,
                                                         R_wabo_krowermaessigung_2025>
{
};

// For hosts that want the validator alone. The first answers null when there is no memory for it, the second takes
// null.
__attribute__((visibility("default"))) const ERValidator_wabo_krowermaessigung_2025*
ErzeugeERValidator_wabo_krowermaessigung_2025();
__attribute__((visibility("default"))) void
ReleaseERValidator_wabo_krowermaessigung_2025(const ERValidator_wabo_krowermaessigung_2025* validator);

} // namespace wabo_krowermaessigung_2025
