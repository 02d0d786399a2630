// What Druckvorlagen of other data kinds ask of the fixation.
#include "comp/wabokaz2/print/fixations/BaseFixation2.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/IProcessingOptions.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <optional>

namespace wabo::print2::businesslogic
{

using kaz2::log;
using namespace plugin2::iface;

namespace
{

constexpr const char* MONATSNAMEN[] = {"Januar", "Februar", "März",      "April",   "Mai",      "Juni",
                                       "Juli",   "August",  "September", "Oktober", "November", "Dezember"};

/// The address of one sender, as it is put together.
class Absender
{
public:
    Absender(DataSetServiceWAbODataImpl& service, SimplyTypedMap& exporte, int nummer)
        : m_service(service), m_exporte(exporte), m_praefix("export.absender." + std::to_string(nummer))
    {
    }

    std::optional<std::string> find(const std::string& feld) const
    {
        BaseIntrusivePtr<DataField> gefunden;
        if (feld.empty() || !m_service.getDataField(feld, gefunden))
            return std::nullopt;
        return gefunden->getValue();
    }
    /// The fields that are there, with blanks between them.
    std::string join(const std::vector<std::string>& felder) const
    {
        std::string text;
        for (const std::string& feld : felder)
            if (const auto wert = find(feld))
                text += " " + *wert;
        return util::trim(text);
    }
    void set(const std::string& zeile, const std::string& text)
    {
        m_exporte.setStringVariable(m_praefix + zeile, text);
    }
    void setIfGiven(const std::string& zeile, const std::string& text)
    {
        if (!text.empty())
            set(zeile, text);
    }
    void setFeld(const std::string& zeile, const std::string& feld, const std::string& davor)
    {
        if (const auto wert = find(feld))
            set(zeile, davor + *wert);
    }

private:
    DataSetServiceWAbODataImpl& m_service;
    SimplyTypedMap& m_exporte;
    std::string m_praefix;
};

void exportErreichbarkeit(Absender& absender, const SimplyTypedMap& fixierung, const std::string& telefon,
                          const std::string& email)
{
    absender.setFeld(".telefonnr", telefon, getText(fixierung, "absender.prefix.telefonnr"));
    absender.setFeld(".email", email, getText(fixierung, "absender.prefix.email"));
}

bool ohneService()
{
    log(LOG_FEHLER, "Absender kann nicht exportiert werden, da kein Zugriff auf Datenfeldservice!");
    return false;
}

} // namespace

bool BaseFixation2::exportSteuernummer(const Steuernummerformat& format, const std::string& steuernummer,
                                       const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                       const std::string& name)
{
    std::string text;
    if (format(steuernummer, text) != 0)
    {
        log(LOG_FEHLER, "Kann Steuernummer nicht in das laenderspezifische Format konvertieren");
        return false;
    }
    exporte->setStringVariable(name, getText(*fixierung, "prefix.steuernummer") + text);
    return true;
}

bool BaseFixation2::exportAbsender(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                   int nummer, const std::string& ueberschrift, int nameKind,
                                   const std::string& praefix, const Personensatz& person, const Adresssatz& inland,
                                   const Adresssatz& ausland, const Adresssatz& postfach)
{
    DataSetService service;
    if (!getDataSetService(state, service))
        return ohneService();
    Absender absender(*service, *exporte, nummer);
    const auto feld = [&](const auto& satz, std::size_t teil) {
        return satz[teil - 1].empty() ? "" : praefix + satz[teil - 1];
    };
    absender.set(".ueberschrift", ueberschrift);
    if (nameKind < 0 || nameKind > 3)
        return false;
    absender.setIfGiven(".name", nameKind == 0 ? absender.join({feld(person, 1), feld(person, 4), feld(person, 5)})
                                               : absender.join({feld(person, nameKind == 2 ? 2 : 5)}));

    const auto getStrasse = [&](const Adresssatz& a) { return absender.join({feld(a, 1), feld(a, 2), feld(a, 3)}); };
    std::string strasse;
    std::string ort;
    if (absender.find(feld(inland, 5)))
    {
        strasse = getStrasse(inland);
        ort = absender.join({feld(inland, 5), feld(inland, 6)});
    }
    else if (absender.find(feld(ausland, 5)))
    {
        strasse = getStrasse(ausland);
        ort = absender.join({feld(ausland, 7), feld(ausland, 5), feld(ausland, 6)});
    }
    else if (const auto fach = absender.find(feld(postfach, 8)))
    {
        strasse = "Postfach " + *fach;
        ort = absender.join({feld(postfach, 5), feld(postfach, 6)});
    }
    absender.setIfGiven(".strasseMitHausNr", strasse);
    absender.set(".plzort", ort);
    exportErreichbarkeit(absender, *fixierung, feld(person, 8), feld(person, 9));
    return true;
}

bool BaseFixation2::exportAbsender(FormatState* state, const SimplyTypedMap* fixierung, SimplyTypedMap* exporte,
                                   int nummer, const std::string& ueberschrift, const Absenderfelder& felder)
{
    DataSetService service;
    if (!getDataSetService(state, service))
        return ohneService();
    Absender absender(*service, *exporte, nummer);
    if (!absender.find(felder.name1) && !absender.find(felder.name3))
        return false;
    absender.set(".name", absender.join({felder.name1, felder.name2, felder.name3}));
    absender.set(".ueberschrift", ueberschrift);

    std::string strasse = absender.join({felder.strasse});
    if (const auto hausnummer = absender.find(felder.hausnummer))
        strasse += " " + util::normalizeNumber(*hausnummer);
    if (const auto zusatz = absender.find(felder.hausnummerzusatz))
        strasse += " " + *zusatz;
    const std::string ortC = absender.find(felder.ortC) ? felder.ortC : felder.ort;
    std::string ort;
    if (absender.find(felder.plzA))
        ort = absender.join({felder.plzA, felder.ort});
    else if (absender.find(felder.plzB))
        ort = absender.join({felder.plzB, felder.ort, felder.ortszusatz});
    else if (absender.find(felder.plzC))
        ort = absender.join({felder.plzC, ortC});
    else if (const auto fach = absender.find(felder.postfach))
    {
        strasse = "Postfach " + *fach;
        ort = absender.join({felder.postfachPlz, ortC});
    }
    absender.setIfGiven(".strasseMitHausNr", util::trim(strasse));
    absender.set(".plzort", ort);
    exportErreichbarkeit(absender, *fixierung, felder.telefon, felder.email);
    return true;
}

bool BaseFixation2::exportZeitraum(SimplyTypedMap* exporte, const std::string& name, const std::string& jahr,
                                   const std::string& zeitraum)
{
    const int code = zeitraum.empty() ? 19 : util::toInt(zeitraum);
    std::string wort;
    if (code >= 1 && code <= 12)
        wort = MONATSNAMEN[code - 1];
    else if (code == 19)
        wort = "Kalenderjahr";
    else if (code >= 41 && code <= 44)
        wort = std::to_string(code - 40) + ". Kalendervierteljahr";
    else
        log(LOG_FEHLER, "Quartal/Monat im Veranlagungszeitraum nicht aufloesbar: " + zeitraum + " - wird ignoriert");
    exporte->setStringVariable(name, wort + " " + jahr);
    return true;
}

void BaseFixation2::exportBlock103031(bool beschreibung, bool alternative, const std::string& a, const std::string& b,
                                      const std::string& c, const std::string& d, const std::string& e,
                                      const SimplyTypedMap* fixierung, SimplyTypedMap* exporte)
{
    constexpr const char* BESCHREIBUNG = "export.block103031.beschreibung";
    if (!beschreibung)
    {
        exporte->setStringVariable(BESCHREIBUNG, getText(*fixierung, alternative ? c : d));
        exporte->setStringVariable("export.block1030.unterschriftlinie", getText(*fixierung, e));
        return;
    }
    const std::string text = getText(*fixierung, alternative ? a : b);
    const std::string dokumenttyp = getText(*exporte, variable::DOKUMENTTYP);
    if (dokumenttyp != "FZD" && dokumenttyp != "FZDoMStB" && dokumenttyp != "KEeU")
        return exporte->setStringVariable(BESCHREIBUNG, text);

    // Sentence by sentence
    std::size_t anfang = 0;
    for (int i = 1; anfang != std::string::npos; ++i)
    {
        const std::size_t ende = text.find(". ", anfang);
        const bool istLetzter = ende == std::string::npos;
        exporte->setStringVariable(std::string(BESCHREIBUNG) + "." + std::to_string(i),
                                   text.substr(anfang, istLetzter ? ende : ende + 1 - anfang));
        anfang = istLetzter ? ende : ende + 2;
    }
    exporte->setStringVariable(BESCHREIBUNG, "-");
}

void BaseFixation2::exportAusgabedatei(const IProcessingOptions* options, const std::string& davor,
                                       const std::string& danach, SimplyTypedMap* exporte)
{
    exporte->setStringVariable("waboprint.output.filename", davor + options->getSteuerfall().getName() + danach +
                                                                (options->istVorschau() ? "_Preview" : "") + ".pdf");
}

} // namespace wabo::print2::businesslogic
