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

RootIndexMapping::Schluessel RootIndexMapping::getSchluessel(const IIdentifier& id, std::int32_t nummer) const
{
    const std::string abschnitt = getFirstPathElement(id.getName());
    return {m_istNachWert ? abschnitt + "$" + std::to_string(id.getIndices().front()) : abschnitt, nummer};
}

/// Gives the element's form the number that the data's number or the value has, a new one if need be.
std::int32_t RootIndexMapping::verbinde(const IIdentifier& id, std::int32_t kennzahl)
{
    const auto [eintrag, istNeu] = m_nachKennzahl.try_emplace(kennzahl, m_letzte + 1);
    m_letzte += istNeu;
    m_intern[getSchluessel(id, id.getRootIndex())] = eintrag->second;
    m_extern[getSchluessel(id, eintrag->second)] = id.getRootIndex();
    return eintrag->second;
}

std::int32_t RootIndexMapping::registerRoot(const IIdentifier& id)
{
    const std::int32_t root = id.getRootIndex();
    if (istOhneNummer(root) || m_meta.getMaxUsb("/" + getFirstPathElement(id.getName())) == OHNE_ROOT_INDEX)
        return root;
    if (const std::int32_t bekannt = find(m_intern, getSchluessel(id, root), 0))
        return bekannt;
    if (!m_istNachWert)
        return verbinde(id, root);
    // A form without a value is one of its own: no value is below 0.
    m_incomplete = true;
    return verbinde(id, -1 - m_letzte);
}

void RootIndexMapping::registerUsbIndexValue(const IIdentifier& id, const std::string& wert)
{
    if (!m_istNachWert)
    {
        verbinde(id, id.getRootIndex());
        return;
    }
    const std::vector<std::string>& felder = m_meta.getUsbIndexFelder();
    if (std::find(felder.begin(), felder.end(), getLetztesPfadElement(id.getName())) == felder.end())
        return;
    const auto kennzahl = boost::lexical_cast<std::int32_t>(wert);
    if (m_extern.contains(getSchluessel(id, find(m_nachKennzahl, kennzahl, 0))))
        m_incomplete = true;
    else
        verbinde(id, kennzahl);
}

std::int32_t RootIndexMapping::toExternalRoot(const IIdentifier& id) const
{
    const std::int32_t root = id.getRootIndex();
    return istOhneNummer(root) ? root : find(m_extern, getSchluessel(id, root), 1);
}

} // namespace tandorrules_53_0
