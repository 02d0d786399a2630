#pragma once

#include "rules/RationalNumber.h"
#include "rules/runtime/Elementverzeichnis.h"
#include "rules/runtime/values/KAZDate.h"

#include <memory_resource>
#include <optional>
#include <span>

// The values of one application, as rules read them. "Mia" in /Kinder[2]/AllgAngaben/Vorname is kept here:
//
//     Eintrag (the application)
//     |-- cells   /Hauptvordruck | /Hauptvordruck/Jahr | ...
//     `-- lists   /Kinder | /Werbungskosten | ...
//                 |
//                 |-- [1] Eintrag
//                 `-- [2] Eintrag
//                         |-- cells   /Kinder | /Kinder/AllgAngaben | /Kinder/AllgAngaben/Vorname | ...
//                         |                                           `-- Zelle --> Feldwert "Mia"
//                         `-- lists   /Kinder/KindVerhaeltnis/VerhaeltnisWeitere | ...
//
// Only repeated groups have entries: AllgAngaben occurs once in a child, so what it holds stands in the child's cells.
// Each element has its number among the cells, each repeated group among the lists (platz in Elementverzeichnis).
namespace tandorrules_53_0
{

/// A value that passed the formal check: as the data have it, and the text that rules read. Numbers and dates are read
/// from that once.
struct Feldwert
{
    std::string_view anzeige;
    std::string_view text;
    mutable std::optional<RationalNumber> zahl;
    mutable std::optional<KAZDate> datum;
};

/// What rules see of an occurrence. One that was refused neither has a value nor is empty.
enum class FieldState
{
    Value,
    Empty,
    NotApplicable
};

/// What a run knows of one element in one entry. A group has no value of its own; it is given through any accepted
/// value in it. The formal check and the schema rules refuse fields.
struct Zelle
{
    const Feldwert* wert = nullptr;
    bool gegeben = false;
    bool abgelehnt = false;
    bool umAbgelehntes = false;

    /// Asked strictly, a group around a refused value counts as refused itself.
    FieldState fieldState(bool streng) const
    {
        if (abgelehnt || (streng && umAbgelehntes))
            return FieldState::NotApplicable;
        return gegeben ? FieldState::Value : FieldState::Empty;
    }
    bool hatWert() const { return fieldState(false) == FieldState::Value; }
    bool istLeer(bool streng) const { return fieldState(streng) == FieldState::Empty; }
};

/// An entry of a repeated group: its values and the entries of the repeated groups in it. Rules go from entry to entry;
/// where they look at one that the data lack, a fresh entry stands for it.
class Eintrag
{
public:
    /// The entry with index 1 comes first. Null stands for an entry that the data lack.
    using Liste = std::pmr::vector<Eintrag*>;

    Eintrag(const Wiederholgruppe& gruppe, const Eintrag* eltern, std::int32_t index,
            std::pmr::memory_resource* speicher = std::pmr::null_memory_resource())
        : m_gruppe(gruppe), m_eltern(eltern), m_index(index), m_zellen(speicher), m_listen(speicher)
    {
    }

    const Wiederholgruppe& getGruppe() const { return m_gruppe; }
    const Eintrag* getEltern() const { return m_eltern; }
    std::int32_t getIndex() const { return m_index; }
    /// This entry or the one around it that belongs to the group; null where it stands in none.
    const Eintrag* findEintrag(const Wiederholgruppe& gruppe) const
    {
        const Eintrag* eintrag = this;
        while (eintrag && &eintrag->m_gruppe != &gruppe)
            eintrag = eintrag->m_eltern;
        return eintrag;
    }
    /// As findEintrag, but the first entry of a group that this one doesn't stand in; null where the data have none.
    const Eintrag* findErsten(const Wiederholgruppe& gruppe) const
    {
        if (const Eintrag* eintrag = findEintrag(gruppe))
            return eintrag;
        const Eintrag* eltern = findErsten(*gruppe.eltern);
        return eltern ? eltern->findEintrag(gruppe, 1) : nullptr;
    }
    /// Of a repeated group in this entry; null where the data lack it.
    const Eintrag* findEintrag(const Wiederholgruppe& gruppe, std::int32_t index) const
    {
        const std::span<Eintrag* const> eintraege = getEintraege(gruppe);
        return static_cast<std::size_t>(index) - 1 < eintraege.size() ? eintraege[index - 1] : nullptr;
    }

    // Stand for an entry that a rule names and the data lack, and for one that is uncertain because a key was refused.
    static const Eintrag KEINER;
    static const Eintrag ABGELEHNTER;

    const Zelle& getZelle(const Element& element) const
    {
        static constexpr Zelle LEER;
        static constexpr Zelle ABGELEHNT{.abgelehnt = true};
        if (m_zellen.empty())
            return this == &ABGELEHNTER ? ABGELEHNT : LEER;
        return m_zellen[element.platz];
    }
    std::span<Eintrag* const> getEintraege(const Wiederholgruppe& gruppe) const
    {
        return m_listen.empty() ? std::span<Eintrag* const>() : m_listen[gruppe.platz];
    }
    bool istGegeben() const { return getZelle(*m_gruppe.element).gegeben; }

private:
    friend class RuntimeDataContext;

    const Wiederholgruppe& m_gruppe;
    const Eintrag* m_eltern;
    std::int32_t m_index;
    std::pmr::vector<Zelle> m_zellen;
    std::pmr::vector<Liste> m_listen;
};

inline constexpr Wiederholgruppe KEINE_GRUPPE;
inline const Eintrag Eintrag::KEINER(KEINE_GRUPPE, nullptr, KEIN_EINTRAG);
inline const Eintrag Eintrag::ABGELEHNTER(KEINE_GRUPPE, nullptr, KEIN_EINTRAG);

} // namespace tandorrules_53_0
