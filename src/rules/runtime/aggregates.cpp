#include "rules/runtime/aggregates.h"

#include "rules/runtime/date_range_fields.h"

#include <algorithm>
#include <numeric>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

/// The occurrences that have a value, and whether any other one lacks it, was refused or left out by a filter.
struct Gegebene
{
    std::vector<Vorkommen> werte;
    bool fehlt = false;
    bool abgelehnt = false;
    bool gefiltert = false;
};

/// A value that has no text in the category of its name is missing, unless it counts all the same.
Gegebene getGegebene(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                     bool auchOhneText = true)
{
    Gegebene gegebene;
    gegebene.gefiltert = hasFilter(felder);
    for (const FieldReference& feld : felder)
    {
        const std::size_t vorher = gegebene.werte.size();
        for (const Vorkommen& v : controller.getVorkommen(stand, {&feld, 1}))
            if (!v.hatWert())
                gegebene.abgelehnt = true;
            else if (auchOhneText || !v.getText().empty())
                gegebene.werte.push_back(v);
        const std::size_t anzahl = gegebene.werte.size() - vorher;
        gegebene.fehlt = gegebene.fehlt || feld.getFilter() || anzahl < feld.getCombinationCount();
    }
    return gegebene;
}

/// The numbers made one by the operation; what is missing may have made the result larger or smaller.
template <class Operation>
KAZRationalNumber combineNumbers(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                 Operation operation, bool mayBeLarger, bool mayBeSmaller)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder, false);
    if (gegebene.abgelehnt)
        return KAZRationalNumber::INVALID;
    const bool ungewiss = gegebene.werte.empty() || gegebene.gefiltert;
    KAZRationalNumber zahl =
        gegebene.werte.empty() ? KAZRationalNumber(0) : controller.getNumber(gegebene.werte.front());
    for (const Vorkommen& v : gegebene.werte)
        zahl = operation(zahl, controller.getNumber(v));
    return gegebene.fehlt
               ? KAZRationalNumber(zahl.getValue(), false, mayBeLarger || ungewiss, mayBeSmaller || ungewiss, false)
               : zahl;
}

template <class Operation>
KAZDate combineDates(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                     Operation operation)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt)
        return KAZDate::INVALID;
    KAZDate datum = KAZDate::NONE;
    for (const Vorkommen& v : gegebene.werte)
        datum = operation(datum, controller.getDate(v));
    return gegebene.fehlt ? datum.asEmpty() : datum;
}

KAZRationalNumber anzahl(std::size_t anzahl, const Gegebene& gegebene)
{
    return gegebene.abgelehnt ? KAZRationalNumber::INVALID
                              : KAZRationalNumber(std::int64_t(anzahl), false, gegebene.fehlt,
                                                  gegebene.gefiltert && anzahl > 0, false);
}

template <class T>
KAZRationalNumber countDistinct(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                T (RuntimeController::*read)(const Vorkommen&) const)
{
    Gegebene gegebene = getGegebene(controller, stand, felder);
    std::set<T> werte;
    for (const Vorkommen& v : gegebene.werte)
        if (const T wert = (controller.*read)(v); wert.hasValue())
            werte.insert(wert);
        else
            gegebene.fehlt = true;
    return anzahl(werte.size(), gegebene);
}

/// Whether an occurrence without value stands before the first one with a value; the walk starts with the given field.
bool hasEmptyBefore(const Vorkommen& erstes, const FieldReference& feld)
{
    const std::span<const Schritt> schritte = feld.getSchritte();
    return &erstes.element != &feld.getElement() ||
           std::any_of(schritte.begin(), schritte.end(), [&](const Schritt& schritt) {
               return schritt.istFuerAlle && erstes.eintrag.findEintrag(*schritt.gruppe)->getIndex() != 1;
           });
}

/// The first date or range that can be read.
template <class Leser>
auto findErstes(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder, Leser read)
{
    using T = decltype(read(std::declval<const Vorkommen&>()));
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt)
        return T::INVALID;
    for (const Vorkommen& v : gegebene.werte)
    {
        const T wert = read(v);
        if (wert.isInvalid())
            return T::INVALID;
        if (wert.hasValue())
            return gegebene.gefiltert || hasEmptyBefore(v, felder.front()) ? wert.asEmpty() : wert;
    }
    return gegebene.fehlt ? T::EMPTY : T::NONE;
}

