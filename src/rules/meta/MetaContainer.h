#pragma once

#include "rules/meta/MetaEntity.h"
#include "rules/meta/meta_tables.h"

namespace tandorrules_53_0
{

class MetaDatenartVZApp;

/// A group of a data kind. The model builds it, gives it its fields and subgroups, and finishes it.
class MetaContainer : public IMetaContainer
{
public:
    using ContainerListe = std::vector<const IMetaContainer*>;
    using FelderListe = std::vector<const IMetaFeld*>;

    /// The parent is null for a top-level group.
    MetaContainer(const ContainerSatz& satz, const MetaContainer* eltern);
    MetaContainer(const MetaContainer&) = delete;
    MetaContainer& operator=(const MetaContainer&) = delete;

    const std::set<std::string>& getSchluessel() const override { return m_werte.getSchluessel(); }
    const std::string& getName() const override { return m_werte.getText(KEY_Name); }
    const boost::any& getWert(std::string_view key) const override { return m_werte.getWert(key); }
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override
    {
        return m_werte.getWertParams(key, params);
    }

    const std::string& getPfadName() const { return m_werte.getText(KEY_PfadName); }
    const std::vector<long>& getMaxIndices() const;
    const FelderListe& getIndexFields() const { return m_indexFelder; }
    /// Empty for a group without such a field; only top-level groups have one.
    const std::string& getUsbIndexFeldPfad() const { return m_usbIndexFeldPfad; }
    /// The top-level group that this group lies in; itself for a top-level group.
    const MetaContainer& getHauptContainer() const { return *m_hauptContainer; }

    void addContainer(const MetaContainer& container) { m_container.push_back(&container); }
    void addFeld(const IMetaFeld& feld);
    /// Called when all fields exist: stores what refers to them.
    void abschliessen(const MetaDatenartVZApp& modell);

private:
    MetaEntity m_werte;
    const MetaContainer* m_hauptContainer;
    std::vector<std::string> m_indexFeldNamen;
    std::string m_usbIndexFeldPfad;
    ContainerListe m_container;
    FelderListe m_felder;
    FelderListe m_indexFelder;
};

} // namespace tandorrules_53_0
