#include "rules/meta/YXMLReader.h"

#include "rules/RtExternalIdentifier.h"
#include "rules/TandorRulesException.h"
#include "rules/meta/MemBufSequenceInputSource.h"
#include "rules/meta/yxml_dump.h"
#include "util/xml/parser.h"
#include "util/xml/transcoding.h"

#include <algorithm>
#include <map>
#include <memory_resource>
#include <span>
#include <xercesc/sax/SAXParseException.hpp>
#include <xercesc/sax2/Attributes.hpp>
#include <xercesc/util/XMLException.hpp>
#include <xercesc/util/XMLString.hpp>

namespace tandorrules_53_0
{

namespace
{

using wabo::util::xml::toUtf8;
using xercesc::XMLString;

constexpr std::pair VERSION_NOT_SET{"VersionNotSet", "The version information for the model is not set."};
constexpr std::pair INVALID_ATTRIBUTES_PRESENT{"InvalidAttributesPresent",
                                               "There are XML elements with additional invalid attributes."};
constexpr std::pair ANHAENGE_VERSION_NOT_SET{"AnhaengeVersionNotSet",
                                             "The version for the root group 'Anhaenge' is not set."};

constexpr const XMLCh* NUTZDATEN = u"Nutzdaten";
constexpr const XMLCh* ANHAENGE = u"Anhaenge";
constexpr std::u16string_view XML_SCHEMA_INSTANCE = u"http://www.w3.org/2001/XMLSchema-instance";

// When the parser delivers so many characters at once, more are likely to follow.
constexpr std::size_t GROSS = 100000;

// The data kind has some 650 paths. Values and findings keep the whole text of theirs.
constexpr std::size_t MAX_PFADE = 3000;

/// One path of the payload, whatever the number of its elements.
struct Pfad
{
    using allocator_type = std::pmr::polymorphic_allocator<>; // with it the map hands its memory to the constructor

    Pfad() = default;
    Pfad(Pfad& eltern, const XMLCh* name, allocator_type speicher) : eltern(&eltern), name(name), pfad(speicher)
    {
        const std::string schritt = toUtf8(name);
        pfad.reserve(eltern.pfad.size() + 1 + schritt.size()); // that memory takes nothing back
        pfad.append(eltern.pfad).append("/").append(schritt);
    }

    Pfad* eltern = nullptr;
    /// The parser keeps one text for each name.
    const XMLCh* name = nullptr;
    /// From the payload's top: "/Kinder/AllgAngaben/Vorname".
    std::pmr::string pfad;
    Pfad* letztesKind = nullptr;
    /// The sibling that followed the last time.
    Pfad* danach = nullptr;
    /// The number in the document of the element that is open or was the last one.
    std::uint64_t element = 0;
    // Occurrences count anew in each element of the parent.
    std::uint64_t elternElement = 0;
    std::int32_t vorkommen = 0;
};

bool istAnhang(const std::string& pfad)
{
    return pfad.starts_with("/Anhaenge/") || pfad == "/Anhaenge";
}

std::string getIndicesText(std::span<const std::int32_t> indices)
{
    std::string text;
    for (const std::int32_t index : indices)
        text += (text.empty() ? "" : ",") + std::to_string(index);
    return "[" + text + "]";
}

class YXMLNutzdatenHandler : public wabo::util::xml::ParserHandler
{
public:
    YXMLNutzdatenHandler(const YXMLReaderOptionen& optionen, std::size_t groesse, XMLReaderKontext& kontext,
                         ILogger& logger, XMLReaderFehler& fehler)
        : m_optionen(optionen), m_groesse(groesse), m_kontext(kontext), m_logger(logger), m_fehler(fehler),
          m_debug(logger.isDebugEnabled())
    {
    }

    void endDocument() override
    {
        if (m_debug)
            m_logger.debug(getDump(m_kontext));
    }

