#include "resources/schemas.h"

#include "util/strings.h"
#include "util/xml/XmlStreamWriter.h"
#include "util/xml/namespaces.h"

namespace krowermaessigung
{

using namespace tandorrules_53_0;
using wabo::util::replaceAll;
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
              <xs:element name="Nutzdatenblock" maxOccurs="unbounded">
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

std::string fill(const char* schema, const DatenartSatz& satz)
{
    std::string text = replaceAll(schema, "{Huelle}", wabo::util::xml::envelopeNamespace());
    text = replaceAll(text, "{Antrag}", satz.dvlNamespace);
    text = replaceAll(text, "{Anhaenge}", satz.anhaengeNamespace);
    text = replaceAll(text, "{AnhaengeVersion}", satz.anhaengeVersion);
    return replaceAll(text, "{VZ}", std::to_string(satz.vz));
}

/// The schema of one element of the payload with all groups and fields below it. None of them has to be there: that is
/// a matter of the rules.
class Elementschema
{
public:
    Elementschema(const std::string& ns, const std::string& element, const std::vector<std::string>& attribute,
                  const std::vector<const MetaFeld*>& felder, const std::vector<const MetaContainer*>& gruppen)
    {
        m_writer.writeStartDocument();
        m_writer.startElement("xs:schema");
        m_writer.writeNamespace("xs", "http://www.w3.org/2001/XMLSchema");
        m_writer.writeDefaultNamespace(ns);
        m_writer.writeAttribute("targetNamespace", ns);
        m_writer.writeAttribute("elementFormDefault", "qualified");

        m_writer.startElement("xs:complexType");
        m_writer.writeAttribute("name", "Wert");
        m_writer.startElement("xs:simpleContent");
        m_writer.startElement("xs:extension");
        m_writer.writeAttribute("base", "xs:string");
        writeAttribute({"alias", "referenzId"});
        m_writer.endElement();
        m_writer.endElement();
        m_writer.endElement();

        m_writer.startElement("xs:element");
        m_writer.writeAttribute("name", element);
        writeInhalt(felder, gruppen, attribute);
        m_writer.closeAllElements();
    }

    const std::string& getXml() const { return m_xml; }

private:
    void writeAttribute(const std::vector<std::string>& namen)
    {
        for (const std::string& name : namen)
        {
            m_writer.writeEmptyElement("xs:attribute");
            m_writer.writeAttribute("name", name);
            m_writer.writeAttribute("type", "xs:string");
        }
    }

    /// Fields before groups, as they are written.
    void writeInhalt(const std::vector<const MetaFeld*>& felder, const std::vector<const MetaContainer*>& gruppen,
                     const std::vector<std::string>& attribute = {})
    {
        m_writer.startElement("xs:complexType");
        m_writer.startElement("xs:sequence");
        for (const MetaFeld* feld : felder)
            if (!feld->getMerkmale().transient)
                writeFeld(*feld);
        for (const MetaContainer* gruppe : gruppen)
        {
            const std::int32_t maximum = gruppe->getMaxIndices().back();
            m_writer.startElement("xs:element");
            m_writer.writeAttribute("name", gruppe->getName());
            m_writer.writeAttribute("minOccurs", "0");
            if (maximum != 1)
                m_writer.writeAttribute("maxOccurs", maximum ? std::to_string(maximum) : "unbounded");
            writeInhalt(gruppe->getFelder(), gruppe->getUntergruppen());
            m_writer.endElement();
        }
        m_writer.endElement();
        writeAttribute(attribute);
        m_writer.endElement();
    }

    void writeFeld(const MetaFeld& feld)
    {
        const bool geschlossen = feld.getFeldtyp() == "Enumeration";
        geschlossen ? m_writer.startElement("xs:element") : m_writer.writeEmptyElement("xs:element");
        m_writer.writeAttribute("name", feld.getName());
        if (!geschlossen)
            m_writer.writeAttribute("type", "Wert");
        m_writer.writeAttribute("minOccurs", "0");
        if (!geschlossen)
            return;
        m_writer.startElement("xs:complexType");
        m_writer.startElement("xs:simpleContent");
        m_writer.startElement("xs:restriction");
        m_writer.writeAttribute("base", "Wert");
        for (const std::string& wert :
             boost::any_cast<const std::vector<std::string>&>(feld.getWert(IMetaFeld::KEY_EnumerationWerte)))
        {
            m_writer.writeEmptyElement("xs:enumeration");
            m_writer.writeAttribute("value", wert);
        }
        for (int i = 0; i < 4; ++i)
            m_writer.endElement();
    }

    std::string m_xml;
    XmlStreamWriter m_writer{m_xml, "UTF-8", true};
};

} // namespace

std::vector<Schema> makeSchemas(const MetaKrowermaessigung& meta)
{
    const DatenartSatz& satz = meta.getSatz();
    const std::string datenart = satz.datenart + "-" + std::to_string(satz.vz);
    // The payload has the attachments beside the application and without the outer one of their two levels.
    std::vector<const MetaContainer*> antrag = meta.getHauptgruppen();
    std::erase(antrag, meta.findContainer("/Anhaenge"));
    const MetaContainer& anhaenge = *meta.findContainer("/Anhaenge/Anhaenge");
    return {
        {"tandor11_" + satz.datenart + "_" + std::to_string(satz.vz) + "_extern.xsd", fill(HAUPTSCHEMA, satz)},
        {datenart + "-Nutzdaten.xsd", fill(NUTZDATENSCHEMA, satz)},
        {datenart + ".xsd",
         Elementschema(satz.dvlNamespace, satz.datenart, {"version", "art", "voskId", "verifikationsId"}, {}, antrag)
             .getXml()},
        {"Anhaenge-simple-" + satz.anhaengeVersion + ".xsd",
         Elementschema(satz.anhaengeNamespace, anhaenge.getName(), {"version"}, anhaenge.getFelder(),
                       anhaenge.getUntergruppen())
             .getXml()},
    };
}

} // namespace krowermaessigung
