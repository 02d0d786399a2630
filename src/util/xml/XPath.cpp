#include "util/xml/XPath.h"

#include "util/conversions.h"

#include <algorithm>

namespace wabo::util::xml
{

namespace
{

constexpr std::size_t npos = std::string_view::npos;

XPath::Step parseStep(std::string_view token)
{
    if (token.empty())
        return {"", XPath::ANY, XPath::StepKind::DescendantOrSelf};
    if (token.front() == '@')
        return {std::string(token.substr(1)), XPath::ANY, XPath::StepKind::Attribute};
    const std::size_t open = token.find('[');
    const std::size_t close = open == npos ? npos : token.find(']', open);
    if (close == npos)
        return {std::string(token), XPath::ANY, XPath::StepKind::Element};
    return {std::string(token.substr(0, open)), toInt(token.substr(open + 1, close - open - 1)),
            XPath::StepKind::Element};
}

bool isSame(const XPath::Step& a, const XPath::Step& b)
{
    const bool positionsFit = a.position == XPath::ANY || b.position == XPath::ANY || a.position == b.position;
    return positionsFit && a.kind == b.kind && a.name == b.name;
}

} // namespace

XPath::XPath(std::string_view text)
{
    if (text.starts_with('/'))
        text.remove_prefix(1);
    while (!text.empty())
    {
        const std::size_t end = text.find('/');
        m_steps.push_back(parseStep(text.substr(0, end)));
        text = end == npos ? "" : text.substr(end + 1);
    }
}

XPath XPath::concat(const XPath& outer, const XPath& inner)
{
    XPath path = outer;
    path.m_steps.insert(path.m_steps.end(), inner.m_steps.begin(), inner.m_steps.end());
    return path;
}

void XPath::push(std::string name, std::int64_t position, StepKind kind)
{
    m_steps.push_back({std::move(name), position, kind});
}

std::string XPath::toString() const
{
    std::string text;
    for (const Step& step : m_steps)
    {
        text += step.kind == StepKind::Element ? "/" : step.kind == StepKind::Attribute ? "/@" : "//";
        text += step.name;
        if (step.position != ANY)
            text += "[" + std::to_string(step.position) + "]";
    }
    return text;
}

XPath::MatchResult XPath::match(const XPath& pattern, const XPath& path, std::size_t i, std::size_t j)
{
    while (true)
    {
        if (j == path.m_steps.size())
            return i == pattern.m_steps.size() ? MatchResult::Exact : MatchResult::NoMatch;
        if (i == pattern.m_steps.size())
            return MatchResult::Inside;
        const bool isPatterns = pattern.m_steps[i].kind == StepKind::DescendantOrSelf;
        if (isPatterns || path.m_steps[j].kind == StepKind::DescendantOrSelf)
        {
            // It stands for any number of steps on the other side.
            ++(isPatterns ? i : j);
            std::size_t& other = isPatterns ? j : i;
            MatchResult best = MatchResult::NoMatch;
            for (; other <= (isPatterns ? path : pattern).m_steps.size() && best != MatchResult::Exact; ++other)
                best = std::max(best, match(pattern, path, i, j));
            return best;
        }
        if (!isSame(pattern.m_steps[i], path.m_steps[j]))
            return MatchResult::NoMatch;
        ++i;
        ++j;
    }
}

bool XPath::canMatchBelow(const XPath& pattern, const XPath& path)
{
    for (std::size_t i = 0; i < pattern.m_steps.size(); ++i)
    {
        if (i == path.m_steps.size() || pattern.m_steps[i].kind == StepKind::DescendantOrSelf)
            return true;
        if (!isSame(pattern.m_steps[i], path.m_steps[i]))
            return false;
    }
    return false;
}

} // namespace wabo::util::xml
