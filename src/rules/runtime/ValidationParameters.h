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
    /// It may be null.
    IDefdatenSteuernummer* defdatenSteuernummer = nullptr;
    DarstellungsParameter darstellung;
    /// With 0 no rules run, with 1 none after formal errors, else they run in any case.
    std::uint32_t runMode = 2;
    /// 0 asks for errors, 1 for hints, 2 for none, 3 for both.
    std::uint32_t regelart = 0;
    /// The day that is today for the rules, in German local time.
    boost::posix_time::ptime runDate;

    /// Formal errors are among them.
    bool mitFehlern() const { return regelart == 0 || regelart == 3; }
    bool mitHinweisen() const { return regelart == 1 || regelart == 3; }
};

} // namespace tandorrules_53_0
