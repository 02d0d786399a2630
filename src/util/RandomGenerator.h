#pragma once

#include <random>
#include <set>
#include <string>

namespace wabo::util
{

/// Pseudo-random numbers and short identifiers; good for telling things apart, not for secrets.
class RandomGenerator
{
public:
    /// Seeded from moment, process and processor time.
    RandomGenerator();

    int nextInt();
    /// From [min, max); throws std::range_error for an empty range.
    int nextInt(int min, int max);
    /// Digits and capital letters without 0 and O, which look alike, and without any of the excluded texts. Throws
    /// std::runtime_error when the excluded texts leave too little.
    std::string randomId(int length, const std::set<std::string>& excluded = {});

private:
    std::mt19937 m_engine;
};

} // namespace wabo::util
