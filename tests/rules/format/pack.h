#pragma once

#include "rules/format/ITableCache.h"

#include <string>
#include <zlib.h>

namespace tandorrules_53_0
{

/// The table "T" of a text; its size may be stated wrong by some bytes.
inline ITableCache pack(const std::string& text, int zuviel = 0)
{
    std::vector<unsigned char> daten(compressBound(text.size()));
    uLongf laenge = daten.size();
    compress(daten.data(), &laenge, reinterpret_cast<const Bytef*>(text.data()), text.size());
    const TabellenSatz satz{"T", static_cast<int>(text.size()) + zuviel, std::span(daten).first(laenge)};
    return ITableCache({&satz, 1});
}

} // namespace tandorrules_53_0
