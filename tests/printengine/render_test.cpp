#include "printengine/render.h"

#include "host/print/components.h"

#include <boost/algorithm/string/replace.hpp>
#include <gtest/gtest.h>

using namespace wabo::print2;
using namespace wabo::plugin2::iface;

namespace
{

const std::string BESCHREIBUNG = R"(<?xml version="1.0" encoding="UTF-8"?>
<waboprint>
  <konfigurationen><konfiguration>
    <komponente name="Renderer"><variable varname="benutzeKomponenten" varstringwert="Helfer"/></komponente>
    <komponente name="Helfer" klassenname="Gartenhelfer"/>
  </konfiguration></konfigurationen>
  <fixierungen>
    <globalevariablen>
      <variable varname="k_gruss" varstringwert="Hallo ${k_wer}, Seite \${haru.seitennummer}"/>
      <variable varname="k_wer" varstringwert="Welt${fehlt}"/>
      <variable varname="k_kreis" varstringwert="${k_kreis}${k_kreis}${k_kreis}${k_kreis}${k_kreis}${k_kreis}${k_kreis}${k_kreis}"/>
    </globalevariablen>
    <ausgabe vorlageRef="gruss"/>
  </fixierungen>
  <laufdaten>
    <vordruck name="Garten" vorlageRef="leer">
      <block vorlageRef="leer">
        <statischerinhalt vorlageRef="blockEbene_1_ueberschrift"><textvariable varname="block.text">Garten</textvariable></statischerinhalt>
        <feld id="/Garten/Name" vorlageRef="feld"><textvariable varname="feldtext">Name</textvariable></feld>
        <feld id="/Garten/Geheim" vorlageRef="leer"/>
        <wiederholungsblock kontext="/Garten/Beet" max="2" vorlageRef="leer">
          <statischerinhalt vorlageRef="ueberschrift" ersetzen="true"><textvariable varname="block.text">Beet ($Art.Wert$)</textvariable></statischerinhalt>
          <feld id="/Garten/Beet/Art" vorlageRef="feld" jaWert="1"><textvariable varname="feldtext">Art</textvariable></feld>
          <feld id="/Garten/Beet/Platz" vorlageRef="feld"><textvariable varname="feldtext">Platz</textvariable></feld>
        </wiederholungsblock>
        <feld id="/Garten/Summe" vorlageRef="feld"><textvariable varname="feldtext">Summe</textvariable></feld>
      </block>
    </vordruck>
    <hinweistext ueberschrift="Ende" vorlageRef="hinweis"/>
  </laufdaten>
  <formatvorlagen>
    <vorlage id="leer"/>
    <vorlage id="gruss">
      <HaruDruckZeile istStatischeAusgabe="true" druckbereich="2-"><HaruDruckText inhalt="k_gruss" fett="true" farbe="GRAU90" ausrichtung="rechts"/><HaruDruckText inhalt="k_kreis"/></HaruDruckZeile>
      <HaruDruckZeile><HaruDruckRechteck/><HaruDruckText inhalt="fehlt" ignoriereKeinInhalt="true"/></HaruDruckZeile>
    </vorlage>
    <vorlage id="blockEbene_1_ueberschrift"><HaruDruckZeile platzDavor="10" zusammenMit="1"><HaruDruckText inhalt="block.text"/></HaruDruckZeile></vorlage>
    <vorlage id="ueberschrift"><HaruDruckZeile platzDavor="6" zusammenMit="1"><HaruDruckText inhalt="block.text"/></HaruDruckZeile></vorlage>
    <vorlage id="hinweis"><HaruDruckZeile><HaruDruckText inhalt="ueberschrift"/></HaruDruckZeile></vorlage>
    <bedingtevorlage id="feld"><alternativen>
      <alternative><bedingung auswerten="Bedingung_variablenWert" varname="feld.wert" varstringwert="Rose"/>
        <vorlage><HaruDruckZeile><HaruDruckText inhalt="feld.wert"/></HaruDruckZeile></vorlage></alternative>
      <alternative><bedingung auswerten="Bedingung_istGesetzt" varname="jaWert"/>
        <vorlage><HaruDruckZeile><HaruDruckText inhalt="feldtext"/><HaruDruckText inhalt="feld.wert"/><HaruDruckText inhalt="jaWert"/></HaruDruckZeile></vorlage></alternative>
      <alternative><bedingung auswerten="Bedingung_istWahr"/>
        <vorlage><HaruDruckZeile><HaruDruckText inhalt="feldtext"/><HaruDruckText inhalt="feld.wert"/></HaruDruckZeile></vorlage></alternative>
    </alternativen></bedingtevorlage>
  </formatvorlagen>
</waboprint>)";

struct Wert final : IPrintIdentifier
{
    Wert(std::string feld, std::vector<std::int32_t> stellen, std::string inhalt)
        : name(std::move(feld)), indizes(std::move(stellen)), wert(std::move(inhalt))
    {
    }

