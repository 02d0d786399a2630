#pragma once

#include "host/IDefdatenProvider.h"
#include "rules/IDefdatenSteuernummer.h"

#include <string>
#include <utility>
#include <vector>

namespace wabo::kaz2
{

class FormatierungImpl : public tandorrules_53_0::IFormatierung
{
public:
    explicit FormatierungImpl(plugin2::iface::SteuernummerFormat format) : m_format(std::move(format)) {}

    int getLaengeBezirk() const override { return m_format.laengeBezirk; }
    int getLaengeFinanzamt() const override { return m_format.laengeFinanzamt; }
    int getLaengeSteuernummer() const override { return m_format.laengeSteuernummer; }
    int getLaengeUnterscheidungsnummer() const override { return m_format.laengeUnterscheidungsnummer; }
    const std::string& getPraefix() const override { return m_format.praefix; }
    const std::string& getTrennerNachFinanzamt() const override { return m_format.trennerNachFinanzamt; }
    const std::string& getTrennerNachBezirk() const override { return m_format.trennerNachBezirk; }
    const std::string& getTrennerVorPruefziffer() const override { return m_format.trennerVorPruefziffer; }

private:
    plugin2::iface::SteuernummerFormat m_format;
};

class PruefziffernverfahrenDefinitionImpl : public tandorrules_53_0::IPruefziffernverfahrenDefinition
{
public:
    explicit PruefziffernverfahrenDefinitionImpl(plugin2::iface::Pruefziffernverfahren verfahren)
        : m_verfahren(std::move(verfahren))
    {
    }

    const std::string& getBezeichnung() const override { return m_verfahren.bezeichnung; }
    const std::vector<int>& getFaktoren() const override { return m_verfahren.faktoren; }
    const std::vector<int>& getSummanden() const override { return m_verfahren.summanden; }

private:
    plugin2::iface::Pruefziffernverfahren m_verfahren;
};

/// The host's definition data as the verifiers of tax numbers ask for them. An object keeps its last answers, so
/// threads can't share one.
class DefdatenSteuernummerImpl : public tandorrules_53_0::IDefdatenSteuernummer
{
public:
    /// The host may have no definition data at all: then it knows no number and no Land.
    explicit DefdatenSteuernummerImpl(const plugin2::iface::IDefdatenProvider* host) : m_host(host) {}

    const tandorrules_53_0::IFormatierung* getFormatierung(int landnummer) const override;
    bool istBundesfinanzamtsnummerGueltig(int finanzamt) const override;
    const tandorrules_53_0::IPruefziffernverfahrenDefinition* getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                                       int bezirk) const override;
    std::string getLaenderkuerzel(int landnummer) const override;
    const std::vector<std::pair<std::string, std::string>>& getNegativmuster(int landnummer) const override;
    bool istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const override;
    bool istFinanzamtBekannt(int finanzamt, int kennzeichen) const override;

private:
    const plugin2::iface::IDefdatenProvider* m_host;
    // The last answers. A caller that keeps one sees the next one in its place.
    mutable std::vector<std::pair<std::string, std::string>> m_negativmuster;
    mutable FormatierungImpl m_formatierung{{}};
    mutable PruefziffernverfahrenDefinitionImpl m_verfahren{{}};
};

} // namespace wabo::kaz2
