#include "rules/format/error_texts.h"

#include "rules/text.h"

#define BOOST_BIND_GLOBAL_PLACEHOLDERS // the JSON parser of this version uses them
#include <boost/property_tree/json_parser.hpp>
#include <boost/property_tree/ptree.hpp>

#include <sstream>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

constexpr std::size_t ANZAHL_PRUEFUNGEN = 88; // each check of a format has a text

// A C++ text in quotes, as # gives it, is a JSON text too.
#define EINTRAG(idName, id, feldtyp, key, beschreibung, text)                                                          \
    "{\"" idName "\": " #id ", \"fieldtype\": " #feldtyp ", \"errorKey\": " #key ", \"description\": " #beschreibung   \
    ", \"errorText\": " #text "},\n"
#define PRUEFUNG(id, feldtyp, key, beschreibung, text)                                                                 \
    EINTRAG("runtimeFormalError", id, feldtyp, key, beschreibung, text)
#define FELDTYP(id, feldtyp, key, beschreibung, text)                                                                  \
    EINTRAG("feldTypVordefiniertFehlerId", id, feldtyp, key, beschreibung, text)

constexpr const char* EINTRAEGE =
#include "rules/format/error_texts.inc"
    ;

// In this order.
constexpr std::pair<const char*, const char*> PLATZHALTER[] = {
    {"$<FeldName>.Wert$", "$<fieldName>.Value$"},
    {"$<FeldName>$", "$<fieldName>$"},
    {"$<FeldSchluessel>$", "$<fieldName>$"},
    {"$<FeldPfadname>$", "<fieldPathName>"},
    {"$<KontextName>$", "<groupName>"},
    {"<AnzahlIndicesAngegeben>", "<numberOfIndicesSpecified>"},
    {"<AnzahlIndicesErwartet>", "<numberOfIndicesExpected>"},
    {"<KontextIndexAngegeben>", "<groupIndexSpecified>"},
    {"<MaxKontextIndex>", "<maxGroupIndex>"},
    {"<MinLaenge>", "<minLength>"},
    {"<MaxLaenge>", "<maxLength>"},
    {"<MinWert>", "<minValue>"},
    {"<MaxWert>", "<maxValue>"},
    {"<AnzahlVorkommastellen>", "<numberOfDigitsBeforeDecimalPoint>"},
    {"<AnzahlNachkommastellen>", "<numberOfDecimalPlaces>"},
    {"<AnzahlNachkommastellenBis>", "<maxNumberOfDecimalPlaces>"},
    {"<WahrWert>", "<trueValue>"},
    {"<FalschWert>", "<falseValue>"},
    {"<Datumformat>", "<dateFormat>"},
    {"<Datumsbereichsformat>", "<timeIntervalFormat>"},
    {"0<DezimalTrenner>00", "0<decimalSeparator>00"},
    {"0<DezimalTrenner><Nullen>", "0<decimalSeparator><zeros>"},
    {"<DezimalTrennerFalsch>", "<decimalSeparatorInvalid>"},
    {"<NullWert>", "0"},
};

std::string konvertiereFehlertext(std::string text)
{
    if (text == "Das Feld '$<FeldName>$' enthält einen ungültigen Wert.")
        return "Das Feld '$Feld$' enthält einen ungültigen Wert.";
    for (const auto& [platzhalter, ersatz] : PLATZHALTER)
        text = replaceAll(text, platzhalter, ersatz);
    return text;
}

const Fehlertexte& getFehlertexte()
{
    static const Fehlertexte texte(erzeugeFehlertextDokument());
    return texte;
}

} // namespace

