#include "rules/runtime/Elementverzeichnis.h"

#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/runtime/values/KAZString.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0
{

Elementverzeichnis::Elementverzeichnis(const MetaDatenartVZApp& meta) : m_meta(meta.getValidierung())
{
    Wiederholgruppe& anwendung = m_gruppen.emplace_back();
    std::int32_t maxUsb = OHNE_ROOT_INDEX;
    for (const MetaContainer* abschnitt : meta.getHauptgruppen())
        maxUsb = std::max(maxUsb, abschnitt->getMaxUsb());
    Wiederholgruppe* formulare =
        maxUsb == OHNE_ROOT_INDEX
            ? nullptr
            : &addElement({.pfad = "", .uniqueName = "", .maxIndices = {maxUsb}, .maxUsb = maxUsb}, anwendung);
    for (const MetaContainer* abschnitt : meta.getHauptgruppen())
    {
        Wiederholgruppe& umgebend = abschnitt->getMaxUsb() == OHNE_ROOT_INDEX ? anwendung : *formulare;
        addContainer(*abschnitt, umgebend.element, umgebend);
        if (const std::string& feld = abschnitt->getUsbIndexFeldPfad(); !feld.empty())
            m_rootIndexFelder.push_back(feld);
    }
    if (formulare)
        formulare->ebene = m_ebenen++;
    m_formulare = formulare;
}

void Elementverzeichnis::addContainer(const MetaContainer& container, const Element* eltern, Wiederholgruppe& umgebend)
{
    const std::string& pfad = container.getPfadName();
    Wiederholgruppe& innen = addElement({.pfad = pfad,
                                         .uniqueName = pfad,
                                         .eltern = eltern,
                                         .maxIndices = container.getMaxIndices(),
                                         .maxUsb = container.getMaxUsb()},
                                        umgebend);
    const Element& element = m_elemente.back();
    for (const MetaFeld* feld : container.getFelder())
        addFeld(*feld, element, innen);
    for (const MetaContainer* kind : container.getUntergruppen())
        addContainer(*kind, &element, innen);
}

void Elementverzeichnis::addFeld(const MetaFeld& feld, const Element& eltern, Wiederholgruppe& umgebend)
{
    const IFormatDefinition& format = feld.getFormat();
    const FeldMerkmale& merkmale = feld.getMerkmale();
    addElement({.pfad = feld.getPfadName(),
                .uniqueName = feld.getUniqueName(),
                .eltern = &eltern,
                .maxIndices = feld.getMaxIndices(),
                .maxUsb = feld.getContainer().getMaxUsb(),
                .format = &format,
                .datumsformat = format.getFormatTyp() == FormatTyp::Datum
                                    ? static_cast<const FormatDefinitionDatum*>(&format)
                                    : nullptr,
                .textformat = dynamic_cast<const FormatDefinitionString*>(&format),
                .leereZahl = KAZRationalNumber(KAZString::EMPTY, &format),
                .istZahl = format.getFormatTyp() == FormatTyp::Zahl,
                .istEnumeration = feld.getFeldtyp() == "Enumeration",
                .standardwert = merkmale.indexFeld && !merkmale.pflicht
                                    ? boost::any_cast<std::string>(&format.getWert(IMetaFeld::KEY_SValue))
                                    : nullptr},
               umgebend);
    if (merkmale.indexFeld)
        m_schluesselfelder.push_back(&m_elemente.back());
}

/// Answers the group whose entries hold what stands in the element.
Wiederholgruppe& Elementverzeichnis::addElement(Element element, Wiederholgruppe& umgebend)
{
    Element& neu = m_elemente.emplace_back(std::move(element));
    Wiederholgruppe* gruppe = &umgebend;
    if (const std::int32_t maximum = neu.maxIndices.back(); maximum > 1 || neu.pfad.empty())
        gruppe = &m_gruppen.emplace_back(Wiederholgruppe{.element = &neu,
                                                         .eltern = &umgebend,
                                                         .platz = umgebend.anzahlUntergruppen++,
                                                         .ebene = neu.maxIndices.size() - 1,
                                                         .tiefe = umgebend.tiefe + 1,
                                                         .maxEintraege = static_cast<std::size_t>(maximum)});
    m_ebenen = std::max(m_ebenen, neu.maxIndices.size());
    neu.gruppe = gruppe;
    neu.platz = gruppe->anzahlElemente++;
    m_nachPfad.emplace(neu.pfad, &neu);
    m_nachName.emplace(neu.uniqueName, &neu);
    return *gruppe;
}

const Element* Elementverzeichnis::findPfad(std::string_view pfad) const
{
    const auto fund = m_nachPfad.find(pfad);
    return fund == m_nachPfad.end() ? nullptr : fund->second;
}

const Element& Elementverzeichnis::getElement(std::string_view name) const
{
    const auto fund = m_nachName.find(name);
    if (const Element* element = fund == m_nachName.end() ? findPfad(name) : fund->second)
        return *element;
    throw std::invalid_argument((name.starts_with('/') ? "Container <" : "Feld <") + std::string(name) +
                                "> in Regelmenge nicht definiert");
}

} // namespace tandorrules_53_0
