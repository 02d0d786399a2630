#pragma once

#include "rules/IApplikationsBed.h"
#include "rules/RtExternalIdentifier.h"
#include "rules/runtime/Eintrag.h"
#include "rules/runtime/RootIndexMapping.h"

#include <set>

namespace tandorrules_53_0
{

/// The data of one run: the formal check fills it, the rules read it.
class RuntimeDataContext
{
public:
    using Indices = std::vector<std::int32_t>;

    RuntimeDataContext(const Elementverzeichnis& elemente, const IDaten& daten, const ApplikationsBedMap& bedingungen);
    RuntimeDataContext(const RuntimeDataContext&) = delete;
    RuntimeDataContext& operator=(const RuntimeDataContext&) = delete;

    const Elementverzeichnis& getElemente() const { return m_elemente; }
    const IDaten& getData() const { return m_daten; }
    /// Null when the caller gave none of that name.
    IApplikationsBed* getApplicationCondition(const std::string& name) const;

    // The root index is the data's own number of the form.

    /// The first value of an occurrence stays. The text that the data have is borrowed for the run.
    void storeValue(const Element& feld, const Indices& indices, std::string_view anzeige, std::string_view text,
                    std::int32_t rootIndex = OHNE_ROOT_INDEX);
    /// A copy that lives as long as the run.
    std::string_view keepText(std::string_view text);
    /// A group that the data name themselves. Outside of the forms that it belongs in, it counts for nothing.
    void storeContainer(const Element& gruppe, const Indices& indices, std::int32_t rootIndex = OHNE_ROOT_INDEX);
    /// Takes an occurrence out of evaluation, whether it has a value or not.
    void markNotApplicable(const Element& feld, const Indices& indices, std::int32_t rootIndex = OHNE_ROOT_INDEX);
    /// The occurrence that a rule means where it stands: entries that it doesn't go through are the first ones.
    RtExternalIdentifier toExternalIdentifier(const Element& element, const Eintrag& stand) const;
    static Indices getIndices(const Element& element, const Eintrag& stand);
    /// What markNotApplicable was called for, as application conditions get it.
    std::set<const IIdentifier*> getFlaggedExternal() const;

    /// The entry that holds the whole application.
    const Eintrag& getWurzel() const { return m_wurzel; }
    /// Highest index that any group has at a level; at least 1.
    std::int32_t getMaxIndexAtLevel(std::size_t ebene) const { return m_maxIndices[ebene]; }
    /// Highest index that any repeated field has in its group; at least 1.
    std::int32_t getMaxFieldRepetition() const { return m_maxFieldRepetition; }
    /// The one of the two that counts for the group's entries.
    std::size_t getMaxIndex(const Wiederholgruppe& gruppe) const
    {
        return gruppe.element->istFeld() ? getMaxFieldRepetition() : getMaxIndexAtLevel(gruppe.ebene);
    }

    const RootIndexMapping& getRootIndexMapping() const { return m_rootIndexMapping; }
    RootIndexMapping& getRootIndexMapping() { return m_rootIndexMapping; }
    /// The numbered form that the entry stands in; null for none.
    const Eintrag* findFormular(const Eintrag& stand) const;
    /// Numbered forms that have a value. One without a valid root index field doesn't count.
    std::int32_t getRootOccurrenceCount() const;

private:
    Eintrag& getEintrag(const Element& element, const Indices& indices, std::int32_t rootIndex, bool Zelle::*marke);
    Eintrag& getEintrag(const Element& element, const Indices& indices, bool Zelle::*marke);

    const Elementverzeichnis& m_elemente;
    const IDaten& m_daten;
    const ApplikationsBedMap& m_bedingungen;
    std::byte m_anfang[8192]; // enough for a small application
    std::pmr::monotonic_buffer_resource m_speicher;
    Eintrag m_wurzel;
    std::vector<std::int32_t> m_maxIndices;
    std::int32_t m_maxFieldRepetition = 1;
    RootIndexMapping m_rootIndexMapping;
    std::set<RtExternalIdentifier> m_abgelehnt;
};

} // namespace tandorrules_53_0
