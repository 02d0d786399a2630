#pragma once

#include "comp/wabokaz2/steps/steps.h"
#include "comp/wabokaz2/validation/application_conditions.h"
#include "rules/runtime/IERValidator.h"

namespace wabo::kaz2
{

/// Has the year's validator check a data block, and answers for it: check errors, hints or nothing.
class KazValidator : public INutzdatenProcessingStep
{
public:
    explicit KazValidator(const tandorrules_53_0::IERValidator& validator);

    /// Payloads of schema version 1 may hold empty groups.
    static bool isEmptyContextCheckEnabled(const tandorrules_53_0::IMetaDatenartVZApp& meta);
    void addApplikationsbedingung(const std::string& name, std::unique_ptr<KazApplikationsbedingung> bedingung)
    {
        m_bedingungen.add(name, std::move(bedingung));
    }

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    const tandorrules_53_0::IERValidator& m_validator;
    const tandorrules_53_0::IMetaDatenartVZApp& m_meta;
    bool m_pruefeLeereKontexte;
    ApplikationsbedingungMap m_bedingungen;
};

} // namespace wabo::kaz2
