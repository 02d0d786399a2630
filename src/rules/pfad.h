#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>

// Paths of groups and fields: names, each behind a "/".
namespace tandorrules_53_0
{

/// "Hauptvordruck" for "/Hauptvordruck/Stnr"; throws std::out_of_range for the empty text.
inline std::string getFirstPathElement(const std::string& pfad)
{
    return pfad.substr(1, pfad.find('/', 1) - 1);
}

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

/// Levels above the last name: 1 for "/Kinder/Vorname".
inline std::int32_t pathDepth(std::string_view pfad)
{
    return static_cast<std::int32_t>(std::count(pfad.begin(), pfad.end(), '/')) - 1;
}

/// The first n + 1 names.
inline std::string pathPrefix(std::string_view pfad, std::size_t n)
{
    std::size_t ende = pfad.find('/', 1);
    for (; n > 0 && ende != std::string_view::npos; --n)
        ende = pfad.find('/', ende + 1);
    return std::string(pfad.substr(0, ende));
}

} // namespace tandorrules_53_0
