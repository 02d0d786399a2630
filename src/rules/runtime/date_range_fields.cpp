#include "rules/runtime/date_range_fields.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/FormatDefinitionDatum.h"
#include "rules/runtime/aggregates.h"
#include "rules/runtime/values/value_utilities.h"

#include <algorithm>
#include <functional>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

KAZDateRange liesBereich(const RuntimeController& controller, const KAZString& text, const Element& feld)
{
    const auto* format = dynamic_cast<const FormatDefinitionDatumBereich*>(feld.format);
    if (!format)
        return KAZDateRange::NONE;
    if (!text.hasValue())
        return KAZDateRange({}, {}, text.isEmpty(), text.isInvalid());
    const IMetaDataValidierung& meta = controller.getMeta();
    const DarstellungsInformation darstellung(meta.getDezimalTrenner(), controller.getParameters().darstellung,
                                              meta.getVZJahr());
    const std::string muster = format->getMuster();
    const auto [start, ende] =
        erzeugeBereichsDaten(text.getValue(), format->getTrenner(), muster, darstellung.mitAbschlusspunkt(muster),
                             meta.getVZJahr(), format->getJahresgrenzenRegel());
    return datesAndFormatsToDateRange(start, ende, meta.getVZJahr());
}

} // namespace

KAZDateRange getDateRange(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    return liesBereich(controller, controller.getString(stand, feld), feld.getElement());
}

KAZDateRange constructDateRange(const RuntimeController& controller, const Eintrag& stand, const FieldReference& start,
                                const FieldReference& ende)
{
    const KAZString von = controller.getString(stand, start);
    const KAZString bis = controller.getString(stand, ende);
    if (von.isInvalid() || bis.isInvalid())
        return KAZDateRange::INVALID;
    if (von.isEmpty() || bis.isEmpty())
        return KAZDateRange::EMPTY;
    for (const auto& [feld, name] : {std::pair(&start, "formatDefStart"), std::pair(&ende, "formatDefEnd")})
        if (!feld->getElement().datumsformat)
            throw std::invalid_argument(std::string("RuntimeController::constructDateRange(): ") + name);
    return datesAndFormatsToDateRange({von.getValue(), start.getElement().datumsformat->getMuster()},
                                      {bis.getValue(), ende.getElement().datumsformat->getMuster()},
                                      controller.getMeta().getVZJahr());
}

KAZDateRange firstDateRange(const RuntimeController& controller, const Eintrag& stand, FieldReferences felder)
{
    const std::vector<Vorkommen> werte = controller.getVorkommen(stand, felder);
    if (!std::all_of(werte.begin(), werte.end(), std::mem_fn(&Vorkommen::hatWert)))
        return KAZDateRange::INVALID;
    if (werte.empty())
        return KAZDateRange::EMPTY;
    const Vorkommen& erstes = werte.front();
    const KAZDateRange bereich = liesBereich(controller, controller.getString(erstes), erstes.element);
    return hasEmptyBefore(erstes, felder.front()) ? bereich.asEmpty() : bereich;
}

KAZDate rangeStart(const KAZDateRange& bereich)
{
    return KAZDate(bereich.getStart(), bereich.isEmpty(), bereich.isInvalid());
}

KAZDate rangeEnd(const KAZDateRange& bereich)
{
    return KAZDate(bereich.getEnd(), bereich.isEmpty(), bereich.isInvalid());
}

ConditionResult dateRangeOverlaps(const RuntimeController& controller, const Eintrag& stand, const FieldReference& a,
                                  FieldReferences andere)
{
    if (!controller.getString(stand, a).hasValue())
        return NotFulfilled;
    const KAZDateRange bereich = getDateRange(controller, stand, a);
    const DatumBereich gesucht(bereich.getStart(), bereich.getEnd());
    for (const Vorkommen& v : controller.getVorkommen(stand, andere))
        if (v.hatWert())
        {
            const KAZDateRange anderer = liesBereich(controller, controller.getString(v), v.element);
            if (gesucht.ueberschneidet({anderer.getStart(), anderer.getEnd()}))
                return Fulfilled;
        }
    return NotFulfilled;
}

ConditionResult rangesOverlapEachOther(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences felder)
{
    std::vector<DatumBereich> bereiche;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
        if (v.hatWert())
        {
            const KAZDateRange bereich = liesBereich(controller, controller.getString(v), v.element);
            const DatumBereich neu(bereich.getStart(), bereich.getEnd());
            if (neu.ueberschneidetEinen(bereiche))
                return Fulfilled;
            bereiche.push_back(neu);
        }
    return NotFulfilled;
}

} // namespace tandorrules_53_0
