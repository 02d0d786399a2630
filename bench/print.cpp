// Printing a checked application beside the PDF library alone, which draws the same lines at the same places.
#include "bench/measure.h"
#include "hostsim/Definitionsdaten.h"
#include "hostsim/Host.h"
#include "hostsim/Plugin.h"
#include "hostsim/Request.h"
#include "printengine/PrintEngine.h"
#include "printengine/font.h"
#include "printengine/render.h"
#include "printengine/set_pages.h"
#include "tests/applications/applications.h"

#include <cstdio>
#include <fstream>
#include <hpdf.h>
#include <iterator>
#include <xercesc/util/PlatformUtils.hpp>

using namespace hostsim;
using namespace wabo::plugin2::iface;

namespace
{

/// Keeps what it should print.
class Collector : public IPrintEngine
{
public:
    int renderPdf(IProcessingRequest*, IPrintDaten* daten, wabo::print2::ObjectFactory& factory,
                  const std::map<std::string, std::string>&, const std::string& druckvorlage, bool, void*,
                  bool) override
    {
        dokument = printengine::render(printengine::readSeitenbeschreibung(druckvorlage), *daten, factory);
        return 0;
    }

    printengine::Dokument dokument;
};

/// The pages with what stands at a fixed place on most of them.
std::vector<printengine::Seite> setAll(const printengine::Dokument& dokument)
{
    printengine::Satz festes;
    for (const printengine::Festzeile& zeile : dokument.festes)
    {
        if (zeile.winkel || (zeile.druckbereich != printengine::Druckbereich::AlleSeiten &&
                             zeile.druckbereich != printengine::Druckbereich::AbZweiterSeite))
            continue;
        printengine::Satz satz = printengine::setLine(zeile, zeile.x, zeile.y);
        std::ranges::move(satz.schriftzuege, std::back_inserter(festes.schriftzuege));
        std::ranges::move(satz.balken, std::back_inserter(festes.balken));
    }
    std::vector<printengine::Seite> seiten = printengine::setPages(dokument);
    for (printengine::Seite& seite : seiten)
    {
        std::ranges::copy(festes.schriftzuege, std::back_inserter(seite.schriftzuege));
        std::ranges::copy(festes.balken, std::back_inserter(seite.balken));
    }
    return seiten;
}

float points(double millimeter)
{
    return static_cast<float>(millimeter / printengine::MM_JE_PUNKT);
}

void drawBare(const std::vector<printengine::Seite>& seiten)
{
    const HPDF_Doc pdf = HPDF_New(nullptr, nullptr);
    const HPDF_Font fonts[] = {HPDF_GetFont(pdf, printengine::getSchriftname(false), printengine::KODIERUNG),
                               HPDF_GetFont(pdf, printengine::getSchriftname(true), printengine::KODIERUNG)};
    for (const printengine::Seite& seite : seiten)
    {
        const HPDF_Page page = HPDF_AddPage(pdf);
        HPDF_Page_SetSize(page, HPDF_PAGE_SIZE_A4, HPDF_PAGE_PORTRAIT);
        for (const printengine::Balken& balken : seite.balken)
        {
            HPDF_Page_SetRGBFill(page, 0.7F, 0.7F, 0.7F);
            HPDF_Page_Rectangle(page, points(balken.x), points(balken.y), points(balken.breite), points(balken.hoehe));
            HPDF_Page_Fill(page);
        }
        for (const printengine::Schriftzug& zug : seite.schriftzuege)
        {
            HPDF_Page_BeginText(page);
            HPDF_Page_SetRGBFill(page, zug.farbe.rot, zug.farbe.gruen, zug.farbe.blau);
            HPDF_Page_SetFontAndSize(page, fonts[zug.fett], static_cast<float>(zug.schriftgroesse));
            HPDF_Page_TextOut(page, points(zug.x), points(zug.grundlinie), zug.zeichen.c_str());
            HPDF_Page_EndText(page);
        }
    }
    HPDF_SaveToStream(pdf);
    HPDF_Free(pdf);
}

void measure(const char* name, const std::string& xml, int repeats)
{
    const auto service = plugin().createService<ITandorDataProcessingService>(ServiceKind::DataProcessing, "2026");
    Request request(xml);
    request.options.ohneDatei = true;
    Definitionsdaten defdaten;
    Result result;
    service->readNutzdaten(&request);
    service->process(&request, &defdaten, &result);

    Collector collector;
    const int code = service->print(&request, &defdaten, &collector);
    const std::vector<printengine::Seite> seiten = setAll(collector.dokument);
    const double bare = seconds(5, repeats, [&] { drawBare(seiten); });
    printengine::PrintEngine engine;
    const double whole = seconds(5, repeats, [&] { service->print(&request, &defdaten, &engine); });
    std::printf("%s application, %zu pages, code %d: %.2f ms, %.2f times the PDF library alone\n", name, seiten.size(),
                code, whole / repeats * 1000, whole / bare);
}

} // namespace

int main()
{
    xercesc::XMLPlatformUtils::Initialize();
    host().settings.texte[setting::TEST_DATUM] = "20260615120000";
    std::ifstream datei("samples/krowermaessigung_2026.xml", std::ios::binary);
    measure("sample", {std::istreambuf_iterator<char>(datei), {}}, 50);
    measure("largest", applications::makeLargest(2026), 1);
}
