// The tax offices, and how each Land writes and checks its tax numbers.
#include "hostsim/Definitionsdaten.h"

#include "util/conversions.h"

#include <algorithm>
#include <iterator>

namespace hostsim
{

using namespace wabo::plugin2::iface;

namespace
{

// clang-format off
const Pruefziffernverfahren ELFER           = {"11er-Verfahren",               {0, 5, 4, 3, 0, 2, 7, 6, 5, 4, 3, 2}, {}};
const Pruefziffernverfahren HANSESTAEDTE    = {"11er-Verfahren",               {0, 0, 4, 3, 0, 2, 7, 6, 5, 4, 3, 2}, {}};
const Pruefziffernverfahren NIEDERSACHSEN   = {"11er-Verfahren",               {0, 0, 2, 9, 0, 8, 7, 6, 5, 4, 3, 2}, {}};
const Pruefziffernverfahren BERLIN          = {"11er-Verfahren",               {0, 0, 0, 0, 0, 7, 6, 5, 8, 4, 3, 2}, {}};
const Pruefziffernverfahren NRW             = {"11er-Verfahren-NRW",           {0, 3, 2, 1, 0, 7, 6, 5, 4, 3, 2, 1}, {}};
const Pruefziffernverfahren RHEINLAND_PFALZ = {"modifiziertes 11er-Verfahren", {0, 0, 1, 2, 0, 1, 2, 1, 2, 1, 2, 1}, {}};
const Pruefziffernverfahren ZWEIER          = {"2er-Verfahren",                {0, 0, 512, 256, 0, 128, 64, 32, 16, 8, 4, 2},
                                                                               {0, 0, 9, 8, 0, 7, 6, 5, 4, 3, 2, 1}};

struct Land
{
    int von; // first and last number of the Land
    int bis;
    const char* kuerzel;
    SteuernummerFormat format; // digits of district, office, whole number, third part; prefix and separators
    const Pruefziffernverfahren& verfahren;
};

const Land LAENDER[] = {
    {10, 10, "SL", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {11, 11, "BE", {3, 2, 13, 4, "",  "/", "/", ""}, BERLIN},
    {21, 21, "SH", {3, 2, 13, 4, "",  "/", "/", ""}, ZWEIER},
    {22, 22, "HH", {3, 2, 13, 4, "",  "/", "/", ""}, HANSESTAEDTE},
    {23, 23, "NI", {3, 2, 13, 4, "",  "/", "/", ""}, NIEDERSACHSEN},
    {24, 24, "HB", {3, 2, 13, 4, "",  " ", " ", ""}, HANSESTAEDTE},
    {26, 26, "HE", {3, 2, 13, 4, "0", " ", " ", ""}, ZWEIER},
    {27, 27, "RP", {3, 2, 13, 4, "",  "/", "/", ""}, RHEINLAND_PFALZ},
    {28, 28, "BW", {3, 2, 13, 4, "",  "",  "/", ""}, ZWEIER},
    {30, 30, "BB", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {31, 31, "ST", {3, 2, 13, 4, "1", "/", "/", ""}, ELFER},
    {32, 32, "SN", {3, 2, 13, 4, "2", "/", "/", ""}, ELFER},
    {40, 40, "MV", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {41, 41, "TH", {3, 2, 13, 4, "1", "/", "/", ""}, ELFER},
    {50, 59, "NW", {4, 3, 13, 3, "",  "/", "/", ""}, NRW},
    {90, 99, "BY", {3, 3, 13, 4, "",  "/", "/", ""}, ELFER},
};

/// Districts of tax offices.
struct Bezirke
{
    int vomAmt;
    int bisAmt;
    int vomBezirk;
    int bisBezirk;
};

// In these districts of Berlin the check digit counts the tax office too.
const Bezirke BERLIN_MIT_FINANZAMT[] = {
    {1113, 1114, 201, 693},
    {1115, 1115,   1, 999},
    {1116, 1116,   1,  29},
    {1116, 1117, 201, 693},
    {1116, 1116, 875, 899},
    {1118, 1118,   1, 999},
    {1119, 1119, 201, 639},
    {1119, 1119, 680, 684},
    {1120, 1125, 201, 693},
    {1131, 1199,   1, 999},
};
// clang-format on

struct Finanzamt
{
    int nummer;
    const char* name;
};

constexpr Finanzamt FINANZAEMTER[] = {
#include "hostsim/tax_office_names.inc"
};

const Finanzamt* findFinanzamt(int nummer)
{
    const auto* finanzamt = std::ranges::find(FINANZAEMTER, nummer, &Finanzamt::nummer);
    return finanzamt == std::end(FINANZAEMTER) ? nullptr : finanzamt;
}

const Land* findLand(int landnummer)
{
    const auto* land = std::find_if(std::begin(LAENDER), std::end(LAENDER),
                                    [=](const Land& l) { return l.von <= landnummer && landnummer <= l.bis; });
    return land == std::end(LAENDER) ? nullptr : land;
}

} // namespace

bool Definitionsdaten::istBundesfinanzamtsnummerGueltig(int finanzamt) const
{
    return istFinanzamtBekannt(finanzamt);
}

bool Definitionsdaten::istFinanzamtBekannt(int finanzamt) const
{
    return findFinanzamt(finanzamt);
}

std::string Definitionsdaten::getLaenderkuerzel(int landnummer) const
{
    const Land* land = findLand(landnummer);
    return land ? land->kuerzel : "";
}

bool Definitionsdaten::istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const
{
    return std::ranges::find(LAENDER, laenderkuerzel, &Land::kuerzel) != std::end(LAENDER);
}

std::unique_ptr<SteuernummerFormat> Definitionsdaten::getSteuernummerFormat(int landnummer) const
{
    const Land* land = findLand(landnummer);
    return land ? std::make_unique<SteuernummerFormat>(land->format) : nullptr;
}

std::unique_ptr<Pruefziffernverfahren> Definitionsdaten::getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                                  int bezirk) const
{
    const Land* land = findLand(landnummer);
    if (!land)
        return nullptr;
    const bool istMitFinanzamt = std::ranges::any_of(BERLIN_MIT_FINANZAMT, [=](const Bezirke& b) {
        return b.vomAmt <= finanzamt && finanzamt <= b.bisAmt && b.vomBezirk <= bezirk && bezirk <= b.bisBezirk;
    });
    return std::make_unique<Pruefziffernverfahren>(istMitFinanzamt ? NIEDERSACHSEN : land->verfahren);
}

std::vector<std::pair<std::string, std::string>> Definitionsdaten::getNegativmuster(int) const
{
    return {{"([0-9])\\1{12}", ""}};
}

int Definitionsdaten::getFinanzamt(const std::string& finanzamt, std::string& name, std::string& zusatz) const
{
    const Finanzamt* bekanntes = findFinanzamt(wabo::util::toIntOrDefault(finanzamt, 0));
    if (!bekanntes)
        return 1;
    name = bekanntes->name;
    zusatz.clear();
    return 0;
}

// Berlin's 1113012345673 is 13/123/45673: office, district, running number and check digit.
int Definitionsdaten::convertSteuernummer(const std::string& steuernummer, std::string& ausgabe) const
{
    if (steuernummer.size() != 13 || steuernummer.find_first_not_of("0123456789") != std::string::npos)
        return 1;
    const Land* land = findLand(std::stoi(steuernummer.substr(0, 2)));
    if (!land)
        return 1;
    const SteuernummerFormat& format = land->format;
    const int nachBezirk = 5 + format.laengeBezirk;
    ausgabe = format.praefix + steuernummer.substr(4 - format.laengeFinanzamt, format.laengeFinanzamt) +
              format.trennerNachFinanzamt + steuernummer.substr(5, format.laengeBezirk) + format.trennerNachBezirk +
              steuernummer.substr(nachBezirk, 12 - nachBezirk) + format.trennerVorPruefziffer + steuernummer.back();
    return 0;
}

int Definitionsdaten::convertToBescheidEWAz(const std::string&, std::string&) const
{
    return 1;
}

} // namespace hostsim
