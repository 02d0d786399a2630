#include "util/xml/XmlReader.h"

#include "util/xml/XPath.h"
#include "util/xml/XmlEncodingHandler.h"
#include "util/xml/parser.h"
#include "util/xml/transcoding.h"

#include <algorithm>
#include <map>
#include <new>
#include <optional>
#include <xercesc/framework/MemBufInputSource.hpp>
#include <xercesc/framework/XMLPScanToken.hpp>
#include <xercesc/sax/SAXParseException.hpp>
#include <xercesc/util/OutOfMemoryException.hpp>

namespace wabo::util::xml
{

namespace
{

constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
constexpr std::string_view PADDING{"\0 \t\r\n", 5};
constexpr std::size_t npos = std::string_view::npos;

/// A node of the request with its path from the document, and the row that its next findings go to.
struct RequestNode
{
    RequestNode(const XPathTreeNode& request, XPath absolutePath, RequestNode* parent = nullptr)
        : path(std::move(absolutePath)), request(&request), parent(parent)
    {
        children.reserve(request.getChildren().size()); // they know where their parent is, so nobody may move
        for (const XPathTreeNode& child : request.getChildren())
            children.emplace_back(child, XPath::concat(path, XPath(child.getName())), this);
    }

    bool hasLimit() const { return request->getLimit() != XPathTreeNode::NO_LIMIT; }
    /// Never true without a limit: NO_LIMIT is the largest number once it has no sign.
    bool isFull() const { return row && row->occurrences.size() >= static_cast<std::uint64_t>(request->getLimit()); }

    XPath path;
    const XPathTreeNode* request;
    RequestNode* parent;
    std::vector<RequestNode> children;
    XmlResultSet::Row* row = nullptr;
};

/// Whether the read may end when all is found: that takes a limit on every node.
bool canEndEarly(const RequestNode& node)
{
    return std::all_of(node.children.begin(), node.children.end(),
                       [](const RequestNode& child) { return child.hasLimit() && canEndEarly(child); });
}

bool isComplete(const RequestNode& node)
{
    return std::all_of(node.children.begin(), node.children.end(),
                       [](const RequestNode& child) { return child.isFull() && isComplete(child); });
}

bool canMatchBelow(const RequestNode& node, const XPath& path)
{
    return std::any_of(node.children.begin(), node.children.end(), [&](const RequestNode& child) {
        return XPath::canMatchBelow(child.path, path) || canMatchBelow(child, path);
    });
}

/// The row for the node's next finding. The first finding inside an occurrence of the parent begins new rows.
XmlResultSet::Row& attachRow(RequestNode& node)
{
    if (node.row)
        return *node.row;
    RequestNode& parent = *node.parent;
    const bool isFirst = !parent.row;
    XmlResultSet::Row& parentRow = attachRow(parent);
    if (isFirst || parentRow.children.empty())
        parentRow.children.emplace_back(parent.children.size());
    node.row = &parentRow.children.back()[&node - parent.children.data()];
    node.row->name = node.request->getName();
    return *node.row;
}

void detachRows(RequestNode& node)
{
    node.row = nullptr;
    for (RequestNode& child : node.children)
        detachRows(child);
}

/// Line and column of the first character that isn't UTF-8, if there is one.
std::optional<std::pair<XMLFileLoc, XMLFileLoc>> findBrokenCharacter(std::string_view text)
{
    XMLFileLoc line = 1;
    XMLFileLoc column = 1;
    for (std::size_t pos = 0; pos < text.size();)
    {
        const auto [isValid, codePoint] = utf8DecodeStrict(text, pos);
        if (!isValid)
            return std::pair(line, column);
        column = codePoint == '\n' ? 1 : column + 1;
        line += codePoint == '\n';
    }
    return std::nullopt;
}

/// The attributes that are written in a start tag, with their values as they stand there. A prefix makes no difference,
/// but "xmlns:id" is no "id".
template <class Visit>
void forEachAttribute(std::string_view tag, Visit visit)
{
    constexpr std::string_view SPACE = " \t\r\n";
    tag.remove_prefix(std::min(tag.find_first_of(SPACE), tag.size()));
    while (true)
    {
        const std::size_t begin = tag.find_first_not_of(SPACE);
        const std::size_t quote = tag.find_first_of("\"'");
        if (begin == npos || quote == npos)
            return;
        const std::size_t end = tag.find(tag[quote], quote + 1);
        if (end == npos)
            return;
        std::string_view name = tag.substr(begin, tag.find_first_of(" \t\r\n=", begin) - begin);
        if (!name.starts_with("xmlns:"))
            name.remove_prefix(name.find(':') + 1);
        if (!visit(name, tag.substr(quote + 1, end - quote - 1)))
            return;
        tag.remove_prefix(end + 1);
    }
}

} // namespace

/// Where a read stands in the document.
struct XmlReaderContext::State
{
    struct Tag
    {
        std::size_t begin = 0;
        /// The offset behind the ">".
        std::size_t end = 0;
    };
    struct Element
    {
        Tag startTag = {};
        std::shared_ptr<const XmlResultSet::Namespaces> namespaces = {};
        /// How many of each name have started so far.
        std::map<std::string, std::int64_t> children = {};
        /// Something in the element or below it may be asked for.
        bool isOfInterest = true;
    };

