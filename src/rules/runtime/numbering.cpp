#include "rules/runtime/numbering.h"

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

} // namespace

KAZRationalNumber getKeyPosition(const RuntimeController& controller, const Eintrag& stand,
                                 FieldReferences schluesselfeld, const std::string& schluessel)
{
    const std::string gesucht = getVergleichstext(schluesselfeld.front().getElement(), schluessel);
    for (const Vorkommen& v : controller.getVorkommen(stand, schluesselfeld))
        if (v.getVergleichstext() == gesucht)
            return KAZRationalNumber(std::int64_t{v.eintrag.getIndex()});
    return KAZRationalNumber::INVALID;
}

KAZRationalNumber getFirstIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    if (controller.allHaveValue(stand, {&feld, 1}) == NotFulfilled)
        return KAZRationalNumber::INVALID;
    const RtExternalIdentifier id = RuntimeDataContext::toExternalIdentifier(feld.getElement(), stand);
    return KAZRationalNumber(std::int64_t{id.getIndices().front()});
}

KAZRationalNumber getLastIndex(const RuntimeController&, const Eintrag& stand, const FieldReference& feld)
{
    const RtExternalIdentifier id = RuntimeDataContext::toExternalIdentifier(feld.getElement(), stand);
    return KAZRationalNumber(std::int64_t{id.getIndices().back()});
}

ConditionResult indicesHaveGap(const RuntimeController& controller, const Eintrag& stand, FieldReferences gruppe)
{
    std::set<std::int32_t> indices;
    for (const Vorkommen& v : controller.getVorkommen(stand, gruppe))
        if (v.hatWert())
            indices.insert(v.eintrag.getIndex());
    return trifftZu(!indices.empty() && !istFortlaufend(indices));
}

ConditionResult valuedIndicesConsecutive(const RuntimeController& controller, const Eintrag& stand,
                                         FieldReferences felder)
{
    std::set<std::int32_t> indices;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
    {
        if (v.istAbgelehnt())
            return NotFulfilled;
        indices.insert(v.eintrag.getIndex());
    }
    return trifftZu(istFortlaufend(indices));
}

ConditionResult rowsNotAscending(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    if (controller.getLogger().isDebugEnabled())
        controller.getLogger().debug("zeilenNichtAufsteigend");
    const Eintrag& zeile = *stand.findEintrag(felder.front().getAnker());
    if (zeile.getIndex() == 1 || controller.anyHasValue(zeile, felder) == NotFulfilled)
        return NotFulfilled;
    const Eintrag* vorige = zeile.getEltern()->getEintraege(zeile.getGruppe())[zeile.getIndex() - 2];
    return trifftZu(!vorige || controller.allEmpty(*vorige, felder) != NotFulfilled);
}

} // namespace tandorrules_53_0
