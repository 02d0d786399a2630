#pragma once

#include <string>

namespace wabo::util::xml
{

/// URI of an XML namespace of the system; only the paths tell them apart.
inline std::string namespaceUri(const std::string& pfad)
{
    return "http://www.tandor.example" + pfad;
}

} // namespace wabo::util::xml