Werteliste getTexte(const Gegebene& gegebene)
{
    Werteliste texte;
    for (const Vorkommen& v : gegebene.werte)
        texte.insert(v.getVergleichstext(false));
    return texte;
}

/// Answers whether the value of an occurrence is in the list.
auto searchIn(const Werteliste& liste, FieldReferences felder)
{
    const bool alsZahl = isNumberField(felder);
    Werteliste gesucht;
    for (const std::string& wert : liste)
        gesucht.insert(getVergleichstext(wert, alsZahl));
    return [=](const Vorkommen& v) { return gesucht.contains(v.getVergleichstext(alsZahl)); };
}

// The conditions on a list of which more may be missing.

ConditionResult keinerIn(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                         const Werteliste& liste, bool zweifel)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt || std::any_of(gegebene.werte.begin(), gegebene.werte.end(), searchIn(liste, felder)))
        return NotFulfilled;
    return gegebene.fehlt || zweifel ? FulfilledOnEmpty : Fulfilled;
}

ConditionResult einerNichtIn(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                             const Werteliste& liste, bool zweifel)
{
    const std::vector<Vorkommen> werte = getGegebene(controller, stand, felder).werte;
    if (std::all_of(werte.begin(), werte.end(), searchIn(liste, felder)))
        return NotFulfilled;
    return zweifel ? FulfilledOnEmpty : erfuellt(felder);
}

} // namespace

KAZRationalNumber maxValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return combineNumbers(controller, stand, felder, KAZRationalNumber::max, true, false);
}

KAZRationalNumber minValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return combineNumbers(controller, stand, felder, KAZRationalNumber::min, false, true);
}

KAZRationalNumber firstNumber(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder, false);
    if (gegebene.abgelehnt)
        return KAZRationalNumber::INVALID;
    if (gegebene.werte.empty())
        return {0, false, gegebene.fehlt, gegebene.fehlt, false};
    const Vorkommen& erstes = gegebene.werte.front();
    const bool mayBeSmaller =
        gegebene.gefiltert || hasEmptyBefore(erstes, felder.front()) || controller.isLimited(felder.front());
    return {controller.getNumber(erstes).getValue(), false, gegebene.gefiltert, mayBeSmaller, false};
}

KAZDate latestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return combineDates(controller, stand, felder, KAZDate::later);
}

KAZDate earliestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return combineDates(controller, stand, felder, KAZDate::earlier);
}

KAZDate firstDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return findErstes(controller, stand, felder, [&](const Vorkommen& v) { return controller.getDate(v); });
}

KAZDateRange firstDateRange(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return findErstes(controller, stand, felder, [&](const Vorkommen& v) { return getDateRange(controller, v); });
}

KAZString firstString(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder, false);
    if (gegebene.abgelehnt)
        return KAZString::INVALID;
    return gegebene.werte.empty() ? KAZString::EMPTY : controller.getString(gegebene.werte.front());
}

KAZRationalNumber numberOfDifferentDates(const RuntimeController& controller, const Eintrag& stand,
                                         FieldReferences felder)
{
    return countDistinct<KAZDate>(controller, stand, felder, &RuntimeController::getDate);
}

KAZRationalNumber numberOfDifferentNumbers(const RuntimeController& controller, const Eintrag& stand,
                                           FieldReferences felder)
{
    return countDistinct<KAZRationalNumber>(controller, stand, felder, &RuntimeController::getNumber);
}

KAZRationalNumber numberOfDifferentStrings(const RuntimeController& controller, const Eintrag& stand,
                                           FieldReferences felder)
{
    return countDistinct<KAZString>(controller, stand, felder, &RuntimeController::getString);
}

KAZRationalNumber countEqualText(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                 const std::string& text)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    const auto istGleich = [&](const Vorkommen& v) { return v.getVergleichstext(false) == text; };
    return anzahl(std::count_if(gegebene.werte.begin(), gegebene.werte.end(), istGleich), gegebene);
}

KAZRationalNumber countEqualNumber(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                   const KAZRationalNumber& zahl)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    const auto istGleich = [&](const Vorkommen& v) { return controller.getNumber(v) == zahl; };
    return anzahl(std::count_if(gegebene.werte.begin(), gegebene.werte.end(), istGleich), gegebene);
}

