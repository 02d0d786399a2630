#pragma once

#include "rules/runtime/MainValidatorController.h"
#include "rules/runtime/values/comparisons.h"

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

// The words that conditions of rules are written with:
//
//     allHaveValue("Beginn", "Ende") && getDate("Ende") < getDate("Beginn")
//
// A name is the unique name of a field or the path of a group. A repeated group that the rule goes through stands for
// its entry at hand, any other one for all its entries ("[*]" behind its name in a path makes it so). An expression
// knows names only. A rule set binds it to a data kind, which fails for a wrong name; what that yields is constant and
// shared.
namespace tandorrules_53_0::regeln
{

/// Resolves the names of one rule.
class Regelbindung
{
public:
    /// The rule goes through the entries of the group and of its parents.
    Regelbindung(const Elementverzeichnis& elemente, const Wiederholgruppe& gruppe)
        : m_elemente(elemente), m_gruppe(gruppe)
    {
    }

    std::vector<FieldReference> getFelder(const std::vector<std::string>& namen);
    /// Throws std::invalid_argument for a name that means several occurrences.
    FieldReference getFeld(const std::string& name);

    /// For what must not be asked before all entries are at hand.
    void brauchtAlles() { m_tiefe = m_gruppe.tiefe; }
    /// Depth of the innermost entry at hand that was needed since the last call.
    std::size_t nimmTiefe() { return std::exchange(m_tiefe, 0); }

private:
    const Elementverzeichnis& m_elemente;
    const Wiederholgruppe& m_gruppe;
    std::size_t m_tiefe = 0;
};

/// A bound expression.
template <class T>
using Auswertung = std::function<T(const MainValidatorController&, const Eintrag&)>;

/// An expression with a value of type T.
template <class T>
class Ausdruck
{
public:
    using Binder = std::function<Auswertung<T>(Regelbindung&)>;

    explicit Ausdruck(Binder binder) : m_binder(std::make_shared<const Binder>(std::move(binder))) {}
    explicit Ausdruck(const T& wert)
        : Ausdruck(
              [wert](Regelbindung&) { return [wert](const MainValidatorController&, const Eintrag&) { return wert; }; })
    {
    }
    Ausdruck(int zahl) requires std::same_as<T, KAZRationalNumber> : Ausdruck(T(std::int64_t{zahl})) {}
    Ausdruck(const char* text) requires std::same_as<T, KAZString> : Ausdruck(T(text)) {}

    Auswertung<T> binde(Regelbindung& bindung) const { return (*m_binder)(bindung); }

private:
    std::shared_ptr<const Binder> m_binder; // tables copy their rows
};

using Zahl = Ausdruck<KAZRationalNumber>;
using Datum = Ausdruck<KAZDate>;
using Text = Ausdruck<KAZString>;

/// A condition: parts that must all hold. A rule checks each part as soon as it stands at the innermost entry that the
/// part looks at; what does not depend on the entries of a list is so checked once for all of them.
struct Bedingung
{
    Bedingung(Ausdruck<bool> teil) : teile{std::move(teil)} {}

