#include "util/xml/XmlStreamWriter.h"

#include "util/strings.h"
#include "util/xml/entities.h"

namespace wabo::util::xml
{

std::string XmlStreamWriter::getPrefix(const std::string& uri) const
{
    if (uri == m_defaultNamespace)
        return "";
    const auto prefix = m_prefixByUri.find(uri);
    if (prefix == m_prefixByUri.end() || prefix->second.empty())
        throw XmlStreamWriterException("Namensraum nicht gefunden");
    return prefix->second;
}

std::string XmlStreamWriter::qualify(const std::string& uri, const std::string& localName) const
{
    const std::string prefix = getPrefix(uri);
    return prefix.empty() ? localName : prefix + ":" + localName;
}

void XmlStreamWriter::append(std::string_view text)
{
    m_output.append(text);
    m_anythingWritten = true;
}

void XmlStreamWriter::finishTag()
{
    if (m_tag != Tag::None)
        append(m_tag == Tag::Start ? ">" : "/>");
    m_tag = Tag::None;
}

void XmlStreamWriter::breakLine()
{
    if (m_indent && m_anythingWritten)
        append("\r\n" + std::string(m_openElements.size(), '\t'));
}

void XmlStreamWriter::openTag(const std::string& name, Tag tag)
{
    finishTag();
    breakLine();
    append("<" + name);
    m_tag = tag;
    if (!m_defaultNamespaceWritten && !m_defaultNamespace.empty())
        writeDefaultNamespace(m_defaultNamespace);
    m_defaultNamespaceWritten = true;
    m_lastEndedElement = tag == Tag::Empty;
}

void XmlStreamWriter::writeStartDocument(const std::string& encoding, const std::string& version)
{
    writeProcessingInstruction("xml", "version=\"" + version + "\" encoding=\"" + encoding + "\"");
}

void XmlStreamWriter::startElement(const std::string& name)
{
    openTag(name, Tag::Start);
    m_openElements.push_back(name);
}

void XmlStreamWriter::startElementNS(const std::string& uri, const std::string& localName)
{
    startElement(qualify(uri, localName));
}

void XmlStreamWriter::writeEmptyElement(const std::string& name)
{
    openTag(name, Tag::Empty);
}

void XmlStreamWriter::writeEmptyElementNS(const std::string& uri, const std::string& localName)
{
    finishTag();
    writeEmptyElement(qualify(uri, localName));
}

void XmlStreamWriter::endElement()
{
    finishTag();
    if (m_openElements.empty())
        throw XmlStreamWriterException("Fehler beim schreiben eines Elementendes: Es gibt kein offenes Element.");
    const std::string name = std::move(m_openElements.back());
    m_openElements.pop_back();
    if (m_lastEndedElement)
        breakLine();
    append("</" + name + ">");
    m_lastEndedElement = true;
}

void XmlStreamWriter::closeAllElements()
{
    finishTag();
    while (!m_openElements.empty())
        endElement();
}

void XmlStreamWriter::writeAttribute(const std::string& name, std::string_view value)
{
    if (m_tag == Tag::None)
        throw XmlStreamWriterException("Kann Attribut nicht schreiben, weil kein aktuelles Element vorhanden ist");
    append(" " + name + "=\"");
    appendEscaped(m_output, value, "&<>\"");
    append("\"");
}

void XmlStreamWriter::writeAttribute(const std::string& uri, const std::string& localName, std::string_view value)
{
    writeAttribute(qualify(uri, localName), value);
}

void XmlStreamWriter::writeCharacters(std::string_view text)
{
    finishTag();
    append("");
    appendEscaped(m_output, text, "&<>");
}

void XmlStreamWriter::writeCData(std::string_view text)
{
    // The end mark is split over two sections.
    writeRaw("<![CDATA[" + replaceAll(text, "]]>", "]]]]><![CDATA[>") + "]]>");
}

void XmlStreamWriter::writeComment(std::string_view text)
{
    writeRaw("<!--" + replaceAll(text, "-->", "--&gt;") + "-->");
}

void XmlStreamWriter::writeDTD(std::string_view text)
{
    writeRaw("<!DOCTYPE " + std::string(text) + ">");
}

void XmlStreamWriter::writeProcessingInstruction(std::string_view target)
{
    finishTag();
    breakLine();
    append("<?" + std::string(target) + "?>");
}

void XmlStreamWriter::writeProcessingInstruction(std::string_view target, std::string_view data)
{
    writeProcessingInstruction(std::string(target) + " " + replaceAll(data, "?>", "?&gt;"));
}

void XmlStreamWriter::writeRaw(std::string_view text)
{
    finishTag();
    append(text);
}

void XmlStreamWriter::writeElement(const std::string& name, std::string_view text)
{
    if (text.empty())
        return writeEmptyElement(name);
    startElement(name);
    writeCharacters(text);
    endElement();
}

void XmlStreamWriter::writeElement(const std::string& uri, const std::string& localName, std::string_view text)
{
    if (text.empty())
        return writeEmptyElementNS(uri, localName);
    writeElement(qualify(uri, localName), text);
}

void XmlStreamWriter::writeElementIfNotEmpty(const std::string& name, std::string_view text)
{
    if (!text.empty())
        writeElement(name, text);
}

void XmlStreamWriter::writeElementIfNotEmpty(const std::string& uri, const std::string& localName,
                                             std::string_view text)
{
    if (!text.empty())
        writeElement(uri, localName, text);
}

} // namespace wabo::util::xml
