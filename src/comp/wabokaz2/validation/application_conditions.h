#pragma once

#include "comp/wabokaz2/steps/steps.h"
#include "rules/IApplikationsBed.h"
#include "rules/IErgebnis.h"

#include <memory>
#include <string>
#include <vector>

// Named conditions of the plug-in that a rule can ask for.
namespace wabo::kaz2
{

/// A condition that may look at the current call; the call's objects are set before every validation.
class KazApplikationsbedingung : public tandorrules_53_0::IApplikationsBed
{
public:
    void setContext(const plugin2::iface::IProcessingOptions* options, const KAZDaten* block,
                    const StepContext* context, tandorrules_53_0::IErgebnis* ergebnis);

    const plugin2::iface::IProcessingOptions* getOptions() const { return m_options; }
    const KAZDaten* getNutzdatenblock() const { return m_block; }
    const StepContext* getContext() const { return m_context; }
    tandorrules_53_0::IErgebnis* getErgebnis() const { return m_ergebnis; }

private:
    const plugin2::iface::IProcessingOptions* m_options = nullptr;
    const KAZDaten* m_block = nullptr;
    const StepContext* m_context = nullptr;
    tandorrules_53_0::IErgebnis* m_ergebnis = nullptr;
};

/// "WABO_DV_Freigabedatum_pruefen": whether the rules on the release date apply to the submission.
class CheckFreigabedatumPruefen : public KazApplikationsbedingung
{
public:
    bool pruefe(const tandorrules_53_0::IDaten* daten, const tandorrules_53_0::IIdentifier& feld,
                const std::set<const tandorrules_53_0::IIdentifier*>& leer,
                const std::set<const tandorrules_53_0::IIdentifier*>& markiert,
                tandorrules_53_0::ILogger* logger) override;
};

/// The conditions of a validator step by name; it owns them.
class ApplikationsbedingungMap
{
public:
    void add(const std::string& name, std::unique_ptr<KazApplikationsbedingung> bedingung);
    void setContext(const plugin2::iface::IProcessingOptions* options, const KAZDaten* block,
                    const StepContext* context, tandorrules_53_0::IErgebnis* ergebnis);
    const tandorrules_53_0::ApplikationsBedMap& getBedingungen() const { return m_nachName; }

private:
    tandorrules_53_0::ApplikationsBedMap m_nachName;
    std::vector<std::unique_ptr<KazApplikationsbedingung>> m_bedingungen;
};

} // namespace wabo::kaz2
