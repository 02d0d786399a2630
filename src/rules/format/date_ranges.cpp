#include "rules/format/date_ranges.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

bool endeVorAnfang(const std::pair<std::string, std::string>& enden, const std::string& muster, bool gleicheAn)
{
    constexpr std::uint32_t SCHALTJAHR = 2000;
    Datumstext anfang{enden.first, muster};
    Datumstext ende{enden.second, muster};
    bereiteDatumVor(anfang, muster, gleicheAn, SCHALTJAHR);
    bereiteDatumVor(ende, muster, gleicheAn, SCHALTJAHR);
    try
    {
        return parseDatumsTextGeprueft(ende) < parseDatumsTextGeprueft(anfang);
    }
    catch (const std::runtime_error&)
    {
        return false;
    }
}

struct Jahre
{
    std::uint32_t anfang;
    std::uint32_t ende;
};

Jahre bestimmeJahre(const std::string& muster, const std::pair<std::string, std::string>& enden,
                    JahresgrenzenRegel regel, std::uint32_t jahr, bool gleicheAn)
{
    if (regel == JahresgrenzenRegel::Keine || !endeVorAnfang(enden, muster, gleicheAn))
        return {jahr, jahr};
    return regel == JahresgrenzenRegel::EndeImFolgejahr ? Jahre{jahr, jahr + 1} : Jahre{jahr - 1, jahr};
}

} // namespace

DatumBereich::DatumBereich(const Zeitpunkt& anfang, const Zeitpunkt& ende) : m_anfang(anfang), m_ende(ende)
{
    if (anfang.is_not_a_date_time() || ende.is_not_a_date_time())
        throw std::runtime_error(
            "Der Konstruktor DatumBereich darf nicht mit einem invaliden Datum aufgerufen werden.");
}

bool DatumBereich::ueberschneidet(const DatumBereich& anderer) const
{
    return istGueltig() && anderer.istGueltig() && m_ende >= anderer.m_anfang && anderer.m_ende >= m_anfang;
}

bool DatumBereich::ueberschneidetEinen(const std::vector<DatumBereich>& andere) const
{
    return std::any_of(andere.begin(), andere.end(), [&](const DatumBereich& b) { return ueberschneidet(b); });
}

std::pair<std::string, std::string> teileDatumBereich(const std::string& bereich, const std::string& trenner)
{
    if (trenner.empty())
        return {bereich.substr(0, bereich.size() / 2), bereich.substr(bereich.size() / 2)};
    const std::size_t stelle = bereich.find(trenner);
    if (stelle == std::string::npos)
        return {bereich, bereich};
    return {bereich.substr(0, stelle), bereich.substr(stelle + 1)};
}

std::pair<Datumstext, Datumstext> erzeugeBereichsDaten(const std::string& bereich, const std::string& trenner,
                                                       const std::string& muster, bool gleicheAn, std::uint32_t jahr,
                                                       JahresgrenzenRegel regel)
{
    const auto enden = teileDatumBereich(bereich, trenner);
    const Jahre jahre = bestimmeJahre(muster, enden, regel, jahr, gleicheAn);
    std::pair<Datumstext, Datumstext> daten{{enden.first, muster}, {enden.second, muster}};
    bereiteDatumVor(daten.first, muster, gleicheAn, jahre.anfang);
    bereiteDatumVor(daten.second, muster, gleicheAn, jahre.ende);
    return daten;
}

} // namespace tandorrules_53_0
