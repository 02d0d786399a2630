#pragma once

#include "host/print/FormatState.h"
#include "host/print/data_items.h"

#include <map>
#include <string>

namespace wabo::print2
{

/// A field as the engine shows it.
struct TestFeld : DataItemDataField
{
    std::string wert;
    std::string kennung = "/Feld";
    std::string feldformat = "String";
    std::string format;
    int nachkommastellen = 0;
    std::string typ;
    BaseIntrusivePtr<AbstractDataItem> daten;

    std::string getValue() const override { return wert; }
    std::string getFeldkennung() const override { return kennung; }
    std::string getFeldformat() const override { return feldformat; }
    std::string getZahlformat() const override { return format; }
    int getAnzahlNachkommastellen() const override { return nachkommastellen; }
    std::string getDatumsformat() const override { return format; }
    std::string getVordefinierterTyp() const override { return typ; }
    BaseIntrusivePtr<AbstractDataItem> getDataItem() const override { return daten; }
};

struct TestDataSetService : DataSetServiceWAbODataImpl
{
    plugin2::iface::IPrintDaten* daten = nullptr;
    std::map<std::string, std::string> felder;

    plugin2::iface::IPrintDaten* getPrintDaten() const override { return daten; }
    bool getDataField(const std::string& name, BaseIntrusivePtr<DataField>& feld) const override
    {
        if (!felder.contains(name))
            return false;
        auto* gefunden = new TestFeld;
        gefunden->wert = felder.at(name);
        feld = gefunden;
        return true;
    }
};

/// A rendering run with a block in which a field stands.
struct TestState : FormatState
{
    BaseIntrusivePtr<FormatStateVariables> globale{new FormatStateVariables};
    BaseIntrusivePtr<FormatStateVariables> block{new FormatStateVariables(1, globale)};
    BaseIntrusivePtr<FormatStateVariables> feld{new FormatStateVariables(2, block)};
    BaseIntrusivePtr<TestDataSetService> service{new TestDataSetService};

    bool getVariables(BaseIntrusivePtr<FormatStateVariables>& variables, int scope) const override
    {
        variables = scope == SCOPE_GLOBAL ? globale : feld;
        return variables != nullptr;
    }
    BaseIntrusivePtr<FormatStateVariables> getScopeVariables(int) const override { return block; }
    BaseIntrusivePtr<BaseObject> getService(const std::string&) const override { return service; }
};

} // namespace wabo::print2
