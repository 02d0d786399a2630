#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

// Raw XML text as a value. The texts come from a document that the parser has accepted.
namespace wabo::util::xml
{

/// A character reference without a number.
class ParseException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;

    /// Path of the value that could not be decoded; empty where nobody knows it.
    std::string xpath;
};

/// Replaces character references and the five entities of XML; a text with any other reference becomes empty.
std::string decodeEntities(std::string_view text);

/// Appends a text with references in place of the special characters.
void appendEscaped(std::string& output, std::string_view text, std::string_view special);

/// A comment that is not closed runs to the end.
void removeComments(std::string& text);

/// The content of an element as a value, decoded or as it stands, with its comments or without them. What CDATA
/// sections and processing instructions hold is taken literally.
std::string getContent(std::string_view text, bool decode, bool stripComments);

} // namespace wabo::util::xml
