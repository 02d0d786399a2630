// Draws the pages once all are set, for only then their number is known.

#include "printengine/font.h"
#include "printengine/set_pages.h"
#include "util/strings.h"

#include <cmath>
#include <hpdf.h>
#include <memory>
#include <numbers>
#include <optional>
#include <stdexcept>

namespace printengine
{

namespace
{

constexpr float GRAU_DER_BALKEN = 0.7F;

// From the baseline to the middle of a text, in font sizes.
constexpr double HALBE_SCHRIFTHOEHE = 0.35;

float toPoints(double millimeter)
{
    return static_cast<float>(millimeter / MM_JE_PUNKT);
}

/// The library counts from below.
float toPointsFromBelow(double y)
{
    return toPoints(SEITENHOEHE - y);
}

struct Seitenzahl
{
    std::size_t nummer;
    std::size_t gesamt;
};

bool isOnPage(Druckbereich bereich, const Seite& seite, Seitenzahl zahl)
{
    switch (bereich)
    {
    case Druckbereich::ErsteSeite:
        return zahl.nummer == 1;
    case Druckbereich::AlleSeiten:
        return true;
    case Druckbereich::AbZweiterSeite:
        return zahl.nummer > 1;
    case Druckbereich::LetzteSeite:
        return zahl.nummer == zahl.gesamt;
    case Druckbereich::LeereSeiten:
        return !seite.ersteZeile;
    }
    return false;
}

/// Puts in what differs from page to page.
void fillIn(Text& text, const Seite& seite, Seitenzahl zahl)
{
    if (text.istKopftitel)
        text.inhalt = seite.ersteZeile ? seite.ersteZeile->kopftitel : "";
    if (text.mitSeitenzahlen)
    {
        text.inhalt = wabo::util::replaceAll(text.inhalt, "\\${haru.seitennummer}", std::to_string(zahl.nummer));
        text.inhalt = wabo::util::replaceAll(text.inhalt, "\\${haru.seitengesamt}", std::to_string(zahl.gesamt));
    }
}

/// After an error the library refuses everything else, so asking once a page is enough.
class Zeichner
{
public:
    explicit Zeichner(const std::string& titel) : pdf(HPDF_New(nullptr, nullptr), HPDF_Free)
    {
        if (!pdf)
            throw std::runtime_error("no PDF document");
        normal = HPDF_GetFont(pdf.get(), getSchriftname(false), KODIERUNG);
        halbfett = HPDF_GetFont(pdf.get(), getSchriftname(true), KODIERUNG);
        HPDF_SetCurrentEncoder(pdf.get(), KODIERUNG); // else the euro sign in the title comes out wrong
        HPDF_SetInfoAttr(pdf.get(), HPDF_INFO_TITLE, toWindows1252(titel).c_str());
    }

    void beginPage()
    {
        checkError();
        seite = HPDF_AddPage(pdf.get());
        checkError();
        HPDF_Page_SetSize(seite, HPDF_PAGE_SIZE_A4, HPDF_PAGE_PORTRAIT);
        schrift = nullptr;
        farbe.reset();
    }

    void draw(const Satz& satz)
    {
        for (const Balken& balken : satz.balken)
        {
            setColour({GRAU_DER_BALKEN, GRAU_DER_BALKEN, GRAU_DER_BALKEN});
            HPDF_Page_Rectangle(seite, toPoints(balken.x), toPointsFromBelow(balken.y + balken.hoehe),
                                toPoints(balken.breite), toPoints(balken.hoehe));
            HPDF_Page_Fill(seite);
        }
        HPDF_Page_BeginText(seite);
        for (const Schriftzug& zug : satz.schriftzuege)
        {
            setColour(zug.farbe);
            setFont(zug.fett, zug.schriftgroesse);
            HPDF_Page_TextOut(seite, toPoints(zug.x), toPointsFromBelow(zug.grundlinie), zug.zeichen.c_str());
        }
        HPDF_Page_EndText(seite);
    }

