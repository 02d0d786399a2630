#pragma once

#include "host/IPrintEngine.h"
#include "printengine/Seitenbeschreibung.h"

#include <string>

namespace printengine
{

/// A print engine for hosts that have none: what the Druckvorlage makes of the data becomes a PDF. It keeps the
/// last description, so one engine does for many printouts.
class PrintEngine : public wabo::plugin2::iface::IPrintEngine
{
public:
    int renderPdf(wabo::plugin2::iface::IProcessingRequest* request, wabo::plugin2::iface::IPrintDaten* daten,
                  wabo::print2::ObjectFactory& factory, const std::map<std::string, std::string>& processingInformation,
                  const std::string& druckvorlage, bool multipleBlocks, void* unused, bool flag) override;

    /// The last one, also when no file was asked for.
    const std::string& getPdf() const { return m_pdf; }

private:
    std::string m_druckvorlage;
    Seitenbeschreibung m_beschreibung;
    std::string m_pdf;
};

} // namespace printengine
