#pragma once

#include "rules/runtime/Regelwerk.h"

#include <string>
#include <vector>

// Rules that many sections have in the same form. Each is reported on its first field.
namespace krowermaessigung
{

using tandorrules_53_0::regeln::Bedingung;
using tandorrules_53_0::regeln::Regel;
using tandorrules_53_0::regeln::Regelmerkmale;
using Felder = std::vector<std::string>;

/// A total other than 0 without any of the values that it is made of.
Regel summeOhneEinzelwerte(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale = {});
/// Values without their total.
Regel einzelwerteOhneSumme(const std::string& name, const std::string& summe, const Felder& einzelwerte,
                           const Regelmerkmale& merkmale = {});
/// A total that doesn't follow from its values; the condition says when.
Regel falscheSumme(const std::string& name, const std::string& summe, const Bedingung& weichtAb,
                   const Regelmerkmale& merkmale = {});
/// Two fields of a group of which only one is filled.
Regel gemeinsam(const std::string& name, const std::string& feld, const std::string& anderes, const std::string& gruppe,
                const Regelmerkmale& merkmale = {});

/// A birthday that lies on the day of the run or after it.
Regel nichtVorHeute(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale = {});
/// A date after the day of the run.
Regel inDerZukunft(const std::string& name, const std::string& datum, const Regelmerkmale& merkmale = {});
/// A period that ends before it begins.
Regel vonNachBis(const std::string& name, const std::string& feld, const std::string& von, const std::string& bis,
                 const Regelmerkmale& merkmale = {});

} // namespace krowermaessigung