KAZRationalNumber countGroupsWithValue(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences gruppe, FieldReferences felder)
{
    if (gruppe.empty())
        return KAZRationalNumber(0);
    std::set<const Eintrag*> ohneWert;
    for (const Vorkommen& v : controller.getVorkommen(stand, gruppe, false, true))
        ohneWert.insert(&v.eintrag);
    if (ohneWert.contains(&Eintrag::ABGELEHNTER))
        return KAZRationalNumber::INVALID;
    std::uint64_t anzahl = 0;
    const std::vector<FieldReference> alle = FieldReference::seenFromOutside(felder);
    for (const Vorkommen& v : controller.getVorkommen(stand, alle))
    {
        const bool istErster = ohneWert.erase(v.eintrag.findEintrag(*gruppe.front().getElement().gruppe));
        if (&v.eintrag == &Eintrag::ABGELEHNTER || (istErster && !v.hatWert()))
            return KAZRationalNumber::INVALID;
        anzahl += istErster;
    }
    return {std::int64_t(anzahl), false, anzahl < gruppe.front().getCombinationCount(), false, false};
}

KAZRationalNumber highestIndexWithValue(const RuntimeController& controller, const Eintrag& stand,
                                        FieldReferences felder)
{
    std::int32_t hoechster = 0;
    std::int32_t maximum = 0;
    for (const FieldReference& feld : felder)
    {
        const Vorkommen hier{feld.getElement(), stand};
        maximum = std::max(maximum, (feld.isRepeatable() ? hier.element.maxIndices : hier.getIndices()).back());
    }
    for (const Vorkommen& v : controller.getVorkommen(stand, felder, true))
    {
        if (!v.hatWert())
            return KAZRationalNumber::INVALID;
        hoechster = std::max(hoechster, v.getIndices().back());
    }
    return {std::int64_t{hoechster}, false, hoechster < maximum, false, false};
}

KAZRationalNumber maxOf(const std::set<KAZRationalNumber>& zahlen)
{
    return zahlen.empty() ? KAZRationalNumber(0)
                          : std::accumulate(zahlen.begin(), zahlen.end(), *zahlen.begin(), KAZRationalNumber::max);
}

KAZRationalNumber minOf(const std::set<KAZRationalNumber>& zahlen)
{
    return zahlen.empty() ? KAZRationalNumber(0)
                          : std::accumulate(zahlen.begin(), zahlen.end(), *zahlen.begin(), KAZRationalNumber::min);
}

KAZDate latestOf(const std::vector<KAZDate>& daten)
{
    return std::accumulate(daten.begin(), daten.end(), KAZDate::NONE, KAZDate::later);
}

KAZDate earliestOf(const std::vector<KAZDate>& daten)
{
    return std::accumulate(daten.begin(), daten.end(), KAZDate::NONE, KAZDate::earlier);
}

ConditionResult noValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              const Werteliste& liste)
{
    return keinerIn(controller, stand, a, liste, false);
}

ConditionResult anyValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                               const Werteliste& liste)
{
    const std::vector<Vorkommen> werte = getGegebene(controller, stand, a).werte;
    return std::any_of(werte.begin(), werte.end(), searchIn(liste, a)) ? erfuellt(a) : NotFulfilled;
}

ConditionResult anyValueNotInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                  const Werteliste& liste)
{
    return einerNichtIn(controller, stand, a, liste, false);
}

ConditionResult noValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                             FieldReferences b)
{
    const Gegebene andere = getGegebene(controller, stand, b);
    return andere.abgelehnt ? NotFulfilled : keinerIn(controller, stand, a, getTexte(andere), andere.fehlt);
}

ConditionResult anyValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              FieldReferences b)
{
    return anyValueInList(controller, stand, a, getTexte(getGegebene(controller, stand, b)));
}

ConditionResult anyValueNotAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                 FieldReferences b)
{
    const Gegebene andere = getGegebene(controller, stand, b);
    return andere.abgelehnt ? NotFulfilled : einerNichtIn(controller, stand, a, getTexte(andere), andere.fehlt);
}

} // namespace tandorrules_53_0
