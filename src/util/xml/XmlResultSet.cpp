#include "util/xml/XmlResultSet.h"

namespace wabo::util::xml
{

const XmlResultSet::Row* XmlResultSet::getRow(std::size_t row) const
{
    return m_rows && row < m_rows->size() ? &(*m_rows)[row] : nullptr;
}

const std::vector<XmlResultSet::Occurrence>& XmlResultSet::getOccurrences(std::size_t row) const
{
    static const std::vector<Occurrence> KEINE;
    const Row* found = getRow(row);
    return found ? found->occurrences : KEINE;
}

std::size_t XmlResultSet::findRow(std::string_view name) const
{
    for (std::size_t row = 0; const Row* found = getRow(row); ++row)
        if (!found->name.empty() && found->name == name)
            return row;
    return NONE;
}

std::string XmlResultSet::getName(std::size_t row) const
{
    const Row* found = getRow(row);
    return found ? found->name : "";
}

bool XmlResultSet::getSpan(std::size_t row, std::string_view& span) const
{
    const auto& occurrences = getOccurrences(row);
    if (occurrences.empty())
        return false;
    span = occurrences.front().content;
    return true;
}

std::vector<std::string_view> XmlResultSet::getSpans(std::size_t row) const
{
    std::vector<std::string_view> spans;
    for (const Occurrence& occurrence : getOccurrences(row))
        spans.push_back(occurrence.content);
    return spans;
}

bool XmlResultSet::getOuterSpan(std::size_t row, std::size_t occurrence, std::string_view& span) const
{
    const auto& occurrences = getOccurrences(row);
    if (occurrence >= occurrences.size())
        return false;
    span = occurrences[occurrence].element;
    return true;
}

std::string XmlResultSet::getValue(std::size_t row, bool decode, bool stripComments) const
{
    std::string_view span;
    if (!getSpan(row, span))
        return "";
    try
    {
        return getContent(span, decode, stripComments);
    }
    catch (ParseException& fehler)
    {
        fehler.xpath = getName(row);
        throw;
    }
}

std::vector<std::string> XmlResultSet::getValues(std::size_t row) const
{
    std::vector<std::string> values;
    for (const Occurrence& occurrence : getOccurrences(row))
        values.push_back(getContent(occurrence.content, true, false));
    return values;
}

std::vector<XmlResultSet::Namespaces> XmlResultSet::getNamespaces(std::size_t row) const
{
    std::vector<Namespaces> namespaces;
    for (const Occurrence& occurrence : getOccurrences(row))
        namespaces.push_back(occurrence.namespaces ? *occurrence.namespaces : Namespaces());
    return namespaces;
}

XmlResultSet XmlResultSet::getSubResultSet(std::size_t row) const
{
    const Row* found = getRow(row);
    if (!found || found->children.empty())
        return {XML_NO_RESULTS, "No results", nullptr, m_encodingDeclared};
    return {{m_rows, &found->children.front()}, m_encodingDeclared};
}

std::vector<XmlResultSet> XmlResultSet::getSubResultSets(std::size_t row) const
{
    std::vector<XmlResultSet> sets;
    if (const Row* found = getRow(row))
        for (const Rows& rows : found->children)
            sets.emplace_back(std::shared_ptr<const Rows>(m_rows, &rows), m_encodingDeclared);
    return sets;
}

} // namespace wabo::util::xml
