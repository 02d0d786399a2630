#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace wabo::digest
{

/// MD5 (RFC 1321). A digest does not end the state: what follows goes on from the padded one, so only the first digest
/// of an object is the MD5 of its bytes.
class MD5
{
public:
    virtual ~MD5() = default;

    void update(const void* data, std::size_t offset, std::size_t length);
    /// 16 bytes, valid until the next digest.
    const std::uint8_t* digest();
    const std::uint8_t* digest(const void* data, std::size_t offset, std::size_t length);

private:
    void transform();

    std::uint64_t m_bits = 0;
    std::array<std::uint32_t, 4> m_state{0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476};
    std::array<std::uint8_t, 64> m_buffer{};
    std::array<std::uint8_t, 16> m_digest{};
};

} // namespace wabo::digest
