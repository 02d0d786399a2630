#pragma once

#include "comp/wabokaz2/data/Werte.h"
#include "host/IPrintDaten.h"
#include "rules/IDaten.h"

namespace wabo::kaz2
{

/// Walks values for everyone who knows them through an interface.
template <class... Iteratoren>
class WerteIterator : public Iteratoren...
{
public:
    explicit WerteIterator(const Werte& werte) : m_position(werte.begin()) {}
    explicit WerteIterator(Werte::Position position) : m_position(position) {}

    bool hasNext() const override { return m_position != std::default_sentinel; }
    void next() override { ++m_position; }
    const tandorrules_53_0::IIdentifier* getIdentifier() const override { return &m_position->feld; }
    const std::string& getWert() const override { return m_position->wert; }

protected:
    Werte::Position m_position;
};

/// The values of a data block, for the rules and for the print engine.
class KAZDatenIterator : public WerteIterator<tandorrules_53_0::IDatenIterator, plugin2::iface::IPrintDatenIterator>
{
public:
    using WerteIterator::WerteIterator;

    const plugin2::iface::IPrintIdentifier* getPrintIdentifier() const override { return &m_position->feld; }
};

} // namespace wabo::kaz2
