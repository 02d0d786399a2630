#pragma once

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
class IFormatDefinition;
class IMetaDataValidierung;
class MetaContainer;
class MetaDatenartVZApp;
class MetaFeld;

struct Element;

/// A repeated group. The outermost one is the application itself: it has one entry, no element and no parent.
struct Wiederholgruppe
{
    const Element* element = nullptr;
    const Wiederholgruppe* eltern = nullptr;
    std::size_t platz = 0;        // among the repeated groups directly below the parent
    std::size_t untergruppen = 0; // repeated groups directly below this one
    std::size_t elemente = 0;     // what an entry holds
    std::size_t ebene = 0;        // position of its index in an identifier
    std::size_t tiefe = 0;        // number of parents
    std::size_t maximum = 1;      // most entries
};

/// A field or a group.
struct Element
{
    std::string pfad;
    std::string uniqueName;                  // of a group its path
    const Element* eltern = nullptr;         // null for a section
    const Wiederholgruppe* gruppe = nullptr; // the innermost that it stands in; a repeated group stands in itself
    std::size_t platz = 0;                   // in the entries of that group
    std::vector<std::int32_t> maxIndices;
    std::int32_t maxUsb = -2; // highest root index, -2 for none

    // Of fields alone
    const IFormatDefinition* format = nullptr;
    const FormatDefinitionDatum* datumsformat = nullptr;    // null for other formats
    KAZRationalNumber leereZahl = KAZRationalNumber::EMPTY; // what the empty field reads as
    bool istZahl = false;
    bool istEnumeration = false;
    bool istOhneInhaltspruefung = false;

    bool istFeld() const { return format != nullptr; }
};

class Elementverzeichnis
{
public:
    explicit Elementverzeichnis(const MetaDatenartVZApp& meta);
    Elementverzeichnis(const Elementverzeichnis&) = delete;
    Elementverzeichnis& operator=(const Elementverzeichnis&) = delete;

    const IMetaDataValidierung& getMeta() const { return m_meta; }
    const Wiederholgruppe& getWurzel() const { return m_gruppen.front(); }
    /// Most indices that an identifier has.
    std::size_t getEbenen() const { return m_ebenen; }

    /// Null for an unknown path.
    const Element* findPfad(std::string_view pfad) const;
    /// A field by its unique name or a group by its path; throws std::invalid_argument for any other name.
    const Element& getElement(std::string_view name) const;

private:
    void addContainer(const MetaContainer& container, const Element* eltern, Wiederholgruppe& umgebend);
    void addFeld(const MetaFeld& feld, const Element& eltern, Wiederholgruppe& umgebend);
    Wiederholgruppe& addElement(Element element, Wiederholgruppe& umgebend);

    const IMetaDataValidierung& m_meta;
    std::size_t m_ebenen = 0;
    std::deque<Element> m_elemente;
    std::deque<Wiederholgruppe> m_gruppen;
    std::unordered_map<std::string_view, const Element*> m_nachPfad;
    std::unordered_map<std::string_view, const Element*> m_nachName;
};

} // namespace tandorrules_53_0
