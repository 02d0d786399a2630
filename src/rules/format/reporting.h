#pragma once

#include "rules/IFormatDefinition.h"

#include <string>

// Formal errors on their way to the collector: names and values go into their texts.
namespace tandorrules_53_0
{

/// Fills "<fieldName>".
std::string replaceFieldNamePlaceholder(const std::string& text, const IDaten& daten, const IIdentifier& feld);
/// Fills "$Feld.Wert$" and "$Feld$".
std::string fillFieldPlaceholders(const std::string& text, const IDaten& daten, const IIdentifier& feld,
                                  const std::string& wert);

FormatErgebnis meldeFormalenFehler(IErgebnis& ergebnis, const std::string& errorKey, const IIdentifier& feld,
                                   const std::string& meldung, bool ohneMeldung);
FormatErgebnis meldeFehler(const std::string& errorKey, const std::string& text, const WertPruefKontext& kontext);

/// Reports a text of too few or too many characters; a limit below 1 is none.
FormatErgebnis checkTextlaenge(std::size_t laenge, int minLaenge, int maxLaenge, const WertPruefKontext& kontext);

} // namespace tandorrules_53_0
