#include "resources/schemas.h"

#include "resources/form_texts.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/text.h"
#include "util/xml/XmlStreamWriter.h"
#include "util/xml/namespaces.h"

namespace krowermaessigung
{

using namespace tandorrules_53_0;
using wabo::util::xml::XmlStreamWriter;

namespace
{

// The headers of the envelope belong to the host, so anything may stand in them.
constexpr const char* HAUPTSCHEMA = R"(<?xml version="1.0" encoding="UTF-8"?>
<xs:schema xmlns:xs="http://www.w3.org/2001/XMLSchema" xmlns="{Huelle}" targetNamespace="{Huelle}" elementFormDefault="qualified">
  <xs:include schemaLocation="KRoWErmaessigung-{VZ}-Nutzdaten.xsd"/>
  <xs:element name="Tandor">
    <xs:complexType>
      <xs:sequence>
        <xs:element name="TransferHeader" type="xs:anyType"/>
        <xs:element name="DatenTeil">
          <xs:complexType>
            <xs:sequence>
              <xs:element name="Nutzdatenblock">
                <xs:complexType>
                  <xs:sequence>
                    <xs:element name="NutzdatenHeader" type="xs:anyType"/>
                    <xs:element ref="Nutzdaten"/>
                  </xs:sequence>
                </xs:complexType>
              </xs:element>
            </xs:sequence>
          </xs:complexType>
        </xs:element>
      </xs:sequence>
    </xs:complexType>
  </xs:element>
</xs:schema>
)";

constexpr const char* NUTZDATENSCHEMA = R"(<?xml version="1.0" encoding="UTF-8"?>
<xs:schema xmlns:xs="http://www.w3.org/2001/XMLSchema" xmlns:antrag="{Antrag}" xmlns:anhaenge="{Anhaenge}" targetNamespace="{Huelle}" elementFormDefault="qualified">
  <xs:import namespace="{Antrag}" schemaLocation="KRoWErmaessigung-{VZ}.xsd"/>
  <xs:import namespace="{Anhaenge}" schemaLocation="Anhaenge-simple-{AnhaengeVersion}.xsd"/>
  <xs:element name="Nutzdaten">
    <xs:complexType>
      <xs:sequence>
        <xs:element ref="antrag:KRoWErmaessigung"/>
        <xs:element ref="anhaenge:Anhaenge" minOccurs="0"/>
      </xs:sequence>
    </xs:complexType>
  </xs:element>
</xs:schema>
)";

// The length of fields that have room for any text.
constexpr int UNBEGRENZT = 99999;

/// How the check wants the values to be written; empty where any text will do.
std::string getSchreibweise(const MetaFeld& feld)
{
    const auto get = [&]<class T>(std::string_view key, T ohne) {
        const T* wert = boost::any_cast<T>(&feld.getWert(key));
        return wert ? *wert : ohne;
    };
    const std::string& typ = feld.getFeldtyp();
    if (typ == "Steuernummer")
        return "13 Ziffern";
    if (typ == "NichtAbgeschlosseneEnumeration")
        return "Name aus der Auswahlliste, zum Beispiel Frankreich";
    if (typ == "GeldBetragOhneCent")
        return "ohne Cent";
    if (typ == "Zahl" && get(IMetaFeld::KEY_Nachkommastellen, 0) == 0)
        return "ganze Zahl";
    if (get(IMetaFeld::KEY_Nachkommastellen, 0) == 2)
        return "mit zwei Nachkommastellen, zum Beispiel 1.50";
    if (const std::string ja = get(IMetaFeld::KEY_WertWahr, std::string()); !ja.empty())
    {
        const std::string nein = get(IMetaFeld::KEY_WertFalsch, std::string());
        return "ja: " + ja + (nein.empty() ? "" : ", nein: " + nein);
    }
    // Contents of files have a length in the tables, but the check doesn't look at it.
    const auto* text = dynamic_cast<const FormatDefinitionString*>(&feld.getFormat());
    const int laenge = get(IMetaFeld::KEY_MaxLaenge, 0);
    if (typ == "String" && !text->istOhneInhaltspruefung() && laenge > 1 && laenge < UNBEGRENZT)
        return (laenge == get(IMetaFeld::KEY_MinLaenge, 0) ? "" : "höchstens ") + std::to_string(laenge) +
               (text->getWertFehlertext().find("Ziffern") != std::string::npos ? " Ziffern" : " Zeichen");
    return get(IMetaFeld::KEY_Format, std::string());
}

