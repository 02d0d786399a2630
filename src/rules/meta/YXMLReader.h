#pragma once

#include "rules/meta/IXMLReader.h"

namespace tandorrules_53_0
{

/// How the payload of a data kind is put together.
struct YXMLReaderOptionen
{
    std::string rootElementName = {};
    /// Only whether it is empty matters.
    std::string secondRootName = {};
    /// The root element is the first step of the paths, under the rootGroupName if that isn't empty.
    bool rootGroupLevelAsRoot = false;
    std::string rootGroupName = {};
    /// The payload may have several elements at its top.
    bool wrapInNutzdaten = true;
    bool storeVoskDaten = false;
};

/// Turns payload XML into values under their path and occurrences. Keeps nothing between two reads.
class YXMLReader : public IXMLReader
{
public:
    explicit YXMLReader(YXMLReaderOptionen optionen) : m_optionen(std::move(optionen)) {}

    void read(std::string_view nutzdaten, XMLReaderKontext& kontext, ILogger& logger,
              XMLReaderFehler& fehler) const override;
    std::unique_ptr<xercesc::ContentHandler> createHandler(std::size_t groesse, XMLReaderKontext& kontext,
                                                           ILogger& logger, XMLReaderFehler& fehler) const override;

private:
    YXMLReaderOptionen m_optionen;
};

} // namespace tandorrules_53_0
