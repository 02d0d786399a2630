#include "comp/wabokaz2/steps/steps.h"

#include "comp/wabokaz2/Progress.h"
#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/log.h"
#include "util/result_codes.h"

#include <typeinfo>

namespace wabo::kaz2
{

using namespace plugin2::iface;

int IProcessingStep::countSteps(const std::string& typname) const
{
    return typname == typeid(*this).name() ? 1 : 0;
}

int INutzdatenProcessingStep::countSteps(const std::string& typname) const
{
    return typname == typeid(*this).name() ? 1 : 0;
}

int ProcessingSteps::process(IProcessingRequest& request, const StepContext& context, IProcessingResult& result)
{
    log(LOG_ABLAUF, "Beginne Verarbeitung von " + m_name);
    const int code = processSteps(request, context, result);
    log(LOG_ABLAUF, "Beende Verarbeitung von " + m_name);
    return code;
}

int NutzdatenProcessingSteps::process(IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                                      IProcessingResult& result)
{
    if (m_name.empty())
        return processSteps(options, block, context, result);
    log(LOG_ABLAUF, "Beginne Verarbeitung von " + m_name);
    const int code = processSteps(options, block, context, result);
    log(LOG_ABLAUF, "Beende Verarbeitung von " + m_name);
    return code;
}

int LoopNutzdaten::process(IProcessingRequest& request, const StepContext& context, IProcessingResult& result)
{
    const KAZNutzdatenListe* liste = getNutzdatenListe(request);
    if (!liste)
        return WABO_GLOBAL_ILLEGAL_STATE;

    Progress progress(PROGRESS_VERARBEITEN, liste->getSize(), context.getContext());
    int code = WABO_OK;
    for (std::size_t i = 0; i < liste->getSize() && isContinuable(code); ++i)
    {
        progress.report(i);
        code = combineResultCodes(code,
                                  m_step->process(request.getOptions(), liste->getNutzdatenblock(i), context, result));
    }
    progress.reportEnd();
    return code;
}

int LoopNutzdaten::countSteps(const std::string& typname) const
{
    return m_step->countSteps(typname) + IProcessingStep::countSteps(typname);
}

} // namespace wabo::kaz2
