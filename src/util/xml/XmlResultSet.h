#pragma once

#include "util/xml/entities.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace wabo::util::xml
{

enum XmlStatus : std::uint32_t
{
    XML_OK = 0,
    XML_WRONG_ENCODING = 1,
    XML_PARSER_FAILED = 2,
    /// What was found before the error is there.
    XML_NOT_WELL_FORMED = 3,
    /// Somebody asked for findings inside a node that has none.
    XML_NO_RESULTS = 5,
};

/// What a read has found: for each node of the request, by its place or its name, the places in the input. Texts are
/// cut out and decoded when asked for, so the input must stay alive and unchanged.
class XmlResultSet
{
public:
    using ParseException = xml::ParseException;
    /// Each prefix and its URI.
    using Namespaces = std::map<std::string, std::string>;
    static constexpr std::size_t NONE = static_cast<std::size_t>(-1);

    struct Occurrence
    {
        /// What stands between the tags of an element or the quotes of an attribute.
        std::string_view content;
        /// The element with its tags; empty for an attribute.
        std::string_view element;
        /// Only those that the element itself declares; null for none.
        std::shared_ptr<const Namespaces> namespaces;
    };

    /// The findings of one request node inside one occurrence of its parent.
    struct Row
    {
        /// The node's name in the request; empty when nothing was found.
        std::string name;
        std::vector<Occurrence> occurrences;
        /// Each occurrence has a row for each child node.
        std::vector<std::vector<Row>> children;
    };
    using Rows = std::vector<Row>;

    XmlResultSet() = default;
    XmlResultSet(std::shared_ptr<const Rows> rows, bool encodingDeclared)
        : m_rows(std::move(rows)), m_encodingDeclared(encodingDeclared)
    {
    }
    XmlResultSet(XmlStatus status, std::string message, std::shared_ptr<const Rows> rows, bool encodingDeclared)
        : m_rows(std::move(rows)), m_status(status), m_message(std::move(message)), m_encodingDeclared(encodingDeclared)
    {
    }

    XmlStatus getStatus() const { return m_status; }
    const std::string& getErrorMessage() const { return m_message; }
    bool hasError() const { return m_status != XML_OK; }
    /// Whether the document names its encoding.
    bool isEncodingDeclared() const { return m_encodingDeclared; }

    /// NONE for a name that was not found.
    std::size_t findRow(std::string_view name) const;
    std::string getName(std::size_t row) const;

    // A row that is missing or empty is no error: it has no value, an empty text, no spans.
    bool hasValue(std::size_t row) const { return getCount(row) > 0; }
    std::size_t getCount(std::size_t row) const { return getOccurrences(row).size(); }
    bool getSpan(std::size_t row, std::string_view& span) const;
    std::vector<std::string_view> getSpans(std::size_t row) const;
    bool getOuterSpan(std::size_t row, std::size_t occurrence, std::string_view& span) const;
    /// Of the first occurrence. Throws ParseException for a character reference without a number.
    std::string getValue(std::size_t row, bool decode = true, bool stripComments = true) const;
    /// Of all occurrences; comments stay.
    std::vector<std::string> getValues(std::size_t row) const;
    std::vector<Namespaces> getNamespaces(std::size_t row) const;
    XmlResultSet getSubResultSet(std::size_t row) const;
    std::vector<XmlResultSet> getSubResultSets(std::size_t row) const;

    // The same by name.
    bool hasValue(std::string_view name) const { return hasValue(findRow(name)); }
    std::size_t getCount(std::string_view name) const { return getCount(findRow(name)); }
    bool getSpan(std::string_view name, std::string_view& span) const { return getSpan(findRow(name), span); }
    std::vector<std::string_view> getSpans(std::string_view name) const { return getSpans(findRow(name)); }
    std::string getValue(std::string_view name) const { return getValue(findRow(name)); }
    std::vector<std::string> getValues(std::string_view name) const { return getValues(findRow(name)); }
    std::vector<Namespaces> getNamespaces(std::string_view name) const { return getNamespaces(findRow(name)); }
    XmlResultSet getSubResultSet(std::string_view name) const { return getSubResultSet(findRow(name)); }
    std::vector<XmlResultSet> getSubResultSets(std::string_view name) const { return getSubResultSets(findRow(name)); }

private:
    const Row* getRow(std::size_t row) const;
    const std::vector<Occurrence>& getOccurrences(std::size_t row) const;

    std::shared_ptr<const Rows> m_rows; // nested sets share the rows of the whole
    XmlStatus m_status = XML_OK;
    std::string m_message;
    bool m_encodingDeclared = false;
};

} // namespace wabo::util::xml
