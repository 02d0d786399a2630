#pragma once

#include "rules/format/DarstellungsParameter.h"

#include <boost/date_time/posix_time/ptime.hpp>
#include <cstdint>

namespace tandorrules_53_0
{

class IDefdatenSteuernummer;

/// What a caller asks of one validation.
struct ValidationParameters
{
    IDefdatenSteuernummer* defdatenSteuernummer = nullptr; // may be null
    DarstellungsParameter darstellung;
    std::uint32_t runMode = 2;        // 0: formal check only; 1: no rules after formal errors; else: rules in any case
    std::uint32_t regelart = 0;       // 0: errors, 1: hints, 2: none, 3: both. Formal errors are reported for 0 and 3
    boost::posix_time::ptime runDate; // "today" of the rules, in German local time
};

} // namespace tandorrules_53_0
