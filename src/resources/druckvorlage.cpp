#include "resources/druckvorlage.h"

#include "resources/form_texts.h"
#include "rules/text.h"
#include "util/xml/XmlStreamWriter.h"

#include <algorithm>
#include <limits>
#include <map>
#include <stdexcept>

namespace krowermaessigung
{

using namespace tandorrules_53_0;

namespace
{

const std::string& getText(const MetaFeld& feld, std::string_view key)
{
    return boost::any_cast<const std::string&>(feld.getWert(key));
}

/// The forms with their blocks and fields.
class Vordrucke
{
public:
    explicit Vordrucke(const MetaKrowermaessigung& meta) : m_jahr(meta.getSatz().vz)
    {
        for (const MetaContainer* abschnitt : meta.getHauptgruppen())
        {
            m_writer.startElement("vordruck");
            m_writer.writeAttribute("name", abschnitt->getName());
            m_writer.writeAttribute("vorlageRef", "neuerVordruck");
            writeBlock(*abschnitt, 1);
            m_writer.endElement();
        }
    }

    const std::string& getXml() const { return m_xml; }

private:
    /// Where the field prints, as a line of the form; 0 for none.
    int getZeile(const MetaFeld& feld) const
    {
        const int zeile = getBeschriftung(feld.getPfadName(), m_jahr).merkmale.zeile;
        return zeile ? zeile : std::atoi(getText(feld, IMetaFeld::KEY_VordruckZeilennummer).c_str());
    }

    /// The first line of a group, whether in its own fields or further down.
    int getBeginn(const MetaContainer& gruppe) const
    {
        int beginn = std::numeric_limits<int>::max();
        for (const MetaFeld* feld : gruppe.getFelder())
            if (const int zeile = getZeile(*feld))
                beginn = std::min(beginn, zeile);
        for (const MetaContainer* untergruppe : gruppe.getUntergruppen())
            beginn = std::min(beginn, getBeginn(*untergruppe));
        return beginn;
    }

    void writeBlock(const MetaContainer& gruppe, int ebene)
    {
        const std::string vorlage = "blockEbene_" + std::to_string(ebene);
        const Ueberschrift& ueberschrift = getUeberschrift(gruppe.getPfadName(), m_jahr);
        const std::int32_t maximum = gruppe.getMaxIndices().back();
        if (maximum == 1)
            m_writer.startElement("block");
        else
        {
            const std::int32_t druckMaximum = ueberschrift.merkmale.druckMaximum;
            m_writer.startElement("wiederholungsblock");
            m_writer.writeAttribute("kontext", gruppe.getPfadName());
            m_writer.writeAttribute("max", std::to_string(druckMaximum ? druckMaximum : maximum));
        }
        m_writer.writeAttribute("name", gruppe.getName());
        m_writer.writeAttribute("uid", std::to_string(++m_uid));
        m_writer.writeAttribute("vorlageRef", vorlage);
        writeText(vorlage + "_ueberschrift", ueberschrift.text);
        writeText("erlaeuternderText", ueberschrift.merkmale.erlaeuterung);

        // For readers a group without a heading is no level: what it holds belongs to the group around it.
        const int naechsteEbene = ebene + (*ueberschrift.text != 0);
        std::vector<const MetaFeld*> felder = gruppe.getFelder();
        const auto zeileOderZuletzt = [this](const MetaFeld* feld) {
            return std::pair(getZeile(*feld) == 0, getZeile(*feld));
        };
        std::ranges::stable_sort(felder, {}, zeileOderZuletzt);

        // A field stands behind the groups that begin on an earlier line, so that a total follows what it sums up.
        auto untergruppe = gruppe.getUntergruppen().begin();
        const auto ende = gruppe.getUntergruppen().end();
        for (const MetaFeld* feld : felder)
        {
            const auto beginntFrueher = [&](const MetaContainer* kind) { return getBeginn(*kind) < getZeile(*feld); };
            while (std::any_of(untergruppe, ende, beginntFrueher))
                writeBlock(**untergruppe++, naechsteEbene);
            writeFeld(*feld);
        }
        while (untergruppe != ende)
            writeBlock(**untergruppe++, naechsteEbene);
        m_writer.endElement();
    }

    void writeText(const std::string& vorlage, const std::string& text)
    {
        if (text.empty())
            return;
        m_writer.startElement("statischerinhalt");
        m_writer.writeAttribute("vorlageRef", vorlage);
        if (text.find('$') != std::string::npos)
            m_writer.writeAttribute("ersetzen", "true");
        writeTextvariable("block.text", text);
        m_writer.endElement();
    }

    void writeFeld(const MetaFeld& feld)
    {
        const Beschriftung& beschriftung = getBeschriftung(feld.getPfadName(), m_jahr);
        const auto [erstes, istNeu] = m_beschriftet.try_emplace(&beschriftung, feld.getPfadName());
        if (!istNeu && !beschriftung.pfadEnde.starts_with("*/"))
            throw std::runtime_error(erstes->second + " and " + feld.getPfadName() +
                                     " share a label of form_texts.cpp that doesn't begin with */");
        const Druck druck = beschriftung.merkmale.druck;
        if (druck == Druck::Nein)
            return;
        m_writer.startElement("feld");
        m_writer.writeAttribute("id", feld.getPfadName());
        m_writer.writeAttribute("vorlageRef", druck == Druck::Ja ? "spaltenformat_2_links" : "keinDruck");
        m_writer.writeAttribute("zeilennummer", getText(feld, IMetaFeld::KEY_VordruckZeilennummer));
        if (feld.getFeldtyp() == "Enumeration")
            m_writer.writeAttribute("oberflaechenwertDrucken", "ja");
        if (feld.getFeldtyp() == "JaNein")
            m_writer.writeAttribute("jaWert", getText(feld, IMetaFeld::KEY_WertWahr));
        writeTextvariable("feldtext", beschriftung.text);
        m_writer.endElement();
    }

    void writeTextvariable(const char* name, const std::string& text)
    {
        m_writer.startElement("textvariable");
        m_writer.writeAttribute("varname", name);
        m_writer.writeCharacters(text);
        m_writer.endElement();
    }

    const std::int32_t m_jahr;
    int m_uid = 0;
    std::map<const Beschriftung*, std::string> m_beschriftet;
    std::string m_xml;
    wabo::util::xml::XmlStreamWriter m_writer{m_xml, "UTF-8", true};
};

} // namespace

std::string makeDruckvorlage(const MetaKrowermaessigung& meta, const std::string& frame)
{
    // In mm, on both sides of a page of 210. The columns in druckvorlage.xml have fixed widths, which fill the rest.
    constexpr int RAND = 20;
    const DatenartSatz& satz = meta.getSatz();
    const std::pair<const char*, std::string> ersetzungen[] = {
        {"{Vordrucke}", Vordrucke(meta).getXml()},
        {"{Version}", satz.version},
        {"{Rand}", std::to_string(RAND)},
        {"{Textbreite}", std::to_string(210 - 2 * RAND)},
    };
    std::string text = frame;
    for (const auto& [alt, neu] : ersetzungen)
        text = replaceAll(text, alt, neu);
    return fillYears(text, satz.vz);
}

} // namespace krowermaessigung
