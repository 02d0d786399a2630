#include "rules/meta/EBilanzMetaDatenartVZApp.h"

#include "rules/meta/ebilanz_daten.h"

#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using FelderListe = std::vector<const IMetaFeld*>;
using ContainerListe = std::vector<const IMetaContainer*>;

/// What an adapter answers itself; all else comes from the object behind it.
class EigeneWerte
{
public:
    void setName(const IMetaEntity& entity, std::string_view key)
    {
        m_werte[key] = dekodiereEBilanzName(boost::any_cast<const std::string&>(entity.getWert(key)));
    }
    void setWert(std::string_view key, boost::any wert) { m_werte[key] = std::move(wert); }

    const boost::any& getWert(const IMetaEntity& entity, std::string_view key) const
    {
        const auto wert = m_werte.find(key);
        return wert == m_werte.end() ? entity.getWert(key) : wert->second;
    }

private:
    std::map<std::string_view, boost::any> m_werte;
};

class EBilanzMetaFeld : public IMetaFeld
{
public:
    explicit EBilanzMetaFeld(const IMetaFeld& feld) : m_feld(feld)
    {
        for (const std::string_view key : {KEY_Name, KEY_UniqueName, KEY_PfadName})
            m_werte.setName(feld, key);
    }

    const std::set<std::string>& getSchluessel() const override { return m_feld.getSchluessel(); }
    const std::string& getName() const override { return boost::any_cast<const std::string&>(getWert(KEY_Name)); }
    const boost::any& getWert(std::string_view key) const override { return m_werte.getWert(m_feld, key); }
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override
    {
        return m_feld.getWertParams(key, params);
    }
    const std::string& getSbKz(const std::vector<std::int32_t>& indices, const std::string& wert) const override
    {
        return m_feld.getSbKz(indices, wert);
    }
    const std::pair<std::string, std::string>& getSbKzEintrag(const std::vector<std::int32_t>& indices,
                                                              const std::string& wert) const override
    {
        return m_feld.getSbKzEintrag(indices, wert);
    }
    std::string konvertiere(const std::string& wert, const DarstellungsParameter* parameter, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override
    {
        return m_feld.konvertiere(wert, parameter, nachAnzeige, defdaten);
    }

private:
    const IMetaFeld& m_feld;
    EigeneWerte m_werte;
};

class EBilanzMetaContainer : public IMetaContainer
{
public:
    EBilanzMetaContainer(const IMetaContainer& container, ContainerListe untergruppen, FelderListe felder,
                         FelderListe indexFelder)
        : m_container(container), m_indexFelder(std::move(indexFelder))
    {
        m_werte.setName(container, KEY_Name);
        m_werte.setName(container, KEY_PfadName);
        m_werte.setWert(KEY_ContainerListe, std::move(untergruppen));
        m_werte.setWert(KEY_FelderListe, std::move(felder));
        m_werte.setWert(KEY_IndexFields, static_cast<const FelderListe*>(&m_indexFelder));
    }

    const std::set<std::string>& getSchluessel() const override { return m_container.getSchluessel(); }
    const std::string& getName() const override { return boost::any_cast<const std::string&>(getWert(KEY_Name)); }
    const boost::any& getWert(std::string_view key) const override { return m_werte.getWert(m_container, key); }
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override
    {
        return m_container.getWertParams(key, params);
    }

private:
    const IMetaContainer& m_container;
    const FelderListe m_indexFelder;
    EigeneWerte m_werte;
};

} // namespace

EBilanzMetaDatenartVZApp::EBilanzMetaDatenartVZApp(const IMetaDatenartVZApp& modell)
    : m_modell(modell),
      m_containerListe(getAdapter(boost::any_cast<const ContainerListe&>(modell.getWert(KEY_ContainerListe))))
{
}

template <class T>
std::vector<const T*> EBilanzMetaDatenartVZApp::getAdapter(const std::vector<const T*>& entities)
{
    std::vector<const T*> adapter;
    for (const T* entity : entities)
        adapter.push_back(createAdapter(entity));
    return adapter;
}

const IMetaFeld* EBilanzMetaDatenartVZApp::createAdapter(const IMetaFeld* feld)
{
    auto& adapter = m_felder[feld];
    if (!adapter)
        adapter = std::make_unique<EBilanzMetaFeld>(*feld);
    return adapter.get();
}

const IMetaContainer* EBilanzMetaDatenartVZApp::createAdapter(const IMetaContainer* container)
{
    auto& adapter = m_container[container];
    adapter = std::make_unique<EBilanzMetaContainer>(
        *container,
        getAdapter(boost::any_cast<const ContainerListe&>(container->getWert(IMetaContainer::KEY_ContainerListe))),
        getAdapter(boost::any_cast<const FelderListe&>(container->getWert(IMetaContainer::KEY_FelderListe))),
        getAdapter(*boost::any_cast<const FelderListe*>(container->getWert(IMetaContainer::KEY_IndexFields))));
    return adapter.get();
}

const boost::any& EBilanzMetaDatenartVZApp::getWert(std::string_view key) const
{
    return key == KEY_ContainerListe ? m_containerListe : m_modell.getWert(key);
}

boost::any EBilanzMetaDatenartVZApp::getWertParams(std::string_view key, const std::vector<boost::any>& params) const
{
    if (key != KEY_MetaFeld && key != KEY_MetaFeldUnique && key != KEY_MetaContainer)
        return m_modell.getWertParams(key, params);
    if (params.size() != 1)
        throw std::runtime_error("Anzahl der Parameter muss 1 sein");
    const auto& name = boost::any_cast<const std::string&>(params.front());
    if (key == KEY_MetaContainer)
        return findContainer(name);
    return key == KEY_MetaFeldUnique && name.starts_with('/') ? nullptr : findFeld(name);
}

const IMetaFeld* EBilanzMetaDatenartVZApp::findFeld(std::string_view name) const
{
    const IMetaFeld* feld = m_modell.findFeld(kodiereEBilanzName(std::string(name)));
    return feld ? m_felder.at(feld).get() : nullptr;
}

const IMetaContainer* EBilanzMetaDatenartVZApp::findContainer(std::string_view pfad) const
{
    const IMetaContainer* container = m_modell.findContainer(kodiereEBilanzName(std::string(pfad)));
    return container ? m_container.at(container).get() : nullptr;
}

} // namespace tandorrules_53_0