    const std::string& getName() const override { return name; }
    const std::vector<std::int32_t>& getIndices() const override { return indizes; }
    std::int32_t getRootIndex() const override { return -2; }
    const std::string& getLieferungIndex() const override { return name; }

    std::string name;
    std::vector<std::int32_t> indizes;
    std::string wert;
};

/// Knows its values and nothing about them.
class Daten : public IPrintDaten
{
public:
    explicit Daten(std::vector<Wert> werte) : m_werte(std::move(werte)) {}

    std::unique_ptr<IPrintDatenIterator> createIterator() const override { return std::make_unique<Iterator>(m_werte); }
    std::string getAusgabedatei() const override { return ""; }

    std::string getWert(const IPrintIdentifier*) const override { return ""; }
    std::string getPfad(const IPrintIdentifier*) const override { return ""; }
    std::string getSbKz(const IPrintIdentifier*) const override { return ""; }
    std::string getFeldtyp(const IPrintIdentifier*) const override { return ""; }
    std::string getSbKzEintrag(const IPrintIdentifier*) const override { return ""; }
    std::string getOberflaechenwert(const std::string&, const std::string&) const override { return ""; }
    std::string getSonderdruck(const IPrintIdentifier*) const override { return ""; }
    std::string getFormat(const IPrintIdentifier*) const override { return ""; }
    int getNachkommastellen(const IPrintIdentifier*) const override { return 0; }
    std::string getVoskWert(const IPrintIdentifier*) const override { return ""; }
    bool istMerkmalA() const override { return false; }
    bool istMerkmalB() const override { return false; }
    bool istQ77DV() const override { return true; }
    bool hatVoskDaten() const override { return false; }
    const IProcessingOptions* getDruckParameter() const override { return nullptr; }
    const IDefdatenProvider* getDruckKontext() const override { return nullptr; }
    INutzdatenblock* getNutzdatenblock() const override { return nullptr; }
    bool getFeldwert(const std::string&, std::shared_ptr<IPrintDatenIterator>&) const override { return false; }
    bool istFeldVorhanden(const std::string&) const override { return false; }
    bool getFeldPfad(const std::string&, std::string&) const override { return false; }
    unsigned getIndex() const override { return 0; }
    unsigned getAnzahl() const override { return 1; }
    void setSbKzUnterdrueckt(bool) override {}
    std::string getEindeutigenWert(const std::string&) const override { return ""; }

private:
    class Iterator : public IPrintDatenIterator
    {
    public:
        explicit Iterator(const std::vector<Wert>& werte) : m_werte(werte) {}
        bool hasNext() const override { return m_stelle < m_werte.size(); }
        void next() override { ++m_stelle; }
        const IPrintIdentifier* getPrintIdentifier() const override { return &m_werte[m_stelle]; }
        const std::string& getWert() const override { return m_werte[m_stelle].wert; }

    private:
        const std::vector<Wert>& m_werte;
        std::size_t m_stelle = 0;
    };

    std::vector<Wert> m_werte;
};

/// Gives a block's first field 2 mm, and puts the kind of a bed into its heading.
class Gartenhelfer : public IteratorAttendant
{
public:
    void beginBlock(FormatState& state) override { getVariablen(state)->setIntVariable("erstes", 1); }
    void registerFormatContext(const BaseIntrusivePtr<FormatContext>& kontext) override { m_kontext = kontext; }
    void processDataField(FormatState& state, DataField& feld) override
    {
        const auto variablen = getVariablen(state);
        variablen->setStringVariable("feld.wert", feld.getValue());
        if (int erstes = 0; variablen->getIntVariable("erstes", erstes) && erstes == 1)
            variablen->setStringVariable("haru.platzDavor", "2");
        state.getScopeVariables(SCOPE_CONTEXT)->setIntVariable("erstes", 0);
        if (m_kontext && feld.getFeldkennung() == "/Garten/Beet/Art")
            m_kontext->setStringVariable("block.text", "Beet (" + feld.getValue() + ")");
        m_kontext = nullptr;
    }

private:
    static BaseIntrusivePtr<FormatStateVariables> getVariablen(const FormatState& state)
    {
        BaseIntrusivePtr<FormatStateVariables> variablen;
        state.getVariables(variablen, SCOPE_CONTEXT);
        return variablen;
    }

    BaseIntrusivePtr<FormatContext> m_kontext;
};

class GartenhelferAllocator : public ObjectAllocatorBase
{
public:
    BaseObject* create() const override { return new Gartenhelfer; }
};

