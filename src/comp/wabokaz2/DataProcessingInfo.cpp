#include "comp/wabokaz2/DataProcessingInfo.h"

#include "util/conversions.h"

#include <algorithm>
#include <string_view>

namespace wabo::kaz2
{

namespace
{

const std::string* findWert(const DataProcessingInfo& info, std::string_view key)
{
    const PropertyList& properties = info.getProperties();
    const auto eintrag = std::ranges::find(properties, key, &PropertyList::value_type::first);
    return eintrag == properties.end() ? nullptr : &eintrag->second;
}

} // namespace

std::uint32_t getAllowMultipleData(const DataProcessingInfo& info)
{
    const std::string* wert = findWert(info, "allowMultipleData");
    return wert ? util::toUInt(*wert) : 1;
}

char getValidReceiver(const DataProcessingInfo& info)
{
    const std::string* wert = findWert(info, "validReceiver");
    return wert && !wert->empty() ? wert->front() : 'F';
}

} // namespace wabo::kaz2
