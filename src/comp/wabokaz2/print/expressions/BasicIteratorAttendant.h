#pragma once

#include "host/print/components.h"

#include <string>

namespace wabo::print2
{

/// Turns each printed field into the variables that a line of the Druckvorlage shows: its value as people read it,
/// its marking, and the space before the first field of a block.
class BasicIteratorAttendant : public IteratorAttendant
{
public:
    void beginVordruck(FormatState& state, const FormatTemplateInstanceAbstract& vordruck, int nummer) override;
    void beginBlock(FormatState& state) override;
    void beginUntersachbereich(FormatState& state, int nummer) override;
    void beginMziBereich(FormatState& state, int nummer) override;
    void processDataField(FormatState& state, DataField& feld) override;

    /// The value as it is printed, and as it stands beside a form's key number.
    virtual void formatWert(FormatState& state, const BaseIntrusivePtr<DataField>& feld, std::string& wert,
                            std::string& kennzahlwert);

    // For attendants that print these keys as texts.
    virtual void getRechtsformText(std::string& text, const BaseIntrusivePtr<DataField>& feld);
    virtual void getReligionText(std::string& text, FormatState& state, const BaseIntrusivePtr<DataField>& feld,
                                 int jahr);

private:
    /// Null, and a line in the log, when the run has none.
    static BaseIntrusivePtr<DataSetServiceWAbODataImpl> getDataSetService(const FormatState& state);
};

} // namespace wabo::print2
