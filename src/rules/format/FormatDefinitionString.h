#pragma once

#include "rules/Regex.h"
#include "rules/format/FormatDefinition.h"
#include "rules/format/ITableCache.h"
#include "rules/format/format_parameters.h"

#include <map>
#include <set>
#include <vector>

namespace tandorrules_53_0
{

/// Texts, and values taken from a list.
class FormatDefinitionString : public FormatDefinition
{
public:
    explicit FormatDefinitionString(const StringParameter& parameter);
    /// Throws std::out_of_range for too few texts of categories.
    explicit FormatDefinitionString(const EnumerationParameter& parameter);
    explicit FormatDefinitionString(const OffeneEnumerationParameter& parameter);
    /// Throws std::out_of_range for an absent table or column and std::invalid_argument for values and display texts of
    /// different number.
    FormatDefinitionString(const TabellenEnumerationParameter& parameter, const ITableCache& tabellen);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::String; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    /// Values of a closed list stand in the list's order.
    int vergleiche(const std::string& a, const std::string& b) const override;

    int getMinLaengeAttribut() const { return m_minLaengeAttribut; }
    int getMaxLaengeAttribut() const { return m_maxLaengeAttribut; }
    /// The value is neither tested nor converted.
    bool istOhneInhaltspruefung() const { return m_ohneInhaltspruefung; }
    /// What people read when a value is not in the list.
    std::string getWertFehlertext() const;
    /// Whether the values of the list have texts in that category.
    bool hatKategorie(const std::string& kategorie) const;
    /// A form of a value's text, "der antragstellenden Person" for example; empty for none.
    std::string getKategorieWert(const std::string& wert, const std::string& kategorie) const;
    /// The values of a table whose rows have exactly these categories.
    std::set<std::string> getWerteZuKategorie(const std::vector<std::string>& kategorien) const;

private:
    /// Those that texts and lists share.
    void setTextattribute(const char* feldtyp);
    bool istInListe(const std::string& wert, const DarstellungsInformation& darstellung) const;

    int m_minLaenge = -1;
    int m_maxLaenge = -1;
    int m_minLaengeAttribut = -1;
    int m_maxLaengeAttribut = -1;
    /// Null without a pattern.
    const Regex* m_regex = nullptr;
    std::string m_fehlertext;
    bool m_zeilenumbruchErlaubt = false;
    bool m_ohneInhaltspruefung = false;
    /// Only a closed list has values.
    std::vector<std::string> m_werte;
    std::map<std::string, std::string> m_anzeigeNachWert;
    std::map<std::string, std::string> m_wertNachAnzeige;
    /// Each value has a text for each category.
    std::map<std::string, std::map<std::string, std::string>> m_kategorien;
    /// Only a table has them.
    std::map<std::vector<std::string>, std::set<std::string>> m_werteNachKategorien;
};

} // namespace tandorrules_53_0
