#include "printengine/set_pages.h"
#include "tests/printengine/read_pdf.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace printengine;

namespace
{

Text cell(std::string inhalt, bool umbruch = true)
{
    Text text;
    text.inhalt = std::move(inhalt);
    text.breite = 86;
    text.umbruch = umbruch;
    return text;
}

Laufzeile line(std::string inhalt, bool umbruch = true)
{
    Laufzeile zeile;
    zeile.texte = {cell(std::move(inhalt), umbruch)};
    return zeile;
}

Laufzeile heading(std::string inhalt)
{
    Laufzeile zeile = line(std::move(inhalt));
    zeile.istUeberschrift = true;
    return zeile;
}

std::string drawLines(std::vector<Laufzeile> zeilen)
{
    Dokument dokument;
    dokument.laufzeilen = std::move(zeilen);
    return draw(dokument);
}

} // namespace

TEST(Drawing, LongValuesRunOverPagesWithoutLoss)
{
    std::string woerter;
    for (int i = 0; i < 15000; ++i)
        woerter += std::to_string(i) + (i % 100 == 99 ? "\r\n" : " ");
    for (const std::string& wert : {woerter, std::string(100000, 'x')})
    {
        const std::vector<std::string> seiten = readPages(drawLines({heading("Titel"), line(wert)}));
        EXPECT_GT(seiten.size(), 10U);
        std::string gelesen;
        for (const std::string& seite : seiten)
            gelesen += withoutBlanks(seite);
        EXPECT_TRUE(gelesen == "Titel" + withoutBlanks(wert)) << gelesen.substr(0, 200);
    }
}

// A text from the data can make a heading longer than a page; as a whole on each one it would fill gigabytes.
TEST(Drawing, PagesThatGoOnWithAGroupHaveTheFirstLinesOfItsHeading)
{
    std::vector<Laufzeile> zeilen{heading(std::string(10000, 'T')), line(std::string(10000, 'w'))};
    zeilen[0].kopftitel = "Abschnitt";
    zeilen[1].ueberschrift = 0;
    const std::string letzteSeite = readPages(drawLines(std::move(zeilen))).back();
    EXPECT_TRUE(letzteSeite.starts_with("TTTTT")) << letzteSeite;
    EXPECT_LT(std::ranges::count(letzteSeite, 'T'), 500);
}

TEST(Drawing, WritesWhatTheFontHas)
{
    const std::pair<const char*, const char*> cases[] = {
        {"Größe 5 €", "Größe 5 €\n"}, {"a\tb", "a b\n"}, {"a\rb\r\nc\n\n", "a\nb\nc\n"}, {"Sil\u00ADbe", "Silbe\n"},
        {"Łódź", "?ód?\n"},           {"a\xC3", "a?\n"}, {"(a) \\ b", "(a) \\ b\n"},
    };
    for (const auto& [inhalt, erwartet] : cases)
        EXPECT_EQ(readPages(drawLines({line(inhalt)})), std::vector<std::string>{erwartet}) << inhalt;
}

TEST(Drawing, CutsWhatIsTooLongForItsOnlyLine)
{
    const std::string seite = readPages(drawLines({line(std::string(500, 'm'), false)})).at(0);
    EXPECT_TRUE(seite.starts_with("mmmmmmmmmm") && seite.ends_with("m…\n")) << seite;
}

TEST(Drawing, AlignsTexts)
{
    Zeile zeile;
    zeile.texte.assign(4, cell("Seite 1"));
    zeile.texte[1].ausrichtung = Ausrichtung::Zentriert;
    zeile.texte[2].ausrichtung = Ausrichtung::Rechts;
    zeile.texte[3].ausrichtung = Ausrichtung::Rechts;
    zeile.texte[3].fett = true;
    const std::vector<Schriftzug> texte = setLine(zeile, 0, 0).schriftzuege;
    EXPECT_EQ(texte.at(0).x, 0);
    EXPECT_GT(texte.at(1).x, 30);
    EXPECT_DOUBLE_EQ(texte.at(2).x, 2 * texte.at(1).x);
    EXPECT_LT(texte.at(3).x, texte.at(2).x) << "bold letters are wider";
}

TEST(Drawing, GivesTextsTheirColour)
{
    Laufzeile zeile = line("Wert");
    zeile.texte[0].farbe = {1, 0, 0};
    EXPECT_NE(drawLines({zeile}).find("\n1 0 0 rg"), std::string::npos);
}

