#include "rules/runtime/aggregates.h"

#include <algorithm>
#include <numeric>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

/// The occurrences that have a value, and whether any other one lacks it or was refused.
struct Gegebene
{
    std::vector<Vorkommen> werte;
    bool fehlt = false;
    bool abgelehnt = false;
};

Gegebene getGegebene(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    Gegebene gegebene;
    for (const FieldReference& feld : felder)
    {
        const std::vector<Vorkommen> werte = controller.getVorkommen(stand, {&feld, 1});
        gegebene.fehlt = gegebene.fehlt || werte.size() < feld.getCombinationCount();
        for (const Vorkommen& v : werte)
            if (v.hatWert())
                gegebene.werte.push_back(v);
            else
                gegebene.abgelehnt = true;
    }
    return gegebene;
}

/// The numbers made one by the operation; what is missing may have made the result larger or smaller.
template <class Operation>
KAZRationalNumber fasseZusammen(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                Operation operation, bool mayBeLarger, bool mayBeSmaller)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt)
        return KAZRationalNumber::INVALID;
    const bool leer = gegebene.werte.empty();
    KAZRationalNumber zahl = leer ? KAZRationalNumber(0) : controller.getNumber(gegebene.werte.front());
    for (const Vorkommen& v : gegebene.werte)
        zahl = operation(zahl, controller.getNumber(v));
    return gegebene.fehlt ? KAZRationalNumber(zahl.getValue(), false, mayBeLarger || leer, mayBeSmaller || leer, false)
                          : zahl;
}

template <class Operation>
KAZDate fasseDatenZusammen(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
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
                              : KAZRationalNumber(std::int64_t(anzahl), false, gegebene.fehlt, false, false);
}

/// The form that Vorkommen::getVergleichstext has for the fields' values.
Werteliste getVergleichstexte(const Werteliste& liste, FieldReferences felder)
{
    Werteliste texte;
    for (const std::string& wert : liste)
        texte.insert(getVergleichstext(felder.front().getElement(), wert));
    return texte;
}

Werteliste getWerte(const Gegebene& gegebene)
{
    Werteliste werte;
    for (const Vorkommen& v : gegebene.werte)
        werte.insert(v.getVergleichstext());
    return werte;
}

// The conditions on values that are known to stand in another list; both are texts for comparison.

ConditionResult keinerIn(const Gegebene& gegebene, const Werteliste& liste, bool zweifel = false)
{
    const auto istIn = [&](const Vorkommen& v) { return liste.contains(v.getVergleichstext()); };
    if (gegebene.abgelehnt || std::any_of(gegebene.werte.begin(), gegebene.werte.end(), istIn))
        return NotFulfilled;
    return gegebene.fehlt || zweifel ? FulfilledOnEmpty : Fulfilled;
}

ConditionResult einerIn(const Gegebene& gegebene, const Werteliste& liste, bool enthalten, bool zweifel = false)
{
    const auto passt = [&](const Vorkommen& v) { return liste.contains(v.getVergleichstext()) == enthalten; };
    if (std::none_of(gegebene.werte.begin(), gegebene.werte.end(), passt))
        return NotFulfilled;
    return zweifel ? FulfilledOnEmpty : Fulfilled;
}

} // namespace

KAZRationalNumber maxValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return fasseZusammen(controller, stand, felder, KAZRationalNumber::max, true, false);
}

KAZRationalNumber minValue(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return fasseZusammen(controller, stand, felder, KAZRationalNumber::min, false, true);
}

KAZRationalNumber firstNumber(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return fasseZusammen(
        controller, stand, felder, [](const auto& a, const auto&) { return a; }, false, false);
}

KAZDate latestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return fasseDatenZusammen(controller, stand, felder, KAZDate::later);
}

KAZDate earliestDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    return fasseDatenZusammen(controller, stand, felder, KAZDate::earlier);
}

KAZRationalNumber numberOfDifferentValues(const RuntimeController& controller, const Eintrag& stand,
                                          FieldReferences felder)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    return anzahl(getWerte(gegebene).size(), gegebene);
}

