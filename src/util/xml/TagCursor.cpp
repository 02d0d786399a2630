#include "util/xml/TagCursor.h"

#include <algorithm>

namespace wabo::util::xml
{

TagCursor::Tag TagCursor::next()
{
    findTag();
    const std::size_t begin = m_position;
    m_position = behindTag(begin);
    return {begin, m_position};
}

TagCursor::Tag TagCursor::nextEndTag()
{
    for (std::size_t depth = 0;;)
    {
        const char kind = findTag();
        if (kind == '\0' || (kind == '/' && depth == 0))
            return next();
        if (kind == '/')
        {
            --depth;
            ++m_position; // nobody asks where this one ends
            continue;
        }
        m_position = behindTag(m_position);
        if (m_document[m_position - 2] != '/')
            ++depth;
    }
}

char TagCursor::findTag()
{
    while (true)
    {
        m_position = std::min(m_document.find('<', m_position), m_document.size());
        const char kind = m_position + 1 < m_document.size() ? m_document[m_position + 1] : '\0';
        if (kind != '!' && kind != '?')
            return kind;
        const std::string_view rest = m_document.substr(m_position);
        if (kind == '?')
            m_position = behind("<?", "?>");
        else if (rest.starts_with("<!--"))
            m_position = behind("<!--", "-->");
        else
            m_position = behind("<![CDATA[", "]]>");
    }
}

std::size_t TagCursor::behind(std::string_view begin, std::string_view end) const
{
    // "<!-->" begins a comment and doesn't end it.
    const std::size_t found = m_document.find(end, m_position + begin.size());
    return found == std::string_view::npos ? m_document.size() : found + end.size();
}

std::size_t TagCursor::behindTag(std::size_t begin) const
{
    for (std::size_t i = begin; i < m_document.size(); ++i)
    {
        const char c = m_document[i];
        if (c == '>')
            return i + 1;
        if (c == '"' || c == '\'')
            i = std::min(m_document.find(c, i + 1), m_document.size() - 1);
    }
    return m_document.size();
}

} // namespace wabo::util::xml
