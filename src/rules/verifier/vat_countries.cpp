#include "rules/Regex.h"
#include "rules/format/dates.h"
#include "rules/verifier/digits.h"
#include "rules/verifier/vat_numbers.h"

#include <algorithm>
#include <vector>

// The national part of VAT numbers, country by country. Some have a check digit behind a weighted sum and are rows of a
// table; most have a function of their own. "+" and "*" occur only in Dutch numbers.
namespace tandorrules_53_0
{

namespace
{

bool passt(std::string_view nummer, const char* muster)
{
    return getRegex(muster).matches(nummer);
}

// What a sum asks of the check digit; 10 is none.
int zu10(int summe)
{
    return ergaenzung(summe, 10);
}
int zu11(int summe)
{
    return ergaenzung(summe, 11);
}
int zu11Mod10(int summe)
{
    return zu11(summe) % 10;
}
int rest11(int summe)
{
    return summe % 11;
}
int rest11Mod10(int summe)
{
    return summe % 11 % 10;
}

/// The check digit follows the weighted ones.
bool hatPruefziffer(std::string_view ziffern, const std::vector<int>& gewichte, int (*pruefziffer)(int))
{
    return ziffer(ziffern[gewichte.size()]) == pruefziffer(gewichteteSumme(ziffern, gewichte));
}

struct Summenregel
{
    std::string_view land;
    const char* muster;
    std::vector<int> gewichte;
    int (*pruefziffer)(int summe);
};

const std::vector<Summenregel>& getSummenregeln()
{
    // clang-format off
    static const std::vector<Summenregel> REGELN = {
        {"DK", "[1-9][0-9]{7}",                                            {2, 7, 6, 5, 4, 3, 2},           zu11},
        {"EE", "10[0-9]{7}",                                               {3, 7, 1, 3, 7, 1, 3, 7},        zu10},
        {"FI", "[0-9]{8}",                                                 {7, 9, 10, 5, 8, 4, 2},          zu11},
        {"EL", "[0-9]{9}",                                                 {256, 128, 64, 32, 16, 8, 4, 2}, rest11Mod10},
        {"HU", "[0-9]{8}",                                                 {9, 7, 3, 1, 9, 7, 3},           zu10},
        {"IT", "[0-9]{7}(00[1-9]|0[1-9][0-9]|100|120|121|888|999)[0-9]",   {1, Q, 1, Q, 1, Q, 1, Q, 1, Q},  zu10},
        {"PL", "[0-9]{10}",                                                {6, 5, 7, 2, 3, 4, 5, 6, 7},     rest11},
        {"PT", "[0-9]{9}",                                                 {9, 8, 7, 6, 5, 4, 3, 2},        zu11Mod10},
        {"SE", "[0-9]{10}01",                                              {Q, 1, Q, 1, Q, 1, Q, 1, Q},     zu10},
    };
    // clang-format on
    return REGELN;
}

/// Whether the number begins with a date whose month counts more by one of these steps.
bool beginntMitDatum(std::string_view nummer, std::initializer_list<int> schritte, int heutigesJahr)
{
    const auto monat = static_cast<int>(zahlAus(nummer.substr(2, 2)));
    return std::any_of(schritte.begin(), schritte.end(), [&](int schritt) {
        const int echter = monat - schritt;
        if (echter < 1 || echter > 12)
            return false;
        std::string datum(nummer.substr(0, 6));
        datum[2] = static_cast<char>('0' + echter / 10);
        datum[3] = static_cast<char>('0' + echter % 10);
        return istGueltigesDatum(datum, "yyMMdd", heutigesJahr);
    });
}

bool istAT(std::string_view nummer)
{
    const auto pruefziffer = [](int s) { return zu10(s + 4); };
    return passt(nummer, "U[0-9]{8}") && hatPruefziffer(nummer.substr(1), {1, Q, 1, Q, 1, Q, 1}, pruefziffer);
}

bool istBE(std::string_view nummer)
{
    return passt(nummer, "[01][0-9]{9}") && zahlAus(nummer.substr(8)) == 97 - zahlAus(nummer.substr(0, 8)) % 97;
}

bool istBG(std::string_view nummer, int heutigesJahr)
{
    if (passt(nummer, "[0-9]{9}"))
        return gewichteteSumme(nummer, {1, 2, 3, 4, 5, 6, 7, 8}) % 11 == 10
                   ? hatPruefziffer(nummer, {3, 4, 5, 6, 7, 8, 9, 10}, rest11Mod10)
                   : hatPruefziffer(nummer, {1, 2, 3, 4, 5, 6, 7, 8}, rest11);
    if (!passt(nummer, "[0-9]{10}"))
        return false;

    return (beginntMitDatum(nummer, {0, 20, 40}, heutigesJahr) &&
            hatPruefziffer(nummer, {2, 4, 8, 5, 10, 9, 7, 3, 6}, rest11Mod10)) ||
           gewichteteSumme(nummer, {21, 19, 17, 13, 11, 9, 7, 3, 1}) % 10 == ziffer(nummer[9]) ||
           hatPruefziffer(nummer, {4, 3, 2, 7, 6, 5, 4, 3, 2}, zu11);
}

bool istCY(std::string_view nummer)
{
    static constexpr int UNGERADE[] = {1, 0, 5, 7, 9, 13, 15, 17, 19, 21};
    if (!passt(nummer, "(?!12|7|8)[0-9]{8}[A-Z]"))
        return false;
    int s = 0;
    for (std::size_t i = 0; i < 8; ++i)
        s += i % 2 == 0 ? UNGERADE[ziffer(nummer[i])] : ziffer(nummer[i]);
    return nummer[8] == 'A' + s % 26;
}

bool istCZ(std::string_view nummer, int heutigesJahr)
{
    if (passt(nummer, "[0-8][0-9]{7}"))
        return ziffer(nummer[7]) == (11 - gewichteteSumme(nummer, {8, 7, 6, 5, 4, 3, 2}) % 11) % 10;
    if (passt(nummer, "[0-9]{9}"))
        return (nummer.substr(0, 2) <= "53" && beginntMitDatum(nummer, {0, 50}, heutigesJahr)) ||
               (nummer[0] == '6' &&
                ziffer(nummer[8]) == (gewichteteSumme(nummer.substr(1), {8, 7, 6, 5, 4, 3, 2}) % 11 + 8) % 10);
    if (!passt(nummer, "[0-9]{10}") || zahlAus(nummer) % 11 != 0)
        return false;
    const auto jahr = zahlAus(nummer.substr(0, 2));
    return (jahr <= heutigesJahr % 100 || jahr >= 54) && beginntMitDatum(nummer, {0, 20, 50, 70}, heutigesJahr);
}

bool istDE(std::string_view nummer)
{
    return passt(nummer, "[1-9][0-9]{8}") && istDeutscheUStIdNrGueltig(nummer);
}

bool istES(std::string_view nummer)
{
    if (!passt(nummer, "[0-9A-Z][0-9]{7}[0-9A-Z]"))
        return false;
    const char erstes = nummer[0];
    const char letztes = nummer[8];
    const int pruefziffer = zu10(gewichteteSumme(nummer.substr(1), {Q, 1, Q, 1, Q, 1, Q}));
    if (letztes <= '9')
        return passt(nummer.substr(0, 1), "[A-HJUV]") && pruefziffer == ziffer(letztes);
    if (passt(nummer.substr(0, 1), "[A-HNPQRSW]"))
        return letztes == "JABCDEFGHI"[pruefziffer];
    if (!passt(nummer.substr(0, 1), "[0-9K-MX-Z]"))
        return false;
    std::string zahl(nummer.substr(0, 8));
    if (erstes > '9')
        zahl[0] = erstes == 'Y' ? '1' : erstes == 'Z' ? '2' : '0';
    return letztes == "TRWAGMYFPDXBNJZSQVHLCKE"[zahlAus(zahl) % 23];
}

/// Value of a character in the key of a French number; I and O have none.
int franzoesischerWert(char zeichen)
{
    return static_cast<int>(std::string_view("0123456789ABCDEFGHJKLMNPQRSTUVWXYZ").find(zeichen));
}

bool istFR(std::string_view nummer)
{
    if (!passt(nummer, "[0-9A-HJ-NP-Z]{2}[0-9]{9}"))
        return false;
    const auto siren = zahlAus(nummer.substr(2));
    if (passt(nummer.substr(0, 2), "[0-9]{2}"))
        return (100 * siren + 12) % 97 == zahlAus(nummer.substr(0, 2));
    const int a = franzoesischerWert(nummer[0]);
    const int b = franzoesischerWert(nummer[1]);
    const int schluessel = a < 10 ? 24 * a + b - 10 : 34 * a + b - 100;
    return schluessel % 11 == (siren + 1 + schluessel / 11) % 11;
}

bool istGB(std::string_view nummer)
{
    if (passt(nummer, "(GD[0-4]|HA[5-9])[0-9]{2}")) // government departments and health authorities
        return true;
    if (!passt(nummer, "[0-9]{9}((?!000)[0-9]{3})?") || nummer.starts_with("000000000"))
        return false;
    const int pruefsumme = gewichteteSumme(nummer, {8, 7, 6, 5, 4, 3, 2, 10, 1});
    const auto zahl = zahlAus(nummer.substr(0, 7));
    const auto liegtIn = [zahl](int von, int bis) { return von <= zahl && zahl <= bis; };
    if (pruefsumme % 97 == 0)
        return !liegtIn(100000, 999999) && !liegtIn(9490001, 9700000) && !liegtIn(9990001, 9999999);
    return (pruefsumme + 55) % 97 == 0 && !liegtIn(1, 1000000);
}

bool istHR(std::string_view nummer)
{
    return passt(nummer, "[0-9]{11}") && ziffer(nummer[10]) == pruefzifferMod11_10(nummer.substr(0, 10));
}

bool istIE(std::string_view nummer)
{
    std::string ziffern(nummer.substr(0, 7));
    int s = 0;
    if (passt(nummer, "[0-9][A-Z][0-9]{5}[A-W]")) // the old form
        ziffern = "0" + std::string(nummer.substr(2, 5)) + nummer[0];
    else if (passt(nummer, "[0-9]{7}[A-W][A-I]"))
        s = 9 * (nummer[8] - 'A' + 1);
    else if (!passt(nummer, "[0-9]{7}[A-W]"))
        return false;
    s += gewichteteSumme(ziffern, {8, 7, 6, 5, 4, 3, 2});
    return nummer[7] == "WABCDEFGHIJKLMNOPQRSTUV"[s % 23];
}

bool istLT(std::string_view nummer)
{
    // The second sum counts after any mismatch of the first.
    if (passt(nummer, "[0-9]{7}1[0-9]"))
        return hatPruefziffer(nummer, {1, 2, 3, 4, 5, 6, 7, 8}, rest11) ||
               hatPruefziffer(nummer, {3, 4, 5, 6, 7, 8, 9, 1}, rest11Mod10);
    return passt(nummer, "[0-9]{10}1[0-9]") && (hatPruefziffer(nummer, {1, 2, 3, 4, 5, 6, 7, 8, 9, 1, 2}, rest11) ||
                                                hatPruefziffer(nummer, {3, 4, 5, 6, 7, 8, 9, 1, 2, 3, 4}, rest11Mod10));
}

bool istLU(std::string_view nummer)
{
    return passt(nummer, "[0-9]{8}") && zahlAus(nummer.substr(0, 6)) % 89 == zahlAus(nummer.substr(6));
}

bool istLV(std::string_view nummer, int heutigesJahr)
{
    if (!passt(nummer, "[0-9]{11}"))
        return false;
    const int rest = gewichteteSumme(nummer, {9, 1, 4, 8, 3, 10, 2, 5, 7, 6}) % 11;
    return ziffer(nummer[10]) == (rest < 4 ? 3 - rest : 14 - rest) ||
           istGueltigesDatum(nummer.substr(0, 6), "ddMMyy", heutigesJahr);
}

bool istMT(std::string_view nummer)
{
    return passt(nummer, "[0-9]{8}") && zahlAus(nummer.substr(0, 6)) > 100000 &&
           zahlAus(nummer.substr(6)) == 37 - gewichteteSumme(nummer, {3, 4, 6, 7, 8, 9}) % 37;
}

bool istNL(std::string_view nummer)
{
    if (!passt(nummer, "[0-9A-Z+*]{10}[0-9+][0-9]"))
        return false;
    const auto zusatz = zahlAus(nummer.substr(nummer[10] == '+' ? 11 : 10));
    if (zusatz == 0)
        return false;
    if (passt(nummer, "[0-9]{9}B.*") && hatPruefziffer(nummer, {9, 8, 7, 6, 5, 4, 3, 2}, rest11))
        return true;
    return restMod97("NL" + std::string(nummer)) == 1 && 2 <= zusatz && zusatz <= 98;
}

bool istRO(std::string_view nummer)
{
    return passt(nummer, "[0-9]{5,10}") && hatPruefziffer(std::string(10 - nummer.size(), '0') + std::string(nummer),
                                                          {7, 5, 3, 2, 1, 7, 5, 3, 2}, zu11Mod10);
}

bool istSI(std::string_view nummer)
{
    const std::vector<int> gewichte = {8, 7, 6, 5, 4, 3, 2};
    return passt(nummer, "[1-9][0-9]{7}") && gewichteteSumme(nummer, gewichte) % 11 != 0 &&
           hatPruefziffer(nummer, gewichte, zu11Mod10);
}

bool istSK(std::string_view nummer)
{
    return passt(nummer, "[1-9][0-9][2-47-9][0-9]{7}") && zahlAus(nummer) % 11 == 0;
}

} // namespace

bool istNationaleNummerGueltig(std::string_view land, std::string_view nummer, int heutigesJahr)
{
    for (const Summenregel& regel : getSummenregeln())
        if (regel.land == land)
            return passt(nummer, regel.muster) && hatPruefziffer(nummer, regel.gewichte, regel.pruefziffer);

    static constexpr std::pair<std::string_view, bool (*)(std::string_view)> PRUEFUNGEN[] = {
        {"AT", istAT}, {"BE", istBE}, {"CY", istCY}, {"DE", istDE}, {"ES", istES}, {"FR", istFR},
        {"GB", istGB}, {"HR", istHR}, {"IE", istIE}, {"LT", istLT}, {"LU", istLU}, {"MT", istMT},
        {"NL", istNL}, {"RO", istRO}, {"SI", istSI}, {"SK", istSK}, {"XI", istGB},
    };
    for (const auto& [code, pruefung] : PRUEFUNGEN)
        if (code == land)
            return pruefung(nummer);

    static constexpr std::pair<std::string_view, bool (*)(std::string_view, int)> PRUEFUNGEN_MIT_DATUM[] = {
        {"BG", istBG}, {"CZ", istCZ}, {"LV", istLV}};
    for (const auto& [code, pruefung] : PRUEFUNGEN_MIT_DATUM)
        if (code == land)
            return pruefung(nummer, heutigesJahr);
    return false;
}

} // namespace tandorrules_53_0
