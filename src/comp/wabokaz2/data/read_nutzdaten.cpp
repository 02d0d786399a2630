#include "comp/wabokaz2/data/read_nutzdaten.h"

#include "comp/wabokaz2/KazLoggerAdapter.h"
#include "comp/wabokaz2/Progress.h"
#include "comp/wabokaz2/data/KAZErklDaten.h"
#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/data/KazSteuerungsInformation.h"
#include "comp/wabokaz2/log.h"
#include "rules/TandorRulesException.h"
#include "util/result_codes.h"
#include "util/xml/XmlReader.h"

#include <new>

namespace wabo::kaz2
{

namespace iface = plugin2::iface;
using util::xml::XmlResultSet;
using util::xml::XPathTreeNode;

namespace
{

constexpr auto DATENTEIL = "/Tandor[1]/DatenTeil[1]";
constexpr auto NUTZDATENBLOCK = "/Tandor[1]/DatenTeil[1]/Nutzdatenblock";
constexpr auto NUTZDATENHEADER = "NutzdatenHeader";
constexpr auto NUTZDATEN = "Nutzdaten";
constexpr auto ZUSATZ_INFO = "Zusatz/Info";

struct HeaderWert
{
    const char* pfad;
    void (KAZDaten::*setze)(const std::string&);
};

constexpr HeaderWert HEADER_WERTE[] = {
    {"NutzdatenTicket[1]", &KAZDaten::setNutzdatenTicket},
    {"@version", &KAZDaten::setNutzdatenHeaderVersion},
    {"Empfaenger[1]", &KAZDaten::setEmpfaenger},
    {"Empfaenger[1]/@id", &KAZDaten::setEmpfaengerId},
    {"Hersteller[1]/ProduktName[1]", &KAZDaten::setProduktName},
    {"Hersteller[1]/ProduktVersion[1]", &KAZDaten::setProduktVersion},
    {"DatenLieferant[1]", &KAZDaten::setDatenLieferant},
};

XPathTreeNode createAnfrage()
{
    XPathTreeNode header(NUTZDATENHEADER);
    for (const HeaderWert& wert : HEADER_WERTE)
        header.addChild(XPathTreeNode(wert.pfad));
    header.addChild(XPathTreeNode(ZUSATZ_INFO));

    XPathTreeNode block(NUTZDATENBLOCK);
    block.addChild(std::move(header));
    block.addChild(XPathTreeNode(NUTZDATEN));

    XPathTreeNode anfrage;
    anfrage.addChild(std::move(block));
    anfrage.addChild(XPathTreeNode(DATENTEIL));
    return anfrage;
}

/// A value that is missing reads as the empty text.
void readHeader(const XmlResultSet& header, KAZDaten& block)
{
    for (const HeaderWert& wert : HEADER_WERTE)
        (block.*wert.setze)(header.getValue(wert.pfad));
    for (const std::string_view info : header.getSpans(ZUSATZ_INFO))
        block.addZusatzInfo(util::xml::getContent(info, true, true));
}

std::unique_ptr<KAZDaten> createBlock(std::size_t blocknummer, bool declarationCase)
{
    if (declarationCase)
        return std::make_unique<KAZEErklDaten>();
    return std::make_unique<KAZDaten>(std::string(NUTZDATENBLOCK) + "[" + std::to_string(blocknummer) +
                                      "]/Nutzdaten[1]");
}

} // namespace

int readXml(iface::IHostContext* context, std::string_view nutzdaten, std::size_t blocknummer,
            const tandorrules_53_0::IXMLReader& reader, KAZDaten& block, bool declarationCase)
{
    const TraceGuard trace(iface::LOG_ABLAUF, "wabo::kaz2::readXml");
    log(iface::LOG_ABLAUF, "nutzdatenIdx=" + std::to_string(blocknummer));

    KazSteuerungsInformation steuerung;
    KAZDaten aliase("");
    KAZVoskDaten voskDaten;
    KazLoggerAdapter logger(context);
    tandorrules_53_0::XMLReaderKontext kontext{steuerung, block, &aliase, &voskDaten};
    tandorrules_53_0::XMLReaderFehler fehler;
    try
    {
        log(iface::LOG_ABLAUF, "Beginne einlesen XML...");
        reader.read(nutzdaten, kontext, logger, fehler);
        if (declarationCase)
        {
            block.setVoskDaten(voskDaten);
            if (auto* erklaerung = dynamic_cast<KAZEErklDaten*>(&block))
                for (const auto& [feld, kennnummer] : aliase.getWerte())
                    erklaerung->addPrivateKennnummer(feld, kennnummer);
            else
                log(iface::LOG_FEHLER, "Nutzdaten liegen nicht im erwartetem Typ vor.");
        }
        block.setAnhaengeVersion(steuerung.getNutzdatenAnhaengeVersion());
        log(iface::LOG_ABLAUF, "Ende einlesen XML.");
        block.setVersion(steuerung.getNutzdatenVersion());
        block.setArt(steuerung.getNutzdatenArt());
    }
    catch (const tandorrules_53_0::XMLException& e)
    {
        return fail(WABO_IO_PARSE_FEHLER, std::string("XMLException aufgetreten, Nachricht: ") + e.what());
    }
    catch (const std::runtime_error& e)
    {
        return fail(WABO_GLOBAL_UNKNOWN, std::string("Laufzeitfehler aufgetreten, Nachricht: ") + e.what());
    }

    if (fehler.empty())
        return WABO_OK;
    log(iface::LOG_FEHLER,
        "Das Einlesen durch den KAZ-Reader hat " + std::to_string(fehler.size()) + " Fehler geliefert: ");
    for (const auto& [code, text] : fehler)
        log(iface::LOG_FEHLER, "Einlesefehler: Code " + code + "; Text \"" + text + "\"");
    return WABO_IO_PARSE_FEHLER;
}

int readNutzdaten(iface::IHostContext* context, iface::IProcessingRequest& request,
                  const tandorrules_53_0::IXMLReader* reader, bool declarationCase)
{
    static const XPathTreeNode anfrage = createAnfrage();

    const TraceGuard trace(iface::LOG_WARNUNG, "wabo::kaz2::readNutzdaten");
    log(iface::LOG_WARNUNG, "Lese DatenTeil...");
    const XmlResultSet dokument = util::xml::read(request.getXml(), anfrage, "", nullptr, "UTF-8");
    if (dokument.hasError())
        return fail(WABO_IO_PARSE_FEHLER, "Fehler beim Lesen der XML-Daten: " + dokument.getErrorMessage());

    std::string_view datenTeil;
    if (!dokument.getSpan(DATENTEIL, datenTeil))
        return fail(WABO_IO_DATENTEILNOTFOUND, "Keinen DatenTeil in den XML-Daten gefunden");
    request.setDatenTeil(datenTeil);

    const std::vector<XmlResultSet> bloecke = dokument.getSubResultSets(NUTZDATENBLOCK);
    if (bloecke.empty())
        return fail(WABO_IO_PARSE_FEHLER, "Kein Nutzdatenblock in den XML-Daten gefunden");

    Progress progress(iface::PROGRESS_LESEN, bloecke.size(), context);
    auto liste = std::make_unique<KAZNutzdatenListe>();
    for (std::size_t i = 0; i < bloecke.size(); ++i)
    {
        const std::string nummer = std::to_string(i + 1);
        const std::vector<std::string_view> nutzdaten = bloecke[i].getSpans(NUTZDATEN);
        if (nutzdaten.size() > 1)
            return fail(WABO_IO_READER_MEHRFACHE_NUTZDATEN_ELEMENTE,
                        "Mehrere Nutzdaten-Elemente innerhalb des " + nummer + ". Nutzdatenblocks gefunden");

        auto block = createBlock(i + 1, declarationCase);
        try
        {
            readHeader(bloecke[i].getSubResultSet(NUTZDATENHEADER), *block);
        }
        catch (const XmlResultSet::ParseException& e)
        {
            return fail(WABO_IO_PARSE_FEHLER, std::string("Fehler beim Einlesen des XML-Daten: ") + e.what() + e.xpath);
        }

        if (nutzdaten.empty())
            return fail(WABO_IO_PARSE_FEHLER,
                        "Kein Nutzdaten-Element innerhalb des " + nummer + ". Nutzdatenblock gefunden");
        progress.report(i);
        if (!reader)
            return fail(WABO_IO_FEHLER, "Kein KAZ-Reader vorhanden");
        log(iface::LOG_WARNUNG, "Lese mit KAZ-XML Reader");
        if (const int code = readXml(context, nutzdaten[0], i + 1, *reader, *block, declarationCase))
            return code;
        liste->add(std::move(block));
    }
    request.setNutzdaten(std::move(liste));
    progress.reportEnd();
    return WABO_OK;
}

} // namespace wabo::kaz2
