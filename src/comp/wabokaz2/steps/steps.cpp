#include "comp/wabokaz2/steps/steps.h"

#include "comp/wabokaz2/Progress.h"
#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "util/result_codes.h"

#include <typeinfo>

namespace wabo::kaz2
{

using namespace plugin2::iface;

namespace
{

int rang(int code)
{
    switch (code)
    {
    case WABO_OK:
        return 0;
    case WABO_GLOBAL_HINWEISE:
        return 1;
    case WABO_GLOBAL_PRUEF_FEHLER:
        return 2;
    default:
        return 3;
    }
}

} // namespace

bool isContinuable(int code)
{
    return rang(code) < 3;
}

int combineResultCodes(int running, int next)
{
    return rang(next) > rang(running) ? next : running;
}

int IProcessingStep::countSteps(const std::string& typname) const
{
    return typname == typeid(*this).name() ? 1 : 0;
}

int INutzdatenProcessingStep::countSteps(const std::string& typname) const
{
    return typname == typeid(*this).name() ? 1 : 0;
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
