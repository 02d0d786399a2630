#pragma once

#include <stdexcept>
#include <string>
#include <xercesc/framework/XMLDocumentHandler.hpp>

namespace wabo::util::xml
{

/// Hears everything that the parser finds and does nothing; a handler overrides what it wants to know.
class AbstractXmlDocumentHandler : public xercesc::XMLDocumentHandler
{
public:
    void docCharacters(const XMLCh*, const XMLSize_t, const bool) override {}
    void docComment(const XMLCh*) override {}
    void docPI(const XMLCh*, const XMLCh*) override {}
    void endDocument() override {}
    void endElement(const xercesc::XMLElementDecl&, const unsigned, const bool, const XMLCh*) override {}
    void endEntityReference(const xercesc::XMLEntityDecl&) override {}
    void ignorableWhitespace(const XMLCh*, const XMLSize_t, const bool) override {}
    void resetDocument() override {}
    void startDocument() override {}
    void startElement(const xercesc::XMLElementDecl&, const unsigned, const XMLCh*,
                      const xercesc::RefVectorOf<xercesc::XMLAttr>&, const XMLSize_t, const bool, const bool) override
    {
    }
    void startEntityReference(const xercesc::XMLEntityDecl&) override {}
    void XMLDecl(const XMLCh*, const XMLCh*, const XMLCh*, const XMLCh*) override {}
};

class WrongEncodingException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Refuses a document that declares another encoding than the expected one; an empty text expects none.
class XmlEncodingHandler : public AbstractXmlDocumentHandler
{
public:
    explicit XmlEncodingHandler(std::string expectedEncoding) : m_expectedEncoding(std::move(expectedEncoding)) {}

    /// Throws WrongEncodingException.
    void XMLDecl(const XMLCh* version, const XMLCh* encoding, const XMLCh* standalone,
                 const XMLCh* autoEncoding) override;

    /// The declared encoding; "UTF-8" where none was declared or expected.
    const std::string& getEncoding() const { return m_encoding; }
    bool isEncodingDeclared() const { return m_encodingDeclared; }

private:
    std::string m_expectedEncoding;
    std::string m_encoding = "UTF-8";
    bool m_encodingDeclared = false;
};

} // namespace wabo::util::xml
