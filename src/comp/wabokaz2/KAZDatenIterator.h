#pragma once

#include "comp/wabokaz2/KAZIdentifier.h"
#include "host/IPrintDaten.h"
#include "rules/IDaten.h"

#include <map>
#include <string>

namespace wabo::kaz2
{

using Werte = std::map<KAZIdentifier, std::string, IdentifierOrdnung>;

/// Walks a map of values in key order. Values may be added meanwhile, none is ever removed.
template <class... Iteratoren>
class WerteIterator : public Iteratoren...
{
public:
    explicit WerteIterator(const Werte& werte) : m_position(werte.begin()), m_ende(werte.end()) {}

    bool hasNext() const override { return m_position != m_ende; }
    void next() override { ++m_position; }
    const tandorrules_53_0::IIdentifier* getIdentifier() const override { return &m_position->first; }
    std::string getWert() const override { return m_position->second; }

protected:
    Werte::const_iterator m_position;
    Werte::const_iterator m_ende;
};

/// The values of a data block, for the rules and for the print engine.
class KAZDatenIterator : public WerteIterator<tandorrules_53_0::IDatenIterator, plugin2::iface::IPrintDatenIterator>
{
public:
    using WerteIterator::WerteIterator;

    const plugin2::iface::IPrintIdentifier* getPrintIdentifier() const override { return &m_position->first; }
};

} // namespace wabo::kaz2
