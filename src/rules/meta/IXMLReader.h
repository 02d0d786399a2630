#pragma once

#include "rules/IDaten.h"
#include "rules/ILogger.h"
#include "rules/ISteuerungsInformation.h"
#include "rules/IVoskDaten.h"

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>
#include <xercesc/sax2/ContentHandler.hpp>

namespace tandorrules_53_0
{

/// Where one read puts what it finds; the targets that may be null are left out then.
struct XMLReaderKontext
{
    ISteuerungsInformation& steuerungsInformation;
    IDaten& daten;
    IDaten* aliasDaten = nullptr;
    IVoskDaten* voskDaten = nullptr;
};

/// Code and text of each thing that a payload must not have or lacks.
using XMLReaderFehler = std::vector<std::pair<std::string, std::string>>;

/// Reads the payload XML of a data block.
class IXMLReader
{
public:
    virtual ~IXMLReader() = default;

    /// Throws XMLException for a payload that is not well-formed or has a text that belongs to no field, and
    /// std::runtime_error for an empty one; values read until then stay in the data. A payload with entries in fehler
    /// has been read to its end, but is refused.
    virtual void read(std::string_view nutzdaten, XMLReaderKontext& kontext, ILogger& logger,
                      XMLReaderFehler& fehler) const = 0;

    /// Reads a payload that stands in a larger document, as the plug-in does with every submission: the handler hears
    /// the parser, as if the payload were a document of its own, no longer than the given number of bytes. It borrows
    /// the other arguments.
    virtual std::unique_ptr<xercesc::ContentHandler> createHandler(std::size_t groesse, XMLReaderKontext& kontext,
                                                                   ILogger& logger, XMLReaderFehler& fehler) const = 0;
};

} // namespace tandorrules_53_0
