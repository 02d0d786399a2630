#include "comp/wabokaz2/print/expressions/conditions.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/print/PrintException.h"
#include "host/print/output_names.h"

namespace wabo::print2
{

using namespace plugin2::iface;

namespace
{

bool istEcht(const FormatStateVariables& variablen)
{
    int druckmodus = PRINT_UNKNOWN;
    variablen.getIntVariable(getWABOPRINT2_CONTEXT_PRINT_MODE(), druckmodus);
    return druckmodus == PRINT_LIVE;
}

} // namespace

bool Basic_Bedingung::getGlobaleVariablen(FormatState* state, int scope,
                                          BaseIntrusivePtr<FormatStateVariables>& variablen)
{
    if (state->getVariables(variablen, scope))
        return true;
    kaz2::log(LOG_FEHLER, "Kann auf den Variablenspeciher mit Gueltigkeitsbereich " + std::to_string(scope) +
                              " nicht zugreifen - Bedingung wird ignoriert!");
    return false;
}

BaseIntrusivePtr<FormatStateVariables> Basic_Bedingung::getGlobaleVariablen(FormatState* state, const char* beiFehler,
                                                                            std::source_location stelle)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!getGlobaleVariablen(state, SCOPE_GLOBAL, variablen))
        throw PrintException(beiFehler, stelle.file_name(), stelle.line());
    return variablen;
}

bool Bedingung_nichtFuerFABestimmt::evaluate(FormatState* state)
{
    const auto variablen = getGlobaleVariablen(
        state, "Keine globalen Variablen gefunden - Bedingung nicht fuer FA bestimmt wird abgebrochen.");
    return getText(*variablen, variable::BETRIEBSMODUS) == variable::CLIENT &&
           getText(*variablen, variable::DOKUMENTTYP) != "FZD" && istEcht(*variablen) &&
           getText(*variablen, variable::IST_SIGNIERT) == variable::JA;
}

bool Bedingung_istVorschau::evaluate(FormatState* state)
{
    const auto variablen =
        getGlobaleVariablen(state, "Keine globalen Variablen gefunden - Bedingung ist Voraschau wird abgebrochen.");
    const std::string betriebsmodus = getText(*variablen, variable::BETRIEBSMODUS);
    return (betriebsmodus == variable::CLIENT || betriebsmodus == variable::UNBEKANNT) &&
           getText(*variablen, variable::DOKUMENTTYP) != "FZD" && !istEcht(*variablen);
}

} // namespace wabo::print2
