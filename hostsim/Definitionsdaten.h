#pragma once

#include "host/IDefdatenProvider.h"

namespace hostsim
{

/// Definition data for all Laender, as far as this host needs them.
class Definitionsdaten : public wabo::plugin2::iface::IDefdatenProvider
{
public:
    bool istBundesfinanzamtsnummerGueltig(int finanzamt) const override;
    bool istFinanzamtBekannt(int finanzamt) const override;
    int getFinanzamt(const std::string& finanzamt, std::string& name, std::string& zusatz) const override;
    std::string getLaenderkuerzel(int landnummer) const override;
    bool istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const override;
    std::unique_ptr<wabo::plugin2::iface::SteuernummerFormat> getSteuernummerFormat(int landnummer) const override;
    std::unique_ptr<wabo::plugin2::iface::Pruefziffernverfahren> getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                                          int bezirk) const override;
    std::vector<std::pair<std::string, std::string>> getNegativmuster(int landnummer) const override;
    int convertSteuernummer(const std::string& steuernummer, std::string& ausgabe) const override;
    int convertToBescheidEWAz(const std::string& aktenzeichen, std::string& ausgabe) const override;
};

} // namespace hostsim
