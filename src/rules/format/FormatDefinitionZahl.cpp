#include "rules/format/FormatDefinitionZahl.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/text.h"

namespace tandorrules_53_0
{

/// An error and the ids of its texts: without and with a sign allowed, for each kind of number.
struct FormatDefinitionZahl::Fehler
{
    const char* errorKey;
    int zahl[2]; // 0: depends on the decimals
    int geldMitCent[2];
    int geld[2];
};

namespace
{

constexpr std::size_t MAX_ZIFFERN = 15;

/// A value taken apart. No part of it counts unless it is a number.
struct Zahlentext
{
    Zahlentext(const std::string& wert, char trenner)
    {
        std::size_t pos = 0;
        const auto countZiffern = [&] {
            const std::size_t anfang = pos;
            while (pos < wert.size() && wert[pos] >= '0' && wert[pos] <= '9')
                ++pos;
            return pos - anfang;
        };
        if (!wert.empty() && (wert[0] == '-' || wert[0] == '+'))
            vorzeichen = wert[pos++];
        hatFuehrendeNull = pos < wert.size() && wert[pos] == '0';
        vorkommastellen = countZiffern();
        hatTrenner = pos < wert.size() && wert[pos] == trenner;
        if (hatTrenner)
        {
            ++pos;
            nachkommastellen = countZiffern();
        }
        istZahl = pos == wert.size() && vorkommastellen > 0 && (!hatTrenner || nachkommastellen > 0);
        istNull = wert.find_first_of("123456789") == std::string::npos;
    }

