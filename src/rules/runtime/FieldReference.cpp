#include "rules/runtime/FieldReference.h"

#include "rules/format/FormatDefinitionString.h"
#include "rules/text.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace tandorrules_53_0
{

Schritt::Schritt(const Elementverzeichnis& elemente, std::string_view pfad, std::string_view angabe,
                 const Wiederholgruppe& regelgruppe)
    : gruppe(elemente.getElement(pfad).gruppe)
{
    const auto fehler = [&](const char* text) {
        return std::invalid_argument("'" + std::string(pfad) + "[" + std::string(angabe) + "]': " + text);
    };
    if (gruppe->element != &elemente.getElement(pfad))
        throw fehler("hat nur einen Eintrag");
    if (angabe == "*")
        return;
    istFuerAlle = false;
    // Numbered forms are known by their numbers, not by their order.
    position = pfad.empty() ? 0 : toInt(std::string(angabe));
    if (std::size_t(position) - 1 < gruppe->maxEintraege && angabe == std::to_string(position))
        return;
    position = KEIN_EINTRAG;
    std::copy_if(elemente.getSchluesselfelder().begin(), elemente.getSchluesselfelder().end(),
                 std::back_inserter(schluesselfelder),
                 [&](const Element* feld) { return feld->eltern == gruppe->element; });
    if (schluesselfelder.empty() || !angabe.starts_with('='))
        throw fehler("weder Position noch Schluessel");
    if (angabe.size() > 2 && angabe[1] == '\'' && angabe.back() == '\'')
        schluessel = angabe.substr(2, angabe.size() - 3);
    else
        wahl = std::make_shared<FieldReference>(elemente, angabe.substr(1), regelgruppe);
    if (wahl && wahl->isRepeatable())
        throw fehler("steht hier fuer mehrere Werte");
}

FieldReference::FieldReference(const Elementverzeichnis& elemente, std::string_view name,
                               const Wiederholgruppe& regelgruppe)
    : m_anker(&regelgruppe)
{
    const std::string ganzerName(name);
    std::vector<Schritt> angaben;
    std::string pfad;
    for (std::size_t auf; (auf = name.find('[')) != std::string_view::npos;)
    {
        const std::size_t zu = name.find(']', auf);
        if (zu == std::string_view::npos)
            throw std::invalid_argument("Klammer nicht geschlossen: " + ganzerName);
        pfad += name.substr(0, auf);
        angaben.emplace_back(elemente, pfad, name.substr(auf + 1, zu - auf - 1), regelgruppe);
        name.remove_prefix(zu + 1);
    }
    const std::size_t pfeil = std::min(name.find("->"), name.size());
    m_kategorie = name.substr(std::min(pfeil + 2, name.size()));
    m_element = &elemente.getElement(pfad += name.substr(0, pfeil));
    if (pfeil < name.size() && !(m_element->textformat && m_element->textformat->hatKategorie(m_kategorie)))
        throw std::invalid_argument("Kategorie nicht definiert: " + ganzerName);

    // Where the first brackets stand, the entry at hand doesn't count any more.
    const Wiederholgruppe* gemeinsam = angaben.empty() ? m_element->gruppe : angaben.front().gruppe->eltern;
    while (!stehtIn(gemeinsam, m_anker))
        m_anker = m_anker->eltern;
    for (const Wiederholgruppe* gruppe = m_element->gruppe; gruppe != m_anker; gruppe = gruppe->eltern)
    {
        if (angaben.empty() || angaben.back().gruppe != gruppe)
            angaben.emplace_back(*gruppe);
        addSchritt(angaben.back());
        angaben.pop_back();
    }
    if (!angaben.empty())
        throw std::invalid_argument("Klammern am falschen Platz: " + ganzerName);
}

void FieldReference::addSchritt(const Schritt& schritt)
{
    m_schritte.insert(m_schritte.begin(), schritt);
    if (schritt.istFuerAlle && __builtin_mul_overflow(m_anzahl, schritt.gruppe->maxEintraege, &m_anzahl))
        m_anzahl = std::numeric_limits<std::uint64_t>::max();
}

std::vector<FieldReference> FieldReference::seenFromOutside(FieldReferences felder, const Wiederholgruppe* aussen)
{
    std::vector<FieldReference> gesehen(felder.begin(), felder.end());
    for (FieldReference& feld : gesehen)
        for (; feld.m_anker->eltern && feld.m_anker != aussen; feld.m_anker = feld.m_anker->eltern)
            feld.addSchritt(Schritt(*feld.m_anker));
    return gesehen;
}

std::size_t FieldReference::getTiefe() const
{
    std::size_t tiefe = m_anker->tiefe;
    for (const Schritt& schritt : m_schritte)
        tiefe = std::max(tiefe, schritt.wahl ? schritt.wahl->getTiefe() : 0);
    return tiefe;
}

bool hasFilter(FieldReferences felder)
{
    return std::any_of(felder.begin(), felder.end(), [](const FieldReference& feld) { return bool(feld.getFilter()); });
}

} // namespace tandorrules_53_0
