#pragma once

#include "rules/meta/MetaDatenartVZApp.h"

namespace krowermaessigung
{

std::span<const tandorrules_53_0::ContainerSatz> getContainerTabelle();
std::span<const tandorrules_53_0::FeldSatz> getFeldTabelle();

/// What is known of an assessment year without its meta model. Throws std::runtime_error for an unknown key.
boost::any getInfo(std::int32_t jahr, std::string_view key);

/// The meta model of an assessment year, with its payload reader and writer and its permitted characters.
class MetaKrowermaessigung : public tandorrules_53_0::MetaDatenartVZApp
{
public:
    explicit MetaKrowermaessigung(std::int32_t jahr);
};

} // namespace krowermaessigung
