#pragma once

#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/date_ranges.h"

namespace tandorrules_53_0
{

/// Two dates of one pattern, with a separator between.
class FormatDefinitionDatumBereich : public FormatDefinitionDatum
{
public:
    FormatDefinitionDatumBereich(const DatumParameter& parameter, std::string trenner, JahresgrenzenRegel regel);

    int validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::DatumBereich; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            IDefdatenSteuernummer* defdaten) const override;
    /// By the start.
    int vergleiche(const std::string& a, const std::string& b) const override;

    const std::string& getTrenner() const { return m_trenner; }
    JahresgrenzenRegel getJahresgrenzenRegel() const { return m_jahresgrenzenRegel; }

protected:
    const char* getFormatPlatzhalter() const override { return "<timeIntervalFormat>"; }

private:
    std::string m_trenner;
    JahresgrenzenRegel m_jahresgrenzenRegel;
};

} // namespace tandorrules_53_0