Fehlertexte::Fehlertexte(const std::string& dokument)
try
{
    std::istringstream strom(dokument);
    boost::property_tree::ptree baum;
    boost::property_tree::read_json(strom, baum);
    for (const auto& [name, eintrag] : baum.get_child("formalErrors"))
    {
        const auto key = eintrag.get<std::string>("errorKey");
        const std::string text = konvertiereFehlertext(eintrag.get<std::string>("errorText"));
        if (const auto typId = eintrag.get_optional<int>("feldTypVordefiniertFehlerId"))
        {
            auto& texte = m_nachKey[key];
            if (texte.contains(*typId))
                throw std::runtime_error("Mehrmals verwendete feldTypVordefiniertFehlerId " + std::to_string(*typId));
            if (!texte.empty() &&
                (*typId == ERRORKEY_VERWENDET_KEINE_FEHLERIDS || texte.contains(ERRORKEY_VERWENDET_KEINE_FEHLERIDS)))
                throw std::runtime_error("feldTypVordefiniertFehlerId ERRORKEY_VERWENDET_KEINE_FEHLERIDS muß einziger "
                                         "Eintrag in der FehlerIdZuFehlertextMap sein");
            texte.emplace(*typId, text);
        }
        else if (const auto id = eintrag.get_optional<int>("runtimeFormalError"))
        {
            if (!m_nachId.emplace(*id, text).second)
                throw std::runtime_error("Mehrmals verwendeter runtimeFormalError " + std::to_string(*id));
            m_idsNachKey.emplace(key, *id);
        }
    }
    if (m_nachId.size() != ANZAHL_PRUEFUNGEN)
        throw std::runtime_error("Nicht für alle RuntimeFormalErrorEnum ist ein Eintrag vorhanden.");
}
catch (const std::runtime_error& fehler) // a lack of memory stays one
{
    throw std::runtime_error(std::string("Fehler beim Initialisieren der Fehlertexte: ") + fehler.what());
}

const std::string& Fehlertexte::getText(int fehlerId) const
{
    const auto text = m_nachId.find(fehlerId);
    if (text == m_nachId.end())
        throw std::runtime_error("Unbekannte fehlerId '" + std::to_string(fehlerId) + "'\n");
    return text->second;
}

const std::string& Fehlertexte::getText(const std::string& errorKey) const
{
    if (m_idsNachKey.count(errorKey) != 1)
        throw std::runtime_error("errorKey '" + errorKey + "' hat nicht genau einen Text");
    return getText(m_idsNachKey.find(errorKey)->second);
}

const std::string& Fehlertexte::getText(const std::string& errorKey, int fehlerId) const
{
    if (const auto texte = m_nachKey.find(errorKey); texte != m_nachKey.end())
        for (const int id : {ERRORKEY_VERWENDET_KEINE_FEHLERIDS, fehlerId})
            if (const auto text = texte->second.find(id); text != texte->second.end())
                return text->second;
    throw std::runtime_error("Unbekannte Kombination aus errorKey '" + errorKey + "' und fehlerId '" +
                             std::to_string(fehlerId) + "'\n");
}

const std::string& erzeugeFehlertextDokument()
{
    static const std::string dokument = [] {
        std::string text = std::string("{\"formalErrors\": [\n") + EINTRAEGE;
        text.resize(text.size() - 2); // no comma behind the last entry
        return text + "\n]}\n";
    }();
    return dokument;
}

std::string DefaultFehlerLookup::getFehlertextFuerErrorKey(const std::string& errorKey, int fehlerId) const
{
    return fehlerId == 0 ? "" : getFehlertexte().getText(errorKey, fehlerId);
}

std::string DefaultFehlerLookup::getFehlertextFuerFehlerId(int fehlerId) const
{
    return fehlerId == 0 ? "" : getFehlertexte().getText(fehlerId);
}

std::string getFehlertext(int fehlerId)
{
    return DefaultFehlerLookup().getFehlertextFuerFehlerId(fehlerId);
}

std::string getFehlertext(const std::string& errorKey)
{
    return getFehlertexte().getText(errorKey);
}

std::string getFehlertext(const std::string& errorKey, int fehlerId)
{
    return DefaultFehlerLookup().getFehlertextFuerErrorKey(errorKey, fehlerId);
}

} // namespace tandorrules_53_0
