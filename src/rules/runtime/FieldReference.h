#pragma once

#include "rules/runtime/Elementverzeichnis.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace tandorrules_53_0
{

/// What a rule means by the name of a field or group. Of the repeated groups on its path, those that the rule goes
/// through stand for the entry at hand, all others for all their entries.
class FieldReference
{
public:
    /// The rule goes through the given group and its parents. "[*]" behind a group of the name means all its entries
    /// all the same. Throws std::invalid_argument for an unknown name.
    FieldReference(const Elementverzeichnis& elemente, std::string_view name, const Wiederholgruppe& regelgruppe);

    const Element& getElement() const { return *m_element; }
    /// The group from whose entry at hand the reference starts.
    const Wiederholgruppe& getAnker() const { return *m_anker; }
    /// The groups below it of which all entries are meant, outermost first.
    std::span<const Wiederholgruppe* const> getGanzeGruppen() const { return m_ganzeGruppen; }
    bool isRepeatable() const { return !m_ganzeGruppen.empty(); }
    /// The most occurrences that data can have; held at the largest 64-bit number.
    std::uint64_t getCombinationCount() const { return m_anzahl; }

private:
    const Element* m_element;
    const Wiederholgruppe* m_anker;
    std::vector<const Wiederholgruppe*> m_ganzeGruppen;
    std::uint64_t m_anzahl = 1;
};

using FieldReferences = std::span<const FieldReference>;

} // namespace tandorrules_53_0
