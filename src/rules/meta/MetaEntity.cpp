#include "rules/meta/MetaEntity.h"

namespace tandorrules_53_0
{

SchluesselNichtDefiniertException::SchluesselNichtDefiniertException(std::string_view schluessel,
                                                                     const MetaEntity& entity)
    : std::runtime_error("Unbekannter Schluessel '" + std::string(schluessel) +
                         "' beim Zugriff auf die Metadatenschnittstelle."),
      m_schluessel(schluessel), m_entity(&entity)
{
}

std::string getTextParameter(const std::vector<boost::any>& params, const char* falscheAnzahl, const char* falscherTyp)
{
    if (params.size() != 1)
        throw std::runtime_error(falscheAnzahl);
    const auto* text = boost::any_cast<std::string>(&params.front());
    if (!text)
        throw std::runtime_error(falscherTyp);
    return *text;
}

const std::string& MetaEntity::getName() const
{
    static const std::string name = "MetaEntity";
    return name;
}

const boost::any& MetaEntity::getWert(std::string_view key) const
{
    static const boost::any ohneWert;
    for (const auto& [schluessel, wert] : m_werte)
        if (schluessel == key)
            return wert;
    pruefeSchluessel(key);
    return ohneWert;
}

boost::any MetaEntity::getWertParams(std::string_view key, const std::vector<boost::any>& params) const
{
    if (key != "Annotation")
        return getWert(key);
    const std::string name =
        getTextParameter(params, "Anzahl der zusaetzlich zum Schluessel uebergebenen Parameter muss 1 sein",
                         "Falscher Datentyp fuer Parameter (erwartet: std::string als Annotation key).");
    const std::string* annotation = findAnnotation(name);
    return annotation ? *annotation : boost::any();
}

void MetaEntity::setWert(std::string_view key, boost::any wert)
{
    const std::string& schluessel = pruefeSchluessel(key);
    std::erase_if(m_werte, [&](const auto& bisher) { return bisher.first == schluessel; });
    m_werte.emplace_back(schluessel, std::move(wert));
}

void MetaEntity::setAnnotationen(std::span<const Annotation> annotationen)
{
    for (const Annotation& annotation : annotationen)
        m_annotationen[annotation.schluessel] = annotation.wert;
    if (!m_annotationen.empty())
        setWert("Annotation", m_annotationen);
}

const std::string* MetaEntity::findAnnotation(const std::string& name) const
{
    const auto annotation = m_annotationen.find(name);
    return annotation == m_annotationen.end() ? nullptr : &annotation->second;
}

const std::string& MetaEntity::pruefeSchluessel(std::string_view key) const
{
    const auto schluessel = m_schluessel.find(std::string(key));
    if (schluessel == m_schluessel.end())
        throw SchluesselNichtDefiniertException(key, *this);
    return *schluessel;
}

} // namespace tandorrules_53_0
