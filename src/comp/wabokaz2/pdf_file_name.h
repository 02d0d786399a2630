#pragma once

#include <string>

namespace wabo::kaz2
{

/// Whether a ticket can stand in a file name: no separator, wildcard or control character, and neither "." nor "..".
bool istAlsDateinameZulaessig(const std::string& ticket);

/// The characters that a ticket may not hold then.
inline constexpr const char* UNZULAESSIG_IN_DATEINAMEN = "<>?\":|\\/*";

/// Name of the PDF file of one data block. With ticketNamesFile it is only a label and no file of that name is made.
/// With severalBlocks the name gets the block's ticket, in place of "%t" or before the extension; one that
/// istAlsDateinameZulaessig refuses gives the empty text.
std::string getPdfFileName(const std::string& ausgabepfad, const std::string& ticket, bool ticketNamesFile,
                           bool severalBlocks);

} // namespace wabo::kaz2
