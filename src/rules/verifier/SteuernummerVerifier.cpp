#include "rules/verifier/SteuernummerVerifier.h"

#include "rules/Regex.h"
#include "rules/verifier/digits.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

enum Fehler
{
    FALSCHE_FORM = 1001,
    FINANZAMT_UNGUELTIG = 1002,
    BEZIRK_UNGUELTIG = 1003,
    NEGATIVMUSTER = 1004,
    FALSCHE_PRUEFZIFFER = 1005,
};

constexpr std::size_t BEZIRK = 5; // where the district begins
constexpr std::size_t FAKTOREN = 12;

std::size_t laenge(int zahl)
{
    return static_cast<std::size_t>(std::max(zahl, 0));
}

std::size_t nichtNegativ(int zahl)
{
    if (zahl < 0)
        throw std::domain_error("Parameter ist negativ.");
    return static_cast<std::size_t>(zahl);
}

std::size_t einstelligeQuersumme(std::size_t zahl)
{
    return zahl == 0 ? 0 : 1 + (zahl - 1) % 9;
}

bool hatRichtigePruefziffer(const std::string& ziffern, const IPruefziffernverfahrenDefinition& definition)
{
    const std::string& verfahren = definition.getBezeichnung();
    const std::vector<int>& faktoren = definition.getFaktoren();
    if (faktoren.size() != FAKTOREN)
        throw std::runtime_error("Der Array mit den im Pruefziffernverfahren notwendigen Faktoren hat nicht die "
                                 "erwartete Laenge 12.");
    const int pruefziffer = ziffer(ziffern[FAKTOREN]);

    if (verfahren == "11er-Verfahren")
        return pruefziffer == ergaenzung(gewichteteSumme(ziffern, faktoren), 11);
    if (verfahren == "11er-Verfahren-NRW")
        return pruefziffer == gewichteteSumme(ziffern, faktoren) % 11;

    int summe = 0;
    if (verfahren == "2er-Verfahren")
    {
        const std::vector<int>& summanden = definition.getSummanden();
        for (std::size_t i = 0; i < std::min(summanden.size(), FAKTOREN); ++i)
        {
            const auto rest = static_cast<int>(nichtNegativ(ziffer(ziffern[i]) + summanden[i]) % 10);
            summe += static_cast<int>(einstelligeQuersumme(nichtNegativ(rest * faktoren[i])));
        }
        return pruefziffer == ergaenzung(summe, 10);
    }
    if (verfahren == "modifiziertes 11er-Verfahren") // its sums are taken modulo 10 all the same
    {
        for (std::size_t i = 0; i < FAKTOREN; ++i)
        {
            const int produkt = ziffer(ziffern[i]) * faktoren[i];
            summe += produkt >= 10 ? produkt % 10 + 1 : produkt;
        }
        return pruefziffer == ergaenzung(summe, 10);
    }
    return false;
}

bool passtZuNegativmuster(const std::string& ziffern, const std::string& muster)
{
    try
    {
        return getRegex(muster).matches(ziffern);
    }
    catch (const std::runtime_error&)
    {
        throw std::runtime_error("Das Negativmuster \"" + muster + "\" hat eine ungueltige Syntax.");
    }
}

/// How the Land writes its numbers; groups are office, district, third part, check digit and Land.
const Regex& getMuster(const IFormatierung& format)
{
    const auto ziffern = [](int anzahl) { return "([0-9]{" + std::to_string(anzahl) + "})"; };
    return getRegex(format.getPraefix() + ziffern(format.getLaengeFinanzamt()) + format.getTrennerNachFinanzamt() +
                    ziffern(format.getLaengeBezirk()) + format.getTrennerNachBezirk() +
                    ziffern(format.getLaengeUnterscheidungsnummer()) + format.getTrennerVorPruefziffer() +
                    "([0-9]{1})@([0-9]{2})");
}

const IDefdatenSteuernummer& require(const IDefdatenSteuernummer* defdaten)
{
    if (!defdaten)
        throw std::runtime_error("Die Convert-Methode im SteuernummerVerifier benoetigt eine gueltige "
                                 "defdatenSteuernummer! (IMetafeld::convert)");
    return *defdaten;
}

