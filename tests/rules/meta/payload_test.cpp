#include "rules/TandorRulesException.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/LoggerImpl.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/meta/YXMLReader.h"
#include "rules/meta/YXMLWriter.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <ctime>

namespace tandorrules_53_0
{

namespace
{

class Steuerung : public ISteuerungsInformation
{
public:
    std::string getNutzdatenArt() const override { return art; }
    std::string getNutzdatenVersion() const override { return version; }
    void setNutzdatenArt(const std::string& text) override { art = text; }
    void setNutzdatenVersion(const std::string& text) override { version = text; }
    const std::string& getNutzdatenAnhaengeVersion() const override { return anhaengeVersion; }
    void setNutzdatenAnhaengeVersion(const std::string& text) override { anhaengeVersion = text; }

    std::string art = "-";
    std::string version = "-";
    std::string anhaengeVersion;
};

/// What a read hands on: "path[indices]=value" of each value, and the codes of the errors.
struct Gelesen
{
    explicit Gelesen(const std::string& nutzdaten, const YXMLReaderOptionen& optionen = {})
    {
        LoggerImpl logger;
        XMLReaderFehler liste;
        XMLReaderKontext kontext{steuerung, daten, &alias, nullptr};
        YXMLReader(optionen).read(nutzdaten, kontext, logger, liste);
        for (const auto& [code, text] : liste)
            fehler += code + " ";
    }

    static std::string werteVon(const IDaten& daten)
    {
        std::string werte;
        for (const auto i = daten.createIterator(); i->hasNext(); i->next())
        {
            werte += i->getIdentifier()->getName();
            for (const int index : i->getIdentifier()->getIndices())
                werte += "." + std::to_string(index);
            werte += "=" + i->getWert() + " ";
        }
        return werte;
    }

