#include "validators/2025/Meta_wabo_krowermaessigung_2025.h"

namespace wabo_krowermaessigung_2025
{

namespace
{

tandorrules_53_0::DatenartSatz getDatenart()
{
    return krowermaessigung::getDatenart(2025, "9.1");
}

} // namespace

Meta_wabo_krowermaessigung_2025::Meta_wabo_krowermaessigung_2025() : MetaKrowermaessigung(getDatenart()) {}

const Meta_wabo_krowermaessigung_2025& Meta_wabo_krowermaessigung_2025::getInstance()
{
    static const Meta_wabo_krowermaessigung_2025 meta;
    return meta;
}

boost::any Meta_wabo_krowermaessigung_2025::getInfo(std::string_view key)
{
    return krowermaessigung::getInfo(getDatenart(), key);
}

} // namespace wabo_krowermaessigung_2025
