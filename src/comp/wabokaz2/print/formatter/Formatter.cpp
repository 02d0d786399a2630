#include "comp/wabokaz2/print/formatter/Formatter.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/IDefdatenProvider.h"
#include "util/punycode.h"
#include "util/strings.h"
#include "util/utf8str.h"

namespace wabo::print2::businesslogic::formatter
{

using kaz2::log;
using util::replaceAll;
using util::utf8str::keepDigits;
using namespace plugin2::iface;

namespace
{

void set(std::string* kennzahlwert, const std::string& wert)
{
    if (kennzahlwert)
        *kennzahlwert = wert;
}

std::string getVariable(const FieldContext& kontext, FormatScope scope, const char* name)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    return kontext.state.getVariables(variablen, scope) ? getText(*variablen, name) : "";
}

/// The Druckvorlage's text for a value, with the value in place of "${wert}"; the value itself when there is no text.
std::string insertWert(const std::string& text, const std::string& wert)
{
    return text.empty() ? wert : replaceAll(text, "${wert}", wert);
}

/// "1234" becomes "12,34", and "4" becomes "0,04".
std::string mitZweiStellen(const std::string& zahl)
{
    if (zahl.size() > 2 && zahl.find(',') != std::string::npos)
        return zahl;
    const std::string ziffern = std::string(zahl.size() < 3 ? 3 - zahl.size() : 0, '0') + zahl;
    return ziffern.substr(0, ziffern.size() - 2) + "," + ziffern.substr(ziffern.size() - 2);
}

} // namespace

std::string DefaultFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    set(kennzahlwert, wert);
    return wert;
}

std::string ZahlFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    std::string text = kontext.feld.getValue();
    const std::string zahlformat = kontext.feld.getZahlformat();
    if (zahlformat == "JJJJ")
        return text;
    if (zahlformat == "ha/a/m")
    {
        text.insert(0, text.size() < 5 ? 5 - text.size() : 0, '0');
        text.insert(text.size() - 4, "/").insert(text.size() - 2, "/");
    }
    else if (!kontext.feld.getFeldkennung().ends_with("/HausNr"))
    {
        text = replaceAll(text, ".", ",");
        if (kontext.feld.getAnzahlNachkommastellen() == 2)
            text = mitZweiStellen(text);
        text = util::addThousandsSeparators(text);
    }
    set(kennzahlwert, text);
    return text;
}

std::string DatumFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    const std::string format = kontext.feld.getDatumsformat();
    set(kennzahlwert, format == "TTMM" || format == "JJJJMMTT" ? "" : keepDigits(wert));
    if (format == "MM")
    {
        const std::string text = wert + "." + kontext.veranlagungszeitraum;
        set(kennzahlwert, text);
        return text;
    }
    if (format == "TT.MM.")
        return wert + kontext.veranlagungszeitraum;
    if (format == "TTMM")
        return wert.substr(0, 2) + "." + wert.substr(2, 2) + ".";
    if (format == "JJJJMMTT")
        return wert.substr(6, 2) + "." + wert.substr(4, 2) + "." + wert.substr(0, 4);
    return wert;
}

std::string DatumBereichFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    const std::string kennung = kontext.feld.getFeldkennung();
    const std::string ziffern = keepDigits(wert);
    set(kennzahlwert, ziffern);
    const bool istImJahr =
        kennung.ends_with("/0500703") || kennung.ends_with("/0501903") || kennung.ends_with("/0503903");
    if (!kennzahlwert || !istImJahr || wert.size() != 21)
        return wert;

    // Only what lies in the assessment year counts.
    const std::string& jahr = kontext.veranlagungszeitraum;
    const std::string vonJahr = ziffern.substr(4, 4);
    const std::string bisJahr = ziffern.substr(12, 4);
    if ((vonJahr < jahr && bisJahr < jahr) || (vonJahr > jahr && bisJahr > jahr))
        *kennzahlwert = "keinWert";
    else
        *kennzahlwert =
            (vonJahr < jahr ? "0101" : ziffern.substr(0, 4)) + (bisJahr > jahr ? "3112" : ziffern.substr(8, 4));
    return wert;
}

std::string JaFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    set(kennzahlwert, insertWert(getVariable(kontext, SCOPE_GLOBAL, "k_true_kennzahltext"), wert));
    return insertWert(getVariable(kontext, SCOPE_GLOBAL, "k_true_drucktext"), wert);
}

