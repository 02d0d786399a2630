#pragma once

#include "rules/RationalNumber.h"
#include "rules/format/FormatDefinition.h"
#include "rules/format/format_parameters.h"

#include <optional>

namespace tandorrules_53_0
{

/// Numbers and amounts of money, written with the caller's decimal separator.
class FormatDefinitionZahl : public FormatDefinition
{
public:
    explicit FormatDefinitionZahl(const ZahlParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    std::string getNullwert(const IMetaDataValidierung& meta, const DarstellungsParameter& parameter) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::Zahl; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    int vergleiche(const std::string& a, const std::string& b) const override;

    bool istVorzeichenErlaubt() const { return m_parameter.vorzeichenErlaubt; }

private:
    struct Fehler;
    const Fehler* findFehler(const std::string& wert, char trenner) const;
    int getTextId(const Fehler& fehler) const;
    std::string getFehlertext(const Fehler& fehler, char trenner) const;

    ZahlParameter m_parameter;
    std::optional<RationalNumber> m_minWert;
    std::optional<RationalNumber> m_maxWert;
    std::string m_nachkommaNullen;
};

} // namespace tandorrules_53_0
