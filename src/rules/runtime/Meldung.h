#pragma once

#include "rules/runtime/RuntimeController.h"

#include <functional>
#include <string>
#include <vector>

namespace tandorrules_53_0
{

/// The message of a rule. What stands in braces is filled in:
///
///     {Stnr_2}              path of the field, which the reader sees between dollar signs
///     {Stnr_2.Wert}         its value as the data have it: "1" for a choice, not the text that people see
///     {Land->Gen}           the text that its format has for the value in that category, "Polens" for example
///     {#/Kinder}            position of that group's entry
///     {/Kinder[='7']/Name}  any of these for the entry that has the key (Schritt); its position is "?" for none
///     {#0} {#1}             position of the entry at hand on the first, the second level of its path
///     {#0+1} {#0-1}         position on the innermost level, shifted; the digits in front don't count
///     {#Usb}                number of the form that the rule stands in, 0 for none
///     {#LfdNr.AnlageNBez}   the person that the section belongs to
///     {VZ} {VZ-1} {VZ+1}    the assessment year, the one before and the one after
class Meldung
{
public:
    /// The rule goes through the entries of the group. Throws std::invalid_argument for an unknown field.
    Meldung(const Elementverzeichnis& elemente, const Wiederholgruppe& regelgruppe, const std::string& vorlage);

    /// As it reads at the entry where the rule stands.
    std::string fillMessage(const Eintrag& stand, const RuntimeController& controller) const;

private:
    /// A placeholder and the text before it.
    struct Platzhalter
    {
        std::string davor;
        std::function<std::string(const Eintrag&, const RuntimeController&)> fill;
    };

    std::vector<Platzhalter> m_platzhalter;
    std::string m_rest;
};

} // namespace tandorrules_53_0
