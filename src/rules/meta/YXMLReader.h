#pragma once

#include "rules/meta/IXMLReader.h"

namespace tandorrules_53_0
{

/// How the payload of a data kind is put together.
struct YXMLReaderOptionen
{
    std::string rootElementName = {};
    std::string secondRootName = {};   // only whether it is empty matters
    bool rootGroupLevelAsRoot = false; // the root element is the first step of the paths
    std::string rootGroupName = {};    // its name there; empty for its own
    bool wrapInNutzdaten = true;       // the payload may have several elements at its top
    bool storeVoskDaten = false;
};

/// Turns payload XML into values under their path and occurrences. Keeps nothing between two reads.
class YXMLReader : public IXMLReader
{
public:
    explicit YXMLReader(YXMLReaderOptionen optionen) : m_optionen(std::move(optionen)) {}

    void read(std::string_view nutzdaten, XMLReaderKontext& kontext, ILogger& logger,
              XMLReaderFehler& fehler) const override;

private:
    YXMLReaderOptionen m_optionen;
};

} // namespace tandorrules_53_0
