#pragma once

#include "rules/IApplikationsBed.h"
#include "rules/IDaten.h"
#include "rules/IErgebnis.h"
#include "rules/ILogger.h"
#include "rules/IMetaEntity.h"
#include "rules/runtime/ValidationParameters.h"

#include <boost/any.hpp>
#include <string>

namespace tandorrules_53_0
{

/// The validator of one data kind and year. Several threads may use it at once.
class IERValidator
{
public:
    virtual ~IERValidator() = default;

    /// What the rules find goes to the result; only a failure of the run itself is an exception, logged before it is
    /// thrown on.
    virtual void checkAll(const IDaten& daten, const ApplikationsBedMap& bedingungen, IErgebnis& ergebnis,
                          const ValidationParameters& parameter, ILogger& logger) const = 0;
    virtual const IMetaDatenartVZApp& getMeta() const = 0;
    /// Facts about the data kind, "Datenart" for example. Throws std::runtime_error for an unknown key.
    virtual boost::any getInfo(const std::string& key) const = 0;
};

} // namespace tandorrules_53_0
