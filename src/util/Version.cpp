#include "util/Version.h"

#include <charconv>

namespace wabo::util
{

Version::Version(std::uint16_t a, std::uint16_t b, std::uint16_t c, std::uint16_t d)
{
    setPart1(a);
    setPart2(b);
    setPart3(c);
    setPart4(d);
}

Version::Version(std::string_view text)
{
    constexpr std::string_view ZIFFERN = "0123456789";
    for (std::int16_t& part : m_parts)
    {
        const std::size_t start = text.find_first_of(ZIFFERN);
        if (start == std::string_view::npos)
            return;
        text.remove_prefix(start);
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), part);
        if (error != std::errc())
            return;
        text.remove_prefix(end - text.data());
    }
}

std::string Version::toString() const
{
    if (*this == Version())
        return "";
    std::string text;
    for (const std::int16_t part : m_parts)
        text += (text.empty() ? "" : ", ") + std::to_string(part);
    return text;
}

std::ostream& operator<<(std::ostream& stream, const Version& version)
{
    return stream << version.toString();
}

std::string getApiVersion()
{
    return "42.0.0.0";
}

std::unique_ptr<Version> getFileVersion()
{
    return std::make_unique<Version>("2025, 42, 4, 4");
}

std::unique_ptr<Version> getProductVersion()
{
    return std::make_unique<Version>("42, 4, 4, 0");
}

} // namespace wabo::util
