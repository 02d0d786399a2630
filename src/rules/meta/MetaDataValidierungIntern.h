#pragma once

#include "rules/IMetaDataValidierung.h"
#include "rules/format/legal_characters.h"
#include "rules/meta/MetaDatenartVZApp.h"

namespace tandorrules_53_0
{

/// The meta model as the formal check and the rules see it.
class MetaDataValidierungIntern : public IMetaDataValidierung
{
public:
    explicit MetaDataValidierungIntern(const MetaDatenartVZApp& modell);

    void setZulaessigeBereiche(const Zeichenbereich* anfang, const Zeichenbereich* ende) override
    {
        m_zulaessigeBereiche = {anfang, ende};
    }
    void setZulaessigeZeichen(ZeichenBaum&& zeichen) override { m_zulaessigeZeichen = std::move(zeichen); }
    Zeichenbereiche getZulaessigeBereiche() const override { return m_zulaessigeBereiche; }
    const ZeichenBaum& getZulaessigeZeichen() const override { return m_zulaessigeZeichen; }

    const std::vector<std::string>& getUsbIndexFelder() const override { return m_usbIndexFelder; }
    const boost::posix_time::ptime& getModellDatum() const override { return m_modellDatum; }
    std::string getAnwendung() const override { return m_modell.getSatz().anwendung; }
    std::string getDatenart() const override { return m_modell.getSatz().datenart; }
    bool istVZbasiert() const override { return m_modell.getSatz().vzBasiert; }
    std::string getVZ() const override
    {
        return m_modell.getSatz().vz == 0 ? "" : std::to_string(m_modell.getSatz().vz);
    }
    std::string getAppVersion() const override { return m_modell.getSatz().appVersion; }
    std::string getVersion() const override { return m_modell.getSatz().version; }
    char getDezimalTrenner() const override { return m_modell.getSatz().dezimaltrenner; }
    std::uint32_t getVZJahr() const override
    {
        return istVZbasiert() ? static_cast<std::uint32_t>(m_modell.getSatz().vz) : 2000;
    }
    bool istHModell() const override { return !m_modell.getSatz().q77dv; }
    bool istLegalCharCheckDeaktiviert() const override
    {
        return m_modell.hatAnnotation("_vontk.q77.kernel.deactivateLegalCharCheck");
    }

    std::string getPfadName(const std::string& uniqueName) const override;
    std::string getUniqueName(const std::string& pfad) const override;
    bool istFeldDefiniert(const std::string& pfad) const override { return m_modell.findFeld(pfad); }
    bool istContainerDefiniert(const std::string& pfad) const override { return m_modell.findContainer(pfad); }
    bool istUniqueNameDefiniert(const std::string& uniqueName) const override
    {
        return findFeldNachUniqueName(uniqueName);
    }

    std::vector<std::int32_t> getMaxIndicesFeld(const IMetaFeld* feld) const override;
    std::vector<std::int32_t> getMaxIndices(const std::string& uniqueName) const override;
    std::vector<std::int32_t> getMaxIndicesContainer(const std::string& pfad) const override;
    std::int32_t getMaxUsb(const std::string& uniqueNameOderPfad) const override;
    std::int32_t getMaxZeile(const std::string& uniqueName) const override;

    int getValidierung(const std::string& uniqueName) const override;
    const std::vector<const IMetaFeld*>* getIndexFields(const std::string& pfad) const override;
    bool istIndexField(const std::string& uniqueName) const override;
    bool hatIndexFields() const override { return m_modell.hatIndexFields(); }

    const IMetaFeld* getMetaFeld(const std::string& pfad) const override;
    bool istExplizitPflicht(const std::string& pfad) const override;
    std::string getPflichtfeldFehlertext(const std::string& pfad) const override;
    const IFormatDefinition* getFormatDefinition(const std::string& uniqueName) const override;

    std::set<std::string> getKindElemente(const std::string& pfad) const override;
    std::set<std::string> getContainerListe(const std::string& pfad) const override;
    std::set<std::string> getFelderListe(const std::string& pfad) const override;

private:
    /// Null for a path too.
    const MetaFeld* findFeldNachUniqueName(const std::string& uniqueName) const;

    /// By path or by unique name.
    const MetaFeld& getFeld(const std::string& name) const;
    const MetaFeld& getFeldNachUniqueName(const std::string& uniqueName) const;
    const MetaContainer& getContainer(const std::string& pfad) const;

    const MetaDatenartVZApp& m_modell;
    boost::posix_time::ptime m_modellDatum;
    std::vector<std::string> m_usbIndexFelder;
    Zeichenbereiche m_zulaessigeBereiche = {nullptr, nullptr};
    ZeichenBaum m_zulaessigeZeichen;
};

} // namespace tandorrules_53_0
