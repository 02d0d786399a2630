#pragma once

#include "rules/meta/IXMLReader.h"

namespace tandorrules_53_0
{

/// What a read has found, as a test case for the log: the fields without their values.
std::string getDump(const XMLReaderKontext& kontext);

} // namespace tandorrules_53_0
