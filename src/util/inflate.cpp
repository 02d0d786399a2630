#include "util/inflate.h"

#include <stdexcept>
#include <zlib.h>

std::string wabo::util::inflate(std::span<const unsigned char> daten, std::size_t groesse)
{
    std::string text(groesse, '\0');
    uLongf laenge = groesse;
    const int code = uncompress(reinterpret_cast<Bytef*>(text.data()), &laenge, daten.data(), daten.size());
    if (code != Z_OK || laenge != groesse)
        throw std::runtime_error(std::to_string(code) + " != Z_OK || " + std::to_string(laenge) +
                                 " != static_cast<uLongf>(" + std::to_string(groesse) + ")");
    return text;
}