KAZRationalNumber countEqualValues(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder,
                                   const std::string& wert)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    const std::string gesucht = getVergleichstext(felder.front().getElement(), wert);
    return anzahl(std::count_if(gegebene.werte.begin(), gegebene.werte.end(),
                                [&](const Vorkommen& v) { return v.getVergleichstext() == gesucht; }),
                  gegebene);
}

bool hasEmptyBefore(const Vorkommen& erstes, const FieldReference& feld)
{
    if (&erstes.element != &feld.getElement())
        return true;
    for (const Eintrag* e = &erstes.eintrag; &e->getGruppe() != &feld.getAnker(); e = e->getEltern())
        if (e->getIndex() != 1)
            return true;
    return false;
}

KAZDate firstDate(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt)
        return KAZDate::INVALID;
    if (gegebene.werte.empty())
        return felder.empty() ? KAZDate::NONE : KAZDate::EMPTY;
    const Vorkommen& erstes = gegebene.werte.front();
    const KAZDate datum = controller.getDate(erstes);
    return hasEmptyBefore(erstes, felder.front()) ? datum.asEmpty() : datum;
}

KAZString firstString(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const Gegebene gegebene = getGegebene(controller, stand, felder);
    if (gegebene.abgelehnt)
        return KAZString::INVALID;
    return gegebene.werte.empty() ? KAZString::EMPTY : controller.getString(gegebene.werte.front());
}

KAZRationalNumber countGroupsWithValue(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences gruppe, FieldReferences felder)
{
    std::set<const Eintrag*> eintraege;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
    {
        const Eintrag* eintrag = v.eintrag.findEintrag(*gruppe.front().getElement().gruppe);
        if (eintraege.insert(eintrag).second && !v.hatWert())
            return KAZRationalNumber::INVALID;
    }
    return {std::int64_t(eintraege.size()), false, eintraege.size() < gruppe.front().getCombinationCount(), false,
            false};
}

KAZRationalNumber highestIndexWithValue(const RuntimeController& controller, const Eintrag& stand,
                                        FieldReferences felder)
{
    std::int32_t hoechster = 0;
    std::int32_t maximum = 0;
    for (const FieldReference& feld : felder)
        maximum = std::max(maximum, feld.getElement().maxIndices.back());
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
    {
        if (!v.hatWert())
            return KAZRationalNumber::INVALID;
        const RtExternalIdentifier id = RuntimeDataContext::toExternalIdentifier(v.element, v.eintrag);
        hoechster = std::max(hoechster, id.getIndices().back());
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
    KAZDate datum = KAZDate::NONE;
    for (const KAZDate& d : daten)
        datum = KAZDate::later(datum, d);
    return datum;
}

KAZDate earliestOf(const std::vector<KAZDate>& daten)
{
    KAZDate datum = KAZDate::NONE;
    for (const KAZDate& d : daten)
        datum = KAZDate::earlier(datum, d);
    return datum;
}

ConditionResult noValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              const Werteliste& liste)
{
    return keinerIn(getGegebene(controller, stand, a), getVergleichstexte(liste, a));
}

ConditionResult anyValueInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                               const Werteliste& liste)
{
    return einerIn(getGegebene(controller, stand, a), getVergleichstexte(liste, a), true);
}

ConditionResult anyValueNotInList(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                  const Werteliste& liste)
{
    return einerIn(getGegebene(controller, stand, a), getVergleichstexte(liste, a), false);
}

ConditionResult noValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                             FieldReferences b)
{
    const Gegebene andere = getGegebene(controller, stand, b);
    return andere.abgelehnt ? NotFulfilled
                            : keinerIn(getGegebene(controller, stand, a), getWerte(andere), andere.fehlt);
}

ConditionResult anyValueAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                              FieldReferences b)
{
    return einerIn(getGegebene(controller, stand, a), getWerte(getGegebene(controller, stand, b)), true);
}

ConditionResult anyValueNotAmong(const RuntimeController& controller, const Eintrag& stand, FieldReferences a,
                                 FieldReferences b)
{
    const Gegebene andere = getGegebene(controller, stand, b);
    return andere.abgelehnt ? NotFulfilled
                            : einerIn(getGegebene(controller, stand, a), getWerte(andere), false, andere.fehlt);
}

} // namespace tandorrules_53_0
