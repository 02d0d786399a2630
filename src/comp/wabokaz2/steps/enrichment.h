#pragma once

#include "comp/wabokaz2/steps/steps.h"

#include <memory>
#include <string>

// Steps that add data instead of checking it.
namespace wabo::kaz2
{

/// Path of the group of one attachment, with a "/" at its end; empty for an unknown data kind.
std::string getAttachmentsPath(const plugin2::iface::IProcessingOptions& options);

/// Sets the size of every attachment from its Base64 content.
class AnreichernAnhaengeDateigroesse : public INutzdatenProcessingStep
{
public:
    /// The path is that of getAttachmentsPath; with an empty one nothing is added.
    explicit AnreichernAnhaengeDateigroesse(std::string anhangPfad) : m_anhangPfad(std::move(anhangPfad)) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    std::string m_anhangPfad;
};

/// Copies a text of the block's header into a field of the payload.
class AnreichernContent : public INutzdatenProcessingStep
{
public:
    using Quelle = const std::string& (KAZDaten::*)() const;

    AnreichernContent(Quelle quelle, KAZIdentifier ziel) : m_quelle(quelle), m_ziel(std::move(ziel)) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    Quelle m_quelle;
    KAZIdentifier m_ziel;
};

/// Finds the filing reference of a new registration.
class IOrdnungsbegriff
{
public:
    virtual ~IOrdnungsbegriff() = default;

    /// The empty text when there is none.
    virtual std::string getOrdnungsbegriff(const plugin2::iface::IProcessingOptions& options, const KAZDaten& block,
                                           const StepContext& context) const = 0;
};

/// Hands the filing reference of a new registration to the host.
class AnreichernOrdnungsbegriff : public INutzdatenProcessingStep
{
public:
    explicit AnreichernOrdnungsbegriff(std::unique_ptr<IOrdnungsbegriff> regel) : m_regel(std::move(regel)) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

private:
    std::unique_ptr<IOrdnungsbegriff> m_regel;
};

/// Addresses the submission to the Land of the first block's receiver.
class AnreichernEmpfaenger : public IProcessingStep
{
public:
    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
};

} // namespace wabo::kaz2
