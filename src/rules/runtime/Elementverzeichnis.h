#pragma once

#include "rules/IIdentifier.h"
#include "rules/runtime/values/KAZRationalNumber.h"

#include <cstddef>
#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The fields and groups of a data kind, laid out for validation once per process. Values are kept by entry: an entry of
// a repeated group holds all that stands in it, so a rule that looks at an entry reads a value with one access.
namespace tandorrules_53_0
{

class FormatDefinitionDatum;
class FormatDefinitionString;
class IFormatDefinition;
class IMetaDataValidierung;
class MetaContainer;
class MetaDatenartVZApp;
class MetaFeld;

struct Element;

/// A repeated group. The outermost one is the application itself: it has one entry, no element and no parent. Where the
/// data number whole forms (root index), these are one more group, around all sections that can stand in them.
struct Wiederholgruppe
{
    const Element* element = nullptr;
    const Wiederholgruppe* eltern = nullptr;
    /// An entry of the parent keeps the entries of this group in its list of that number.
    std::size_t platz = 0;
    std::size_t anzahlUntergruppen = 0;
    std::size_t anzahlElemente = 0;
    /// Identifiers have the entry's index at that position; numbered forms come behind all others.
    std::size_t ebene = 0;
    /// The application has 0, a repeated group directly below it 1, whatever other groups lie between.
    std::size_t tiefe = 0;
    std::size_t maxEintraege = 1;
};

/// A field or a group. A group has its path for a unique name, and a section no parent. Numbered forms have the empty
/// path: "[*]Betrag" is the field in all of them.
struct Element
{
    std::string pfad;
    std::string uniqueName;
    const Element* eltern = nullptr;
    /// The innermost repeated group that the element stands in; a repeated group stands in itself.
    const Wiederholgruppe* gruppe = nullptr;
    /// Entries of that group keep the element's value in their cell of that number.
    std::size_t platz = 0;
    std::vector<std::int32_t> maxIndices;
    std::int32_t maxUsb = OHNE_ROOT_INDEX;

    // Only fields have what follows. Dates have a date format, texts and lists of values a text format.
    const IFormatDefinition* format = nullptr;
    const FormatDefinitionDatum* datumsformat = nullptr;
    const FormatDefinitionString* textformat = nullptr;
    /// What the field reads as where it is empty.
    KAZRationalNumber leereZahl = KAZRationalNumber::EMPTY;
    bool istZahl = false;
    bool istEnumeration = false;
    /// What a key field gets where its group has no key; null for nothing.
    const std::string* standardwert = nullptr;

    bool istFeld() const { return format != nullptr; }
};

/// Whether a group or field stands in the other one or is it. Everything stands in null.
template <class Gruppe>
bool stehtIn(const Gruppe* innen, const Gruppe* aussen)
{
    while (innen && innen != aussen)
        innen = innen->eltern;
    return innen == aussen;
}

class Elementverzeichnis
{
public:
    explicit Elementverzeichnis(const MetaDatenartVZApp& meta);
    Elementverzeichnis(const Elementverzeichnis&) = delete;
    Elementverzeichnis& operator=(const Elementverzeichnis&) = delete;

    const IMetaDataValidierung& getMeta() const { return m_meta; }
    const Wiederholgruppe& getWurzel() const { return m_gruppen.front(); }
    /// The numbered forms; null for a data kind without them.
    const Wiederholgruppe* getFormulare() const { return m_formulare; }
    /// Most indices that an identifier has, and one for numbered forms.
    std::size_t getEbenen() const { return m_ebenen; }

    /// The fields that tell the entries of their groups apart.
    const std::vector<const Element*>& getSchluesselfelder() const { return m_schluesselfelder; }
    /// Paths of the fields whose values tell numbered forms apart.
    const std::vector<std::string>& getRootIndexFelder() const { return m_rootIndexFelder; }
    /// Null for an unknown path.
    const Element* findPfad(std::string_view pfad) const;
    /// A field by its unique name, or anything by its path; throws std::invalid_argument for any other name.
    const Element& getElement(std::string_view name) const;

private:
    void addContainer(const MetaContainer& container, const Element* eltern, Wiederholgruppe& umgebend);
    void addFeld(const MetaFeld& feld, const Element& eltern, Wiederholgruppe& umgebend);
    Wiederholgruppe& addElement(Element element, Wiederholgruppe& umgebend);

    const IMetaDataValidierung& m_meta;
    std::size_t m_ebenen = 0;
    const Wiederholgruppe* m_formulare = nullptr;
    std::deque<Element> m_elemente;
    std::deque<Wiederholgruppe> m_gruppen;
    std::vector<const Element*> m_schluesselfelder;
    std::vector<std::string> m_rootIndexFelder;
    std::unordered_map<std::string_view, const Element*> m_nachPfad;
    std::unordered_map<std::string_view, const Element*> m_nachName;
};

} // namespace tandorrules_53_0
