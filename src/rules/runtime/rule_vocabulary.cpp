#include "rules/runtime/rule_vocabulary.h"

#include "rules/IMetaDataValidierung.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0::regeln
{

namespace
{

using Controller = MainValidatorController;

std::vector<Auswertung<bool>> binde(const Bedingung& bedingung, Regelbindung& bindung)
{
    std::vector<Auswertung<bool>> teile;
    for (const Ausdruck<bool>& teil : bedingung.teile)
        teile.push_back(teil.binde(bindung));
    return teile;
}

/// What the controller answers wherever the rule stands.
template <class T, class Klasse>
Ausdruck<T> frage(T (Klasse::*funktion)() const)
{
    return Ausdruck<T>([=](Regelbindung&) {
        return [=](const Controller& controller, const Eintrag&) { return (controller.*funktion)(); };
    });
}

} // namespace

FieldReference Regelbindung::getFeld(const std::string& name)
{
    FieldReference feld = getFelder({name}).front();
    if (feld.isRepeatable())
        throw std::invalid_argument("'" + name + "' steht hier fuer mehrere Werte");
    return feld;
}

std::vector<FieldReference> Regelbindung::getFelder(const std::vector<std::string>& namen)
{
    std::vector<FieldReference> felder;
    for (const std::string& name : namen)
    {
        felder.emplace_back(m_elemente, name, m_gruppe);
        m_tiefe = std::max(m_tiefe, felder.back().getTiefe());
    }
    return felder;
}

Bedingung operator&&(Bedingung a, const Bedingung& b)
{
    a.teile.insert(a.teile.end(), b.teile.begin(), b.teile.end());
    return a;
}

Bedingung operator||(const Bedingung& a, const Bedingung& b)
{
    return Ausdruck<bool>([=](Regelbindung& bindung) -> Auswertung<bool> {
        return [a = binde(a, bindung), b = binde(b, bindung)](const Controller& controller, const Eintrag& stand) {
            const auto gilt = [&](const Auswertung<bool>& teil) { return teil(controller, stand); };
            return std::all_of(a.begin(), a.end(), gilt) || std::all_of(b.begin(), b.end(), gilt);
        };
    });
}

Zahl operator+(const Zahl& a, const Zahl& b)
{
    return berechne(&KAZRationalNumber::add, a, b);
}
Zahl operator-(const Zahl& a, const Zahl& b)
{
    return berechne(&KAZRationalNumber::subtract, a, b);
}
Zahl operator*(const Zahl& a, const Zahl& b)
{
    return berechne(&KAZRationalNumber::multiply, a, b);
}
Zahl operator/(const Zahl& a, const Zahl& b)
{
    return berechne(&KAZRationalNumber::divide, a, b);
}
Zahl operator""_exakt(const char* zahl)
{
    return Zahl(KAZRationalNumber(zahl));
}
Zahl roundUp(const Zahl& zahl, int kommastellen)
{
    return berechne([=](const KAZRationalNumber& x) { return x.roundUp(kommastellen); }, zahl);
}

Bedingung vergleiche(Vergleich vergleich, const Zahl& a, const Zahl& b)
{
    return berechne([=](const auto& x, const auto& y) { return compareNumbers(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Datum& a, const Datum& b)
{
    return berechne([=](const auto& x, const auto& y) { return compareDates(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Text& a, const Text& b)
{
    return berechne([=](const auto& x, const auto& y) { return compareStrings(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Datumsbereich& a, const Datumsbereich& b)
{
    return berechne([=](const auto& x, const auto& y) { return compareDateRanges(vergleich, x, y); }, a, b);
}
Bedingung differsByMore(const Zahl& a, const Zahl& b, int n)
{
    switch (n)
    {
    case 10:
        return vergleiche(Vergleich::UmMehrAls10, a, b);
    case 5:
        return vergleiche(Vergleich::UmMehrAls5, a, b);
    case 2:
        return vergleiche(Vergleich::UmMehrAls2, a, b);
    case 1:
        return vergleiche(Vergleich::UmMehrAls1, a, b);
    default:
        throw std::invalid_argument("Keine Toleranz: " + std::to_string(n));
    }
}

Datum getRunDate()
{
    return frage(&Controller::getRunDate);
}
Datum getRunDateTime()
{
    return frage(&Controller::getRunDateTime);
}
Datum getModelDate()
{
    return Datum([](Regelbindung& b) { return Datum(KAZDate(b.getMeta().getModellDatum())).binde(b); });
}
Zahl getVZ()
{
    return Zahl([](Regelbindung& b) { return Zahl(b.getMeta().getVZJahr()).binde(b); });
}
Zahl getYear(const Datum& datum)
{
    return berechne([](const KAZDate& x) { return KAZRationalNumber(x, DatePart::Jahr); }, datum);
}
Zahl getMonth(const Datum& datum)
{
    return berechne([](const KAZDate& x) { return KAZRationalNumber(x, DatePart::Monat); }, datum);
}
Datum addYears(const Datum& datum, const Zahl& jahre)
{
    return berechne([](const KAZDate& x, const KAZRationalNumber& n) { return KAZDate(x, n, DatePart::Jahr); }, datum,
                    jahre);
}

Zahl getRootCount()
{
    return frage(&Controller::getRootCount);
}

Bedingung canEvaluateRule()
{
    return frage(&Controller::canEvaluateRule);
}

Zahl sumOfProducts(const std::string& a, const std::string& b)
{
    return Zahl([=](Regelbindung& bindung) {
        const std::vector<FieldReference> felder = bindung.getFelder({a, b});
        if (felder.front().getElement().gruppe != felder.back().getElement().gruppe)
            throw std::invalid_argument("'" + a + "' und '" + b + "' stehen nicht in derselben Gruppe");
        return [felder](const Controller& c, const Eintrag& stand) { return c.sumOfProducts(stand, felder); };
    });
}

Bedingung checkApplikationsbedingung(const std::string& name, const std::string& feld)
{
    return Ausdruck<bool>([=](Regelbindung& bindung) {
        bindung.brauchtAlles();
        return [name, feld = bindung.getFeld(feld)](const Controller& c, const Eintrag& stand) {
            const Vorkommen v = c.getErstes(stand, feld);
            return alsErgebnis(c.checkApplikationsbedingung(name, v.element, v.eintrag));
        };
    });
}

} // namespace tandorrules_53_0::regeln
