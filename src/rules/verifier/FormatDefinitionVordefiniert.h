#pragma once

#include "rules/format/FormatDefinition.h"
#include "rules/format/format_parameters.h"

namespace tandorrules_53_0
{

/// Values of a predefined type, a tax number or an e-mail address for example. An unknown type throws when it is used,
/// not before.
class FormatDefinitionVordefiniert : public FormatDefinition
{
public:
    explicit FormatDefinitionVordefiniert(const VordefiniertParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    /// Answers 0 for a valid value, else 1, and reports nothing.
    int pruefeWert(const std::string& wert, const IDefdatenSteuernummer* defdaten) const;
    FormatTyp getFormatTyp() const override { return FormatTyp::Vordefiniert; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    int vergleiche(const std::string& a, const std::string& b) const override { return compareIgnoringCase(a, b); }

private:
    std::string m_typname;
    // Only e-mail addresses are measured.
    int m_minLaenge;
    int m_maxLaenge;
};

} // namespace tandorrules_53_0