    void startElement(const XMLCh*, const XMLCh* name, const XMLCh*, const xercesc::Attributes& attribute) override
    {
        if (m_istBlatt)
            requireBlanks();
        m_text.clear();
        m_rest.clear();
        if (XMLString::equals(name, NUTZDATEN))
            return;
        m_istBlatt = true;
        m_alias.clear();
        m_referenzId.clear();

        const bool istWurzel = std::exchange(m_erwarteWurzel, false);
        if (istWurzel)
            readWurzel(name, attribute);
        const bool istAnhaenge = XMLString::equals(name, ANHAENGE);
        if (istWurzel && !m_optionen.rootGroupLevelAsRoot)
        {
            if (istAnhaenge)
                refuse(wabo::util::utf8ToUtf16("Vor Anhaenge fehlt " + m_optionen.rootElementName).c_str());
            return;
        }
        if (istAnhaenge)
            readAnhaengeVersion(attribute);
        else if (!istWurzel && attribute.getLength() != 0)
            readAliasUndReferenzId(name, attribute);
        open(istWurzel && !istAnhaenge && !m_wurzelgruppe.empty() ? m_wurzelgruppe.c_str() : name);
    }

    // Attachments are large and pure ASCII: such a text is taken over at once. From the first other character on a text
    // is kept as it comes and converted at its end, since the parser may deliver a character in two parts.
    void characters(const XMLCh* text, XMLSize_t laenge) override
    {
        if (!m_istBlatt)
            return requireBlanks(std::u16string_view(text, laenge));
        XMLSize_t ascii = 0;
        if (m_rest.empty())
        {
            if (laenge >= GROSS)
                m_text.reserve(m_groesse); // no copies while it grows; the part that stays unused costs no memory
            const std::size_t bisher = m_text.size();
            m_text.resize(bisher + laenge);
            for (char* ziel = m_text.data() + bisher; ascii < laenge && text[ascii] < 0x80; ++ascii)
                *ziel++ = static_cast<char>(text[ascii]);
            m_text.resize(bisher + ascii);
        }
        m_rest.append(text + ascii, laenge - ascii);
    }

    void endElement(const XMLCh*, const XMLCh* name, const XMLCh*) override
    {
        if (XMLString::equals(name, NUTZDATEN))
            return;
        if (std::exchange(m_istBlatt, false))
            store();
        if (m_offen == &m_oben) // the end of a root element that is no path level
            return;
        m_offen = m_offen->eltern;
        m_indices.pop_back();
    }

    void warning(const xercesc::SAXParseException& e) override
    {
        if (m_logger.isWarnEnabled())
            m_logger.warn(toUtf8(e.getMessage()));
    }
    void error(const xercesc::SAXParseException& e) override
    {
        if (m_logger.isErrorEnabled())
            m_logger.error(toUtf8(e.getMessage()));
    }
    void fatalError(const xercesc::SAXParseException& e) override
    {
        error(e);
        ParserHandler::fatalError(e);
    }

private:
    /// Refuses a text that belongs to no field, since it would vanish.
    void requireBlanks(const auto& text) const
    {
        if (!std::ranges::all_of(text, wabo::util::isInvisible))
            refuse(u"Der Text davor gehoert zu keinem Feld");
    }
    void requireBlanks() const
    {
        requireBlanks(m_text);
        requireBlanks(m_rest);
    }
    void refuseAttributes(const XMLCh* element)
    {
        if (!std::exchange(m_hatFremdesAttribut, true) && m_logger.isErrorEnabled()) // the first leads to the others
            m_logger.error("Unbekanntes Attribut an " + std::string(m_offen->pfad) + "/" + toUtf8(element));
        m_fehler.push_back(INVALID_ATTRIBUTES_PRESENT);
    }
    void readWurzel(const XMLCh* name, const xercesc::Attributes& attribute);
    void readAnhaengeVersion(const xercesc::Attributes& attribute);
    void readAliasUndReferenzId(const XMLCh* name, const xercesc::Attributes& attribute);
    Pfad& getKind(Pfad& eltern, const XMLCh* name);
    void open(const XMLCh* name);
    void store();
    void store(const IIdentifier& identifier);