    void drawTurned(const Text& text, double winkel)
    {
        const std::string zeichen = toWindows1252(text.inhalt);
        const double halbeBreite = measure(zeichen, getZeichenbreiten(text.fett)) / 1000 * text.schriftgroesse / 2;
        const double hoehe = HALBE_SCHRIFTHOEHE * text.schriftgroesse;
        const double bogen = winkel * std::numbers::pi / 180;
        const double cosinus = std::cos(bogen);
        const double sinus = std::sin(bogen);
        const auto number = [](double wert) { return static_cast<float>(wert); };
        HPDF_Page_BeginText(seite);
        setColour(text.farbe);
        setFont(text.fett, text.schriftgroesse);
        HPDF_Page_SetTextMatrix(seite, number(cosinus), number(sinus), number(-sinus), number(cosinus),
                                number(toPoints(text.x) - cosinus * halbeBreite + sinus * hoehe),
                                number(toPointsFromBelow(text.y) - sinus * halbeBreite - cosinus * hoehe));
        HPDF_Page_ShowText(seite, zeichen.c_str());
        HPDF_Page_EndText(seite);
    }

    std::string save()
    {
        checkError();
        HPDF_SaveToStream(pdf.get());
        checkError();
        HPDF_UINT32 groesse = HPDF_GetStreamSize(pdf.get());
        std::string bytes(groesse, '\0');
        HPDF_ReadFromStream(pdf.get(), reinterpret_cast<HPDF_BYTE*>(bytes.data()), &groesse);
        checkError();
        return bytes;
    }

private:
    // The page keeps colour and font, and setting them is what takes the library longest.
    void setColour(const Farbe& neue)
    {
        if (farbe == neue)
            return;
        farbe = neue;
        if (neue.rot == neue.gruen && neue.gruen == neue.blau) // one number for three
            HPDF_Page_SetGrayFill(seite, neue.rot);
        else
            HPDF_Page_SetRGBFill(seite, neue.rot, neue.gruen, neue.blau);
    }

    void setFont(bool fett, double groesse)
    {
        const HPDF_Font neue = fett ? halbfett : normal;
        if (schrift == neue && schriftgroesse == groesse)
            return;
        schrift = neue;
        schriftgroesse = groesse;
        HPDF_Page_SetFontAndSize(seite, neue, static_cast<float>(groesse));
    }

    void checkError() const
    {
        if (const HPDF_STATUS fehler = HPDF_GetError(pdf.get()); fehler != HPDF_OK)
            throw std::runtime_error("the PDF library refuses the document, error " + std::to_string(fehler));
    }

    std::unique_ptr<std::remove_pointer_t<HPDF_Doc>, decltype(&HPDF_Free)> pdf;
    HPDF_Font normal = nullptr;
    HPDF_Font halbfett = nullptr;
    HPDF_Page seite = nullptr;
    std::optional<Farbe> farbe;
    HPDF_Font schrift = nullptr;
    double schriftgroesse = 0;
};

} // namespace

std::string draw(const Dokument& dokument)
{
    std::vector<Seite> seiten = setPages(dokument);
    Zeichner zeichner(dokument.titel);
    Seitenzahl zahl{0, seiten.size()};
    for (Seite& seite : seiten)
    {
        ++zahl.nummer;
        zeichner.beginPage();
        for (Festzeile zeile : dokument.festes)
        {
            if (!isOnPage(zeile.druckbereich, seite, zahl))
                continue;
            for (Text& text : zeile.texte)
                fillIn(text, seite, zahl);
            if (zeile.winkel)
                zeichner.drawTurned(zeile.texte.front(), *zeile.winkel);
            else
                zeichner.draw(setLine(zeile, zeile.x, zeile.y));
        }
        zeichner.draw(seite);
        seite = {}; // the library has its texts
    }
    return zeichner.save();
}

} // namespace printengine