TEST(Drawing, PagesBreakWhereReadersExpectIt)
{
    // A page holds 59 lines of this size.
    struct
    {
        const char* fall;
        int davor;
        int ueberschriften;
        int werte;
        std::ptrdiff_t aufErsterSeite;
        int jeEintrag = 0;
        bool mitUeberschrift = false;
    } const cases[] = {
        {"a full page", 59, 0, 0, 59},
        {"no line alone on the next page", 60, 0, 0, 58},
        {"headings with two lines", 55, 2, 30, 59},
        {"headings with one line move on", 56, 2, 30, 56},
        {"a small group stays whole", 50, 1, 10, 50},
        {"a small entry stays whole", 0, 1, 90, 1 + 54, 6},
        {"no heading without the first entry", 50, 1, 90, 50, 10},
        {"a large entry doesn't", 0, 1, 90, 59, 20},
        {"a small entry with a heading in it stays whole", 0, 0, 100, 50, 10, true},
    };
    for (const auto& [fall, davor, ueberschriften, werte, aufErsterSeite, jeEintrag, mitUeberschrift] : cases)
    {
        Dokument dokument;
        std::vector<Laufzeile>& zeilen = dokument.laufzeilen;
        zeilen.assign(davor, line("davor"));
        for (int i = 0; i < ueberschriften; ++i)
            zeilen.push_back(heading("Titel"));
        for (int i = 0; i < werte; ++i)
        {
            if (jeEintrag && i % jeEintrag == 0)
                dokument.eintraege.emplace_back(zeilen.size(), zeilen.size() + std::min(jeEintrag, werte - i));
            zeilen.push_back(mitUeberschrift && i % jeEintrag == 5 ? heading("Titel") : line("Wert"));
        }
        const std::string ersteSeite = readPages(draw(dokument)).at(0);
        EXPECT_EQ(std::count(ersteSeite.begin(), ersteSeite.end(), '\n'), aufErsterSeite) << fall;
    }
}

TEST(Drawing, LinesAtFixedPlacesKnowTheirPage)
{
    Text kopftitel = cell("");
    kopftitel.istKopftitel = true;
    Text seitenzahl = cell("Seite \\${haru.seitennummer} von \\${haru.seitengesamt}");
    seitenzahl.x = 100;
    seitenzahl.mitSeitenzahlen = true;
    Festzeile kopf;
    kopf.texte = {kopftitel, seitenzahl};
    Festzeile ersteSeite;
    ersteSeite.texte = {cell("Anfang")};
    ersteSeite.y = 10;
    ersteSeite.druckbereich = Druckbereich::ErsteSeite;
    Festzeile letzteSeite = ersteSeite;
    letzteSeite.texte = {cell("Ende")};
    letzteSeite.y = 20;
    letzteSeite.druckbereich = Druckbereich::LetzteSeite;

    Dokument dokument;
    dokument.festes = {kopf, ersteSeite, letzteSeite};
    EXPECT_EQ(readPages(draw(dokument)), std::vector<std::string>{"Seite 1 von 1\nAnfang\nEnde\n"});

    Laufzeile wert = line("Wert");
    wert.kopftitel = "Werbungskosten";
    dokument.laufzeilen.assign(100, wert);
    dokument.laufzeilen[0].kopftitel = "";
    const std::string pdf = draw(dokument);
    const std::vector<std::string> seiten = readPages(pdf);
    ASSERT_EQ(seiten.size(), 2U);
    EXPECT_TRUE(seiten[0].starts_with("Seite 1 von 2\nAnfang\nWert\n")) << seiten[0];
    EXPECT_TRUE(seiten[1].starts_with("Werbungskosten Seite 2 von 2\nEnde\nWert\n")) << seiten[1];
    EXPECT_TRUE(pdf == draw(dokument)) << "the same document gives the same bytes";
}

TEST(Drawing, SaysWhyItFails)
{
    Laufzeile gross = line("zu groß");
    gross.texte[0].schriftgroesse = 1000;
    const std::pair<Laufzeile, std::string> cases[] = {
        {gross, "the PDF library refuses the document"},
        {line(std::string(4000000, '\n') + "x"), "the document is too long"},
    };
    for (const auto& [zeile, grund] : cases)
        try
        {
            drawLines({zeile});
            ADD_FAILURE() << "drawn: " << grund;
        }
        catch (const std::runtime_error& fehler)
        {
            EXPECT_TRUE(std::string(fehler.what()).starts_with(grund)) << fehler.what();
        }
}
