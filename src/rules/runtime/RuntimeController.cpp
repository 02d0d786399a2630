#include "rules/runtime/RuntimeController.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/format/partly_known_dates.h"
#include "rules/runtime/values/value_utilities.h"
#include "rules/text.h"

#include <algorithm>
#include <functional>
#include <map>

namespace tandorrules_53_0
{

namespace
{

using enum ConditionResult;

KAZRationalNumber mitMarken(const RationalNumber& zahl, bool mayBeLarger, bool mayBeSmaller)
{
    return {zahl, false, mayBeLarger, mayBeSmaller, false};
}

} // namespace

bool isNumberField(FieldReferences felder)
{
    return !felder.empty() && felder.front().getElement().istZahl;
}

ConditionResult erfuellt(FieldReferences felder)
{
    return hasFilter(felder) ? FulfilledOnEmpty : Fulfilled;
}

std::string getVergleichstext(std::string_view wert, bool alsZahl)
{
    return alsZahl ? RationalNumber(wert).toString() : std::string(wert);
}

std::string canonicalKey(const Element& feld, std::string_view wert, char dezimaltrenner)
{
    if (wert.empty() || !feld.istZahl)
        return std::string(wert);
    const bool istNegativ = wert.front() == '-';
    std::string zahl = trimLeft(std::string(wert.substr(istNegativ)), "0");
    if (zahl.find(dezimaltrenner) != std::string::npos)
        zahl = trimRight(trimRight(zahl, "0"), {&dezimaltrenner, 1});
    return zahl.empty() ? "0" : (istNegativ ? "-" : "") + zahl;
}

std::string Vorkommen::getText() const
{
    const Feldwert* wert = getZelle().wert;
    if (!wert || kategorie.empty())
        return std::string(wert ? wert->text : "");
    return element.textformat->getKategorieWert(std::string(wert->text), std::string(kategorie));
}

std::string Vorkommen::getVergleichstext(bool alsZahl) const
{
    const std::string text = getText();
    return text.empty() ? text : tandorrules_53_0::getVergleichstext(text, alsZahl);
}

RuntimeController::RuntimeController(const RuntimeDataContext& daten, const ValidationLogger& logger,
                                     const ValidationParameters& parameter)
    : m_daten(daten), m_logger(logger), m_parameter(parameter), m_meta(daten.getElemente().getMeta()),
      m_streng(!m_meta.istHModell()), m_runDate(Zeitpunkt(parameter.runDate.date()))
{
}

/// Calls f for the entries at the end of the steps until it answers false. The data decide how far to look: up to the
/// highest index that any group has at the level, or any repeated field. Missing entries are looked at when asked for,
/// up to the group's maximum. One that a refused key names stands for all that would follow.
template <class F>
bool RuntimeController::forEachEintrag(const Eintrag& stand, const Eintrag& eintrag, std::span<const Schritt> schritte,
                                       bool auchFehlende, const F& f) const
{
    if (schritte.empty())
        return f(eintrag);
    const Schritt& schritt = schritte.front();
    const Wiederholgruppe& gruppe = *schritt.gruppe;
    const auto weiter = [&](const Eintrag& kind) {
        return forEachEintrag(stand, kind, schritte.subspan(1), auchFehlende, f);
    };
    if (!schritt.istFuerAlle) [[unlikely]]
    {
        const Eintrag* genannter = findEintrag(stand, eintrag, schritt);
        if (!genannter)
            return !auchFehlende || weiter(Eintrag(gruppe, &eintrag, schritt.position));
        return genannter == &Eintrag::ABGELEHNTER ? f(*genannter) : weiter(*genannter);
    }
    const std::span<Eintrag* const> eintraege = eintrag.getEintraege(gruppe);
    const std::size_t ende =
        auchFehlende ? gruppe.maxEintraege : std::min(eintraege.size(), m_daten.getMaxIndex(gruppe));
    for (std::size_t i = 0; i < ende; ++i)
    {
        if (i < eintraege.size() && eintraege[i])
        {
            if (!weiter(*eintraege[i]))
                return false;
        }
        else if (auchFehlende && !weiter(Eintrag(gruppe, &eintrag, i + 1)))
            return false;
    }
    return true;
}

/// Calls f with every occurrence that counts until it answers false.
template <class F>
bool RuntimeController::forEach(const Eintrag& stand, FieldReferences felder, bool auchFehlende, const F& f) const
{
    return std::all_of(felder.begin(), felder.end(), [&](const FieldReference& feld) {
        return forEachEintrag(stand, *stand.findEintrag(feld.getAnker()), feld.getSchritte(), auchFehlende,
                              [&](const Eintrag& eintrag) {
                                  if (feld.getFilter() && &eintrag != &Eintrag::ABGELEHNTER) [[unlikely]]
                                      if (!feld.getFilter()(*this, eintrag, stand))
                                          return true;
                                  return f(Vorkommen{feld.getElement(), eintrag, feld.getKategorie()});
                              });
    });
}

const Eintrag* RuntimeController::findEintrag(const Eintrag& stand, const Eintrag& eltern, const Schritt& schritt) const
{
    if (schritt.position != KEIN_EINTRAG)
        return eltern.findEintrag(*schritt.gruppe, schritt.position);
    std::string text = schritt.schluessel;
    if (schritt.wahl)
    {
        const Vorkommen wahl = getErstes(stand, *schritt.wahl);
        if (wahl.istAbgelehnt())
            return &Eintrag::ABGELEHNTER;
        text = wahl.getText();
    }
    const char trenner = m_meta.getDezimalTrenner();
    if (schritt.schluesselfelder.size() == 1)
        text = canonicalKey(*schritt.schluesselfelder.front(), text, trenner);

    const Eintrag* gefunden = nullptr;
    for (const Eintrag* eintrag : eltern.getEintraege(*schritt.gruppe))
        for (const Element* feld : schritt.schluesselfelder)
        {
            const Zelle& zelle = (eintrag ? *eintrag : Eintrag::KEINER).getZelle(*feld);
            if (zelle.wert && canonicalKey(*feld, zelle.wert->text, trenner) == text)
                gefunden = zelle.abgelehnt ? &Eintrag::ABGELEHNTER : eintrag;
            else if (zelle.abgelehnt && !gefunden)
                gefunden = &Eintrag::ABGELEHNTER;
        }
    return gefunden;
}

Vorkommen RuntimeController::getErstes(const Eintrag& stand, const FieldReference& feld,
                                       std::list<Eintrag>* fehlende) const
{
    const Eintrag* eintrag = stand.findErsten(feld.getAnker());
    for (const Schritt& schritt : feld.getSchritte())
    {
        const Eintrag* eltern = eintrag;
        if (eintrag && eintrag != &Eintrag::ABGELEHNTER)
            eintrag = findEintrag(stand, *eltern, schritt);
        if (fehlende && (!eintrag || eintrag == &Eintrag::ABGELEHNTER))
            eintrag = &fehlende->emplace_back(*schritt.gruppe, eltern, schritt.position);
    }
    return {feld.getElement(), eintrag ? *eintrag : Eintrag::KEINER, feld.getKategorie()};
}

std::vector<Vorkommen> RuntimeController::getVorkommen(const Eintrag& stand, FieldReferences felder, bool auchDahinter,
                                                       bool streng) const
{
    std::vector<Vorkommen> vorkommen;
    forEach(stand, felder, auchDahinter, [&](const Vorkommen& v) {
        if (!v.getZelle().istLeer(streng))
            vorkommen.push_back(v);
        return true;
    });
    return vorkommen;
}

bool RuntimeController::isLimited(const FieldReference& feld) const
{
    const std::span<const Schritt> schritte = feld.getSchritte();
    return std::any_of(schritte.begin(), schritte.end(), [this](const Schritt& schritt) {
        return schritt.istFuerAlle && m_daten.getMaxIndex(*schritt.gruppe) < schritt.gruppe->maxEintraege;
    });
}

KAZString RuntimeController::getString(const Vorkommen& vorkommen) const
{
    const Zelle& zelle = vorkommen.getZelle();
    if (zelle.abgelehnt)
        return KAZString::INVALID;
    std::string text = vorkommen.getText();
    return text.empty() ? KAZString::EMPTY : KAZString(std::move(text));
}

KAZRationalNumber RuntimeController::getNumber(const Vorkommen& vorkommen) const
{
    const Zelle& zelle = vorkommen.getZelle();
    if (zelle.abgelehnt)
        return KAZRationalNumber::INVALID;
    if (!zelle.wert)
        return vorkommen.element.leereZahl;
    if (!vorkommen.kategorie.empty()) [[unlikely]]
        return KAZRationalNumber(getString(vorkommen), vorkommen.element.format);
    std::optional<RationalNumber>& zahl = zelle.wert->zahl;
    if (!zahl)
        zahl.emplace(zelle.wert->text);
    return mitMarken(*zahl, false, false);
}

KAZDate RuntimeController::getDate(const Vorkommen& vorkommen) const
{
    const FormatDefinitionDatum* format = vorkommen.element.datumsformat;
    const Zelle& zelle = vorkommen.getZelle();
    if (!format)
        return KAZDate::NONE;
    if (zelle.abgelehnt)
        return KAZDate::INVALID;
    if (!zelle.wert)
        return KAZDate::EMPTY;
    std::optional<KAZDate>& datum = zelle.wert->datum;
    if (!datum)
    {
        const std::string text(zelle.wert->text);
        const std::string& muster = format->getMuster();
        datum = format->istTeilbekannt() ? partlyKnownDate(KAZString(text), false, muster, m_meta.getVZJahr())
                                         : dateFromText(text, muster, m_meta.getVZJahr());
        if (!datum->hasValue() && istJahrUnbekannt({text, muster}))
            datum = KAZDate::INVALID;
    }
    return *datum;
}

KAZString RuntimeController::getString(const Eintrag& stand, const FieldReference& feld) const
{
    return getString(getErstes(stand, feld));
}

KAZRationalNumber RuntimeController::getNumber(const Eintrag& stand, const FieldReference& feld) const
{
    return getNumber(getErstes(stand, feld));
}

KAZDate RuntimeController::getDate(const Eintrag& stand, const FieldReference& feld) const
{
    return getDate(getErstes(stand, feld));
}

KAZRationalNumber RuntimeController::digitsToNumber(const Eintrag& stand, const FieldReference& feld, std::size_t von,
                                                    std::size_t bis) const
{
    const KAZString ziffern = substring(getString(stand, feld), von, bis);
    const bool istZahl = ziffern.getValue().find_first_not_of("0123456789") == std::string::npos;
    return {istZahl ? RationalNumber(ziffern.getValue()) : RationalNumber::ZERO, ziffern.isInvalid(), ziffern.isEmpty(),
            false, false};
}

ConditionResult RuntimeController::allHaveValue(const Eintrag& stand, FieldReferences felder) const
{
    const auto hatWert = [](const Vorkommen& v) { return v.hatWert(); };
    return forEach(stand, felder, true, hatWert) ? erfuellt(felder) : NotFulfilled;
}

ConditionResult RuntimeController::allEmpty(const Eintrag& stand, FieldReferences felder) const
{
    const auto leer = [this](const Vorkommen& v) { return istLeer(v); };
    return forEach(stand, felder, false, leer) ? FulfilledOnEmpty : NotFulfilled;
}

ConditionResult RuntimeController::anyHasValue(const Eintrag& stand, FieldReferences felder) const
{
    const auto ohneWert = [](const Vorkommen& v) { return !v.hatWert(); };
    return forEach(stand, felder, false, ohneWert) ? NotFulfilled : erfuellt(felder);
}

ConditionResult RuntimeController::anyEmpty(const Eintrag& stand, FieldReferences felder) const
{
    const auto nichtLeer = [this](const Vorkommen& v) { return !istLeer(v); };
    return forEach(stand, felder, true, nichtLeer) ? NotFulfilled : FulfilledOnEmpty;
}

ConditionResult RuntimeController::partlyFilled(const Eintrag& stand, FieldReferences felder) const
{
    return anyHasValue(stand, felder) == NotFulfilled ? NotFulfilled : anyEmpty(stand, felder);
}

ConditionResult RuntimeController::moreThanOneHasValue(const Eintrag& stand, FieldReferences felder) const
{
    int anzahl = 0;
    const auto hoechstensEiner = [&](const Vorkommen& v) { return !v.hatWert() || ++anzahl < 2; };
    return forEach(stand, felder, false, hoechstensEiner) ? NotFulfilled : erfuellt(felder);
}

ConditionResult RuntimeController::notExactlyOneHasValue(const Eintrag& stand, FieldReferences felder) const
{
    return allEmpty(stand, felder) == NotFulfilled ? moreThanOneHasValue(stand, felder) : FulfilledOnEmpty;
}

ConditionResult RuntimeController::hasDuplicateValues(const Eintrag& stand, FieldReferences felder) const
{
    const bool alsZahl = isNumberField(felder);
    std::set<std::string> werte;
    const auto istNeu = [&](const Vorkommen& v) {
        return !v.hatWert() || werte.insert(v.getVergleichstext(alsZahl)).second;
    };
    return forEach(stand, felder, false, istNeu) ? NotFulfilled : erfuellt(felder);
}

ConditionResult RuntimeController::occurrenceMissing(const Eintrag& stand, FieldReferences abschnitte) const
{
    if (std::none_of(abschnitte.begin(), abschnitte.end(), std::mem_fn(&FieldReference::isRepeatable)))
        return allEmpty(stand, abschnitte);
    return anyHasValue(stand, abschnitte) == NotFulfilled ? FulfilledOnEmpty : NotFulfilled;
}

KAZRationalNumber RuntimeController::sum(const Eintrag& stand, FieldReferences felder) const
{
    RationalNumber summe;
    bool istLeer = true;
    bool mayBeLarger = false;
    bool mayBeSmaller = false;
    for (const FieldReference& feld : felder)
    {
        std::uint64_t anzahl = 0;
        const auto add = [&](const Vorkommen& v) {
            if (v.hatWert())
            {
                summe += getNumber(v).getValue();
                ++anzahl;
            }
            return !v.istAbgelehnt();
        };
        if (!forEach(stand, {&feld, 1}, false, add))
            return KAZRationalNumber::INVALID;
        istLeer = istLeer && anzahl == 0;
        if (anzahl < feld.getCombinationCount())
        {
            mayBeLarger = true;
            mayBeSmaller = mayBeSmaller || feld.getElement().leereZahl.mayBeSmaller();
        }
    }
    if (hasFilter(felder))
        return mitMarken(summe, true, true);
    return mitMarken(summe, mayBeLarger, mayBeLarger && (mayBeSmaller || istLeer));
}

KAZRationalNumber RuntimeController::countWithValue(const Eintrag& stand, FieldReferences felder) const
{
    std::uint64_t anzahl = 0;
    bool mayBeLarger = false;
    bool mayBeSmaller = false;
    const auto count = [&](const Vorkommen& v) {
        anzahl += v.hatWert();
        return v.hatWert() || istLeer(v);
    };
    for (const FieldReference& feld : felder)
    {
        const std::uint64_t vorher = anzahl;
        if (!forEach(stand, {&feld, 1}, false, count))
            return KAZRationalNumber::INVALID;
        mayBeSmaller = mayBeSmaller || (feld.getFilter() && anzahl > vorher);
        mayBeLarger = mayBeLarger || mayBeSmaller || anzahl - vorher < feld.getCombinationCount();
    }
    return mitMarken(static_cast<std::int64_t>(anzahl), mayBeLarger, mayBeSmaller);
}

KAZRationalNumber RuntimeController::sumOfProducts(const Eintrag& stand, FieldReferences felder) const
{
    if (felder.empty())
        return KAZRationalNumber(0);
    const FieldReference& a = felder.front();
    const FieldReference& b = felder.back();
    KAZRationalNumber summe(0);
    const auto add = [&](const Vorkommen& x) {
        const Vorkommen y{b.getElement(), x.eintrag, b.getKategorie()};
        summe = summe.add(getNumber(x).multiply(getNumber(y)));
        return !x.istAbgelehnt() && !y.istAbgelehnt();
    };
    // A missing entry adds only its marks, which a limited sum has anyway.
    const bool istBegrenzt = isLimited(a) || a.getFilter();
    if (!forEach(stand, {&a, 1}, !istBegrenzt, add))
        return KAZRationalNumber::INVALID;
    return istBegrenzt ? mitMarken(summe.getValue(), true, true) : summe;
}

std::vector<const Eintrag*> RuntimeController::checkRepetitionUnique(const Eintrag& eltern,
                                                                     FieldReferences schluessel) const
{
    std::map<std::vector<std::string>, int> anzahl;
    std::vector<std::pair<const Eintrag*, const int*>> gefunden;
    const auto addSchluessel = [&](const Eintrag& eintrag) {
        std::vector<std::string> werte;
        bool hatWert = false;
        for (const FieldReference& feld : schluessel)
        {
            const Vorkommen v{feld.getElement(), eintrag};
            if (v.istAbgelehnt())
                return true;
            werte.push_back(v.getVergleichstext(v.element.istZahl));
            hatWert = hatWert || !werte.back().empty();
        }
        if (hatWert)
            gefunden.emplace_back(&eintrag, &++anzahl[werte]);
        return true;
    };
    const Schritt schritt(schluessel.front().getAnker());
    forEachEintrag(eltern, eltern, {&schritt, 1}, false, addSchluessel);

    std::vector<const Eintrag*> mehrfach;
    for (const auto& [eintrag, wieOft] : gefunden)
        if (*wieOft > 1)
            mehrfach.push_back(eintrag);
    return mehrfach;
}

} // namespace tandorrules_53_0
