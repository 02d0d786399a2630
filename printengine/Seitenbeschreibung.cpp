#include "printengine/Seitenbeschreibung.h"

#include "util/conversions.h"
#include "util/strings.h"
#include "util/utf8str.h"
#include "util/xml/parser.h"
#include "util/xml/transcoding.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <xercesc/framework/MemBufInputSource.hpp>
#include <xercesc/sax/SAXParseException.hpp>
#include <xercesc/sax2/Attributes.hpp>

namespace printengine
{

using namespace wabo::util;

namespace
{

struct Element
{
    std::string name;
    Variablen attribute;
    std::string text;
    std::vector<Element> darin;

    std::string get(std::string_view attribut) const
    {
        const auto wert = attribute.find(attribut);
        return wert == attribute.end() ? "" : wert->second;
    }
    double getZahl(std::string_view attribut, double sonst = 0) const
    {
        return toDoubleOrDefault(get(attribut), sonst);
    }
    bool istWahr(std::string_view attribut) const { return get(attribut) == "true"; }

    /// The first child of the name; an empty element when there is none.
    const Element& getKind(std::string_view gesucht) const
    {
        static const Element KEINES;
        const auto kind = std::ranges::find(darin, gesucht, &Element::name);
        return kind == darin.end() ? KEINES : *kind;
    }
};

class Handler : public xml::ParserHandler
{
public:
    Element dokument;