/// Each line that flows as its gap, its texts and the title of a page that begins with it. Brackets stand around the
/// entries of repeated groups.
std::vector<std::string> print(std::vector<Wert> werte, const std::string& beschreibung = BESCHREIBUNG)
{
    ObjectFactory factory;
    factory.registerAllocator("Gartenhelfer", new GartenhelferAllocator);
    Daten daten(std::move(werte));
    std::vector<std::string> zeilen;
    const printengine::Dokument dokument = render(printengine::readSeitenbeschreibung(beschreibung), daten, factory);
    for (const auto& zeile : dokument.laufzeilen)
    {
        zeilen.push_back(std::to_string(static_cast<int>(zeile.platzDavor)));
        for (const auto& text : zeile.texte)
            zeilen.back() += " " + text.inhalt;
        if (!zeile.kopftitel.empty())
            zeilen.back() += " @" + zeile.kopftitel;
    }
    for (const auto& [von, bis] : dokument.eintraege)
    {
        zeilen.at(von).insert(0, "[");
        zeilen.at(bis - 1) += "]";
    }
    return zeilen;
}

using Zeilen = std::vector<std::string>;

} // namespace

TEST(Render, PrintsEveryOccurrenceInTheOrderOfTheForm)
{
    EXPECT_EQ(print({{"/Garten/Beet/Art", {1, 2, 1}, "Tulpe"},
                     {"/Garten/Beet/Art", {1, 7, 1}, "Rose"},
                     {"/Garten/Beet/Art", {1, 8, 1}, "Rose"}, // under the same heading
                     {"/Garten/Beet/Platz", {1, 2, 1}, "Nord"},
                     {"/Garten/Beet/Platz", {1, 2, 2}, "Ost"},
                     {"/Garten/Beet/Platz", {1, 9, 1}, "West"},
                     {"/Garten/Geheim", {1, 1}, "nicht gedruckt"},
                     {"/Garten/Name", {1, 1}, " "},
                     {"/Garten/Name", {2, 1}, "${k_wer}"},
                     {"/Garten/Summe", {1, 1}, "4"},
                     {"/Unbekannt", {1}, "x"}}),
              (Zeilen{"[10 Garten", "6 Beet (Tulpe) @Garten", "2 Art Tulpe 1 @Garten", "0 Platz Nord @Garten",
                      "0 Platz Ost @Garten]", "[6 Beet (Rose) @Garten", "2 Rose @Garten]", "[2 Rose @Garten]",
                      "[6 Beet @Garten", "2 Platz West @Garten]", "2 Summe 4 @Garten", "10 Garten",
                      "2 Name ${k_wer} @Garten", "0 Ende"}));
}

TEST(Render, LeavesOutBlocksWithoutPrintedContent)
{
    EXPECT_EQ(print({{"/Garten/Geheim", {1, 1}, "x"}, {"/Garten/Beet/Art", {1, 1, 1}, ""}}), Zeilen{"0 Ende"});
}

TEST(Render, FindsFieldsOfABlockBesideItsHeadingNotInIt)
{
    const std::string beschreibung = boost::replace_first_copy(
        BESCHREIBUNG, "$)</textvariable>", "$)</textvariable><feld id=\"/Garten/Beet/Art\" vorlageRef=\"feld\"/>");
    EXPECT_EQ(print({{"/Garten/Beet/Art", {1, 1, 1}, "Rose"}}, beschreibung),
              (Zeilen{"[10 Garten", "6 Beet (Rose) @Garten", "2 Rose @Garten]", "0 Ende"}));
}

TEST(Render, RepeatsTheTextOfAHeadingInAnotherPlace)
{
    const std::string beschreibung = boost::replace_first_copy(BESCHREIBUNG, "Beet ($Art.Wert$)", "Garten");
    EXPECT_EQ(print({{"/Garten/Beet/Platz", {1, 1, 1}, "Nord"}}, beschreibung),
              (Zeilen{"[10 Garten", "6 Garten @Garten", "2 Platz Nord @Garten]", "0 Ende"}));
}

TEST(Render, ExpandsReferencesOfTheDescriptionButForPageNumbers)
{
    Daten daten({});
    ObjectFactory factory;
    factory.registerAllocator("Gartenhelfer", new GartenhelferAllocator);
    const auto dokument = render(printengine::readSeitenbeschreibung(BESCHREIBUNG), daten, factory);
    const printengine::Festzeile& zeile = dokument.festes.at(0);
    EXPECT_EQ(zeile.druckbereich, printengine::Druckbereich::AbZweiterSeite);
    EXPECT_TRUE(zeile.texte.at(0).fett);
    EXPECT_FLOAT_EQ(zeile.texte.at(0).farbe.rot, 0.9F);
    EXPECT_EQ(zeile.texte.at(0).ausrichtung, printengine::Ausrichtung::Rechts);
    EXPECT_EQ(zeile.texte.at(0).inhalt, "Hallo Welt, Seite \\${haru.seitennummer}");
    EXPECT_EQ(zeile.texte.at(1).inhalt, "");
}

TEST(Seitenbeschreibung, RefusesOtherTexts)
{
    for (const char* text : {"", "<waboprint>", "<andere/>", "<!DOCTYPE waboprint><waboprint/>",
                             "<waboprint><laufdaten><feld vorlageRef='fehlt'/></laufdaten></waboprint>"})
        EXPECT_THROW(printengine::readSeitenbeschreibung(text), std::runtime_error) << text;
}
