#pragma once

#include "rules/IFormatDefinition.h"
#include "rules/IMetaDataValidierung.h"
#include "rules/meta/IXMLReader.h"
#include "rules/meta/IXMLWriter.h"
#include "rules/meta/MetaContainer.h"
#include "rules/meta/MetaFeld.h"

#include <deque>
#include <memory>
#include <unordered_map>

namespace tandorrules_53_0
{

class ITableCache;

/// The meta model of a data kind, built from its tables and constant once the reader and the writer are set.
class MetaDatenartVZApp : public IMetaDatenartVZApp
{
public:
    /// Takes the rows that hold for the model's year. Only a data kind with lists of values in tables has a cache,
    /// which outlives the model.
    MetaDatenartVZApp(const DatenartSatz& datenart, std::span<const ContainerSatz> container,
                      std::span<const FeldSatz> felder, const ITableCache* tableCache = nullptr);
    ~MetaDatenartVZApp() override;
    MetaDatenartVZApp(const MetaDatenartVZApp&) = delete;
    MetaDatenartVZApp& operator=(const MetaDatenartVZApp&) = delete;

    const std::set<std::string>& getSchluessel() const override { return m_werte.getSchluessel(); }
    /// Application, data kind, year and version of the rules: "wabo_KRoWErmaessigung_2026_53.1.0".
    const std::string& getName() const override { return m_name; }
    const boost::any& getWert(std::string_view key) const override;
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override;

    void setXMLReader(std::unique_ptr<const IXMLReader> reader);
    void setXMLWriter(std::unique_ptr<const IXMLWriter> writer);

    /// Throws std::runtime_error when there is none.
    const ITableCache& getTableCache() const;

    IMetaDataValidierung& getValidierung() { return *m_validierung; }
    const IMetaDataValidierung& getValidierung() const { return *m_validierung; }

    /// Values as they are stored.
    const DarstellungsInformation& getSpeicherform() const { return *m_speicherform; }
    const DatenartSatz& getSatz() const { return m_satz; }
    const std::vector<const MetaContainer*>& getHauptgruppen() const { return m_hauptgruppen; }
    const MetaFeld* findFeld(std::string_view name) const override;
    const MetaContainer* findContainer(std::string_view pfad) const override;
    bool hatAnnotation(const std::string& name) const { return m_werte.findAnnotation(name); }
    /// Whether any group has fields that tell its occurrences apart.
    bool hatIndexFields() const;

private:
    void setWerte();
    void addContainer(const ContainerSatz& satz);
    void addFeld(const FeldSatz& satz);
    boost::any getAnnotierteEntities(const std::string& annotation) const;

    const DatenartSatz m_satz;
    const ITableCache* m_tableCache;
    std::string m_name;
    MetaEntity m_werte;
    /// Fields with the same row of parameters share their format.
    std::map<FormatParameter, std::unique_ptr<const IFormatDefinition>> m_formate;
    std::deque<MetaContainer> m_container;
    std::deque<MetaFeld> m_felder;
    std::vector<const MetaContainer*> m_hauptgruppen;
    std::unordered_map<std::string_view, MetaContainer*> m_containerNachPfad;
    /// Each field stands here under its path and under its unique name.
    std::unordered_map<std::string_view, MetaFeld*> m_feldNachName;
    std::unique_ptr<IMetaDataValidierung> m_validierung;
    std::unique_ptr<const DarstellungsInformation> m_speicherform;
    std::unique_ptr<const IXMLReader> m_xmlReader;
    std::unique_ptr<const IXMLWriter> m_xmlWriter;
};

} // namespace tandorrules_53_0
