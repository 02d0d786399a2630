#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

// A document before it has pages: what reading a Druckvorlage yields and drawing takes. Positions, widths and gaps
// are millimetres, font sizes points, texts UTF-8.
namespace printengine
{

/// Shares of red, green and blue, from 0 to 1.
struct Farbe
{
    float rot = 0;
    float gruen = 0;
    float blau = 0;
    bool operator==(const Farbe&) const = default;
};

enum class Ausrichtung
{
    Links,
    Zentriert,
    Rechts,
};

/// A text at its place in a line.
struct Text
{
    std::string inhalt;
    double x = 0;
    double y = 0;
    double breite = 0;
    double schriftgroesse = 9.5;
    bool fett = false;
    Farbe farbe = {};
    Ausrichtung ausrichtung = Ausrichtung::Links;
    /// Without it, what is too long is cut.
    bool umbruch = false;
    /// "\${haru.seitennummer}" and "\${haru.seitengesamt}" in it stand for the page and the number of pages.
    bool mitSeitenzahlen = false;
    /// The page's running title stands here instead of a text of its own.
    bool istKopftitel = false;
};

/// A filled rectangle at its place in a line.
struct Balken
{
    double x = 0;
    double y = 0;
    double breite = 0;
    double hoehe = 0;
};

struct Zeile
{
    std::vector<Text> texte;
    std::vector<Balken> balken;
};

/// A line that takes the next free place.
struct Laufzeile : Zeile
{
    double platzDavor = 0;
    /// Headings and explanations stay with what follows.
    bool istUeberschrift = false;
    /// Running title of a page that begins with this line.
    std::string kopftitel;
    /// The number of the line with the heading that it stands under; -1 for none.
    int ueberschrift = -1;
};

enum class Druckbereich
{
    ErsteSeite,
    AlleSeiten,
    AbZweiterSeite,
    LetzteSeite,
    LeereSeiten,
};

/// A line at a fixed place of its pages.
struct Festzeile : Zeile
{
    double x = 0;
    double y = 0;
    Druckbereich druckbereich = Druckbereich::AlleSeiten;
    /// With it the line is one text, turned around its middle by so many degrees, counter-clockwise.
    std::optional<double> winkel = {};
};

struct Raender
{
    double oben = 24;
    double unten = 24;
    double links = 20;
    double rechts = 20;
};

struct Dokument
{
    std::string titel;
    Raender raender;
    /// Beneath the lines that flow, in this order.
    std::vector<Festzeile> festes;
    std::vector<Laufzeile> laufzeilen;
    /// The entries of repeated groups, each by the numbers of its first line and of the first one behind it.
    std::vector<std::pair<std::size_t, std::size_t>> eintraege;
};

/// The document as PDF; the same one always gives the same bytes. Throws std::runtime_error.
std::string draw(const Dokument& dokument);

} // namespace printengine
