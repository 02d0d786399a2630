#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace wabo::plugin2::iface
{

/// How a Land writes its tax numbers.
struct SteuernummerFormat
{
    int laengeBezirk = 0;
    int laengeFinanzamt = 0;
    int laengeSteuernummer = 0;
    int laengeUnterscheidungsnummer = 0;
    std::string praefix;
    std::string trennerNachFinanzamt;
    std::string trennerNachBezirk;
    std::string trennerVorPruefziffer;
};

/// Has a factor for each of a tax number's first twelve digits, and the "2er-Verfahren" a summand too.
struct Pruefziffernverfahren
{
    /// "11er-Verfahren", "11er-Verfahren-NRW", "2er-Verfahren" or "modifiziertes 11er-Verfahren".
    std::string bezeichnung;
    std::vector<int> faktoren;
    std::vector<int> summanden;
};

/// The host's definition data: Laender, tax offices and their numbers. Of a tax number's thirteen digits the first two
/// stand for the Land, the first four for the tax office.
class IDefdatenProvider
{
public:
    virtual ~IDefdatenProvider() = default;

    virtual bool istBundesfinanzamtsnummerGueltig(int finanzamt) const = 0;
    virtual bool istFinanzamtBekannt(int finanzamt) const = 0;
    /// Answers 0 for an office that is known by name; the addition is mostly empty.
    virtual int getFinanzamt(const std::string& finanzamt, std::string& name, std::string& zusatz) const = 0;
    virtual std::string getLaenderkuerzel(int landnummer) const = 0;
    virtual bool istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const = 0;
    // Both are null for a Land that the host does not know.
    virtual std::unique_ptr<SteuernummerFormat> getSteuernummerFormat(int landnummer) const = 0;
    virtual std::unique_ptr<Pruefziffernverfahren> getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                            int bezirk) const = 0;
    /// Pairs whose first text is a pattern that no number of the Land may match.
    virtual std::vector<std::pair<std::string, std::string>> getNegativmuster(int landnummer) const = 0;

    // Numbers as people write them; each answers 0 when it can.
    virtual int convertSteuernummer(const std::string& steuernummer, std::string& ausgabe) const = 0;
    virtual int convertToBescheidEWAz(const std::string& aktenzeichen, std::string& ausgabe) const = 0;
};

} // namespace wabo::plugin2::iface
