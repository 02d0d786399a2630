#include "validators/rules/rule_shapes.h"

namespace krowermaessigung
{

using namespace tandorrules_53_0::regeln;

Bedingung istAusserhalbDesZeitraums()
{
    const auto jahr = getYear(getRunDate());
    const auto veranlagungsjahr = getYear(getModelDate());
    return anyHasValue("Bundesfinanzamtsnummer", "Stnr_2") &&
           (jahr < veranlagungsjahr - 1 || (jahr == veranlagungsjahr - 1 && getMonth(getRunDate()) < 11) ||
            jahr > veranlagungsjahr);
}

Regel summeOhneEinzelwerte(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale)
{
    return {name, summe, allHaveValue({summe}) && getNumber(summe) != 0 && allEmpty(einzelwerte),
            "Es wurde die Summe der '{" + summe + "}' eingetragen, es wurden aber keine Einzelwerte angegeben.",
            merkmale};
}

Regel einzelwerteOhneSumme(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale)
{
    return {name, summe, anyHasValue(einzelwerte) && allEmpty({summe}),
            "Es liegt kein Eintrag zu dem Feld '{" + summe + "}' vor.", merkmale};
}

Regel falscheSumme(const std::string& name, const std::string& summe, const Felder& einzelwerte, const Zahl& toleranz,
                   const Regelmerkmale& merkmale)
{
    return falscheSumme(
        name, summe, anyHasValue(einzelwerte) && differsByMore(getNumber(summe), sum(einzelwerte), toleranz), merkmale);
}

Regel falscheSumme(const std::string& name, const std::string& summe, const Bedingung& weichtAb,
                   const Regelmerkmale& merkmale)
{
    return {name, summe, allHaveValue({summe}) && weichtAb,
            "Die sich rechnerisch ergebende Summe aus den erklärten Beträgen stimmt nicht mit dem erklärten "
            "Gesamtbetrag überein.",
            merkmale};
}

Regel nurEinesAngegeben(const std::string& name, const std::string& feld, const std::string& anderes,
                        const Regelmerkmale& merkmale)
{
    return {name, feld, partlyFilled({feld, anderes}),
            "Die Felder '{" + feld + "}' und '{" + anderes + "}' müssen gemeinsam angegeben werden.", merkmale};
}

Regel nichtVorHeute(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale)
{
    return {name, datum, getDate(datum) >= getRunDate(), "Das Datum muss kleiner als das heutige Datum gewählt werden.",
            merkmale};
}

Regel inDerZukunft(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale)
{
    return {name, datum, getDate(datum) > getRunDate(), "Das Datum darf nicht in der Zukunft liegen.", merkmale};
}

Regel beginnNachEnde(const std::string& name, const std::string& von, const std::string& bis,
                     const Regelmerkmale& merkmale)
{
    return {name, bis, getDate(von) > getDate(bis),
            "Die Datumsangabe in '{" + von + "}' muss vor der Datumsangabe in '{" + bis + "}' liegen.", merkmale};
}

} // namespace krowermaessigung
