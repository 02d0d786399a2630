#pragma once

#include "rules/IDaten.h"
#include "rules/IErgebnis.h"
#include "rules/ValidationLogger.h"

#include <boost/any.hpp>
#include <cstdint>
#include <string>
#include <string_view>

namespace tandorrules_53_0
{

class DarstellungsInformation;
class DarstellungsParameter;
class IDefdatenSteuernummer;
class IMetaDataValidierung;

enum class FormatTyp : std::int32_t
{
    Zahl = 0,
    /// Enumerations are texts too.
    String = 1,
    Datum = 2,
    DatumBereich = 3,
    Ja = 4,
    JaNein = 5,
    Vordefiniert = 6,
};

/// One value under check, and where its errors go. Lives for one check and borrows all.
class WertPruefKontext
{
public:
    /// With ohneMeldung errors are answered but not added to the collector; defdaten may be null.
    WertPruefKontext(const std::string& wert, const IIdentifier& identifier, IErgebnis& ergebnis, bool ohneMeldung,
                     const DarstellungsInformation& darstellung, const IDefdatenSteuernummer* defdaten,
                     const ValidationLogger& logger, const IDaten& daten)
        : m_wert(wert), m_identifier(identifier), m_ergebnis(ergebnis), m_ohneMeldung(ohneMeldung),
          m_darstellung(darstellung), m_defdaten(defdaten), m_logger(logger), m_daten(daten)
    {
    }

    const std::string& getWert() const { return m_wert; }
    const IIdentifier& getIdentifier() const { return m_identifier; }
    IErgebnis& getErgebnis() const { return m_ergebnis; }
    bool istOhneMeldung() const { return m_ohneMeldung; }
    const DarstellungsInformation& getDarstellung() const { return m_darstellung; }
    const IDefdatenSteuernummer* getDefdaten() const { return m_defdaten; }
    const ValidationLogger& getLogger() const { return m_logger; }
    const IDaten& getDaten() const { return m_daten; }

private:
    const std::string& m_wert;
    const IIdentifier& m_identifier;
    IErgebnis& m_ergebnis;
    bool m_ohneMeldung;
    const DarstellungsInformation& m_darstellung;
    const IDefdatenSteuernummer* m_defdaten;
    const ValidationLogger& m_logger;
    const IDaten& m_daten;
};

/// What the check of a value has found.
enum FormatErgebnis : int
{
    FORMAT_GUELTIG = 0,
    FORMAT_UNGUELTIG = 1,
    /// An error is reported, yet the value is stored and counts as given.
    FORMAT_TEST_IDNUMMER = 2,
};

/// The form of a field's values. Constant after construction.
class IFormatDefinition
{
public:
    virtual ~IFormatDefinition() = default;

    /// Reports at most one error, the first that its checks find.
    virtual FormatErgebnis validiere(const WertPruefKontext& kontext, const IMetaDataValidierung& meta) const = 0;
    /// An attribute by its IMetaFeld key; the empty value for a key that the format does not know.
    virtual const boost::any& getWert(std::string_view key) const = 0;
    /// Text of the value that stands for an empty field.
    virtual std::string getNullwert(const IMetaDataValidierung& meta, const DarstellungsParameter& parameter) const = 0;
    virtual FormatTyp getFormatTyp() const = 0;
    /// Between the form that people see and the stored form (nachAnzeige: stored to shown).
    virtual std::string konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                    bool nachAnzeige, const IDefdatenSteuernummer* defdaten) const = 0;
    /// -1, 0 or 1, as a sorts before, with or after b.
    virtual int vergleiche(const std::string& a, const std::string& b) const = 0;
};

} // namespace tandorrules_53_0
