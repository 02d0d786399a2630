#pragma once

#include "rules/runtime/Regelwerk.h"

#include <vector>

// The rules of the application for all assessment years, a file for each section. Rows stand in the order in which they
// run; one that holds for some years only says so at its end. A condition asks whether a field is filled only where
// that matters: no comparison with an empty date or text holds, but an empty number reads as 0.
//
// A rule goes through the entries of its field's group and sees one at a time. One that compares them is about the
// group around them, which it names: {.gruppe = "/Vereinfacht_Sonstiges/VerteilungFB"}.
namespace krowermaessigung
{

using namespace tandorrules_53_0::regeln;

/// Rules that look at several sections, or at what may be missing altogether.
Regelliste getGanzerAntragRegeln();
Regelliste getHauptvordruckRegeln();
Regelliste getVereinfachtSonstigesRegeln();
Regelliste getKinderRegeln();
Regelliste getWerbungskostenRegeln();
Regelliste getSonderausgabenagBRegeln();
Regelliste getHAEMRegeln();
Regelliste getSteuerklassenwechselRegeln();
Regelliste getELStAMRegeln();
Regelliste getAnhaengeRegeln();

/// All of them, in the order in which they run.
std::vector<Regelliste> getRegeln();
std::vector<Schemaregel> getSchemaregeln();

} // namespace krowermaessigung
