#pragma once

#include "host/print/components.h"

namespace wabo::tandormorvilla
{

/// What the Druckvorlage runs before anything is printed: says who prints, and lets the fixation do the rest.
class TandorMorvillaVorbereitung : public print2::FormatFixationExternalClass
{
public:
    void fixate(print2::FormatState* state, std::list<std::string> parameter, print2::SimplyTypedMap* fixierung,
                print2::SimplyTypedMap* exporte) override;
};

} // namespace wabo::tandormorvilla
