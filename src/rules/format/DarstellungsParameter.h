#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <utility>

namespace tandorrules_53_0
{

/// Display parameters that contradict each other or that nobody knows.
class UngueltigeDarstellungsInformationException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// How a caller wants values shown, as named texts. An absent one reads as "null".
class DarstellungsParameter
{
public:
    /// The last value of a key counts. Throws std::runtime_error for an empty key.
    void add(const std::string& schluessel, const std::string& unterschluessel, const std::string& wert)
    {
        if (schluessel.empty())
            throw std::runtime_error("Ungueltiger (leerer) Schluessel fuer Darstellungsinformation (Schluessel = '" +
                                     schluessel + "', Wert = '" + wert + "')");
        m_werte[{schluessel, unterschluessel}] = wert;
    }

    const std::string& getWert(const std::string& schluessel, const std::string& unterschluessel = "") const
    {
        static const std::string KEINER = "null";
        const auto eintrag = m_werte.find({schluessel, unterschluessel});
        return eintrag == m_werte.end() ? KEINER : eintrag->second;
    }

    bool istLeer() const { return m_werte.empty(); }

private:
    std::map<std::pair<std::string, std::string>, std::string> m_werte;
};

} // namespace tandorrules_53_0
