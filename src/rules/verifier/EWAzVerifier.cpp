#include "rules/verifier/EWAzVerifier.h"

#include "rules/Regex.h"
#include "rules/format/error_texts.h"
#include "rules/text.h"
#include "rules/verifier/SteuernummerVerifier.h"
#include "rules/verifier/digits.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

enum Fehler
{
    FALSCHE_FORM = 1601,
    FINANZAMT_UNGUELTIG = 1602,
    FALSCHE_PRUEFZIFFER = 1603,
    FALSCHE_KENNZIFFER = 1606,
};

enum class Pruefart
{
    Summe,
    Quersummen,
    SummeNI,
    Steuernummer,
    SummeNW,
};

// How a file number is typed: Z is a digit, B a letter, "-" a separator that may be missing.
constexpr auto LAYOUT_A = "ZZZ-ZZZ-ZZZZ-ZZZ-ZZZ-Z@BB|ZZZ-ZZZ-9ZZ-ZZZZ-ZZZ-Z@BB";
constexpr auto LAYOUT_B = "ZZ-ZZZ-9-ZZZZZZ-ZZZ-Z@BB|ZZ-ZZZ-ZZZZ-ZZZ-ZZZ-Z@BB|ZZ-ZZZ-7-ZZZZZ-ZZZZ-Z@BB";
constexpr auto LAYOUT_C = "ZZ-ZZZ-ZZZZZ@BB";
constexpr auto LAYOUT_D = "ZZ-ZZZ-ZZZZ-ZZZ-ZZZ-Z@BB|ZZ-ZZZ-7-ZZZZZ-ZZZZ-Z@BB";
constexpr auto LAYOUT_E = "ZZ-ZZZ-ZZZZ-ZZZ-ZZZ-Z@BB|ZZ-ZZZ-9ZZ-ZZZZ-ZZZ-Z@BB";
constexpr auto LAYOUT_F = "ZZZ-ZZZ-Z-ZZZZZ-Z@BB";

/// How a Land writes its file numbers. The stored form has the tax office's four digits, of which people type only the
/// last ones, and the kennziffer behind them.
struct Land
{
    const char* kuerzel;
    int nummer;
    std::size_t finanzamtStellen;
    char kennziffer;
    std::size_t gespeicherteLaenge;
    Pruefart pruefart;
    const char* layout;
};

// clang-format off
constexpr Land LAENDER[] = {
    {"BW", 28, 2, '4', 19, Pruefart::Quersummen,   LAYOUT_B},
    {"BY",  9, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"BE", 11, 2, '0', 13, Pruefart::Steuernummer, LAYOUT_C},
    {"BB", 30, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"HB", 24, 2, '0', 13, Pruefart::Steuernummer, LAYOUT_C},
    {"HH", 22, 2, '0', 13, Pruefart::Steuernummer, LAYOUT_C},
    {"HE", 26, 2, '4', 19, Pruefart::Quersummen,   LAYOUT_D},
    {"MV", 40, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"NI", 23, 2, '4', 19, Pruefart::SummeNI,      LAYOUT_E},
    {"NW",  5, 3, '5', 15, Pruefart::SummeNW,      LAYOUT_F},
    {"RP", 27, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"SL", 10, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"SN", 32, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"ST", 31, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
    {"SH", 21, 2, '0', 13, Pruefart::Steuernummer, LAYOUT_C},
    {"TH", 41, 3, '4', 19, Pruefart::Summe,        LAYOUT_A},
};

struct Bereich
{
    int von;
    int bis;
};

constexpr Bereich FINANZAEMTER[] = {
#include "rules/verifier/tax_offices.inc"
};
// clang-format on

/// By its letters or its number; null for none.
template <class Merkmal>
const Land* findLand(Merkmal Land::*merkmal, const auto& wert)
{
    const auto* land = std::ranges::find(LAENDER, wert, merkmal);
    return land == std::end(LAENDER) ? nullptr : land;
}

/// Of a stored form. Land numbers of one digit are the first digit alone.
const Land* findLandZu(const std::string& ziffern)
{
    const std::size_t stellen = ziffern[0] == '5' || ziffern[0] == '9' ? 1 : 2;
    return findLand(&Land::nummer, zahlAus(stueck(ziffern, 0, stellen)));
}

bool istFinanzamtEingebaut(int finanzamt)
{
    return std::any_of(std::begin(FINANZAEMTER), std::end(FINANZAEMTER),
                       [finanzamt](const Bereich& b) { return b.von <= finanzamt && finanzamt <= b.bis; });
}

const Regex& getRegexZu(const std::string& layout)
{
    std::string muster;
    for (const char zeichen : layout)
        switch (zeichen)
        {
        case 'Z':
            muster += "[0-9]";
            break;
        case 'B':
            muster += "[A-Z]";
            break;
        case '-':
            muster += "[ /.-]?";
            break;
        default:
            muster += zeichen;
        }
    return getRegex(muster);
}

bool hatRichtigePruefziffer(std::string_view ziffern, Pruefart pruefart)
{
    static constexpr std::array GEWICHTE = {0, 5, 4, 3, 2, 7, 6, 5, 4, 3, 2, 7, 6, 5, 4, 3, 2};
    static constexpr std::array GEWICHTE_QUERSUMMEN = {0, 0, Q, 1, Q, 1, Q, 1, Q, 1, Q, 1, Q, 1, Q, 1, Q};
    static constexpr std::array GEWICHTE_NI = {0, 0, 1, 3, 7, 1, 3, 7, 1, 3, 7, 1, 3, 7, 1, 3, 7};
    static constexpr std::array GEWICHTE_NW = {0, 1, 2, 3, 4, 7, 8, 9, 2, 3, 4, 7, 8};

    const int pruefziffer = ziffer(ziffern.back());
    switch (pruefart)
    {
    case Pruefart::Summe:
        return pruefziffer == gewichteteSumme(ziffern, GEWICHTE) % 10;
    case Pruefart::Quersummen:
        return pruefziffer == ergaenzung(gewichteteSumme(ziffern, GEWICHTE_QUERSUMMEN), 10);
    case Pruefart::SummeNI:
        return pruefziffer == gewichteteSumme(ziffern, GEWICHTE_NI) % 10;
    case Pruefart::SummeNW:
        return pruefziffer == gewichteteSumme(ziffern, GEWICHTE_NW) % 10;
    default: // tax numbers have a check of their own
        return false;
    }
}

const IDefdatenSteuernummer& require(const IDefdatenSteuernummer* defdaten)
{
    if (!defdaten)
        throw std::invalid_argument("Der Parameter IDefdatenSteuernummer ist nullptr.");
    return *defdaten;
}

} // namespace

