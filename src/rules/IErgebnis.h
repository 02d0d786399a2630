#pragma once

#include "rules/IIdentifier.h"

#include <cstdint>
#include <string>

namespace tandorrules_53_0
{

/// Collects what a validation finds.
class IErgebnis
{
public:
    virtual ~IErgebnis() = default;

    virtual void addInfo(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                         const std::string& meldung) = 0;
    virtual void addHinweis(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                            const std::string& meldung) = 0;
    virtual void addFehler(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                           const std::string& meldung) = 0;
    /// Number of entries that the collector counts as errors.
    virtual std::int32_t getAnzahl() const = 0;
};

} // namespace tandorrules_53_0
