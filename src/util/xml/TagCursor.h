#pragma once

#include <cstddef>
#include <string_view>

namespace wabo::util::xml
{

/// Walks through the tags of a document in step with the parser, which reports each start and end but not, without much
/// work on every character, where it stands. Relies on the parser having found the text well-formed so far, and never
/// leaves it.
class TagCursor
{
public:
    explicit TagCursor(std::string_view document) : m_document(document) {}

    struct Tag
    {
        std::size_t begin;
        /// The offset behind the ">".
        std::size_t end;
    };
    /// The next start, end or empty tag.
    Tag next();
    /// The end tag of the element that the position is in; passes over the elements in between.
    Tag nextEndTag();

private:
    /// Goes to the next tag and answers the character behind its "<"; 0 where the document ends.
    char findTag();
    /// Position behind the end mark of the item that begins here.
    std::size_t behind(std::string_view begin, std::string_view end) const;
    std::size_t behindTag(std::size_t begin) const;

    std::string_view m_document;
    std::size_t m_position = 0;
};

} // namespace wabo::util::xml
