#include "rules/meta/MetaDataValidierungIntern.h"

#include "rules/format/error_texts.h"
#include "rules/pfad.h"
#include "rules/text.h"

#include <boost/date_time/gregorian/gregorian_types.hpp>

namespace tandorrules_53_0
{

namespace
{

template <class T>
const T& wertVon(const IMetaEntity& entity, std::string_view key)
{
    return boost::any_cast<const T&>(entity.getWert(key));
}

template <class T>
const T& pruefe(const T* entity, const char* art, const std::string& name)
{
    if (!entity)
        throw std::invalid_argument(std::string(art) + " <" + name + "> in Regelmenge nicht definiert");
    return *entity;
}

std::vector<std::int32_t> als32Bit(const std::vector<long>& zahlen)
{
    return {zahlen.begin(), zahlen.end()};
}

} // namespace

MetaDataValidierungIntern::MetaDataValidierungIntern(const MetaDatenartVZApp& modell, const DatenartSatz& datenart)
    : m_modell(modell), m_dezimalTrenner(datenart.dezimaltrenner),
      m_vzJahr(datenart.vzBasiert ? static_cast<std::uint32_t>(datenart.vz) : 2000),
      m_modellDatum(boost::gregorian::date(static_cast<unsigned short>(datenart.vz), 1, 1))
{
    for (const IMetaContainer* container :
         wertVon<MetaContainer::ContainerListe>(modell, IMetaDatenartVZApp::KEY_ContainerListe))
        if (const auto& pfad = static_cast<const MetaContainer*>(container)->getUsbIndexFeldPfad(); !pfad.empty())
            m_usbIndexFelder.push_back(getLetztesPfadElement(pfad));
}

const std::string& MetaDataValidierungIntern::getText(std::string_view key) const
{
    return wertVon<std::string>(m_modell, key);
}

bool MetaDataValidierungIntern::getBool(std::string_view key) const
{
    return wertVon<bool>(m_modell, key);
}

const MetaFeld& MetaDataValidierungIntern::getFeldNachPfad(const std::string& pfad) const
{
    return pruefe(m_modell.getFeldNachPfad(pfad), "Feld", pfad);
}

const MetaFeld& MetaDataValidierungIntern::getFeldNachUniqueName(const std::string& uniqueName) const
{
    return pruefe(m_modell.getFeldNachUniqueName(uniqueName), "Feld", uniqueName);
}

const MetaContainer& MetaDataValidierungIntern::getContainer(const std::string& pfad) const
{
    return pruefe(m_modell.getContainerNachPfad(pfad), "Container", pfad);
}

bool MetaDataValidierungIntern::istLegalCharCheckDeaktiviert() const
{
    const std::string annotation = "_vontk.q77.kernel.deactivateLegalCharCheck";
    return !m_modell.getWertParams(IMetaDatenartVZApp::KEY_Annotation, {annotation}).empty();
}

std::string MetaDataValidierungIntern::getPfadName(const std::string& uniqueName) const
{
    const MetaFeld* feld = m_modell.getFeldNachUniqueName(uniqueName);
    return feld ? feld->getPfadName() : getContainer(uniqueName).getPfadName();
}

std::string MetaDataValidierungIntern::getUniqueName(const std::string& pfad) const
{
    return istContainerDefiniert(pfad) && !istFeldDefiniert(pfad) ? pfad : getFeldNachPfad(pfad).getUniqueName();
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndicesFeld(const IMetaFeld* feld) const
{
    return als32Bit(wertVon<std::vector<long>>(*feld, IMetaFeld::KEY_MaxIndices));
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndices(const std::string& uniqueName) const
{
    return als32Bit(getFeldNachUniqueName(uniqueName).getMaxIndices());
}

std::vector<std::int32_t> MetaDataValidierungIntern::getMaxIndicesContainer(const std::string& pfad) const
{
    return als32Bit(getContainer(pfad).getMaxIndices());
}

std::int32_t MetaDataValidierungIntern::getMaxUsb(const std::string& uniqueNameOderPfad) const
{
    const MetaFeld* feld = m_modell.getFeldNachUniqueName(uniqueNameOderPfad);
    const MetaContainer* container =
        m_modell.getContainerNachPfad(feld ? bestimmeElternPfad(feld->getPfadName()) : uniqueNameOderPfad);
    if (!container)
        return -2;
    const auto* maxUsb = boost::any_cast<long>(&container->getHauptContainer().getWert(IMetaContainer::KEY_MaxUSB));
    return maxUsb ? static_cast<std::int32_t>(*maxUsb) : -2;
}

std::int32_t MetaDataValidierungIntern::getMaxZeile(const std::string& uniqueName) const
{
    const MetaFeld* feld = m_modell.getFeldNachUniqueName(uniqueName);
    return feld ? static_cast<std::int32_t>(wertVon<long>(*feld, IMetaFeld::KEY_MaxZeile)) : 0;
}

int MetaDataValidierungIntern::getValidierung(const std::string& uniqueName) const
{
    return wertVon<int>(getFeldNachUniqueName(uniqueName), IMetaFeld::KEY_Validierung);
}

const std::vector<const IMetaFeld*>* MetaDataValidierungIntern::getIndexFields(const std::string& pfad) const
{
    return &getContainer(pfad).getIndexFields();
}

bool MetaDataValidierungIntern::istIndexField(const std::string& uniqueName) const
{
    const MetaFeld* feld = m_modell.getFeldNachUniqueName(uniqueName);
    return feld && wertVon<bool>(*feld, IMetaFeld::KEY_IndexField);
}

const IMetaFeld* MetaDataValidierungIntern::getMetaFeld(const std::string& pfad) const
{
    const MetaFeld* feld = m_modell.getFeldNachPfad(pfad);
    if (!feld)
        throw std::invalid_argument("The set of fields does not contain <" + pfad + ">.");
    return feld;
}

bool MetaDataValidierungIntern::istExplizitPflicht(const std::string& pfad) const
{
    return wertVon<bool>(getFeldNachPfad(pfad), IMetaFeld::KEY_ExplicitlyMandatory);
}

std::string MetaDataValidierungIntern::getPflichtfeldFehlertext(const std::string& pfad) const
{
    const MetaFeld& feld = getFeldNachPfad(pfad);
    if (wertVon<bool>(feld, IMetaFeld::KEY_IndexField) && !istExplizitPflicht(pfad))
        return getFehlertext(Key::mandatoryField);
    return wertVon<std::string>(feld, IMetaFeld::KEY_CustomErrorMessageForRequired);
}

const IFormatDefinition* MetaDataValidierungIntern::getFormatDefinition(const std::string& uniqueName) const
{
    const MetaFeld* feld = m_modell.getFeldNachUniqueName(uniqueName);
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
    if (const MetaContainer* container = m_modell.getContainerNachPfad(pfad))
        for (const IMetaContainer* kind :
             wertVon<MetaContainer::ContainerListe>(*container, IMetaContainer::KEY_ContainerListe))
            pfade.insert(wertVon<std::string>(*kind, IMetaContainer::KEY_PfadName));
    return pfade;
}

std::set<std::string> MetaDataValidierungIntern::getFelderListe(const std::string& pfad) const
{
    std::set<std::string> namen;
    if (const MetaContainer* container = m_modell.getContainerNachPfad(pfad))
        for (const IMetaFeld* feld : wertVon<MetaContainer::FelderListe>(*container, IMetaContainer::KEY_FelderListe))
            namen.insert(wertVon<std::string>(*feld, IMetaFeld::KEY_UniqueName));
    return namen;
}

} // namespace tandorrules_53_0
