#include "util/punycode.h"

#include "util/strings.h"
#include "util/utf8str.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <vector>

namespace wabo::util::utf8str
{

namespace
{

constexpr std::string_view PREFIX = "xn--";
constexpr std::uint32_t BASE = 36;
constexpr std::uint32_t FIRST_NON_BASIC = 128;
constexpr std::uint32_t INITIAL_BIAS = 72;
constexpr const char* DECODING_OVERFLOW = "Punycode decoding: Overflow";
constexpr std::uint32_t MAXINT = std::numeric_limits<std::uint32_t>::max();

std::uint32_t threshold(std::uint32_t k, std::uint32_t bias)
{
    return k <= bias + 1 ? 1 : k >= bias + 26 ? 26 : k - bias;
}

std::uint32_t adapt(std::uint32_t delta, std::uint32_t count, bool first)
{
    delta = first ? delta / 700 : delta / 2;
    delta += delta / count;
    std::uint32_t k = 0;
    for (; delta > 455; k += BASE)
        delta /= BASE - 1;
    return k + BASE * delta / (delta + 38);
}

char digit(std::uint32_t value)
{
    return static_cast<char>(value < 26 ? 'a' + value : '0' + value - 26);
}

std::uint32_t valueOf(char digit)
{
    if (digit >= '0' && digit <= '9')
        return digit - '0' + 26;
    if (digit >= 'a' && digit <= 'z')
        return digit - 'a';
    if (digit >= 'A' && digit <= 'Z')
        return digit - 'A';
    throw PunycodeException("Punycode decoding: Invalid source string");
}

void appendNumber(std::string& output, std::uint32_t value, std::uint32_t bias)
{
    for (std::uint32_t k = BASE;; k += BASE)
    {
        const std::uint32_t t = threshold(k, bias);
        if (value < t)
            break;
        output += digit(t + (value - t) % (BASE - t));
        value = (value - t) / (BASE - t);
    }
    output += digit(value);
}

/// Adds a number that appendNumber has written, and cuts it off the text.
void takeNumber(std::string_view& text, std::uint32_t& sum, std::uint32_t bias)
{
    std::uint32_t weight = 1;
    for (std::uint32_t k = BASE;; k += BASE)
    {
        if (text.empty())
            throw PunycodeException("Punycode decoding: Invalid source string");
        const std::uint32_t value = valueOf(text.front());
        text.remove_prefix(1);
        if (value > (MAXINT - sum) / weight)
            throw PunycodeException(DECODING_OVERFLOW);
        sum += value * weight;
        const std::uint32_t t = threshold(k, bias);
        if (value < t)
            return;
        if (weight > MAXINT / (BASE - t))
            throw PunycodeException(DECODING_OVERFLOW);
        weight *= BASE - t;
    }
}

/// Converts the labels of the domain; what stands before the last "@" stays.
template <class Convert>
std::string convertDomain(std::string_view text, Convert convert)
{
    const std::size_t domain = text.rfind('@') + 1;
    std::string result(text.substr(0, domain));
    const char* dot = "";
    for (const std::string& label : split(text.substr(domain), "."))
    {
        result += dot + convert(label);
        dot = ".";
    }
    return result;
}

} // namespace

bool toPunycode(std::string_view text, std::string& result)
try
{
    const bool isValid = isValidUtf8(text);
    result = isValid ? convertDomain(text, encodeLabel) : "";
    return isValid;
}
catch (const PunycodeException&)
{
    result.clear();
    return false;
}

bool fromPunycode(std::string_view text, std::string& result)
try
{
    const std::string decoded = convertDomain(text, decodeLabel);
    const bool isValid = isValidUtf8(decoded);
    result = isValid ? decoded : std::string(text);
    return isValid;
}
catch (const PunycodeException&)
{
    result = std::string(text);
    return false;
}

std::string encodeLabel(std::string_view label)
{
    if (std::all_of(label.begin(), label.end(), [](unsigned char byte) { return byte < FIRST_NON_BASIC; }))
        return std::string(label);
    return std::string(PREFIX) + punycodeEncode(toLower(label));
}

std::string decodeLabel(std::string_view label)
{
    return label.starts_with(PREFIX) ? punycodeDecode(label.substr(PREFIX.size())) : std::string(label);
}

std::string punycodeEncode(std::string_view text)
{
    const PunycodeException overflow("Punycode encoding: Overflow");
    std::vector<std::uint32_t> input;
    std::string output;
    for (std::size_t pos = 0; pos < text.size();)
    {
        input.push_back(nextCodePoint(pos, text));
        if (input.back() < FIRST_NON_BASIC)
            output += static_cast<char>(input.back());
    }
    const auto basic = static_cast<std::uint32_t>(output.size());
    if (basic > 0)
        output += '-';

    std::uint32_t n = FIRST_NON_BASIC;
    std::uint32_t delta = 0;
    std::uint32_t bias = INITIAL_BIAS;
    for (std::uint32_t handled = basic; handled < input.size(); ++delta, ++n)
    {
        std::uint32_t next = MAXINT;
        for (const std::uint32_t cp : input)
            if (cp >= n)
                next = std::min(next, cp);
        if (next - n > (MAXINT - delta) / (handled + 1))
            throw overflow;
        delta += (next - n) * (handled + 1);
        n = next;
        for (const std::uint32_t cp : input)
        {
            if (cp < n && ++delta == 0)
                throw overflow;
            if (cp != n)
                continue;
            appendNumber(output, delta, bias);
            bias = adapt(delta, handled + 1, handled == basic);
            delta = 0;
            ++handled;
        }
    }
    return output;
}

std::string punycodeDecode(std::string_view text)
{
    const PunycodeException overflow(DECODING_OVERFLOW);
    const std::size_t delimiter = text.rfind('-');
    std::vector<std::uint32_t> output;
    if (delimiter != npos)
    {
        for (const unsigned char byte : text.substr(0, delimiter))
        {
            if (byte >= FIRST_NON_BASIC)
                throw PunycodeException("Punycode decoding: Non-basic code points in source string");
            output.push_back(byte);
        }
        text.remove_prefix(delimiter + 1);
    }

    std::uint32_t n = FIRST_NON_BASIC;
    std::uint32_t i = 0;
    std::uint32_t bias = INITIAL_BIAS;
    while (!text.empty())
    {
        const std::uint32_t oldi = i;
        takeNumber(text, i, bias);
        const auto count = static_cast<std::uint32_t>(output.size()) + 1;
        bias = adapt(i - oldi, count, oldi == 0);
        if (i / count > MAXINT - n)
            throw overflow;
        n += i / count;
        i %= count;
        output.insert(output.begin() + i++, n);
    }

    std::string result;
    for (const std::uint32_t cp : output)
    {
        const bool isSurrogate = cp >= 0xD800 && cp < 0xE000;
        if (isSurrogate || cp >= INVALID) // no characters, or none that the library can write
            throw overflow;
        appendCodePoint(result, static_cast<CodePoint>(cp));
    }
    return result;
}

} // namespace wabo::util::utf8str