std::string JaNeinFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    const bool istJa = wert == getVariable(kontext, SCOPE_CONTEXT, "jaWert");
    set(kennzahlwert,
        insertWert(getVariable(kontext, SCOPE_GLOBAL, istJa ? "k_true_kennzahltext" : "k_false_kennzahltext"), wert));
    if (wert == "true" || wert == "false")
        return istJa ? "Ja" : "Nein";
    return insertWert(getVariable(kontext, SCOPE_GLOBAL, istJa ? "k_true_drucktext" : "k_false_drucktext"), wert);
}

std::string VordefiniertFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    const std::string typ = kontext.feld.getVordefinierterTyp();
    const std::string kennung = kontext.feld.getFeldkennung();
    if (typ.empty())
    {
        log(LOG_FEHLER, "Illegales Feldformat für VordefiniertFormatter: " + kennung);
        return wert;
    }
    set(kennzahlwert, typ == "DATUM_MMJJ" || typ == "DATUM_TTMMJJ" ? keepDigits(wert) : wert);

    const IDefdatenProvider* defdaten = kontext.printDaten ? kontext.printDaten->getDruckKontext() : nullptr;
    std::string text;
    if (typ == "Steuernummer" && defdaten && defdaten->convertSteuernummer(wert, text) == 0)
        return text;
    if (typ == "EinheitswertAktenzeichen")
    {
        if (defdaten && defdaten->convertToBescheidEWAz(wert, text) == 0)
            return text;
        log(LOG_FEHLER, "VordefiniertFormatter: convertToBescheidEWAz fehlgeschlagen bei Feld " + kennung);
    }
    if (typ == "EMail")
    {
        if (!util::utf8str::fromPunycode(wert, text))
            log(LOG_FEHLER, "VordefiniertFormatter: Dekodierung von E-Mail-Addresse \"" + wert + "\" in Feld " +
                                kennung + " fehlgeschlagen.");
        else if (util::utf8str::isZulaessig(text, true))
            return text;
        else
            log(LOG_HINWEIS, "VordefiniertFormatter: Die E-Mail-Addresse \"" + wert + "\" in Feld " + kennung +
                                 " wird nicht dekodiert gedruckt, weil die dekodierte Zeichenfolge Zeichen ausserhalb "
                                 "von VDM-ZulZeich beinhaltet.");
    }
    return wert;
}

std::string EnumerationFormatter::format(const FieldContext& kontext, std::string* kennzahlwert) const
{
    const std::string wert = kontext.feld.getValue();
    set(kennzahlwert, wert);
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!kontext.printDaten || !kontext.state.getVariables(variablen, SCOPE_CONTEXT) ||
        !variablen->hasVariable("oberflaechenwertDrucken"))
        return wert;
    return kontext.printDaten->getOberflaechenwert(kontext.feld.getFeldkennung(), wert);
}

FormatterRegistry::FormatterRegistry() : m_default(new StringFormatter)
{
    m_formatter = {
        {"String", m_default},
        {"Zahl", new ZahlFormatter},
        {"Datum", new DatumFormatter},
        {"DatumBereich", new DatumBereichFormatter},
        {"GeldBetragMitCent", new GeldMitCentFormatter},
        {"GeldBetragOhneCent", new GeldOhneCentFormatter},
        {"Ja", new JaFormatter},
        {"JaNein", new JaNeinFormatter},
        {"Bundessteuernummer", m_default},
        {"WirtschaftsIdentifikationsnummer", m_default},
    };
    const BaseIntrusivePtr<const Formatter> vordefiniert(new VordefiniertFormatter);
    for (const char* format :
         {"EMail", "IDNr", "EinheitswertAktenzeichen", "IBAN", "BIC", "Steuernummer", "Bundesfinanzamtsnummer",
          "Länderkürzel", "Laenderkuerzel", "UStIdNr", "DATUM_MMJJ", "DATUM_TTMMJJ"})
        m_formatter[format] = vordefiniert;
    const BaseIntrusivePtr<const Formatter> enumeration(new EnumerationFormatter);
    for (const char* format : {"Enumeration", "NichtAbgeschlosseneEnumeration"})
        m_formatter[format] = enumeration;
}

const Formatter& FormatterRegistry::getFormatter(const std::string& feldformat) const
{
    const auto formatter = m_formatter.find(feldformat);
    if (formatter != m_formatter.end())
        return *formatter->second;
    log(LOG_FEHLER, "Unbekanntes Feldformat: " + feldformat + ". Es wird das Feldformat 'String' verwendet.");
    return *m_default;
}

const FormatterRegistry& getFormatterRegistry()
{
    static const FormatterRegistry registry;
    return registry;
}

} // namespace wabo::print2::businesslogic::formatter
