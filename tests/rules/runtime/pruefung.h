#pragma once

#include "rules/format/error_keys.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/ErgebnisFacade.h"
#include "rules/meta/LoggerImpl.h"
#include "rules/pfad.h"
#include "rules/runtime/IERValidator.h"
#include "rules/text.h"

#include <boost/date_time/posix_time/posix_time.hpp>

#include <string>
#include <vector>

// Small applications and what a validator finds in them.
namespace tandorrules_53_0
{

/// Values by path, one a line: "/Werbungskosten[2]/Summe/SumWkGesamt = 25". An index that is not given is 1. A numbered
/// form stands in front: "/[7]/Ernte/Menge = 25".
class Testdaten : public DatenImpl
{
public:
    explicit Testdaten(const std::string& werte)
    {
        std::vector<std::string> zeilen;
        split(werte, '\n', zeilen);
        for (const std::string& zeile : zeilen)
            if (const std::size_t gleich = zeile.find(" = "); gleich != std::string::npos)
                addWert(lies(trim(zeile.substr(0, gleich))), zeile.substr(gleich + 3));
    }

    std::string getFeldPfad(const IIdentifier& feld) const override
    {
        std::string pfad =
            feld.getRootIndex() == OHNE_ROOT_INDEX ? "" : "/[" + std::to_string(feld.getRootIndex()) + "]";
        std::vector<std::string> namen;
        split(feld.getName().substr(1), '/', namen);
        for (std::size_t i = 0; i < namen.size(); ++i)
        {
            const std::int32_t index = i < feld.getIndices().size() ? feld.getIndices()[i] : 1;
            pfad += "/" + namen[i] + (index == 1 ? "" : "[" + std::to_string(index) + "]");
        }
        return pfad;
    }

private:
    static RtExternalIdentifier lies(const std::string& pfad)
    {
        std::vector<std::string> namen;
        split(pfad.substr(1), '/', namen);
        std::string name;
        std::vector<std::int32_t> indices;
        std::int32_t rootIndex = OHNE_ROOT_INDEX;
        for (const std::string& schritt : namen)
        {
            const std::size_t klammer = schritt.find('[');
            const std::int32_t index = klammer == std::string::npos ? 1 : toInt(schritt.substr(klammer + 1));
            if (klammer == 0)
            {
                rootIndex = index;
                continue;
            }
            name += "/" + schritt.substr(0, klammer);
            indices.push_back(index);
        }
        return {name, indices, rootIndex};
    }
};

/// Keeps infos, traces and errors; answers as it is told whether tracing is on.
class Protokoll : public LoggerImpl
{
public:
    explicit Protokoll(bool trace) : m_trace(trace) {}

    void info(const std::string& text) override { m_zeilen += text + "\n"; }
    void trace(const std::string& text) override { m_zeilen += text + "\n"; }
    void error(const std::string& text) override { m_zeilen += text + "\n"; }
    bool isTraceEnabled() const override { return m_trace; }
    bool isErrorEnabled() const override { return true; }

    bool hat(const std::string& text) const { return m_zeilen.find(text) != std::string::npos; }
    const std::string& getZeilen() const { return m_zeilen; }

private:
    bool m_trace;
    std::string m_zeilen;
};

struct Pruefung
{
    std::uint32_t regelart = 3;
    const char* heute = "2025-03-15";
    std::uint32_t runMode = 2;
    ApplikationsBedMap bedingungen = {};
    ILogger* logger = nullptr;
};

inline std::vector<ErgebnisEintrag> pruefe(const IERValidator& validator, const std::string& werte,
                                           const Pruefung& pruefung = {})
{
    ErgebnisFacade ergebnis;
    LoggerImpl stumm;
    ValidationParameters parameter;
    parameter.regelart = pruefung.regelart;
    parameter.runMode = pruefung.runMode;
    parameter.runDate = boost::posix_time::time_from_string(std::string(pruefung.heute) + " 11:30:00");
    validator.checkAll(Testdaten(werte), pruefung.bedingungen, ergebnis, parameter,
                       pruefung.logger ? *pruefung.logger : stumm);
    return ergebnis.getEintraege();
}

/// What a search finds: a rule by the name of its row, a formal error by its key.
inline std::string getName(const ErgebnisEintrag& befund)
{
    return befund.regelPfad == IFormaleFehlerConstants::formalePruefung ? befund.regelId
                                                                        : getLetztesPfadElement(befund.regelPfad);
}

/// Name and field of each finding, "Ermaessigung_20_037 /Werbungskosten[2]/Summe/SumWkGesamt".
inline std::vector<std::string> findings(const IERValidator& validator, const std::string& werte,
                                         const Pruefung& pruefung = {})
{
    std::vector<std::string> befunde;
    for (const ErgebnisEintrag& eintrag : pruefe(validator, werte, pruefung))
        befunde.push_back(getName(eintrag) + " " + Testdaten("").getFeldPfad(eintrag.feld));
    return befunde;
}

} // namespace tandorrules_53_0
