#include "util/xml/parser.h"

#include <algorithm>
#include <cstddef>
#include <memory_resource>
#include <new>
#include <stdexcept>
#include <string_view>
#include <vector>
#include <xercesc/framework/XMLElementDecl.hpp>
#include <xercesc/parsers/SAX2XMLReaderImpl.hpp>
#include <xercesc/sax/SAXParseException.hpp>
#include <xercesc/util/OutOfMemoryException.hpp>
#include <xercesc/util/PlatformUtils.hpp>
#include <xercesc/util/XMLChar.hpp>
#include <xercesc/util/XMLUni.hpp>

namespace wabo::util::xml
{

using namespace xercesc;

namespace
{

// The largest application has 275,000 elements. Most are values, and each may get several findings.
constexpr std::size_t MAX_ELEMENTS = 400000;

// What may be open at once: the deepest field stands 12 elements deep, with 160 characters in their names and a handful
// of attributes; some software declares every namespace that it knows, and more than once. The parser looks through all
// open elements and their namespaces at each new element, and a value is kept with its whole path.
constexpr std::size_t MAX_DEPTH = 64;
constexpr std::size_t MAX_CHARACTERS = 500;
constexpr std::size_t MAX_ATTRIBUTES = 300;

// Pieces of memory that a parse may hold at once; the largest application takes 2,600, and 16 more for each namespace
// that it declares. The parser keeps every name that it meets, of elements, attributes and namespaces, in tables that
// get slow when someone chooses names for that, and all attributes of an element before anybody hears of it.
constexpr std::size_t MAX_STUECKE = 2700 + 16 * MAX_ATTRIBUTES;

/// Memory that goes with its parser. A parse gives next to nothing back before its end.
class Speicher : public MemoryManager
{
public:
    void* allocate(XMLSize_t size) override
    try
    {
        if (++m_stuecke > MAX_STUECKE)
            throw SAXParseException(u"Zu viele verschiedene Namen oder Attribute", u"", u"", 0, 0);
        return m_blocks.allocate(size);
    }
    catch (const std::bad_alloc&)
    {
        throw OutOfMemoryException();
    }

    void deallocate(void* p) override
    {
        if (p)
            --m_stuecke;
    }

    MemoryManager* getExceptionMemoryManager() override { return XMLPlatformUtils::fgMemoryManager; }

private:
    std::pmr::monotonic_buffer_resource m_blocks{262144}; // the parser takes nearly all of it for itself
    std::size_t m_stuecke = 0;
};

/// The library's parser with an eye on what a document may hold.
class Parser : private Speicher, public SAX2XMLReaderImpl
{
public:
    Parser() : SAX2XMLReaderImpl(static_cast<Speicher*>(this)) {}

private:
    void XMLDecl(const XMLCh* version, const XMLCh* encoding, const XMLCh* standalone, const XMLCh* actual) override
    {
        m_istVersion10 = XMLString::equals(version, XMLUni::fgVersion1_0);
        SAX2XMLReaderImpl::XMLDecl(version, encoding, standalone, actual);
    }

    void doctypeDecl(const DTDElementDecl&, const XMLCh*, const XMLCh*, bool, bool) override
    {
        refuse(u"Ein Dokumenttyp ist nicht erlaubt");
    }

    void startElement(const XMLElementDecl& element, unsigned uri, const XMLCh* prefix,
                      const RefVectorOf<XMLAttr>& attributes, XMLSize_t count, bool isEmpty, bool isRoot) override
    {
        Open open = m_open.empty() ? Open() : m_open.back();
        open.characters += std::u16string_view(element.getBaseName()).size();
        open.attributes += count;
        if (++m_elements > MAX_ELEMENTS)
            refuse(u"Zu viele Elemente");
        if (m_open.size() == MAX_DEPTH)
            refuse(u"Die Elemente sind zu tief geschachtelt");
        if (open.characters > MAX_CHARACTERS)
            refuse(u"Die Namen der Elemente sind zu lang");
        if (open.attributes > MAX_ATTRIBUTES)
            refuse(u"Zu viele Attribute");
        for (XMLSize_t i = 0; !m_istVersion10 && i < count; ++i)
            checkText(attributes.elementAt(i)->getValue());
        if (!isEmpty)
            m_open.push_back(open);
        SAX2XMLReaderImpl::startElement(element, uri, prefix, attributes, count, isEmpty, isRoot);
    }

    void endElement(const XMLElementDecl& element, unsigned uri, bool isRoot, const XMLCh* prefix) override
    {
        m_open.pop_back();
        SAX2XMLReaderImpl::endElement(element, uri, isRoot, prefix);
    }

    void docCharacters(const XMLCh* text, XMLSize_t length, bool isCdata) override
    {
        if (!m_istVersion10)
            checkText({text, length});
        SAX2XMLReaderImpl::docCharacters(text, length, isCdata);
    }

    /// Everything is written as XML 1.0, which can't hold all the characters that later versions can.
    void checkText(std::u16string_view text) const
    {
        if (std::ranges::any_of(text, [](XMLCh c) { return c < u' ' && !XMLChar1_0::isWhitespace(c); }))
            refuse(u"Das Zeichen ist in XML 1.0 nicht erlaubt");
    }

    [[noreturn]] void refuse(const XMLCh* grund) const
    {
        static_cast<const ParserHandler*>(getContentHandler())->refuse(grund);
    }

    /// An open element and those around it, together.
    struct Open
    {
        std::size_t characters = 0;
        /// With the declarations of namespaces.
        std::size_t attributes = 0;
    };
    bool m_istVersion10 = true;
    std::size_t m_elements = 0;
    std::vector<Open> m_open;
};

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

std::unique_ptr<SAX2XMLReader> createParser(ParserHandler& handler)
{
    if (!XMLPlatformUtils::fgMemoryManager)
        throw std::runtime_error("Xerces-C ist nicht initialisiert");
    auto parser = std::make_unique<Parser>();
    // The one without schemas is quicker.
    parser->setProperty(XMLUni::fgXercesScannerName, const_cast<XMLCh*>(XMLUni::fgDGXMLScanner));
    parser->setFeature(XMLUni::fgXercesSchema, false);
    parser->setFeature(XMLUni::fgSAX2CoreValidation, false);
    parser->setFeature(XMLUni::fgSAX2CoreNameSpaces, true);
    parser->setFeature(XMLUni::fgXercesLoadSchema, false);
    parser->setFeature(XMLUni::fgXercesLoadExternalDTD, false);
    parser->setFeature(XMLUni::fgXercesDisableDefaultEntityResolution, true);
    parser->setFeature(XMLUni::fgXercesCalculateSrcOfs, true);
    setHandler(*parser, handler);
    return parser;
}

void setHandler(SAX2XMLReader& parser, ParserHandler& handler)
{
    parser.setContentHandler(&handler);
    parser.setErrorHandler(&handler);
    parser.setDeclarationHandler(&handler); // without one the parser passes over a document type in silence
}

} // namespace wabo::util::xml
