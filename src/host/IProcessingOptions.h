#pragma once

#include "host/ISteuerfall.h"

#include <string>

namespace wabo::plugin2::iface
{

/// The transfer header of the submission. process tells who the receiver is; the host writes that into its envelope.
class ITransferHeader
{
public:
    virtual ~ITransferHeader() = default;

    virtual void setEmpfaengerId(const std::string& id) = 0;
    virtual void setEmpfaenger(const std::string& empfaenger) = 0;
};

/// Who sends the submission, and what.
class IHerstellerInfo
{
public:
    virtual ~IHerstellerInfo() = default;

    /// Name of the data kind, without a year: "KRoWErmaessigung". If the plug-in doesn't know it, the sizes of
    /// attachments go unchecked.
    virtual const std::string& getDatenart() const = 0;
    virtual const std::string& getHerstellerId() const = 0;
    virtual const std::string& getTestmerker() const = 0;
};

/// How a request wants to be processed.
class IProcessingOptions
{
public:
    virtual ~IProcessingOptions() = default;

    virtual ITransferHeader& getTransferHeader() = 0;
    virtual const IHerstellerInfo& getHerstellerInfo() const = 0;
    virtual bool istTestfall() const = 0;

    /// Without hints only the error rules run.
    virtual bool istMitHinweisen() const = 0;
    /// Asked only with hints: whether the error rules run beside them.
    virtual bool istMitFehlern() const = 0;

    /// Whether the sender asks to skip the checks of the release date.
    virtual bool istOhneFreigabedatum() const = 0;
    /// Whether only privileged producers may skip them.
    virtual bool istFreigabedatumGeschuetzt() const = 0;

    virtual const ISteuerfall& getSteuerfall() const = 0;
    /// Whether process refuses a submission whose PDF can't be written.
    virtual bool istDruckGewuenscht() const = 0;
    /// A preview is marked as one on every page.
    virtual bool istVorschau() const = 0;
    /// Stands at the foot of every page, which has room for some 150 characters; mostly empty.
    virtual const std::string& getFusstext() const = 0;
    virtual const std::string& getPdfDateiname() const = 0;
    /// The ticket is then only a label, and no file of that name is made.
    virtual bool istOhneDatei() const = 0;
};

} // namespace wabo::plugin2::iface
