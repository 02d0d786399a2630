#pragma once

#include "rules/ValidationLogger.h"
#include "rules/runtime/FieldReference.h"
#include "rules/runtime/RuntimeDataContext.h"
#include "rules/runtime/ValidationParameters.h"
#include "rules/runtime/values/ConditionResult.h"
#include "rules/runtime/values/KAZDate.h"
#include "rules/runtime/values/KAZRationalNumber.h"
#include "rules/runtime/values/KAZString.h"

#include <list>

namespace tandorrules_53_0
{

/// Whether values of the fields are compared as numbers; the first field decides for all.
bool isNumberField(FieldReferences felder);
/// Of a condition over the fields that holds: it rests on empty fields as well when filters leave out entries.
ConditionResult erfuellt(FieldReferences felder);
/// Equal for equal values: texts are compared byte by byte, numbers by value.
std::string getVergleichstext(std::string_view wert, bool alsZahl);
/// Equal for equal keys of an entry: a number without the zeros that don't count, anything else as it is.
std::string canonicalKey(const Element& feld, std::string_view wert, char dezimaltrenner);

/// One occurrence of a field or group.
struct Vorkommen
{
    const Element& element;
    const Eintrag& eintrag;
    /// Rules read the value's text in that category; empty for the value itself.
    std::string_view kategorie = {};

    const Zelle& getZelle() const { return eintrag.getZelle(element); }
    bool hatWert() const { return getZelle().hatWert(); }
    bool istAbgelehnt() const { return getZelle().abgelehnt; }
    RuntimeDataContext::Indices getIndices() const { return RuntimeDataContext::getIndices(element, eintrag); }
    /// Empty without a value.
    std::string getText() const;
    std::string getVergleichstext(bool alsZahl) const;
};

/// What rules ask of the data, at the entry where they stand. Presence looks past refused values; emptiness and every
/// computed value don't: one refused value among them, and "all are empty" does not hold and the sum is invalid.
class RuntimeController
{
public:
    RuntimeController(const RuntimeDataContext& daten, const ValidationLogger& logger,
                      const ValidationParameters& parameter);

    const RuntimeDataContext& getDataContext() const { return m_daten; }
    const IMetaDataValidierung& getMeta() const { return m_meta; }
    const ValidationLogger& getLogger() const { return m_logger; }
    const ValidationParameters& getParameters() const { return m_parameter; }

    // The value of one occurrence. Refused ones are invalid, and an empty number reads as 0.
    KAZString getString(const Eintrag& stand, const FieldReference& feld) const;
    KAZRationalNumber getNumber(const Eintrag& stand, const FieldReference& feld) const;
    /// The first day of a date that names only a month or a year.
    KAZDate getDate(const Eintrag& stand, const FieldReference& feld) const;
    /// Some characters as a number; 0 when they are no digits or not there.
    KAZRationalNumber digitsToNumber(const Eintrag& stand, const FieldReference& feld, std::size_t von,
                                     std::size_t bis) const;

    /// All occurrences that have a value or a refused one, in the order of fields and entries. Refused ones beyond the
    /// last entry with a value count only when asked for, and so do groups that hold nothing but refused values.
    std::vector<Vorkommen> getVorkommen(const Eintrag& stand, FieldReferences felder, bool auchDahinter = false,
                                        bool streng = false) const;
    /// The first occurrence that the reference can mean; in Eintrag::KEINER where the data lack its entry, and in
    /// Eintrag::ABGELEHNTER where a refused key may name it. With a list, which keeps them, fresh entries at their
    /// places stand for both.
    Vorkommen getErstes(const Eintrag& stand, const FieldReference& feld, std::list<Eintrag>* fehlende = nullptr) const;
    /// Whether the data end before the last entry that the reference can mean.
    bool isLimited(const FieldReference& feld) const;
    KAZString getString(const Vorkommen& vorkommen) const;
    KAZRationalNumber getNumber(const Vorkommen& vorkommen) const;
    KAZDate getDate(const Vorkommen& vorkommen) const;
    /// A group around a refused value isn't empty.
    bool istLeer(const Vorkommen& vorkommen) const { return vorkommen.getZelle().istLeer(m_streng); }

    KAZDate getRunDate() const { return m_runDate; }
    KAZDate getRunDateTime() const { return KAZDate(m_parameter.runDate); }
    /// Numbered forms in the data; there may be more.
    KAZRationalNumber getRootCount() const
    {
        return {std::int64_t{m_daten.getRootOccurrenceCount()}, false, true, false, false};
    }

    // Conditions over all occurrences of all the fields and groups given. A group has a value through any value in it.
    ConditionResult allHaveValue(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult allEmpty(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult anyHasValue(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult anyEmpty(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult partlyFilled(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult moreThanOneHasValue(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult notExactlyOneHasValue(const Eintrag& stand, FieldReferences felder) const;
    ConditionResult hasDuplicateValues(const Eintrag& stand, FieldReferences felder) const;

    /// A section that can occur once is not missing when all that it holds was refused.
    ConditionResult occurrenceMissing(const Eintrag& stand, FieldReferences abschnitte) const;

    KAZRationalNumber sum(const Eintrag& stand, FieldReferences felder) const;
    KAZRationalNumber countWithValue(const Eintrag& stand, FieldReferences felder) const;
    /// Of two fields of the same group, entry by entry.
    KAZRationalNumber sumOfProducts(const Eintrag& stand, FieldReferences felder) const;

    /// The entries of the fields' group whose key another one below the same parent shares. Numbers are compared as
    /// numbers; an entry without any of the fields, or with a refused one, has no key.
    std::vector<const Eintrag*> checkRepetitionUnique(const Eintrag& eltern, FieldReferences schluessel) const;

private:
    /// The first entry that the step leads to, of several with the key the last one; null where the data lack it, and
    /// Eintrag::ABGELEHNTER where a refused key may name it.
    const Eintrag* findEintrag(const Eintrag& stand, const Eintrag& eltern, const Schritt& schritt) const;
    template <class F>
    bool forEachEintrag(const Eintrag& stand, const Eintrag& eintrag, std::span<const Schritt> schritte,
                        bool auchFehlende, const F& f) const;
    template <class F>
    bool forEach(const Eintrag& stand, FieldReferences felder, bool auchFehlende, const F& f) const;

    const RuntimeDataContext& m_daten;
    const ValidationLogger& m_logger;
    const ValidationParameters& m_parameter;
    const IMetaDataValidierung& m_meta;
    bool m_streng;
    KAZDate m_runDate;
};

} // namespace tandorrules_53_0