int EWAzVerifier::verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    static const Regex MUSTER("[0-9]{4}[045][0-9]{8,14}");
    const IDefdatenSteuernummer& definitionen = require(defdaten);
    const Land* land = MUSTER.matches(wert) ? findLandZu(wert) : nullptr;
    if (!land || wert.size() != land->gespeicherteLaenge)
        return FALSCHE_FORM;
    const auto bezirk = zahlAus(stueck(wert, 5, 3));
    if (land->kuerzel == std::string_view("SH") && (bezirk < 1 || bezirk > 898))
        return FALSCHE_FORM;
    if (land->kuerzel == std::string_view("NW") && wert[8] != '1' && wert[8] != '3')
        return FALSCHE_FORM;

    const auto finanzamt = static_cast<int>(zahlAus(stueck(wert, 0, 4)));
    if (!istFinanzamtEingebaut(finanzamt) && !definitionen.istFinanzamtBekannt(finanzamt, 0))
        return FINANZAMT_UNGUELTIG;
    if (wert[4] != land->kennziffer)
        return FALSCHE_KENNZIFFER;
    const bool gueltig = land->pruefart == Pruefart::Steuernummer
                             ? pruefeMitDefinition(wert, definitionen, finanzamt) == 0
                             : hatRichtigePruefziffer(wert.substr(0, 4) + wert.substr(5), land->pruefart);
    return gueltig ? 0 : FALSCHE_PRUEFZIFFER;
}

KonvertierungsErgebnis EWAzVerifier::convertFromDisplay(const std::string& wert,
                                                        const IDefdatenSteuernummer* defdaten) const
{
    const IDefdatenSteuernummer& definitionen = require(defdaten);
    const KonvertierungsErgebnis fehler{wert, "Sie haben ein ungültiges Aktenzeichen angegeben."};
    const std::size_t trenner = wert.find('@');
    if (trenner == std::string::npos)
        return fehler;
    const std::string kuerzel = wert.substr(trenner + 1);
    const Land* land = findLand(&Land::kuerzel, kuerzel);
    if (!land || !definitionen.istLaenderkuerzelGueltig(kuerzel) || !getRegexZu(land->layout).matches(wert))
        return fehler;

    const std::string ziffern = replaceCharsIn(wert.substr(0, trenner), " /.-", "");
    const std::string landnummer = std::to_string(land->nummer);
    const std::string finanzamt =
        landnummer.substr(0, 4 - land->finanzamtStellen) + ziffern.substr(0, land->finanzamtStellen);
    if (!finanzamt.starts_with(landnummer))
        return fehler;
    return {finanzamt + land->kennziffer + ziffern.substr(land->finanzamtStellen), ""};
}

KonvertierungsErgebnis EWAzVerifier::convertToDisplay(const std::string& wert,
                                                      const IDefdatenSteuernummer* defdaten) const
{
    if (const int fehlerId = verify(wert, defdaten))
    {
        // The text without the field that it begins with.
        const std::string text = getFehlertext(Key::ungueltigesEinheitswertAktenzeichen, fehlerId);
        return {wert, "Konvertiere nur gültige Aktenzeichen. " + trimLeft(text.substr(text.find(':') + 1), LEERRAUM)};
    }
    const Land* land = findLandZu(wert);
    return {wert.substr(4 - land->finanzamtStellen, land->finanzamtStellen) + wert.substr(5) + "@" + land->kuerzel, ""};
}

} // namespace tandorrules_53_0
