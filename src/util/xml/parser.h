#pragma once

#include <memory>
#include <xercesc/sax2/DefaultHandler.hpp>
#include <xercesc/sax2/SAX2XMLReader.hpp>

// The parser for texts from outside. It reads nothing but the text, neither a document type nor an entity from a file
// or the network. The host has initialised the parser library.
namespace wabo::util::xml
{

/// Base of the handlers: a broken text ends the parse with a xercesc::SAXParseException, and so does one that has a
/// document type or more of something than any submission needs.
class ParserHandler : public xercesc::DefaultHandler
{
public:
    void setDocumentLocator(const xercesc::Locator* const locator) override { m_locator = locator; }
    void fatalError(const xercesc::SAXParseException& fehler) override;

    /// Ends the parse with a message about the place that it has reached.
    [[noreturn]] void refuse(const XMLCh* grund) const;

protected:
    /// Knows the place that the parse has reached; null for a parse that another handler has begun.
    const xercesc::Locator* getLocator() const { return m_locator; }

private:
    const xercesc::Locator* m_locator = nullptr;
};

std::unique_ptr<xercesc::SAX2XMLReader> createParser(ParserHandler& handler);
/// Lets another handler hear the rest of a parse.
void setHandler(xercesc::SAX2XMLReader& parser, ParserHandler& handler);

} // namespace wabo::util::xml
