#include "rules/format/partly_known_dates.h"

#include "rules/text.h"

#include <boost/date_time/gregorian/gregorian_types.hpp>
#include <boost/date_time/posix_time/posix_time_types.hpp>

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

constexpr std::size_t npos = std::string::npos;

struct Bestandteil
{
    char buchstabe;
    const char* fuellwert;
    const char* platzhalter;
};
constexpr Bestandteil TAG{'d', "00", "01"};
constexpr Bestandteil MONAT{'M', "00", "01"};
constexpr Bestandteil JAHR{'y', "0000", "2000"}; // a leap year, so that 29 February has one

/// Where the value has the part: the piece between separators, or the letters' place in a pattern without them. A part
/// that the pattern or the value lacks has no place.
struct Stelle
{
    std::size_t anfang = 0;
    std::size_t laenge = npos;
};

Stelle findStelle(const Datumstext& datum, char buchstabe)
{
    const std::size_t erste = datum.muster.find(buchstabe);
    if (erste == npos)
        return {};
    const std::string trenner = ermittleTrenner(datum.muster);
    if (trenner.empty())
        return {erste, datum.muster.rfind(buchstabe) - erste + 1};
    std::size_t anfang = 0;
    for (std::size_t davor = countChar(std::string_view(datum.muster).substr(0, erste), trenner[0]); davor > 0; --davor)
    {
        const std::size_t ende = datum.wert.find(trenner, anfang);
        if (ende == npos)
            return {};
        anfang = ende + 1;
    }
    return {anfang, std::min(datum.wert.find(trenner, anfang), datum.wert.size()) - anfang};
}

std::string getTeil(const Datumstext& datum, const Bestandteil& teil)
{
    const Stelle stelle = findStelle(datum, teil.buchstabe);
    return stelle.laenge == npos || stelle.anfang > datum.wert.size() ? ""
                                                                      : datum.wert.substr(stelle.anfang, stelle.laenge);
}

void setTeil(Datumstext& datum, const Bestandteil& teil, const std::string& text)
{
    const Stelle stelle = findStelle(datum, teil.buchstabe);
    if (stelle.laenge != npos && stelle.anfang <= datum.wert.size())
        datum.wert.replace(stelle.anfang, stelle.laenge, text);
}

} // namespace

bool istJahrUnbekannt(const Datumstext& datum)
{
    return getTeil(datum, JAHR) == JAHR.fuellwert;
}

void vervollstaendige(Datumstext& datum, DatumsGrenze grenze)
{
    const bool istAnfang = grenze == DatumsGrenze::ANFANG;
    if (getTeil(datum, MONAT) == MONAT.fuellwert)
        setTeil(datum, MONAT, istAnfang ? "01" : "12");
    if (getTeil(datum, TAG) != TAG.fuellwert)
        return;
    setTeil(datum, TAG, "01");
    if (!istAnfang)
        setTeil(datum, TAG, letzterTagImMonat(datum));
}

std::vector<char> setzePlatzhalter(Datumstext& datum)
{
    std::vector<char> teile;
    for (const Bestandteil& teil : {TAG, MONAT, JAHR})
    {
        if (getTeil(datum, teil) != teil.fuellwert)
            continue;
        setTeil(datum, teil, teil.platzhalter);
        teile.push_back(teil.buchstabe);
    }
    return teile;
}

void stellePlatzhalterZurueck(Datumstext& datum, const std::vector<char>& teile)
{
    for (const Bestandteil& teil : {TAG, MONAT, JAHR})
        if (std::find(teile.begin(), teile.end(), teil.buchstabe) != teile.end())
            setTeil(datum, teil, teil.fuellwert);
}

int pruefeTeilbekanntheit(const Datumstext& datum, Teilbekanntheit art)
{
    const std::string tag = getTeil(datum, TAG);
    const std::string monat = getTeil(datum, MONAT);
    const bool ohneJahr = istJahrUnbekannt(datum);
    const bool ohneMonat = monat == "00";
    const bool ohneTag = tag == "00";
    // A single 0 is no way to write an unknown part.
    const bool monat0 = monat == "0";
    const bool tag0 = tag == "0";
    switch (art)
    {
    case Teilbekanntheit::Bekannt:
        return 0;
    case Teilbekanntheit::TagOptional:
        return tag0 ? 61 : monat0 ? 55 : ohneMonat ? 54 : ohneJahr ? 56 : 0;
    case Teilbekanntheit::MonatOptional:
        if (tag0)
            return ohneMonat ? 62 : 61;
        if (monat0)
            return ohneTag ? 60 : 58;
        return ohneMonat && !ohneTag ? 57 : ohneJahr ? 56 : 0;
    case Teilbekanntheit::JahrOptional:
        if (ohneJahr && !((ohneMonat || monat0) && (ohneTag || tag0)))
            return 59;
        if (tag0)
            return ohneMonat || monat0 ? 62 : 61;
        if (monat0)
            return !ohneTag ? 58 : ohneJahr ? 63 : 60;
        return ohneMonat && !ohneTag ? 57 : 0;
    }
    throw std::runtime_error("Unbekannte Art der Teilbekanntheit: '" + std::to_string(static_cast<int>(art)));
}

Zeitpunkt vergleichsZeitpunkt(const Datumstext& datum)
{
    if (datum.muster.find('H') != npos)
        return parseDatumsText(datum);
    DatumPartsList teile = erzeugeDatumPartsList(datum.wert, datum.muster);
    int unbekannt = 0;
    const auto complete = [&](char teil, int wert) {
        if (teile.get(teil).value_or(0) != 0)
            return;
        teile.set(teil, static_cast<std::uint16_t>(wert));
        ++unbekannt;
    };
    complete('y', 4000);
    complete('M', 12);
    complete('d', getTageImMonat(*teile.get('M'), *teile.get('y')));
    const Zeitpunkt tag(boost::gregorian::date(*teile.get('y'), *teile.get('M'), *teile.get('d')));
    // The less is known, the later.
    return unbekannt == 0 ? tag : tag + boost::posix_time::hours(24) - boost::posix_time::milliseconds(4 - unbekannt);
}

} // namespace tandorrules_53_0
