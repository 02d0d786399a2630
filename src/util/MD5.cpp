#include "util/MD5.h"

#include <bit>

namespace wabo::digest
{

namespace
{

// The integer parts of 2^32 times the sines of 1 to 64, without their signs.
constexpr std::uint32_t SINES[64] = {
    0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501,
    0x698098d8, 0x8b44f7af, 0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821,
    0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa, 0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8,
    0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8, 0x676f02d9, 0x8d2a4c8a,
    0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
    0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665,
    0xf4292244, 0x432aff97, 0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1,
    0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1, 0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391};
constexpr int ROTATIONS[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};

} // namespace

void MD5::update(const void* data, std::size_t offset, std::size_t length)
{
    const auto* bytes = static_cast<const std::uint8_t*>(data) + offset;
    for (std::size_t i = 0; i < length; ++i)
    {
        m_buffer[m_bits / 8 % 64] = bytes[i];
        m_bits += 8;
        if (m_bits / 8 % 64 == 0)
            transform();
    }
}

const std::uint8_t* MD5::digest()
{
    const std::uint64_t bits = m_bits;
    std::uint8_t length[8];
    for (int i = 0; i < 8; ++i)
        length[i] = static_cast<std::uint8_t>(bits >> 8 * i);
    std::uint8_t padding = 0x80;
    do
    {
        update(&padding, 0, 1);
        padding = 0;
    } while (m_bits / 8 % 64 != 56);
    update(length, 0, 8);
    for (int i = 0; i < 16; ++i)
        m_digest[i] = static_cast<std::uint8_t>(m_state[i / 4] >> 8 * (i % 4));
    return m_digest.data();
}

const std::uint8_t* MD5::digest(const void* data, std::size_t offset, std::size_t length)
{
    update(data, offset, length);
    return digest();
}

void MD5::transform()
{
    std::uint32_t words[16];
    for (int i = 0; i < 16; ++i)
        words[i] = m_buffer[4 * i] | m_buffer[4 * i + 1] << 8 | m_buffer[4 * i + 2] << 16 |
                   static_cast<std::uint32_t>(m_buffer[4 * i + 3]) << 24;
    auto [a, b, c, d] = m_state;
    for (int i = 0; i < 64; ++i)
    {
        std::uint32_t f;
        int word;
        switch (i / 16)
        {
        case 0:
            f = (b & c) | (~b & d);
            word = i;
            break;
        case 1:
            f = (d & b) | (~d & c);
            word = (5 * i + 1) % 16;
            break;
        case 2:
            f = b ^ c ^ d;
            word = (3 * i + 5) % 16;
            break;
        default:
            f = c ^ (b | ~d);
            word = 7 * i % 16;
        }
        const std::uint32_t sum = a + f + SINES[i] + words[word];
        a = d;
        d = c;
        c = b;
        b += std::rotl(sum, ROTATIONS[i / 16][i % 4]);
    }
    m_state = {m_state[0] + a, m_state[1] + b, m_state[2] + c, m_state[3] + d};
}

} // namespace wabo::digest
