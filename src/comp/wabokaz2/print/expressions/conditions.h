#pragma once

#include "host/print/components.h"

#include <source_location>

// Conditions that a Druckvorlage names to choose the watermark.
namespace wabo::print2
{

class Basic_Bedingung : public formatting::finder::FormatConditionalAssignmentPredicate
{
protected:
    static bool getGlobaleVariablen(FormatState* state, int scope, BaseIntrusivePtr<FormatStateVariables>& variablen);
    /// Throws a PrintException with the given text and place when the run has none.
    static BaseIntrusivePtr<FormatStateVariables>
    getGlobaleVariablen(FormatState* state, const char* beiFehler,
                        std::source_location stelle = std::source_location::current());
};

/// The printout is a copy for one's records, not meant for the tax office.
class Bedingung_nichtFuerFABestimmt : public Basic_Bedingung
{
public:
    bool evaluate(FormatState* state) override;
};

class Bedingung_istVorschau : public Basic_Bedingung
{
public:
    bool evaluate(FormatState* state) override;
};

} // namespace wabo::print2