    std::vector<Ausdruck<bool>> teile;
};

Bedingung operator&&(Bedingung a, const Bedingung& b);
Bedingung operator||(const Bedingung& a, const Bedingung& b);

/// What the operation makes of the arguments' values.
template <class Operation, class... T>
auto berechne(Operation operation, const Ausdruck<T>&... argumente)
{
    using Ergebnis = std::invoke_result_t<Operation, const T&...>;
    return Ausdruck<Ergebnis>([=](Regelbindung& bindung) -> Auswertung<Ergebnis> {
        return [operation, ... argument = argumente.binde(bindung)](const MainValidatorController& controller,
                                                                    const Eintrag& stand) {
            return operation(argument(controller, stand)...);
        };
    });
}

// Arithmetic is exact; write decimals as 0.38_exakt.
Zahl operator+(const Zahl& a, const Zahl& b);
Zahl operator-(const Zahl& a, const Zahl& b);
Zahl operator*(const Zahl& a, const Zahl& b);
Zahl operator/(const Zahl& a, const Zahl& b);
Zahl operator""_exakt(const char* zahl);
/// Toward plus infinity.
Zahl roundUp(const Zahl& zahl, int kommastellen);

// No comparison with an empty date or text holds, nor any with an invalid value; "!=" is no exception. Texts are equal
// or not.
Bedingung vergleiche(Vergleich vergleich, const Zahl& a, const Zahl& b);
Bedingung vergleiche(Vergleich vergleich, const Datum& a, const Datum& b);
Bedingung vergleiche(Vergleich vergleich, const Text& a, const Text& b);

template <class T>
Bedingung operator==(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::Gleich, a, b);
}
template <class T>
Bedingung operator!=(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::Ungleich, a, b);
}
template <class T>
Bedingung operator<(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::Kleiner, a, b);
}
template <class T>
Bedingung operator>(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::Groesser, a, b);
}
template <class T>
Bedingung operator<=(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::KleinerGleich, a, b);
}
template <class T>
Bedingung operator>=(const Ausdruck<T>& a, const std::type_identity_t<Ausdruck<T>>& b)
{
    return vergleiche(Vergleich::GroesserGleich, a, b);
}
/// In either direction, exactly n not included; n is 1, 2, 5 or 10.
Bedingung differsByMore(const Zahl& a, const Zahl& b, int n);

Datum getRunDate();
Datum getModelDate(); // 1 January of the assessment year
Zahl getVZ();         // the assessment year
Zahl getYear(const Datum& datum);
Zahl getMonth(const Datum& datum);
/// The last day of a month stays the last one.
Datum addYears(const Datum& datum, const Zahl& jahre);

// The value of one occurrence of a field.
Zahl getNumber(const std::string& feld);
Datum getDate(const std::string& feld);
Text getString(const std::string& feld);
/// Characters from von to before bis.
Zahl digitsToNumber(const std::string& feld, std::size_t von, std::size_t bis);

/// A word that takes any number of fields and groups: allEmpty("Beginn", "Ende"). T is a Bedingung or a Zahl.
template <class T, class Wert>
struct Felderwort
{
    Wert (RuntimeController::*operation)(const Eintrag&, FieldReferences) const;

    T operator()(const std::vector<std::string>& namen) const;
    template <class... Weitere>
    T operator()(const char* name, Weitere... weitere) const
    {
        return (*this)(std::vector<std::string>{name, weitere...});
    }
};
using Felderbedingung = Felderwort<Bedingung, ConditionResult>;
using Felderzahl = Felderwort<Zahl, KAZRationalNumber>;

inline constexpr Felderbedingung allHaveValue{&RuntimeController::allHaveValue};
inline constexpr Felderbedingung allEmpty{&RuntimeController::allEmpty};
inline constexpr Felderbedingung anyHasValue{&RuntimeController::anyHasValue};
inline constexpr Felderbedingung anyEmpty{&RuntimeController::anyEmpty};
inline constexpr Felderbedingung partlyFilled{&RuntimeController::partlyFilled};
inline constexpr Felderbedingung moreThanOneHasValue{&RuntimeController::moreThanOneHasValue};
inline constexpr Felderbedingung notExactlyOneHasValue{&RuntimeController::notExactlyOneHasValue};
inline constexpr Felderbedingung hasDuplicateValues{&RuntimeController::hasDuplicateValues};
inline constexpr Felderbedingung occurrenceExists{&RuntimeController::occurrenceExists};
inline constexpr Felderbedingung occurrenceMissing{&RuntimeController::occurrenceMissing};
inline constexpr Felderzahl sum{&RuntimeController::sum};
inline constexpr Felderzahl countWithValue{&RuntimeController::countWithValue};

/// Of two fields of the same group, entry by entry.
Zahl sumOfProducts(const std::string& a, const std::string& b);

/// What the caller's condition of that name says about the field.
Bedingung checkApplikationsbedingung(const std::string& name, const std::string& feld);

} // namespace tandorrules_53_0::regeln
