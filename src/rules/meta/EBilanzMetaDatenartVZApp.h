#pragma once

#include "rules/IMetaEntity.h"

#include <map>
#include <memory>

namespace tandorrules_53_0
{

/// The meta model of a data kind whose rules write field names in another form: it answers, and is asked with, the
/// plain names. The model outlives it.
class EBilanzMetaDatenartVZApp : public IMetaDatenartVZApp
{
public:
    explicit EBilanzMetaDatenartVZApp(const IMetaDatenartVZApp& modell);

    const std::set<std::string>& getSchluessel() const override { return m_modell.getSchluessel(); }
    const std::string& getName() const override { return m_modell.getName(); }
    const boost::any& getWert(std::string_view key) const override;
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override;
    const IMetaFeld* findFeld(std::string_view name) const override;
    const IMetaContainer* findContainer(std::string_view pfad) const override;

private:
    template <class T>
    std::vector<const T*> getAdapter(const std::vector<const T*>& entities);
    const IMetaFeld* createAdapter(const IMetaFeld* feld);
    const IMetaContainer* createAdapter(const IMetaContainer* container);

    const IMetaDatenartVZApp& m_modell;
    std::map<const IMetaFeld*, std::unique_ptr<const IMetaFeld>> m_felder;
    std::map<const IMetaContainer*, std::unique_ptr<const IMetaContainer>> m_container;
    boost::any m_containerListe;
};

} // namespace tandorrules_53_0
