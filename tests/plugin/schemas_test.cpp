#include "hostsim/schemas.h"
#include "tests/applications/applications.h"
#include "tests/plugin/support.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <xercesc/framework/MemBufInputSource.hpp>
#include <xercesc/sax2/DefaultHandler.hpp>
#include <xercesc/sax2/SAX2XMLReader.hpp>
#include <xercesc/sax2/XMLReaderFactory.hpp>
#include <xercesc/util/XMLUni.hpp>
#include <xercesc/validators/common/Grammar.hpp>

namespace hostsim
{

namespace
{

std::string toText(const XMLCh* zeichen)
{
    char* text = xercesc::XMLString::transcode(zeichen);
    const std::string kopie = text;
    xercesc::XMLString::release(&text);
    return kopie;
}

/// Judges documents by the schemas of a year, as any XML tool does.
class Schemapruefung : xercesc::DefaultHandler
{
public:
    explicit Schemapruefung(const std::string& jahr)
        : m_schemas(readSchemas(jahr)), m_parser(xercesc::XMLReaderFactory::createXMLReader())
    {
        using xercesc::XMLUni;
        for (const XMLCh* feature : {XMLUni::fgSAX2CoreValidation, XMLUni::fgXercesSchema,
                                     XMLUni::fgXercesSchemaFullChecking, XMLUni::fgXercesUseCachedGrammarInParse})
            m_parser->setFeature(feature, true);
        m_parser->setErrorHandler(this);
        m_parser->setEntityResolver(this);
        const std::unique_ptr<xercesc::InputSource> hauptschema(
            makeSource("tandor11_KRoWErmaessigung_" + jahr + "_extern.xsd"));
        if (!m_parser->loadGrammar(*hauptschema, xercesc::Grammar::SchemaGrammarType, true) || !m_fehler.empty())
            throw std::runtime_error("the schemas are wrong: " + m_fehler);
    }

    /// The first error; the empty text for a valid document.
    std::string pruefe(const std::string& xml)
    {
        m_fehler.clear();
        m_parser->parse(xercesc::MemBufInputSource(reinterpret_cast<const XMLByte*>(xml.data()), xml.size(), "xml"));
        return m_fehler;
    }

private:
    xercesc::InputSource* makeSource(const std::string& name) const
    {
        const std::string& text = m_schemas.at(name);
        return new xercesc::MemBufInputSource(reinterpret_cast<const XMLByte*>(text.data()), text.size(), name.c_str());
    }
    xercesc::InputSource* resolveEntity(const XMLCh*, const XMLCh* systemId) override
    {
        const std::string name = toText(systemId);
        return makeSource(name.substr(name.rfind('/') + 1));
    }
    void error(const xercesc::SAXParseException& fehler) override
    {
        if (m_fehler.empty())
            m_fehler = toText(fehler.getMessage());
    }
    void fatalError(const xercesc::SAXParseException& fehler) override { error(fehler); }

