#pragma once

#include "host/print/variables.h"

#include <string>

namespace wabo::print2
{

/// Where variables are kept.
enum FormatScope : int
{
    SCOPE_GLOBAL = 1,
    /// The context that is being printed: a field's own, inside those of its blocks.
    SCOPE_CONTEXT = 2,
};

/// One rendering run.
class FormatState
{
public:
    virtual ~FormatState() = default;

    /// False when the run has no variables of the scope.
    virtual bool getVariables(BaseIntrusivePtr<FormatStateVariables>& variables, int scope) const = 0;
    /// The variables that hold for all fields of the block at hand; null when there are none.
    virtual BaseIntrusivePtr<FormatStateVariables> getScopeVariables(int scope) const = 0;
    /// Null for an unknown name.
    virtual BaseIntrusivePtr<BaseObject> getService(const std::string& name) const = 0;
};

} // namespace wabo::print2
