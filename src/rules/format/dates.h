#pragma once

#include "rules/date_values.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Dates as texts. A pattern has the letters d, M, y, H, m, s for the parts (dd, MM, yyyy, HH, mm, ss; d and M alone
// take one digit or two) and 'T' for a T; every other character separates them. "dd.MM.yyyy", "yyyyMM", "ddMM",
// "yyyy-MM-dd'T'HH:mm:ss".
namespace tandorrules_53_0
{

/// A date text and its pattern.
struct Datumstext
{
    std::string wert;
    std::string muster;
};

/// Which end of the time a date stands for that names only a month or a year.
enum class DatumsGrenze
{
    ANFANG,
    ENDE,
};

/// The parts of a date by their letters; empty when the text does not fit its pattern.
class DatumPartsList
{
public:
    bool empty() const { return m_anzahl == 0; }
    std::optional<std::uint16_t> get(char teil) const { return m_werte[getStelle(teil)]; }
    void set(char teil, std::uint16_t wert)
    {
        m_anzahl += !get(teil);
        m_werte[getStelle(teil)] = wert;
    }

private:
    static std::size_t getStelle(char teil)
    {
        return teil == 'd' ? 0 : teil == 'M' ? 1 : teil == 'y' ? 2 : teil == 'H' ? 3 : teil == 'm' ? 4 : 5;
    }

    std::array<std::optional<std::uint16_t>, 6> m_werte;
    int m_anzahl = 0;
};
DatumPartsList erzeugeDatumPartsList(std::string_view wert, std::string_view muster);
bool passtZuFormat(const Datumstext& datum);
/// Whether every part that is there has a value that can be.
bool pruefeDatumPartsList(const DatumPartsList& teile);

/// Throws std::runtime_error for a text that is no date of its pattern.
Zeitpunkt parseDatumsTextGeprueft(const Datumstext& datum);
/// For texts that have been checked; throws std::out_of_range for a date that the calendar lacks.
Zeitpunkt parseDatumsText(const Datumstext& datum);
// Without value for a text that is no date. The year completes a pattern that has none.
Zeitpunkt parseDatum(Datumstext datum, std::uint32_t jahr);
Zeitpunkt datumAnGrenze(Datumstext datum, DatumsGrenze grenze, std::uint32_t jahr);

std::string formatiereDatum(const Zeitpunkt& zeitpunkt, std::string_view muster);

/// The first character of a date pattern that is no part; empty for none.
std::string ermittleTrenner(std::string_view muster);
bool hatTagUndMonatOhneJahr(std::string_view muster);
/// The last day of the date's month, 28 to 31.
std::string letzterTagImMonat(const Datumstext& datum);
/// Adds the year to a date of day and month alone. With gleicheAn, value and pattern agree on a separator at the end.
void bereiteDatumVor(Datumstext& datum, std::string_view muster, bool gleicheAn, std::uint32_t jahr);

// Without value for numbers that are no date or time.
Zeitpunkt erzeugeDatum(std::uint16_t tag, std::uint16_t monat, std::uint16_t jahr);
Zeitpunkt erzeugeUhrzeit(std::uint32_t stunde, std::uint32_t minute, std::uint32_t sekunde);
Zeitpunkt kombiniereDatumUndZeit(const Zeitpunkt& datum, const Zeitpunkt& zeit);

/// 31 without a month; February has 29 days only in a known leap year.
int getTageImMonat(int monat, int jahr);

/// For patterns of fixed width, "yy" included.
bool istGueltigesDatum(std::string_view wert, std::string_view muster, int heutigesJahr);

} // namespace tandorrules_53_0
