#include "rules/runtime/CheckCommand.h"

#include "rules/format/FormatDefinitionString.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/pfad.h"
#include "rules/runtime/FeldWerteIteratorWrapper.h"
#include "rules/runtime/RuntimeController.h"
#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

constexpr std::size_t MAX_ZEICHEN = 99999;
constexpr const char* VORHANDEN = "X"; // stands for a content that rules don't see

std::string fillIndex(const std::string& text, const IIdentifier& id, std::size_t ebene)
{
    return replaceAll(replaceAll(text, "<groupName>", pathPrefix(id.getName(), ebene)), "<groupIndexSpecified>",
                      std::to_string(id.getIndices()[ebene]));
}

/// Whether no other entry of its list is given.
bool istEinzige(const Vorkommen& gruppe)
{
    const Wiederholgruppe& liste = *gruppe.element.gruppe;
    return liste.element != &gruppe.element ||
           std::ranges::count_if(gruppe.eintrag.getEltern()->getEintraege(liste),
                                 [](const Eintrag* eintrag) { return eintrag && eintrag->istGegeben(); }) == 1;
}

} // namespace

CheckCommand::CheckCommand(RuntimeDataContext& daten, IErgebnis& ergebnis, const ValidationLogger& logger,
                           const ValidationParameters& parameter)
    : m_daten(daten), m_ergebnis(ergebnis), m_logger(logger), m_parameter(parameter),
      m_meta(daten.getElemente().getMeta()),
      m_darstellung(m_meta.getDezimalTrenner(), parameter.darstellung, m_meta.getVZJahr()),
      m_legalChars(m_meta.getZulaessigeBereiche(), m_meta.getZulaessigeZeichen(),
                   m_meta.istLegalCharCheckDeaktiviert()),
      m_reportFormalErrors(parameter.mitFehlern()), m_trace(logger.isTraceEnabled())
{
}

void CheckCommand::runFormalCheck()
{
    if (m_logger.isDebugEnabled())
        m_logger.debug("Starte die formale Pruefung");
    const auto start = m_logger.startTimer();
    FeldWerteIteratorWrapper werte(m_logger.getLogger(), m_daten.getData().createIterator());
    for (; werte.hasNext(); werte.advance())
        checkElement(werte.current(), werte.getWert());
    for (const std::function<void()>& eintragen : m_formularinhalt)
        eintragen();
    addDefaultValues();
    reportUnknownElements();
    m_logger.logElapsed("Die formale Pruefung benoetigt ", start);
}

void CheckCommand::checkElement(const IIdentifier& id, const std::string& wert)
{
    if (!m_element || m_element->pfad != id.getName())
        m_element = m_daten.getElemente().findPfad(id.getName());
    if (m_element && m_element->istFeld())
        checkField(*m_element, id, wert);
    else if (m_element && !m_meta.istHModell())
        checkContainer(*m_element, id, wert);
    else
        m_unbekannt.try_emplace(id.getName(), id);
}

void CheckCommand::checkContainer(const Element& gruppe, const IIdentifier& id, const std::string& wert)
{
    if (checkIndices(gruppe, id) && !wert.empty())
        store(&RuntimeDataContext::storeContainer, gruppe, id);
}

void CheckCommand::checkField(const Element& feld, const IIdentifier& id, const std::string& gegeben)
{
    if (!checkIndices(feld, id) || !checkRootIndex(feld, id))
        return;
    if (m_trace)
        m_logger.trace("Field == " + m_daten.getData().getFeldPfad(id));
    if (feld.textformat && feld.textformat->istOhneInhaltspruefung())
        return storeValue(feld, id, VORHANDEN, VORHANDEN);

    if (gegeben.size() > MAX_ZEICHEN && utf8Length(gegeben) > MAX_ZEICHEN)
    {
        reportFormalErrorWithLog(id, Key::wertZuLang);
        return store(&RuntimeDataContext::markNotApplicable, feld, id);
    }
    std::string einheitlich;
    if (gegeben.find('\r') != std::string::npos)
        einheitlich = replaceAll(gegeben, "\r\n", "\n");
    const std::string& wert = einheitlich.empty() ? gegeben : einheitlich;
    const FormatErgebnis ergebnis = checkValue(feld, id, wert);
    if (ergebnis == FORMAT_UNGUELTIG)
        return store(&RuntimeDataContext::markNotApplicable, feld, id);
    if (ergebnis == FORMAT_TEST_IDNUMMER)
        ++m_testIdErrorCount;
    storeValue(feld, id, einheitlich.empty() ? gegeben : m_daten.keepText(einheitlich),
               feld.format->konvertiere(wert, m_darstellung, false, m_parameter.defdatenSteuernummer));
}

