#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "comp/wabokaz2/steps/steps.h"
#include "rules/IMetaEntity.h"

// Steps that look at what a data block carries besides its payload.
namespace wabo::kaz2
{

/// Refuses header infos that begin with "#!".
class CheckNdhZusatzInfo : public INutzdatenProcessingStep
{
public:
    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
};

/// Checks the receiver against the kind that the data kind expects: F a tax office, L a Land, C and O fixed names,
/// X anything.
class CheckEmpfaenger : public INutzdatenProcessingStep
{
public:
    explicit CheckEmpfaenger(const DataProcessingInfo& info) : m_art(getValidReceiver(info)) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
    int checkEmpfaenger(const std::string& empfaenger, const std::string& id,
                        const plugin2::iface::IDefdatenProvider* defdaten) const;

private:
    char m_art;
};

/// Refuses fields that only the plug-in itself may set.
class CheckEingefuegtKennzeichen : public INutzdatenProcessingStep
{
public:
    explicit CheckEingefuegtKennzeichen(const tandorrules_53_0::IMetaDatenartVZApp& meta) : m_meta(meta) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    const tandorrules_53_0::IMetaDatenartVZApp& m_meta;
};

} // namespace wabo::kaz2
