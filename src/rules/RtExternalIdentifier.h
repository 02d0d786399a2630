#pragma once

#include "rules/IIdentifier.h"

#include <tuple>
#include <utility>

namespace tandorrules_53_0
{

/// The plain identifier value: names a reported field to the outside, and is the key of maps over identifiers.
class RtExternalIdentifier : public IIdentifier
{
public:
    explicit RtExternalIdentifier(const IIdentifier& id)
        : m_name(id.getName()), m_rootIndex(id.getRootIndex()), m_indices(id.getIndices())
    {
    }
    RtExternalIdentifier(std::string name, std::vector<std::int32_t> indices, std::int32_t rootIndex = OHNE_ROOT_INDEX)
        : m_name(std::move(name)), m_rootIndex(rootIndex), m_indices(std::move(indices))
    {
    }

    const std::string& getName() const override { return m_name; }
    const std::vector<std::int32_t>& getIndices() const override { return m_indices; }
    std::int32_t getRootIndex() const override { return m_rootIndex; }
    std::unique_ptr<IIdentifier> clone() const override { return std::make_unique<RtExternalIdentifier>(*this); }

    void setName(std::string_view name) { m_name = name; }
    void setRootIndex(std::int32_t rootIndex) { m_rootIndex = rootIndex; }
    void setIndices(const std::vector<std::int32_t>& indices) { m_indices = indices; }

    /// By name, then root index, then indices; of two lists that are equal so far the shorter one comes first.
    auto operator<=>(const RtExternalIdentifier& b) const
    {
        return std::tie(m_name, m_rootIndex, m_indices) <=> std::tie(b.m_name, b.m_rootIndex, b.m_indices);
    }
    bool operator==(const RtExternalIdentifier& b) const { return (*this <=> b) == 0; }

private:
    std::string m_name;
    std::int32_t m_rootIndex;
    std::vector<std::int32_t> m_indices;
};

} // namespace tandorrules_53_0