void CheckCommand::storeValue(const Element& feld, const IIdentifier& id, std::string_view anzeige,
                              const std::string& text)
{
    if (feld.maxUsb != OHNE_ROOT_INDEX)
        m_daten.getRootIndexMapping().registerUsbIndexValue(id, text);
    store(&RuntimeDataContext::storeValue, feld, id, anzeige, text);
}

/// Calls an operation of the data context. What stands in a numbered form waits for the end of the check: only then is
/// it known which forms are one.
template <class Operation, class... Texte>
void CheckCommand::store(Operation operation, const Element& element, const IIdentifier& id, const Texte&... texte)
{
    if (element.maxUsb == OHNE_ROOT_INDEX)
        return (m_daten.*operation)(element, id.getIndices(), texte..., OHNE_ROOT_INDEX);
    m_formularinhalt.push_back([=, this, &element, id = RtExternalIdentifier(id)] {
        (m_daten.*operation)(element, id.getIndices(), texte..., id.getRootIndex());
    });
}

FormatErgebnis CheckCommand::checkValue(const Element& feld, const IIdentifier& id, const std::string& wert) const
{
    const auto melde = [&](const char* key) {
        reportFormalErrorWithLog(id, key);
        return FORMAT_UNGUELTIG;
    };
    if (wert.empty())
        return melde(Key::feldLeer);
    const bool istKonvertiert = feld.istEnumeration && m_darstellung.konvertiereEnumerationen();
    if (!istKonvertiert && !m_legalChars.istErlaubt(wert))
        return melde(Key::ZeichenNichtImZeichensatz);
    if (startsWithBlank(wert))
        return melde(Key::fuehrendesBlank);
    if (endsWithBlank(wert))
        return melde(Key::nachfolgendesBlank);
    return feld.format->validiere(WertPruefKontext(wert, id, m_ergebnis, !m_reportFormalErrors, m_darstellung,
                                                   m_parameter.defdatenSteuernummer, m_logger, m_daten.getData()),
                                  m_meta);
}

/// Whether each index is one that its level can have. Says what is wrong.
bool CheckCommand::checkIndices(const Element& element, const IIdentifier& id) const
{
    const auto istMoeglich = [](std::int32_t index, std::int32_t maximum) { return index >= 1 && index <= maximum; };
    const std::vector<std::int32_t>& indices = id.getIndices();
    const std::vector<std::int32_t>& maxIndices = element.maxIndices;
    return std::equal(indices.begin(), indices.end(), maxIndices.begin(), maxIndices.end(), istMoeglich) ||
           (checkIndexCount(element, id) && checkIndicesPositive(id) && checkIndexLimits(element, id));
}

bool CheckCommand::checkIndexCount(const Element& element, const IIdentifier& id) const
{
    const std::size_t angegeben = id.getIndices().size();
    const std::size_t erwartet = element.maxIndices.size();
    if (angegeben == erwartet)
        return true;
    std::string text = replaceAll(getFehlertext(Key::falscheAnzahlIndices), "<fieldPathName>", id.getName());
    text = replaceAll(text, "<numberOfIndicesSpecified>", std::to_string(angegeben));
    reportFormalErrorWithLog(id, Key::falscheAnzahlIndices,
                             replaceAll(text, "<numberOfIndicesExpected>", std::to_string(erwartet)));
    return false;
}

bool CheckCommand::checkIndicesPositive(const IIdentifier& id) const
{
    const std::vector<std::int32_t>& indices = id.getIndices();
    for (std::size_t i = 0; i < indices.size(); ++i)
    {
        if (indices[i] >= 1)
            continue;
        const char* key = i == 0                    ? Key::zuKleineLfdNummer
                          : i + 1 == indices.size() ? Key::zuKleineZeile
                                                    : Key::zuKleineKontextnummer;
        reportFormalError(id, key, fillIndex(getFehlertext(key), id, i));
        return false;
    }
    return true;
}

