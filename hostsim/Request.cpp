#include "hostsim/Request.h"

namespace hostsim
{

using namespace wabo::plugin2::iface;

namespace
{

struct Entry : IResultEntry
{
    Befund befund;

    void setNutzdatenTicket(const std::string& text) override { befund.ticket = text; }
    void setFeldname(const std::string& text) override { befund.feld = text; }
    void setLetzterIndex(const std::string& text) override { befund.letzterIndex = text; }
    void setErsterIndex(const std::string& text) override { befund.ersterIndex = text; }
    void setVordruckZeilennummer(const std::string& text) override { befund.zeile = text; }
    void setIndexFelder(const IndexFelder& felder) override { befund.indexFelder = felder; }
    void setRootIndex(const std::string& text) override { befund.rootIndex = text; }
    void setPrivateKennnummer(const std::string& text) override { befund.privateKennnummer = text; }
    void setRegelPfad(const std::string& text) override { befund.regelPfad = text; }
    void setRegelId(const std::string& text) override { befund.regelId = text; }
    void setMeldung(const std::string& text) override { befund.meldung = text; }
};

} // namespace

std::unique_ptr<IResultEntry> Result::createEntry()
{
    return std::make_unique<Entry>();
}

void Result::add(const IResultEntry& entry, bool istFehler)
{
    befunde.push_back(static_cast<const Entry&>(entry).befund);
    befunde.back().istFehler = istFehler;
}

} // namespace hostsim
