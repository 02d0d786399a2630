#include "comp/wabokaz2/data/KAZErklDaten.h"

#include "comp/wabokaz2/log.h"
#include "util/utf8str.h"

namespace wabo::kaz2
{

using namespace plugin2::iface;

void KAZErklDaten::dump() const
{
    log(LOG_WARNUNG, "KAZErklDaten  Nutzdaten eines Erklaerungssteuerfalls inklusive Vorsatzdaten");
    KAZDaten::dump();
}

std::string KAZErklDaten::getVorsatz(const std::string& name) const
{
    return getWert(KAZIdentifier(getVorsatzPfad(name), {1, 1}));
}

void KAZErklDaten::setVorsatz(const std::string& name, const std::string& wert)
{
    addWert(KAZIdentifier(getVorsatzPfad(name), {1, 1}), wert);
}

std::string KAZErklDaten::getPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld) const
{
    requireIndex(feld.getIndices());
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
    return getVorsatz(getOrdNrArt() == "S" ? "StNr" : "Ordnungsbegriff");
}

std::string KAZEErklDaten::getVorsatzPfad(const std::string& name) const
{
    return "/Vorsatz/" + util::utf8str::toUpper(name.substr(0, 1)) + name.substr(1);
}

} // namespace wabo::kaz2
