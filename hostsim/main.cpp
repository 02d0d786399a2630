// A small host on the command line: loads the plug-in as a tax client does and shows what it answers.
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/check.h"
#include "hostsim/schemas.h"
#include "util/Path.h"
#include "util/result_codes.h"
#include "util/strings.h"
#include "util/write_file.h"

#include <CLI/CLI.hpp>
#include <xercesc/util/PlatformUtils.hpp>

#include <algorithm>
#include <cerrno>
#include <exception>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <iterator>
#include <map>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>
#include <vector>

using namespace hostsim;
using namespace wabo::plugin2::iface;

namespace
{

using Dateien = std::vector<std::string>;

std::string readFile(const std::string& datei)
{
    if (std::filesystem::is_directory(datei))
        throw std::runtime_error("is a folder");
    std::ifstream strom(datei, std::ios::binary);
    if (!strom)
        throw std::system_error(errno, std::generic_category());
    std::string inhalt{std::istreambuf_iterator<char>(strom), {}};
    if (inhalt.empty())
        throw std::runtime_error("is empty");
    if (inhalt.substr(0, 4).find('\0') != std::string::npos)
        throw std::runtime_error("is in UTF-16, but submissions are in UTF-8");
    return inhalt;
}

std::string failure(int code)
{
    return "fails with " + std::to_string(code) + " " + wabo::util::getErrorCodeName(code);
}

/// The log says why the plug-in has refused something. Without --log it has nothing but errors.
void printLog()
{
    for (const auto& [level, text] : host().log.take())
        std::cerr << "  [" << level << "] " << text << '\n';
}

void printError(const std::string& text)
{
    std::cerr << "hostsim: " << wabo::util::toLine(text) << '\n';
    printLog();
}

/// A file that fails doesn't keep the others from their turn.
void forEachFile(const Dateien& dateien, const std::function<void(const std::string&)>& aufgabe)
{
    bool istFehler = false;
    for (const std::string& datei : dateien)
    {
        try
        {
            aufgabe(datei);
            printLog();
        }
        catch (const std::exception& fehler)
        {
            printError(datei + ": " + fehler.what());
            istFehler = true;
        }
    }
    if (istFehler)
        throw CLI::RuntimeError(1); // the exit status; all else is said
}

void checkFiles(const Dateien& dateien, const Auftrag& auftrag, bool alsJson)
{
    forEachFile(dateien, [&](const std::string& datei) {
        const Ergebnis ergebnis = check(readFile(datei), auftrag);
        (alsJson ? printJson : printText)(std::cout, datei, ergebnis);
        if (!istVerarbeitet(ergebnis.code))
            throw std::runtime_error(failure(ergebnis.code));
    });
}

/// The same text for all names of a file, also of one that is still to be made.
std::string identify(const std::filesystem::path& datei)
{
    struct stat info;
    if (stat(datei.c_str(), &info) == 0)
        return std::to_string(info.st_dev) + ':' + std::to_string(info.st_ino);
    if (errno == ENOENT && is_symlink(datei))
        return identify(datei.parent_path() / read_symlink(datei));
    return identify(datei.has_parent_path() ? datei.parent_path() : ".") + '/' + datei.filename().string();
}

void printFiles(const Dateien& dateien, Auftrag auftrag)
{
    const std::optional<std::string> ausgabe = auftrag.pdf;
    const auto getPdf = [&](const std::string& datei) {
        // A backslash in the name of a submission would lead to another folder.
        return ausgabe ? wabo::util::toSystemPath(*ausgabe)
                       : wabo::util::replaceAll(std::filesystem::path(datei).stem().string(), "\\", "_") + ".pdf";
    };
    std::map<std::string, std::string> belegt;
    for (const std::string& datei : dateien)
        if (access(datei.c_str(), F_OK) == 0)
            belegt.emplace(identify(datei), datei);
    for (const std::string& datei : dateien)
        if (const auto [andere, istNeu] = belegt.emplace(identify(getPdf(datei)), "the printout of " + datei); !istNeu)
            throw CLI::ValidationError("printing " + datei + " would replace " + andere->second);

    forEachFile(dateien, [&](const std::string& datei) {
        const std::string pdf = getPdf(datei);
        auftrag.pdf = pdf;
        const Ergebnis ergebnis = check(readFile(datei), auftrag);
        if (!istVerarbeitet(ergebnis.code))
            throw std::runtime_error("printing " + failure(ergebnis.code));
        if (ergebnis.code == WABO_GLOBAL_PRUEF_FEHLER)
            std::cerr << "hostsim: " << datei << " has errors, which 'check' names\n";
        for (const Befund& befund : ergebnis.result.befunde)
            if (befund.regelId == "feldUnbekannt")
                std::cerr << "hostsim: " << pdf << " lacks " << kurzerPfad(befund.feld)
                          << ", which is no field of the form\n";
        std::cout << pdf << '\n';
    });
}

void writeBack(const Dateien& dateien)
{
    forEachFile(dateien, [&](const std::string& datei) {
        if (dateien.size() > 1)
            std::cout << datei << '\n';
        Request request(readFile(datei));
        const auto service = plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing,
                                                                                  findJahr(request.getXml()));
        int code = service->readNutzdaten(&request);
        if (code == WABO_OK)
            code = service->writeNutzdaten(&request);
        if (code != WABO_OK)
            throw std::runtime_error(failure(code));
        std::cout << request.geschrieben << '\n';
    });
}

