#include "comp/wabokaz2/print/expressions/BasicIteratorAttendant.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/formatter/Formatter.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/print/PrintUtil.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <algorithm>

namespace wabo::print2
{

using kaz2::log;
using namespace plugin2::iface;

namespace
{

constexpr const char* SETZE_ABSTAND = "setzeAbstandVorErstemFeld";
constexpr const char* ABSTAND = "layout.pdf.zeilenabstand.erstesFeldImBlock";
constexpr const char* STANDARDABSTAND = "5";
constexpr const char* MARKIERUNG = "k_vosk_markierung";
constexpr const char* SCHLUESSEL_UNBEKANNT = "Schlüssel unbekannt";

struct Rechtsform
{
    int schluessel;
    const char* text;
};
constexpr Rechtsform RECHTSFORMEN[] = {
#include "comp/wabokaz2/print/expressions/legal_forms.inc"
};

struct Religion
{
    const char* schluessel;
    int abJahr;
    const char* bis2011;
    const char* ab2012;
};
constexpr Religion RELIGIONEN[] = {
#include "comp/wabokaz2/print/expressions/religions.inc"
};
constexpr const char* SONSTIGE = "10"; // A field of its own names it.

/// A field's lines are put together only for a log that wants them.
template <class Text>
void logAblauf(const Text& text)
{
    if (const ILogService* logger = kaz2::getLogger(); logger && logger->isEnabled(LOG_ABLAUF))
        log(LOG_ABLAUF, text());
}

BaseIntrusivePtr<FormatStateVariables> getLokale(const FormatState& state)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!state.getVariables(variablen, SCOPE_CONTEXT))
        log(LOG_FEHLER, "Kein lokaler Gueltigkeitsbereich fuer Variablen verfuegbar - Abbruch");
    return variablen;
}

BaseIntrusivePtr<FormatStateVariables> getVariablenspeicher(const FormatState& state)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!state.getVariables(variablen, SCOPE_CONTEXT))
        log(LOG_FEHLER, "Kann auf den Variablenspeicher mit Gueltigkeitsbereich " + std::to_string(SCOPE_CONTEXT) +
                            " nicht zugreifen - wird ignoriert!");
    return variablen;
}

BaseIntrusivePtr<DataSetServiceWAbODataImpl> getDataSetService(const FormatState& state)
{
    const std::string name = DataSetServiceWAbODataImpl::getDataSetServiceName();
    auto service = boost::dynamic_pointer_cast<DataSetServiceWAbODataImpl>(state.getService(name));
    if (!service)
        log(LOG_FEHLER, "Kann Service " + name + " zum Zugriff auf WAbOData nicht auffinden - wird ignoriert");
    return service;
}

/// The first field of a block stands a little apart.
void setzeAbstand(const FormatState& state, FormatStateVariables& variablen)
{
    int setze = 0;
    if (!variablen.getIntVariable(SETZE_ABSTAND, setze) || setze != 1)
        return;
    std::string abstand = STANDARDABSTAND;
    if (!variablen.getStringVariable(ABSTAND, abstand))
        log(LOG_ABLAUF, std::string("Abstandswert nicht als Variable '") + ABSTAND +
                            "' in der Seitenbeschreibung definiert - ignoriere und benutze Default: " + abstand);
    variablen.setStringVariable("haru.platzDavor", abstand);
    if (const auto block = state.getScopeVariables(SCOPE_CONTEXT))
        block->setIntVariable(SETZE_ABSTAND, 0);
}

std::string getMarkierung(const DataField& feld, const FormatStateVariables& variablen)
{
    std::string markierung;
    if (feld.hasVoskMarkierung() && !variablen.getStringVariable(MARKIERUNG, markierung))
        log(LOG_FEHLER, std::string("Keine Definition fuer \"") + MARKIERUNG + "\" gefunden");
    return markierung;
}

/// The field that holds a religion without a key of its own; empty for none.
std::string getFreieReligion(const std::string& kennung)
{
    const std::string feld = kennung.substr(kennung.rfind('/') + 1);
    const int nummer = feld.size() == 7 && util::isNumeric(feld) ? util::toIntOrDefault(feld, 0) : 0;
    const int ehemann = nummer - 100400;
    const int ehefrau = nummer - 101000;
    const auto hatFeld = [](int i) { return i == 2 || (i >= 10 && i <= 21); };
    return hatFeld(ehemann) || hatFeld(ehefrau) ? "0" + std::to_string(nummer + 20) : "";
}

} // namespace

void BasicIteratorAttendant::beginVordruck(FormatState& state, const FormatTemplateInstanceAbstract& vordruck,
                                           int nummer)
{
    if (const auto variablen = getVariablenspeicher(state))
    {
        variablen->setStringVariable(variable::VORDRUCKNR, std::to_string(nummer));
        variablen->setStringVariable("vordruck.name", vordruck.getTemplate());
    }
}