bool CheckCommand::checkIndexLimits(const Element& element, const IIdentifier& id) const
{
    const std::vector<std::int32_t>& indices = id.getIndices();
    for (std::size_t i = 0; i < indices.size(); ++i)
    {
        if (indices[i] <= element.maxIndices[i])
            continue;
        const char* key = i == 0                    ? Key::zuGrosseLfdNummer
                          : i + 1 == indices.size() ? Key::zuGrosseZeile
                                                    : Key::zuGrosseKontextnummer;
        const std::string text = fillIndex(getFehlertext(key), id, i);
        reportFormalErrorWithLog(id, key, replaceAll(text, "<maxGroupIndex>", std::to_string(element.maxIndices[i])));
        return false;
    }
    return true;
}

bool CheckCommand::checkRootIndex(const Element& feld, const IIdentifier& id) const
{
    const std::int32_t root = id.getRootIndex();
    if (feld.maxUsb == OHNE_ROOT_INDEX ? root == OHNE_ROOT_INDEX : root >= 1 && root <= feld.maxUsb)
        return true;
    if (feld.maxUsb == OHNE_ROOT_INDEX)
        reportFormalErrorWithLog(id, Key::usbAngegebenBeiMaxUsbNull);
    else if (root == OHNE_ROOT_INDEX)
        reportFormalErrorWithLog(id, Key::keinUsbAngegeben);
    else if (root > feld.maxUsb)
        reportFormalErrorWithLog(id, Key::zuGrosserUsb);
    else
        reportFormalError(id, Key::zuKleinerUsb);
    return false;
}

/// A group without a key gets the standard one if it is the only entry of its list.
void CheckCommand::addDefaultValues()
{
    const Elementverzeichnis& elemente = m_daten.getElemente();
    const std::vector<const Element*>& schluesselfelder = elemente.getSchluesselfelder();
    const RuntimeController controller(m_daten, m_logger, m_parameter);
    // All are found before the first is stored: a group may lack several.
    std::vector<std::pair<const Element*, RtExternalIdentifier>> fehlende;
    for (const Element* feld : schluesselfelder)
    {
        if (!feld->standardwert)
            continue;
        const FieldReference gruppen(elemente, feld->eltern->pfad, elemente.getWurzel());
        for (const Vorkommen& gruppe : controller.getVorkommen(m_daten.getWurzel(), {&gruppen, 1}))
        {
            const auto istSchluessel = [&](const Element* anderes) {
                return anderes->eltern == feld->eltern && gruppe.eintrag.getZelle(*anderes).gegeben;
            };
            if (istEinzige(gruppe) && std::none_of(schluesselfelder.begin(), schluesselfelder.end(), istSchluessel))
                fehlende.emplace_back(feld, m_daten.toExternalIdentifier(*feld, gruppe.eintrag));
        }
    }
    for (const auto& [feld, id] : fehlende)
        m_daten.storeValue(*feld, id.getIndices(),
                           m_daten.keepText(feld->format->konvertiere(*feld->standardwert, m_darstellung, true,
                                                                      m_parameter.defdatenSteuernummer)),
                           *feld->standardwert, id.getRootIndex());
}

/// Each name once, whatever its occurrences.
void CheckCommand::reportUnknownElements() const
{
    for (const auto& [name, id] : m_unbekannt)
        reportFormalErrorWithLog(RtExternalIdentifier(name, std::vector<std::int32_t>(id.getIndices().size()),
                                                      id.getRootIndex() == OHNE_ROOT_INDEX ? OHNE_ROOT_INDEX : 0),
                                 Key::feldUnbekannt);
}

void CheckCommand::reportFormalError(const IIdentifier& feld, const std::string& key, const std::string& text) const
{
    if (m_reportFormalErrors)
        m_ergebnis.addFehler(
            Key::formalePruefung, key, feld,
            replaceFieldNamePlaceholder(text.empty() ? getFehlertext(key) : text, m_daten.getData(), feld));
}

void CheckCommand::reportFormalErrorWithLog(const IIdentifier& feld, const std::string& key,
                                            const std::string& text) const
{
    if (m_reportFormalErrors && m_logger.isInfoEnabled())
        m_logger.info("Feld <" + m_daten.getData().getFeldPfad(feld) + "> hat formalen Fehler " + key + ": " +
                      (text.empty() ? getFehlertext(key) : text));
    reportFormalError(feld, key, text);
}

} // namespace tandorrules_53_0
