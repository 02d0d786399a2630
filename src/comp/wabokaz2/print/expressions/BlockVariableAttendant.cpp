#include "comp/wabokaz2/print/expressions/BlockVariableAttendant.h"

#include "comp/wabokaz2/data/KAZIdentifier.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "host/IPrintDaten.h"
#include "util/Regex.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <optional>

namespace wabo::print2
{

using kaz2::KAZIdentifier;
using kaz2::log;
using namespace plugin2::iface;

namespace
{

/// The first group is the name of a value, the second that of an index.
const util::Regex& getVariablenmuster()
{
    static const util::Regex muster("\\$([^{.\\$]+)\\.Wert\\$|\\$#([^{.\\$]+)\\$", true);
    return muster;
}

/// The index at a level of the field that is being printed; 1 for a level that it lacks.
int getFeldindex(const FormatStateVariables& variablen, std::size_t ebene)
{
    int index = 1;
    variablen.getIntVariable(variable::FELD_INDEX + std::to_string(ebene), index);
    return index;
}

std::optional<std::string> ohneWert(const std::string& name)
{
    log(LOG_FEHLER, "Kein Wert für Variablenersetzung im Blocktext vorhanden! (" + name + ")");
    return std::nullopt;
}

/// For data kinds whose fields have no paths as names.
std::string getVariablenwert(const IPrintDaten& daten, const std::string& name, int vordruck, int untersachbereich)
{
    std::string pfad;
    if (!daten.getFeldPfad(name, pfad))
        return ohneWert(name).value_or("");
    const KAZIdentifier feld(pfad, {vordruck, 1}, untersachbereich);
    return daten.getWert(&feld);
}

/// What replaces a value variable. The last argument gets what is added to the end of the heading.
std::optional<std::string> getWert(const FormatContext& kontext, const FormatStateVariables& variablen,
                                   const IPrintDaten& daten, const std::string& name, std::string& anhang)
{
    if (!daten.istQ77DV())
        return getVariablenwert(daten, name, util::toInt(getText(kontext, variable::VORDRUCKNR)),
                                util::toInt(getText(kontext, variable::UNTERSACHBEREICH)));
    std::string pfad = name;
    if (!name.starts_with('/'))
    {
        std::string gruppe;
        if (!kontext.getStringVariable(variable::KONTEXT, gruppe))
            log(LOG_FEHLER, "Kein Kontext für Variablenersetzung im Blocktext vorhanden! (" + name + ")");
        pfad = gruppe + "/" + name;
    }
    std::vector<std::int32_t> indices;
    for (std::size_t ebene = 0; ebene + 1 < util::countOccurrences(pfad, '/'); ++ebene)
        indices.push_back(getFeldindex(variablen, ebene));
    indices.push_back(1);
    const KAZIdentifier feld(pfad, std::move(indices));
    const std::string text = daten.getOberflaechenwert(pfad, daten.getWert(&feld));
    if (text.empty())
        return ohneWert(pfad);
    if (name == "Beteiligter")
    {
        const KAZIdentifier beteiligter("/_Beteiligter_/" + text, {1, 1});
        if (const std::string wer = daten.getWert(&beteiligter); !wer.empty())
            anhang += " (" + wer + ")";
    }
    return text;
}

/// What replaces an index variable.
std::optional<std::string> getEintragsnummer(const FormatStateVariables& variablen, const IPrintDaten& daten,
                                             const std::string& name)
{
    if (!daten.istQ77DV())
    {
        log(LOG_FEHLER, "Keine Ersetzung von Indexvariablen bei dieser Datenart!");
        return std::nullopt;
    }
    if (!getText(variablen, variable::FELD_KENNUNG).starts_with(name))
    {
        log(LOG_FEHLER, "Indexkontext im Feld passt nicht zum Blockkontext (" + name + ")");
        return std::nullopt;
    }
    return std::to_string(getFeldindex(variablen, util::countOccurrences(name, '/') - 1));
}

/// Goes through the heading once, so that nothing is looked for in what the data say. After a variable without a value
/// all others of its kind stay as they are.
void vervollstaendige(FormatContext& kontext, const FormatStateVariables& variablen, const IPrintDaten& daten)
{
    const std::string vorlage = getText(kontext, variable::BLOCK_TEXT);
    util::RegexMatcher fund(getVariablenmuster(), vorlage);
    std::string text;
    std::string anhang;
    bool fehltWert = false;
    bool fehltIndex = false;
    while (fund.findNext())
    {
        text += fund.prefix();
        const std::string wert = fund.group(1);
        bool& fehlt = wert.empty() ? fehltIndex : fehltWert;
        std::optional<std::string> ersatz;
        if (!fehlt)
            ersatz = wert.empty() ? getEintragsnummer(variablen, daten, fund.group(2))
                                  : getWert(kontext, variablen, daten, wert, anhang);
        fehlt = !ersatz;
        text += ersatz.value_or(fund.group(0));
    }
    kontext.setStringVariable(variable::BLOCK_TEXT, text + fund.suffix() + anhang);
}

} // namespace

void BlockVariableAttendant::registerFormatContext(const BaseIntrusivePtr<FormatContext>& kontext)
{
    const std::string text = getText(*kontext, variable::BLOCK_TEXT);
    // Few headings have a variable, and a search by the pattern takes its time.
    if (text.find('$') != std::string::npos && util::RegexMatcher(getVariablenmuster(), text).findFirst())
        m_offene.push_back(kontext);
}

void BlockVariableAttendant::processDataField(FormatState& state, DataField&)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!state.getVariables(variablen, SCOPE_CONTEXT))
        return log(LOG_FEHLER, "Kein lokaler Gueltigkeitsbereich fuer Variablen verfuegbar - Abbruch");
    while (!m_offene.empty())
    {
        const BaseIntrusivePtr<FormatContext> kontext = std::move(m_offene.back());
        m_offene.pop_back();
        const auto service = findDataSetService(state);
        const IPrintDaten* daten = service ? service->getPrintDaten() : nullptr;
        if (!daten)
            return log(LOG_FEHLER, "Es kann kein Steuerfallobjekt im BasicIteratorAttendant ermittelt werden.");
        vervollstaendige(*kontext, *variablen, *daten);
    }
}

} // namespace wabo::print2
