#include "util/base64.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace wabo::util
{

namespace
{

constexpr unsigned char PADDING = 64;
constexpr unsigned char FREMD = 255;

constexpr std::array<unsigned char, 256> WERTE = [] {
    std::array<unsigned char, 256> werte{};
    werte.fill(FREMD);
    constexpr std::string_view ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";
    for (std::size_t i = 0; i < ALPHABET.size(); ++i)
        werte[static_cast<unsigned char>(ALPHABET[i])] = static_cast<unsigned char>(i);
    return werte;
}();

void requireWholeGroups(std::size_t length)
{
    if (length % 4 != 0)
        throw std::runtime_error("Invalid source, size is not a multiple of 4");
}

} // namespace

std::string decodeBase64(std::string_view text)
{
    std::string output;
    decodeBase64(text, output);
    return output;
}

bool decodeBase64(std::string_view text, std::string& output)
{
    const std::size_t anfang = output.size();
    output.reserve(anfang + text.size());
    bool imAlphabet = true;
    std::size_t gezaehlt = 0;
    std::array<unsigned char, 4> gruppe{};
    std::size_t belegt = 0;
    for (const unsigned char zeichen : text)
    {
        if (zeichen == '\r' || zeichen == '\n')
            continue;
        gruppe[belegt++] = WERTE[zeichen];
        if (belegt < gruppe.size())
            continue;
        belegt = 0;
        const auto [a, b, c, d] = gruppe;
        output += static_cast<char>(a << 2 | (b >> 4 & 3));
        output += static_cast<char>(b << 4 | (c >> 2 & 15));
        output += static_cast<char>(c << 6 | (d & 63));
        gezaehlt += d != PADDING ? 3 : c != PADDING ? 2 : 1;
        imAlphabet = imAlphabet && std::find(gruppe.begin(), gruppe.end(), FREMD) == gruppe.end();
    }
    requireWholeGroups(belegt);
    output.resize(anfang + gezaehlt);
    return imAlphabet;
}

std::size_t decodeBase64(unsigned char* target, const char* source, std::size_t length)
{
    if (!target || !source)
        throw std::runtime_error("Invalid parameter");
    const std::string bytes = decodeBase64({source, length});
    std::copy(bytes.begin(), bytes.end(), target);
    return bytes.size();
}

std::size_t decodedBase64Size(std::size_t length)
{
    requireWholeGroups(length);
    return length / 4 * 3;
}

} // namespace wabo::util