void printLists(const std::string& jahr, const std::string& angabe)
{
    // Findings name a field with indices, as in "Kinder[2]/AllgAngaben/AuslStaatId"; the service wants none.
    std::istringstream teile(angabe);
    std::string feld;
    for (std::string teil; std::getline(teile, teil, '['); std::getline(teile, teil, ']'))
        feld += teil;
    if (feld.find('/') != std::string::npos)
        feld = wabo::util::ensurePrefix(feld, "/");
    const auto service = plugin().createService<ISelectListService>(ServiceKind::SelectList, jahr);
    std::string xml;
    if (const int code = service->getSelectList(feld, xml); code != WABO_OK)
        throw std::runtime_error("the list " + failure(code));
    std::cout << xml << '\n';
}

void writeSchemas(const std::string& jahr, const std::filesystem::path& ordner)
{
    const auto schemas = readSchemas(jahr);
    std::filesystem::create_directories(ordner);
    for (const auto& [name, text] : schemas)
    {
        wabo::util::writeFile(ordner / name, text);
        std::cout << (ordner / name).string() << '\n';
    }
}

void printInfo(const std::string& jahr)
{
    const auto service = plugin().createService<IProcessingInfoService>(ServiceKind::ProcessingInfo, jahr);
    for (const char* key :
         {"isBetaVersion", "verfahren", "datenArt", "transformNutzdaten", "allowNonAuthenticatedTransmission",
          "allowAuthenticatedTransmission", "allowPrinting", "validateXmlFull", "maxInputSize", "maxCompressedSize"})
    {
        std::string wert;
        if (service->get(key, wert))
            std::cout << key << ": " << wert << '\n';
    }
}

void listServices()
{
    for (const Registrierung& registrierung : plugin().getRegistrierungen())
    {
        std::cout << registrierung.datenartVersion << "  kind " << static_cast<int>(registrierung.kind) << "  "
                  << registrierung.getter << '\n';
        for (const auto& [name, wert] : registrierung.information)
            std::cout << "    " << name << ": " << wert << '\n';
    }
}

/// What --date has against a text; empty for one that it takes.
std::string checkMoment(const std::string& wert)
{
    const bool istMoment = wert.size() == 14 && wert.find_first_not_of("0123456789") == std::string::npos &&
                           wert.substr(8, 2) < "24" && wert.substr(10, 2) < "60" && wert.substr(12) < "60";
    return istMoment ? "" : "takes YYYYMMDDhhmmss, not '" + wert + "'";
}

