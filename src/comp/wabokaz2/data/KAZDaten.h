#pragma once

#include "comp/wabokaz2/data/KAZDatenIterator.h"
#include "comp/wabokaz2/data/KAZVoskDaten.h"
#include "host/INutzdaten.h"
#include "rules/IDaten.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace wabo::kaz2
{

/// One data block of a submission: its header, the values of its payload and its receipt data. Reading fills it,
/// enrichment adds to it, checks, rules, writing and printing read it.
class KAZDaten : public tandorrules_53_0::IDaten, public plugin2::iface::INutzdatenblock
{
public:
    /// The prefix is the block's place in the submission; it leads every path that getFeldPfad answers.
    explicit KAZDaten(std::string pfadPrefix) : m_pfadPrefix(std::move(pfadPrefix)) {}

    /// All values, for loops: `for (const auto& [feld, wert] : block.getWerte())`.
    const Werte& getWerte() const { return m_werte; }
    std::string getWert(const tandorrules_53_0::IIdentifier& feld) const override;
    std::string getFeldPfad(const tandorrules_53_0::IIdentifier& feld) const override;
    std::unique_ptr<tandorrules_53_0::IDatenIterator> createIterator() const override;
    /// Replaces the value of a field that has one.
    void addWert(const tandorrules_53_0::IIdentifier& feld, std::string wert) override;
    /// Adds what the plug-in knows to what the sender says.
    void enrich(const tandorrules_53_0::IIdentifier& feld, std::string wert)
    {
        addWert(feld, std::move(wert));
        m_istAngereichert = true;
    }
    bool istAngereichert() const { return m_istAngereichert; }
    /// Keeps the value of a field that has one, and then answers false.
    bool insertWert(const tandorrules_53_0::IIdentifier& feld, std::string wert);
    /// Moves values and ReferenzIds to other occurrences of their fields.
    void renumber(const Werte::Nummerierung& nummerierung);
    virtual std::unique_ptr<plugin2::iface::IPrintDatenIterator> createPrintIterator() const;

    /// Writes names and indices of the values to the host's log, never the values.
    virtual void dump() const;

    const std::string& getNutzdatenTicket() const override { return m_nutzdatenTicket; }
    const std::string& getNutzdatenHeaderVersion() const { return m_nutzdatenHeaderVersion; }
    const std::string& getVersion() const { return m_version; }
    const std::string& getArt() const { return m_art; }
    const std::string& getEmpfaengerId() const { return m_empfaengerId; }
    const std::string& getEmpfaenger() const { return m_empfaenger; }
    const std::string& getProduktName() const { return m_produktName; }
    const std::string& getProduktVersion() const { return m_produktVersion; }
    const std::string& getDatenLieferant() const { return m_datenLieferant; }
    const std::string& getAnhaengeVersion() const { return m_anhaengeVersion; }
    const std::vector<std::string>& getZusatzInfos() const { return m_zusatzInfos; }
    std::map<std::string, std::string>& getZusatzDaten() { return m_zusatzDaten; }
    KAZVoskDaten& getVoskDaten() { return m_voskDaten; }
    const KAZVoskDaten& getVoskDaten() const { return m_voskDaten; }

    void setNutzdatenTicket(const std::string& ticket) { m_nutzdatenTicket = ticket; }
    void setNutzdatenHeaderVersion(const std::string& version) { m_nutzdatenHeaderVersion = version; }
    void setVersion(const std::string& version) { m_version = version; }
    void setArt(const std::string& art) { m_art = art; }
    void setEmpfaengerId(const std::string& id) { m_empfaengerId = id; }
    void setEmpfaenger(const std::string& empfaenger) { m_empfaenger = empfaenger; }
    void setProduktName(const std::string& name) { m_produktName = name; }
    void setProduktVersion(const std::string& version) { m_produktVersion = version; }
    void setDatenLieferant(const std::string& lieferant) { m_datenLieferant = lieferant; }
    void setAnhaengeVersion(const std::string& version) { m_anhaengeVersion = version; }
    void addZusatzInfo(const std::string& info) { m_zusatzInfos.push_back(info); }
    void setZusatzDaten(std::map<std::string, std::string>&& daten) { m_zusatzDaten = std::move(daten); }
    void setVoskDaten(const KAZVoskDaten& daten) { m_voskDaten = daten; }

private:
    std::string m_pfadPrefix;
    std::string m_nutzdatenTicket;
    std::string m_nutzdatenHeaderVersion;
    std::string m_version;
    std::string m_art;
    std::string m_empfaengerId;
    std::string m_empfaenger;
    std::string m_produktName;
    std::string m_produktVersion;
    std::string m_datenLieferant;
    std::string m_anhaengeVersion;
    std::vector<std::string> m_zusatzInfos;
    std::map<std::string, std::string> m_zusatzDaten;
    Werte m_werte;
    bool m_istAngereichert = false;
    KAZVoskDaten m_voskDaten;
};

} // namespace wabo::kaz2
