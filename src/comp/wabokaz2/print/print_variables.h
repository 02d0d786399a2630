#pragma once

#include "host/print/variables.h"

#include <string>
#include <string_view>

// Names of variables that the print classes share with each other and with the Druckvorlage, and their values.
namespace wabo::print2::variable
{

inline constexpr const char* BETRIEBSMODUS = "export.waboprint.betriebsmodus";
inline constexpr const char* CLIENT = "client";
inline constexpr const char* SERVER = "server";
inline constexpr const char* UNBEKANNT = "unbekannt";

inline constexpr const char* IST_SIGNIERT = "export.steuerfall.istSigniert";
inline constexpr const char* IST_TESTFALL = "export.steuerfall.istTestfall";
inline constexpr const char* JA = "ja";
inline constexpr const char* NEIN = "nein";

inline constexpr const char* DOKUMENTTYP = "export.dokument.typ"; // nobody sets it today
inline constexpr const char* VERANLAGUNGSZEITRAUM = "export.meta.veranlagungszeitraum";
inline constexpr const char* UNTERFALLART = "export.meta.unterfallart";

inline constexpr const char* BLOCK_TEXT = "block.text";
/// Path of the repeated group that a block prints.
inline constexpr const char* KONTEXT = "kontext";
inline constexpr const char* FELD_KENNUNG = "feld.kennung";
/// Followed by the level, from 0.
inline constexpr const char* FELD_INDEX = "feld.index.";
inline constexpr const char* VORDRUCKNR = "vordrucknr";
inline constexpr const char* UNTERSACHBEREICH = "untersachbereich.aktuellerUSB";

} // namespace wabo::print2::variable

namespace wabo::print2
{

/// The empty text for a variable that is missing.
inline std::string getText(const SimplyTypedMap& variablen, std::string_view name)
{
    std::string text;
    variablen.getStringVariable(name, text);
    return text;
}

} // namespace wabo::print2
