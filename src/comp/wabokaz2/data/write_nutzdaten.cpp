#include "comp/wabokaz2/data/write_nutzdaten.h"

#include "comp/wabokaz2/KazLoggerAdapter.h"
#include "comp/wabokaz2/Progress.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/meta_values.h"
#include "rules/meta/IXMLWriter.h"
#include "util/result_codes.h"
#include "util/xml/XmlStreamWriter.h"
#include "util/xml/namespaces.h"

namespace wabo::kaz2
{

namespace iface = plugin2::iface;
using tandorrules_53_0::IXMLWriter;
using util::xml::XmlStreamWriter;

namespace
{

const std::string& getEnvelopeNamespace()
{
    static const std::string uri = util::xml::envelopeNamespace();
    return uri;
}

/// Null when the data kind has none.
const IXMLWriter* getXMLWriter(const tandorrules_53_0::IMetaDatenartVZApp& meta)
{
    return getMetaWert<const IXMLWriter*>(meta, meta.KEY_XMLWriter, nullptr);
}

void writeNutzdatenHeader(const KAZDaten& block, XmlStreamWriter& writer)
{
    const std::string& ns = getEnvelopeNamespace();
    writer.startElementNS(ns, "NutzdatenHeader");
    writer.writeAttribute("version", block.getNutzdatenHeaderVersion());
    writer.writeElement(ns, "NutzdatenTicket", block.getNutzdatenTicket());

    writer.startElementNS(ns, "Empfaenger");
    writer.writeAttribute("id", block.getEmpfaengerId());
    writer.writeCharacters(block.getEmpfaenger());
    writer.endElement();

    if (!block.getProduktName().empty() || !block.getProduktVersion().empty())
    {
        writer.startElementNS(ns, "Hersteller");
        writer.writeElementIfNotEmpty(ns, "ProduktName", block.getProduktName());
        writer.writeElementIfNotEmpty(ns, "ProduktVersion", block.getProduktVersion());
        writer.endElement();
    }
    writer.writeElementIfNotEmpty(ns, "DatenLieferant", block.getDatenLieferant());
    if (!block.getZusatzInfos().empty())
    {
        writer.startElementNS(ns, "Zusatz");
        for (const std::string& info : block.getZusatzInfos())
            writer.writeElement(ns, "Info", info);
        writer.endElement();
    }
    writer.endElement();
}

int writeNutzdatenblock(iface::IHostContext* context, const IXMLWriter& xmlWriter, KAZDaten& block, std::string& xml,
                        bool declarationCase)
{
    const std::string& ns = getEnvelopeNamespace();
    XmlStreamWriter writer(xml, "UTF-8", true);
    writer.setDefaultNamespace(ns);
    writer.setDefaultNamespaceWritten(true);
    writer.startElementNS(ns, "Nutzdatenblock");
    writeNutzdatenHeader(block, writer);
    writer.startElementNS(ns, "Nutzdaten");

    KazLoggerAdapter logger(context);
    try
    {
        writer.writeRaw(xmlWriter.write(block, block.getZusatzDaten(),
                                        declarationCase ? &block.getVoskDaten() : nullptr, {}, logger));
    }
    catch (const std::exception& e)
    {
        // The writer also throws for fields that the data kind doesn't know.
        return fail(WABO_GLOBAL_INTERNER_FEHLER, std::string("Fehler beim Erstellen der Nutzdaten: ") + e.what());
    }
    writer.closeAllElements();
    return WABO_OK;
}

} // namespace

int writeNutzdaten(iface::IHostContext* context, const tandorrules_53_0::IMetaDatenartVZApp& meta,
                   KAZNutzdatenListe* liste, std::string& xml, bool declarationCase)
{
    xml.clear();
    if (!liste || liste->getSize() == 0)
        return fail(WABO_GLOBAL_ILLEGAL_STATE,
                    "Inkonsistenter Zustand: Nutzdaten liegen nicht im erwarteten Format vor");

    Progress progress(iface::PROGRESS_SCHREIBEN, liste->getSize(), context);
    const IXMLWriter* writer = getXMLWriter(meta);
    if (!writer)
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "XML-Writer konnte nicht gefunden werden");

    for (std::size_t i = 0; i < liste->getSize(); ++i)
    {
        progress.report(i);
        if (const int code = writeNutzdatenblock(context, *writer, liste->getNutzdatenblock(i), xml, declarationCase))
            return code;
    }
    progress.reportEnd();
    return WABO_OK;
}

} // namespace wabo::kaz2
