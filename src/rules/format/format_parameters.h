#pragma once

#include <cstdint>
#include <span>

// Rows of the format tables of a data kind; each format definition is built from one. They are constants that live as
// long as the process. -1 means no limit, an empty text none. What is called Attribut is answered to callers, but not
// enforced.
namespace tandorrules_53_0
{

struct ZahlParameter
{
    bool vorzeichenErlaubt = false;
    bool nullErlaubt = true;
    bool fuehrendeNullenErlaubt = false;
    std::int32_t vorkommastellen = -1;
    std::int32_t nachkommastellen = 0;
    std::int32_t nachkommastellenBis = nachkommastellen;
    std::int32_t minLaenge = -1;
    std::int32_t maxLaenge = -1;
    std::int32_t minLaengeAttribut = nachkommastellen > 0 ? nachkommastellen + 2 : 1;
    std::int32_t maxLaengeAttribut = maxLaenge == -1 ? 15 : maxLaenge;
    bool geldbetrag = false;
    const char* minWert = "";
    const char* maxWert = "";
};

struct StringParameter
{
    std::int32_t minLaenge = -1;
    std::int32_t maxLaenge = -1;
    std::int32_t minLaengeAttribut = minLaenge == -1 ? 1 : minLaenge;
    std::int32_t maxLaengeAttribut = maxLaenge;
    const char* muster = "";
    const char* fehlertext = "";
    bool zeilenumbruchErlaubt = false;
    bool ohneInhaltspruefung = false;
};

struct DatumParameter
{
    const char* muster = "";
    /// Refuses years before 1900.
    bool zusatzPruefung = true;
    std::int32_t teilbekanntheit = 0;
};

/// Both dates have the same form.
struct DatumBereichParameter
{
    DatumParameter datum;
    const char* trenner = "";
    std::uint32_t jahresgrenzenRegel = 0;
};

struct JaParameter
{
    const char* wertWahr = "";
};

struct JaNeinParameter
{
    const char* wertWahr = "";
    const char* wertFalsch = "";
};

struct VordefiniertParameter
{
    const char* typname = "";
    std::int32_t minLaenge = -1;
    std::int32_t maxLaenge = -1;
};

/// A closed list: nothing else is allowed.
struct EnumerationParameter
{
    struct Wert
    {
        const char* wert;
        const char* oberflaechenwert;
    };

    std::span<const Wert> werte;
    const char* fehlertext = "";
    std::span<const char* const> kategorien = {};
    /// First stand all texts of the first value, then all of the second one.
    std::span<const char* const> kategorieTexte = {};
    const char* sValue = "";
};

/// A closed list that stands in a table. Display texts are in its column "<spalte>_Display", the texts of a value's
/// categories in "<spalte>.<category>"; columns that are absent give none.
struct TabellenEnumerationParameter
{
    const char* tabelle;
    const char* spalte;
    const char* fehlertext = "";
    /// The columns by which values are looked up.
    std::span<const char* const> kategorien = {};
};

/// A list of proposals.
struct OffeneEnumerationParameter
{
    std::span<const char* const> werte;
    std::int32_t maxLaenge = -1;
};

} // namespace tandorrules_53_0
