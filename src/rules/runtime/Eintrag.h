#pragma once

#include "rules/RationalNumber.h"
#include "rules/runtime/Elementverzeichnis.h"
#include "rules/runtime/values/KAZDate.h"

#include <memory_resource>
#include <optional>
#include <span>

namespace tandorrules_53_0
{

/// A value that passed the formal check; numbers and dates are read from its text once.
struct Feldwert
{
    std::string_view anzeige; // as the caller gave it
    std::string_view text;    // as rules read it
    mutable std::optional<RationalNumber> zahl;
    mutable std::optional<KAZDate> datum;
};

/// What a run knows of one element in one entry.
struct Zelle
{
    const Feldwert* wert = nullptr; // null for a group too
    bool gegeben = false;           // a group: through an accepted value below it
    bool abgelehnt = false;         // a field that the formal check or a schema rule has reported
    bool umAbgelehntes = false;     // a group around such a field

    bool hatWert() const { return gegeben && !abgelehnt; }
    /// What was refused neither has a value nor is empty. Asked strictly, a group around it isn't empty either.
    bool istLeer(bool streng) const { return !gegeben && !abgelehnt && !(streng && umAbgelehntes); }
};

/// An entry of a repeated group: its values and the entries of the repeated groups in it. Rules go from entry to entry;
/// where they look at one that the data lack, a fresh entry stands for it.
class Eintrag
{
public:
    using Liste = std::pmr::vector<Eintrag*>; // by index, from 1; null where the data have none

    Eintrag(const Wiederholgruppe& gruppe, const Eintrag* eltern, std::int32_t index,
            std::pmr::memory_resource* speicher = std::pmr::null_memory_resource())
        : m_gruppe(gruppe), m_eltern(eltern), m_index(index), m_zellen(speicher), m_listen(speicher)
    {
    }

    const Wiederholgruppe& getGruppe() const { return m_gruppe; }
    const Eintrag* getEltern() const { return m_eltern; }
    std::int32_t getIndex() const { return m_index; }

    const Zelle& getZelle(const Element& element) const
    {
        static constexpr Zelle LEER;
        return m_zellen.empty() ? LEER : m_zellen[element.platz];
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

} // namespace tandorrules_53_0