/// Does what the call says and answers the exit status.
int run(std::vector<std::string> aufruf)
{
    CLI::App app("Loads the plug-in as a tax client does and shows what it answers.", "hostsim");
    app.require_subcommand(1);
    app.failure_message([](const CLI::App* wort, const CLI::Error& fehler) {
        return "hostsim: " + CLI::FailureMessage::simple(wort, fehler);
    });
    Dateien dateien;
    const auto addFiles = [&](CLI::App* befehl) {
        befehl->add_option("FILE", dateien, "Submissions; /dev/stdin for one from a pipe")->required()->type_name("");
    };
    std::string jahr;
    const auto addYear = [&](CLI::App* befehl) {
        befehl->add_option("YEAR", jahr, "Assessment year")->required()->type_name("");
    };
    Auftrag auftrag;
    const auto addDate = [&](CLI::App* befehl) {
        befehl->add_option("--date", auftrag.datum, "Test case of this moment, not a real one of today")
            ->type_name("YYYYMMDDhhmmss")
            ->check(checkMoment);
    };

    CLI::App* befehl = app.add_subcommand("check", "Shows the findings; the word may be left out");
    addFiles(befehl);
    addDate(befehl);
    befehl->add_option("--year", auftrag.jahr, "By this year's rules, not by the application's")->type_name("YEAR");
    befehl->add_flag("--hints", auftrag.hinweise, "Hints too");
    bool alsJson = false;
    befehl->add_flag("--json", alsJson, "All that the plug-in says, a line per submission");
    const auto zeigeLog = [] { host().log.keepFrom(LOG_REGELSPUR); };
    befehl->add_flag_callback("--log", zeigeLog, "The plug-in's log too");
    const auto zeigeRegeln = [=] {
        zeigeLog();
        host().settings.texte[setting::REGELPROTOKOLL] = "true";
    };
    befehl->add_flag_callback("--trace", zeigeRegeln, "The log with each rule and its time");
    befehl->final_callback([&] { checkFiles(dateien, auftrag, alsJson); });

    befehl = app.add_subcommand("print", "Makes a PDF of the application");
    addFiles(befehl);
    addDate(befehl);
    // Where the PDF is forgotten, the first submission stands in its place.
    const auto checkPdf = [](const std::string& pdf) { return pdf.ends_with(".xml") ? "would replace " + pdf : ""; };
    befehl->add_option("--output", auftrag.pdf, "Instead of the file's name in the current folder")
        ->type_name("PDF")
        ->check(checkPdf);
    befehl->add_flag("--preview", auftrag.vorschau, "Marks the pages as a preview");
    befehl->final_callback([&] { printFiles(dateien, auftrag); });

    befehl = app.add_subcommand("write", "Shows the data blocks, read and written back");
    addFiles(befehl);
    befehl->final_callback([&] { writeBack(dateien); });

    befehl = app.add_subcommand("lists", "Shows the suggestions for fields");
    addYear(befehl);
    std::string feld;
    befehl->add_option("FIELD", feld, "One field alone, as findings name it")->type_name("");
    befehl->final_callback([&] { printLists(jahr, feld); });

    befehl = app.add_subcommand("schemas", "Writes the year's XML schemas");
    addYear(befehl);
    std::string ordner;
    befehl->add_option("FOLDER", ordner, "Made where it is missing")->required()->type_name("");
    befehl->final_callback([&] { writeSchemas(jahr, ordner); });

    befehl = app.add_subcommand("info", "Shows the properties of the plug-in");
    addYear(befehl);
    befehl->final_callback([&] { printInfo(jahr); });

    app.add_subcommand("services", "Shows what the plug-in registers")->final_callback(listServices);

    // Last, for each command takes over the footer that it finds.
    app.footer("COMMAND --help explains a command.\n"
               "Exit status: 0 when all was processed, whatever was found; 1 when something\n"
               "failed; 2 for a wrong call.");

    const auto istGemeint = [&](const CLI::App* wort) { return wort->check_name(aufruf.front()); };
    if (aufruf.empty() || (app.get_subcommands(istGemeint).empty() && !app.get_option_no_throw(aufruf.front())))
        aufruf.insert(aufruf.begin(), "check");
    std::ranges::reverse(aufruf); // as the parser wants it
    try
    {
        for (const std::string& wort : aufruf)
            if (wort.starts_with("--") && wort.ends_with('=')) // the next word would become the value
                throw CLI::ValidationError(wort + " lacks its value");
        app.parse(aufruf);
        return 0;
    }
    catch (const CLI::ParseError& fehler)
    {
        return std::min(app.exit(fehler), 2); // each kind of wrong call has a number of its own
    }
}

} // namespace

int main(int argc, char** argv)
{
    xercesc::XMLPlatformUtils::Initialize();
    host().log.keepFrom(LOG_FEHLER);
    try
    {
        const int status = run(std::vector<std::string>(argv + 1, argv + argc));
        if (!std::cout.flush())
            throw std::runtime_error("the output can't be written");
        return status;
    }
    catch (const std::exception& fehler)
    {
        printError(fehler.what());
        return 1;
    }
}
