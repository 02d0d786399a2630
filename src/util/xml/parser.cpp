#include "util/xml/parser.h"

#include <xercesc/sax/SAXParseException.hpp>
#include <xercesc/sax2/XMLReaderFactory.hpp>
#include <xercesc/util/SecurityManager.hpp>
#include <xercesc/util/XMLUni.hpp>

namespace wabo::util::xml
{

using namespace xercesc;

namespace
{

// Only a second net, since declared entities are refused.
struct FewEntities : SecurityManager
{
    FewEntities() { setEntityExpansionLimit(1000); }
};

constexpr auto NO_ENTITIES = u"Entity-Deklarationen sind nicht erlaubt";

} // namespace

void ParserHandler::fatalError(const SAXParseException& fehler)
{
    throw SAXParseException(fehler);
}

void ParserHandler::refuse(const XMLCh* grund) const
{
    if (m_locator)
        throw SAXParseException(grund, *m_locator);
    throw SAXParseException(grund, u"", u"", 0, 0); // the parser tells the place only to the first handler of a parse
}

void ParserHandler::internalEntityDecl(const XMLCh*, const XMLCh*)
{
    refuse(NO_ENTITIES);
}

void ParserHandler::externalEntityDecl(const XMLCh*, const XMLCh*, const XMLCh*)
{
    refuse(NO_ENTITIES);
}

std::unique_ptr<SAX2XMLReader> createParser(ParserHandler& handler)
{
    static FewEntities security;
    std::unique_ptr<SAX2XMLReader> parser(XMLReaderFactory::createXMLReader());
    parser->setFeature(XMLUni::fgXercesSchema, false);
    parser->setFeature(XMLUni::fgSAX2CoreValidation, false);
    parser->setFeature(XMLUni::fgSAX2CoreNameSpaces, true);
    parser->setFeature(XMLUni::fgXercesLoadSchema, false);
    parser->setFeature(XMLUni::fgXercesLoadExternalDTD, false);
    parser->setFeature(XMLUni::fgXercesDisableDefaultEntityResolution, true);
    parser->setProperty(XMLUni::fgXercesSecurityManager, &security);
    setHandler(*parser, handler);
    return parser;
}

void setHandler(SAX2XMLReader& parser, ParserHandler& handler)
{
    parser.setContentHandler(&handler);
    parser.setErrorHandler(&handler);
    parser.setDeclarationHandler(&handler);
}

} // namespace wabo::util::xml
