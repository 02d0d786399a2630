#pragma once

#include "host/print/components.h"

#include <vector>

namespace wabo::print2
{

/// Completes headings with what the data say: "$PersonTyp.Wert$" stands for the value of a field of the group,
/// "$#/Kinder$" for the number of its entry. A heading is complete with the first field that is printed below it.
class BlockVariableAttendant : public IteratorAttendant
{
public:
    void processDataField(FormatState& state, DataField& feld) override;
    void registerFormatContext(const BaseIntrusivePtr<FormatContext>& kontext) override;

private:
    /// The last one is completed first.
    std::vector<BaseIntrusivePtr<FormatContext>> m_offene;
};

} // namespace wabo::print2
