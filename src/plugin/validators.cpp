#include "plugin/validators.h"

#include "validators/2025/ERValidator_wabo_krowermaessigung_2025.h"
#include "validators/2026/ERValidator_wabo_krowermaessigung_2026.h"

namespace wabo::tandormorvilla
{

const tandorrules_53_0::IERValidator& getValidator2025()
{
    static wabo_krowermaessigung_2025::ERValidator_wabo_krowermaessigung_2025 validator;
    return validator;
}

const tandorrules_53_0::IERValidator& getValidator2026()
{
    static wabo_krowermaessigung_2026::ERValidator_wabo_krowermaessigung_2026 validator;
    return validator;
}

} // namespace wabo::tandormorvilla