/// What every group and field may have.
const std::vector<std::string> ELEMENTATTRIBUTE{"alias", "referenzId"};

/// The schema of one element of the payload with all groups and fields below it. Few fields have to be there wherever
/// their group is; the rest is a matter of the rules.
class Elementschema
{
public:
    Elementschema(std::int32_t jahr, const std::string& ns, const std::string& element,
                  const std::vector<std::string>& attribute, const std::vector<const MetaFeld*>& felder,
                  const std::vector<const MetaContainer*>& gruppen)
        : m_jahr(jahr)
    {
        m_writer.writeStartDocument();
        startElement("xs:schema", {{"xmlns:xs", "http://www.w3.org/2001/XMLSchema"},
                                   {"xmlns", ns},
                                   {"targetNamespace", ns},
                                   {"elementFormDefault", "qualified"}});

        startElement("xs:complexType", {{"name", "Wert"}});
        startElement("xs:simpleContent");
        startElement("xs:extension", {{"base", "xs:string"}});
        writeAttribute(ELEMENTATTRIBUTE);
        m_writer.endElement();
        m_writer.endElement();
        m_writer.endElement();

        startElement("xs:element", {{"name", element}});
        writeInhalt(felder, gruppen, attribute);
        m_writer.closeAllElements();
        m_writer.writeRaw("\n");
    }

    const std::string& getXml() const { return m_xml; }

private:
    void startElement(const char* name, const std::vector<std::pair<const char*, std::string>>& attribute = {})
    {
        m_writer.startElement(name);
        for (const auto& [schluessel, wert] : attribute)
            m_writer.writeAttribute(schluessel, wert);
    }

    void writeAttribute(const std::vector<std::string>& namen)
    {
        for (const std::string& name : namen)
        {
            m_writer.writeEmptyElement("xs:attribute");
            m_writer.writeAttribute("name", name);
            m_writer.writeAttribute("type", "xs:string");
            if (name == "version") // without it nothing is read
                m_writer.writeAttribute("use", "required");
        }
    }

    /// Fields before groups, as they are written.
    void writeInhalt(const std::vector<const MetaFeld*>& felder, const std::vector<const MetaContainer*>& gruppen,
                     const std::vector<std::string>& attribute)
    {
        startElement("xs:complexType");
        startElement("xs:sequence");
        for (const MetaFeld* feld : felder)
            if (!feld->getMerkmale().transient)
                writeFeld(*feld);
        for (const MetaContainer* gruppe : gruppen)
        {
            if (gruppe->getFelder().empty() && gruppe->getUntergruppen().empty())
                throw std::runtime_error("the group " + gruppe->getPfadName() + " has no fields in " +
                                         std::to_string(m_jahr) + ": its row in containers.cpp needs .ab or .bis");
            const std::int32_t maximum = gruppe->getMaxIndices().back();
            startElement("xs:element", {{"name", gruppe->getName()}, {"minOccurs", "0"}});
            if (maximum != 1)
                m_writer.writeAttribute("maxOccurs", maximum ? std::to_string(maximum) : "unbounded");
            writeDokumentation(getUeberschrift(gruppe->getPfadName(), m_jahr).text);
            writeInhalt(gruppe->getFelder(), gruppe->getUntergruppen(), ELEMENTATTRIBUTE);
            m_writer.endElement();
        }
        m_writer.endElement();
        writeAttribute(attribute);
        m_writer.endElement();
    }

