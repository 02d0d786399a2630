#include "printengine/set_pages.h"

#include "printengine/font.h"

#include <algorithm>
#include <span>
#include <stdexcept>
#include <utility>

namespace printengine
{

namespace
{

// Both in font sizes.
constexpr double ZEILENABSTAND = 1.25;
constexpr double ERSTE_GRUNDLINIE = 0.95;

// Longer lines are set in pieces, so that a text of any length runs over pages.
constexpr std::size_t TEXTZEILEN_JE_STUECK = 4;

// The PDF library takes 32,767 pages, none of 100 lines. It is asked only when all are set, in gigabytes at worst.
constexpr std::size_t MAX_ZEILEN = 32'767 * 100;

// A group up to this height isn't divided, nor is an entry of a repeated one.
constexpr double KLEINE_GRUPPE = 70;

// Sums of millimetres aren't exact.
constexpr double RUNDUNG = 1e-6;

// Between headings and the first field.
constexpr double ABSTAND = 2;

constexpr char AUSLASSUNG = '\x85';

void requireRoom(std::size_t zeilen)
{
    if (zeilen > MAX_ZEILEN)
        throw std::runtime_error("the document is too long");
}

/// What speaks against a page that begins with a piece. Where entries have headings of their own, small groups can hang
/// together over more than a page; then they are divided rather than entries.
enum Bindung
{
    FREI,
    IN_KLEINER_GRUPPE,
    FOLGT_VORIGEM,
};

/// What page breaks can't divide.
struct Stueck : Satz
{
    double hoehe = 0;
    double platzDavor = 0;
    const Laufzeile* zeile = nullptr;
    Bindung bindung = FREI;
};

std::vector<std::string> wrap(std::string_view text, const Zeichenbreiten& breiten, double platz)
{
    std::vector<std::string> zeilen;
    std::size_t anfang = 0;
    std::size_t leerzeichen = std::string_view::npos; // the last one of this line
    double breite = 0;
    const auto endLine = [&](std::size_t ende, std::size_t naechste) {
        requireRoom(zeilen.size());
        zeilen.emplace_back(text.substr(anfang, ende - anfang));
        anfang = naechste;
        leerzeichen = std::string_view::npos;
        breite = 0;
    };
    for (std::size_t i = 0; i < text.size();)
    {
        if (text[i] == '\n')
        {
            endLine(i, i + 1);
            ++i;
            continue;
        }
        if (text[i] == ' ')
            leerzeichen = i;
        breite += breiten[static_cast<unsigned char>(text[i])];
        if (breite <= platz || i == anfang)
        {
            ++i;
            continue;
        }
        if (leerzeichen != std::string_view::npos)
            endLine(leerzeichen, leerzeichen + 1);
        else
            endLine(i, i);
        i = anfang;
    }
    endLine(text.size(), text.size());
    return zeilen;
}

std::string shorten(std::string text, const Zeichenbreiten& breiten, double platz)
{
    std::replace(text.begin(), text.end(), '\n', ' ');
    if (measure(text, breiten) <= platz)
        return text;
    double breite = breiten[static_cast<unsigned char>(AUSLASSUNG)];
    std::size_t ende = 0;
    while ((breite += breiten[static_cast<unsigned char>(text[ende])]) <= platz)
        ++ende;
    return text.substr(0, ende) + AUSLASSUNG;
}

std::vector<std::string> splitText(const Text& text, const Zeichenbreiten& breiten, double platz)
{
    std::string zeichen = toWindows1252(text.inhalt);
    zeichen.erase(zeichen.find_last_not_of('\n') + 1);
    if (text.umbruch)
        return wrap(zeichen, breiten, platz);
    return {shorten(std::move(zeichen), breiten, platz)};
}

std::vector<Stueck> splitLine(const Zeile& zeile)
{
    std::vector<Stueck> stuecke(1);
    stuecke[0].balken = zeile.balken;
    stuecke[0].schriftzuege.reserve(zeile.texte.size());
    for (const Text& text : zeile.texte)
    {
        const double groesse = text.schriftgroesse * MM_JE_PUNKT;
        const Zeichenbreiten& breiten = getZeichenbreiten(text.fett);
        std::size_t nummer = 0;
        for (std::string& zeichen : splitText(text, breiten, text.breite / groesse * 1000))
        {
            const std::size_t stelle = nummer / TEXTZEILEN_JE_STUECK;
            if (stelle == stuecke.size())
                stuecke.emplace_back();
            Stueck& stueck = stuecke[stelle];
            const double oben = (stelle == 0 ? text.y : 0) + nummer % TEXTZEILEN_JE_STUECK * ZEILENABSTAND * groesse;
            stueck.hoehe = std::max(stueck.hoehe, oben + ZEILENABSTAND * groesse);
            ++nummer;
            if (zeichen.empty())
                continue;
            double x = text.x;
            if (text.ausrichtung != Ausrichtung::Links)
            {
                const double rest = text.breite - measure(zeichen, breiten) / 1000 * groesse;
                x += text.ausrichtung == Ausrichtung::Rechts ? rest : rest / 2;
            }
            stueck.schriftzuege.push_back(
                {std::move(zeichen), x, oben + ERSTE_GRUNDLINIE * groesse, text.schriftgroesse, text.fett, text.farbe});
        }
    }
    return stuecke;
}

void place(Satz satz, double x, double y, Satz& ziel)
{
    for (Schriftzug& schriftzug : satz.schriftzuege)
    {
        schriftzug.x += x;
        schriftzug.grundlinie += y;
        ziel.schriftzuege.push_back(std::move(schriftzug));
    }
    for (const Balken& balken : satz.balken)
        ziel.balken.push_back({balken.x + x, balken.y + y, balken.breite, balken.hoehe});
}

/// Unless the pieces are too high together.
void keepWhole(std::span<Stueck> stuecke, Bindung bindung)
{
    double hoehe = stuecke.empty() ? 0 : -stuecke.front().platzDavor;
    for (const Stueck& stueck : stuecke)
        hoehe += stueck.platzDavor + stueck.hoehe;
    for (std::size_t i = 1; i < stuecke.size() && hoehe <= KLEINE_GRUPPE + RUNDUNG; ++i)
        stuecke[i].bindung = std::max(stuecke[i].bindung, bindung);
}

bool istUeberschrift(const Stueck& stueck)
{
    return stueck.zeile->istUeberschrift;
}

/// A group is a row of headings with all lines up to the next heading.
void keepGroupTogether(std::span<Stueck> gruppe, std::size_t ueberschriften)
{
    keepWhole(gruppe, IN_KLEINER_GRUPPE);
    // Headings keep two lines, and no line is left alone.
    for (std::size_t i = 1; i < gruppe.size(); ++i)
        if (i < ueberschriften + 2 || i == gruppe.size() - 1)
            gruppe[i].bindung = FOLGT_VORIGEM;
}

std::vector<Stueck> splitLines(const Dokument& dokument)
{
    std::vector<Stueck> stuecke;
    std::vector<std::size_t> anfaenge; // of the lines
    for (const Laufzeile& zeile : dokument.laufzeilen)
    {
        requireRoom(stuecke.size());
        anfaenge.push_back(stuecke.size());
        for (Stueck& stueck : splitLine(zeile))
        {
            stueck.zeile = &zeile;
            stuecke.push_back(std::move(stueck));
        }
        stuecke[anfaenge.back()].platzDavor = zeile.platzDavor;
    }
    anfaenge.push_back(stuecke.size());

    const std::span alle(stuecke);
    for (auto [von, bis] : dokument.eintraege)
    {
        while (von < bis && dokument.laufzeilen[von].istUeberschrift) // they may be those of all entries
            ++von;
        keepWhole(alle.subspan(anfaenge[von], anfaenge[bis] - anfaenge[von]), FOLGT_VORIGEM);
    }
    for (auto von = stuecke.begin(); von != stuecke.end();)
    {
        const auto ersterWert = std::find_if_not(von, stuecke.end(), istUeberschrift);
        const auto bis = std::find_if(ersterWert, stuecke.end(), istUeberschrift);
        keepGroupTogether({von, bis}, ersterWert - von);
        von = bis;
    }
    return stuecke;
}

using Stelle = std::vector<Stueck>::iterator;

/// Begins a page in the middle of a group with the group's headings. The head of the page has the outermost. Answers
/// where the next line may stand.
double repeatUeberschriften(const Dokument& dokument, const std::vector<Stueck>& stuecke, int nummer, Seite& seite)
{
    if (nummer < 0 || dokument.laufzeilen[nummer].kopftitel.empty())
        return dokument.raender.oben;
    // Its first piece alone: a text from the data can make a heading higher than a page.
    const Stueck& stueck = *std::ranges::lower_bound(stuecke, &dokument.laufzeilen[nummer], {}, &Stueck::zeile);
    double y = repeatUeberschriften(dokument, stuecke, stueck.zeile->ueberschrift, seite);
    if (y > dokument.raender.oben)
        y += stueck.platzDavor;
    place(stueck, dokument.raender.links, y, seite);
    return y + stueck.hoehe;
}

/// The first piece behind the page that begins with the given one.
Stelle findPageEnd(Stelle erstes, Stelle letztes, double platz)
{
    double unterkante = -erstes->platzDavor;
    Stelle ende = erstes;
    while (ende != letztes && (unterkante += ende->platzDavor + ende->hoehe) <= platz)
        ++ende;
    if (ende == letztes)
        return ende;
    for (const Bindung zulaessig : {FREI, IN_KLEINER_GRUPPE, FOLGT_VORIGEM})
        for (Stelle stueck = ende; stueck != erstes; --stueck)
            if (stueck->bindung <= zulaessig)
                return stueck;
    return erstes + 1; // higher than a page
}

} // namespace

std::vector<Seite> setPages(const Dokument& dokument)
{
    const Raender& raender = dokument.raender;
    const double hoehe = SEITENHOEHE - raender.oben - raender.unten + RUNDUNG;
    std::vector<Stueck> stuecke = splitLines(dokument);
    std::vector<Seite> seiten;
    Stelle stueck = stuecke.begin();
    do
    {
        Seite& seite = seiten.emplace_back();
        if (stuecke.empty())
            break;
        seite.ersteZeile = stueck->zeile;
        double y = repeatUeberschriften(dokument, stuecke, stueck->zeile->ueberschrift, seite);
        if (y == raender.oben)
            y -= stueck->platzDavor; // no gap at the top
        else
            y += std::max(0.0, ABSTAND - stueck->platzDavor);
        const Stelle ende = findPageEnd(stueck, stuecke.end(), hoehe - (y + stueck->platzDavor - raender.oben));
        for (; stueck != ende; ++stueck)
        {
            y += stueck->platzDavor;
            place(*stueck, raender.links, y, seite); // a copy: moved texts lie so far apart that drawing gets slower
            y += stueck->hoehe;
        }
    } while (stueck != stuecke.end());
    return seiten;
}

Satz setLine(const Zeile& zeile, double x, double y)
{
    Satz satz;
    for (Stueck& stueck : splitLine(zeile))
    {
        const double hoehe = stueck.hoehe;
        place(std::move(stueck), x, y, satz);
        y += hoehe;
    }
    return satz;
}

} // namespace printengine
