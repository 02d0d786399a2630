#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace wabo::util::xml
{

/// Makes new content of old.
class ITransformationFunction
{
public:
    virtual ~ITransformationFunction() = default;
    virtual std::string transform(const std::string& content) = 0;
};

/// Which elements of a document get new content, and where it stands in the output afterwards.
class TransformationTable
{
public:
    /// Offset and length of each in the output.
    using Replacements = std::vector<std::pair<std::size_t, std::size_t>>;

    /// Answers the entry's index.
    std::size_t add(std::string xpath, std::string value);
    /// The function must live as long as the table.
    std::size_t add(std::string xpath, ITransformationFunction& function);

    Replacements getReplacements(std::size_t index) const;
    Replacements getReplacements(std::string_view xpath) const;

private:
    friend class XmlReading;

    struct Entry
    {
        std::string xpath;
        ITransformationFunction* function;
        Replacements replacements;
    };

    std::vector<Entry> m_entries;
    std::vector<std::unique_ptr<ITransformationFunction>> m_ownFunctions;
};

} // namespace wabo::util::xml
