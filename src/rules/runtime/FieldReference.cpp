#include "rules/runtime/FieldReference.h"

#include "rules/text.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

bool enthaelt(const Wiederholgruppe* innen, const Wiederholgruppe* aussen)
{
    while (innen && innen != aussen)
        innen = innen->eltern;
    return innen;
}

const Wiederholgruppe& getGruppe(const Elementverzeichnis& elemente, std::string_view pfad)
{
    const Element& element = elemente.getElement(pfad);
    if (element.gruppe->element != &element)
        throw std::invalid_argument("'" + std::string(pfad) + "' hat nur einen Eintrag");
    return *element.gruppe;
}

} // namespace

Schluessel::Schluessel(const Elementverzeichnis& elemente, std::string_view pfad, std::string_view angabe,
                       const Wiederholgruppe& regelgruppe)
    : gruppe(getGruppe(elemente, pfad)), position(std::max(0, toInt(std::string(angabe))))
{
    if (position > 0)
        return;
    std::copy_if(elemente.getSchluesselfelder().begin(), elemente.getSchluesselfelder().end(),
                 std::back_inserter(felder), [&](const Element* feld) { return feld->eltern == gruppe.element; });
    if (felder.empty() || !angabe.starts_with('='))
        throw std::invalid_argument("'" + std::string(pfad) + "' hat keinen Schluessel [" + std::string(angabe) + "]");
    if (angabe.size() > 2 && angabe[1] == '\'' && angabe.back() == '\'')
        text = angabe.substr(2, angabe.size() - 3);
    else
        wert = std::make_shared<FieldReference>(elemente, angabe.substr(1), regelgruppe);
    if (wert && wert->isRepeatable())
        throw std::invalid_argument("'" + std::string(angabe.substr(1)) + "' steht hier fuer mehrere Werte");
}

FieldReference::FieldReference(const Elementverzeichnis& elemente, std::string_view name,
                               const Wiederholgruppe& regelgruppe)
    : m_anker(&regelgruppe)
{
    // Where the first brackets stand, the entry at hand doesn't count any more.
    const Wiederholgruppe* gemeinsam = nullptr;
    std::string pfad;
    for (std::size_t auf; (auf = name.find('[')) != std::string_view::npos;)
    {
        const std::size_t zu = name.find(']', auf);
        if (zu == std::string_view::npos)
            throw std::invalid_argument("Klammer nicht geschlossen: " + std::string(name));
        pfad += name.substr(0, auf);
        if (!gemeinsam)
            gemeinsam = getGruppe(elemente, pfad).eltern;
        if (const std::string_view angabe = name.substr(auf + 1, zu - auf - 1); angabe != "*")
        {
            if (m_schluessel)
                throw std::invalid_argument("Mehr als ein Schluessel: " + pfad);
            m_schluessel = std::make_shared<Schluessel>(elemente, pfad, angabe, regelgruppe);
        }
        name.remove_prefix(zu + 1);
    }
    pfad += name;
    m_element = &elemente.getElement(pfad);

    while (!enthaelt(gemeinsam ? gemeinsam : m_element->gruppe, m_anker))
        m_anker = m_anker->eltern;
    for (const Wiederholgruppe* gruppe = m_element->gruppe; gruppe != m_anker; gruppe = gruppe->eltern)
    {
        if (m_schluessel && gruppe == &m_schluessel->gruppe)
            continue;
        m_ganzeGruppen.insert(m_ganzeGruppen.begin(), gruppe);
        if (__builtin_mul_overflow(m_anzahl, gruppe->maxEintraege, &m_anzahl))
            m_anzahl = std::numeric_limits<std::uint64_t>::max();
    }
}

std::size_t FieldReference::getTiefe() const
{
    return std::max(m_anker->tiefe, m_schluessel && m_schluessel->wert ? m_schluessel->wert->getTiefe() : 0);
}

bool hasFilter(FieldReferences felder)
{
    return std::any_of(felder.begin(), felder.end(), [](const FieldReference& feld) { return bool(feld.getFilter()); });
}

} // namespace tandorrules_53_0
