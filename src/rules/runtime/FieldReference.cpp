#include "rules/runtime/FieldReference.h"

#include <limits>

namespace tandorrules_53_0
{

namespace
{

constexpr std::string_view ALLE = "[*]";

bool enthaelt(const Wiederholgruppe* innen, const Wiederholgruppe* aussen)
{
    while (innen && innen != aussen)
        innen = innen->eltern;
    return innen;
}

} // namespace

FieldReference::FieldReference(const Elementverzeichnis& elemente, std::string_view name,
                               const Wiederholgruppe& regelgruppe)
    : m_anker(&regelgruppe)
{
    if (const std::size_t alle = name.find(ALLE); alle != std::string_view::npos)
    {
        m_anker = elemente.getElement(name.substr(0, alle)).gruppe->eltern;
        m_element =
            &elemente.getElement(std::string(name.substr(0, alle)) + std::string(name.substr(alle + ALLE.size())));
    }
    else
        m_element = &elemente.getElement(name);

    while (!enthaelt(m_element->gruppe, m_anker))
        m_anker = m_anker->eltern;
    for (const Wiederholgruppe* gruppe = m_element->gruppe; gruppe != m_anker; gruppe = gruppe->eltern)
    {
        m_ganzeGruppen.insert(m_ganzeGruppen.begin(), gruppe);
        if (__builtin_mul_overflow(m_anzahl, gruppe->maxEintraege, &m_anzahl))
            m_anzahl = std::numeric_limits<std::uint64_t>::max();
    }
}

} // namespace tandorrules_53_0