void BasicIteratorAttendant::beginBlock(FormatState& state)
{
    if (const auto variablen = getLokale(state))
        variablen->setIntVariable(SETZE_ABSTAND, 1);
}

void BasicIteratorAttendant::beginUntersachbereich(FormatState& state, int nummer)
{
    if (const auto variablen = getVariablenspeicher(state))
        variablen->setStringVariable(variable::UNTERSACHBEREICH, std::to_string(nummer));
}

void BasicIteratorAttendant::beginMziBereich(FormatState& state, int nummer)
{
    if (const auto variablen = getVariablenspeicher(state))
    {
        variablen->setStringVariable("mzibereich.aktuellerMZI", std::to_string(nummer));
        variablen->setIntVariable(SETZE_ABSTAND, 1);
    }
}

void BasicIteratorAttendant::processDataField(FormatState& state, DataField& feld)
{
    const auto variablen = getLokale(state);
    if (!variablen)
        return;
    logAblauf([&] {
        return "Befuellung des Contexts mit Context-ID=" + std::to_string(variablen->getContextId()) +
               "mit Werten aus Feld mit Kennung = " + feld.getFeldkennung();
    });
    const auto setze = [&](const std::string& name, const std::string& wert) {
        variablen->setStringVariable(name, wert);
        logAblauf([&] { return "\t" + name + "\t:\t" + wert; });
    };

    setzeAbstand(state, *variablen);
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_SBKEY(), "99");
    if (feld.hasSachbereich())
        setze(getPrintOutput_VAR_FIELD_SB(), feld.getSachbereich());
    else
        logAblauf([&] { return "Kein Sachbereich fuer Feld mit ID=" + feld.getFeldkennung() + " gesetzt"; });
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_VOSKMARKIERUNG(), getMarkierung(feld, *variablen));

    std::string wert;
    std::string kennzahlwert;
    formatWert(state, &feld, wert, kennzahlwert);
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_VALUE(), wert);
    if (feld.hasKennzahl())
    {
        setze(getPrintOutput_VAR_FIELD_KZ(), feld.getKennzahl());
        variablen->setStringVariable(getPrintOutput_VAR_FIELD_KZVALUE(), kennzahlwert);
    }
    else
        logAblauf([&] { return "Keine Kennzahl fuer Feld mit ID=" + feld.getFeldkennung() + " gesetzt"; });
}

void BasicIteratorAttendant::formatWert(FormatState& state, const BaseIntrusivePtr<DataField>& feld, std::string& wert,
                                        std::string& kennzahlwert)
{
    using namespace businesslogic::formatter;
    std::string veranlagungszeitraum;
    if (const auto variablen = getVariablenspeicher(state))
        variablen->getStringVariable(variable::VERANLAGUNGSZEITRAUM, veranlagungszeitraum);
    const auto service = getDataSetService(state);
    if (!service)
        log(LOG_FEHLER, "DataSetService nicht gefunden - wird ignoriert");
    wert =
        getFormatterRegistry()
            .getFormatter(feld->getFeldformat())
            .format({*feld, state, veranlagungszeitraum, service ? service->getPrintDaten() : nullptr}, &kennzahlwert);
}

void BasicIteratorAttendant::getRechtsformText(std::string& text, const BaseIntrusivePtr<DataField>& feld)
{
    const std::string wert = feld->getValue();
    const int schluessel = util::isNumeric(wert) ? util::toIntOrDefault(wert, 0) : 0;
    const auto* rechtsform = std::find_if(std::begin(RECHTSFORMEN), std::end(RECHTSFORMEN),
                                          [=](const Rechtsform& r) { return r.schluessel == schluessel; });
    text = rechtsform == std::end(RECHTSFORMEN) ? SCHLUESSEL_UNBEKANNT : rechtsform->text;
}

void BasicIteratorAttendant::getReligionText(std::string& text, FormatState& state,
                                             const BaseIntrusivePtr<DataField>& feld, int jahr)
{
    text.clear();
    const auto service = getDataSetService(state);
    if (!service)
        return;
    log(LOG_ABLAUF, "Veranlagerungszeitraum fuer Religion: " + std::to_string(jahr));
    log(LOG_ABLAUF, "Religionskey wird ersetzt");

    const std::string schluessel = feld->getValue();
    const auto* religion = std::find_if(std::begin(RELIGIONEN), std::end(RELIGIONEN),
                                        [&](const Religion& r) { return r.schluessel == schluessel; });
    const char* name = religion == std::end(RELIGIONEN) || jahr < religion->abJahr ? nullptr
                       : jahr < 2012                                               ? religion->bis2011
                                                                                   : religion->ab2012;
    text = name ? name : SCHLUESSEL_UNBEKANNT;
    if (schluessel != SONSTIGE)
        return;
    log(LOG_ABLAUF, "freieReligionField gelesen.");
    BaseIntrusivePtr<DataField> freie;
    if (service->getDataField(getFreieReligion(feld->getFeldkennung()), freie))
        text = freie->getValue();
}

} // namespace wabo::print2
