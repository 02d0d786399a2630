#pragma once

#include <string>
#include <utility>
#include <vector>

namespace tandorrules_53_0
{

/// How a Land writes its tax numbers.
class IFormatierung
{
public:
    virtual ~IFormatierung() = default;

    virtual int getLaengeBezirk() const = 0;
    virtual int getLaengeFinanzamt() const = 0;
    virtual int getLaengeSteuernummer() const = 0;
    virtual int getLaengeUnterscheidungsnummer() const = 0;
    virtual const std::string& getPraefix() const = 0;
    virtual const std::string& getTrennerNachFinanzamt() const = 0;
    virtual const std::string& getTrennerNachBezirk() const = 0;
    virtual const std::string& getTrennerVorPruefziffer() const = 0;
};

/// The check-digit procedure of a tax office: its name, 12 factors and the summands.
class IPruefziffernverfahrenDefinition
{
public:
    virtual ~IPruefziffernverfahrenDefinition() = default;

    virtual const std::string& getBezeichnung() const = 0;
    virtual const std::vector<int>& getFaktoren() const = 0;
    virtual const std::vector<int>& getSummanden() const = 0;
};

/// Tax-number definitions that only the host has. An answered record or list is valid until the next call of the
/// same operation; a record that the host does not have is a null pointer.
class IDefdatenSteuernummer
{
public:
    virtual ~IDefdatenSteuernummer() = default;

    virtual const IFormatierung* getFormatierung(int landnummer) const = 0;
    virtual bool istBundesfinanzamtsnummerGueltig(int finanzamt) const = 0;
    virtual const IPruefziffernverfahrenDefinition* getPruefziffernverfahren(int landnummer, int finanzamt,
                                                                             int bezirk) const = 0;
    virtual std::string getLaenderkuerzel(int landnummer) const = 0;
    /// Pairs whose first text is a pattern that no number of the Land may match.
    virtual const std::vector<std::pair<std::string, std::string>>& getNegativmuster(int landnummer) const = 0;
    virtual bool istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const = 0;
    virtual bool istFinanzamtBekannt(int finanzamt, int kennzeichen) const = 0;
};

} // namespace tandorrules_53_0
