#include "comp/wabokaz2/print/expressions/BasicIteratorAttendant.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/formatter/Formatter.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/print/output_names.h"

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

constexpr const char* OHNE_LOKALE = "Kein lokaler Gueltigkeitsbereich fuer Variablen verfuegbar - Abbruch";
constexpr const char* OHNE_SPEICHER =
    "Kann auf den Variablenspeicher mit Gueltigkeitsbereich 2 nicht zugreifen - wird ignoriert!";

/// A field's lines are put together only for a log that wants them.
template <class Text>
void logAblauf(const Text& text)
{
    if (const ILogService* logger = kaz2::getLogger(); logger && logger->isEnabled(LOG_ABLAUF))
        log(LOG_ABLAUF, text());
}

/// The variables of the context at hand; null, and a line in the log, when there are none.
BaseIntrusivePtr<FormatStateVariables> getVariablen(const FormatState& state, const char* beiFehler = OHNE_SPEICHER)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!state.getVariables(variablen, SCOPE_CONTEXT))
        log(LOG_FEHLER, beiFehler);
    return variablen;
}

/// The first field of a block stands a little apart.
void setAbstand(const FormatState& state, FormatStateVariables& variablen)
{
    int istVerlangt = 0;
    if (!variablen.getIntVariable(SETZE_ABSTAND, istVerlangt) || istVerlangt != 1)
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

} // namespace

void BasicIteratorAttendant::beginVordruck(FormatState& state, const FormatTemplateInstanceAbstract& vordruck,
                                           int nummer)
{
    if (const auto variablen = getVariablen(state))
    {
        variablen->setStringVariable(variable::VORDRUCKNR, std::to_string(nummer));
        variablen->setStringVariable("vordruck.name", vordruck.getTemplate());
    }
}

void BasicIteratorAttendant::beginBlock(FormatState& state)
{
    if (const auto variablen = getVariablen(state, OHNE_LOKALE))
        variablen->setIntVariable(SETZE_ABSTAND, 1);
}

void BasicIteratorAttendant::beginUntersachbereich(FormatState& state, int nummer)
{
    if (const auto variablen = getVariablen(state))
        variablen->setStringVariable(variable::UNTERSACHBEREICH, std::to_string(nummer));
}

void BasicIteratorAttendant::beginMziBereich(FormatState& state, int nummer)
{
    if (const auto variablen = getVariablen(state))
    {
        variablen->setStringVariable("mzibereich.aktuellerMZI", std::to_string(nummer));
        variablen->setIntVariable(SETZE_ABSTAND, 1);
    }
}

void BasicIteratorAttendant::processDataField(FormatState& state, DataField& feld)
{
    const auto variablen = getVariablen(state, OHNE_LOKALE);
    if (!variablen)
        return;
    logAblauf([&] {
        return "Befuellung des Contexts mit Context-ID=" + std::to_string(variablen->getContextId()) +
               "mit Werten aus Feld mit Kennung = " + feld.getFeldkennung();
    });
    const auto set = [&](const std::string& name, const std::string& wert) {
        variablen->setStringVariable(name, wert);
        logAblauf([&] { return "\t" + name + "\t:\t" + wert; });
    };

    setAbstand(state, *variablen);
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_SBKEY(), "99");
    if (feld.hasSachbereich())
        set(getPrintOutput_VAR_FIELD_SB(), feld.getSachbereich());
    else
        logAblauf([&] { return "Kein Sachbereich fuer Feld mit ID=" + feld.getFeldkennung() + " gesetzt"; });
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_VOSKMARKIERUNG(), getMarkierung(feld, *variablen));

    std::string wert;
    std::string kennzahlwert;
    formatWert(state, &feld, wert, kennzahlwert);
    variablen->setStringVariable(getPrintOutput_VAR_FIELD_VALUE(), wert);
    if (feld.hasKennzahl())
    {
        set(getPrintOutput_VAR_FIELD_KZ(), feld.getKennzahl());
        variablen->setStringVariable(getPrintOutput_VAR_FIELD_KZVALUE(), kennzahlwert);
    }
    else
        logAblauf([&] { return "Keine Kennzahl fuer Feld mit ID=" + feld.getFeldkennung() + " gesetzt"; });
}

BaseIntrusivePtr<DataSetServiceWAbODataImpl> BasicIteratorAttendant::getDataSetService(const FormatState& state)
{
    auto service = findDataSetService(state);
    if (!service)
        log(LOG_FEHLER, "Kann Service " + DataSetServiceWAbODataImpl::getDataSetServiceName() +
                            " zum Zugriff auf WAbOData nicht auffinden - wird ignoriert");
    return service;
}

void BasicIteratorAttendant::formatWert(FormatState& state, const BaseIntrusivePtr<DataField>& feld, std::string& wert,
                                        std::string& kennzahlwert)
{
    using namespace businesslogic::formatter;
    std::string veranlagungszeitraum;
    if (const auto variablen = getVariablen(state))
        variablen->getStringVariable(variable::VERANLAGUNGSZEITRAUM, veranlagungszeitraum);
    const auto service = getDataSetService(state);
    if (!service)
        log(LOG_FEHLER, "DataSetService nicht gefunden - wird ignoriert");
    wert =
        getFormatterRegistry()
            .getFormatter(feld->getFeldformat())
            .format({*feld, state, veranlagungszeitraum, service ? service->getPrintDaten() : nullptr}, &kennzahlwert);
}

} // namespace wabo::print2
