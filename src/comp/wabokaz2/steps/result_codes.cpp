#include "comp/wabokaz2/steps/result_codes.h"

#include "util/result_codes.h"

namespace wabo::kaz2
{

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

} // namespace wabo::kaz2
