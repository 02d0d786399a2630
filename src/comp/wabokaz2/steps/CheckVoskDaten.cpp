#include "comp/wabokaz2/steps/CheckVoskDaten.h"

#include "comp/wabokaz2/log.h"
#include "util/conversions.h"
#include "util/result_codes.h"
#include "util/strings.h"
#include "util/utf8str.h"

#include <algorithm>
#include <set>
#include <string_view>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

constexpr const char* OHNE_REFERENZ_ID = "KEINE_VOSK_NUTZDATEN_FELDER";

template <class Entity>
bool hatAnnotation(const Entity& entity, const char* annotation)
{
    return !entity.getWertParams(Entity::KEY_Annotation, {std::string(annotation)}).empty();
}

/// What is wrong with a UUID of version 4; the empty text for nothing.
const char* findUuidFehler(const std::string& id)
{
    if (id.size() != 36)
        return "Falsche Laenge";
    if (id[8] != '-' || id[13] != '-' || id[18] != '-' || id[23] != '-')
        return "Bindestriche \"-\" nicht richtig gesetzt";
    if (id[14] != '4')
        return "Falsche UUID-Version";
    if (id.find_first_not_of("0123456789abcdefABCDEF-") != std::string::npos || util::countOccurrences(id, '-') > 4)
        return "Unerlaubte Zeichen";
    return std::string_view("89abAB").find(id[19]) == std::string_view::npos ? "Falsche Variant-Bits" : "";
}

} // namespace

int CheckVoskDaten::process(IProcessingOptions& options, KAZDaten& block, const StepContext&, IProcessingResult&)
{
    const KAZVoskDaten& daten = block.getVoskDaten();
    if (daten.isEmpty())
        return WABO_OK;
    if (!m_erlaubt || (m_nurFuerTestmerker && !isInList(options.getHerstellerInfo().getTestmerker(), m_testmerker)))
        return fail(WABO_IO_READER_VOSK_FEHLER,
                    "Fuer diese Kombination von Datenart und Testmerker duerfen keine VOSK-bezogenen Angaben gemacht "
                    "werden");
    if (!hatAnnotation(m_meta, "VOSK_DV"))
        return fail(WABO_IO_READER_VOSK_FEHLER,
                    "Fuer diese Datenart duerfen keine VOSK-bezogenen Angaben gemacht werden");

    const std::string ticket = "\"" + block.getNutzdatenTicket() + "\"";
    if (daten.getVoskId().empty())
        return fail(WABO_IO_READER_KEINE_VOSKID,
                    "VoskDaten: Nutzdatenblock " + ticket + " enthaelt VOSK-bezogene Angaben, aber keine VoskId",
                    LOG_ABLAUF);
    if (!isVoskId(daten.getVoskId()))
        return fail(WABO_IO_READER_VOSKID_UNGUELTIG,
                    "VoskDaten: Ungueltig formatierte VoskId in Nutzdatenblock " + ticket, LOG_ABLAUF);

    const std::string verifikationsId = daten.getVerifikationsId();
    if (verifikationsId.size() > 250)
        return fail(WABO_IO_READER_VOSK_VERIFIKATIONSID_UNGUELTIG,
                    "VoskDaten: VerifikationsId in Nutzdatenblock " + ticket + " enthaelt zu viele Zeichen",
                    LOG_ABLAUF);
    if (std::any_of(verifikationsId.begin(), verifikationsId.end(), [](char c) { return c < 0x21 || c > 0x7E; }))
        return fail(WABO_IO_READER_VOSK_VERIFIKATIONSID_UNGUELTIG,
                    "VoskDaten: VerifikationsId in Nutzdatenblock " + ticket + " enthaelt unerlaubte Zeichen",
                    LOG_ABLAUF);
    return checkReferenzIds(block);
}

int CheckVoskDaten::checkReferenzIds(KAZDaten& block) const
{
    const std::string ticket = "\"" + block.getNutzdatenTicket() + "\"";
    std::set<std::string> gesehen;
    for (const auto& [feld, id] : block.getVoskDaten().getReferenzIds())
    {
        const std::string pfad = "\"" + toFeldPfad(feld) + "\"";
        if (std::string fehler; !isUuid(id, fehler))
            return fail(WABO_IO_READER_VOSK_REFERENZID_UNGUELTIG,
                        "VoskDaten: Nutzdatenblock " + ticket + ", ReferenzID von Feld " + pfad +
                            " ist nicht im UUID-Format: " + fehler,
                        LOG_ABLAUF);
        if (block.getWert(feld).empty())
            return fail(WABO_IO_READER_VOSK_REFERENZID_UNGUELTIG,
                        "VoskDaten: Nutzdatenblock " + ticket + ", fuer das Feld " + pfad +
                            " wurde eine ReferenzId aber kein Wert angegeben.",
                        LOG_ABLAUF);

        const std::string vordruck = getErsterNamensteil(feld);
        if (vordruck.empty())
            return fail(WABO_GLOBAL_INTERNER_FEHLER, "Name des Vordrucks konnte nicht bestimmt werden");
        const auto* container = m_meta.findContainer("/" + vordruck);
        if (!container)
            return fail(WABO_GLOBAL_INTERNER_FEHLER, "Kann nicht auf Metacontainer zugreifen");
        const auto* metaFeld = m_meta.findFeld(feld.getName());
        if (hatAnnotation(*container, OHNE_REFERENZ_ID) || (metaFeld && hatAnnotation(*metaFeld, OHNE_REFERENZ_ID)))
            return fail(WABO_IO_READER_VOSK_REFERENZID_NICHT_ERLAUBT,
                        "VoskDaten: Fuer das Feld \"" + feld.getName() + "\" darf keine ReferenzId angegeben werden.",
                        LOG_ABLAUF);
        if (!metaFeld)
            return fail(WABO_GLOBAL_INTERNER_FEHLER, "Kann nicht auf Metafeld zugreifen");
        if (!gesehen.insert(util::utf8str::toLower(id)).second)
            return fail(WABO_IO_READER_VOSK_REFERENZIDS_NICHT_EINDEUTIG,
                        "VoskDaten: Der Nutzdatenblock " + ticket + " enthaelt mehrfach vorkommende ReferenzIDs",
                        LOG_ABLAUF);
    }
    return WABO_OK;
}

bool CheckVoskDaten::isVoskId(const std::string& id)
{
    // The l is left out since it looks like 1.
    constexpr std::string_view ALPHABET = "0123456789abcdefghijkmnopqrstuvwxyz";
    if (id.size() != 32 || !id.starts_with("rc"))
        return false;
    const int tag = util::toIntOrDefault(id.substr(2, 3), 0);
    if (tag < 1 || tag > 366)
        return false;
    std::size_t summe = 0;
    for (std::size_t i = 0; i + 1 < id.size(); ++i)
    {
        const std::size_t wert = ALPHABET.find(id[i]);
        if (wert == std::string_view::npos)
            return false;
        summe += (i % 2 == 0 ? 4 : 9) * wert;
    }
    return id.back() == ALPHABET[summe % ALPHABET.size()];
}

bool CheckVoskDaten::isUuid(const std::string& id, std::string& fehler)
{
    fehler = findUuidFehler(id);
    return fehler.empty();
}

bool CheckVoskDaten::isInList(const std::string& testmerker, const std::string& liste)
{
    if (testmerker.empty())
        return false;
    if (liste.empty())
        return true;
    const std::vector<std::string> teile = util::split(liste, "|");
    return std::find(teile.begin(), teile.end(), testmerker) != teile.end();
}

} // namespace wabo::kaz2
