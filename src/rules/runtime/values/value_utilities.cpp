#include "rules/runtime/values/value_utilities.h"

#include "rules/format/partly_known_dates.h"
#include "rules/text.h"

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using Zahl = KAZRationalNumber;

bool hatMarke(std::initializer_list<Zahl> zahlen)
{
    return std::any_of(zahlen.begin(), zahlen.end(), [](const Zahl& z) { return z.isEmpty() || z.isInvalid(); });
}

/// The date that was made of the numbers, with their marks.
KAZDate markFromNumbers(const Zeitpunkt& datum, std::initializer_list<Zahl> zahlen)
{
    if (std::any_of(zahlen.begin(), zahlen.end(), std::mem_fn(&Zahl::isInvalid)))
        return KAZDate::INVALID;
    return KAZDate(datum, hatMarke(zahlen));
}

/// Whether numbers stand for parts of a date or a time, and not for any 64-bit numbers.
bool passen(std::initializer_list<std::int64_t> teile)
{
    return std::all_of(teile.begin(), teile.end(), [](std::int64_t teil) { return teil >= 0 && teil <= 9999; });
}

Zeitpunkt makeDatum(const Zahl& tag, const Zahl& monat, std::int64_t jahr)
{
    const std::int64_t t = tag.integerPart();
    const std::int64_t m = monat.integerPart();
    return passen({t, m, jahr}) ? erzeugeDatum(t, m, jahr) : Zeitpunkt();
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
    const bool reicht = von < bis && bis <= utf8Length(text.getValue());
    return KAZString(reicht ? utf8Substring(text.getValue(), von, bis - von) : "", text.isEmpty(), text.isInvalid());
}

KAZDate dateFromNumbers(const Zahl& tag, const Zahl& monat, const Zahl& jahr)
{
    return markFromNumbers(makeDatum(tag, monat, jahr.integerPart()), {tag, monat, jahr});
}

KAZDate dateFromNumbers(const Zahl& tag, const Zahl& monat, const Zahl& jahrhundert, const Zahl& jahr)
{
    const std::int64_t j = jahrhundert.integerPart();
    const std::int64_t imJahrhundert = jahr.integerPart();
    const bool istDatum = !jahr.isEmpty() && j != 0 && passen({j, imJahrhundert});
    return markFromNumbers(istDatum ? makeDatum(tag, monat, j * 100 + imJahrhundert) : Zeitpunkt(),
                           {tag, monat, jahrhundert, jahr});
}

KAZDate timeFromNumbers(const Zahl& stunde, const Zahl& minute, const Zahl& sekunde)
{
    const std::int64_t h = stunde.integerPart();
    const std::int64_t m = minute.integerPart();
    const std::int64_t s = sekunde.integerPart();
    const bool istZeit = !hatMarke({stunde, minute, sekunde}) && passen({h, m, s});
    return markFromNumbers(istZeit ? erzeugeUhrzeit(h, m, s) : Zeitpunkt(), {stunde, minute, sekunde});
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

KAZDate partlyKnownDate(const KAZString& text, bool atEnd, const std::string& muster, std::uint32_t jahr)
{
    if (text.isEmpty() || text.isInvalid())
        return KAZDate(Zeitpunkt(), text.isEmpty(), text.isInvalid());
    Datumstext datum{text.getValue(), muster};
    if (istJahrUnbekannt(datum))
        return KAZDate::INVALID;
    vervollstaendige(datum, atEnd ? DatumsGrenze::ENDE : DatumsGrenze::ANFANG);
    return KAZDate(parseDatum(datum, jahr));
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