    const std::map<std::string, std::string> m_schemas;
    const std::unique_ptr<xercesc::SAX2XMLReader> m_parser;
    std::string m_fehler;
};

} // namespace

TEST(Schemas, AcceptWhatTheFormalCheckAccepts)
{
    const auto istFormal = [](const Befund& befund) { return befund.istFehler && !befund.regelPfad.starts_with('/'); };
    const std::pair<const char*, const char*> falsche[] = {
        {"<AnredeId>2<", "<AnredeId>3<"},
        {"<Werbungskosten>",
         "<Werbungskosten><PersonTyp>1</PersonTyp></Werbungskosten><Werbungskosten>"}, // a third one
        {"<PersonTyp>1</PersonTyp>", ""},
        {"<Dateityp>application/pdf</Dateityp>", ""},
        {"<Anhang>", "<Anhang><Dateigroesse>1</Dateigroesse>"},
    };
    for (const auto& [jahr, version] : JAHRE)
    {
        setStichtag(jahr);
        Schemapruefung schemas(jahr);
        EXPECT_EQ(schemas.pruefe(readSample(jahr)), "");
        for (const auto& [richtig, falsch] : falsche)
            EXPECT_NE(schemas.pruefe(replace(readSample(jahr), richtig, falsch)), "") << falsch;

        int geprueft = 0;
        for (std::uint32_t seed = 1; seed <= 200; ++seed)
        {
            Lauf lauf(applications::makeRandom(std::stoi(jahr), seed), jahr);
            const int code = lauf.process();
            if ((code != WABO_OK && code != WABO_GLOBAL_PRUEF_FEHLER) ||
                std::any_of(lauf.result.befunde.begin(), lauf.result.befunde.end(), istFormal))
                continue;
            ASSERT_EQ(lauf.service->writeNutzdaten(&lauf.request), WABO_OK);
            EXPECT_EQ(
                schemas.pruefe("<Tandor xmlns=\"http://www.tandor.example/tandorxml/schema/v11\"><TransferHeader/>"
                               "<DatenTeil>" +
                               lauf.request.geschrieben + "</DatenTeil></Tandor>"),
                "")
                << jahr << ", seed " << seed;
            ++geprueft;
        }
        EXPECT_GT(geprueft, 50);
    }
}

TEST(Schemas, TakeTheAttributesThatTheReaderTakes)
{
    const std::pair<const char*, const char*> cases[] = {
        {"<Antragsteller>", "<Antragsteller alias=\"a\" referenzId=\"b\">"},
        {"<Antragsteller>", "<Antragsteller version=\"1\">"},
        {"<Vorname>", "<Vorname alias=\"a\" referenzId=\"b\">"},
        {"<Anhang>", "<Anhang alias=\"a\">"},
        {" version=\"2026\"", ""},
        {" version=\"3\"", ""},
        {" version=\"3\"", " version=\"3\" alias=\"a\""},
    };
    Schemapruefung schemas("2026");
    for (const auto& [von, nach] : cases)
    {
        Lauf lauf(replace(readSample("2026"), von, nach), "2026");
        const bool gelesen = lauf.service->readNutzdaten(&lauf.request) == WABO_OK;
        EXPECT_EQ(schemas.pruefe(lauf.request.getXml()) == "", gelesen) << von << " -> " << nach;
    }
}

TEST(Schemas, ExplainFieldsAndValues)
{
    const std::pair<const char*, const char*> cases[] = {
        {"value=\"1\"", "Herr<"},
        {"name=\"OrdNrArt\"", "S: mit Steuernummer, O: Neuaufnahme ohne Steuernummer<"},
        {"name=\"PersonTyp\"", "Person, um die es geht<"},
        {"name=\"Jahresbetrag\"", "Steuerfreier Jahresbetrag<"},
        {"name=\"JahresbetragVorjahr\"", "Wie im Jahr 2024 (ja: 1)<"},
        {"name=\"EigenerHausstand\"", "Eigener Hausstand am Lebensmittelpunkt (ja: 1, nein: 2)<"},
        {"name=\"HaushaltZugVon\"", "Kind lebt im Haushalt ab (JJJJMM)<"},
        {"name=\"Ende\"", "Voraussichtliches Ende (TTMM)<"},
        {"name=\"PrivKfzBetrag\"", "Kilometersatz für das Auto in Euro (mit zwei Nachkommastellen"},
        {"name=\"PrivKfzKm\"", "Mit dem eigenen Auto gefahrene Strecke in km (ganze Zahl)<"},
        {"name=\"Stnr\"", "Steuernummer (13 Ziffern)<"},
        {"name=\"VerbandBeitrag\"", "Beitrag in Euro (ohne Cent)<"},
        {"name=\"Ort\"", "Ort (höchstens 72 Zeichen)<"},
        {"name=\"Dateiinhalt\"", "Inhalt in Base64<"},
        {"name=\"StaatId\"", "Staat (Name aus der Auswahlliste, zum Beispiel Frankreich)<"},
        {"name=\"Kinder\"", "Angaben zum Kind<"},
        {"name=\"Werbungskosten\"", "Werbungskosten<"},
        {"name=\"Bundesfinanzamtsnummer\"", "Nummer des Finanzamts (ergänzt das System"},
    };
    const auto schemas = readSchemas("2025");
    const std::string schema = schemas.at("KRoWErmaessigung-2025.xsd") + schemas.at("Anhaenge-simple-3.xsd");
    const std::string anfang = "<xs:documentation>";
    for (const auto& [attribut, text] : cases)
    {
        const std::size_t stelle = schema.find(anfang, schema.find(attribut)) + anfang.size();
        EXPECT_EQ(schema.substr(stelle, std::string(text).size()), text) << attribut;
    }
}

TEST(Schemas, HaveTheSameLineEndsAndIndentation)
{
    for (const auto& [name, text] : readSchemas("2025"))
        EXPECT_EQ(text.find_first_of("\r\t"), std::string::npos) << name;
}

} // namespace hostsim
