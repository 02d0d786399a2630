#include "rules/meta/DatenImpl.h"

#include "rules/text.h"

namespace tandorrules_53_0
{

namespace
{

class DatenIteratorImpl : public IDatenIterator
{
public:
    explicit DatenIteratorImpl(const DatenImpl::Werte& werte) : m_position(werte.begin()), m_ende(werte.end()) {}

    bool hasNext() const override { return m_position != m_ende; }
    void next() override { ++m_position; }
    const IIdentifier* getIdentifier() const override { return &m_position->first; }
    const std::string& getWert() const override { return m_position->second; }

private:
    DatenImpl::Werte::const_iterator m_position;
    DatenImpl::Werte::const_iterator m_ende;
};

std::string mitIndex(const std::string& name, std::int32_t index)
{
    return name + "[" + std::to_string(index) + "]";
}

} // namespace

std::string DatenImpl::getWert(const IIdentifier& feld) const
{
    const auto wert = m_werte.find(RtExternalIdentifier(feld));
    return wert == m_werte.end() ? "" : wert->second;
}

std::string DatenImpl::getFeldPfad(const IIdentifier& feld) const
{
    std::vector<std::string> namen;
    split(feld.getName(), '/', namen);
    const std::vector<std::int32_t>& indices = feld.getIndices();
    const std::int32_t root = feld.getRootIndex();

    std::string pfad = "/[" + (root == OHNE_ROOT_INDEX ? "" : std::to_string(root)) + "]/";
    if (indices.empty())
        return pfad + feld.getName();
    pfad += mitIndex(namen.front(), indices.front());
    for (std::size_t i = 1; i + 1 < namen.size(); ++i)
        pfad += "/" + (indices.size() == namen.size() ? mitIndex(namen[i], indices[i]) : namen[i] + "[]");
    if (namen.size() > 1)
        pfad += "/" + mitIndex(namen.back(), indices.back());
    return pfad;
}

std::unique_ptr<IDatenIterator> DatenImpl::createIterator() const
{
    return std::make_unique<DatenIteratorImpl>(m_werte);
}

void DatenImpl::addWert(const IIdentifier& feld, std::string wert)
{
    m_werte.try_emplace(RtExternalIdentifier(feld), std::move(wert));
}

} // namespace tandorrules_53_0
