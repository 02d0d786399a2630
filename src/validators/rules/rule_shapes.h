#pragma once

#include "rules/runtime/Regelwerk.h"

#include <string>
#include <vector>

// Rules that many sections have in the same form, reported on their first field where nothing else is said.
namespace krowermaessigung
{

using tandorrules_53_0::regeln::Bedingung;
using tandorrules_53_0::regeln::Regel;
using tandorrules_53_0::regeln::Regelmerkmale;
using tandorrules_53_0::regeln::Zahl;
using Felder = std::vector<tandorrules_53_0::regeln::Name>;

/// Applications are taken from November before the assessment year to its end.
Bedingung istAusserhalbDesZeitraums();

/// A total other than 0 without any of the values that it is made of.
Regel summeOhneEinzelwerte(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale = {});
/// Values without their total.
Regel einzelwerteOhneSumme(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale = {});
/// A total that differs from the sum of its values by more than the tolerance.
Regel falscheSumme(const std::string& name, const std::string& summe, const Felder& einzelwerte, const Zahl& toleranz,
                   const Regelmerkmale& merkmale = {});
/// A total that follows from its values in another way; the condition says when it doesn't.
Regel falscheSumme(const std::string& name, const std::string& summe, const Bedingung& weichtAb,
                   const Regelmerkmale& merkmale = {});
/// Two fields of which only one is filled.
Regel nurEinesAngegeben(const std::string& name, const std::string& feld, const std::string& anderes,
                        const Regelmerkmale& merkmale = {});

/// A date on the day of the run or after it.
Regel nichtVorHeute(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale = {});
/// A date after the day of the run.
Regel inDerZukunft(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale = {});
/// A period that begins after its end, on which it is reported.
Regel beginnNachEnde(const std::string& name, const std::string& von, const std::string& bis,
                     const Regelmerkmale& merkmale = {});

} // namespace krowermaessigung
