#pragma once

#include <cstdint>
#include <string>

// Whole submissions made up from the meta model of an assessment year, for tests, benchmarks and comparisons.
namespace applications
{

/// Every field of every entry that a group may have.
std::string makeLargest(int jahr);

/// An application that reaches some of the rules. A seed always yields the same one.
std::string makeRandom(int jahr, std::uint32_t seed);

} // namespace applications
