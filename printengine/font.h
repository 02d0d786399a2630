#pragma once

#include <array>
#include <string>
#include <string_view>

// What setting needs to know of the two fonts. They take one byte a character, Windows-1252.
namespace printengine
{

/// Keeps line feeds; a character that the fonts lack becomes "?".
std::string toWindows1252(std::string_view text);

/// Width of each character in thousandths of the font size.
using Zeichenbreiten = std::array<unsigned, 256>;
const Zeichenbreiten& getZeichenbreiten(bool fett);

/// Width of a text in thousandths of the font size.
double measure(std::string_view zeichen, const Zeichenbreiten& breiten);

constexpr const char* KODIERUNG = "WinAnsiEncoding";
constexpr const char* getSchriftname(bool fett)
{
    return fett ? "Helvetica-Bold" : "Helvetica";
}

} // namespace printengine
