#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "comp/wabokaz2/steps/enrichment.h"
#include "comp/wabokaz2/steps/steps.h"
#include "rules/runtime/IERValidator.h"

#include <cstdint>

namespace wabo::tandormorvilla
{

/// The fixed order of checks and enrichments that a submission goes through; built anew for every call.
class TandorMorvillaProcessingSteps : public kaz2::IProcessingStep
{
public:
    TandorMorvillaProcessingSteps(const tandorrules_53_0::IERValidator& validator, const std::string& attachmentsPath,
                                  std::uint64_t maxCompressedSize, const kaz2::DataProcessingInfo& info);

    int process(plugin2::iface::IProcessingRequest& request, const kaz2::StepContext& context,
                plugin2::iface::IProcessingResult& result) override
    {
        return m_steps.process(request, context, result);
    }
    int countSteps(const std::string& typname) const override { return m_steps.countSteps(typname); }

private:
    kaz2::ProcessingSteps m_steps{"TandorMorvilla-Verarbeitung"};
};

/// A new registration ("O" as kind of the filing reference) is filed under the receiving tax office.
class TandorMorvillaOrdnungsmerkmal : public kaz2::IOrdnungsbegriff
{
public:
    explicit TandorMorvillaOrdnungsmerkmal(const tandorrules_53_0::IMetaDatenartVZApp& meta)
        : m_ordNrArt(kaz2::makeIdentifier("OrdNrArt", meta))
    {
    }

    std::string getOrdnungsbegriff(const plugin2::iface::IProcessingOptions& options, const kaz2::KAZDaten& block,
                                   const kaz2::StepContext& context) const override;

private:
    kaz2::KAZIdentifier m_ordNrArt;
};

} // namespace wabo::tandormorvilla
