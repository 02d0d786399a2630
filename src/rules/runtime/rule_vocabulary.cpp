#include "rules/runtime/rule_vocabulary.h"

#include "rules/IMetaDataValidierung.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0::regeln
{

namespace
{

using Controller = MainValidatorController;

bool trifftZu(ConditionResult ergebnis)
{
    return ergebnis != ConditionResult::NotFulfilled;
}

/// The value that a controller operation reads from one occurrence.
template <class T, class Operation>
Ausdruck<T> lies(const std::string& name, Operation operation)
{
    return Ausdruck<T>([=](Regelbindung& bindung) -> Auswertung<T> {
        return [=, feld = bindung.getFeld(name)](const Controller& controller, const Eintrag& stand) {
            return operation(controller, stand, feld);
        };
    });
}

/// A value that the run has.
template <class Operation>
auto lies(Operation operation)
{
    using T = std::invoke_result_t<Operation, const Controller&>;
    return Ausdruck<T>([=](Regelbindung&) {
        return [=](const Controller& controller, const Eintrag&) { return operation(controller); };
    });
}

std::vector<Auswertung<bool>> binde(const Bedingung& bedingung, Regelbindung& bindung)
{
    std::vector<Auswertung<bool>> teile;
    for (const Ausdruck<bool>& teil : bedingung.teile)
        teile.push_back(teil.binde(bindung));
    return teile;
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
        m_tiefe = std::max(m_tiefe, felder.back().getAnker().tiefe);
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
    return berechne(std::mem_fn(&KAZRationalNumber::add), a, b);
}
Zahl operator-(const Zahl& a, const Zahl& b)
{
    return berechne(std::mem_fn(&KAZRationalNumber::subtract), a, b);
}
Zahl operator*(const Zahl& a, const Zahl& b)
{
    return berechne(std::mem_fn(&KAZRationalNumber::multiply), a, b);
}
Zahl operator/(const Zahl& a, const Zahl& b)
{
    return berechne(std::mem_fn(&KAZRationalNumber::divide), a, b);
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
    return berechne([=](const auto& x, const auto& y) { return trifftZu(compareNumbers(vergleich, x, y)); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Datum& a, const Datum& b)
{
    return berechne([=](const auto& x, const auto& y) { return trifftZu(compareDates(vergleich, x, y)); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Text& a, const Text& b)
{
    return berechne([=](const auto& x, const auto& y) { return trifftZu(compareStrings(vergleich, x, y)); }, a, b);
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
    return lies(std::mem_fn(&RuntimeController::getRunDate));
}
Datum getModelDate()
{
    return lies(std::mem_fn(&RuntimeController::getModelDate));
}
Zahl getVZ()
{
    return lies([](const Controller& controller) {
        return KAZRationalNumber(std::int64_t{controller.getDataContext().getElemente().getMeta().getVZJahr()});
    });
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

Zahl getNumber(const std::string& feld)
{
    return lies<KAZRationalNumber>(feld,
                                   [](const auto& c, const Eintrag& e, const auto& f) { return c.getNumber(e, f); });
}
Datum getDate(const std::string& feld)
{
    return lies<KAZDate>(feld, [](const auto& c, const Eintrag& e, const auto& f) { return c.getDate(e, f); });
}
Text getString(const std::string& feld)
{
    return lies<KAZString>(feld, [](const auto& c, const Eintrag& e, const auto& f) { return c.getString(e, f); });
}
Zahl digitsToNumber(const std::string& feld, std::size_t von, std::size_t bis)
{
    return lies<KAZRationalNumber>(
        feld, [=](const auto& c, const Eintrag& e, const auto& f) { return c.digitsToNumber(e, f, von, bis); });
}

template <class T, class Wert>
T Felderwort<T, Wert>::operator()(const std::vector<std::string>& namen) const
{
    using Ergebnis = std::conditional_t<std::same_as<Wert, ConditionResult>, bool, Wert>;
    return Ausdruck<Ergebnis>([namen, operation = operation](Regelbindung& bindung) -> Auswertung<Ergebnis> {
        return [operation, felder = bindung.getFelder(namen)](const Controller& controller, const Eintrag& stand) {
            if constexpr (std::same_as<Wert, ConditionResult>)
                return trifftZu((controller.*operation)(stand, felder));
            else
                return (controller.*operation)(stand, felder);
        };
    });
}
template struct Felderwort<Bedingung, ConditionResult>;
template struct Felderwort<Zahl, KAZRationalNumber>;

Zahl sumOfProducts(const std::string& a, const std::string& b)
{
    return Ausdruck<KAZRationalNumber>([=](Regelbindung& bindung) -> Auswertung<KAZRationalNumber> {
        const std::vector<FieldReference> felder = bindung.getFelder({a, b});
        if (felder.front().getElement().gruppe != felder.back().getElement().gruppe)
            throw std::invalid_argument("'" + a + "' und '" + b + "' stehen nicht in derselben Gruppe");
        return [felder](const Controller& controller, const Eintrag& stand) {
            return controller.sumOfProducts(stand, felder);
        };
    });
}

Bedingung checkApplikationsbedingung(const std::string& name, const std::string& feld)
{
    return Ausdruck<bool>([=](Regelbindung& bindung) -> Auswertung<bool> {
        bindung.brauchtAlles();
        return [name, element = &bindung.getFeld(feld).getElement()](const Controller& c, const Eintrag& stand) {
            return trifftZu(c.checkApplikationsbedingung(name, *element, stand));
        };
    });
}

} // namespace tandorrules_53_0::regeln
