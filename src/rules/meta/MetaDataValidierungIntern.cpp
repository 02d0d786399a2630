#include "rules/meta/MetaDataValidierungIntern.h"

#include "rules/IIdentifier.h"
#include "rules/format/error_texts.h"
#include "rules/pfad.h"

#include <boost/date_time/gregorian/gregorian_types.hpp>

namespace tandorrules_53_0
{

namespace
{

template <class T>
const T& pruefe(const T* entity, const char* art, const std::string& name)
{
    if (!entity)
        throw std::invalid_argument(std::string(art) + " <" + name + "> in Regelmenge nicht definiert");
    return *entity;
}

} // namespace

MetaDataValidierungIntern::MetaDataValidierungIntern(const MetaDatenartVZApp& modell)
    : m_modell(modell), m_modellDatum(boost::gregorian::date(modell.getSatz().modellJahr, 1, 1))
{
    for (const MetaContainer* container : modell.getHauptgruppen())
        if (const std::string& pfad = container->getUsbIndexFeldPfad(); !pfad.empty())
            m_usbIndexFelder.push_back(getLetztesPfadElement(pfad));
}

const MetaFeld* MetaDataValidierungIntern::findFeldNachUniqueName(const std::string& uniqueName) const
{
    return uniqueName.starts_with('/') ? nullptr : m_modell.findFeld(uniqueName);
}

const MetaFeld& MetaDataValidierungIntern::getFeld(const std::string& name) const
{
    return pruefe(m_modell.findFeld(name), "Feld", name);
}

const MetaFeld& MetaDataValidierungIntern::getFeldNachUniqueName(const std::string& uniqueName) const
{
    return pruefe(findFeldNachUniqueName(uniqueName), "Feld", uniqueName);
}

const MetaContainer& MetaDataValidierungIntern::getContainer(const std::string& pfad) const
{
    return pruefe(m_modell.findContainer(pfad), "Container", pfad);
}

std::string MetaDataValidierungIntern::getPfadName(const std::string& uniqueName) const
{
    const MetaFeld* feld = findFeldNachUniqueName(uniqueName);
    return feld ? feld->getPfadName() : getContainer(uniqueName).getPfadName();
}

std::string MetaDataValidierungIntern::getUniqueName(const std::string& pfad) const
{
    return istContainerDefiniert(pfad) && !istFeldDefiniert(pfad) ? pfad : getFeld(pfad).getUniqueName();
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndicesFeld(const IMetaFeld* feld) const
{
    // Not every field comes from this model, so it is asked as callers outside ask it.
    const auto& maxIndices = boost::any_cast<const std::vector<long>&>(feld->getWert(IMetaFeld::KEY_MaxIndices));
    return {maxIndices.begin(), maxIndices.end()};
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndices(const std::string& uniqueName) const
{
    return getFeldNachUniqueName(uniqueName).getMaxIndices();
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndicesContainer(const std::string& pfad) const
{
    return getContainer(pfad).getMaxIndices();
}

std::int32_t MetaDataValidierungIntern::getMaxUsb(const std::string& uniqueNameOderPfad) const
{
    const MetaFeld* feld = findFeldNachUniqueName(uniqueNameOderPfad);
    const MetaContainer* container = feld ? &feld->getContainer() : m_modell.findContainer(uniqueNameOderPfad);
    return container ? container->getMaxUsb() : OHNE_ROOT_INDEX;
}

std::int32_t MetaDataValidierungIntern::getMaxZeile(const std::string& uniqueName) const
{
    const MetaFeld* feld = findFeldNachUniqueName(uniqueName);
    return feld ? feld->getMerkmale().maxZeile : 0;
}

int MetaDataValidierungIntern::getValidierung(const std::string& uniqueName) const
{
    return getFeldNachUniqueName(uniqueName).getNummer();
}

const std::vector<const IMetaFeld*>* MetaDataValidierungIntern::getIndexFields(const std::string& pfad) const
{
    return &getContainer(pfad).getIndexFields();
}

bool MetaDataValidierungIntern::istIndexField(const std::string& uniqueName) const
{
    const MetaFeld* feld = findFeldNachUniqueName(uniqueName);
    return feld && feld->getMerkmale().indexFeld;
}

const IMetaFeld* MetaDataValidierungIntern::getMetaFeld(const std::string& pfad) const
{
    const MetaFeld* feld = m_modell.findFeld(pfad);
    if (!feld)
        throw std::invalid_argument("The set of fields does not contain <" + pfad + ">.");
    return feld;
}

bool MetaDataValidierungIntern::istExplizitPflicht(const std::string& pfad) const
{
    return getFeld(pfad).getMerkmale().pflicht;
}

std::string MetaDataValidierungIntern::getPflichtfeldFehlertext(const std::string& pfad) const
{
    const MetaFeld& feld = getFeld(pfad);
    if (feld.getMerkmale().indexFeld && !feld.getMerkmale().pflicht)
        return getFehlertext(Key::mandatoryField);
    return boost::any_cast<const std::string&>(feld.getWert(IMetaFeld::KEY_CustomErrorMessageForRequired));
}

const IFormatDefinition* MetaDataValidierungIntern::getFormatDefinition(const std::string& uniqueName) const
{
    const MetaFeld* feld = findFeldNachUniqueName(uniqueName);
    return feld ? &feld->getFormat() : nullptr;
}

std::set<std::string> MetaDataValidierungIntern::getKindElemente(const std::string& pfad) const
{
    std::set<std::string> namen = getFelderListe(pfad);
    namen.merge(getContainerListe(pfad));
    return namen;
}

std::set<std::string> MetaDataValidierungIntern::getContainerListe(const std::string& pfad) const
{
    std::set<std::string> pfade;
    if (const MetaContainer* container = m_modell.findContainer(pfad))
        for (const MetaContainer* kind : container->getUntergruppen())
            pfade.insert(kind->getPfadName());
    return pfade;
}

std::set<std::string> MetaDataValidierungIntern::getFelderListe(const std::string& pfad) const
{
    std::set<std::string> namen;
    if (const MetaContainer* container = m_modell.findContainer(pfad))
        for (const MetaFeld* feld : container->getFelder())
            namen.insert(feld->getUniqueName());
    return namen;
}

} // namespace tandorrules_53_0
