#pragma once

#include <string>

// Paths of groups and fields: names, each behind a "/".
namespace tandorrules_53_0
{

/// "Stnr" for "/Hauptvordruck/Stnr"; a text without "/" is its own last element and its own parent.
inline std::string getLetztesPfadElement(const std::string& pfad)
{
    return pfad.substr(pfad.rfind('/') + 1);
}

/// "/Hauptvordruck" for "/Hauptvordruck/Stnr", the empty text for a top-level group.
inline std::string bestimmeElternPfad(const std::string& pfad)
{
    return pfad.substr(0, pfad.rfind('/'));
}

} // namespace tandorrules_53_0
