#pragma once

#include "rules/IMetaEntity.h"

#include <boost/date_time/posix_time/ptime.hpp>
#include <cstdint>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace tandorrules_53_0
{

class IFormatDefinition;
class ZeichenBaum;

/// What the formal check and the rules ask of a data kind. Paths begin with "/", unique names don't. A name that must
/// exist and doesn't ends in std::invalid_argument.
class IMetaDataValidierung
{
public:
    /// Code points [first, last], both permitted.
    using Zeichenbereich = std::pair<std::uint32_t, std::uint32_t>;
    using Zeichenbereiche = std::pair<const Zeichenbereich*, const Zeichenbereich*>;

    virtual ~IMetaDataValidierung() = default;

    virtual void setZulaessigeBereiche(const Zeichenbereich* anfang, const Zeichenbereich* ende) = 0;
    virtual void setZulaessigeZeichen(ZeichenBaum&& zeichen) = 0;
    virtual Zeichenbereiche getZulaessigeBereiche() const = 0;
    virtual const ZeichenBaum& getZulaessigeZeichen() const = 0;

    virtual const std::vector<std::string>& getUsbIndexFelder() const = 0;
    virtual const boost::posix_time::ptime& getModellDatum() const = 0;
    virtual std::string getAnwendung() const = 0;
    virtual std::string getDatenart() const = 0;
    virtual bool istVZbasiert() const = 0;
    virtual std::string getVZ() const = 0;
    virtual std::string getAppVersion() const = 0;
    virtual std::string getVersion() const = 0;
    virtual char getDezimalTrenner() const = 0;
    virtual std::uint32_t getVZJahr() const = 0;
    virtual bool istHModell() const = 0;
    virtual bool istLegalCharCheckDeaktiviert() const = 0;

    virtual std::string getPfadName(const std::string& uniqueName) const = 0;
    virtual std::string getUniqueName(const std::string& pfad) const = 0;
    virtual bool istFeldDefiniert(const std::string& pfad) const = 0;
    virtual bool istContainerDefiniert(const std::string& pfad) const = 0;
    virtual bool istUniqueNameDefiniert(const std::string& uniqueName) const = 0;

    virtual std::vector<std::int32_t> getMaxIndicesFeld(const IMetaFeld* feld) const = 0;
    virtual std::vector<std::int32_t> getMaxIndices(const std::string& uniqueName) const = 0;
    virtual std::vector<std::int32_t> getMaxIndicesContainer(const std::string& pfad) const = 0;
    virtual std::int32_t getMaxUsb(const std::string& uniqueNameOderPfad) const = 0;
    virtual std::int32_t getMaxZeile(const std::string& uniqueName) const = 0;

    /// The field's position among those of the year, in spite of the function's name.
    virtual int getValidierung(const std::string& uniqueName) const = 0;
    virtual const std::vector<const IMetaFeld*>* getIndexFields(const std::string& pfad) const = 0;
    virtual bool istIndexField(const std::string& uniqueName) const = 0;
    virtual bool hatIndexFields() const = 0;

    virtual const IMetaFeld* getMetaFeld(const std::string& pfad) const = 0;
    virtual bool istExplizitPflicht(const std::string& pfad) const = 0;
    virtual std::string getPflichtfeldFehlertext(const std::string& pfad) const = 0;
    /// Null for an unknown name.
    virtual const IFormatDefinition* getFormatDefinition(const std::string& uniqueName) const = 0;

    virtual std::set<std::string> getKindElemente(const std::string& pfad) const = 0;
    virtual std::set<std::string> getContainerListe(const std::string& pfad) const = 0;
    virtual std::set<std::string> getFelderListe(const std::string& pfad) const = 0;
};

} // namespace tandorrules_53_0
