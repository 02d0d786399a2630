#include "rules/runtime/values/value_utilities.h"

#include "rules/format/partly_known_dates.h"
#include "rules/text.h"

#include <boost/date_time/posix_time/posix_time_types.hpp>
#include <initializer_list>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using Zahl = KAZRationalNumber;

/// The date that the numbers make, unless one of them is invalid.
template <class Operation>
KAZDate ausZahlen(const Zahl& a, const Zahl& b, const Zahl& c, Operation operation)
{
    if (a.isInvalid() || b.isInvalid() || c.isInvalid())
        return KAZDate::INVALID;
    const bool empty = a.isEmpty() || b.isEmpty() || c.isEmpty();
    return KAZDate(operation(a.integerPart(), b.integerPart(), c.integerPart(), empty), empty);
}

/// Whether a number stands for part of a date or a time, and not for any 64-bit number.
bool passt(std::int64_t teil)
{
    return teil >= 0 && teil <= 9999;
}

} // namespace

KAZRationalNumber getQuarter(const KAZDate& datum)
{
    const Zahl monat(datum, DatePart::Monat);
    const std::int64_t quartal = (monat.integerPart() + 2) / 3;
    return {quartal, monat.isInvalid(), monat.mayBeLarger(), monat.mayBeSmaller(), false};
}

KAZRationalNumber textLength(const KAZString& text)
{
    return {static_cast<std::int64_t>(utf8Length(text.getValue())), text.isInvalid(), text.isEmpty(), false, false};
}

KAZString substring(const KAZString& text, std::size_t von, std::size_t bis)
{
    const bool reicht = bis <= utf8Length(text.getValue());
    return KAZString(reicht ? utf8Substring(text.getValue(), von, bis - von) : "", text.isEmpty(), text.isInvalid());
}

KAZDate dateFromNumbers(const Zahl& tag, const Zahl& monat, const Zahl& jahr)
{
    return ausZahlen(tag, monat, jahr, [](std::int64_t t, std::int64_t m, std::int64_t j, bool) {
        return passt(t) && passt(m) && passt(j) ? erzeugeDatum(t, m, j) : Zeitpunkt();
    });
}

KAZDate dateFromNumbers(const Zahl& tag, const Zahl& monat, const Zahl& jahrhundert, const Zahl& jahr)
{
    if (jahr.isInvalid())
        return KAZDate::INVALID;
    const std::int64_t imJahrhundert = jahr.integerPart();
    const KAZDate datum = ausZahlen(tag, monat, jahrhundert, [&](std::int64_t t, std::int64_t m, std::int64_t j, bool) {
        const bool istDatum = !jahr.isEmpty() && j > 0 && passt(t) && passt(m) && passt(j);
        return istDatum && passt(imJahrhundert) ? erzeugeDatum(t, m, j * 100 + imJahrhundert) : Zeitpunkt();
    });
    return jahr.isEmpty() ? datum.asEmpty() : datum;
}

KAZDate timeFromNumbers(const Zahl& stunde, const Zahl& minute, const Zahl& sekunde)
{
    return ausZahlen(stunde, minute, sekunde, [](std::int64_t h, std::int64_t m, std::int64_t s, bool empty) {
        return !empty && passt(h) && passt(m) && passt(s) ? erzeugeUhrzeit(h, m, s) : Zeitpunkt();
    });
}

KAZDate combineDateAndTime(const KAZDate& datum, const KAZDate& zeit)
{
    if (datum.isInvalid() || zeit.isInvalid())
        return KAZDate::INVALID;
    return KAZDate(kombiniereDatumUndZeit(datum.getDate(), zeit.getDate()), datum.isEmpty() || zeit.isEmpty());
}

KAZDate dateFromText(const std::string& text, const std::string& muster, std::uint32_t jahr)
{
    return text.empty() ? KAZDate::NONE : KAZDate(parseDatum({text, muster}, jahr));
}

KAZDate dateOnly(const KAZDate& datum)
{
    return datum.hasValue() ? KAZDate(Zeitpunkt(datum.getDate().date()), datum.isEmpty(), datum.isInvalid()) : datum;
}

KAZDate timeOnly(const KAZDate& datum)
{
    if (!datum.hasValue())
        return datum;
    const auto zeit = datum.getDate().time_of_day();
    return KAZDate(erzeugeUhrzeit(zeit.hours(), zeit.minutes(), zeit.seconds()), datum.isEmpty(), datum.isInvalid());
}

KAZDate partlyKnownDate(const KAZString& text, bool atEnd, const std::string& muster)
{
    if (text.isEmpty() || text.isInvalid())
        return KAZDate(Zeitpunkt(), text.isEmpty(), text.isInvalid());
    Datumstext datum{text.getValue(), muster};
    if (istJahrUnbekannt(datum))
        return KAZDate::INVALID;
    vervollstaendige(datum, atEnd ? DatumsGrenze::ENDE : DatumsGrenze::ANFANG);
    return KAZDate(parseDatum(datum, 0));
}

KAZDateRange datesAndFormatsToDateRange(const Datumstext& start, const Datumstext& end, std::uint32_t jahr)
{
    const Zeitpunkt von = datumAnGrenze(start, DatumsGrenze::ANFANG, jahr);
    const Zeitpunkt bis = datumAnGrenze(end, DatumsGrenze::ENDE, jahr);
    for (const auto& [datum, name] : {std::pair(von, "start"), std::pair(bis, "end")})
        if (datum.is_not_a_date_time())
            throw std::invalid_argument(std::string("RuntimeController::datesAndFormatsToDateRange(): ") + name);
    return KAZDateRange(von, bis);
}

} // namespace tandorrules_53_0
