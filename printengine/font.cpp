#include "printengine/font.h"

#include "util/unicode.h"

#include <algorithm>
#include <hpdf.h>
#include <stdexcept>

namespace printengine
{

namespace
{

// The characters 80 to 9F; 0 where there is none. From A0 on they are those of Unicode.
constexpr char32_t AB_80[] = {0x20AC, 0,      0x201A, 0x0192, 0x201E, 0x2026, 0x2020, 0x2021, 0x02C6, 0x2030, 0x0160,
                              0x2039, 0x0152, 0,      0x017D, 0,      0,      0x2018, 0x2019, 0x201C, 0x201D, 0x2022,
                              0x2013, 0x2014, 0x02DC, 0x2122, 0x0161, 0x203A, 0x0153, 0,      0x017E, 0x0178};

constexpr char32_t WEICHER_TRENNSTRICH = 0xAD;

char toByte(char32_t zeichen)
{
    if ((zeichen >= 0xA0 && zeichen <= 0xFF) || zeichen == '\n')
        return static_cast<char>(zeichen);
    if (zeichen == '\t')
        return ' ';
    const auto* stelle = std::find(std::begin(AB_80), std::end(AB_80), zeichen);
    return zeichen == 0 || stelle == std::end(AB_80) ? '?' : static_cast<char>(0x80 + (stelle - AB_80));
}

Zeichenbreiten readZeichenbreiten(bool fett)
{
    const HPDF_Doc pdf = HPDF_New(nullptr, nullptr);
    if (!pdf)
        throw std::runtime_error("no PDF document");
    const HPDF_Font schrift = HPDF_GetFont(pdf, getSchriftname(fett), KODIERUNG);
    Zeichenbreiten breiten{};
    for (std::size_t i = 0; i < breiten.size(); ++i)
    {
        const auto zeichen = static_cast<HPDF_BYTE>(i);
        breiten[i] = HPDF_Font_TextWidth(schrift, &zeichen, 1).width;
    }
    const HPDF_STATUS fehler = HPDF_GetError(pdf);
    HPDF_Free(pdf);
    if (fehler != HPDF_OK)
        throw std::runtime_error("the PDF library has no font, error " + std::to_string(fehler));
    return breiten;
}

} // namespace

std::string toWindows1252(std::string_view text)
{
    std::string ergebnis;
    ergebnis.reserve(text.size());
    for (std::size_t pos = 0; pos < text.size();)
    {
        if (text[pos] >= ' ' && text[pos] < 0x7F) // most are, and they need no decoding
        {
            ergebnis += text[pos++];
            continue;
        }
        const std::size_t anfang = pos;
        const auto [istGueltig, zeichen] = wabo::util::utf8DecodeStrict(text, pos);
        if (!istGueltig)
        {
            ergebnis += '?';
            pos = anfang + 1;
        }
        else if (zeichen == '\r')
        {
            if (pos == text.size() || text[pos] != '\n')
                ergebnis += '\n';
        }
        else if (zeichen != WEICHER_TRENNSTRICH) // it would print as a hyphen
            ergebnis += toByte(zeichen);
    }
    return ergebnis;
}

const Zeichenbreiten& getZeichenbreiten(bool fett)
{
    static const Zeichenbreiten normal = readZeichenbreiten(false);
    static const Zeichenbreiten halbfett = readZeichenbreiten(true);
    return fett ? halbfett : normal;
}

double measure(std::string_view zeichen, const Zeichenbreiten& breiten)
{
    double breite = 0;
    for (const char c : zeichen)
        breite += breiten[static_cast<unsigned char>(c)];
    return breite;
}

} // namespace printengine
