#pragma once

#include "rules/format/FormatDefinition.h"
#include "rules/format/format_parameters.h"

namespace tandorrules_53_0
{

/// A box that is ticked or empty.
class FormatDefinitionJa : public FormatDefinition
{
public:
    explicit FormatDefinitionJa(const JaParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::Ja; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    int vergleiche(const std::string&, const std::string&) const override { return 0; }

private:
    std::string m_wertWahr;
};

/// A question with the answers yes and no.
class FormatDefinitionJaNein : public FormatDefinition
{
public:
    explicit FormatDefinitionJaNein(const JaNeinParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::JaNein; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    /// Yes comes first.
    int vergleiche(const std::string& a, const std::string& b) const override
    {
        return (b == m_wertWahr) - (a == m_wertWahr);
    }

private:
    std::string m_wertWahr;
    std::string m_wertFalsch;
};

} // namespace tandorrules_53_0
