#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace wabo::kaz2
{

using PropertyList = std::vector<std::pair<std::string, std::string>>;

/// The plug-in's properties as a data-processing service keeps them; the first entry of a key counts.
class DataProcessingInfo
{
public:
    explicit DataProcessingInfo(PropertyList properties) : m_properties(std::move(properties)) {}

    const PropertyList& getProperties() const { return m_properties; }

private:
    PropertyList m_properties;
};

/// "allowMultipleData": how many data blocks a submission may hold, 1 without an entry. Throws for a text that is no
/// unsigned number.
std::uint32_t getAllowMultipleData(const DataProcessingInfo& info);

/// "validReceiver": the kind of receiver that a data block must name, 'F' without an entry.
char getValidReceiver(const DataProcessingInfo& info);

} // namespace wabo::kaz2
