#include "rules/meta/MetaContainer.h"

#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/pfad.h"
#include "rules/text.h"

#include <algorithm>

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
    : m_werte(schluessel()), m_hauptContainer(eltern ? eltern->m_hauptContainer : this),
      m_usbIndexFeldPfad(eltern ? "" : satz.merkmale.usbIndexFeld)
{
    const std::string pfad = satz.pfad;
    m_werte.setWert(KEY_Name, getLetztesPfadElement(pfad));
    m_werte.setWert(KEY_PfadName, pfad);
    if (satz.maxIndex != 0)
        m_werte.setWert(KEY_MaxIndex, long{satz.maxIndex});
    if (satz.merkmale.maxUsb != -1)
        m_werte.setWert(KEY_MaxUSB, long{satz.merkmale.maxUsb});
    m_werte.setWert(KEY_IndexFields, static_cast<const FelderListe*>(&m_indexFelder));
    m_werte.setAnnotationen(satz.merkmale.annotationen);

    std::vector<long> maxIndices = eltern ? eltern->getMaxIndices() : std::vector<long>{};
    maxIndices.push_back(satz.maxIndex);
    m_werte.setWert(KEY_MaxIndices, maxIndices);

    if (*satz.indexFelder)
        split(satz.indexFelder, ',', m_indexFeldNamen);
}

const std::vector<long>& MetaContainer::getMaxIndices() const
{
    return boost::any_cast<const std::vector<long>&>(getWert(KEY_MaxIndices));
}

void MetaContainer::addFeld(const IMetaFeld& feld)
{
    m_felder.push_back(&feld);
    const auto istIndexFeld = [&](const std::string& name) {
        return name == feld.getName() ||
               name == boost::any_cast<const std::string&>(feld.getWert(IMetaFeld::KEY_PfadName));
    };
    if (std::any_of(m_indexFeldNamen.begin(), m_indexFeldNamen.end(), istIndexFeld))
        m_indexFelder.push_back(&feld);
}

void MetaContainer::abschliessen(const MetaDatenartVZApp& modell)
{
    m_werte.setWert(KEY_USBIndexFeld, static_cast<const IMetaFeld*>(modell.getFeldNachPfad(m_usbIndexFeldPfad)));
    m_werte.setWert(KEY_ContainerListe, m_container);
    m_werte.setWert(KEY_FelderListe, m_felder);
}

} // namespace tandorrules_53_0
