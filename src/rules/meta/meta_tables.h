#pragma once

#include "rules/format/format_parameters.h"

#include <cstdint>
#include <span>
#include <string>
#include <variant>

// Rows of the tables that describe a data kind: one record, its groups and its fields. The tables are constants that
// live as long as the process. A row with neither ab nor bis holds for every year.
namespace tandorrules_53_0
{

struct Annotation
{
    const char* schluessel;
    const char* wert;
};

struct DatenartSatz
{
    /// The assessment year; 0 for a data kind without one.
    std::int32_t vz;
    /// The year whose rows hold; the model's date is its first day.
    std::uint16_t modellJahr = vz;
    std::string appVersion = {};
    std::string version = {};
    /// The payload's root element has the same name.
    std::string datenart = {};
    std::string anwendung = {};
    std::string branchUrsprung = {};
    std::string regelVersion = {};
    std::string yXMLSchemaSpecificationVersion = {};
    std::string dvlNamespace = {};
    std::string anhaengeVersion = {};
    std::string anhaengeNamespace = {};
    char dezimaltrenner = '.';
    bool vzBasiert = true;
    bool yXMLRootGroupLevelAsRoot = false;
    bool q77dv = true;
    std::span<const Annotation> annotationen = {};
};

/// Whether a row holds in a year; rules and labels are such rows too.
bool gilt(const auto& merkmale, std::int32_t jahr)
{
    return merkmale.ab <= jahr && jahr <= merkmale.bis;
}

/// What few groups have.
struct ContainerMerkmale
{
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
    /// Highest number of a whole form ("Untersachbereich", USB for short; the root index of identifiers). -1 for none.
    std::int32_t maxUsb = -1;
    const char* usbIndexFeld = "";
    std::span<const Annotation> annotationen = {};
};

/// A group; its parent stands before it.
struct ContainerSatz
{
    const char* pfad;
    /// The group may occur so often. 0 tells callers and schemas of no limit, but the check takes no value in it.
    std::int32_t maxIndex = 1;
    ContainerMerkmale merkmale = {};
};

/// The code of some occurrences of a field.
struct SbKzSatz
{
    std::int32_t indices[5];
    const char* sbKz[2];
};

/// What few fields have.
struct FeldMerkmale
{
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
    /// Who fills a field that people don't: E the host; J and P the plug-in, which refuses a submission with it.
    const char* eingefuegt = "";
    /// Tells the occurrences of its group apart.
    bool indexFeld = false;
    bool pflicht = false;
    /// A transient field is never written to a payload.
    bool transient = false;
    const char* pflichtMeldung = "";
    std::int32_t maxZeile = 1;
    const char* formatKennzeichen = "";
    const char* sonderdruck = "";
    std::int32_t hierarchyLevel4UsbMapping = -1;
    const char* indexFeldSbKz = "";
    std::span<const std::int32_t> sbKzRepetition1 = {};
    std::span<const SbKzSatz> sbKz = {};
    std::span<const Annotation> annotationen = {};
};

using FormatParameter =
    std::variant<const ZahlParameter*, const StringParameter*, const DatumParameter*, const DatumBereichParameter*,
                 const JaParameter*, const JaNeinParameter*, const VordefiniertParameter*, const EnumerationParameter*,
                 const OffeneEnumerationParameter*, const TabellenEnumerationParameter*>;

struct FeldSatz
{
    const char* uniqueName;
    FormatParameter format;
    /// The line on the paper form.
    const char* zeile;
    FeldMerkmale merkmale;
    const char* pfad;
};

} // namespace tandorrules_53_0
