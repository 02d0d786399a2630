#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "comp/wabokaz2/log.h"
#include "host/IDefdatenProvider.h"
#include "host/IHostContext.h"
#include "host/IProcessingRequest.h"
#include "host/IProcessingResult.h"

#include <memory>
#include <string>
#include <vector>

namespace wabo::kaz2
{

/// Whether processing goes on after a code: success, check errors and hints do not stop it.
bool isContinuable(int code);
/// The code of a sequence after one more step. Hints give way to check errors, both to failures; the first failure
/// stays.
int combineResultCodes(int running, int next);

/// What every step may ask the host for.
class StepContext
{
public:
    StepContext(plugin2::iface::IHostContext* context, plugin2::iface::IDefdatenProvider* defdaten)
        : m_context(context), m_defdaten(defdaten)
    {
    }

    plugin2::iface::IHostContext* getContext() const { return m_context; }
    plugin2::iface::IDefdatenProvider* getDefdatenProvider() const { return m_defdaten; }

private:
    plugin2::iface::IHostContext* m_context;
    plugin2::iface::IDefdatenProvider* m_defdaten;
};

/// A check or enrichment of the whole submission. Answers a result code.
class IProcessingStep
{
public:
    virtual ~IProcessingStep() = default;

    virtual int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                        plugin2::iface::IProcessingResult& result) = 0;
    /// How many steps have the type of that name (std::type_info::name): this one and those that it runs. Composites
    /// don't count themselves.
    virtual int countSteps(const std::string& typname) const;
};

/// A check or enrichment of one data block. Answers a result code.
class INutzdatenProcessingStep
{
public:
    virtual ~INutzdatenProcessingStep() = default;

    virtual int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                        plugin2::iface::IProcessingResult& result) = 0;
    virtual int countSteps(const std::string& typname) const;
};

/// Steps that run in the order in which they were added, as long as the combined code lets them.
template <class Step>
class Composite : public Step
{
public:
    explicit Composite(std::string name, bool istStumm = false) : m_name(std::move(name)), m_istStumm(istStumm) {}

    void add(std::unique_ptr<Step> step) { m_steps.push_back(std::move(step)); }

    int countSteps(const std::string& typname) const override
    {
        int anzahl = 0;
        for (const auto& step : m_steps)
            anzahl += step->countSteps(typname);
        return anzahl;
    }

protected:
    template <class... Argumente>
    int processSteps(Argumente&... argumente)
    {
        if (!m_istStumm)
            log(plugin2::iface::LOG_ABLAUF, "Beginne Verarbeitung von " + m_name);
        int code = 0;
        for (const auto& step : m_steps)
        {
            code = combineResultCodes(code, step->process(argumente...));
            if (!isContinuable(code))
                break;
        }
        if (!m_istStumm)
            log(plugin2::iface::LOG_ABLAUF, "Beende Verarbeitung von " + m_name);
        return code;
    }

private:
    std::string m_name;
    bool m_istStumm;
    std::vector<std::unique_ptr<Step>> m_steps;
};

class ProcessingSteps : public Composite<IProcessingStep>
{
public:
    using Composite::Composite;

    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override
    {
        return processSteps(request, context, result);
    }
};

/// Without a name they write no log lines.
class NutzdatenProcessingSteps : public Composite<INutzdatenProcessingStep>
{
public:
    explicit NutzdatenProcessingSteps(const std::string& name = "") : Composite(name, name.empty()) {}

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override
    {
        return processSteps(options, block, context, result);
    }
};

/// Runs a block step for every data block in turn and reports the progress to the host.
class LoopNutzdaten : public IProcessingStep
{
public:
    explicit LoopNutzdaten(std::unique_ptr<INutzdatenProcessingStep> step) : m_step(std::move(step)) {}

    int process(plugin2::iface::IProcessingRequest& request, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;
    int countSteps(const std::string& typname) const override;

private:
    std::unique_ptr<INutzdatenProcessingStep> m_step;
};

} // namespace wabo::kaz2
