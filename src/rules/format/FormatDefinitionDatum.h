#pragma once

#include "rules/format/FormatDefinition.h"
#include "rules/format/date_ranges.h"
#include "rules/format/format_parameters.h"
#include "rules/format/partly_known_dates.h"

namespace tandorrules_53_0
{

class FormatDefinitionDatum : public FormatDefinition
{
public:
    explicit FormatDefinitionDatum(const DatumParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::Datum; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
    int vergleiche(const std::string& a, const std::string& b) const override;

    /// Pattern of the stored value, "dd.MM.yyyy" for example.
    const std::string& getMuster() const { return m_muster; }
    bool istTeilbekannt() const { return m_teilbekanntheit != Teilbekanntheit::Bekannt; }

protected:
    /// Placeholder of the error texts for the form asked for.
    virtual const char* getFormatPlatzhalter() const { return "<dateFormat>"; }
    FormatErgebnis meldeFormatFehler(int fehlerId, const char* errorKey, const std::string& muster,
                                     const WertPruefKontext& kontext) const;
    /// Id of the text for a date that is too early, 0 for any other date.
    int checkFruehestesDatum(const Zeitpunkt& datum) const;

private:
    std::string m_muster;
    bool m_zusatzPruefung;
    Teilbekanntheit m_teilbekanntheit;
};

/// Two dates of one pattern, with a separator between.
class FormatDefinitionDatumBereich : public FormatDefinitionDatum
{
public:
    explicit FormatDefinitionDatumBereich(const DatumBereichParameter& parameter);

    FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const override;
    FormatTyp getFormatTyp() const override { return FormatTyp::DatumBereich; }
    std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung, bool nachAnzeige,
                            const IDefdatenSteuernummer* defdaten) const override;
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
