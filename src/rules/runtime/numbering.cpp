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

const Eintrag* getKeyPosition(const Eintrag& eltern, const Element& schluesselfeld, const std::string& schluessel)
{
    const std::string gesucht = schluesselfeld.istZahl ? RationalNumber(schluessel).toString() : schluessel;
    for (const Eintrag* eintrag : eltern.getEintraege(*schluesselfeld.gruppe))
        if (eintrag && Vorkommen{schluesselfeld, *eintrag}.getVergleichstext() == gesucht)
            return eintrag;
    return nullptr;
}

KAZRationalNumber getFirstIndex(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    if (controller.allHaveValue(stand, {&feld, 1}) == NotFulfilled)
        return KAZRationalNumber::INVALID;
    const RtExternalIdentifier id = RuntimeDataContext::toExternalIdentifier(feld.getElement(), stand);
    return KAZRationalNumber(std::int64_t{id.getIndices().front()});
}

KAZRationalNumber getLastIndex(const Eintrag& stand, const FieldReference& feld)
{
    const RtExternalIdentifier id = RuntimeDataContext::toExternalIdentifier(feld.getElement(), stand);
    return KAZRationalNumber(std::int64_t{id.getIndices().back()});
}

ConditionResult indicesHaveGap(const Eintrag& eltern, const Wiederholgruppe& gruppe)
{
    std::set<std::int32_t> indices;
    for (const Eintrag* eintrag : eltern.getEintraege(gruppe))
        if (eintrag && eintrag->istGegeben())
            indices.insert(eintrag->getIndex());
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
    if (stand.getIndex() == 1 || controller.anyHasValue(stand, felder) == NotFulfilled)
        return NotFulfilled;
    const Eintrag* vorige = stand.getEltern()->getEintraege(stand.getGruppe())[stand.getIndex() - 2];
    return trifftZu(!vorige || controller.allEmpty(*vorige, felder) != NotFulfilled);
}

} // namespace tandorrules_53_0
