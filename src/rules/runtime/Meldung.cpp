#include "rules/runtime/Meldung.h"

#include "rules/IFormatDefinition.h"
#include "rules/IMetaDataValidierung.h"
#include "rules/text.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using Fuellung = std::function<std::string(const Eintrag&, const RuntimeController&)>;

/// Of the entry where the rule stands; 1 in a section that isn't repeated.
std::vector<std::int32_t> getIndices(const Eintrag& stand)
{
    const Element* gruppe = stand.getGruppe().element;
    return gruppe ? RuntimeDataContext::getIndices(*gruppe, stand) : std::vector<std::int32_t>{1};
}

std::string getPerson(const Eintrag& stand, const RuntimeController&)
{
    const std::int32_t person = getIndices(stand).front();
    return person == 1 ? "steuerpflichtige Person/Ehemann/Person A" : person == 2 ? "Ehefrau/Person B" : "";
}

std::string getFormularnummer(const Eintrag& stand, const RuntimeController& controller)
{
    const RuntimeDataContext& daten = controller.getDataContext();
    const Eintrag* formular = daten.findFormular(stand);
    return daten.getRootIndexMapping().externalRootText(formular ? formular->getIndex() : 0);
}

std::string getPosition(const Vorkommen& v, const RuntimeController&)
{
    const std::int32_t index = v.getIndices().back();
    return index == KEIN_EINTRAG ? "?" : std::to_string(index);
}

std::string getAnzeige(const Vorkommen& v, const RuntimeController& controller)
{
    if (const Feldwert* wert = v.getZelle().wert)
        return std::string(wert->anzeige);
    const IFormatDefinition* format = v.element.format;
    return format ? format->getNullwert(controller.getMeta(), controller.getParameters().darstellung) : "";
}

std::string getPfadOderText(const Vorkommen& v, const RuntimeController& controller)
{
    if (!v.kategorie.empty())
        return v.getText();
    const RuntimeDataContext& daten = controller.getDataContext();
    return "$" + daten.getData().getFeldPfad(daten.toExternalIdentifier(v.element, v.eintrag)) + "$";
}

/// Says something of the first occurrence that a reference can mean, whether the data have it or not.
Fuellung describeErstes(const FieldReference& feld, std::string (*describe)(const Vorkommen&, const RuntimeController&))
{
    return [=](const Eintrag& stand, const RuntimeController& controller) {
        std::list<Eintrag> fehlende;
        return describe(controller.getErstes(stand, feld, &fehlende), controller);
    };
}

/// "0" for the position on the first level, "0+1" for the innermost one's, shifted.
Fuellung resolveIndex(std::string_view name)
{
    if (const std::size_t zeichen = name.find_first_of("+-"); zeichen != std::string_view::npos)
        return [um = std::stoi(std::string(name.substr(zeichen)))](const Eintrag& stand, const RuntimeController&) {
            return std::to_string(std::max(0, getIndices(stand).back() + um));
        };
    return [ebene = std::stoul(std::string(name))](const Eintrag& stand, const RuntimeController&) {
        const std::vector<std::int32_t> indices = getIndices(stand);
        return ebene < indices.size() ? std::to_string(indices[ebene]) : "";
    };
}

Fuellung resolvePlaceholder(const Elementverzeichnis& elemente, const Wiederholgruppe& regelgruppe,
                            std::string_view name)
{
    if (name == "#LfdNr.AnlageNBez")
        return getPerson;
    if (name == "#Usb")
        return getFormularnummer;
    if (name.starts_with('#'))
        return name.find_first_not_of("#0123456789+-") == std::string_view::npos
                   ? resolveIndex(name.substr(1))
                   : describeErstes({elemente, name.substr(1), regelgruppe}, getPosition);
    if (name.ends_with(".Wert"))
        return describeErstes({elemente, name.substr(0, name.size() - 5), regelgruppe}, getAnzeige);
    return describeErstes({elemente, name, regelgruppe}, getPfadOderText);
}

} // namespace

Meldung::Meldung(const Elementverzeichnis& elemente, const Wiederholgruppe& regelgruppe, const std::string& vorlage)
{
    const std::string mitJahren = fillYears(vorlage, elemente.getMeta().getVZJahr());
    std::string_view text = mitJahren;
    for (std::size_t auf; (auf = text.find_first_of("{}")) != std::string_view::npos;)
    {
        const std::size_t zu = text.find('}', auf);
        if (zu == auf || zu == std::string_view::npos)
            throw std::invalid_argument("Klammer ohne Gegenstueck: " + std::string(text));
        m_platzhalter.push_back({std::string(text.substr(0, auf)),
                                 resolvePlaceholder(elemente, regelgruppe, text.substr(auf + 1, zu - auf - 1))});
        text.remove_prefix(zu + 1);
    }
    m_rest = text;
}

std::string Meldung::fillMessage(const Eintrag& stand, const RuntimeController& controller) const
{
    std::string text;
    for (const auto& [davor, fill] : m_platzhalter)
        text += davor + fill(stand, controller);
    return text + m_rest;
}

} // namespace tandorrules_53_0
