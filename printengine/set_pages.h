#pragma once

#include "printengine/document.h"

// Setting: decides what stands where, before any page is drawn.
namespace printengine
{

constexpr double SEITENHOEHE = 297;
constexpr double MM_JE_PUNKT = 25.4 / 72;

/// One line of text, ready to draw.
struct Schriftzug
{
    std::string zeichen; ///< in Windows-1252
    double x;
    double grundlinie;
    double schriftgroesse;
    bool fett;
    Farbe farbe;
};

struct Satz
{
    std::vector<Schriftzug> schriftzuege;
    std::vector<Balken> balken;
};

/// The flowing lines of a page, at their places on it.
struct Seite : Satz
{
    /// Belongs to the document; none on an empty page.
    const Laufzeile* ersteZeile = nullptr;
};

/// At least one page.
std::vector<Seite> setPages(const Dokument& dokument);

/// A line whose corner stands at a place of the page.
Satz setLine(const Zeile& zeile, double x, double y);

} // namespace printengine