    void writeFeld(const MetaFeld& feld)
    {
        std::string text = getBeschriftung(feld.getPfadName(), m_jahr).text;
        if (const std::string schreibweise = getSchreibweise(feld); !schreibweise.empty())
            text += " (" + schreibweise + ")";
        if (feld.getMerkmale().eingefuegt == std::string_view("J"))
            text += " (ergänzt das System; ein Antrag mit diesem Feld wird abgewiesen)";

        const bool hatListe = feld.getFeldtyp() == "Enumeration";
        const bool istPflicht = feld.getMerkmale().indexFeld || feld.getMerkmale().pflicht;
        startElement("xs:element", {{"name", feld.getName()}, {"minOccurs", istPflicht ? "1" : "0"}});
        if (!hatListe)
            m_writer.writeAttribute("type", "Wert");
        writeDokumentation(text);
        if (hatListe)
            writeWerteliste(feld);
        m_writer.endElement();
    }

    void writeWerteliste(const MetaFeld& feld)
    {
        using Texte = std::vector<std::string>;
        const auto& werte = boost::any_cast<const Texte&>(feld.getWert(IMetaFeld::KEY_EnumerationWerte));
        const auto& texte = boost::any_cast<const Texte&>(feld.getWert(IMetaFeld::KEY_EnumerationOberflaechenwerte));
        startElement("xs:complexType");
        startElement("xs:simpleContent");
        startElement("xs:restriction", {{"base", "Wert"}});
        for (std::size_t i = 0; i < werte.size(); ++i)
        {
            startElement("xs:enumeration", {{"value", werte[i]}});
            writeDokumentation(texte.at(i));
            m_writer.endElement();
        }
        for (int i = 0; i < 3; ++i)
            m_writer.endElement();
    }

    void writeDokumentation(const std::string& text)
    {
        if (text.empty())
            return;
        startElement("xs:annotation");
        m_writer.writeElement("xs:documentation", text);
        m_writer.endElement();
    }

    const std::int32_t m_jahr;
    std::string m_xml;
    XmlStreamWriter m_writer{m_xml, "UTF-8", true};
};

} // namespace

std::vector<Schema> makeSchemas(const MetaKrowermaessigung& meta)
{
    const DatenartSatz& satz = meta.getSatz();
    // The payload has the attachments beside the application and without the outer one of their two levels.
    std::vector<const MetaContainer*> antrag = meta.getHauptgruppen();
    std::erase(antrag, meta.findContainer("/Anhaenge"));
    const MetaContainer& anhaenge = *meta.findContainer("/Anhaenge/Anhaenge");
    std::vector<Schema> schemas{
        {"tandor11_KRoWErmaessigung_{VZ}_extern.xsd", HAUPTSCHEMA},
        {"KRoWErmaessigung-{VZ}-Nutzdaten.xsd", NUTZDATENSCHEMA},
        {"KRoWErmaessigung-{VZ}.xsd",
         Elementschema(satz.vz, "{Antrag}", satz.datenart, {"version", "art", "voskId", "verifikationsId"}, {}, antrag)
             .getXml()},
        {"Anhaenge-simple-{AnhaengeVersion}.xsd", Elementschema(satz.vz, "{Anhaenge}", anhaenge.getName(), {"version"},
                                                                anhaenge.getFelder(), anhaenge.getUntergruppen())
                                                      .getXml()},
    };

    const std::pair<const char*, std::string> ersetzungen[] = {
        {"{Huelle}", wabo::util::xml::envelopeNamespace()},
        {"{Antrag}", satz.dvlNamespace},
        {"{Anhaenge}", satz.anhaengeNamespace},
        {"{AnhaengeVersion}", satz.anhaengeVersion},
        // What headings take from the data, and what the format says too
        {" ($PersonTyp.Wert$)", ""},
        {"$#/Kinder$. ", ""},
        {" (Jahr und Monat)", ""},
        {" (Tag und Monat)", ""},
        // The XML writer breaks and indents lines in its own way.
        {"\r\n", "\n"},
        {"\t", "  "},
    };
    for (Schema& schema : schemas)
    {
        for (const auto& [alt, neu] : ersetzungen)
            schema = {replaceAll(schema.name, alt, neu), replaceAll(schema.text, alt, neu)};
        schema = {fillYears(schema.name, satz.vz), fillYears(schema.text, satz.vz)};
    }
    return schemas;
}

} // namespace krowermaessigung
