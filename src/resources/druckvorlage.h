#pragma once

#include "validators/MetaKrowermaessigung.h"

#include <string>

namespace krowermaessigung
{

/// The Druckvorlage of an assessment year. The frame (druckvorlage.xml) is what all years share.
std::string makeDruckvorlage(const MetaKrowermaessigung& meta, const std::string& frame);

} // namespace krowermaessigung
