#pragma once

#include <deque>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>

namespace wabo::util::xml
{

/// A wrong order of calls, or a namespace that nobody has given a prefix.
class XmlStreamWriterException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Appends XML to a text, item by item, and escapes what needs it. Elements in the default namespace have no prefix;
/// its declaration goes into the first element. Nothing closes open elements by itself.
class XmlStreamWriter
{
public:
    /// With indent elements stand on lines of their own. The output must outlive the writer.
    XmlStreamWriter(std::string& output, std::string encoding, bool indent)
        : m_encoding(std::move(encoding)), m_output(output), m_indent(indent)
    {
    }

    void setDefaultNamespace(const std::string& uri) { m_defaultNamespace = uri; }
    /// For an output that stands inside a document that declares the default namespace.
    void setDefaultNamespaceWritten(bool written) { m_defaultNamespaceWritten = written; }
    void setPrefix(const std::string& prefix, const std::string& uri) { m_prefixByUri[uri] = prefix; }
    /// Empty for the default namespace.
    std::string getPrefix(const std::string& uri) const;

    void writeStartDocument(const std::string& encoding, const std::string& version);
    void writeStartDocument(const std::string& version = "1.0") { writeStartDocument(m_encoding, version); }

    // With a URI alone the writer looks up the prefix; with a prefix the URI isn't looked at.
    void startElement(const std::string& name);
    void startElementNS(const std::string& uri, const std::string& localName);
    void startElement(const std::string& prefix, const std::string& localName, const std::string& /*uri*/)
    {
        startElement(prefix + ":" + localName);
    }
    void writeEmptyElement(const std::string& name);
    void writeEmptyElementNS(const std::string& uri, const std::string& localName);
    void writeEmptyElement(const std::string& prefix, const std::string& /*uri*/, const std::string& localName)
    {
        writeEmptyElement(prefix.empty() ? localName : prefix + ":" + localName);
    }
    void endElement();
    void closeAllElements();

    // Into the tag that is open.
    void writeAttribute(const std::string& name, std::string_view value);
    void writeAttribute(const std::string& uri, const std::string& localName, std::string_view value);
    void writeAttribute(const std::string& prefix, const std::string& /*uri*/, const std::string& localName,
                        std::string_view value)
    {
        writeAttribute(prefix + ":" + localName, value);
    }
    void writeNamespace(const std::string& prefix, const std::string& uri) { writeAttribute("xmlns:" + prefix, uri); }
    void writeDefaultNamespace(const std::string& uri) { writeAttribute("xmlns", uri); }

    void writeCharacters(std::string_view text);
    void writeCData(std::string_view text);
    void writeComment(std::string_view text);
    void writeDTD(std::string_view text);
    void writeProcessingInstruction(std::string_view target);
    void writeProcessingInstruction(std::string_view target, std::string_view data);
    /// As it stands.
    void writeRaw(std::string_view text);

    /// An element with a text; an empty tag for the empty text.
    void writeElement(const std::string& name, std::string_view text);
    void writeElement(const std::string& uri, const std::string& localName, std::string_view text);
    void writeElementIfNotEmpty(const std::string& name, std::string_view text);
    void writeElementIfNotEmpty(const std::string& uri, const std::string& localName, std::string_view text);

private:
    enum class Tag
    {
        None,
        Empty,
        Start,
    };

    std::string qualify(const std::string& uri, const std::string& localName) const;
    void append(std::string_view text);
    void finishTag();
    void breakLine();
    void openTag(const std::string& name, Tag tag);

    std::string m_encoding;
    std::string& m_output;
    std::deque<std::string> m_openElements;
    std::map<std::string, std::string> m_prefixByUri;
    std::string m_defaultNamespace;
    bool m_defaultNamespaceWritten = false;
    Tag m_tag = Tag::None;
    bool m_indent;
    bool m_anythingWritten = false;
    bool m_lastEndedElement = false;
};

} // namespace wabo::util::xml
