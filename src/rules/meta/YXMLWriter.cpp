#include "rules/meta/YXMLWriter.h"

#include "rules/meta/MetaDatenartVZApp.h"
#include "util/unicode.h"
#include "util/xml/entities.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

/// An element of the payload: a value, or a group with its children by name and occurrence.
struct Entity
{
    using Vorkommen = std::map<std::int32_t, Entity>;

    const Vorkommen& getKinder(std::string_view name) const
    {
        static const Vorkommen keine;
        const auto kind = kinder.find(name);
        return kind == kinder.end() ? keine : kind->second;
    }

    const IIdentifier* wert = nullptr;
    std::map<std::string_view, Vorkommen> kinder = {};
};

void addMaskiert(std::string& ausgabe, std::string_view text)
{
    wabo::util::xml::appendEscaped(ausgabe, text, "&\"'<>\r"); // a raw "\r" would come back as a line feed
}

std::string attribut(const char* name, std::string_view wert)
{
    std::string text = std::string(" ") + name + "=\"";
    addMaskiert(text, wert);
    return text + "\"";
}

std::string attributFallsDa(const char* name, std::string_view wert)
{
    return wert.empty() ? "" : attribut(name, wert);
}

/// One write.
class YXMLWriterInternal
{
public:
    YXMLWriterInternal(const MetaDatenartVZApp& modell, const IDaten& daten, const IVoskDaten* voskDaten, bool maskiere)
        : m_modell(modell), m_daten(daten), m_maskiere(maskiere)
    {
        // Only some data kinds carry the ids of the receipt.
        if (modell.hatAnnotation("VOSK_DV"))
            m_voskDaten = voskDaten;
    }

    std::string write()
    {
        const auto iterator = m_daten.createIterator();
        for (; iterator->hasNext(); iterator->next())
            addWert(*iterator->getIdentifier());

        const DatenartSatz& datenart = m_modell.getSatz();
        const bool ohneHuelle = datenart.yXMLRootGroupLevelAsRoot;
        const std::string& wurzel = datenart.datenart;
        const std::string& schema = datenart.yXMLSchemaSpecificationVersion;
        const bool eigeneAnhaenge = !schema.empty() && schema != "1.8";
        const std::string dvlNamespace = attributFallsDa("xmlns", datenart.dvlNamespace);
        const std::string kopfAnhaenge =
            (eigeneAnhaenge ? attributFallsDa("xmlns", datenart.anhaengeNamespace) : dvlNamespace) +
            attribut("version", datenart.anhaengeVersion);

        std::string daten;
        std::string anhaenge;
        for (const MetaContainer* container : m_modell.getHauptgruppen())
            for (const auto& [index, gruppe] : m_oben.getKinder(container->getName()))
                if (container->getName() != "Anhaenge")
                    writeGruppe(ohneHuelle ? wurzel : container->getName(), "", *container, gruppe, daten);
                else if (eigeneAnhaenge) // the group of the same name below it is the element of the payload
                    writeInhalt(*container, gruppe, anhaenge, kopfAnhaenge);
                else
                    writeGruppe(container->getName(), kopfAnhaenge, *container, gruppe, anhaenge);
        checkLuecken(m_oben, "");

        std::string kopf = dvlNamespace + attribut("version", datenart.appVersion);
        if (m_voskDaten)
            kopf += attributFallsDa("voskId", m_voskDaten->getVoskId()) +
                    attributFallsDa("verifikationsId", m_voskDaten->getVerifikationsId());
        if (ohneHuelle && !daten.empty())
            daten.insert(daten.find('>'), kopf);
        else
            daten = "<" + wurzel + kopf + ">" + daten + "</" + wurzel + ">";
        return daten + anhaenge;
    }

private:
    void addWert(const IIdentifier& identifier)
    {
        const std::string& pfad = identifier.getName();
        const MetaFeld* feld = pfad.starts_with('/') ? m_modell.findFeld(pfad) : nullptr;
        const auto istLeer = [](const std::string& wert) {
            return std::ranges::all_of(wabo::util::utf8ToUtf16(wert), wabo::util::isInvisible);
        };
        if (!feld && !(m_modell.findContainer(pfad) && istLeer(m_daten.getWert(identifier))))
            throw std::invalid_argument("The field identifier '" + pfad + "' is not modelled in the meta data.");
        if (!feld || feld->getMerkmale().transient)
            return;

        const std::vector<std::int32_t>& indices = identifier.getIndices();
        Entity* entity = &m_oben;
        std::size_t ebene = 0;
        for (std::size_t anfang = 1, ende; anfang <= pfad.size(); anfang = ende + 1, ++ebene)
        {
            ende = std::min(pfad.find('/', anfang), pfad.size());
            const std::string_view name = std::string_view(pfad).substr(anfang, ende - anfang);
            entity = &entity->kinder[name][ebene < indices.size() ? indices[ebene] : 0];
        }
        entity->wert = &identifier;
    }

