#pragma once

#include "comp/wabokaz2/data/KAZDatenIterator.h"
#include "rules/IVoskDaten.h"

#include <memory>
#include <string>

namespace wabo::kaz2
{

/// The ReferenzIds of a data block.
using KAZVoskDatenIterator = WerteIterator<tandorrules_53_0::IVoskDatenIterator>;

/// Receipt data of one data block; every KAZDaten has one.
class KAZVoskDaten : public tandorrules_53_0::IVoskDaten
{
public:
    const Werte& getReferenzIds() const { return m_referenzIds; }
    std::string getReferenzId(const tandorrules_53_0::IIdentifier& feld) const override
    {
        return m_referenzIds.get(feld);
    }
    void setReferenzId(const tandorrules_53_0::IIdentifier& feld, const std::string& id) override
    {
        m_referenzIds.set(feld, id);
    }
    std::string getVoskId() const override { return m_voskId; }
    void setVoskId(const std::string& id) override { m_voskId = id; }
    std::string getVerifikationsId() const override { return m_verifikationsId; }
    void setVerifikationsId(const std::string& id) override { m_verifikationsId = id; }
    std::unique_ptr<tandorrules_53_0::IVoskDatenIterator> createIterator() const override
    {
        return std::make_unique<KAZVoskDatenIterator>(m_referenzIds);
    }

    void renumber(const Werte::Nummerierung& nummerierung) { m_referenzIds.renumber(nummerierung); }
    std::size_t getSize() const { return m_referenzIds.size(); }
    /// The two texts stay.
    void clear() { m_referenzIds = {}; }
    bool isEmpty() const { return m_voskId.empty() && m_verifikationsId.empty() && m_referenzIds.empty(); }

private:
    std::string m_voskId;
    std::string m_verifikationsId;
    Werte m_referenzIds;
};

} // namespace wabo::kaz2
