#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace wabo::util::xml
{

/// A path of elements and attributes, and the patterns that select them: "/Brief[1]/Anhang//@name". A step may have a
/// position among its siblings of the same name; "//" stands for any steps between; a "/" in front means nothing.
class XPath
{
public:
    enum class StepKind
    {
        Element,
        Attribute,
        DescendantOrSelf,
    };

    static constexpr std::int64_t ANY = -1;

    struct Step
    {
        std::string name;
        /// The first one is 1; ANY selects all.
        std::int64_t position;
        StepKind kind;
    };

    enum class MatchResult
    {
        NoMatch,
        /// The path lies below a node that the pattern selects.
        Inside,
        Exact,
    };

    XPath() = default;
    /// Throws boost::bad_lexical_cast for a position that is no number.
    explicit XPath(std::string_view text);

    static XPath concat(const XPath& outer, const XPath& inner);

    void push(std::string name, std::int64_t position, StepKind kind);
    void pop() { m_steps.pop_back(); }
    bool isEmpty() const { return m_steps.empty(); }
    const std::vector<Step>& getSteps() const { return m_steps; }
    std::string toString() const;

    static MatchResult match(const XPath& pattern, const XPath& path) { return match(pattern, path, 0, 0); }
    static bool matchesExactly(const XPath& pattern, const XPath& path)
    {
        return match(pattern, path) == MatchResult::Exact;
    }
    /// Whether the pattern could select something below the path.
    static bool canMatchBelow(const XPath& pattern, const XPath& path);

private:
    static MatchResult match(const XPath& pattern, const XPath& path, std::size_t i, std::size_t j);

    std::vector<Step> m_steps;
};

} // namespace wabo::util::xml
