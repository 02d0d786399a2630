#include "util/xml/parser.h"

#include <xercesc/sax2/XMLReaderFactory.hpp>
#include <xercesc/util/SecurityManager.hpp>
#include <xercesc/util/XMLUni.hpp>

namespace wabo::util::xml
{

using namespace xercesc;

namespace
{

struct FewEntities : SecurityManager
{
    FewEntities() { setEntityExpansionLimit(1000); }
};

} // namespace

std::unique_ptr<SAX2XMLReader> createParser()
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
    return parser;
}

} // namespace wabo::util::xml
