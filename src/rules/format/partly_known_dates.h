#pragma once

#include "rules/format/dates.h"

#include <vector>

// Dates of which parts may be unknown: an unknown day or month is written "00", an unknown year "0000".
namespace tandorrules_53_0
{

/// The largest part that may be unknown. Where a part is unknown, all smaller ones must be unknown too.
enum class Teilbekanntheit
{
    Bekannt = 0,
    TagOptional = 1,
    MonatOptional = 2,
    JahrOptional = 3,
};

bool istJahrUnbekannt(const Datumstext& datum);
/// Gives unknown days and months the values at that end of the time meant.
void vervollstaendige(Datumstext& datum, DatumsGrenze grenze);

/// Gives the unknown parts values that every calendar has, and answers the letters of these parts.
std::vector<char> setzePlatzhalter(Datumstext& datum);
void stellePlatzhalterZurueck(Datumstext& datum, const std::vector<char>& teile);

/// Id of the error text for a date with more or other unknown parts than allowed, 0 for none.
int pruefeTeilbekanntheit(const Datumstext& datum, Teilbekanntheit art);

/// Orders dates: an unknown part comes after every known one.
Zeitpunkt vergleichsZeitpunkt(const Datumstext& datum);

} // namespace tandorrules_53_0
