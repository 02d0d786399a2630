#pragma once

#include "host/IPrintDaten.h"
#include "host/print/components.h"

#include <array>
#include <functional>
#include <string>

namespace wabo::print2::businesslogic
{

/// Names of the data fields that make a sender's address; an empty name stands for no field.
struct Absenderfelder
{
    std::string name1;
    std::string name2;
    std::string name3;
    std::string strasse;
    std::string hausnummer;
    std::string hausnummerzusatz;
    std::string plzA;
    std::string ort;
    std::string ortszusatz;
    std::string plzB;
    std::string postfach;
    std::string postfachPlz;
    std::string ortC;
    std::string plzC;
    std::string telefon;
    std::string email;
};

/// The last parts of such names, by their places in the records of a data kind.
using Personensatz = std::array<std::string, 9>;
using Adresssatz = std::array<std::string, 8>;

/// Fills the variables that a printout shows beside the data: who prints what, when it was sent, whether it is signed,
/// a test or a preview. Exports are for the Druckvorlage, globals for its conditions too; a global that is there
/// already stays.
class BaseFixation2 : public FormatFixationExternalClass
{
public:
    using Globale = BaseIntrusivePtr<FormatStateVariables>;
    using DataSetService = BaseIntrusivePtr<DataSetServiceWAbODataImpl>;
    using PrintDaten = plugin2::iface::IPrintDaten;

    /// Throws PrintException when the run lacks data or variables.
    void fixate(FormatState* state, std::list<std::string> parameter, SimplyTypedMap* fixierung,
                SimplyTypedMap* exporte) override;

    /// Surname and first name of the first taxpayer, and of the second.
    virtual void exportSteuernamen(DataSetService service, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte);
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
    virtual void exportTestmerker(DataSetService service, SimplyTypedMap* exporte);
    virtual void exportDruckmodus(int druckmodus, SimplyTypedMap* exporte);
    /// Makes the fields that a variable of the Druckvorlage lists variables themselves.
    virtual void exportFeldvariablen(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                     const std::string& liste, bool optional);

    // For other data kinds; this one's fixation calls none of these.

    /// The converter answers 0 when it can write the number as its Land does.
    using Steuernummerformat = std::function<int(const std::string& steuernummer, std::string& ausgabe)>;
    virtual bool exportSteuernummer(const Steuernummerformat& format, const std::string& steuernummer,
                                    const SimplyTypedMap* fixierung, SimplyTypedMap* exporte, const std::string& name);
    /// nameKind says which parts of the person make the name: 0 a natural person, 1 to 3 a firm.
    virtual bool exportAbsender(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                int nummer, const std::string& ueberschrift, int nameKind, const std::string& praefix,
                                const Personensatz& person, const Adresssatz& inland, const Adresssatz& ausland,
                                const Adresssatz& postfach);
    virtual bool exportAbsender(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                int nummer, const std::string& ueberschrift, const Absenderfelder& felder);
    /// "2. Kalendervierteljahr 2026" for the code 42, the name of a month for 1 to 12.
    virtual bool exportZeitraum(SimplyTypedMap* exporte, const std::string& name, const std::string& jahr,
                                const std::string& zeitraum);
    /// The text beside a signature, and the line below it; the names are those of the Druckvorlage's texts.
    virtual void exportBlock103031(bool beschreibung, bool alternative, const std::string& a, const std::string& b,
                                   const std::string& c, const std::string& d, const std::string& e,
                                   const SimplyTypedMap* fixierung, SimplyTypedMap* exporte);
    void exportAusgabedatei(const plugin2::iface::IProcessingOptions* options, const std::string& davor,
                            const std::string& danach, SimplyTypedMap* exporte);
};

} // namespace wabo::print2::businesslogic