    std::unique_ptr<xercesc::SAX2XMLReader> parser;
    std::unique_ptr<xercesc::MemBufInputSource> source;
    xercesc::XMLPScanToken token;
    bool moreInput = true;
    bool encodingDeclared = false;
    XPath path;
    /// The document itself comes first.
    std::vector<Element> open{Element()};
    /// How many elements are open inside one that holds nothing of interest.
    std::size_t ignored = 0;
    /// The parser reports them before the element that they stand in.
    XmlResultSet::Namespaces declared;
};

XmlReaderContext::XmlReaderContext() : m_state(std::make_unique<State>()) {}
XmlReaderContext::~XmlReaderContext() = default;

bool XmlReaderContext::isFinished() const
{
    return !m_state->moreInput;
}

/// One read: hears the parser and notes where in the input the findings lie.
class XmlReading : public ParserHandler
{
public:
    XmlReading(std::string_view input, const XPathTreeNode& root, const std::string& stopPath,
               XmlReaderContext* context, TransformationTable* table, std::string* output,
               ContentListener* listener = nullptr);

    XmlResultSet run(const std::string& expectedEncoding);

    void startElement(const XMLCh* uri, const XMLCh* localname, const XMLCh* qname,
                      const xercesc::Attributes& attributes) override;
    void characters(const XMLCh* text, XMLSize_t length) override;
    void endElement(const XMLCh* uri, const XMLCh* localname, const XMLCh* qname) override;
    void startPrefixMapping(const XMLCh* prefix, const XMLCh* uri) override;

private:
    using Tag = XmlReaderContext::State::Tag;
    using Element = XmlReaderContext::State::Element;

    void parse(const std::string& expectedEncoding);
    void endEncodingCheck();
    Tag getTag() const;
    bool isEmptyTag(Tag tag) const { return m_input.substr(tag.begin, tag.end - tag.begin).ends_with("/>"); }
    void readAttributes(const Element& element);
    bool record(RequestNode& node, const XmlResultSet::Occurrence& occurrence);
    void recordAndStop(const XmlResultSet::Occurrence& occurrence);

    void copyUntil(std::size_t end);
    void transformContent(std::size_t contentEnd, bool isEmptyTag, std::u16string_view qname);

    XmlReaderContext m_ownContext;
    XmlReaderContext::State& m_state;
    std::string_view m_input;
    std::shared_ptr<XmlResultSet::Row> m_rows = std::make_shared<XmlResultSet::Row>();
    RequestNode m_root;
    XPath m_stopPath;
    bool m_endsEarly;
    bool m_mayStop;
    bool m_stop = false;
    std::optional<XmlEncodingHandler> m_encodingCheck;

    ContentListener* m_listener;
    /// Hears everything while the parser is inside of an element that the listener has chosen.
    xercesc::ContentHandler* m_content = nullptr;
    std::size_t m_contentDepth = 0;

