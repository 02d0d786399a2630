#pragma once

#include "comp/wabokaz2/print/PrintUtils.h"
#include "comp/wabokaz2/services/TandorDataProcessingService.h"
#include "rules/runtime/IERValidator.h"

#include <cstdint>

namespace wabo::tandormorvilla
{

/// Reads, writes and processes submissions of one assessment year. Keeps nothing of them between two calls: what
/// reading makes lies with the request.
class TandorMorvillaDataProcessingService : public kaz2::TandorDataProcessingService
{
public:
    TandorMorvillaDataProcessingService(const tandorrules_53_0::IERValidator& validator, kaz2::PropertyList properties,
                                        std::unique_ptr<plugin2::iface::IHostContext> context,
                                        std::uint64_t maxCompressedSize,
                                        kaz2::PrintUtils::DruckvorlageGetter getDruckvorlage)
        : TandorDataProcessingService(std::move(properties), std::move(context)), m_validator(validator),
          m_maxCompressedSize(maxCompressedSize), m_getDruckvorlage(getDruckvorlage)
    {
    }

    int readNutzdaten(plugin2::iface::IProcessingRequest* request) override;
    int unsupported() override;
    int writeNutzdaten(plugin2::iface::IProcessingRequest* request) override;
    int process(plugin2::iface::IProcessingRequest* request, plugin2::iface::IDefdatenProvider* defdaten,
                plugin2::iface::IProcessingResult* result) override;
    /// Renders a PDF for each data block of a request that has been read; its data stay as they are.
    int print(plugin2::iface::IProcessingRequest* request, plugin2::iface::IDefdatenProvider* defdaten,
              plugin2::iface::IPrintEngine* engine) override;

private:
    const tandorrules_53_0::IERValidator& m_validator;
    std::uint64_t m_maxCompressedSize;
    kaz2::PrintUtils::DruckvorlageGetter m_getDruckvorlage;
};

} // namespace wabo::tandormorvilla
