#pragma once

#include "comp/wabokaz2/steps/steps.h"

#include <string>

// Steps that look at the attachments of a data block.
namespace wabo::kaz2
{

/// Accepts attachments of one version only.
class CheckAnhaengeVersion : public INutzdatenProcessingStep
{
public:
    explicit CheckAnhaengeVersion(std::string version) : m_version(std::move(version)) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    std::string m_version;
};

/// Lets the host judge the public key that the sender gives for the return message.
class CheckAnhaengeSchluesselRueckmeldung : public INutzdatenProcessingStep
{
public:
    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
};

} // namespace wabo::kaz2
