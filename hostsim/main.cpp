// A small host on the command line: loads the plug-in as a tax client does and shows what it answers.
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/check.h"
#include "util/result_codes.h"

#include <xercesc/util/PlatformUtils.hpp>

#include <exception>
#include <fstream>
#include <functional>
#include <iostream>
#include <iterator>
#include <stdexcept>
#include <vector>

using namespace hostsim;
using namespace wabo::plugin2::iface;

namespace
{

constexpr const char* USAGE =
    R"(usage: hostsim [check] FILE... [--date YYYYMMDDhhmmss] [--year YEAR] [--hints] [--log] [--trace] [--json]
       hostsim write FILE...       the submission's data blocks, read and written back
       hostsim lists YEAR [FIELD]  suggestions for fields
       hostsim info YEAR           properties of the plug-in
       hostsim services            what the plug-in registers
)";

/// A wrong call; everything else that fails is a std::runtime_error of its own.
struct FalscherAufruf : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

std::string readFile(const std::string& datei)
{
    std::ifstream strom(datei, std::ios::binary);
    std::string inhalt{std::istreambuf_iterator<char>(strom), {}};
    if (!strom || strom.bad())
        throw std::runtime_error("can't be read");
    return inhalt;
}

std::string failure(int code)
{
    return "fails with " + std::to_string(code) + " " + wabo::util::getErrorCodeName(code);
}

void printLog()
{
    for (const auto& [level, text] : host().log.take())
        std::cout << "  [" << level << "] " << text << '\n';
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
        }
        catch (const std::exception& fehler)
        {
            std::cerr << "hostsim: " << datei << ": " << fehler.what() << '\n';
            status = 1;
        }
        printLog();
    }
    return status;
}

int checkFiles(const std::vector<std::string>& argumente)
{
    Auftrag auftrag;
    bool alsJson = false;
    std::vector<std::string> dateien;
    for (auto wort = argumente.begin(); wort != argumente.end(); ++wort)
    {
        const auto naechstes = [&] {
            if (wort + 1 == argumente.end())
                throw FalscherAufruf(*wort + " needs a value");
            return *++wort;
        };
        if (*wort == "--date")
            auftrag.datum = naechstes();
        else if (*wort == "--year")
            auftrag.jahr = naechstes();
        else if (*wort == "--hints")
            auftrag.hinweise = true;
        else if (*wort == "--log" || *wort == "--trace")
        {
            host().log.keepFrom(LOG_REGELSPUR);
            if (*wort == "--trace")
                host().settings.texte[setting::REGELPROTOKOLL] = "true";
        }
        else if (*wort == "--json")
            alsJson = true;
        else if (wort->starts_with("--"))
            throw FalscherAufruf("unknown option " + *wort);
        else
            dateien.push_back(*wort);
    }
    if (dateien.empty())
        throw FalscherAufruf("no file to check");

    return forEachFile(dateien, [&](const std::string& datei) {
        const Ergebnis ergebnis = check(readFile(datei), auftrag);
        (alsJson ? printJson : printText)(std::cout, datei, ergebnis);
        if (!istVerarbeitet(ergebnis.code))
            throw std::runtime_error(failure(ergebnis.code));
    });
}

int writeBack(const std::vector<std::string>& dateien)
{
    return forEachFile(dateien, [&](const std::string& datei) {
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

int printLists(const std::string& jahr, const std::string& feld)
{
    std::string xml;
    const int code =
        plugin().createService<ISelectListService>(ServiceKind::SelectList, jahr)->getSelectList(feld, xml);
    if (code != WABO_OK)
        throw std::runtime_error("the list " + failure(code));
    std::cout << xml << '\n';
    return 0;
}

int printInfo(const std::string& jahr)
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
    return 0;
}

int listServices()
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

int run(std::vector<std::string> argumente)
{
    const std::string befehl = argumente.empty() ? "services" : argumente.front();
    const auto anzahl = argumente.size();
    if (befehl == "--help")
    {
        std::cout << USAGE;
        return 0;
    }
    if (befehl == "services" && anzahl <= 1)
        return listServices();
    if (befehl == "write" && anzahl >= 2)
        return writeBack({argumente.begin() + 1, argumente.end()});
    if (befehl == "lists" && (anzahl == 2 || anzahl == 3))
        return printLists(argumente[1], anzahl == 3 ? argumente[2] : "");
    if (befehl == "info" && anzahl == 2)
        return printInfo(argumente[1]);
    if (befehl == "check")
        argumente.erase(argumente.begin());
    return checkFiles(argumente);
}

} // namespace

int main(int argc, char** argv)
{
    xercesc::XMLPlatformUtils::Initialize();
    try
    {
        return run({argv + 1, argv + argc});
    }
    catch (const FalscherAufruf& fehler)
    {
        std::cerr << "hostsim: " << fehler.what() << '\n' << USAGE;
        return 2;
    }
    catch (const std::exception& fehler)
    {
        std::cerr << "hostsim: " << fehler.what() << '\n';
        return 1;
    }
}
