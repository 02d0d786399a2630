#pragma once

#include <string>
#include <vector>

namespace wabo::print2
{

// clang-format off
// Names under which a field's output is found by the Druckvorlage.
inline std::string getPrintOutput_VAR_FIELD_SBKEY()          { return "feld.sachbereichKey"; }
inline std::string getPrintOutput_VAR_FIELD_SB()             { return "feld.sachbereich"; }
inline std::string getPrintOutput_VAR_FIELD_VOSKMARKIERUNG() { return "feld.voskmarkierung"; }
inline std::string getPrintOutput_VAR_FIELD_VALUE()          { return "feld.wert"; }
inline std::string getPrintOutput_VAR_FIELD_KZ()             { return "feld.kennzahl"; }
inline std::string getPrintOutput_VAR_FIELD_KZVALUE()        { return "feld.kennzahlWert"; }
/// The global number that says what is being printed.
inline std::string getWABOPRINT2_CONTEXT_PRINT_MODE() { return "wabo.print.mode"; }
// clang-format on

enum PrintMode : int
{
    PRINT_UNKNOWN = 0,
    PRINT_PREVIEW = 1,
    PRINT_LIVE = 2,
    PRINT_DEBUG = 3,
};

/// Appends the parts between the separators, empty ones too.
inline void PrintUtil_splitStringX(const std::string& text, const std::string& separators,
                                   std::vector<std::string>& parts)
{
    std::size_t anfang = 0;
    for (std::size_t ende; (ende = text.find_first_of(separators, anfang)) != std::string::npos; anfang = ende + 1)
        parts.push_back(text.substr(anfang, ende - anfang));
    parts.push_back(text.substr(anfang));
}

} // namespace wabo::print2
