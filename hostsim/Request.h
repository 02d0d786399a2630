#pragma once

#include "host/IProcessingRequest.h"
#include "host/IProcessingResult.h"

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// One call of the plug-in as the stand-in host keeps it: plain members to set before and to read afterwards.
namespace hostsim
{

class TransferHeader : public wabo::plugin2::iface::ITransferHeader
{
public:
    std::string empfaengerId;
    std::string empfaenger;

    void setEmpfaengerId(const std::string& id) override { empfaengerId = id; }
    void setEmpfaenger(const std::string& name) override { empfaenger = name; }
};

/// The case as it stands after signing and before sending.
class Steuerfall : public wabo::plugin2::iface::ISteuerfall
{
public:
    std::string uebermittlungszeitpunkt;
    std::string hersteller = "74931";
    std::string testmerker;
    std::string hashcode;
    std::string versandart;
    std::string name;
    bool signiert = true;

    const std::string& getUebermittlungszeitpunkt() const override { return uebermittlungszeitpunkt; }
    const std::string& getHersteller() const override { return hersteller; }
    const std::string& getTestmerker() const override { return testmerker; }
    const std::string& getHashcode() const override { return hashcode; }
    const std::string& getVersandart() const override { return versandart; }
    bool istSigniert() const override { return signiert; }
    const std::string& getName() const override { return name; }
};

class Options : public wabo::plugin2::iface::IProcessingOptions, public wabo::plugin2::iface::IHerstellerInfo
{
public:
    TransferHeader transferHeader;
    std::string datenart = "KRoWErmaessigung";
    std::string herstellerId = "74931";
    std::string testmerker;
    bool testfall = false;
    bool hinweise = false;
    bool fehler = true;
    bool ohneFreigabedatum = false;
    bool freigabedatumGeschuetzt = false;
    bool druck = false;
    std::string pdfDateiname;
    bool ohneDatei = false;
    Steuerfall steuerfall;
    bool vorschau = false;
    std::string fusstext;

    wabo::plugin2::iface::ITransferHeader& getTransferHeader() override { return transferHeader; }
    const wabo::plugin2::iface::IHerstellerInfo& getHerstellerInfo() const override { return *this; }
    const std::string& getDatenart() const override { return datenart; }
    const std::string& getHerstellerId() const override { return herstellerId; }
    const std::string& getTestmerker() const override { return testmerker; }
    bool istTestfall() const override { return testfall; }
    bool istMitHinweisen() const override { return hinweise; }
    bool istMitFehlern() const override { return fehler; }
    bool istOhneFreigabedatum() const override { return ohneFreigabedatum; }
    bool istFreigabedatumGeschuetzt() const override { return freigabedatumGeschuetzt; }
    const wabo::plugin2::iface::ISteuerfall& getSteuerfall() const override { return steuerfall; }
    bool istDruckGewuenscht() const override { return druck; }
    bool istVorschau() const override { return vorschau; }
    const std::string& getFusstext() const override { return fusstext; }
    const std::string& getPdfDateiname() const override { return pdfDateiname; }
    bool istOhneDatei() const override { return ohneDatei; }
};

class Request : public wabo::plugin2::iface::IProcessingRequest
{
public:
    explicit Request(std::string submission) : m_xml(std::move(submission)) {}

    Options options;
    /// The payload as the plug-in wrote it back.
    std::string geschrieben;

    const std::string& getXml() const override { return m_xml; }
    wabo::plugin2::iface::IProcessingOptions& getOptions() override { return options; }
    wabo::plugin2::iface::INutzdaten* getNutzdaten() override { return m_nutzdaten.get(); }
    void setNutzdaten(std::unique_ptr<wabo::plugin2::iface::INutzdaten> nutzdaten) override
    {
        m_nutzdaten = std::move(nutzdaten);
    }
    std::string_view getDatenTeil() const override { return m_datenTeil; }
    void setDatenTeil(std::string_view datenTeil) override { m_datenTeil = datenTeil; }
    void setXml(const std::string& xml) override { geschrieben = xml; }

private:
    const std::string m_xml;
    std::string_view m_datenTeil;
    std::unique_ptr<wabo::plugin2::iface::INutzdaten> m_nutzdaten;
};

/// One finding with everything that the plug-in says about it.
struct Befund
{
    bool istFehler = true;
    std::string ticket;
    std::string feld;
    std::string letzterIndex;
    std::string ersterIndex;
    std::string zeile;
    wabo::plugin2::iface::IndexFelder indexFelder;
    std::string rootIndex;
    std::string privateKennnummer;
    std::string regelPfad;
    std::string regelId;
    std::string meldung;

    /// What to search the sources for: the name of the rule's row, or the key of a formal error.
    std::string getRegel() const
    {
        return regelPfad.starts_with('/') ? regelPfad.substr(regelPfad.rfind('/') + 1) : regelId;
    }
};

class Result : public wabo::plugin2::iface::IProcessingResult
{
public:
    /// In the order reported.
    std::vector<Befund> befunde;
    /// Tickets of data blocks that failed as a whole, and the error number.
    std::vector<std::pair<std::string, int>> blockFehler;
    /// Filing references and the ticket of their block.
    std::vector<std::pair<std::string, std::string>> ordnungsbegriffe;

    std::unique_ptr<wabo::plugin2::iface::IResultEntry> createEntry() override;
    void addFehler(const wabo::plugin2::iface::IResultEntry& entry) override { add(entry, true); }
    void addHinweis(const wabo::plugin2::iface::IResultEntry& entry) override { add(entry, false); }
    void addBlockFehler(const std::string& ticket, int fehlernummer) override
    {
        blockFehler.emplace_back(ticket, fehlernummer);
    }
    void addOrdnungsbegriff(const std::string& ordnungsbegriff, const std::string& ticket) override
    {
        ordnungsbegriffe.emplace_back(ordnungsbegriff, ticket);
    }

private:
    void add(const wabo::plugin2::iface::IResultEntry& entry, bool istFehler);
};

} // namespace hostsim
