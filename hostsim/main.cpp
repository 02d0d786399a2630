// A small host on the command line: loads the plug-in as a tax client does and shows what it answers.
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/check.h"
#include "hostsim/command_line.h"
#include "hostsim/schemas.h"
#include "util/Path.h"
#include "util/result_codes.h"
#include "util/strings.h"
#include "util/write_file.h"

#include <xercesc/util/PlatformUtils.hpp>

#include <cerrno>
#include <exception>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <iterator>
#include <limits>
#include <map>
#include <sstream>
#include <stdexcept>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>
#include <vector>

using namespace hostsim;
using namespace wabo::plugin2::iface;

namespace
{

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
    std::cerr << "hostsim: " << text << '\n';
    printLog();
}

/// A file that fails doesn't keep the others from their turn.
int forEachFile(const std::vector<std::string>& dateien, const std::function<void(const std::string&)>& aufgabe)
{
    int status = 0;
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
            status = 1;
        }
    }
    return status;
}

int checkFiles(const Argumente& argumente)
{
    if (argumente.has("--log") || argumente.has("--trace"))
        host().log.keepFrom(LOG_REGELSPUR);
    if (argumente.has("--trace"))
        host().settings.texte[setting::REGELPROTOKOLL] = "true";
    const Auftrag auftrag{argumente.get("--year"), argumente.get("--date"), argumente.has("--hints")};
    const auto print = argumente.has("--json") ? printJson : printText;

    return forEachFile(argumente.woerter, [&](const std::string& datei) {
        const Ergebnis ergebnis = check(readFile(datei), auftrag);
        print(std::cout, datei, ergebnis);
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

int printFiles(const Argumente& argumente)
{
    const auto getPdf = [&](const std::string& datei) {
        return wabo::util::toSystemPath(argumente.has("--output")
                                            ? argumente.get("--output")
                                            : std::filesystem::path(datei).stem().string() + ".pdf");
    };
    std::map<std::string, std::string> belegt;
    for (const std::string& datei : argumente.woerter)
        if (access(datei.c_str(), F_OK) == 0)
            belegt.emplace(identify(datei), datei);
    for (const std::string& datei : argumente.woerter)
        if (const auto [andere, istNeu] = belegt.emplace(identify(getPdf(datei)), "the printout of " + datei); !istNeu)
            throw FalscherAufruf("printing " + datei + " would replace " + andere->second);

    return forEachFile(argumente.woerter, [&](const std::string& datei) {
        const std::string pdf = getPdf(datei);
        const Auftrag auftrag{.datum = argumente.get("--date"), .pdf = pdf, .vorschau = argumente.has("--preview")};
        const Ergebnis ergebnis = check(readFile(datei), auftrag);
        if (!istVerarbeitet(ergebnis.code))
            throw std::runtime_error("printing " + failure(ergebnis.code));
        if (ergebnis.code == WABO_GLOBAL_PRUEF_FEHLER && !auftrag.vorschau)
            std::cerr << "hostsim: " << datei << " has errors, which 'check' names\n";
        for (const Befund& befund : ergebnis.result.befunde)
            if (befund.regelId == "feldUnbekannt")
                std::cerr << "hostsim: " << pdf << " lacks " << kurzerPfad(befund.feld)
                          << ", which is no field of the form\n";
        std::cout << pdf << '\n';
    });
}

int writeBack(const Argumente& argumente)
{
    return forEachFile(argumente.woerter, [&](const std::string& datei) {
        if (argumente.woerter.size() > 1)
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

int printLists(const Argumente& argumente)
{
    // As findings name it, but without indices: "Kinder[2]/AllgAngaben/AuslStaatId"
    std::istringstream angabe(argumente.woerter.size() > 1 ? argumente.woerter[1] : "");
    std::string feld;
    for (std::string teil; std::getline(angabe, teil, '['); std::getline(angabe, teil, ']'))
        feld += teil;
    if (feld.find('/') != std::string::npos)
        feld = wabo::util::ensurePrefix(feld, "/");
    const auto service = plugin().createService<ISelectListService>(ServiceKind::SelectList, argumente.woerter[0]);
    std::string xml;
    if (const int code = service->getSelectList(feld, xml); code != WABO_OK)
        throw std::runtime_error("the list " + failure(code));
    std::cout << xml << '\n';
    return 0;
}

int writeSchemas(const Argumente& argumente)
{
    const std::filesystem::path ordner = argumente.woerter[1];
    const auto schemas = readSchemas(argumente.woerter[0]);
    std::filesystem::create_directories(ordner);
    for (const auto& [name, text] : schemas)
    {
        wabo::util::writeFile(ordner / name, text);
        std::cout << (ordner / name).string() << '\n';
    }
    return 0;
}

int printInfo(const Argumente& argumente)
{
    const auto service =
        plugin().createService<IProcessingInfoService>(ServiceKind::ProcessingInfo, argumente.woerter[0]);
    for (const char* key :
         {"isBetaVersion", "verfahren", "datenArt", "transformNutzdaten", "allowNonAuthenticatedTransmission",
          "allowAuthenticatedTransmission", "allowPrinting", "validateXmlFull", "maxInputSize", "maxCompressedSize"})
    {
        std::string wert;
        if (service->get(key, wert))
            std::cout << key << ": " << wert << '\n';
    }
    return 0;
}

int listServices(const Argumente&)
{
    for (const Registrierung& registrierung : plugin().getRegistrierungen())
    {
        std::cout << registrierung.datenartVersion << "  kind " << static_cast<int>(registrierung.kind) << "  "
                  << registrierung.getter << '\n';
        for (const auto& [name, wert] : registrierung.information)
            std::cout << "    " << name << ": " << wert << '\n';
    }
    return 0;
}

constexpr std::size_t BELIEBIG_VIELE = std::numeric_limits<std::size_t>::max();

const std::vector<Option> CHECK_OPTIONEN{{"--date", MOMENT}, {"--year", "YEAR"}, {"--hints"},
                                         {"--log"},          {"--trace"},        {"--json"}};
const std::vector<Option> PRINT_OPTIONEN{{"--output", "PDF"}, {"--preview"}, {"--date", MOMENT}};

const Befehl BEFEHLE[] = {
    {"check", "FILE...", 1, BELIEBIG_VIELE, CHECK_OPTIONEN, "findings; the word 'check' may be left out", checkFiles},
    {"write", "FILE...", 1, BELIEBIG_VIELE, {}, "the submission's data blocks, read and written back", writeBack},
    {"print", "FILE...", 1, BELIEBIG_VIELE, PRINT_OPTIONEN,
     "the application as PDF; without --output it gets the file's name, in the current folder", printFiles},
    {"lists", "YEAR [FIELD]", 1, 2, {}, "suggestions for fields", printLists},
    {"schemas", "YEAR FOLDER", 2, 2, {}, "the year's XML schemas, written into a folder", writeSchemas},
    {"info", "YEAR", 1, 1, {}, "properties of the plug-in", printInfo},
    {"services", "", 0, 0, {}, "what the plug-in registers", listServices},
};

int run(std::span<const std::string> aufruf)
{
    const std::string wort = aufruf.empty() ? "help" : aufruf.front();
    if (wort == "help" || wort == "--help" || wort == "-h")
    {
        printUsage(std::cout, BEFEHLE);
        return 0;
    }
    for (const Befehl& befehl : BEFEHLE)
        if (wort == befehl.name)
            return befehl.run(readArgumente(befehl, aufruf.subspan(1)));
    return checkFiles(readArgumente(BEFEHLE[0], aufruf)); // no command, so these are files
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
    catch (const FalscherAufruf& fehler)
    {
        printError(std::string(fehler.what()) + "; --help shows all calls");
        return 2;
    }
    catch (const std::exception& fehler)
    {
        printError(fehler.what());
        return 1;
    }
}
