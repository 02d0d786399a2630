#pragma once

#include <cstdint>
#include <stdexcept>
#include <zlib.h>

namespace wabo::exception
{

class ZLibException : public std::runtime_error
{
public:
    /// zlib's text may be null.
    ZLibException(int code, const char* text) : std::runtime_error(text ? text : ""), m_code(code) {}

private:
    [[maybe_unused]] int m_code; // for debuggers
};

} // namespace wabo::exception

namespace wabo::common::zip
{

enum DeflaterState : std::int32_t
{
    DEFLATER_INPUT_AVAILABLE = 0,
    DEFLATER_NEEDS_INPUT = 1,
    DEFLATER_FINISHING = 2,
    DEFLATER_FINISHED = 3,
};

/// Compresses to gzip, buffer by buffer: give input, drain with deflate() until it needs more, finish() and drain until
/// it has finished. The input is not copied.
class Deflater
{
public:
    /// The second parameter has no effect.
    Deflater(std::int32_t level, std::int32_t);
    virtual ~Deflater();
    Deflater(const Deflater&) = delete;
    Deflater& operator=(const Deflater&) = delete;

    void setInput(const char* data, std::size_t offset, std::uint32_t length);
    void finish() { m_state = DEFLATER_FINISHING; }
    /// Answers how many bytes it wrote.
    std::uint32_t deflate(unsigned char* buffer, std::size_t offset, std::uint32_t length);
    std::int32_t getState() const { return m_state; }

private:
    z_stream m_stream{};
    std::int32_t m_state = DEFLATER_NEEDS_INPUT;
};

} // namespace wabo::common::zip