/// The stored form; empty for a value that is not in the form of its Land.
std::string readAnzeigeform(const std::string& wert, const std::string& land, const IDefdatenSteuernummer& defdaten)
{
    int landnummer = 0;
    const char* ende = land.data() + land.size();
    if (land.empty() || std::from_chars(land.data(), ende, landnummer).ptr != ende)
        return "";
    const IFormatierung* format = defdaten.getFormatierung(landnummer);
    if (!format)
        return "";
    RegexMatcher teile(getMuster(*format), wert);
    if (!teile.matchesFully())
        return "";
    const std::string finanzamt =
        std::to_string(landnummer).substr(0, laenge(4 - format->getLaengeFinanzamt())) + teile.group(1);
    if (finanzamt.size() < 2 || finanzamt.substr(0, 2) != land)
        return "";
    return finanzamt + "0" + teile.group(2) + teile.group(3) + teile.group(4);
}

} // namespace

int pruefeMitDefinition(const std::string& ziffern, const IDefdatenSteuernummer& defdaten, int finanzamt)
{
    const auto landnummer = static_cast<int>(zahlAus(stueck(ziffern, 0, 2)));
    const IFormatierung* format = defdaten.getFormatierung(landnummer);
    if (!format)
        return FINANZAMT_UNGUELTIG;
    const auto bezirk = static_cast<int>(zahlAus(stueck(ziffern, BEZIRK, laenge(format->getLaengeBezirk()))));
    if (bezirk == 0)
        return BEZIRK_UNGUELTIG;
    for (const auto& [muster, erlaeuterung] : defdaten.getNegativmuster(landnummer))
        if (passtZuNegativmuster(ziffern, muster))
            return NEGATIVMUSTER;
    const auto* verfahren = defdaten.getPruefziffernverfahren(landnummer, finanzamt, bezirk);
    if (!verfahren)
        return FINANZAMT_UNGUELTIG;
    return hatRichtigePruefziffer(ziffern, *verfahren) ? 0 : FALSCHE_PRUEFZIFFER;
}

int SteuernummerVerifier::verify(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    if (!istZiffernfolge(wert, 13) || wert[4] != '0')
        return FALSCHE_FORM;
    if (!defdaten)
        return 0;
    const auto finanzamt = static_cast<int>(zahlAus(stueck(wert, 0, 4)));
    if (!defdaten->istBundesfinanzamtsnummerGueltig(finanzamt))
        return FINANZAMT_UNGUELTIG;
    return pruefeMitDefinition(wert, *defdaten, finanzamt);
}

KonvertierungsErgebnis SteuernummerVerifier::convertFromDisplay(const std::string& wert,
                                                                const IDefdatenSteuernummer* defdaten) const
{
    const IDefdatenSteuernummer& definitionen = require(defdaten);
    const std::size_t trenner = wert.find('@');
    if (trenner == std::string::npos)
        throw std::runtime_error("Der uebergebene String \"" + wert +
                                 "\" muss neben der Steuernummer in Oberflaechendarstellung, getrennt durch das "
                                 "Zeichen '@', auch die Bundeslandnummer enthalten.");
    std::string ergebnis;
    try
    {
        ergebnis = readAnzeigeform(wert, wert.substr(trenner + 1), definitionen);
    }
    catch (const std::runtime_error&) // of the definitions
    {
    }
    if (ergebnis.empty())
        return {wert, "Feld '$<fieldName>$': Sie haben eine ungültige Steuernummer angegeben."};
    return {ergebnis, ""};
}

KonvertierungsErgebnis SteuernummerVerifier::convertToDisplay(const std::string& wert,
                                                              const IDefdatenSteuernummer* defdaten) const
{
    const IDefdatenSteuernummer& definitionen = require(defdaten);
    const std::string land = wert.substr(0, 2);
    const IFormatierung* format =
        verify(wert, defdaten) == 0 ? definitionen.getFormatierung(static_cast<int>(zahlAus(land))) : nullptr;
    if (!format)
        return {wert, "Konvertiere nur gültige Steuernummmern."};

    const std::size_t finanzamt = std::min(laenge(format->getLaengeFinanzamt()), std::size_t{4});
    const std::size_t bezirk = laenge(format->getLaengeBezirk());
    const std::size_t dritterTeil = laenge(format->getLaengeUnterscheidungsnummer());
    std::string anzeige = format->getPraefix();
    anzeige += stueck(wert, 4 - finanzamt, finanzamt);
    anzeige += format->getTrennerNachFinanzamt();
    anzeige += stueck(wert, BEZIRK, bezirk);
    anzeige += format->getTrennerNachBezirk();
    anzeige += stueck(wert, BEZIRK + bezirk, dritterTeil);
    anzeige += format->getTrennerVorPruefziffer();
    anzeige += stueck(wert, BEZIRK + bezirk + dritterTeil);
    return {anzeige + "@" + land, ""};
}

} // namespace tandorrules_53_0
