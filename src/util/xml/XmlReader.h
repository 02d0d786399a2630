#pragma once

#include "util/xml/TransformationTable.h"
#include "util/xml/XPath.h"
#include "util/xml/XmlResultSet.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include <xercesc/sax2/ContentHandler.hpp>

// Finds chosen elements and attributes in a document in memory, in one pass and without a copy of it. The request is a
// tree of paths: those below the root count from the document, the others from their parent, so that repeated
// structures are read occurrence by occurrence.
//
//     XPathTreeNode block("/Tandor[1]/DatenTeil[1]/Nutzdatenblock");
//     block.addChild(XPathTreeNode("NutzdatenHeader[1]/NutzdatenTicket[1]"));
//     XPathTreeNode request;
//     request.addChild(block);
//
//     const XmlResultSet document = read(xml, request);
//     if (document.getStatus() != XML_OK)
//         throw std::runtime_error(document.getErrorMessage());
//     for (const XmlResultSet& found : document.getSubResultSets(block.getName()))
//         tickets.push_back(found.getValue("NutzdatenHeader[1]/NutzdatenTicket[1]"));
namespace wabo::util::xml
{

class XPathTreeNode
{
public:
    static constexpr std::int64_t NO_LIMIT = -1;

    explicit XPathTreeNode(std::string name = "/", std::int64_t limit = NO_LIMIT)
        : m_name(std::move(name)), m_limit(limit)
    {
    }

    /// Answers the row of the child's findings.
    std::size_t addChild(XPathTreeNode child);

    const std::string& getName() const { return m_name; }
    /// How many occurrences are kept; with a limit on every node the read ends as soon as all are there.
    std::int64_t getLimit() const { return m_limit; }
    const std::vector<XPathTreeNode>& getChildren() const { return m_children; }

private:
    std::vector<XPathTreeNode> m_children;
    std::string m_name;
    std::int64_t m_limit;
};

/// A document that is read in several calls: each goes on where the one before has stopped.
class XmlReaderContext
{
public:
    static std::unique_ptr<XmlReaderContext> create() { return std::make_unique<XmlReaderContext>(); }

    XmlReaderContext();
    ~XmlReaderContext();
    XmlReaderContext(const XmlReaderContext&) = delete;
    XmlReaderContext& operator=(const XmlReaderContext&) = delete;

    /// Whether the document has been read to its end or to an error.
    bool isFinished() const;

private:
    friend class XmlReading;
    struct State;
    std::unique_ptr<State> m_state;
};

/// Hears the content of some elements while the document around them is read, to its end whatever limits there are.
class ContentListener
{
public:
    virtual ~ContentListener() = default;

    /// Selects the elements.
    virtual const XPath& getPath() const = 0;
    /// An element begins. The handler hears its content as a document of its own, from startDocument to endDocument.
    virtual xercesc::ContentHandler& beginContent(const XPath& element) = 0;
};

/// Reads a document, as far as the element that the stop path selects. An expected encoding must be the one that the
/// document declares, if it does. Errors of the document come back as the result's status; a document type is one.
XmlResultSet read(std::string_view input, const XPathTreeNode& root, const std::string& stopPath = "",
                  XmlReaderContext* context = nullptr, const std::string& expectedEncoding = "",
                  ContentListener* listener = nullptr);

/// The same, and appends the document to the output with the contents that the table selects replaced.
XmlResultSet readAndTransform(std::string_view input, const XPathTreeNode& root, TransformationTable& table,
                              std::string& output, const std::string& stopPath = "",
                              XmlReaderContext* context = nullptr, const std::string& expectedEncoding = "");

/// The first value that the path selects; the empty text for none. Throws std::runtime_error for a document that is
/// broken before it.
std::string readValue(std::string_view input, const std::string& xpath);
/// The same as it stands in the document.
std::string readRawValue(std::string_view input, const std::string& xpath);

/// The document with the content of every element that the path selects replaced. Throws std::runtime_error.
std::string transform(std::string_view input, const std::string& xpath, const std::string& value);

} // namespace wabo::util::xml
