#include "util/RandomGenerator.h"

#include "util/MD5.h"
#include "util/WaboDate.h"
#include "util/strings.h"

#include <cstring>
#include <ctime>
#include <stdexcept>
#include <string_view>
#include <unistd.h>

namespace wabo::util
{

namespace
{

constexpr std::string_view ALPHABET = "123456789ABCDEFGHIJKLMNPQRSTUVWXYZ";

std::uint32_t seed()
{
    digest::MD5 md5;
    const std::int64_t moment = WaboDate().getSerial();
    const std::int32_t process = getpid();
    const auto processorTime = static_cast<std::int32_t>(std::clock());
    md5.digest(&moment, 0, sizeof moment);
    md5.digest(&process, 0, sizeof process);
    md5.digest(&processorTime, 0, sizeof processorTime);
    std::uint32_t seed;
    std::memcpy(&seed, md5.digest(), sizeof seed);
    return seed;
}

} // namespace

RandomGenerator::RandomGenerator() : m_engine(seed()) {}

int RandomGenerator::nextInt()
{
    return static_cast<int>(m_engine() >> 1);
}

int RandomGenerator::nextInt(int min, int max)
{
    if (min >= max)
        throw std::range_error("Zufallszahl im ungueltigen Intervall angefordert: min ist nicht kleiner max");
    return std::uniform_int_distribution<int>(min, max - 1)(m_engine);
}

std::string RandomGenerator::randomId(int length, const std::set<std::string>& excluded)
{
    std::string id;
    for (std::int64_t draws = 0; static_cast<int>(id.size()) < length; ++draws)
    {
        if (draws == std::int64_t{1000} * length)
            throw std::runtime_error("Zu viele ausgeschlossene Texte fuer eine Kennung");
        id += ALPHABET[nextInt(0, static_cast<int>(ALPHABET.size()))];
        if (static_cast<int>(id.size()) == length)
            for (const std::string& text : excluded)
                id = removeAll(id, text);
    }
    return id;
}

} // namespace wabo::util
