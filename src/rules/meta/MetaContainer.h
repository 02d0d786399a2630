#pragma once

#include "rules/meta/MetaEntity.h"
#include "rules/meta/meta_tables.h"

namespace tandorrules_53_0
{

class MetaDatenartVZApp;
class MetaFeld;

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
    const std::string& getName() const override { return m_name; }
    const boost::any& getWert(std::string_view key) const override { return m_werte.getWert(key); }
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override
    {
        return m_werte.getWertParams(key, params);
    }

    const std::string& getPfadName() const { return m_pfadName; }
    /// In the order of the data kind.
    const std::vector<const MetaFeld*>& getFelder() const { return m_felder; }
    const std::vector<const MetaContainer*>& getUntergruppen() const { return m_untergruppen; }
    /// Most occurrences of each group on the path, outermost first; 0 where the row gives none.
    const std::vector<std::int32_t>& getMaxIndices() const { return m_maxIndices; }
    /// Highest root index, which the top-level group gives; OHNE_ROOT_INDEX for none.
    std::int32_t getMaxUsb() const { return m_maxUsb; }
    const FelderListe& getIndexFields() const { return m_indexFelder; }
    /// Empty for a group without such a field; only top-level groups have one.
    const std::string& getUsbIndexFeldPfad() const { return m_usbIndexFeldPfad; }
    const std::string* findAnnotation(const std::string& name) const { return m_werte.findAnnotation(name); }

    void addContainer(const MetaContainer& container) { m_untergruppen.push_back(&container); }
    void addFeld(const MetaFeld& feld);
    /// Called when all fields exist: stores what refers to them.
    void abschliessen(const MetaDatenartVZApp& modell);

private:
    MetaEntity m_werte;
    std::string m_name;
    std::string m_pfadName;
    std::vector<std::int32_t> m_maxIndices;
    std::int32_t m_maxUsb;
    std::string m_usbIndexFeldPfad;
    std::vector<const MetaContainer*> m_untergruppen;
    std::vector<const MetaFeld*> m_felder;
    FelderListe m_indexFelder;
};

} // namespace tandorrules_53_0
