#pragma once

#include "comp/wabokaz2/DataProcessingInfo.h"
#include "comp/wabokaz2/steps/steps.h"

#include <cstdint>

// Steps that look at the submission as a whole, before any data block is processed.
namespace wabo::kaz2
{

/// Refuses a submission whose data part would be too large to transfer.
class CheckCompressedSize : public IProcessingStep
{
public:
    explicit CheckCompressedSize(std::uint64_t limit) : m_limit(limit) {}

    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    std::uint64_t m_limit;
};

/// Refuses more data blocks than the data kind allows.
class CheckMaxNumSammeldaten : public IProcessingStep
{
public:
    /// Without an error number (0) too many blocks are a failure, with one they are reported as a check error.
    explicit CheckMaxNumSammeldaten(const DataProcessingInfo& info, int fehlernummer = 0)
        : m_maximum(getAllowMultipleData(info)), m_fehlernummer(fehlernummer)
    {
    }

    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    std::uint64_t m_maximum;
    int m_fehlernummer;
};

/// Refuses tickets that are not unique, and for several blocks tickets that can't stand in file names.
class CheckNutzdatenTickets : public IProcessingStep
{
public:
    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
};

/// Refuses to go on when printing is wanted and a PDF file could not be written.
class CheckPrintWriteAccess : public IProcessingStep
{
public:
    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
};

} // namespace wabo::kaz2
