#pragma once

#include <string>

namespace wabo::util::xml
{

/// URI of an XML namespace of the system; only the paths tell them apart.
inline std::string namespaceUri(const std::string& pfad)
{
    return "http://www.tandor.example" + pfad;
}

/// The namespace of the envelope around the payload.
inline std::string envelopeNamespace()
{
    return namespaceUri("/tandorxml/schema/v11");
}

} // namespace wabo::util::xml
