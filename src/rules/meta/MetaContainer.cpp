#include "rules/meta/MetaContainer.h"

#include "rules/IIdentifier.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/pfad.h"

namespace tandorrules_53_0
{

namespace
{

const std::set<std::string>& schluessel()
{
    static const auto liste = {IMetaContainer::KEY_Name,           IMetaContainer::KEY_PfadName,
                               IMetaContainer::KEY_ContainerListe, IMetaContainer::KEY_FelderListe,
                               IMetaContainer::KEY_MaxIndices,     IMetaContainer::KEY_MaxIndex,
                               IMetaContainer::KEY_MaxUSB,         IMetaContainer::KEY_USBIndexFeld,
                               IMetaContainer::KEY_IndexFields,    IMetaContainer::KEY_Annotation};
    static const std::set<std::string> schluessel(liste.begin(), liste.end());
    return schluessel;
}

} // namespace

MetaContainer::MetaContainer(const ContainerSatz& satz, const MetaContainer* eltern)
    : m_werte(schluessel()), m_name(getLetztesPfadElement(satz.pfad)), m_pfadName(satz.pfad),
      m_usbIndexFeldPfad(eltern ? "" : satz.merkmale.usbIndexFeld)
{
    const std::int32_t maxUsb = satz.merkmale.maxUsb;
    m_maxUsb = eltern ? eltern->m_maxUsb : maxUsb == -1 ? OHNE_ROOT_INDEX : maxUsb;
    if (eltern)
        m_maxIndices = eltern->m_maxIndices;
    m_maxIndices.push_back(satz.maxIndex);

    m_werte.setWert(KEY_Name, m_name);
    m_werte.setWert(KEY_PfadName, m_pfadName);
    m_werte.setWert(KEY_MaxIndices, std::vector<long>(m_maxIndices.begin(), m_maxIndices.end()));
    if (satz.maxIndex != 0)
        m_werte.setWert(KEY_MaxIndex, long{satz.maxIndex});
    if (maxUsb != -1)
        m_werte.setWert(KEY_MaxUSB, long{maxUsb});
    m_werte.setWert(KEY_IndexFields, static_cast<const FelderListe*>(&m_indexFelder));
    m_werte.setAnnotationen(satz.merkmale.annotationen);
}

void MetaContainer::addFeld(const MetaFeld& feld)
{
    m_felder.push_back(&feld);
    if (feld.getMerkmale().indexFeld)
        m_indexFelder.push_back(&feld);
}

void MetaContainer::abschliessen(const MetaDatenartVZApp& modell)
{
    m_werte.setWert(KEY_USBIndexFeld, static_cast<const IMetaFeld*>(modell.findFeld(m_usbIndexFeldPfad)));
    m_werte.setWert(KEY_ContainerListe, ContainerListe(m_untergruppen.begin(), m_untergruppen.end()));
    m_werte.setWert(KEY_FelderListe, FelderListe(m_felder.begin(), m_felder.end()));
}

} // namespace tandorrules_53_0
