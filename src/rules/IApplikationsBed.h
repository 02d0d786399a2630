#pragma once

#include "rules/IDaten.h"
#include "rules/ILogger.h"

#include <map>
#include <set>
#include <string>

namespace tandorrules_53_0
{

/// A named condition of the application that a rule may depend on. It may throw.
class IApplikationsBed
{
public:
    virtual ~IApplikationsBed() = default;

    /// The first set is empty; the second holds the fields that the run has taken out of evaluation so far.
    virtual bool pruefe(const IDaten* daten, const IIdentifier& feld, const std::set<const IIdentifier*>& leer,
                        const std::set<const IIdentifier*>& markiert, ILogger* logger) = 0;
};

/// Conditions by name, not owned.
using ApplikationsBedMap = std::map<std::string, IApplikationsBed*>;

} // namespace tandorrules_53_0
