#pragma once

#include "host/INutzdaten.h"
#include "host/IProcessingOptions.h"

#include <memory>
#include <string>
#include <string_view>

namespace wabo::plugin2::iface
{

/// One submission on its way through a service: read, then write, process or print.
class IProcessingRequest
{
public:
    virtual ~IProcessingRequest() = default;

    /// The submission; it must not change while the request lives.
    virtual const std::string& getXml() const = 0;
    virtual IProcessingOptions& getOptions() = 0;

    /// Null until a plug-in has left its data here. Reading again replaces them, but not where it fails.
    virtual INutzdaten* getNutzdaten() = 0;
    virtual void setNutzdaten(std::unique_ptr<INutzdaten> nutzdaten) = 0;

    /// Content of the data part, a view into the submission.
    virtual std::string_view getDatenTeil() const = 0;
    virtual void setDatenTeil(std::string_view datenTeil) = 0;

    /// Takes the data blocks that were written back, a new content for the data part. getXml stays as it is. They have
    /// no prefixes, so their envelope must declare its namespace as the default one.
    virtual void setXml(const std::string& xml) = 0;
};

} // namespace wabo::plugin2::iface
