#pragma once

#include "comp/wabokaz2/data/KAZIdentifier.h"

#include <functional>
#include <iterator>
#include <map>
#include <ranges>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace wabo::kaz2
{

/// Texts by field occurrence. They lie name by name, so that walking all of them reads memory in order and a name is
/// kept once. Fields come in the order of their names' bytes, occurrences in that of root and indices; the order of all
/// messages of the formal check follows from it.
class Werte
{
public:
    struct Eintrag
    {
        KAZIdentifier feld;
        std::string wert;
    };
    /// Answers another occurrence of the same field.
    using Nummerierung = std::function<KAZIdentifier(const KAZIdentifier&)>;

private:
    struct Feld;
    /// A field of the same object; a copy of the values begins without it.
    struct Merker
    {
        Merker() = default;
        Merker(const Merker&) {}
        Merker& operator=(const Merker&)
        {
            feld = nullptr;
            return *this;
        }

        Feld* feld = nullptr;
    };
    struct Feld
    {
        std::vector<Eintrag> vorkommen; // There is always at least one.
        /// The one that got a value after this one the last time.
        Merker danach = {};
    };
    using Felder = std::map<std::string_view, Feld>;

public:
    /// Stays valid while values are added to other fields.
    class Position
    {
    public:
        Position(Felder::const_iterator feld, Felder::const_iterator ende, std::size_t index = 0)
            : m_feld(feld), m_ende(ende), m_index(index)
        {
        }

        bool operator==(std::default_sentinel_t) const { return m_feld == m_ende; }
        const Eintrag& operator*() const { return m_feld->second.vorkommen[m_index]; }
        const Eintrag* operator->() const { return &**this; }
        Position& operator++()
        {
            if (++m_index == m_feld->second.vorkommen.size())
            {
                ++m_feld;
                m_index = 0;
            }
            return *this;
        }

    private:
        Felder::const_iterator m_feld;
        Felder::const_iterator m_ende;
        std::size_t m_index;
    };

    Position begin() const { return {m_felder.begin(), m_felder.end()}; }
    std::default_sentinel_t end() const { return {}; }
    std::size_t size() const { return m_anzahl; }
    bool empty() const { return m_anzahl == 0; }

    /// The occurrences field by field, for questions that depend on the name alone.
    auto getFelder() const
    {
        return std::views::transform(
            m_felder, [](const Felder::value_type& f) { return std::span<const Eintrag>(f.second.vorkommen); });
    }
    /// All that a field has. Stays valid while values are added to other fields.
    std::span<const Eintrag> getVorkommen(std::string_view feld) const;
    /// The end for an occurrence without a text.
    Position find(const tandorrules_53_0::IIdentifier& feld) const;
    /// The empty text for an occurrence without one.
    const std::string& get(const tandorrules_53_0::IIdentifier& feld) const;
    /// Adds a text, or replaces the one that is there.
    void set(const tandorrules_53_0::IIdentifier& feld, std::string wert);
    /// Adds a text; false when there is one, which then stays.
    bool insert(const tandorrules_53_0::IIdentifier& feld, std::string wert);
    /// Moves each text to another occurrence; no two may come to the same.
    void renumber(const Nummerierung& nummerierung);

private:
    /// The occurrence, which gets the text if it is new; the flag says whether it is.
    std::pair<Eintrag&, bool> findOrAdd(const tandorrules_53_0::IIdentifier& feld, std::string& wert);

    Felder m_felder; // Each key is a view of the name that the first occurrence keeps.
    Merker m_zuletzt;
    std::size_t m_anzahl = 0;
    std::size_t m_verschobene = 0;
};

} // namespace wabo::kaz2