    Steuerung steuerung;
    DatenImpl daten;
    DatenImpl alias;
    std::string fehler;
};

} // namespace

TEST(YXMLReader, StoresEachLeafUnderItsPathAndOccurrences)
{
    const std::pair<const char*, const char*> cases[] = {
        {"<G><L>a</L><L/></G><G><L> b </L></G>", "/G/L.1.1=a /G/L.1.2= /G/L.2.1= b  "},
        {"<P><G><L>1</L></G><G><L>2</L></G></P><P><G><L>3</L></G></P>",
         "/P/G/L.1.1.1=1 /P/G/L.1.2.1=2 /P/G/L.2.1.1=3 "},
        {"<p:L xmlns:p='urn:x'>&lt;ä<![CDATA[&]]>&#x1F600;</p:L><L/>", "/L.1=<ä&😀 /L.2= "},
        {"<L>a<!--b-->ä<?c d?>e</L>", "/L.1=aäe "},
        {"\uFEFF<Nutzdaten> <L>ä</L>\t</Nutzdaten>\n<G> <L/>\r\n</G>", "/G/L.1.1= /L.1=ä "},
        {"<G>\u00A0<L>\u00A0</L>\u2009&#160;<L/></G>", "/G/L.1.1=\u00A0 /G/L.1.2= "},
        {"<L><Nutzdaten>1</Nutzdaten>2</L>", "/L.1=12 "},
        {"", ""},
        {" ", ""},
    };
    for (const auto& [inhalt, werte] : cases)
    {
        const Gelesen gelesen("<KRoWErmaessigung version='2026'>" + std::string(inhalt) + "</KRoWErmaessigung>");
        EXPECT_EQ(Gelesen::werteVon(gelesen.daten), werte) << inhalt;
        EXPECT_EQ(gelesen.fehler, "") << inhalt;
        EXPECT_EQ(gelesen.steuerung.art + gelesen.steuerung.version, "KRoWErmaessigung2026");
    }
}

TEST(YXMLReader, ReportsMissingVersionsAndForeignAttributes)
{
    const std::string xsi = " xmlns:xsi='http://www.w3.org/2001/XMLSchema-instance' xsi:schemaLocation='a b'";
    const std::pair<std::string, const char*> cases[] = {
        {"<K/>", "VersionNotSet "},
        {"<K version=''/>", "VersionNotSet "},
        {"<K version='1' art='A' voskId='1' verifikationsId='2'" + xsi + "/>", ""},
        {"<K version='1' b='1' c='2'/>", "InvalidAttributesPresent "},
        {"<K version='1'><L alias='a' referenzId='b'/></K>", ""},
        {"<K version='1'><G><L alias='a' b='2'/></G><L a='1'/></K>",
         "InvalidAttributesPresent InvalidAttributesPresent "},
        {"<K version='1'><L" + xsi + "/></K>", "InvalidAttributesPresent "},
        {"<K version='1'/><Anhaenge/>", "AnhaengeVersionNotSet "},
        {"<K version='1'/><Anhaenge version='3' a='1'/>", "InvalidAttributesPresent "},
    };
    for (const auto& [nutzdaten, fehler] : cases)
        EXPECT_EQ(Gelesen(nutzdaten).fehler, fehler) << nutzdaten;
}

TEST(YXMLReader, AddsALevelAboveAttachmentsFromVersion2On)
{
    const auto lies = [](const std::string& attribute) {
        const std::string inhalt = "<Anhang/><Anhang><Name>x</Name></Anhang>";
        return Gelesen::werteVon(
            Gelesen("<K version='1'/><Anhaenge " + attribute + ">" + inhalt + "</Anhaenge>").daten);
    };
    EXPECT_EQ(lies("version='1'"), "/Anhaenge/Anhang.1.1= /Anhaenge/Anhang/Name.1.2.1=x ");
    EXPECT_EQ(lies("version='3'"), "/Anhaenge/Anhaenge/Anhang.1.1.1= /Anhaenge/Anhaenge/Anhang/Name.1.1.2.1=x ");
    EXPECT_EQ(lies("version='3' a='1'"), lies("version='1'"));
}

TEST(YXMLReader, KeepsAliasesOfValuesApart)
{
    const Gelesen gelesen("<K version='1'><G alias='g'><L alias='l'>1</L><M>2</M></G></K>");
    EXPECT_EQ(Gelesen::werteVon(gelesen.alias), "/G/L.1.1=l ");
}

TEST(YXMLReader, RefusesWhatIsBrokenOrHasTooManyPaths)
{
    EXPECT_THROW(Gelesen(""), std::runtime_error);
    std::string pfade; // of few names: the parser refuses many by itself
    for (int i = 0; i < 60; ++i)
    {
        pfade += "<a" + std::to_string(i) + ">";
        for (int j = 0; j < 60; ++j)
            pfade += "<b" + std::to_string(j) + "/>";
        pfade += "</a" + std::to_string(i) + ">";
    }
    for (const std::string& nutzdaten :
         std::vector<std::string>{"<K version='1'>" + pfade + "</K>", "<K version='1'><L></K>", "<K",
                                  "<?xml version='1.0'?><K version='1'/>", "<Anhaenge version='3'/><K version='1'/>",
                                  "<!DOCTYPE K [<!ENTITY e 'x'>]><K version='1'>&e;</K>", "<K>\xFF</K>"})
        try
        {
            const Gelesen gelesen(nutzdaten);
            ADD_FAILURE() << nutzdaten.substr(0, 100);
        }
        catch (const XMLException& e)
        {
            EXPECT_TRUE(std::string_view(e.what()).starts_with("Fehler beim Parsen des yXMLs: ")) << e.what();
        }
}

TEST(YXMLReader, RefusesTextsThatBelongToNoField)
{
    for (const char* nutzdaten : {
             "1<K version='1'/>",
             "<K version='1'>1</K>",
             "<K version='1'>ä<G/></K>",
             "<K version='1'><G><L>ä</L> 1 <M/></G></K>",
             "<K version='1'><G><L/><!--1-->ä</G></K>",
             "<K version='1'><L>1<Nutzdaten/>2</L></K>",
         })
        try
        {
            const Gelesen gelesen(nutzdaten);
            ADD_FAILURE() << nutzdaten;
        }
        catch (const XMLException& e)
        {
            EXPECT_STREQ(e.what(), "Fehler beim Parsen des yXMLs: Der Text davor gehoert zu keinem Feld") << nutzdaten;
        }
}

// A look at all siblings for each element takes many seconds.
TEST(YXMLReader, FindsOneOfManySiblingsAtOnce)
{
    std::string elemente;
    for (int i = 0; i < 50000; ++i)
        elemente += "<" + std::string(400, 'a') + std::to_string(std::min(i, 750)) + "/>";
    const std::clock_t anfang = std::clock();
    const Gelesen gelesen("<K version='1'>" + elemente + "</K>");
    EXPECT_LT(std::clock() - anfang, 2 * CLOCKS_PER_SEC);
}

TEST(YXMLReader, TakesTheRootElementAsFirstLevelWhenAsked)
{
    const YXMLReaderOptionen optionen{
        .rootElementName = "Art", .rootGroupLevelAsRoot = true, .rootGroupName = "Gruppe", .wrapInNutzdaten = false};
    const Gelesen gelesen("<?xml version='1.0'?><K version='1'><L>x</L></K>", optionen);
    EXPECT_EQ(Gelesen::werteVon(gelesen.daten), "/Gruppe/L.1.1=x ");
    EXPECT_EQ(gelesen.steuerung.art, "Art");
}

namespace
{

constexpr StringParameter text{.maxLaenge = 10};
constexpr ContainerSatz CONTAINER[] = {
    {"/B", 9}, {"/B/Z"}, {"/B/Y", 9}, {"/A"}, {"/Anhaenge"}, {"/Anhaenge/Anhaenge"}, {"/Anhaenge/Anhaenge/Anhang", 9}};
constexpr FeldSatz FELDER[] = {
    {"F", &text, "", {}, "/B/Z/F"},
    {"G", &text, "", {}, "/B/Y/G"},
    {"H", &text, "", {}, "/B/H"},
    {"E", &text, "", {}, "/B/E"},
    {"T", &text, "", {.transient = true}, "/B/T"},
    {"D", &text, "", {}, "/A/D"},
    {"Name", &text, "", {}, "/Anhaenge/Anhaenge/Anhang/Name"},
};

std::string write(const std::vector<std::pair<RtExternalIdentifier, std::string>>& werte)
{
    static const MetaDatenartVZApp modell({.vz = 2026,
                                           .appVersion = "26",
                                           .version = "1",
                                           .datenart = "K",
                                           .anwendung = "wabo",
                                           .regelVersion = "1",
                                           .yXMLSchemaSpecificationVersion = "2.0",
                                           .dvlNamespace = "urn:k",
                                           .anhaengeVersion = "3",
                                           .anhaengeNamespace = "urn:a"},
                                          CONTAINER, FELDER);
    DatenImpl daten;
    for (const auto& [identifier, wert] : werte)
        daten.addWert(identifier, wert);
    LoggerImpl logger;
    return YXMLWriter(modell).write(daten, {}, nullptr, {}, logger);
}

} // namespace

TEST(YXMLWriter, WritesInTheOrderOfTheDataKind)
{
    EXPECT_EQ(write({}), R"(<K xmlns="urn:k" version="26"></K>)");
    EXPECT_EQ(write({{{"/A/D", {1, 1}}, "a<b&\"c\"'\r\n"},
                     {{"/B/E", {1, 1}}, ""},
                     {{"/B/H", {1, 1}}, "h"},
                     {{"/B/T", {1, 1}}, "never written"},
                     {{"/B/Y", {1, 1}}, " "},
                     {{"/B/Y/G", {1, 2, 1}}, "2"},
                     {{"/B/Y/G", {1, 1, 1}}, "1"},
                     {{"/B/Z/F", {1, 1, 1}}, "f"},
                     {{"/B/H", {2, 1}}, "zweites B"},
                     {{"/Anhaenge/Anhaenge/Anhang/Name", {1, 1, 1, 1}}, "n"},
                     {{"/Anhaenge/Anhaenge/Anhang/Name", {2, 1, 1, 1}}, "m"}}),
              R"(<K xmlns="urn:k" version="26"><B><H>h</H><E></E><Z><F>f</F></Z><Y><G>1</G></Y><Y><G>2</G></Y></B>)"
              R"(<B><H>zweites B</H></B><A><D>a&lt;b&amp;&quot;c&quot;&apos;&#13;)"
              "\n"
              R"(</D></A></K><Anhaenge xmlns="urn:a" version="3"><Anhang><Name>n</Name></Anhang></Anhaenge>)"
              R"(<Anhaenge xmlns="urn:a" version="3"><Anhang><Name>m</Name></Anhang></Anhaenge>)");
}

TEST(YXMLWriter, RefusesUnknownFieldsAndGaps)
{
    const std::pair<RtExternalIdentifier, const char*> cases[] = {
        {{"/B/X", {1, 1}}, "The field identifier '/B/X' is not modelled in the meta data."},
        {{"/B/Y", {1, 1}}, "The field identifier '/B/Y' is not modelled in the meta data."},
        {{"/B/H", {2, 1}}, "The given data contains gaps (see /B)."},
        {{"/B/Y/G", {1, 2, 1}}, "The given data contains gaps (see /B/Y)."},
    };
    for (const auto& [identifier, meldung] : cases)
        try
        {
            ADD_FAILURE() << write({{identifier, "x"}});
        }
        catch (const std::invalid_argument& e)
        {
            EXPECT_STREQ(e.what(), meldung);
        }
}

} // namespace tandorrules_53_0
