#include "validators/2026/Meta_wabo_krowermaessigung_2026.h"

namespace wabo_krowermaessigung_2026
{

namespace
{

tandorrules_53_0::DatenartSatz getDatenart()
{
    return krowermaessigung::getDatenart(2026, "2.1");
}

} // namespace

Meta_wabo_krowermaessigung_2026::Meta_wabo_krowermaessigung_2026() : MetaKrowermaessigung(getDatenart()) {}

const Meta_wabo_krowermaessigung_2026& Meta_wabo_krowermaessigung_2026::getInstance()
{
    static const Meta_wabo_krowermaessigung_2026 meta;
    return meta;
}

boost::any Meta_wabo_krowermaessigung_2026::getInfo(std::string_view key)
{
    return krowermaessigung::getInfo(getDatenart(), key);
}

} // namespace wabo_krowermaessigung_2026
