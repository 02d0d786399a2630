#include "util/xml/TransformationTable.h"

#include <algorithm>

namespace wabo::util::xml
{

namespace
{

class StaticTransformationFunction : public ITransformationFunction
{
public:
    explicit StaticTransformationFunction(std::string value) : m_value(std::move(value)) {}
    std::string transform(const std::string&) override { return m_value; }

private:
    std::string m_value;
};

} // namespace

std::size_t TransformationTable::add(std::string xpath, std::string value)
{
    m_ownFunctions.push_back(std::make_unique<StaticTransformationFunction>(std::move(value)));
    return add(std::move(xpath), *m_ownFunctions.back());
}

std::size_t TransformationTable::add(std::string xpath, ITransformationFunction& function)
{
    m_entries.push_back({std::move(xpath), &function, {}});
    return m_entries.size() - 1;
}

TransformationTable::Replacements TransformationTable::getReplacements(std::size_t index) const
{
    return index < m_entries.size() ? m_entries[index].replacements : Replacements();
}

TransformationTable::Replacements TransformationTable::getReplacements(std::string_view xpath) const
{
    const auto entry = std::ranges::find(m_entries, xpath, &Entry::xpath);
    return entry == m_entries.end() ? Replacements() : entry->replacements;
}

} // namespace wabo::util::xml
