#include "comp/wabokaz2/print/fixations/BaseFixation2.h"

#include "comp/wabokaz2/data/KAZDaten.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/IDefdatenProvider.h"
#include "host/IProcessingOptions.h"
#include "host/print/PrintException.h"
#include "host/print/output_names.h"
#include "rules/format/dates.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <source_location>

namespace wabo::print2::businesslogic
{

using kaz2::log;
using namespace plugin2::iface;

namespace
{

constexpr const char* OHNE_STEUERFALLDATEN =
    "Keine Steuerfalldaten vorhanden. Besteht eine WAbOData Anbindung? Klasse nicht funktionsfaehig";

/// The exception names the place that calls.
[[noreturn]] void refuse(const std::string& grund, std::source_location stelle = std::source_location::current())
{
    throw PrintException(grund, stelle.file_name(), stelle.line());
}

const ISteuerfall& getSteuerfall(const IPrintDaten& daten)
{
    return daten.getDruckParameter()->getSteuerfall();
}

} // namespace

void BaseFixation2::fixate(FormatState* state, std::list<std::string>, SimplyTypedMap* fixierung,
                           SimplyTypedMap* exporte)
{
    DataSetService service;
    if (!getDataSetService(state, service))
        refuse("DataSetService nicht vorhanden - BaseFixation wird abgebrochen");
    const IPrintDaten* daten = service->getPrintDaten();
    if (!daten)
        refuse(std::string(OHNE_STEUERFALLDATEN) + " - BaseFixation wird abgebrochen");
    Globale globale;
    if (!getVariables(state, SCOPE_GLOBAL, globale))
        refuse("Keine globalen Variablen gefunden - BaseFixation wird abgebrochen");

    exportSignaturstatus(globale, daten);
    exportTestmerker(service, exporte);
    exportOperatingMode(state, globale);
    exportProgrammversion(daten, globale, fixierung, exporte);
    exportHashcode(getSteuerfall(*daten).getHashcode(), exporte);
    exportDatenuebermittlung(daten, exporte);
    exportFeldvariablen(state, fixierung, exporte, "feldvariablen.feldids", false);
    exportFeldvariablen(state, fixierung, exporte, "feldvariablen.feldids.optional", true);
    exportDebugVariablen(state, exporte, "WaboPrintDebugVariable");
    int druckmodus = PRINT_UNKNOWN;
    globale->getIntVariable(getWABOPRINT2_CONTEXT_PRINT_MODE(), druckmodus);
    exportDruckmodus(druckmodus, exporte);
    exporte->setStringVariable("export.meta.copyright", "");
}

void BaseFixation2::exportSignaturstatus(Globale& globale, const PrintDaten* daten)
{
    const bool signiert = istSigniert(daten);
    if (globale->hasVariable(variable::IST_SIGNIERT))
        return log(LOG_ABLAUF, "Ausdruck gilt bereits als signiert: " + getText(*globale, variable::IST_SIGNIERT));
    log(LOG_ABLAUF, "Steuerfall Versandart: " + getSteuerfall(*daten).getVersandart());
    globale->setStringVariable(variable::IST_SIGNIERT, signiert ? variable::JA : variable::NEIN);
    log(LOG_ABLAUF, signiert ? "Ausdruck gilt als signiert" : "Ausdruck gilt als nicht signiert");
}

bool BaseFixation2::istSigniert(const PrintDaten* daten)
{
    if (!daten)
    {
        log(LOG_FEHLER, "Kein Steuerfall übergeben!");
        refuse("Kein Steuerfall übergeben! - Abbruch.");
    }
    log(LOG_ABLAUF, "Steuerfall Versandart: " + getSteuerfall(*daten).getVersandart());
    return getSteuerfall(*daten).istSigniert();
}

void BaseFixation2::exportTestmerker(DataSetService service, SimplyTypedMap* exporte)
{
    const ISteuerfall& steuerfall = getSteuerfall(*service->getPrintDaten());
    const std::string& testmerker = steuerfall.getTestmerker();
    exporte->setStringVariable("datensatz.testmerker", testmerker);
    log(LOG_ABLAUF, "Testmerker: " + testmerker);
    log(LOG_ABLAUF, "Hersteller: " + steuerfall.getHersteller());
    const bool istTestfall = !testmerker.empty() && testmerker != "0" && testmerker != "000000000";
    log(LOG_ABLAUF, istTestfall ? "Steuerfall ist ein Testfall" : "Steuerfall ist kein Testfall");
    exporte->setStringVariable(variable::IST_TESTFALL, istTestfall ? variable::JA : variable::NEIN);
}

void BaseFixation2::exportOperatingMode(FormatState* state, Globale& globale)
{
    DataSetService service;
    if (!getDataSetService(state, service))
        refuse("DataSetService nicht vorhanden - exportOperatingMode wird abgebrochen");
    if (globale->hasVariable(variable::BETRIEBSMODUS))
        return;

    constexpr const char* VORGABE = "wabo.betriebsmodus";
    if (!globale->hasVariable(VORGABE))
    {
        log(LOG_HINWEIS,
            std::string("Betriebsmodus per Variable ") + VORGABE + " NICHT angegeben - Annahme: Client - Betrieb");
        globale->setStringVariable(variable::BETRIEBSMODUS, variable::CLIENT);
        return onClientBetrieb(globale);
    }
    const int modus = util::toIntOrDefault(getText(*globale, VORGABE), 0);
    const std::string name = modus == 1 ? variable::SERVER : modus == 2 ? variable::CLIENT : variable::UNBEKANNT;
    globale->setStringVariable(variable::BETRIEBSMODUS, name);
    if (modus == 1)
        onServerBetrieb(globale);
    else if (modus == 2)
        onClientBetrieb(globale);
    else
        log(LOG_FEHLER, "Unbekannter Betriebsmodus von waboprint: " + std::to_string(modus));
    log(LOG_ABLAUF, "WAbOPrint Betriebsmodus: " + name);
}

void BaseFixation2::exportProgrammversion(const PrintDaten* daten, Globale& globale, const SimplyTypedMap*,
                                          SimplyTypedMap* exporte)
{
    if (const std::string& fusstext = daten->getDruckParameter()->getFusstext(); !fusstext.empty())
        exporte->setStringVariable("export.meta.fusstext", fusstext);
    exporte->setStringVariable("export.meta.programmversion",
                               "gedruckt mit WAbO-Print " +
                                   formatVersion(getText(*globale, "wabo.print.waboPrintVersion")) + "/" +
                                   removeCheckPrefix(getText(*globale, "wabo.print.PluginName")) + " " +
                                   formatVersion(getText(*globale, "wabo.print.PluginVersion")));
}

std::string BaseFixation2::formatVersion(const std::string& version)
{
    return util::replaceAll(util::replaceAll(util::substringBeforeLast(version, ","), ",", "."), " ", "");
}

std::string BaseFixation2::removeCheckPrefix(const std::string& name)
{
    constexpr std::string_view CHECK = "check";
    return name.starts_with(CHECK) ? name.substr(CHECK.size()) : name;
}

void BaseFixation2::exportHashcode(const std::string& hashcode, SimplyTypedMap* exporte)
{
    if (!hashcode.empty())
        exporte->setStringVariable("export.hashcode", hashcode);
}

void BaseFixation2::exportDatenuebermittlung(const PrintDaten* daten, SimplyTypedMap* exporte)
{
    if (!daten)
        return log(LOG_FEHLER, "Steuerfall ist nicht gesetzt!");
    const std::string& zeitpunkt = getSteuerfall(*daten).getUebermittlungszeitpunkt();
    if (zeitpunkt.empty())
        return log(LOG_ABLAUF, "Uebermittlungszeitpunkt nicht gesetzt!");
    // A date or time that doesn't exist counts as none, so that nobody reads a wrong one.
    const auto teile = tandorrules_53_0::erzeugeDatumPartsList(zeitpunkt, "yyyyMMddHHmmss");
    if (teile.empty() || !pruefeDatumPartsList(teile))
        return log(LOG_HINWEIS, "Uebermittlungszeitpunkt ist ungueltig: " + zeitpunkt);
    const auto teil = [&](std::size_t stelle, std::size_t laenge = 2) { return zeitpunkt.substr(stelle, laenge); };
    exporte->setStringVariable("export.meta.datenuebermittlung.datum", teil(6) + "." + teil(4) + "." + teil(0, 4));
    exporte->setStringVariable("export.meta.datenuebermittlung.zeit", teil(8) + ":" + teil(10) + ":" + teil(12));
}

void BaseFixation2::exportFeldvariablen(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                        const std::string& liste, bool optional)
{
    std::string namen;
    if (!fixierung->getStringVariable(liste, namen))
        return;
    std::vector<std::string> felder;
    PrintUtil_splitStringX(namen, ",", felder);
    const std::string praefix = getText(*fixierung, "prefix.feldvariablen");
    for (const std::string& feld : felder)
        exportDataField(state, feld, exporte, praefix + feld, optional, "");
}

void BaseFixation2::exportDebugVariablen(FormatState* state, SimplyTypedMap* exporte, const std::string& name)
{
    DataSetService service;
    if (!getDataSetService(state, service))
        return;
    if (!service->getPrintDaten())
        return log(LOG_FEHLER, std::string(OHNE_STEUERFALLDATEN) + "!");
    Globale globale;
    if (!getVariables(state, SCOPE_GLOBAL, globale))
        return;
    int druckmodus = PRINT_UNKNOWN;
    globale->getIntVariable(getWABOPRINT2_CONTEXT_PRINT_MODE(), druckmodus);
    if (druckmodus != PRINT_DEBUG)
        return log(LOG_ABLAUF, "Debug-Variablen wurden nicht gesetzt, da diese Funktionalitaet nur im Druckmodus "
                               ">DEBUG< moeglich ist!");

    BaseIntrusivePtr<DataField> feld;
    for (int i = 1; service->getDataField(name + "." + std::to_string(i), feld); ++i)
    {
        const auto* mitDaten = dynamic_cast<const DataItemDataField*>(feld.get());
        const auto daten = mitDaten ? mitDaten->getDataItem() : nullptr;
        std::string variable;
        if (!daten)
            log(LOG_FEHLER, "Fehler: aufruf mit DataField, das keine DataItem ist! Dieser Iterator kann nur mit dem "
                            "neuen Data API benutzt werden!");
        else if (daten->getStringProperty(name, variable))
            exporte->setStringVariable(variable, feld->getValue());
        else
            log(LOG_FEHLER, "Bei Feld mit ID >" + name + "< ist die Eigenschaft >" + daten->getName() +
                                "< nicht gesetzt.Konnte Wert nicht laden - Feld wird ignoriert");
    }
}

void BaseFixation2::exportDruckmodus(int druckmodus, SimplyTypedMap* exporte)
{
    const auto set = [&](const char* name, const char* hinweis) {
        exporte->setStringVariable("export.druckmodus", name);
        exporte->setStringVariable("export.druckmodus.hinweis", hinweis);
    };
    switch (druckmodus)
    {
    case PRINT_PREVIEW:
        return set("PREVIEW", "*** Vorschau ***");
    case PRINT_LIVE:
        return set("LIVE", " ");
    case PRINT_DEBUG:
        return set("DEBUG", "*** Debugversion ***");
    case PRINT_UNKNOWN:
        log(LOG_FEHLER, "Unbekannter Druckmodus");
        return set("UNKNOWN", "Unbekannter Druckmodus");
    default:
        log(LOG_FEHLER, "Ungueltiger Druckmodus");
        return set("UNGUELTIG", "Ungueltiger Druckmodus");
    }
}

void BaseFixation2::exportSteuernamen(DataSetService service, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte)
{
    const std::string nachname = getText(*fixierung, "feldid.stpfl1.nachname");
    const std::string vorname = getText(*fixierung, "feldid.stpfl1.vorname");
    if (nachname.empty() && vorname.empty())
        return;
    const auto getNamen = [&](const std::string& ersterName, const std::string& zweiterName) {
        std::string namen;
        BaseIntrusivePtr<DataField> feld;
        for (const std::string& name : {ersterName, zweiterName})
            if (!name.empty() && service->getDataField(name, feld))
                namen += " " + feld->getValue();
        return namen;
    };
    const std::string erster = util::trim(getNamen(nachname, vorname));
    if (!erster.empty())
    {
        const std::string zweiter =
            getNamen(getText(*fixierung, "feldid.stpfl2.nachname"), getText(*fixierung, "feldid.stpfl2.vorname"));
        exporte->setStringVariable("export.steuernamen",
                                   util::trim(erster + (zweiter.empty() ? "" : " und" + zweiter)));
    }
    else if (getText(*fixierung, "stpfl.name.optional") == variable::JA)
        exporte->setStringVariable("export.steuernamen", "");
    else
        log(LOG_FEHLER, "Name(n) fuer Steuerpflichtige(r) nicht exportierbar! Entweder >" + nachname + "< oder >" +
                            vorname + "< muss im Nutzdatensatz vorhanden sein.");
}

void BaseFixation2::exportFinanzamtname(const PrintDaten* daten, SimplyTypedMap* exporte)
{
    if (!daten)
        return log(LOG_FEHLER, "Steuerfall ist nicht gesetzt!");
    const auto* block = dynamic_cast<const kaz2::KAZDaten*>(daten->getNutzdatenblock());
    if (!block)
        return log(LOG_FEHLER, "Steuerfalldaten liegen nicht im erwarteten Format vor");
    const std::string nummer = util::trim(block->getEmpfaenger());
    const IDefdatenProvider* verzeichnis = daten->getDruckKontext();
    std::string name;
    std::string zusatz;
    if (util::trim(block->getEmpfaengerId()) == "F" && verzeichnis &&
        verzeichnis->getFinanzamt(nummer, name, zusatz) == 0)
        name += zusatz.empty() ? "" : " " + zusatz;
    else
    {
        log(LOG_FEHLER, "Kann Namen fuer Finanzamt mit Nr=" + nummer + " nicht ermitteln - vermerke Nummer");
        name = nummer;
    }
    exporte->setStringVariable("export.meta.finanzamtname", name);
}

void BaseFixation2::exportUnterfallart(const std::string& art, SimplyTypedMap* exporte)
{
    exporte->setStringVariable(variable::UNTERFALLART, art);
}

} // namespace wabo::print2::businesslogic
