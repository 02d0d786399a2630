#include "rules/runtime/numbering.h"

#include "rules/IMetaDataValidierung.h"

#include <algorithm>
#include <set>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

ConditionResult trifftZu(bool gilt)
{
    return gilt ? FulfilledOnEmpty : NotFulfilled;
}

bool istFortlaufend(const std::set<std::int32_t>& indices)
{
    return !indices.empty() && *indices.rbegin() == static_cast<std::int32_t>(indices.size());
}

/// Positions of the sections that have one of the fields or groups, refused or not.
std::set<std::int32_t> getAbschnitte(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    std::set<std::int32_t> indices;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
        if (v.getZelle().gegeben)
            indices.insert(v.getIndices().front());
    return indices;
}

} // namespace

KAZRationalNumber getKeyPosition(const RuntimeController& controller, const Eintrag& stand,
                                 FieldReferences schluesselfeld, const std::string& schluessel)
{
    const char trenner = controller.getMeta().getDezimalTrenner();
    KAZRationalNumber position = KAZRationalNumber::INVALID;
    for (const Vorkommen& v : controller.getVorkommen(stand, schluesselfeld))
        if (const Feldwert* wert = v.getZelle().wert;
            wert && canonicalKey(v.element, wert->text, trenner) == canonicalKey(v.element, schluessel, trenner))
            position = KAZRationalNumber(std::int64_t{v.eintrag.getIndex()});
    return position;
}

KAZRationalNumber getFirstIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    const Vorkommen v = controller.getErstes(stand, feld);
    return v.hatWert() ? KAZRationalNumber(std::int64_t{v.getIndices().front()}) : KAZRationalNumber::INVALID;
}

KAZRationalNumber getLastIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    std::list<Eintrag> fehlende;
    const std::int32_t index = controller.getErstes(stand, feld, &fehlende).getIndices().back();
    return index == KEIN_EINTRAG ? KAZRationalNumber::INVALID : KAZRationalNumber(std::int64_t{index});
}

KAZRationalNumber countOccurrences(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const auto anzahl = static_cast<std::int64_t>(getAbschnitte(controller, stand, felder).size());
    return {anzahl, false, true, false, false};
}

ConditionResult indicesHaveGap(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const Wiederholgruppe* formulare = controller.getDataContext().getElemente().getFormulare();
    const std::set<std::int32_t> indices =
        getAbschnitte(controller, stand, FieldReference::seenFromOutside(felder, formulare));
    return trifftZu(!indices.empty() && !istFortlaufend(indices));
}

ConditionResult mappedIndicesHaveGap(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const RuntimeDataContext& daten = controller.getDataContext();
    const std::map<std::int32_t, std::int32_t>& nummern = daten.getRootIndexMapping().getInternalToExternal();
    const std::vector<FieldReference> alle = FieldReference::seenFromOutside(felder);
    std::set<std::int32_t> indices;
    for (const Vorkommen& v : controller.getVorkommen(stand, alle))
        if (const Eintrag* formular = daten.findFormular(v.eintrag); formular && v.getZelle().gegeben)
            if (const auto nummer = nummern.find(formular->getIndex()); nummer != nummern.end())
                indices.insert(nummer->second);
    return trifftZu(!indices.empty() && !istFortlaufend(indices));
}

ConditionResult valuedIndicesConsecutive(const RuntimeController& controller, const Eintrag& stand,
                                         FieldReferences felder)
{
    std::set<std::int32_t> indices;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder, true))
    {
        if (!v.hatWert())
            return NotFulfilled;
        const RuntimeDataContext::Indices ebenen = v.getIndices();
        indices.insert(ebenen.size() > 1 ? ebenen[1] : 1);
    }
    return trifftZu(istFortlaufend(indices));
}

ConditionResult rowsNotAscending(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    if (controller.getLogger().isDebugEnabled())
        controller.getLogger().debug("zeilenNichtAufsteigend");
    const Eintrag* zeile = &stand;
    while (zeile->getGruppe().ebene > 1)
        zeile = zeile->getEltern();
    const std::int32_t index = zeile->getGruppe().ebene == 1 ? zeile->getIndex() : 1;
    if (index == 1 || controller.anyHasValue(stand, felder) == NotFulfilled)
        return NotFulfilled;

    const Eintrag fehlende(zeile->getGruppe(), zeile->getEltern(), index - 1);
    const Eintrag* vorhandene = zeile->getEltern()->findEintrag(zeile->getGruppe(), index - 1);
    const Eintrag& vorige = vorhandene ? *vorhandene : fehlende;
    return trifftZu(std::all_of(felder.begin(), felder.end(), [&](const FieldReference& feld) {
        return controller.istLeer(controller.getErstes(vorige, feld));
    }));
}

} // namespace tandorrules_53_0