    void writeGruppe(const std::string& name, const std::string& attribute, const MetaContainer& container,
                     const Entity& gruppe, std::string& ausgabe) const
    {
        ausgabe += "<" + name + attribute + ">";
        writeInhalt(container, gruppe, ausgabe);
        ausgabe += "</" + name + ">";
    }

    // Fields before groups, each in the order of the data kind.
    void writeInhalt(const MetaContainer& container, const Entity& gruppe, std::string& ausgabe,
                     const std::string& attributeDerGruppen = "") const
    {
        for (const MetaFeld* feld : container.getFelder())
            for (const auto& [index, blatt] : gruppe.getKinder(feld->getName()))
                writeWert(feld->getName(), *blatt.wert, ausgabe);
        for (const MetaContainer* kind : container.getUntergruppen())
            for (const auto& [index, untergruppe] : gruppe.getKinder(kind->getName()))
                writeGruppe(kind->getName(), attributeDerGruppen, *kind, untergruppe, ausgabe);
        checkLuecken(gruppe, container.getPfadName());
    }

    void writeWert(const std::string& name, const IIdentifier& identifier, std::string& ausgabe) const
    {
        ausgabe += "<" + name;
        if (m_voskDaten)
            ausgabe += attributFallsDa("referenzId", m_voskDaten->getReferenzId(identifier));
        ausgabe += ">";
        if (m_maskiere)
            addMaskiert(ausgabe, m_daten.getWert(identifier));
        else
            ausgabe += m_daten.getWert(identifier);
        ausgabe += "</" + name + ">";
    }

    // A payload can't say that an occurrence is missing: the next one would take its number.
    static void checkLuecken(const Entity& gruppe, const std::string& pfad)
    {
        for (const auto& [name, vorkommen] : gruppe.kinder)
            if (std::max(vorkommen.rbegin()->first, 1) != static_cast<std::int32_t>(vorkommen.size()))
                throw std::invalid_argument("The given data contains gaps (see " + pfad + "/" + std::string(name) +
                                            ").");
    }

    const MetaDatenartVZApp& m_modell;
    const IDaten& m_daten;
    const IVoskDaten* m_voskDaten = nullptr;
    const bool m_maskiere;
    Entity m_oben;
};

} // namespace

YXMLWriter::YXMLWriter(const MetaDatenartVZApp& modell) : m_modell(modell)
{
    if (!modell.getSatz().q77dv)
        throw std::invalid_argument("The given IMetaDatenartVZApp must not correspond to an H model.");
}

std::string YXMLWriter::write(const IDaten& daten, const std::map<std::string, std::string>& zusatzDaten,
                              const IVoskDaten* voskDaten, const XMLWriterModus& modus, ILogger&) const
{
    if (!zusatzDaten.empty())
        throw std::invalid_argument("The parameter 'zusatzDaten' must be empty or null.");
    if (!modus.vorsatz.empty())
        throw std::invalid_argument("The parameter 'vorsatz' inside the parameter 'parameter' must be empty.");
    return YXMLWriterInternal(m_modell, daten, voskDaten, modus.sonderzeichenMaskieren).write();
}

} // namespace tandorrules_53_0
