#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace wabo::plugin2::iface
{

class IDefdatenProvider;
class INutzdatenblock;
class IProcessingOptions;

/// The address of one field value, as the print engine sees it.
class IPrintIdentifier
{
public:
    virtual const std::string& getName() const = 0;
    virtual const std::vector<std::int32_t>& getIndices() const = 0;
    virtual std::int32_t getRootIndex() const = 0;
    virtual const std::string& getLieferungIndex() const = 0;

protected:
    ~IPrintIdentifier() = default;
};

/// Walks the field values of a data block; a new iterator stands on the first one.
class IPrintDatenIterator
{
public:
    virtual ~IPrintDatenIterator() = default;

    virtual bool hasNext() const = 0;
    virtual void next() = 0;
    virtual const IPrintIdentifier* getPrintIdentifier() const = 0;
    virtual const std::string& getWert() const = 0;
};

/// All that the print engine may ask about one data block. A value is found only by an identifier that an iterator of
/// the same object has given out. Nothing here changes the block.
class IPrintDaten
{
public:
    virtual ~IPrintDaten() = default;

    virtual std::string getWert(const IPrintIdentifier* id) const = 0;
    virtual std::unique_ptr<IPrintDatenIterator> createIterator() const = 0;
    /// Path with occurrences, from the envelope: "/Tandor[1]/DatenTeil[1]/…/Kinder[2]/AllgAngaben[1]/Vorname[1]".
    virtual std::string getPfad(const IPrintIdentifier* id) const = 0;
    virtual std::string getSbKz(const IPrintIdentifier* id) const = 0;
    virtual std::string getFeldtyp(const IPrintIdentifier* id) const = 0;
    virtual std::string getSbKzEintrag(const IPrintIdentifier* id) const = 0;
    /// What people read for a value: the text of an enumeration's key, or the value itself.
    virtual std::string getOberflaechenwert(const std::string& feldname, const std::string& wert) const = 0;
    virtual std::string getSonderdruck(const IPrintIdentifier* id) const = 0;
    virtual std::string getFormat(const IPrintIdentifier* id) const = 0;
    /// -1 for a field that holds no number, 0 for whole numbers and for an unknown field.
    virtual int getNachkommastellen(const IPrintIdentifier* id) const = 0;
    virtual std::string getVoskWert(const IPrintIdentifier* id) const = 0;
    virtual bool istMerkmalA() const = 0;
    virtual bool istMerkmalB() const = 0;
    /// Whether field names are paths.
    virtual bool istQ77DV() const = 0;
    virtual bool hatVoskDaten() const = 0;
    virtual const IProcessingOptions* getDruckParameter() const = 0;
    virtual const IDefdatenProvider* getDruckKontext() const = 0;
    virtual INutzdatenblock* getNutzdatenblock() const = 0;
    /// Leads to the first occurrence of a field; false, and no new iterator, when the block lacks it.
    virtual bool getFeldwert(const std::string& name, std::shared_ptr<IPrintDatenIterator>& iterator) const = 0;
    virtual bool istFeldVorhanden(const std::string& name) const = 0;
    /// False for an unknown name; the path then stays as it is.
    virtual bool getFeldPfad(const std::string& name, std::string& pfad) const = 0;
    /// The block's place in the submission, from 0, and the number of blocks there.
    virtual unsigned getIndex() const = 0;
    virtual unsigned getAnzahl() const = 0;
    /// The path of the PDF, with "\" between folders.
    virtual std::string getAusgabedatei() const = 0;
    virtual void setSbKzUnterdrueckt(bool unterdrueckt) = 0;
    /// The value of a field's first occurrence; throws a PrintException for an unknown name.
    virtual std::string getEindeutigenWert(const std::string& name) const = 0;
};

} // namespace wabo::plugin2::iface
