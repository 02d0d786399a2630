#include "rules/runtime/RuntimeDataContext.h"

#include <algorithm>

namespace tandorrules_53_0
{

RuntimeDataContext::RuntimeDataContext(const Elementverzeichnis& elemente, const IDaten& daten,
                                       const ApplikationsBedMap& bedingungen)
    : m_elemente(elemente), m_daten(daten), m_bedingungen(bedingungen), m_speicher(m_anfang, sizeof m_anfang),
      m_wurzel(elemente.getWurzel(), nullptr, 1, &m_speicher), m_maxIndices(elemente.getEbenen(), 1),
      m_rootIndexMapping(elemente)
{
    m_wurzel.m_zellen.resize(m_wurzel.m_gruppe.anzahlElemente);
}

IApplikationsBed* RuntimeDataContext::getApplicationCondition(const std::string& name) const
{
    const auto fund = m_bedingungen.find(name);
    return fund == m_bedingungen.end() ? nullptr : fund->second;
}

/// The entry that holds the element, made when it is new. Marks the groups around the element.
Eintrag& RuntimeDataContext::getEintrag(const Element& element, const Indices& indices, std::int32_t rootIndex,
                                        bool Zelle::*marke)
{
    if (element.maxUsb == OHNE_ROOT_INDEX)
        return getEintrag(element, indices, marke);
    Indices mitFormular = indices;
    mitFormular.resize(m_elemente.getEbenen());
    mitFormular.back() = m_rootIndexMapping.registerRoot(RtExternalIdentifier(element.pfad, indices, rootIndex));
    return getEintrag(element, mitFormular, marke);
}

Eintrag& RuntimeDataContext::getEintrag(const Element& element, const Indices& indices, bool Zelle::*marke)
{
    Eintrag* eintrag = &m_wurzel;
    if (const Element* eltern = element.eltern)
    {
        eintrag = &getEintrag(*eltern, indices, marke);
        eintrag->m_zellen[eltern->platz].*marke = true;
    }
    const Wiederholgruppe& gruppe = *element.gruppe;
    if (&gruppe == &eintrag->m_gruppe)
        return *eintrag;

    const std::int32_t index = indices[gruppe.ebene];
    std::int32_t& hoechster = gruppe.element->istFeld() ? m_maxFieldRepetition : m_maxIndices[gruppe.ebene];
    if (marke == &Zelle::gegeben)
        hoechster = std::max(hoechster, index);
    eintrag->m_listen.resize(eintrag->m_gruppe.anzahlUntergruppen);
    Eintrag::Liste& liste = eintrag->m_listen[gruppe.platz];
    if (liste.size() < static_cast<std::size_t>(index))
        liste.resize(index);
    Eintrag*& untereintrag = liste[index - 1];
    if (!untereintrag)
    {
        untereintrag =
            std::pmr::polymorphic_allocator<>(&m_speicher).new_object<Eintrag>(gruppe, eintrag, index, &m_speicher);
        untereintrag->m_zellen.resize(gruppe.anzahlElemente);
    }
    return *untereintrag;
}

std::string_view RuntimeDataContext::keepText(std::string_view text)
{
    char* kopie = static_cast<char*>(m_speicher.allocate(text.size(), 1));
    std::copy(text.begin(), text.end(), kopie);
    return {kopie, text.size()};
}

void RuntimeDataContext::storeValue(const Element& feld, const Indices& indices, std::string_view anzeige,
                                    std::string_view text, std::int32_t rootIndex)
{
    Zelle& zelle = getEintrag(feld, indices, rootIndex, &Zelle::gegeben).m_zellen[feld.platz];
    if (zelle.gegeben)
        return;
    zelle.wert = std::pmr::polymorphic_allocator<>(&m_speicher)
                     .new_object<Feldwert>(anzeige, anzeige == text ? anzeige : keepText(text));
    zelle.gegeben = true;
}

void RuntimeDataContext::storeContainer(const Element& gruppe, const Indices& indices, std::int32_t rootIndex)
{
    if (gruppe.maxUsb == OHNE_ROOT_INDEX || rootIndex > 0)
        getEintrag(gruppe, indices, rootIndex, &Zelle::gegeben).m_zellen[gruppe.platz].gegeben = true;
}

void RuntimeDataContext::markNotApplicable(const Element& feld, const Indices& indices, std::int32_t rootIndex)
{
    getEintrag(feld, indices, rootIndex, &Zelle::umAbgelehntes).m_zellen[feld.platz].abgelehnt = true;
    m_abgelehnt.emplace(feld.pfad, indices, rootIndex);
}

RuntimeDataContext::Indices RuntimeDataContext::getIndices(const Element& element, const Eintrag& stand)
{
    Indices indices(element.maxIndices.size(), 1);
    for (const Wiederholgruppe* gruppe = element.gruppe; gruppe->eltern; gruppe = gruppe->eltern)
        if (const Eintrag* eintrag = stand.findEintrag(*gruppe); eintrag && gruppe->ebene < indices.size())
            indices[gruppe->ebene] = eintrag->getIndex();
    return indices;
}

RtExternalIdentifier RuntimeDataContext::toExternalIdentifier(const Element& element, const Eintrag& stand) const
{
    RtExternalIdentifier id(element.pfad, getIndices(element, stand));
    if (element.maxUsb != OHNE_ROOT_INDEX)
    {
        const Eintrag* formular = findFormular(stand);
        id.setRootIndex(formular ? formular->getIndex() : 1);
        id.setRootIndex(m_rootIndexMapping.toExternalRoot(id));
    }
    return id;
}

const Eintrag* RuntimeDataContext::findFormular(const Eintrag& stand) const
{
    const Wiederholgruppe* formulare = m_elemente.getFormulare();
    return formulare ? stand.findEintrag(*formulare) : nullptr;
}

std::int32_t RuntimeDataContext::getRootOccurrenceCount() const
{
    const Wiederholgruppe* formulare = m_elemente.getFormulare();
    if (!formulare)
        return 0;
    const std::span<Eintrag* const> eintraege = m_wurzel.getEintraege(*formulare);
    return std::count_if(eintraege.begin(), eintraege.end(), [this](const Eintrag* formular) {
        return formular && formular->istGegeben() &&
               m_rootIndexMapping.getInternalToExternal().contains(formular->getIndex());
    });
}

std::set<const IIdentifier*> RuntimeDataContext::getFlaggedExternal() const
{
    std::set<const IIdentifier*> abgelehnt;
    for (const RtExternalIdentifier& feld : m_abgelehnt)
        abgelehnt.insert(&feld);
    return abgelehnt;
}

} // namespace tandorrules_53_0
