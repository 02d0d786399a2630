#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <memory>
#include <ostream>
#include <string>
#include <string_view>

namespace wabo::util
{

/// A version of four parts, "2025, 42, 4, 4". Parts are signed 16-bit numbers, whatever they are set from.
class Version
{
public:
    Version() = default;
    Version(std::uint16_t a, std::uint16_t b, std::uint16_t c, std::uint16_t d);
    /// Takes every run of digits as a number, whatever stands between; stops at one above 32767.
    explicit Version(std::string_view text);
    virtual ~Version() = default;

    void setPart1(std::uint16_t value) { m_parts[0] = static_cast<std::int16_t>(value); }
    void setPart2(std::uint16_t value) { m_parts[1] = static_cast<std::int16_t>(value); }
    void setPart3(std::uint16_t value) { m_parts[2] = static_cast<std::int16_t>(value); }
    void setPart4(std::uint16_t value) { m_parts[3] = static_cast<std::int16_t>(value); }

    /// The empty text for a version of zeros.
    std::string toString() const;
    auto operator<=>(const Version& other) const { return m_parts <=> other.m_parts; }
    bool operator==(const Version& other) const { return m_parts == other.m_parts; }

private:
    std::array<std::int16_t, 4> m_parts{};
};

std::ostream& operator<<(std::ostream& stream, const Version& version);

/// Version of the host's interface that the plug-in is built against.
std::string getApiVersion();
std::unique_ptr<Version> getFileVersion();
std::unique_ptr<Version> getProductVersion();

} // namespace wabo::util