    const YXMLReaderOptionen& m_optionen;
    const std::u16string m_wurzelgruppe = wabo::util::utf8ToUtf16(m_optionen.rootGroupName);
    /// The size of the payload in bytes: no text is longer.
    const std::size_t m_groesse;
    XMLReaderKontext& m_kontext;
    ILogger& m_logger;
    XMLReaderFehler& m_fehler;
    const bool m_debug;

    bool m_erwarteWurzel = true;
    bool m_hatFremdesAttribut = false;
    /// No element has ended since the last one began.
    bool m_istBlatt = false;
    std::pmr::monotonic_buffer_resource m_speicher;
    Pfad m_oben;
    Pfad* m_offen = &m_oben;
    /// Under their parent and their name, since the same name with another prefix has a text of its own.
    std::pmr::map<std::pair<const Pfad*, std::u16string_view>, Pfad> m_pfade{&m_speicher};
    /// Each open element has one.
    std::vector<std::int32_t> m_indices;
    /// Of the value that is being stored. One for all, since new ones would take memory each time.
    RtExternalIdentifier m_identifier{"", {}};
    std::uint64_t m_elemente = 0;
    // All text since the last element began: first m_text, then m_rest.
    std::string m_text;
    std::u16string m_rest;
    std::string m_alias;
    std::string m_referenzId;
};

void YXMLNutzdatenHandler::readWurzel(const XMLCh* name, const xercesc::Attributes& attribute)
{
    const XMLCh* version = attribute.getValue(u"version");
    const XMLCh* art = attribute.getValue(u"art");
    const XMLCh* voskId = attribute.getValue(u"voskId");
    const XMLCh* verifikationsId = attribute.getValue(u"verifikationsId");

    if (version)
        m_kontext.steuerungsInformation.setNutzdatenVersion(toUtf8(version));
    if (!version || !*version)
        m_fehler.push_back(VERSION_NOT_SET);

    const bool nimmtOption =
        (m_optionen.rootGroupLevelAsRoot || !m_optionen.secondRootName.empty()) && !m_optionen.rootElementName.empty();
    m_kontext.steuerungsInformation.setNutzdatenArt(art           ? toUtf8(art)
                                                    : nimmtOption ? m_optionen.rootElementName
                                                                  : toUtf8(name));

    if (m_optionen.storeVoskDaten && m_kontext.voskDaten)
    {
        if (voskId && *voskId)
            m_kontext.voskDaten->setVoskId(toUtf8(voskId));
        if (verifikationsId && *verifikationsId)
            m_kontext.voskDaten->setVerifikationsId(toUtf8(verifikationsId));
    }

    XMLSize_t bekannt = !!version + !!art + !!voskId + !!verifikationsId;
    for (XMLSize_t i = 0; i < attribute.getLength(); ++i)
        bekannt += attribute.getURI(i) == XML_SCHEMA_INSTANCE;
    if (attribute.getLength() > bekannt)
        refuseAttributes(name);
}

void YXMLNutzdatenHandler::readAnhaengeVersion(const xercesc::Attributes& attribute)
{
    const XMLCh* version = attribute.getValue(u"version");
    if (!version || !*version)
        m_fehler.push_back(ANHAENGE_VERSION_NOT_SET);
    else if (attribute.getLength() > 1)
        refuseAttributes(ANHAENGE);
    else
        m_kontext.steuerungsInformation.setNutzdatenAnhaengeVersion(toUtf8(version));
}

void YXMLNutzdatenHandler::readAliasUndReferenzId(const XMLCh* name, const xercesc::Attributes& attribute)
{
    const XMLCh* alias = attribute.getValue(u"alias");
    const XMLCh* referenzId = attribute.getValue(u"referenzId");
    m_alias = alias ? toUtf8(alias) : "";
    m_referenzId = referenzId ? toUtf8(referenzId) : "";
    if (attribute.getLength() > XMLSize_t(!!alias + !!referenzId))
        refuseAttributes(name);
}

Pfad& YXMLNutzdatenHandler::getKind(Pfad& eltern, const XMLCh* name)
{
    // Elements come in the same order again and again: mostly it is the one that followed the last time.
    Pfad* const letztes = eltern.letztesKind;
    Pfad* kind = letztes ? letztes->danach : nullptr;
    if (!kind || kind->name != name)
    {
        kind = &m_pfade.try_emplace({&eltern, name}, eltern, name).first->second;
        if (m_pfade.size() > MAX_PFADE)
            refuse(u"Zu viele verschiedene Elemente");
        if (letztes)
            letztes->danach = kind;
    }
    return *(eltern.letztesKind = kind);
}

void YXMLNutzdatenHandler::open(const XMLCh* name)
{
    Pfad& pfad = getKind(*m_offen, name);
    if (std::exchange(pfad.elternElement, m_offen->element) != m_offen->element)
        pfad.vorkommen = 0;
    ++pfad.vorkommen;
    pfad.element = ++m_elemente;
    m_indices.push_back(pfad.vorkommen);
    m_offen = &pfad;
}

void YXMLNutzdatenHandler::store()
{
    if (m_offen == &m_oben)
        return requireBlanks();
    m_identifier.setName(m_offen->pfad);
    m_identifier.setIndices(m_indices);
    if (!istAnhang(m_identifier.getName()))
        return store(m_identifier);

    // From version 2 on the payload leaves out one of the two levels that the data kind has above the attachments.
    const std::string& version = m_kontext.steuerungsInformation.getNutzdatenAnhaengeVersion();
    if (version.empty() || version == "1")
        return store(m_identifier);
    std::vector<std::int32_t> indices{m_indices.front(), 1};
    indices.insert(indices.end(), m_indices.begin() + 1, m_indices.end());
    store(RtExternalIdentifier("/Anhaenge" + m_identifier.getName(), std::move(indices)));
}

void YXMLNutzdatenHandler::store(const IIdentifier& identifier)
{
    if (m_debug)
        m_logger.debug("Fuege Element '" + identifier.getName() + "' mit Indices " +
                       getIndicesText(std::span(identifier.getIndices()).first(m_indices.size())) + " und Wert hinzu.");
    if (!m_rest.empty())
        m_text += toUtf8(m_rest);
    if (m_text.capacity() > std::max(GROSS, 2 * m_text.size()))
        m_text.shrink_to_fit();
    m_kontext.daten.addWert(identifier, std::exchange(m_text, {}));
    if (m_kontext.aliasDaten && !m_alias.empty())
        m_kontext.aliasDaten->addWert(identifier, m_alias);
    if (m_optionen.storeVoskDaten && m_kontext.voskDaten && !m_referenzId.empty())
        m_kontext.voskDaten->setReferenzId(identifier, m_referenzId);
}

} // namespace

void YXMLReader::read(std::string_view nutzdaten, XMLReaderKontext& kontext, ILogger& logger,
                      XMLReaderFehler& fehler) const
{
    if (nutzdaten.empty())
        throw std::runtime_error("Die uebergebenen Nutzdaten duerfen nicht leer sein");

    const auto fail = [](const std::string& grund) { throw XMLException("Fehler beim Parsen des yXMLs: " + grund); };
    try
    {
        YXMLNutzdatenHandler handler(m_optionen, nutzdaten.size(), kontext, logger, fehler);
        const auto parser = wabo::util::xml::createParser(handler);
        MemBufSequenceInputSource quelle;
        if (m_optionen.wrapInNutzdaten)
            quelle.addBuffer("<Nutzdaten>");
        quelle.addBuffer(nutzdaten);
        if (m_optionen.wrapInNutzdaten)
            quelle.addBuffer("</Nutzdaten>");
        parser->parse(quelle);
    }
    catch (const xercesc::XMLException& e)
    {
        fail(toUtf8(e.getMessage()));
    }
    catch (const xercesc::SAXParseException& e)
    {
        fail(toUtf8(e.getMessage()));
    }
    catch (...)
    {
        fail("Unexpected Exception\n");
    }
}

std::unique_ptr<xercesc::ContentHandler> YXMLReader::createHandler(std::size_t groesse, XMLReaderKontext& kontext,
                                                                   ILogger& logger, XMLReaderFehler& fehler) const
{
    return std::make_unique<YXMLNutzdatenHandler>(m_optionen, groesse, kontext, logger, fehler);
}

} // namespace tandorrules_53_0
