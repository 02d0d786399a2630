#include "util/Deflater.h"

#include <new>

namespace wabo::common::zip
{

namespace
{

void check(int code, const z_stream& stream)
{
    if (code == Z_MEM_ERROR)
        throw std::bad_alloc();
    if (code != Z_OK && code != Z_STREAM_END && code != Z_BUF_ERROR)
        throw exception::ZLibException(code, stream.msg);
}

} // namespace

Deflater::Deflater(std::int32_t level, std::int32_t)
{
    constexpr int GZIP = 16 + MAX_WBITS;
    check(deflateInit2(&m_stream, level, Z_DEFLATED, GZIP, 8, Z_DEFAULT_STRATEGY), m_stream);
}

Deflater::~Deflater()
{
    deflateEnd(&m_stream);
}

void Deflater::setInput(const char* data, std::size_t offset, std::uint32_t length)
{
    m_stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data + offset));
    m_stream.avail_in = length;
    m_state = DEFLATER_INPUT_AVAILABLE;
}

std::uint32_t Deflater::deflate(unsigned char* buffer, std::size_t offset, std::uint32_t length)
{
    if (m_state == DEFLATER_FINISHED)
        throw std::runtime_error("Aufruf von Deflate nicht möglich, wenn Deflater in Status DEFLATER_FINISHED");
    m_stream.next_out = buffer + offset;
    m_stream.avail_out = length;
    const int code = ::deflate(&m_stream, m_state == DEFLATER_FINISHING ? Z_FINISH : Z_NO_FLUSH);
    check(code, m_stream);
    const std::uint32_t produced = length - m_stream.avail_out;
    if (code == Z_STREAM_END && m_state == DEFLATER_FINISHING)
        m_state = DEFLATER_FINISHED;
    if (code == Z_BUF_ERROR && produced == 0 && m_stream.avail_in == 0)
        m_state = DEFLATER_NEEDS_INPUT;
    return produced;
}

} // namespace wabo::common::zip
