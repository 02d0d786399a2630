#include "comp/wabokaz2/data/KAZErklDaten.h"

#include "comp/wabokaz2/log.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;

void KAZErklDaten::dump() const
{
    log(LOG_WARNUNG, "KAZErklDaten  Nutzdaten eines Erklaerungssteuerfalls inklusive Vorsatzdaten");
    KAZDaten::dump();
}

std::string KAZErklDaten::getVorsatz(Vorsatz vorsatz) const
{
    return getWert(KAZIdentifier(getVorsatzPfad(vorsatz), {1, 1}));
}

void KAZErklDaten::setVorsatz(Vorsatz vorsatz, const std::string& wert)
{
    addWert(KAZIdentifier(getVorsatzPfad(vorsatz), {1, 1}), wert);
}

const char* KAZErklDaten::getVorsatzPfad(Vorsatz vorsatz) const
{
    static constexpr const char* PFADE[] = {
        "/Vorsatzdat/Vorsatzdaten/unterfallart", "/Vorsatzdat/Vorsatzdaten/ordNrArt",
        "/Vorsatzdat/Vorsatzdaten/vorgang",      "/Vorsatzdat/Vorsatzdaten/StNr",
        "/Vorsatzdat/Vorsatzdaten/ID",           "/Vorsatzdat/Vorsatzdaten/IDEhefrau",
        "/Vorsatzdat/Vorsatzdaten/Zeitraum",     "/Vorsatzdat/Vorsatzdaten/Erstelldatum",
        "/Vorsatzdat/Vorsatzdaten/Erstellzeit",  "/Vorsatzdat/Vorsatzdaten/AbsName",
        "/Vorsatzdat/Vorsatzdaten/AbsStr",       "/Vorsatzdat/Vorsatzdaten/AbsPlz",
        "/Vorsatzdat/Vorsatzdaten/AbsOrt",       "/Vorsatzdat/Vorsatzdaten/Ordnungsbegriff",
    };
    return PFADE[static_cast<int>(vorsatz)];
}

std::string KAZErklDaten::getPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld) const
{
    return m_privateKennnummern.get(feld);
}

void KAZErklDaten::addPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld, const std::string& kennnummer)
{
    if (!m_privateKennnummern.insert(feld, kennnummer))
        throw PrivateKennnummerFehler("Unter " + feld.getName() +
                                      " ist bereits eine private Kennnummer hinterlegt worden");
}

void KAZEErklDaten::dump() const
{
    log(LOG_WARNUNG, "KAZEErklDaten  Nutzdaten eines yXML-Erklaerungssteuerfalls inklusive Vorsatzdaten");
    KAZDaten::dump();
}

std::string KAZEErklDaten::getStNr() const
{
    return getVorsatz(getOrdNrArt() == "S" ? Vorsatz::StNr : Vorsatz::Ordnungsbegriff);
}

const char* KAZEErklDaten::getVorsatzPfad(Vorsatz vorsatz) const
{
    static constexpr const char* PFADE[] = {
        "/Vorsatz/Unterfallart", "/Vorsatz/OrdNrArt",        "/Vorsatz/Vorgang",  "/Vorsatz/StNr",
        "/Vorsatz/ID",           "/Vorsatz/IDEhefrau",       "/Vorsatz/Zeitraum", "/Vorsatz/Erstelldatum",
        "/Vorsatz/Erstellzeit",  "/Vorsatz/AbsName",         "/Vorsatz/AbsStr",   "/Vorsatz/AbsPlz",
        "/Vorsatz/AbsOrt",       "/Vorsatz/Ordnungsbegriff",
    };
    return PFADE[static_cast<int>(vorsatz)];
}

} // namespace wabo::kaz2
