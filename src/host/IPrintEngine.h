#pragma once

#include <map>
#include <string>

namespace wabo::print2
{
class ObjectFactory;
}

namespace wabo::plugin2::iface
{

class IPrintDaten;
class IProcessingRequest;

/// Renders a Druckvorlage with the data of one block.
class IPrintEngine
{
public:
    virtual ~IPrintEngine() = default;

    /// Answers a result code. Exceptions of the plug-in's classes, which the factory makes, pass through. The data,
    /// the factory and what it makes live only as long as the call. The last two arguments are always null and false.
    virtual int renderPdf(IProcessingRequest* request, IPrintDaten* daten, print2::ObjectFactory& factory,
                          const std::map<std::string, std::string>& processingInformation,
                          const std::string& druckvorlage, bool multipleBlocks, void* unused, bool flag) = 0;
};

} // namespace wabo::plugin2::iface
