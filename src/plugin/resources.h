#pragma once

#include "comp/wabokaz2/EmbeddedText.h"

#include <span>

namespace wabo::tandormorvilla
{

/// What the build makes of the tables for an assessment year.
struct Ressourcen
{
    kaz2::EmbeddedText druckvorlage;
    /// The main schema comes first.
    std::span<const kaz2::EmbeddedText> schemas;
};
const Ressourcen& getRessourcen(int jahr);

} // namespace wabo::tandormorvilla
