#pragma once

#include "host/IPrintDaten.h"
#include "host/print/BaseObject.h"

#include <memory>
#include <string>

// The data of a block, as the engine shows them to the plug-in's classes while it prints.
namespace wabo::print2
{

/// A field that is being printed.
class DataField : public BaseObject
{
public:
    virtual std::string getValue() const = 0;
    /// The field's path, without indices.
    virtual std::string getFeldkennung() const = 0;
    /// Name of the format that chooses the formatter.
    virtual std::string getFeldformat() const = 0;
    virtual std::string getZahlformat() const = 0;
    virtual int getAnzahlNachkommastellen() const = 0;
    virtual std::string getDatumsformat() const = 0;
    virtual std::string getVordefinierterTyp() const = 0;

    virtual bool hasSachbereich() const { return false; }
    virtual std::string getSachbereich() const { return ""; }
    virtual bool hasKennzahl() const { return false; }
    virtual std::string getKennzahl() const { return ""; }
    virtual bool hasVoskMarkierung() const { return false; }
};

/// One property of a data item; the type says which value counts.
struct DataItemProperty
{
    enum Type : int
    {
        TEXT = 1,
        INT = 2,
        UNSIGNED = 3,
    };

    std::string name;
    int type = TEXT;
    std::string text = {};
    int intValue = 0;
    unsigned unsignedValue = 0;
};

class IDataItemPropertyIterator
{
public:
    virtual ~IDataItemPropertyIterator() = default;

    virtual bool hasNext() const = 0;
    virtual void next(DataItemProperty& property) = 0;
};

class AbstractDataItem : public BaseObject
{
public:
    virtual std::string getName() const = 0;
    /// False for a property that the item lacks.
    virtual bool getStringProperty(const std::string& name, std::string& wert) const = 0;
    /// Null when there is none.
    virtual std::unique_ptr<IDataItemPropertyIterator> getPropertyIterator() const = 0;
};

/// A field that knows the data item behind it.
class DataItemDataField : public DataField
{
public:
    virtual BaseIntrusivePtr<AbstractDataItem> getDataItem() const = 0;
};

/// Names of the properties of a data item.
struct DataItemSetWAbOData2
{
    static std::string getPropertyFeldkennung() { return "feldkennung"; }
    static std::string getPropertyKennzahl() { return "kennzahl"; }
    static std::string getPropertyKennzahl_ignoriert() { return "kennzahl_ignoriert"; }
    static std::string getPropertyLfdnr_vordruck() { return "lfdnr_vordruck"; }
    static std::string getPropertyMzi() { return "mzi"; }
    static std::string getPropertySachbereich() { return "sachbereich"; }
    static std::string getPropertySonderdruck() { return "sonderdruck"; }
    static std::string getPropertyUntersachbereich() { return "untersachbereich"; }
    static std::string getPropertyWert() { return "wert"; }
    static std::string getPropertyWertlaenge() { return "wertlaenge"; }
    static std::string getPropertyFormat() { return "format"; }
    static std::string getPropertyAnzahlnachkommastellen() { return "anzahlnachkommastellen"; }
    /// Followed by the level, from 0.
    static std::string getPropertyIndex() { return "index."; }
    static std::string getPropertyFeldformat() { return "feldformat"; }
    static std::string getPropertyReferenzId() { return "referenzId"; }
};

/// The service under which a run keeps the data that it prints.
class DataSetServiceWAbODataImpl : public BaseObject
{
public:
    static std::string getDataSetServiceName() { return "DataSetService"; }

    /// The data given to the render call; may be null.
    virtual plugin2::iface::IPrintDaten* getPrintDaten() const = 0;
    /// The first occurrence of a field by its name; false when the data lack it.
    virtual bool getDataField(const std::string& name, BaseIntrusivePtr<DataField>& feld) const = 0;
};

} // namespace wabo::print2
