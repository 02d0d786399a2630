#include "rules/runtime/RootIndexMapping.h"

#include "rules/pfad.h"

#include <algorithm>
#include <boost/lexical_cast.hpp>

namespace tandorrules_53_0
{

namespace
{

bool istOhneNummer(std::int32_t root)
{
    return root == 0 || root == OHNE_ROOT_INDEX;
}

template <class Map>
std::int32_t find(const Map& map, const typename Map::key_type& schluessel, std::int32_t sonst)
{
    const auto fund = map.find(schluessel);
    return fund == map.end() ? sonst : fund->second;
}

} // namespace

RootIndexMapping::Schluessel RootIndexMapping::getSchluessel(const IIdentifier& id, std::int32_t nummer)
{
    return {getFirstPathElement(id.getName()) + "$" + std::to_string(id.getIndices().front()), nummer};
}

/// The rules' number for the data's one or for a value, a new one if need be.
std::int32_t RootIndexMapping::getNummer(std::int32_t kennzahl)
{
    const auto [eintrag, istNeu] = m_externalToInternal.try_emplace(kennzahl, m_letzte + 1);
    if (istNeu)
        m_internalToExternal.emplace(++m_letzte, kennzahl);
    return eintrag->second;
}

void RootIndexMapping::connect(const IIdentifier& id, std::int32_t intern)
{
    m_intern[getSchluessel(id, id.getRootIndex())] = intern;
    m_extern[getSchluessel(id, intern)] = id.getRootIndex();
}

std::int32_t RootIndexMapping::registerRoot(const IIdentifier& id)
{
    const std::int32_t root = id.getRootIndex();
    if (istOhneNummer(root) || m_meta.getMaxUsb("/" + getFirstPathElement(id.getName())) == OHNE_ROOT_INDEX)
        return root;
    if (!m_istNachWert)
        return getNummer(root);
    if (const std::int32_t bekannt = find(m_intern, getSchluessel(id, root), 0))
        return bekannt;
    // A form without a value is one of its own.
    m_incomplete = true;
    connect(id, ++m_letzte);
    return m_letzte;
}

std::set<RtExternalIdentifier> RootIndexMapping::toInternalIdentifiers(const std::set<RtExternalIdentifier>& elemente)
{
    std::set<RtExternalIdentifier> intern;
    for (const RtExternalIdentifier& element : elemente)
        intern.emplace(element.getName(), element.getIndices(), registerRoot(element));
    return intern;
}

void RootIndexMapping::registerUsbIndexValue(const IIdentifier& id, const std::string& wert)
{
    if (!m_istNachWert)
    {
        getNummer(id.getRootIndex());
        return;
    }
    if (std::find(m_felder.begin(), m_felder.end(), id.getName()) == m_felder.end() ||
        m_intern.contains(getSchluessel(id, id.getRootIndex())))
        return;
    const std::int32_t intern = getNummer(boost::lexical_cast<std::int32_t>(wert));
    if (m_extern.contains(getSchluessel(id, intern)))
        m_incomplete = true;
    else
        connect(id, intern);
}

std::int32_t RootIndexMapping::toExternalRoot(const IIdentifier& id) const
{
    const std::int32_t root = id.getRootIndex();
    if (istOhneNummer(root))
        return root;
    return m_istNachWert ? find(m_extern, getSchluessel(id, root), 1) : find(m_internalToExternal, root, 1);
}

std::string RootIndexMapping::externalRootText(std::int32_t intern) const
{
    return std::to_string(find(m_internalToExternal, intern, 0));
}

} // namespace tandorrules_53_0
