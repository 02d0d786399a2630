#include "rules/format/dates.h"

#include "rules/format/partly_known_dates.h"
#include "util/conversions.h"

#include <boost/date_time/gregorian/gregorian_types.hpp>
#include <boost/date_time/posix_time/posix_time_types.hpp>

#include <optional>
#include <stdexcept>

namespace tandorrules_53_0
{

using namespace boost::gregorian;
using namespace boost::posix_time;

namespace
{

constexpr std::size_t npos = std::string_view::npos;

/// A part of a pattern, or a separator, which has no digits.
struct Stueck
{
    char zeichen;
    int stellen = 0;
    bool istKuerzbar = false;
};

/// The most that the first of two digits can be.
char hoechsteErsteZiffer(char teil)
{
    switch (teil)
    {
    case 'd':
        return '3';
    case 'M':
        return '1';
    case 'H':
        return '2';
    case 'y':
        return '9';
    default:
        return '5';
    }
}

/// Cuts the first one off a pattern.
Stueck takeStueck(std::string_view& muster)
{
    const char c = muster.front();
    const auto take = [&](std::size_t laenge, const Stueck& stueck) {
        muster.remove_prefix(laenge);
        return stueck;
    };
    if (muster.starts_with("yyyy"))
        return take(4, {c, 4});
    if (muster.size() > 1 && muster[1] == c && std::string_view("dMHms").find(c) != npos)
        return take(2, {c, 2});
    if (c == 'd' || c == 'M')
        return take(1, {c, 2, true});
    if (muster.starts_with("'T'"))
        return take(3, {'T'});
    return take(1, {c});
}

bool istZiffer(char c)
{
    return c >= '0' && c <= '9';
}

/// Cuts off the digits of a part; nothing when they are not there.
std::optional<std::uint16_t> takeTeil(std::string_view& wert, const Stueck& stueck)
{
    std::size_t stellen = stueck.stellen;
    const bool istZweistellig = wert.size() > 1 && istZiffer(wert[1]) && wert[0] <= hoechsteErsteZiffer(stueck.zeichen);
    if (stueck.istKuerzbar && !istZweistellig)
        stellen = 1;
    if (wert.size() < stellen || (stellen == 2 && wert[0] > hoechsteErsteZiffer(stueck.zeichen)))
        return std::nullopt;
    std::uint16_t zahl = 0;
    for (const char c : wert.substr(0, stellen))
    {
        if (!istZiffer(c))
            return std::nullopt;
        zahl = static_cast<std::uint16_t>(zahl * 10 + (c - '0'));
    }
    wert.remove_prefix(stellen);
    return zahl;
}

Zeitpunkt erzeugeZeitpunkt(const DatumPartsList& teile)
{
    return ptime(date(teile.get('y').value_or(1970), teile.get('M').value_or(1), teile.get('d').value_or(1)),
                 time_duration(teile.get('H').value_or(0), teile.get('m').value_or(0), teile.get('s').value_or(0)));
}

std::string zweistellig(long zahl)
{
    return (zahl < 10 ? "0" : "") + std::to_string(zahl);
}

/// A date that the calendar lacks has no value.
template <class Erzeuge>
Zeitpunkt ohneAusnahme(Erzeuge create)
{
    try
    {
        return create();
    }
    catch (const std::out_of_range&)
    {
        return not_a_date_time;
    }
}

bool enthaelt(std::string_view muster, char teil)
{
    return muster.find(teil) != npos;
}

void ergaenzeJahr(Datumstext& datum, std::uint32_t jahr)
{
    if (enthaelt(datum.muster, 'y') || enthaelt(datum.muster, 'H'))
        return;
    const std::string trenner = ermittleTrenner(datum.muster);
    if (!datum.muster.ends_with(trenner))
    {
        datum.muster += trenner;
        datum.wert += trenner;
    }
    datum.muster += "yyyy";
    datum.wert += std::to_string(jahr);
}

/// A part that the pattern lacks is as unknown as one that is written "00".
void ergaenzeBisGrenze(Datumstext& datum, DatumsGrenze grenze)
{
    const std::string trenner = ermittleTrenner(datum.muster);
    for (const char* teil : {"MM", "dd"})
        if (!enthaelt(datum.muster, *teil) && !enthaelt(datum.muster, 'H'))
            datum = {"00" + trenner + datum.wert, teil + trenner + datum.muster};
    vervollstaendige(datum, grenze);
}

/// Makes value and pattern agree on a separator at the end.
void gleicheTrennerAn(Datumstext& datum)
{
    const std::string trenner = ermittleTrenner(datum.muster);
    const bool wertEndet = datum.wert.ends_with(trenner);
    const bool musterEndet = datum.muster.ends_with(trenner);
    if (wertEndet && !musterEndet)
        datum.muster += trenner;
    else if (musterEndet && !wertEndet)
        datum.wert += trenner;
}

bool istSchaltjahr(int jahr)
{
    return jahr % 4 == 0 && (jahr % 100 != 0 || jahr % 400 == 0);
}

/// The latest year with these last digits that has begun.
int vierstelligesJahr(int zweistellig, int heute)
{
    const int jahr = heute - heute % 100 + zweistellig;
    return jahr > heute ? jahr - 100 : jahr;
}

} // namespace

DatumPartsList erzeugeDatumPartsList(std::string_view wert, std::string_view muster)
{
    DatumPartsList teile;
    while (!muster.empty())
    {
        const Stueck stueck = takeStueck(muster);
        if (stueck.stellen == 0)
        {
            if (!wert.starts_with(stueck.zeichen))
                return {};
            wert.remove_prefix(1);
            continue;
        }
        const auto zahl = takeTeil(wert, stueck);
        if (!zahl)
            return {};
        teile.set(stueck.zeichen, *zahl);
    }
    return wert.empty() ? teile : DatumPartsList();
}

bool passtZuFormat(const Datumstext& datum)
{
    return !erzeugeDatumPartsList(datum.wert, datum.muster).empty();
}

bool pruefeDatumPartsList(const DatumPartsList& teile)
{
    const auto istZwischen = [&](char teil, int von, int bis) {
        const auto wert = teile.get(teil);
        return !wert || (*wert >= von && *wert <= bis);
    };
    return istZwischen('M', 1, 12) &&
           istZwischen('d', 1, getTageImMonat(teile.get('M').value_or(0), teile.get('y').value_or(0))) &&
           istZwischen('y', 1400, 9999) && istZwischen('H', 0, 23) && istZwischen('m', 0, 59) &&
           istZwischen('s', 0, 59);
}

Zeitpunkt parseDatumsTextGeprueft(const Datumstext& datum)
{
    const DatumPartsList teile = erzeugeDatumPartsList(datum.wert, datum.muster);
    if (teile.empty())
        throw std::runtime_error("ParserFehler - es konnte keine \"datumPartsList\" aufgebaut werden.");
    if (!pruefeDatumPartsList(teile))
        throw std::runtime_error("ParserFehler - Die einzelnen Werte fuer Tag, Monat, Jahr, Stunde, Minute und Sekunde "
                                 "sind ungueltig.");
    return erzeugeZeitpunkt(teile);
}

Zeitpunkt parseDatumsText(const Datumstext& datum)
{
    return erzeugeZeitpunkt(erzeugeDatumPartsList(datum.wert, datum.muster));
}

Zeitpunkt parseDatum(Datumstext datum, std::uint32_t jahr)
{
    return ohneAusnahme([&] {
        ergaenzeJahr(datum, jahr);
        const DatumPartsList teile = erzeugeDatumPartsList(datum.wert, datum.muster);
        return teile.empty() ? Zeitpunkt(not_a_date_time) : erzeugeZeitpunkt(teile);
    });
}

Zeitpunkt datumAnGrenze(Datumstext datum, DatumsGrenze grenze, std::uint32_t jahr)
{
    return ohneAusnahme([&] {
        ergaenzeJahr(datum, jahr);
        if (!passtZuFormat(datum))
            return Zeitpunkt(not_a_date_time);
        ergaenzeBisGrenze(datum, grenze);
        return parseDatumsText(datum);
    });
}

std::string formatiereDatum(const Zeitpunkt& zeitpunkt, std::string_view muster)
{
    std::string text;
    while (!muster.empty())
    {
        const Stueck stueck = takeStueck(muster);
        if (stueck.stellen == 0)
            text += stueck.zeichen;
        else if (stueck.zeichen == 'y')
            text += std::to_string(zeitpunkt.date().year());
        else
            text += zweistellig(stueck.zeichen == 'd'   ? long{zeitpunkt.date().day()}
                                : stueck.zeichen == 'M' ? long{zeitpunkt.date().month()}
                                : stueck.zeichen == 'H' ? zeitpunkt.time_of_day().hours()
                                : stueck.zeichen == 'm' ? zeitpunkt.time_of_day().minutes()
                                                        : zeitpunkt.time_of_day().seconds());
    }
    return text;
}

std::string ermittleTrenner(std::string_view muster)
{
    const std::size_t stelle = muster.find_first_not_of("dMy");
    return stelle == npos ? "" : std::string(1, muster[stelle]);
}

bool hatTagUndMonatOhneJahr(std::string_view muster)
{
    return enthaelt(muster, 'd') && enthaelt(muster, 'M') && !enthaelt(muster, 'y');
}

std::string letzterTagImMonat(const Datumstext& datum)
{
    return std::to_string(parseDatumsText(datum).date().end_of_month().day());
}

void bereiteDatumVor(Datumstext& datum, std::string_view muster, bool gleicheAn, std::uint32_t jahr)
{
    if (gleicheAn)
        gleicheTrennerAn(datum);
    if (hatTagUndMonatOhneJahr(muster))
        ergaenzeJahr(datum, jahr);
}

Zeitpunkt erzeugeDatum(std::uint16_t tag, std::uint16_t monat, std::uint16_t jahr)
{
    return ohneAusnahme([&] { return ptime(date(jahr, monat, tag)); });
}

Zeitpunkt erzeugeUhrzeit(std::uint32_t stunde, std::uint32_t minute, std::uint32_t sekunde)
{
    if (stunde > 23 || minute > 59 || sekunde > 59)
        return not_a_date_time;
    return ptime(date(1970, 1, 1), time_duration(stunde, minute, sekunde));
}

Zeitpunkt kombiniereDatumUndZeit(const Zeitpunkt& datum, const Zeitpunkt& zeit)
{
    if (datum.is_not_a_date_time() || zeit.is_not_a_date_time())
        return not_a_date_time;
    return ptime(datum.date(), zeit.time_of_day());
}

int getTageImMonat(int monat, int jahr)
{
    constexpr int TAGE[] = {31, 31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    if (monat < 0 || monat > 12)
        return 0;
    return TAGE[monat] + (monat == 2 && jahr != 0 && istSchaltjahr(jahr) ? 1 : 0);
}

bool istGueltigesDatum(std::string_view wert, std::string_view muster, int heutigesJahr)
try
{
    if (wert.size() != muster.size())
        return false;
    /// The number that stands where the pattern has the part; nothing for a pattern without it.
    const auto read = [&](std::string_view teil) -> std::optional<int> {
        const std::size_t stelle = muster.find(teil);
        if (stelle == npos)
            return std::nullopt;
        return wabo::util::toInt(wert.substr(stelle, teil.size()));
    };
    const auto tag = read("dd");
    const auto monat = read("MM");
    auto jahr = read("yyyy");
    if (!jahr && (jahr = read("yy")))
        jahr = vierstelligesJahr(*jahr, heutigesJahr);
    if (monat && (*monat < 1 || *monat > 12))
        return false;
    if (!tag)
        return monat || jahr;
    return monat && *tag >= 1 && *tag <= getTageImMonat(*monat, jahr.value_or(0));
}
catch (const boost::bad_lexical_cast&)
{
    return false;
}

} // namespace tandorrules_53_0