    void startElement(const XMLCh*, const XMLCh* name, const XMLCh*, const xercesc::Attributes& attribute) override
    {
        Element& element = m_offen.back()->darin.emplace_back();
        element.name = xml::toUtf8(name);
        for (XMLSize_t i = 0; i < attribute.getLength(); ++i)
            element.attribute.emplace(xml::toUtf8(attribute.getLocalName(i)), xml::toUtf8(attribute.getValue(i)));
        m_offen.push_back(&element);
    }
    void endElement(const XMLCh*, const XMLCh*, const XMLCh*) override { m_offen.pop_back(); }
    void characters(const XMLCh* text, const XMLSize_t laenge) override
    {
        m_offen.back()->text += xml::toUtf8(std::u16string_view(text, laenge));
    }

private:
    std::vector<Element*> m_offen{&dokument};
};

Element parse(std::string_view xml)
try
{
    Handler handler;
    const auto parser = xml::createParser(handler);
    parser->parse(
        xercesc::MemBufInputSource(reinterpret_cast<const XMLByte*>(xml.data()), xml.size(), u"Seitenbeschreibung"));
    return std::move(handler.dokument.darin.front());
}
catch (const xercesc::SAXParseException& e)
{
    throw std::runtime_error(xml::toUtf8(e.getMessage()));
}
catch (const xercesc::XMLException& e)
{
    throw std::runtime_error(xml::toUtf8(e.getMessage()));
}

/// The variables that an element sets by children of their own; a long text stands as content.
Variablen readVariablen(const Element& element)
{
    Variablen variablen;
    for (const Element& kind : element.darin)
        if (kind.name == "variable" || kind.name == "textvariable")
            variablen[kind.get("varname")] =
                kind.attribute.contains("varstringwert") ? kind.get("varstringwert") : kind.text;
    return variablen;
}

Farbe readFarbe(const std::string& name)
{
    if (name == "ROT")
        return {0.8F, 0, 0};
    if (!name.starts_with("GRAU"))
        return {};
    const float anteil = static_cast<float>(toIntOrDefault(name.substr(4), 0)) / 100;
    return {anteil, anteil, anteil};
}

Druckbereich readDruckbereich(const Element& element)
{
    const std::string bereich = element.get("druckbereich");
    return bereich == "1"       ? Druckbereich::ErsteSeite
           : bereich == "2-"    ? Druckbereich::AbZweiterSeite
           : bereich == "L"     ? Druckbereich::LetzteSeite
           : bereich == "leere" ? Druckbereich::LeereSeiten
                                : Druckbereich::AlleSeiten;
}

Textvorlage readText(const Element& element)
{
    // Druckvorlagen may add the height, as in "RECHTSOBEN"; it is ignored.
    const std::string ausrichtung = utf8str::toUpper(element.get("ausrichtung"));
    Text layout;
    layout.x = element.getZahl("xpos");
    layout.y = element.getZahl("ypos");
    layout.breite = element.getZahl("breite");
    layout.schriftgroesse = element.getZahl("fontgroesse", layout.schriftgroesse);
    layout.fett = element.istWahr("fett");
    layout.farbe = readFarbe(element.get("farbe"));
    layout.ausrichtung = ausrichtung.starts_with("RECHTS")      ? Ausrichtung::Rechts
                         : ausrichtung.starts_with("ZENTRIERT") ? Ausrichtung::Zentriert
                                                                : Ausrichtung::Links;
    layout.umbruch = element.istWahr("textumbruch");
    layout.mitSeitenzahlen = element.istWahr("ersetzeSeitenzahlen");
    return {layout, element.get("inhalt"), element.istWahr("ignoriereKeinInhalt")};
}

Druckelement readZeile(const Element& element)
{
    const bool istFest = element.istWahr("istStatischeAusgabe");
    Zeile zeile;
    std::vector<Textvorlage> texte;
    for (const Element& teil : element.darin)
        if (teil.name == "HaruDruckText")
        {
            texte.push_back(readText(teil));
            // At a fixed place there is no block, so its text is that of the page.
            texte.back().layout.istKopftitel = istFest && texte.back().variable == "block.text";
        }
        else if (teil.name == "HaruDruckRechteck")
            zeile.balken.push_back(
                {teil.getZahl("xpos"), teil.getZahl("ypos"), teil.getZahl("breite"), teil.getZahl("hoehe")});
    if (istFest)
        return {Festzeile{zeile, element.getZahl("xpos"), element.getZahl("ypos"), readDruckbereich(element)}, texte};
    return {Laufzeile{zeile, element.getZahl("platzDavor"), element.get("zusammenMit") == "1", ""}, texte};
}

std::vector<Druckelement> readElemente(const Element& vorlage)
{
    std::vector<Druckelement> elemente;
    for (const Element& element : vorlage.darin)
        if (element.name == "HaruDruckZeile")
            elemente.push_back(readZeile(element));
        else if (element.name == "HaruDruckTextFrei")
            elemente.push_back(
                {Festzeile{{}, 0, 0, readDruckbereich(element), element.getZahl("winkel")}, {readText(element)}});
        else if (element.name == "HaruLaufdatenbereich")
            elemente.push_back({Raender{element.getZahl("randOben"), element.getZahl("randUnten"),
                                        element.getZahl("randLinks"), element.getZahl("randRechts")},
                                {}});
    return elemente;
}

Formatvorlage readFormatvorlage(const Element& element)
{
    if (element.name == "vorlage")
        return {{{"Bedingung_istWahr", {}}, readElemente(element)}};
    Formatvorlage vorlage;
    for (const Element& alternative : element.getKind("alternativen").darin)
    {
        const Element& bedingung = alternative.getKind("bedingung");
        vorlage.push_back(
            {{bedingung.get("auswerten"), bedingung.attribute}, readElemente(alternative.getKind("vorlage"))});
    }
    return vorlage;
}

const Formatvorlage* findVorlage(const Seitenbeschreibung& beschreibung, const Element& element)
{
    const auto vorlage = beschreibung.formatvorlagen.find(element.get("vorlageRef"));
    if (vorlage == beschreibung.formatvorlagen.end())
        throw std::runtime_error("Unbekannte Formatvorlage: " + element.get("vorlageRef"));
    return &vorlage->second;
}

/// Depth of a block that never prints, since no field lies in it.
constexpr int OHNE_FELD = std::numeric_limits<int>::max();

Inhalt readInhalt(const Seitenbeschreibung& beschreibung, const Element& element)
{
    static const std::map<std::string, Inhalt::Art> ARTEN{
        {"laufdaten", Inhalt::LAUFDATEN},      {"vordruck", Inhalt::VORDRUCK},         {"block", Inhalt::BLOCK},
        {"wiederholungsblock", Inhalt::BLOCK}, {"statischerinhalt", Inhalt::STATISCH}, {"feld", Inhalt::FELD},
        {"hinweistext", Inhalt::HINWEISTEXT},
    };
    Inhalt inhalt{.art = ARTEN.at(element.name), .name = element.get("name"), .variablen = readVariablen(element)};
    if (inhalt.art != Inhalt::LAUFDATEN)
        inhalt.vorlage = findVorlage(beschreibung, element);
    for (const char* attribut : {"kontext", "jaWert", "oberflaechenwertDrucken", "ueberschrift", "text"})
        if (element.attribute.contains(attribut))
            inhalt.variablen[attribut] = element.get(attribut);
    inhalt.ersetzen = element.istWahr("ersetzen");
    inhalt.istKopftitel = element.get("vorlageRef") == "blockEbene_1_ueberschrift";
    if (inhalt.art == Inhalt::FELD)
    {
        inhalt.name = element.get("id");
        inhalt.tiefe = static_cast<int>(std::ranges::count(inhalt.name, '/'));
    }

    // A block stands for the group of the data that its fields and inner blocks lie in.
    int tiefe = OHNE_FELD;
    for (const Element& kind : element.darin)
        if (ARTEN.contains(kind.name))
        {
            Inhalt teil = readInhalt(beschreibung, kind);
            if (teil.tiefe == OHNE_FELD)
                continue;
            if (teil.art == Inhalt::FELD || teil.art == Inhalt::BLOCK)
                tiefe = std::min(tiefe, std::max(0, teil.tiefe - 1));
            inhalt.darin.push_back(std::move(teil));
        }
    if (inhalt.art == Inhalt::VORDRUCK || inhalt.art == Inhalt::BLOCK)
        inhalt.tiefe = tiefe;
    return inhalt;
}

void addPlaetze(Seitenbeschreibung& beschreibung, const Inhalt& inhalt, const Platz& platz)
{
    for (std::size_t i = 0; i < inhalt.darin.size(); ++i)
    {
        const Inhalt& teil = inhalt.darin[i];
        if (teil.tiefe < inhalt.tiefe) // a heading or explanation; only in a wrong description do fields lie in one
            continue;
        Platz platzDesTeils = platz;
        platzDesTeils.push_back(static_cast<int>(i));
        for (int ebene = inhalt.tiefe; ebene < teil.tiefe; ++ebene)
            platzDesTeils.push_back(~ebene);
        if (teil.art != Inhalt::FELD)
            addPlaetze(beschreibung, teil, platzDesTeils);
        else if (std::ranges::any_of(*teil.vorlage, [](const Alternative& a) { return !a.elemente.empty(); }))
            beschreibung.plaetze.emplace(teil.name, std::move(platzDesTeils));
    }
}

std::vector<Komponente> readAttendants(const Element& konfiguration)
{
    std::map<std::string, Komponente> komponenten;
    std::string benutzte;
    for (const Element& element : konfiguration.darin)
    {
        Komponente komponente{element.get("klassenname"), readVariablen(element)};
        if (const auto liste = komponente.variablen.find("benutzeKomponenten"); liste != komponente.variablen.end())
            benutzte = liste->second;
        komponenten[element.get("name")] = std::move(komponente);
    }
    std::vector<Komponente> attendants;
    if (!benutzte.empty())
        for (const std::string& name : split(benutzte, ","))
            attendants.push_back(komponenten[name]);
    return attendants;
}

} // namespace

Seitenbeschreibung readSeitenbeschreibung(std::string_view xml)
{
    const Element wurzel = parse(xml);
    if (wurzel.name != "waboprint")
        throw std::runtime_error("Keine Seitenbeschreibung: " + wurzel.name);

    Seitenbeschreibung beschreibung;
    for (const Element& vorlage : wurzel.getKind("formatvorlagen").darin)
        beschreibung.formatvorlagen[vorlage.get("id")] = readFormatvorlage(vorlage);

    // One configuration for each kind of client; they differ in nothing that counts here.
    beschreibung.attendants = readAttendants(wurzel.getKind("konfigurationen").getKind("konfiguration"));

    const Element& fixierungen = wurzel.getKind("fixierungen");
    const Element& klasse = fixierungen.getKind("fixierungsklasse");
    beschreibung.fixierung = {klasse.get("klassenname"), readVariablen(klasse)};
    beschreibung.globale = readVariablen(fixierungen.getKind("globalevariablen"));
    for (const Element& element : fixierungen.darin)
        if (element.name == "ausgabe")
            beschreibung.ausgabe.push_back(findVorlage(beschreibung, element));

    if (const Element& laufdaten = wurzel.getKind("laufdaten"); !laufdaten.name.empty())
        beschreibung.laufdaten = readInhalt(beschreibung, laufdaten);
    addPlaetze(beschreibung, beschreibung.laufdaten, {});
    return beschreibung;
}

} // namespace printengine
