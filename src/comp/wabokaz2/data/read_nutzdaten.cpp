#include "comp/wabokaz2/data/read_nutzdaten.h"

#include "comp/wabokaz2/KazLoggerAdapter.h"
#include "comp/wabokaz2/Progress.h"
#include "comp/wabokaz2/data/KAZErklDaten.h"
#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/data/KazSteuerungsInformation.h"
#include "comp/wabokaz2/log.h"
#include "util/result_codes.h"
#include "util/xml/XmlReader.h"

#include <map>

namespace wabo::kaz2
{

namespace iface = plugin2::iface;
using util::xml::XmlResultSet;
using util::xml::XPathTreeNode;

namespace
{

constexpr auto DATENTEIL = "/Tandor[1]/DatenTeil";
constexpr auto NUTZDATENBLOCK = "/Tandor[1]/DatenTeil[1]/Nutzdatenblock";
constexpr auto NUTZDATENHEADER = "NutzdatenHeader";
constexpr auto NUTZDATEN = "Nutzdaten";
constexpr auto ZUSATZ_INFO = "Zusatz/Info";

struct HeaderWert
{
    const char* pfad;
    void (KAZDaten::*set)(const std::string&);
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
        (block.*wert.set)(header.getValue(wert.pfad));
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

/// A data block that is being read.
struct Blocklesung
{
    Blocklesung(std::unique_ptr<KAZDaten> neuerBlock, iface::IHostContext* context)
        : block(std::move(neuerBlock)), logger(context)
    {
    }

    std::unique_ptr<KAZDaten> block;
    KazSteuerungsInformation steuerung;
    KAZDaten aliase{""};
    KAZVoskDaten voskDaten;
    KazLoggerAdapter logger;
    tandorrules_53_0::XMLReaderKontext kontext{steuerung, *block, &aliase, &voskDaten};
    tandorrules_53_0::XMLReaderFehler fehler;
    std::unique_ptr<xercesc::ContentHandler> handler;
};

/// Reads the payloads while the parser goes through the envelope. Which of them count is known at its end.
class Nutzdatenleser : public util::xml::ContentListener
{
public:
    Nutzdatenleser(iface::IHostContext* context, std::size_t groesse, const tandorrules_53_0::IXMLReader* reader,
                   bool declarationCase)
        : m_context(context), m_groesse(groesse), m_reader(reader), m_declarationCase(declarationCase)
    {
    }

    const util::xml::XPath& getPath() const override
    {
        static const util::xml::XPath pfad(std::string(NUTZDATENBLOCK) + "/Nutzdaten[1]");
        return pfad;
    }
    xercesc::ContentHandler& beginContent(const util::xml::XPath& element) override
    {
        Blocklesung& lesung = getLesung(element.getSteps()[BLOCKSTUFE].position);
        lesung.handler = m_reader->createHandler(m_groesse, lesung.kontext, lesung.logger, lesung.fehler);
        return *lesung.handler;
    }

    /// Blocks count from 1.
    Blocklesung& getLesung(std::size_t blocknummer)
    {
        const auto lesung = m_lesungen.find(blocknummer);
        if (lesung != m_lesungen.end())
            return lesung->second;
        return m_lesungen.try_emplace(blocknummer, createBlock(blocknummer, m_declarationCase), m_context)
            .first->second;
    }

private:
    static constexpr std::size_t BLOCKSTUFE = 2; // of the path

    iface::IHostContext* m_context;
    std::size_t m_groesse;
    const tandorrules_53_0::IXMLReader* m_reader;
    bool m_declarationCase;
    std::map<std::size_t, Blocklesung> m_lesungen;
};

/// Gives the block what the payload says beside its values. Answers a result code.
int readXml(std::string_view nutzdaten, std::size_t blocknummer, Blocklesung& lesung, bool declarationCase)
{
    const TraceGuard trace(iface::LOG_ABLAUF, "wabo::kaz2::readXml");
    log(iface::LOG_ABLAUF, "nutzdatenIdx=" + std::to_string(blocknummer));
    log(iface::LOG_ABLAUF, "Beginne einlesen XML...");
    if (nutzdaten.empty())
        return fail(WABO_GLOBAL_UNKNOWN,
                    "Laufzeitfehler aufgetreten, Nachricht: Die uebergebenen Nutzdaten duerfen nicht leer sein");
    KAZDaten& block = *lesung.block;
    if (declarationCase)
    {
        block.setVoskDaten(lesung.voskDaten);
        if (auto* erklaerung = dynamic_cast<KAZEErklDaten*>(&block))
            for (const auto& [feld, kennnummer] : lesung.aliase.getWerte())
                erklaerung->addPrivateKennnummer(feld, kennnummer);
        else
            log(iface::LOG_FEHLER, "Nutzdaten liegen nicht im erwartetem Typ vor.");
    }
    block.setAnhaengeVersion(lesung.steuerung.getNutzdatenAnhaengeVersion());
    log(iface::LOG_ABLAUF, "Ende einlesen XML.");
    block.setVersion(lesung.steuerung.getNutzdatenVersion());
    block.setArt(lesung.steuerung.getNutzdatenArt());

    if (lesung.fehler.empty())
        return WABO_OK;
    log(iface::LOG_FEHLER,
        "Das Einlesen durch den KAZ-Reader hat " + std::to_string(lesung.fehler.size()) + " Fehler geliefert: ");
    for (const auto& [code, text] : lesung.fehler)
        log(iface::LOG_FEHLER, "Einlesefehler: Code " + code + "; Text \"" + text + "\"");
    return WABO_IO_PARSE_FEHLER;
}

} // namespace

int readNutzdaten(iface::IHostContext* context, iface::IProcessingRequest& request,
                  const tandorrules_53_0::IXMLReader* reader, bool declarationCase)
{
    static const XPathTreeNode anfrage = createAnfrage();

    const TraceGuard trace(iface::LOG_WARNUNG, "wabo::kaz2::readNutzdaten");
    log(iface::LOG_WARNUNG, "Lese DatenTeil...");
    const std::string& xml = request.getXml();
    Nutzdatenleser leser(context, xml.size(), reader, declarationCase);
    const XmlResultSet dokument = util::xml::read(xml, anfrage, "", nullptr, "UTF-8", reader ? &leser : nullptr);
    if (dokument.hasError())
        return fail(WABO_IO_PARSE_FEHLER, "Fehler beim Lesen der XML-Daten: " + dokument.getErrorMessage());

    std::string_view datenTeil;
    if (!dokument.getSpan(DATENTEIL, datenTeil))
        return fail(WABO_IO_DATENTEILNOTFOUND, "Keinen DatenTeil in den XML-Daten gefunden");
    if (dokument.getCount(DATENTEIL) > 1)
        return fail(WABO_IO_READER_MEHRFACHE_NUTZDATENBLOCK_ELEMENTE,
                    "Mehrere DatenTeil-Elemente in den XML-Daten gefunden");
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

        Blocklesung& lesung = leser.getLesung(i + 1);
        try
        {
            readHeader(bloecke[i].getSubResultSet(NUTZDATENHEADER), *lesung.block);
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
        if (const int code = readXml(nutzdaten[0], i + 1, lesung, declarationCase))
            return code;
        liste->add(std::move(lesung.block));
    }
    request.setNutzdaten(std::move(liste));
    progress.reportEnd();
    return WABO_OK;
}

} // namespace wabo::kaz2
