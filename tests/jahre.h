#pragma once

#include "validators/jahrgaenge.h"

#include <map>
#include <string>

/// The assessment years with the versions of their payloads, for tests that go through all of them.
#define JAHR_UND_VERSION(jahr, version) {#jahr, version},
inline const std::map<std::string, std::string> JAHRE = {JAHRGAENGE(JAHR_UND_VERSION)};
#undef JAHR_UND_VERSION
