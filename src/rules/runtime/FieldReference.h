#pragma once

#include "rules/runtime/Elementverzeichnis.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tandorrules_53_0
{

class Eintrag;
class FieldReference;
class RuntimeController;

/// How a rule names an entry: /Garten[='Nord'] is the garden whose key field has the value "Nord", /Garten[=Wahl] the
/// one whose key field has the value of the field Wahl, and /Garten[2] the second one.
struct Schluessel
{
    /// From what stands in the brackets. Throws std::invalid_argument for a key of a group whose entries have none.
    Schluessel(const Elementverzeichnis& elemente, std::string_view gruppe, std::string_view angabe,
               const Wiederholgruppe& regelgruppe);

    const Wiederholgruppe& gruppe;
    /// 0 for an entry that is named by its key.
    std::size_t position = 0;
    std::vector<const Element*> felder;
    std::string text;
    /// Null for a fixed text.
    std::shared_ptr<const FieldReference> wert;
};

/// What a rule means by the name of a field or group. Of the repeated groups on its path, those that the rule goes
/// through stand for the entry at hand, all others for all their entries.
class FieldReference
{
public:
    /// Whether an entry counts, seen from the one where the rule stands.
    using Filter = std::function<bool(const RuntimeController&, const Eintrag& eintrag, const Eintrag& stand)>;

    /// The rule goes through the given group and its parents. "[*]" behind a group of the name means all its entries
    /// all the same, a key the entry that has it. Throws std::invalid_argument for an unknown name.
    FieldReference(const Elementverzeichnis& elemente, std::string_view name, const Wiederholgruppe& regelgruppe);

    const Element& getElement() const { return *m_element; }
    /// The group from whose entry at hand the reference starts.
    const Wiederholgruppe& getAnker() const { return *m_anker; }
    /// Depth of the innermost entry at hand that the reference needs.
    std::size_t getTiefe() const;
    /// The groups below it of which all entries are meant, outermost first.
    std::span<const Wiederholgruppe* const> getGanzeGruppen() const { return m_ganzeGruppen; }
    bool isRepeatable() const { return !m_ganzeGruppen.empty(); }
    /// The most occurrences that data can have; held at the largest 64-bit number.
    std::uint64_t getCombinationCount() const { return m_anzahl; }
    /// Null when no entry is named by its key.
    const Schluessel* getSchluessel() const { return m_schluessel.get(); }
    /// Empty when all entries count.
    const Filter& getFilter() const { return m_filter; }
    void setFilter(Filter filter) { m_filter = std::move(filter); }

private:
    const Element* m_element;
    const Wiederholgruppe* m_anker;
    std::vector<const Wiederholgruppe*> m_ganzeGruppen;
    std::uint64_t m_anzahl = 1;
    std::shared_ptr<const Schluessel> m_schluessel;
    Filter m_filter;
};

using FieldReferences = std::span<const FieldReference>;

/// Whether one of the references leaves out entries.
bool hasFilter(FieldReferences felder);

} // namespace tandorrules_53_0
