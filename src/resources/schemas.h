#pragma once

#include "validators/MetaKrowermaessigung.h"

#include <string>
#include <vector>

namespace krowermaessigung
{

struct Schema
{
    std::string name;
    std::string text;
};

/// The schemas of an assessment year, the main one first. They accept every value that the formal check accepts.
std::vector<Schema> makeSchemas(const MetaKrowermaessigung& meta);

} // namespace krowermaessigung
