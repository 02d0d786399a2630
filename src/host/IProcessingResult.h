#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace wabo::plugin2::iface
{

/// Names and values of the key fields that tell one occurrence of a group from the others. "PersonTyp" is "1" for the
/// applicant and "2" for the spouse.
using IndexFelder = std::vector<std::pair<std::string, std::string>>;

/// One finding as the host shows it. What is not set stays empty.
///
/// Its place is a path with occurrences, which begins below <KRoWErmaessigung>: "/Kinder[2]/AllgAngaben[1]/Vorname[1]".
/// That of an attachment has the root twice: "/Anhaenge[1]/Anhaenge[1]/Anhang[1]/Dateityp[1]". An element that the form
/// doesn't have gets 0 for every occurrence, and the path of a group without fields begins at the envelope, with
/// "/Tandor[1]". "Dateigroesse" stands for the content of an attachment, from which the plug-in computes it.
class IResultEntry
{
public:
    virtual ~IResultEntry() = default;

    virtual void setNutzdatenTicket(const std::string& ticket) = 0;
    /// The path.
    virtual void setFeldname(const std::string& feldname) = 0;
    /// The field's own occurrence, and that of its form section.
    virtual void setLetzterIndex(const std::string& index) = 0;
    virtual void setErsterIndex(const std::string& index) = 0;
    virtual void setVordruckZeilennummer(const std::string& zeile) = 0;
    virtual void setIndexFelder(const IndexFelder& felder) = 0;
    virtual void setRootIndex(const std::string& index) = 0;
    virtual void setPrivateKennnummer(const std::string& kennnummer) = 0;
    /// "formalePruefung" for a formal error, whose id is its key.
    virtual void setRegelPfad(const std::string& pfad) = 0;
    virtual void setRegelId(const std::string& id) = 0;
    /// Names fields as "$path$", with paths from the envelope; the host puts its own names there. A group stands
    /// without the dollar signs.
    virtual void setMeldung(const std::string& meldung) = 0;
};

/// Collects what the processing of a request finds.
class IProcessingResult
{
public:
    virtual ~IProcessingResult() = default;

    /// Never null.
    virtual std::unique_ptr<IResultEntry> createEntry() = 0;
    /// The entry is one of createEntry's and lives as long as the call.
    virtual void addFehler(const IResultEntry& entry) = 0;
    virtual void addHinweis(const IResultEntry& entry) = 0;

    /// A data block that fails as a whole.
    virtual void addBlockFehler(const std::string& ticket, int fehlernummer) = 0;
    /// The filing reference of a new registration.
    virtual void addOrdnungsbegriff(const std::string& ordnungsbegriff, const std::string& ticket) = 0;
};

} // namespace wabo::plugin2::iface
