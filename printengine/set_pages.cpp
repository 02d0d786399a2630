#include "printengine/set_pages.h"

#include "printengine/font.h"

#include <algorithm>
#include <span>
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

// A group up to this height isn't divided, nor is an entry of a repeated one.
constexpr double KLEINE_GRUPPE = 70;

// Sums of millimetres aren't exact.
constexpr double RUNDUNG = 1e-6;

constexpr char AUSLASSUNG = '\x85';

/// What page breaks can't divide.
struct Stueck : Satz
{
    double hoehe = 0;
    double platzDavor = 0;
    const Laufzeile* zeile = nullptr;
    /// No page begins with it: it belongs to a small group or entry that began before.
    bool folgtVorigem = false;
};

std::vector<std::string> wrap(std::string_view text, const Zeichenbreiten& breiten, double platz)
{
    std::vector<std::string> zeilen;
    std::size_t anfang = 0;
    std::size_t leerzeichen = std::string_view::npos; // the last one of this line
    double breite = 0;
    const auto endLine = [&](std::size_t ende, std::size_t naechste) {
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

void place(Satz&& satz, double x, double y, Satz& ziel)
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

class Seitenumbruch
{
public:
    explicit Seitenumbruch(const Raender& raender)
        : links(raender.links), oben(raender.oben), unten(SEITENHOEHE - raender.unten + RUNDUNG)
    {
    }

    /// A group is a row of headings with all lines up to the next heading.
    void setGroup(std::vector<Stueck> gruppe)
    {
        const std::ptrdiff_t ueberschriften =
            std::count_if(gruppe.begin(), gruppe.end(), [](const Stueck& s) { return s.zeile->istUeberschrift; });
        keepWhole(gruppe);
        for (Stelle anfang = gruppe.begin(), ende; anfang != gruppe.end(); anfang = ende)
        {
            const int eintrag = anfang->zeile->eintrag;
            ende = std::find_if(anfang, gruppe.end(), [=](const Stueck& s) { return s.zeile->eintrag != eintrag; });
            if (eintrag)
                keepWhole({anfang, ende});
        }
        // Headings keep two lines, and no line is left alone.
        const auto canBeginPage = [&](Stelle stueck) {
            return !stueck->folgtVorigem && stueck - gruppe.begin() >= ueberschriften + 2 && gruppe.end() - stueck != 1;
        };
        for (auto stueck = gruppe.begin(); stueck != gruppe.end();)
        {
            const Stelle ueberlauf = findOverflow(stueck, gruppe.end());
            Stelle ende = ueberlauf;
            while (ende != gruppe.end() && ende != stueck && !canBeginPage(ende))
                --ende;
            if (ende == stueck && isPageEmpty()) // a new page wouldn't help
                ende = std::max(ueberlauf, stueck + 1);
            for (; stueck != ende; ++stueck)
                add(std::move(*stueck));
            if (stueck != gruppe.end())
            {
                seiten.emplace_back();
                y = oben;
            }
        }
    }

    std::vector<Seite> takePages() { return std::move(seiten); }

private:
    using Stelle = std::vector<Stueck>::iterator;

    /// No page break divides the pieces, unless they are too high together.
    static void keepWhole(std::span<Stueck> stuecke)
    {
        double hoehe = stuecke.empty() ? 0 : -stuecke.front().platzDavor;
        for (const Stueck& stueck : stuecke)
            hoehe += stueck.platzDavor + stueck.hoehe;
        for (std::size_t i = 1; i < stuecke.size() && hoehe <= KLEINE_GRUPPE + RUNDUNG; ++i)
            stuecke[i].folgtVorigem = true;
    }

    bool isPageEmpty() const { return !seiten.back().ersteZeile; }

    /// The first piece that the page has no room for.
    Stelle findOverflow(Stelle stueck, Stelle ende) const
    {
        double unterkante = isPageEmpty() ? y - stueck->platzDavor : y;
        while (stueck != ende && (unterkante += stueck->platzDavor + stueck->hoehe) <= unten)
            ++stueck;
        return stueck;
    }

    void add(Stueck&& stueck)
    {
        Seite& seite = seiten.back();
        if (seite.ersteZeile)
            y += stueck.platzDavor;
        else
            seite.ersteZeile = stueck.zeile;
        const double hoehe = stueck.hoehe;
        place(std::move(stueck), links, y, seite);
        y += hoehe;
    }

    double links;
    double oben;
    double unten;
    double y = oben;
    std::vector<Seite> seiten = std::vector<Seite>(1);
};

} // namespace

std::vector<Seite> setPages(const Dokument& dokument)
{
    Seitenumbruch umbruch(dokument.raender);
    std::vector<Stueck> gruppe;
    for (const Laufzeile& zeile : dokument.laufzeilen)
    {
        if (zeile.istUeberschrift && !gruppe.empty() && !gruppe.back().zeile->istUeberschrift)
            umbruch.setGroup(std::exchange(gruppe, {}));
        std::vector<Stueck> stuecke = splitLine(zeile);
        stuecke.front().platzDavor = zeile.platzDavor;
        for (Stueck& stueck : stuecke)
        {
            stueck.zeile = &zeile;
            gruppe.push_back(std::move(stueck));
        }
    }
    umbruch.setGroup(std::move(gruppe));
    return umbruch.takePages();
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
