#include "rules/runtime/date_range_fields.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/FormatDefinitionDatum.h"
#include "rules/runtime/values/value_utilities.h"

#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

DatumBereich getBereich(const RuntimeController& controller, const Vorkommen& vorkommen)
{
    const KAZDateRange bereich = getDateRange(controller, vorkommen);
    return {bereich.getStart(), bereich.getEnd()};
}

} // namespace

KAZDateRange getDateRange(const RuntimeController& controller, const Vorkommen& vorkommen)
{
    const auto* format = dynamic_cast<const FormatDefinitionDatumBereich*>(vorkommen.element.format);
    if (!format)
        return KAZDateRange::NONE;
    const KAZString text = controller.getString(vorkommen);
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

KAZDateRange getDateRange(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld)
{
    return getDateRange(controller, controller.getErstes(stand, feld));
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

KAZDate rangeStart(const KAZDateRange& bereich)
{
    return KAZDate(bereich.getStart(), bereich.isEmpty(), bereich.isInvalid());
}

KAZDate rangeEnd(const KAZDateRange& bereich)
{
    return KAZDate(bereich.getEnd(), bereich.isEmpty(), bereich.isInvalid());
}

ConditionResult dateRangeOverlaps(const RuntimeController& controller, const Eintrag& stand, FieldReferences feld,
                                  FieldReferences andere)
{
    if (feld.empty())
        return NotFulfilled;
    const Vorkommen erstes = controller.getErstes(stand, feld.front());
    if (!erstes.hatWert())
        return NotFulfilled;
    const DatumBereich gesucht = getBereich(controller, erstes);
    for (const Vorkommen& v : controller.getVorkommen(stand, andere))
        if (v.hatWert() && gesucht.ueberschneidet(getBereich(controller, v)))
            return erfuellt(andere);
    return NotFulfilled;
}

ConditionResult rangesOverlapEachOther(const RuntimeController& controller, const Eintrag& stand,
                                       FieldReferences felder)
{
    std::vector<DatumBereich> bereiche;
    for (const Vorkommen& v : controller.getVorkommen(stand, felder))
        if (v.hatWert())
        {
            const DatumBereich neu = getBereich(controller, v);
            if (neu.ueberschneidetEinen(bereiche))
                return erfuellt(felder);
            bereiche.push_back(neu);
        }
    return NotFulfilled;
}

} // namespace tandorrules_53_0
