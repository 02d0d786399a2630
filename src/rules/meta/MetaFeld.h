#pragma once

#include "rules/IFormatDefinition.h"
#include "rules/meta/MetaEntity.h"
#include "rules/meta/meta_tables.h"

#include <atomic>
#include <optional>

namespace tandorrules_53_0
{

class MetaContainer;
class MetaDatenartVZApp;

/// A value that is not valid in the form that the caller gave it in.
class FormalUngueltigException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Answer of the single-value check when it lacks the definitions that the check needs.
enum class ValidType
{
    NichtGeprueft = 0
};

/// A field of a data kind. Attributes of its values come from its format.
class MetaFeld : public IMetaFeld
{
public:
    /// The number is the position in the data kind's field table.
    MetaFeld(const FeldSatz& satz, int nummer, const MetaContainer& container, const IFormatDefinition& format,
             const MetaDatenartVZApp& modell);
    MetaFeld(const MetaFeld&) = delete;
    MetaFeld& operator=(const MetaFeld&) = delete;

    const std::set<std::string>& getSchluessel() const override { return m_werte.getSchluessel(); }
    const std::string& getName() const override { return m_name; }
    const boost::any& getWert(std::string_view key) const override;
    boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const override;
    const std::string& getSbKz(const std::vector<std::int32_t>& indices, const std::string& wert) const override;
    const std::pair<std::string, std::string>& getSbKzEintrag(const std::vector<std::int32_t>& indices,
                                                              const std::string& wert) const override;
    std::string konvertiere(const std::string& wert, const DarstellungsParameter* parameter, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;

    const std::string& getPfadName() const { return m_pfadName; }
    const std::string& getUniqueName() const { return m_uniqueName; }
    const MetaContainer& getContainer() const { return m_container; }
    /// Position in the data kind's field table.
    int getNummer() const { return m_nummer; }
    const FeldMerkmale& getMerkmale() const { return m_merkmale; }
    /// Most occurrences of each group on the path that has a limit, outermost first, and of the field itself.
    const std::vector<std::int32_t>& getMaxIndices() const { return m_maxIndices; }
    const IFormatDefinition& getFormat() const { return m_format; }
    /// Name of the format's kind: "Enumeration", "Steuernummer" ...
    const std::string& getFeldtyp() const { return m_feldtyp; }
    const std::string* findAnnotation(const std::string& name) const { return m_werte.findAnnotation(name); }

    /// Called when all fields exist.
    void initialisiere();

    /// Message of the first error in the value; nothing for a valid one.
    std::optional<std::string> pruefeFormal(const std::string& wert, const DarstellungsInformation& darstellung,
                                            const IDefdatenSteuernummer* defdaten) const;

private:
    void setWerte() const;
    void setFormatWerte() const;
    void setTexte() const;
    DarstellungsInformation createDarstellung(const DarstellungsParameter& parameter) const;
    int getAnzeigeLaenge(bool maximum, const DarstellungsInformation& darstellung) const;
    boost::any pruefeWert(const std::vector<boost::any>& params) const;

    using SbKzMap = std::map<std::vector<long>, std::pair<std::string, std::string>>;

    const MetaDatenartVZApp& m_modell;
    const MetaContainer& m_container;
    const FeldMerkmale& m_merkmale;
    const IFormatDefinition& m_format;
    const std::string& m_feldtyp;
    std::string m_name;
    std::string m_pfadName;
    std::string m_uniqueName;
    const char* m_zeile;
    int m_nummer;
    std::vector<std::int32_t> m_maxIndices;
    SbKzMap m_sbKz;
    /// The field whose value chooses the code; null for none.
    const MetaFeld* m_indexFeldSbKz = nullptr;
    // Made when somebody asks: an application has few of the fields. Texts are apart, since they need the table of all
    // error texts, which takes time to read.
    mutable MetaEntity m_werte;
    mutable MetaEntity m_texte;
    mutable std::atomic<bool> m_hatWerte = false;
    mutable std::atomic<bool> m_hatTexte = false;
};

} // namespace tandorrules_53_0
