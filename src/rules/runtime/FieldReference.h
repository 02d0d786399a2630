#pragma once

#include "rules/runtime/Eintrag.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tandorrules_53_0
{

class FieldReference;
class RuntimeController;

using FieldReferences = std::span<const FieldReference>;

/// Leads from an entry into a repeated group in it: to all its entries, or to the one that the rule names.
/// /Garten[='Nord'] is the garden whose key field has the value "Nord", /Garten[=Wahl] the one whose key field has the
/// value of the field Wahl, and /Garten[2] the second one.
struct Schritt
{
    explicit Schritt(const Wiederholgruppe& gruppe) : gruppe(&gruppe) {}
    /// From what stands in the brackets behind the group's name. Throws std::invalid_argument for a position beyond the
    /// group's last one and for a key of a group whose entries have none.
    Schritt(const Elementverzeichnis& elemente, std::string_view pfad, std::string_view angabe,
            const Wiederholgruppe& regelgruppe);

    const Wiederholgruppe* gruppe;
    bool istFuerAlle = true;
    /// Of the first entry that it leads to; KEIN_EINTRAG where a key names it.
    std::int32_t position = 1;
    std::vector<const Element*> schluesselfelder;
    std::string schluessel;
    /// Has the key; null for a fixed one.
    std::shared_ptr<const FieldReference> wahl;
};

/// What a rule means by the name of a field or group: the way there from an entry at hand. Of the repeated groups on
/// its path, those that the rule goes through stand for the entry at hand; into all others leads a step.
class FieldReference
{
public:
    /// Whether an entry counts, seen from the one where the rule stands.
    using Filter = std::function<bool(const RuntimeController&, const Eintrag& eintrag, const Eintrag& stand)>;

    /// The rule goes through the given group and its parents. "[*]" behind a group of the name means all its entries
    /// all the same, a key the entry that has it. "->Gen" behind the name means the text that the field's format has
    /// for the value in that category. Throws std::invalid_argument for an unknown name or category.
    FieldReference(const Elementverzeichnis& elemente, std::string_view name, const Wiederholgruppe& regelgruppe);
    /// The same for a rule that goes through no entries, or only through those of the given group.
    static std::vector<FieldReference> seenFromOutside(FieldReferences felder, const Wiederholgruppe* aussen = nullptr);

    const Element& getElement() const { return *m_element; }
    /// Empty for the value itself; any other one is known to the element's text format.
    const std::string& getKategorie() const { return m_kategorie; }
    /// The group from whose entry at hand the reference starts.
    const Wiederholgruppe& getAnker() const { return *m_anker; }
    /// Depth of the innermost entry at hand that the reference needs.
    std::size_t getTiefe() const;
    /// The way from the entry at hand to the element, outermost group first.
    std::span<const Schritt> getSchritte() const { return m_schritte; }
    bool isRepeatable() const { return m_anzahl > 1; }
    /// The most occurrences that data can have; held at the largest 64-bit number.
    std::uint64_t getCombinationCount() const { return m_anzahl; }
    /// Empty when all entries count.
    const Filter& getFilter() const { return m_filter; }
    void setFilter(Filter filter) { m_filter = std::move(filter); }

private:
    /// In front of the others.
    void addSchritt(const Schritt& schritt);

    const Element* m_element;
    std::string m_kategorie;
    const Wiederholgruppe* m_anker;
    std::vector<Schritt> m_schritte;
    std::uint64_t m_anzahl = 1;
    Filter m_filter;
};

/// Whether one of the references leaves out entries.
bool hasFilter(FieldReferences felder);

} // namespace tandorrules_53_0
