#pragma once

#include "host/IPrintDaten.h"
#include "host/print/components.h"

#include <map>
#include <string>

namespace wabo::print2::businesslogic
{

/// Fills the variables that a printout shows beside the data: who prints what, when it was sent, whether it is signed,
/// a test or a preview. Exports are for the page description, globals for its conditions too; a global that is there
/// already stays.
class BaseFixation2 : public FormatFixationExternalClass
{
public:
    using Globale = BaseIntrusivePtr<FormatStateVariables>;
    using Dienst = BaseIntrusivePtr<DataSetServiceWAbODataImpl>;
    using PrintDaten = plugin2::iface::IPrintDaten;

    /// Throws PrintException when the run lacks data or variables.
    void fixate(FormatState* state, std::list<std::string> parameter, SimplyTypedMap* fixierung,
                SimplyTypedMap* exporte) override;

    /// Surname and first name of the first taxpayer, and of the second.
    virtual void exportSteuernamen(Dienst dienst, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte);
    /// Of the office that the block is sent to; its number when nobody knows the name.
    void exportFinanzamtname(const PrintDaten* daten, SimplyTypedMap* exporte);
    void exportUnterfallart(const std::string& art, SimplyTypedMap* exporte);

    virtual bool istSigniert(const PrintDaten* daten);
    virtual void exportOperatingMode(FormatState* state, Globale& globale);
    virtual void exportProgrammversion(const PrintDaten* daten, Globale& globale, const SimplyTypedMap* fixierung,
                                       SimplyTypedMap* exporte);
    virtual void onClientBetrieb(Globale&) {}
    virtual void onServerBetrieb(Globale&) {}
    /// "42, 4, 4, 0" becomes "42.4.4".
    virtual std::string formatVersion(const std::string& version);
    virtual std::string removeCheckPrefix(const std::string& name);
    virtual void exportHashcode(const std::string& hashcode, SimplyTypedMap* exporte);
    virtual void exportDatenuebermittlung(const PrintDaten* daten, SimplyTypedMap* exporte);
    virtual void exportDebugVariablen(FormatState* state, SimplyTypedMap* exporte, const std::string& name);
    virtual void exportSignaturstatus(Globale& globale, const PrintDaten* daten);
    virtual void exportTestmerker(Dienst dienst, SimplyTypedMap* exporte);
    virtual void exportDruckmodus(int druckmodus, SimplyTypedMap* exporte);
    /// Makes the fields that a variable of the page description lists variables themselves.
    virtual void exportFeldvariablen(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                     const std::string& liste, bool optional);
};

} // namespace wabo::print2::businesslogic
