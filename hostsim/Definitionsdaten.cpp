// Sample data: formats, check-digit procedures and tax offices that let the checks run with every Land. They are not
// the definitions that a real host ships.
#include "hostsim/Definitionsdaten.h"

#include <algorithm>
#include <iterator>

namespace hostsim
{

using namespace wabo::plugin2::iface;

namespace
{

enum Verfahren
{
    ELFER,
    ZWEIER,
    MODIFIZIERT,
    NRW,
};

const Pruefziffernverfahren VERFAHREN[] = {
    {"11er-Verfahren", {0, 5, 4, 3, 0, 2, 7, 6, 5, 4, 3, 2}, {}},
    {"2er-Verfahren", {0, 0, 512, 256, 0, 128, 64, 32, 16, 8, 4, 2}, {0, 0, 9, 8, 0, 7, 6, 5, 4, 3, 2, 1}},
    {"modifiziertes 11er-Verfahren", {0, 0, 2, 1, 0, 2, 1, 2, 1, 2, 1, 2}, {}},
    {"11er-Verfahren-NRW", {0, 3, 2, 1, 0, 7, 6, 5, 4, 3, 2, 1}, {}},
};

struct Land
{
    int von; // first and last number of the Land
    int bis;
    const char* kuerzel;
    SteuernummerFormat format; // digits of district, office, whole number, third part; prefix and separators
    Verfahren verfahren;
};

// clang-format off
const Land LAENDER[] = {
    {10, 10, "SL", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {11, 11, "BE", {3, 2, 13, 4, "",  "/", "/", ""}, ELFER},
    {21, 21, "SH", {3, 2, 13, 4, "",  "/", "/", ""}, ZWEIER},
    {22, 22, "HH", {3, 2, 13, 4, "",  "/", "/", ""}, ELFER},
    {23, 23, "NI", {3, 2, 13, 4, "",  "/", "/", ""}, ELFER},
    {24, 24, "HB", {3, 2, 13, 4, "",  " ", " ", ""}, ELFER},
    {26, 26, "HE", {3, 2, 13, 4, "0", " ", " ", ""}, ZWEIER},
    {27, 27, "RP", {3, 2, 13, 4, "",  "/", "/", ""}, MODIFIZIERT},
    {28, 28, "BW", {3, 2, 13, 4, "",  "",  "/", ""}, ZWEIER},
    {30, 30, "BB", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {31, 31, "ST", {3, 2, 13, 4, "1", "/", "/", ""}, ELFER},
    {32, 32, "SN", {3, 2, 13, 4, "2", "/", "/", ""}, ELFER},
    {40, 40, "MV", {3, 2, 13, 4, "0", "/", "/", ""}, ELFER},
    {41, 41, "TH", {3, 2, 13, 4, "1", "/", "/", ""}, ELFER},
    {50, 59, "NW", {4, 3, 13, 3, "",  "/", "/", ""}, NRW},
    {90, 99, "BY", {3, 3, 13, 4, "",  "/", "/", ""}, ELFER},
};

// Known tax offices, first and last of each run of numbers.
const std::pair<int, int> FINANZAEMTER[] = {
    {1010, 1010}, {1055, 1055}, {1060, 1060}, {1100, 1114}, {1116, 1127}, {1129, 1137}, {1139, 1190}, {1192, 1199},
    {2171, 2192}, {2216, 2216}, {2313, 2323}, {2326, 2331}, {2333, 2336}, {2338, 2338}, {2340, 2341}, {2343, 2361},
    {2363, 2370}, {2375, 2376}, {2378, 2379}, {2388, 2388}, {2457, 2457}, {2477, 2477}, {2601, 2647}, {2701, 2702},
    {2706, 2706}, {2708, 2710}, {2719, 2719}, {2722, 2724}, {2726, 2727}, {2729, 2732}, {2735, 2735}, {2740, 2744},
    {2801, 2801}, {2804, 2812}, {2814, 2816}, {2818, 2823}, {2830, 2859}, {2861, 2865}, {2869, 2871}, {2874, 2874},
    {2876, 2891}, {2899, 2899}, {3046, 3046}, {3048, 3053}, {3056, 3057}, {3061, 3062}, {3064, 3065}, {3102, 3103},
    {3105, 3108}, {3110, 3110}, {3112, 3112}, {3114, 3119}, {3202, 3202}, {3204, 3204}, {3207, 3210}, {3213, 3214},
    {3217, 3218}, {3220, 3220}, {3222, 3224}, {3227, 3228}, {3232, 3232}, {3236, 3239}, {4072, 4072}, {4075, 4075},
    {4079, 4082}, {4084, 4084}, {4086, 4087}, {4090, 4090}, {4151, 4151}, {4154, 4157}, {4159, 4159}, {4161, 4162},
    {4165, 4166}, {4171, 4171}, {5101, 5183}, {5201, 5283}, {5301, 5384}, {9102, 9115}, {9117, 9117}, {9119, 9119},
    {9121, 9121}, {9123, 9127}, {9131, 9132}, {9134, 9134}, {9138, 9142}, {9151, 9154}, {9156, 9157}, {9159, 9159},
    {9161, 9163}, {9168, 9171}, {9201, 9208}, {9211, 9212}, {9216, 9218}, {9220, 9223}, {9227, 9231}, {9235, 9235},
    {9241, 9241}, {9244, 9244}, {9247, 9249}, {9252, 9252}, {9254, 9255}, {9257, 9259},
};
// clang-format on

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
    return std::any_of(std::begin(FINANZAEMTER), std::end(FINANZAEMTER),
                       [=](const auto& lauf) { return lauf.first <= finanzamt && finanzamt <= lauf.second; });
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

std::unique_ptr<Pruefziffernverfahren> Definitionsdaten::getPruefziffernverfahren(int landnummer, int, int) const
{
    const Land* land = findLand(landnummer);
    return land ? std::make_unique<Pruefziffernverfahren>(VERFAHREN[land->verfahren]) : nullptr;
}

std::vector<std::pair<std::string, std::string>> Definitionsdaten::getNegativmuster(int) const
{
    return {{"([0-9])\\1{12}", ""}};
}

int Definitionsdaten::getFinanzamt(const std::string& finanzamt, std::string& name, std::string& zusatz) const
{
    if (finanzamt != "1113")
        return 1;
    name = "Mitte/Tiergarten";
    zusatz.clear();
    return 0;
}

// Berlin's 1113012345678 is 13/123/45678: office, district, running number and check digit.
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
