#pragma once

#include "rules/verifier/IFeldtypVordefiniert.h"

#include <string>

namespace tandorrules_53_0
{

/// A predefined type: who checks its values and under which key their errors are reported.
struct VordefinierterFeldtyp
{
    const char* name;
    const IFeldtypVordefiniert& (*getVerifier)();
    const char* errorKey;
};

/// Throws std::runtime_error for an unknown name.
const VordefinierterFeldtyp& getVordefinierterFeldtyp(const std::string& name);

} // namespace tandorrules_53_0
