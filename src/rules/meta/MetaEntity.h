#pragma once

#include "rules/IMetaEntity.h"
#include "rules/meta/meta_tables.h"

#include <map>
#include <stdexcept>
#include <string>

namespace tandorrules_53_0
{

class MetaEntity;

class SchluesselNichtDefiniertException : public std::runtime_error
{
public:
    SchluesselNichtDefiniertException(std::string_view schluessel, const MetaEntity& entity);

    const std::string& getSchluessel() const { return m_schluessel; }
    const MetaEntity& getEntity() const { return *m_entity; }

private:
    std::string m_schluessel;
    const MetaEntity* m_entity;
};

using TextMap = std::map<std::string, std::string>;

/// The values of one object of the meta model by key. Data kind, groups and fields hold them for callers outside; the
/// engine asks their plain operations.
class MetaEntity : public IMetaEntity
{
public:
    /// The keys outlive the object.
    explicit MetaEntity(const std::set<std::string>& schluessel) : m_schluessel(schluessel) {}

    const std::set<std::string>& getSchluessel() const override { return m_schluessel; }
    const std::string& getName() const override;
    const boost::any& getWert(std::string_view key) const override;
    /// The key "Annotation" takes the name of an annotation and answers its text; other keys ignore the parameters.
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override;

    void setWert(std::string_view key, boost::any wert);
    void setAnnotationen(std::span<const Annotation> annotationen);

    /// Null for an annotation that the object lacks.
    const std::string* findAnnotation(const std::string& name) const;

private:
    const std::string& pruefeSchluessel(std::string_view key) const;

    const std::set<std::string>& m_schluessel;
    /// Some twenty, so that looking through them is the quickest.
    std::vector<std::pair<std::string_view, boost::any>> m_werte;
    TextMap m_annotationen;
};

/// The one parameter of a question, as a text; the messages are thrown as std::runtime_error.
std::string getTextParameter(const std::vector<boost::any>& params, const char* falscheAnzahl, const char* falscherTyp);

} // namespace tandorrules_53_0
