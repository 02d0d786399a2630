#include "hostsim/check.h"

#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "printengine/PrintEngine.h"
#include "util/result_codes.h"
#include "util/strings.h"
#include "util/xml/XmlReader.h"

#include <nlohmann/json.hpp>

#include <stdexcept>
#include <string_view>

namespace hostsim
{

using namespace wabo::plugin2::iface;

std::string kurzerPfad(std::string pfad)
{
    constexpr std::string_view NUTZDATEN = "/Nutzdaten[1]/";
    if (const std::size_t stelle = pfad.find(NUTZDATEN); stelle != std::string::npos)
        pfad.erase(0, stelle + NUTZDATEN.size());
    pfad = wabo::util::removeAll(wabo::util::removeAll(pfad, "[1]"), "[0]");
    return pfad.starts_with('/') ? pfad.substr(1) : pfad;
}

namespace
{

/// Whose section or entry it is, for which the path has only a number.
const char* getPerson(const Befund& befund)
{
    for (const auto& [name, wert] : befund.indexFelder)
        if (name == "PersonTyp" && (wert == "1" || wert == "2"))
            return wert == "1" ? " (Antragsteller)" : " (Ehegatte)";
    return "";
}

/// A message names a field by its path between dollar signs; people read the field's name.
std::string lesbar(const std::string& meldung)
{
    std::string text;
    std::size_t anfang = 0;
    for (std::size_t pfad; (pfad = meldung.find("$/", anfang)) != std::string::npos;)
    {
        const std::size_t ende = meldung.find('$', pfad + 1);
        if (ende == std::string::npos)
            break;
        const std::string kurz = kurzerPfad(meldung.substr(pfad + 1, ende - pfad - 1));
        text.append(meldung, anfang, pfad - anfang).append(kurz, kurz.rfind('/') + 1);
        anfang = ende + 1;
    }
    return text.append(meldung, anfang);
}

} // namespace

std::string findJahr(const std::string& submission)
{
    std::string jahr;
    try
    {
        jahr = wabo::util::xml::readValue(submission, "//Nutzdaten/KRoWErmaessigung/@version");
    }
    catch (const std::runtime_error&)
    {
        // What is broken is for the plug-in to say, whichever year is asked.
        return plugin().getRegistrierungen().front().information.at("Veranlagungszeitraum");
    }
    if (jahr.empty())
        throw std::runtime_error("holds no <Nutzdaten> with a year, such as <KRoWErmaessigung version=\"2025\">");
    return jahr;
}

bool istVerarbeitet(int code)
{
    return code == WABO_OK || code == WABO_GLOBAL_HINWEISE || code == WABO_GLOBAL_PRUEF_FEHLER;
}

Ergebnis check(std::string submission, const Auftrag& auftrag)
{
    const std::string jahr = auftrag.jahr.empty() ? findJahr(submission) : auftrag.jahr;
    const auto service = plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, jahr);
    host().settings.texte[setting::TEST_DATUM] = auftrag.datum;

    Request request(std::move(submission));
    request.options.testfall = !auftrag.datum.empty();
    request.options.hinweise = auftrag.hinweise;
    if (request.options.testfall)
        request.options.steuerfall.testmerker = "700000004"; // with any but 0, the printout says "Testfall"
    request.options.druck = auftrag.pdf.has_value();
    request.options.pdfDateiname = auftrag.pdf.value_or("");
    request.options.vorschau = auftrag.vorschau;
    Definitionsdaten definitionsdaten;
    Ergebnis ergebnis;
    ergebnis.code = service->readNutzdaten(&request);
    if (ergebnis.code == WABO_OK)
        ergebnis.code = service->process(&request, &definitionsdaten, &ergebnis.result);
    if (auftrag.pdf && istVerarbeitet(ergebnis.code))
    {
        thread_local printengine::PrintEngine engine; // remembers the Druckvorlage
        if (const int code = service->print(&request, &definitionsdaten, &engine); code != WABO_OK)
            ergebnis.code = code;
    }
    return ergebnis;
}

void printText(std::ostream& out, const std::string& datei, const Ergebnis& ergebnis)
{
    out << datei << '\n';
    for (const Befund& befund : ergebnis.result.befunde)
    {
        const std::string feld = kurzerPfad(befund.feld);
        out << "  " << (befund.istFehler ? "error" : "hint ") << "  " << feld.substr(0, feld.find('/'))
            << getPerson(befund);
        if (!befund.zeile.empty())
            out << ", line " << befund.zeile;
        // On an empty group the message has the path as it stands.
        out << "  " << feld << "  (" << befund.getRegel() << ")\n         "
            << wabo::util::replaceAll(lesbar(befund.meldung), befund.feld, feld) << '\n';
    }
    out << "  " << ergebnis.code << ' ' << wabo::util::getErrorCodeName(ergebnis.code) << '\n';
}

void printJson(std::ostream& out, const std::string& datei, const Ergebnis& ergebnis)
{
    using nlohmann::ordered_json;
    ordered_json befunde = ordered_json::array();
    for (const Befund& befund : ergebnis.result.befunde)
        befunde.push_back({{"kind", befund.istFehler ? "error" : "hint"},
                           {"rulePath", befund.regelPfad},
                           {"ruleId", befund.regelId},
                           {"field", befund.feld},
                           {"message", befund.meldung},
                           {"firstIndex", befund.ersterIndex},
                           {"lastIndex", befund.letzterIndex},
                           {"formLine", befund.zeile},
                           {"ticket", befund.ticket},
                           {"rootIndex", befund.rootIndex},
                           {"privateNumber", befund.privateKennnummer},
                           {"indexFields", befund.indexFelder}});
    const ordered_json alles{{"file", datei},
                             {"code", ergebnis.code},
                             {"filingReferences", ergebnis.result.ordnungsbegriffe},
                             {"blockErrors", ergebnis.result.blockFehler},
                             {"findings", befunde}};
    // File names can have bytes that are no UTF-8.
    out << alles.dump(-1, ' ', false, ordered_json::error_handler_t::replace) << '\n';
}

} // namespace hostsim