    char vorzeichen = 0;
    bool hatFuehrendeNull = false;
    std::size_t vorkommastellen = 0;
    bool hatTrenner = false;
    std::size_t nachkommastellen = 0;
    bool istZahl = false;
    bool istNull = false;
};

} // namespace

FormatDefinitionZahl::FormatDefinitionZahl(const ZahlParameter& parameter) : m_parameter(parameter)
{
    const int stellen = parameter.nachkommastellen;
    const char* geldtyp = stellen == 0 ? "GeldBetragOhneCent" : "GeldBetragMitCent";
    setAttribut(IMetaFeld::KEY_Feldtyp, std::string(parameter.geldbetrag ? geldtyp : "Zahl"));
    setAttribut(IMetaFeld::KEY_Nachkommastellen, stellen == -1 ? 0 : stellen);
    setAttribut(IMetaFeld::KEY_MinLaenge, int{parameter.minLaengeAttribut});
    setAttribut(IMetaFeld::KEY_MaxLaenge, int{parameter.maxLaengeAttribut});

    if (parameter.nachkommastellenBis > 0 && stellen == -1)
        m_parameter.nachkommastellen = 0;
    if (stellen > 0 && (parameter.nachkommastellenBis == stellen || parameter.nachkommastellenBis == -1))
        m_nachkommaNullen.assign(static_cast<std::size_t>(stellen), '0');
    if (*parameter.minWert)
        m_minWert.emplace(std::string_view(parameter.minWert));
    if (*parameter.maxWert)
        m_maxWert.emplace(std::string_view(parameter.maxWert));
}

FormatErgebnis FormatDefinitionZahl::validiere(const WertPruefKontext& kontext, const IMetaDataValidierung&) const
{
    const char trenner = kontext.getDarstellung().getDezimalTrenner();
    const Fehler* fehler = findFehler(kontext.getWert(), trenner);
    return fehler ? meldeFehler(fehler->errorKey, getFehlertext(*fehler, trenner), kontext) : FORMAT_GUELTIG;
}

/// The first thing wrong with a value; null for none. The order of the checks decides what people read.
const FormatDefinitionZahl::Fehler* FormatDefinitionZahl::findFehler(const std::string& wert, char trenner) const
{
    // clang-format off
    static constexpr Fehler MIT_PLUS                 = {Key::zahlMitPlus,                       { 7,  8}, {36, 37}, {24, 25}};
    static constexpr Fehler UNGUELTIGE_ZEICHEN       = {Key::zahlHatUngueltigeZeichen,          { 0,  0}, {34, 35}, {22, 23}};
    static constexpr Fehler ZU_VIELE_ZIFFERN         = {Key::stelligkeitZuLang,                 { 6,  6}, { 6,  6}, { 6,  6}};
    static constexpr Fehler NULL_MIT_VORZEICHEN      = {Key::zahlNullEnthaeltVorzeichen,        {10, 10}, {38, 38}, {26, 26}};
    static constexpr Fehler IST_NULL                 = {Key::zahlIstNull,                       {15, 16}, {15, 16}, {15, 16}};
    static constexpr Fehler MIT_VORZEICHEN           = {Key::zahlMitVorzeichen,                 { 7,  7}, {36, 36}, {24, 24}};
    static constexpr Fehler MIT_TRENNER              = {Key::zahlHatDezimalTrenner,             { 9,  9}, {34, 35}, {22, 23}};
    static constexpr Fehler OHNE_TRENNER             = {Key::zahlOhneDezimalTrenner,            { 0,  0}, {34, 35}, {22, 23}};
    static constexpr Fehler FALSCHE_NACHKOMMASTELLEN = {Key::zahlFalscheAnzahlNachkommastellen, { 0,  0}, {34, 35}, {22, 23}};
    static constexpr Fehler ZU_VIELE_VORKOMMASTELLEN = {Key::zahlZuvieleVorkommastellen,        {11, 12}, {39, 40}, {27, 28}};
    static constexpr Fehler ZU_VIELE_STELLEN         = {Key::zahlZuvieleVorkommastellen,        {13, 14}, {39, 40}, {27, 28}};
    static constexpr Fehler FUEHRENDE_NULLEN         = {Key::zahlHatFuehrendeNullen,            {17, 17}, {41, 41}, {29, 29}};
    static constexpr Fehler ZU_KURZ                  = {Key::zahlZuKurz,                        {18, 18}, {42, 42}, {30, 30}};
    static constexpr Fehler ZU_LANG                  = {Key::zahlZuLang,                        {19, 19}, {43, 43}, {31, 31}};
    static constexpr Fehler ZU_KLEIN                 = {Key::zahlZuKlein,                       {20, 20}, {44, 44}, {32, 32}};
    static constexpr Fehler ZU_GROSS                 = {Key::zahlZuGross,                       {21, 21}, {45, 45}, {33, 33}};
    // clang-format on

    const Zahlentext zahl(wert, trenner);
    const ZahlParameter& p = m_parameter;
    const int von = p.nachkommastellen;
    const int bis = p.nachkommastellenBis;

    if (!zahl.istZahl)
        return &UNGUELTIGE_ZEICHEN;
    if (zahl.vorzeichen == '+')
        return &MIT_PLUS;
    if (zahl.vorkommastellen + zahl.nachkommastellen > MAX_ZIFFERN)
        return &ZU_VIELE_ZIFFERN;

    if (zahl.vorzeichen == '-' && zahl.istNull && p.nullErlaubt && p.vorzeichenErlaubt)
        return &NULL_MIT_VORZEICHEN;
    if (zahl.vorzeichen == '-' && !p.vorzeichenErlaubt)
        return zahl.istNull && !p.nullErlaubt && p.geldbetrag ? &IST_NULL : &MIT_VORZEICHEN;

    if (von == 0 && bis <= 0 && zahl.hatTrenner)
        return &MIT_TRENNER;
    if (von > 0 && !zahl.hatTrenner)
        return &OHNE_TRENNER;
    const auto stellen = static_cast<int>(zahl.nachkommastellen);
    const int hoechstens = bis == -1 ? von : bis;
    if (hoechstens > 0 && (stellen < von || stellen > hoechstens))
        return &FALSCHE_NACHKOMMASTELLEN;
    if (p.vorkommastellen >= 0 && static_cast<int>(zahl.vorkommastellen) > p.vorkommastellen)
        return von == 0 && bis < 1 ? &ZU_VIELE_STELLEN : &ZU_VIELE_VORKOMMASTELLEN;

    if (zahl.istNull && !p.nullErlaubt)
        return &IST_NULL;
    if (!p.fuehrendeNullenErlaubt && zahl.hatFuehrendeNull && zahl.vorkommastellen > 1)
        return &FUEHRENDE_NULLEN;
    const auto laenge = static_cast<int>(wert.size());
    if (p.minLaenge != -1 && laenge < p.minLaenge)
        return &ZU_KURZ;
    if (p.maxLaenge != -1 && laenge > p.maxLaenge)
        return &ZU_LANG;
    if (m_minWert && *m_minWert > RationalNumber(wert))
        return &ZU_KLEIN;
    if (m_maxWert && *m_maxWert < RationalNumber(wert))
        return &ZU_GROSS;
    return nullptr;
}

int FormatDefinitionZahl::getTextId(const Fehler& fehler) const
{
    const int von = m_parameter.nachkommastellen;
    const int bis = m_parameter.nachkommastellenBis;
    const bool mitVorzeichen = m_parameter.vorzeichenErlaubt;
    if (m_parameter.geldbetrag)
        return von == 2 ? fehler.geldMitCent[mitVorzeichen] : fehler.geld[mitVorzeichen];
    if (fehler.zahl[0] != 0)
        return fehler.zahl[mitVorzeichen];
    if (von == 0 && bis <= 0)
        return 1;
    if (bis > 0 && bis != von)
        return 4;
    return von > 0 ? 2 + mitVorzeichen : 5;
}

std::string FormatDefinitionZahl::getFehlertext(const Fehler& fehler, char trenner) const
{
    std::string text = tandorrules_53_0::getFehlertext(getTextId(fehler));
    if (fehler.errorKey == Key::stelligkeitZuLang)
        return replaceAll(text, "<maxLength>", std::to_string(MAX_ZIFFERN));

    const auto mitTrenner = [&](const char* wert) { return replaceChar(wert, '.', trenner); };
    const std::pair<const char*, std::string> platzhalter[] = {
        {"<decimalSeparator>", std::string(1, trenner)},
        {"<decimalSeparatorInvalid>", trenner == '.' ? "Kommata" : "Punkte"},
        {"<zeros>", m_nachkommaNullen},
        {"<numberOfDecimalPlaces>", std::to_string(m_parameter.nachkommastellen)},
        {"<maxNumberOfDecimalPlaces>", std::to_string(m_parameter.nachkommastellenBis)},
        {"<numberOfDigitsBeforeDecimalPoint>", std::to_string(m_parameter.vorkommastellen)},
        {"<minLength>", std::to_string(m_parameter.minLaenge)},
        {"<maxLength>", std::to_string(m_parameter.maxLaenge)},
        {"<minValue>", mitTrenner(m_parameter.minWert)},
        {"<maxValue>", mitTrenner(m_parameter.maxWert)},
    };
    for (const auto& [name, inhalt] : platzhalter)
        text = replaceAll(text, name, inhalt);
    return text;
}

std::string FormatDefinitionZahl::getNullwert(const IMetaDataValidierung& meta,
                                              const DarstellungsParameter& parameter) const
{
    if (m_nachkommaNullen.empty())
        return "0";
    const DarstellungsInformation darstellung(meta.getDezimalTrenner(), parameter, meta.getVZJahr());
    return std::string("0") + darstellung.getDezimalTrenner() + m_nachkommaNullen;
}

std::string FormatDefinitionZahl::konvertiere(const std::string& wert, const DarstellungsInformation& darstellung,
                                              bool nachAnzeige, const IDefdatenSteuernummer*) const
{
    if (!darstellung.istDezimalTrennerAngegeben())
        return wert;
    const char anzeige = darstellung.getDezimalTrenner();
    const char gespeichert = darstellung.getStandardDezimalTrenner();
    return nachAnzeige ? replaceChar(wert, gespeichert, anzeige) : replaceChar(wert, anzeige, gespeichert);
}

int FormatDefinitionZahl::vergleiche(const std::string& a, const std::string& b) const
{
    const RationalNumber x(a);
    const RationalNumber y(b);
    return (y < x) - (x < y);
}

} // namespace tandorrules_53_0
