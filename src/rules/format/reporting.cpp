#include "rules/format/reporting.h"

#include "rules/format/error_texts.h"
#include "rules/text.h"

namespace tandorrules_53_0
{

std::string replaceFieldNamePlaceholder(const std::string& text, const IDaten& daten, const IIdentifier& feld)
{
    return replaceAll(text, "<fieldName>", daten.getFeldPfad(feld));
}

std::string fillFieldPlaceholders(const std::string& text, const IDaten& daten, const IIdentifier& feld,
                                  const std::string& wert)
{
    return replaceAll(replaceAll(text, "$Feld.Wert$", wert), "$Feld$", "$" + daten.getFeldPfad(feld) + "$");
}

FormatErgebnis meldeFormalenFehler(IErgebnis& ergebnis, const std::string& errorKey, const IIdentifier& feld,
                                   const std::string& meldung, bool ohneMeldung)
{
    if (!ohneMeldung)
        ergebnis.addFehler(Key::formalePruefung, errorKey, feld, meldung);
    return errorKey == Key::testIDNummer ? FORMAT_TEST_IDNUMMER : FORMAT_UNGUELTIG;
}

FormatErgebnis meldeFehler(const std::string& errorKey, const std::string& text, const WertPruefKontext& kontext)
{
    return meldeFormalenFehler(kontext.getErgebnis(), errorKey, kontext.getIdentifier(),
                               replaceFieldNamePlaceholder(text, kontext.getDaten(), kontext.getIdentifier()),
                               kontext.istOhneMeldung());
}

FormatErgebnis checkTextlaenge(std::size_t laenge, int minLaenge, int maxLaenge, const WertPruefKontext& kontext)
{
    const auto melde = [&](const char* errorKey, const char* platzhalter, int grenze) {
        return meldeFehler(errorKey, replaceAll(getFehlertext(errorKey), platzhalter, std::to_string(grenze)), kontext);
    };

    if (minLaenge > 0 && laenge < static_cast<std::size_t>(minLaenge))
        return melde(Key::stringZuKurz, "<minLength>", minLaenge);
    if (maxLaenge > 0 && laenge > static_cast<std::size_t>(maxLaenge))
        return melde(Key::stringZuLang, "<maxLength>", maxLaenge);
    return FORMAT_GUELTIG;
}

} // namespace tandorrules_53_0
