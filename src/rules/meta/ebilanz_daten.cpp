#include "rules/meta/ebilanz_daten.h"

#include "rules/text.h"

#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

class EBilanzDatenIterator : public IDatenIterator
{
public:
    EBilanzDatenIterator(std::unique_ptr<IDatenIterator> iterator, EBilanzIdentifierCache& cache)
        : m_iterator(std::move(iterator)), m_cache(cache)
    {
    }

    bool hasNext() const override { return m_iterator->hasNext(); }
    void next() override { m_iterator->next(); }
    const IIdentifier* getIdentifier() const override { return &m_cache.holeIdentifier(*m_iterator->getIdentifier()); }
    const std::string& getWert() const override { return m_iterator->getWert(); }

private:
    std::unique_ptr<IDatenIterator> m_iterator;
    EBilanzIdentifierCache& m_cache;
};

RtExternalIdentifier createExternen(const IIdentifier& id)
{
    return {dekodiereEBilanzName(id.getName()), id.getIndices(), id.getRootIndex()};
}

} // namespace

std::string kodiereEBilanzName(const std::string& name)
{
    return replaceAll(replaceAll(name, ":", "__co"), ".", "__pt");
}

std::string dekodiereEBilanzName(const std::string& name)
{
    return replaceAll(replaceAll(name, "__co", ":"), "__pt", ".");
}

EBilanzIdentifier::EBilanzIdentifier(const IIdentifier& id)
    : m_name(kodiereEBilanzName(id.getName())), m_extern(createExternen(id))
{
}

const EBilanzIdentifier& EBilanzIdentifierCache::holeIdentifier(const IIdentifier& id)
{
    if (const auto* bekannt = dynamic_cast<const EBilanzIdentifier*>(&id))
        return *bekannt;
    return m_identifier.try_emplace(createExternen(id), id).first->second;
}

std::unique_ptr<IDatenIterator> EBilanzDaten::createIterator() const
{
    return std::make_unique<EBilanzDatenIterator>(m_daten.createIterator(), m_cache);
}

void EBilanzDaten::addWert(const IIdentifier&, std::string)
{
    throw std::runtime_error("EBilanzDaten::addWert(): not allowed");
}

} // namespace tandorrules_53_0
