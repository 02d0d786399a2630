#include "rules/runtime/Meldung.h"

#include "rules/IFormatDefinition.h"
#include "rules/IMetaDataValidierung.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/text.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

/// Of the entry where the rule stands; 1 in a section that isn't repeated.
std::vector<std::int32_t> getIndices(const Eintrag& stand)
{
    const Element* gruppe = stand.getGruppe().element;
    return gruppe ? RuntimeDataContext::getIndices(*gruppe, stand) : std::vector<std::int32_t>{1};
}

const Feldwert* findWert(const Element& feld, const Eintrag& stand)
{
    const Eintrag* eintrag = stand.findErsten(*feld.gruppe);
    return eintrag ? eintrag->getZelle(feld).wert : nullptr;
}

std::string getAnzeige(const Element& feld, const Eintrag& stand, const RuntimeController& controller)
{
    if (const Feldwert* wert = findWert(feld, stand))
        return std::string(wert->anzeige);
    return feld.istFeld() ? feld.format->getNullwert(controller.getMeta(), controller.getParameters().darstellung) : "";
}

std::string getKategorieWert(const Element& feld, const Eintrag& stand, const std::string& kategorie)
{
    const Feldwert* wert = findWert(feld, stand);
    const auto* liste = dynamic_cast<const FormatDefinitionString*>(feld.format);
    return wert && liste ? liste->getKategorieWert(std::string(wert->text), kategorie) : "";
}

std::string getPerson(const Eintrag& stand)
{
    const std::int32_t person = getIndices(stand).front();
    return person == 1 ? "steuerpflichtige Person/Ehemann/Person A" : person == 2 ? "Ehefrau/Person B" : "";
}

} // namespace

Meldung::Meldung(const Elementverzeichnis& elemente, const Wiederholgruppe& regelgruppe, const std::string& vorlage)
{
    const std::uint32_t vz = elemente.getMeta().getVZJahr();
    const std::string mitJahren =
        replaceAll(replaceAll(vorlage, "{VZ}", std::to_string(vz)), "{VZ-1}", std::to_string(vz - 1));
    std::string_view text = mitJahren;
    for (std::size_t auf; (auf = text.find('{')) != std::string_view::npos;)
    {
        const std::size_t zu = text.find('}', auf);
        if (zu == std::string_view::npos)
            throw std::invalid_argument("Klammer nicht geschlossen: " + std::string(text));
        m_platzhalter.push_back({std::string(text.substr(0, auf)),
                                 resolvePlaceholder(elemente, regelgruppe, text.substr(auf + 1, zu - auf - 1))});
        text.remove_prefix(zu + 1);
    }
    m_rest = text;
}

decltype(Meldung::Platzhalter::fuelle) Meldung::resolvePlaceholder(const Elementverzeichnis& elemente,
                                                                   const Wiederholgruppe& regelgruppe,
                                                                   std::string_view name)
{
    if (const std::size_t auf = name.find('['); auf != std::string_view::npos)
    {
        const std::size_t zu = std::min(name.find(']', auf), name.size() - 1);
        const std::size_t pfad = name.find('/');
        const std::string ohneSchluessel = std::string(name.substr(0, auf)) + std::string(name.substr(zu + 1));
        return [schluessel = Schluessel(elemente, name.substr(pfad, auf - pfad), name.substr(auf + 1, zu - auf - 1),
                                        regelgruppe),
                fuelle = resolvePlaceholder(elemente, regelgruppe, ohneSchluessel)](
                   const Eintrag& stand, const RuntimeController& controller) {
            const Eintrag* eltern = stand.findErsten(*schluessel.gruppe.eltern);
            const Eintrag& eintrag = eltern ? controller.findEintrag(stand, *eltern, schluessel) : Eintrag::KEINER;
            return eintrag.getIndex() == KEIN_EINTRAG
                       ? fuelle(Eintrag(schluessel.gruppe, eltern ? eltern : &stand, KEIN_EINTRAG), controller)
                       : fuelle(eintrag, controller);
        };
    }
    if (name == "#LfdNr.AnlageNBez")
        return [](const Eintrag& stand, const RuntimeController&) { return getPerson(stand); };
    if (name == "#Usb")
        return [](const Eintrag& stand, const RuntimeController& controller) {
            const RuntimeDataContext& daten = controller.getDataContext();
            const Eintrag* formular = daten.findFormular(stand);
            return daten.getRootIndexMapping().externalRootText(formular ? formular->getIndex() : 0);
        };
    if (name.starts_with('#') && name.find_first_not_of("#0123456789+-") != std::string_view::npos)
        return [&element = elemente.getElement(name.substr(1))](const Eintrag& stand, const RuntimeController&) {
            const std::int32_t index = RuntimeDataContext::getIndices(element, stand).back();
            return index == KEIN_EINTRAG ? "?" : std::to_string(index);
        };
    if (name.starts_with('#'))
    {
        const std::size_t zeichen = std::min(name.find_first_of("+-"), name.size());
        const int zahl = std::stoi(std::string(name.substr(zeichen == name.size() ? 1 : zeichen)));
        if (zeichen != name.size())
            return [zahl](const Eintrag& stand, const RuntimeController&) {
                return std::to_string(std::max(0, getIndices(stand).back() + zahl));
            };
        return [ebene = std::size_t(zahl)](const Eintrag& stand, const RuntimeController&) {
            const std::vector<std::int32_t> indices = getIndices(stand);
            return ebene < indices.size() ? std::to_string(indices[ebene]) : "";
        };
    }
    if (const std::size_t pfeil = name.find("->"); pfeil != std::string_view::npos)
        return [&feld = elemente.getElement(name.substr(0, pfeil)), kategorie = std::string(name.substr(pfeil + 2))](
                   const Eintrag& stand, const RuntimeController&) { return getKategorieWert(feld, stand, kategorie); };
    if (name.ends_with(".Wert"))
        return [&feld = elemente.getElement(name.substr(0, name.size() - 5))](const Eintrag& stand,
                                                                              const RuntimeController& controller) {
            return getAnzeige(feld, stand, controller);
        };
    return [&feld = elemente.getElement(name)](const Eintrag& stand, const RuntimeController& controller) {
        const RuntimeDataContext& daten = controller.getDataContext();
        return "$" + daten.getData().getFeldPfad(daten.toExternalIdentifier(feld, stand)) + "$";
    };
}

std::string Meldung::fillMessage(const Eintrag& stand, const RuntimeController& controller) const
{
    std::string text;
    for (const auto& [davor, fuelle] : m_platzhalter)
        text += davor + fuelle(stand, controller);
    return text + m_rest;
}

} // namespace tandorrules_53_0
