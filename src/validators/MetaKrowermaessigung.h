#pragma once

#include "rules/meta/MetaDatenartVZApp.h"

namespace krowermaessigung
{

/// The record of an assessment year: all but the two arguments is common to the years.
tandorrules_53_0::DatenartSatz getDatenart(std::int32_t jahr, const char* version);

std::span<const tandorrules_53_0::ContainerSatz> getContainerTabelle();
std::span<const tandorrules_53_0::FeldSatz> getFeldTabelle();

/// What the host learns about a data kind without its meta model. Throws std::runtime_error for any other key.
boost::any getInfo(const tandorrules_53_0::DatenartSatz& datenart, std::string_view key);

/// The meta model of an assessment year, with its payload reader and writer and its permitted characters.
class MetaKrowermaessigung : public tandorrules_53_0::MetaDatenartVZApp
{
public:
    explicit MetaKrowermaessigung(const tandorrules_53_0::DatenartSatz& datenart);
};

} // namespace krowermaessigung
