#pragma once

#include <memory>
#include <xercesc/sax2/SAX2XMLReader.hpp>

namespace wabo::util::xml
{

/// A parser for texts from outside: it reads nothing but the text, neither a document type nor an entity from a file or
/// the network, and its entities can't grow without bound. The host has initialised the parser library.
std::unique_ptr<xercesc::SAX2XMLReader> createParser();

} // namespace wabo::util::xml