    TransformationTable* m_table;
    /// The paths of the table's entries.
    std::vector<XPath> m_targets;
    std::string* m_output;
    /// The output has the input up to here.
    std::size_t m_copied = 0;
};

XmlReading::XmlReading(std::string_view input, const XPathTreeNode& root, const std::string& stopPath,
                       XmlReaderContext* context, TransformationTable* table, std::string* output,
                       ContentListener* listener)
    : m_state(*(context ? context : &m_ownContext)->m_state), m_input(input), m_root(root, {}), m_stopPath(stopPath),
      m_endsEarly(!listener && !m_root.children.empty() && canEndEarly(m_root)),
      m_mayStop(context || m_endsEarly || !m_stopPath.isEmpty()), m_listener(listener), m_table(table), m_output(output)
{
    while (m_input.starts_with(BYTE_ORDER_MARK))
        m_input.remove_prefix(BYTE_ORDER_MARK.size()); // the parser does not count it
    m_rows->children.emplace_back(m_root.children.size());
    m_root.row = m_rows.get();
    if (m_table)
        for (const auto& entry : m_table->m_entries)
            m_targets.emplace_back(entry.xpath);
    if (m_output)
    {
        m_output->reserve(m_output->size() + input.size());
        m_output->append(input.substr(0, input.size() - m_input.size()));
    }
}

void XmlReading::parse(const std::string& expectedEncoding)
{
    using namespace xercesc;
    const bool isNew = !m_state.parser;
    if (isNew)
    {
        m_state.parser = createParser(*this);
        m_state.source = std::make_unique<MemBufInputSource>(reinterpret_cast<const XMLByte*>(m_input.data()),
                                                             m_input.size(), u"XML Document");
        m_state.source->setCopyBufToStream(false);
    }
    SAX2XMLReader& parser = *m_state.parser;
    setHandler(parser, *this);

    bool moreInput = std::exchange(m_state.moreInput, false); // for good when the parser throws: it can't go on then

    if (isNew)
    {
        struct Guard
        {
            XmlReading& reading;
            ~Guard() { reading.endEncodingCheck(); }
        } guard{*this};
        m_encodingCheck.emplace(expectedEncoding);
        parser.installAdvDocHandler(&*m_encodingCheck);
        if (m_mayStop)
            moreInput = parser.parseFirst(*m_state.source, m_state.token);
        else
        {
            parser.parse(*m_state.source); // quicker than step by step
            moreInput = false;
        }
    }
    while (moreInput && !m_stop)
        moreInput = parser.parseNext(m_state.token);
    m_state.moreInput = moreInput;
}

void XmlReading::endEncodingCheck()
{
    if (!m_encodingCheck)
        return;
    m_state.parser->removeAdvDocHandler(&*m_encodingCheck);
    m_state.encodingDeclared = m_encodingCheck->isEncodingDeclared();
    m_encodingCheck.reset();
}

XmlResultSet XmlReading::run(const std::string& expectedEncoding)
{
    using namespace xercesc;
    const std::shared_ptr<const XmlResultSet::Rows> rows(m_rows, &m_rows->children.front());
    const auto failure = [&](XmlStatus status, const std::string& message, auto found) {
        return XmlResultSet(status, message, found, m_state.encodingDeclared);
    };
    try
    {
        parse(expectedEncoding);
    }
    catch (const OutOfMemoryException&)
    {
        throw std::bad_alloc();
    }
    catch (const WrongEncodingException& fehler)
    {
        return failure(XML_WRONG_ENCODING, fehler.what(), nullptr);
    }
    catch (const XMLException& fehler)
    {
        return failure(XML_PARSER_FAILED,
                       "Fehler beim Einlesen der XML-Daten. Code: " + std::to_string(fehler.getCode()) +
                           " Nachricht: \"" + toUtf8(fehler.getMessage()) + "\"",
                       nullptr);
    }
    catch (const SAXParseException& fehler)
    {
        const std::string message = toUtf8(fehler.getMessage());
        std::pair place(fehler.getLineNumber(), fehler.getColumnNumber());
        // Only complaints about broken UTF-8 speak of bytes. The parser decodes far ahead of the place that it tells.
        if (expectedEncoding == "UTF-8" && message.find("byte") != npos)
            place = findBrokenCharacter(m_input).value_or(place);
        return failure(XML_NOT_WELL_FORMED,
                       "Fehler beim Einlesen der XML-Daten in Zeile " + std::to_string(place.first) + " Spalte " +
                           std::to_string(place.second) + ". Nachricht: \"" + message + "\"",
                       rows);
    }
    if (m_output)
        copyUntil(m_input.size());
    return {rows, m_state.encodingDeclared};
}

/// The tag that the parser has just read. No "<" stands inside of one.
XmlReading::Tag XmlReading::getTag() const
{
    const std::size_t end = std::min<std::size_t>(m_state.parser->getSrcOffset(), m_input.size());
    return {std::min(m_input.substr(0, end).rfind('<'), end), end};
}

void XmlReading::startPrefixMapping(const XMLCh* prefix, const XMLCh* uri)
{
    if (!m_content && m_state.open.back().isOfInterest)
        m_state.declared[toUtf8(prefix)] = toUtf8(uri);
}

void XmlReading::startElement(const XMLCh* uri, const XMLCh* localname, const XMLCh* qname,
                              const xercesc::Attributes& attributes)
{
    if (m_content)
    {
        ++m_contentDepth;
        return m_content->startElement(uri, localname, qname, attributes);
    }
    endEncodingCheck(); // it would hear of everything else, too
    if (!m_state.open.back().isOfInterest)
    {
        ++m_state.ignored;
        return;
    }
    const Tag tag = getTag();
    if (tag.end - tag.begin < 3 || m_input.substr(0, 4).find('\0') != npos)
        throw WrongEncodingException("Das Encoding der XML-Daten ist mit UTF-8 nicht verwandt");
    const std::string name = toUtf8(localname);
    const std::int64_t position = ++m_state.open.back().children[name];
    m_state.path.push(name, position, XPath::StepKind::Element);

    Element& element = m_state.open.emplace_back(Element{tag});
    if (!m_state.declared.empty())
        element.namespaces = std::make_shared<const XmlResultSet::Namespaces>(std::exchange(m_state.declared, {}));
    if (!m_stopPath.isEmpty() && XPath::matchesExactly(m_stopPath, m_state.path))
    {
        m_stop = true;
        return;
    }
    const auto selectsBelow = [&](const XPath& pattern) { return XPath::canMatchBelow(pattern, m_state.path); };
    element.isOfInterest = canMatchBelow(m_root, m_state.path) || selectsBelow(m_stopPath) ||
                           std::any_of(m_targets.begin(), m_targets.end(), selectsBelow) ||
                           (m_listener && selectsBelow(m_listener->getPath()));
    if (element.isOfInterest)
        readAttributes(element);
    for (const XPath& target : m_targets)
        if (XPath::matchesExactly(target, m_state.path))
            copyUntil(tag.end);
    if (m_listener && XPath::matchesExactly(m_listener->getPath(), m_state.path))
    {
        m_content = &m_listener->beginContent(m_state.path);
        m_content->setDocumentLocator(getLocator());
        m_content->startDocument();
    }
}

void XmlReading::characters(const XMLCh* text, XMLSize_t length)
{
    if (m_content)
        m_content->characters(text, length);
}

void XmlReading::endElement(const XMLCh* uri, const XMLCh* localname, const XMLCh* qname)
{
    if (m_contentDepth > 0)
    {
        --m_contentDepth;
        return m_content->endElement(uri, localname, qname);
    }
    if (m_content)
        std::exchange(m_content, nullptr)->endDocument();
    if (m_state.ignored > 0)
    {
        --m_state.ignored;
        return;
    }
    const Element& element = m_state.open.back();
    const auto [begin, end] = element.startTag;
    const bool isEmpty = isEmptyTag(element.startTag);
    const Tag endTag = isEmpty ? Tag{end, end} : getTag();
    recordAndStop(
        {m_input.substr(end, endTag.begin - end), m_input.substr(begin, endTag.end - begin), element.namespaces});
    transformContent(endTag.begin, isEmpty, qname);
    m_state.open.pop_back();
    m_state.path.pop();
    // The parser takes a NUL behind the root for the end of the input.
    if (m_state.path.isEmpty() && m_input.find_first_not_of(PADDING, m_input.find('\0', endTag.end)) != npos)
        refuse(u"Hinter dem Ende der Daten stehen weitere");
}

void XmlReading::readAttributes(const Element& element)
{
    forEachAttribute(m_input.substr(element.startTag.begin, element.startTag.end - element.startTag.begin),
                     [&](std::string_view name, std::string_view value) {
                         m_state.path.push(std::string(name), XPath::ANY, XPath::StepKind::Attribute);
                         recordAndStop({value, {}, element.namespaces});
                         m_state.path.pop();
                         return !m_stop;
                     });
}

void XmlReading::recordAndStop(const XmlResultSet::Occurrence& occurrence)
{
    if (record(m_root, occurrence) && m_endsEarly && isComplete(m_root))
        m_stop = true;
}

bool XmlReading::record(RequestNode& node, const XmlResultSet::Occurrence& occurrence)
{
    bool found = false;
    for (RequestNode& child : node.children)
    {
        const XPath::MatchResult match = XPath::match(child.path, m_state.path);
        if (match == XPath::MatchResult::Inside)
            found |= record(child, occurrence);
        if (match != XPath::MatchResult::Exact)
            continue;
        XmlResultSet::Row& row = attachRow(child);
        if (child.isFull())
            continue;
        found = true;
        row.occurrences.push_back(occurrence);
        if (child.children.empty())
            continue;
        // What lies inside was found before, since an element is complete only at its end tag.
        if (row.children.size() < row.occurrences.size())
            row.children.emplace_back(child.children.size());
        detachRows(child);
    }
    return found;
}

void XmlReading::copyUntil(std::size_t end)
{
    if (!m_output || m_copied >= end)
        return;
    m_output->append(m_input.substr(m_copied, end - m_copied));
    m_copied = end;
}

void XmlReading::transformContent(std::size_t contentEnd, bool isEmptyTag, std::u16string_view qname)
{
    for (std::size_t i = 0; i < m_targets.size(); ++i)
    {
        if (!XPath::matchesExactly(m_targets[i], m_state.path))
            continue;
        if (isEmptyTag)
            copyUntil(contentEnd);
        const std::string old(m_copied < contentEnd ? m_input.substr(m_copied, contentEnd - m_copied) : "");
        auto& [xpath, function, replacements] = m_table->m_entries[i];
        const std::string replacement = function->transform(old);
        std::string endTag;
        if (isEmptyTag && !replacement.empty())
        {
            m_output->replace(m_output->size() - 2, 2, ">");
            endTag = "</" + toUtf8(qname) + ">";
        }
        replacements.emplace_back(m_output->size(), replacement.size());
        *m_output += replacement + endTag;
        m_copied = contentEnd;
        if (isEmptyTag)
            return; // there is room for one content only
    }
}

std::size_t XPathTreeNode::addChild(XPathTreeNode child)
{
    m_children.push_back(std::move(child));
    return m_children.size() - 1;
}

XmlResultSet read(std::string_view input, const XPathTreeNode& root, const std::string& stopPath,
                  XmlReaderContext* context, const std::string& expectedEncoding, ContentListener* listener)
{
    return XmlReading(input, root, stopPath, context, nullptr, nullptr, listener).run(expectedEncoding);
}

XmlResultSet readAndTransform(std::string_view input, const XPathTreeNode& root, TransformationTable& table,
                              std::string& output, const std::string& stopPath, XmlReaderContext* context,
                              const std::string& expectedEncoding)
{
    return XmlReading(input, root, stopPath, context, &table, &output).run(expectedEncoding);
}

namespace
{

/// Reads up to the first thing that the path selects.
std::string readFirst(std::string_view input, const std::string& xpath, bool decode)
{
    XPathTreeNode root;
    root.addChild(XPathTreeNode(xpath, 1));
    const XmlResultSet found = read(input, root);
    const std::string fehler = "Fehler beim Lesen der XML-Daten (XPath: " + xpath + "): ";
    if (found.hasError() && !found.hasValue(std::size_t{0}))
        throw std::runtime_error(fehler + found.getErrorMessage());
    try
    {
        return found.getValue(std::size_t{0}, decode, decode);
    }
    catch (const ParseException& e)
    {
        throw std::runtime_error(fehler + e.what());
    }
}

} // namespace

std::string readValue(std::string_view input, const std::string& xpath)
{
    return readFirst(input, xpath, true);
}

std::string readRawValue(std::string_view input, const std::string& xpath)
{
    return readFirst(input, xpath, false);
}

std::string transform(std::string_view input, const std::string& xpath, const std::string& value)
{
    TransformationTable table;
    table.add(xpath, value);
    std::string output;
    const XmlResultSet found = readAndTransform(input, XPathTreeNode(), table, output);
    if (found.hasError())
        throw std::runtime_error("Fehler beim Transformieren der XML-Daten (XPath: " + xpath +
                                 "): " + found.getErrorMessage());
    return output;
}

} // namespace wabo::util::xml
