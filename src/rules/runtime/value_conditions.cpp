/*
 * Answers questions about a single value: whether it is set, whether it is in a list and whether
 * it fits a format. The field conditions read their value through the controller, and
 * numberIsNoneOf and isInvalidPredefined build on their positive counterparts. Even so, the paired
 * field conditions are not negations of each other, because a field without value fulfils neither.
 * FulfilledOnEmpty comes up where the answer rests on something marked empty.
 */
#include "rules/runtime/value_conditions.h"

#include "rules/format/FormatDefinitionString.h"
#include "rules/verifier/FormatDefinitionVordefiniert.h"

#include <algorithm>

namespace tandorrules_53_0
{

using enum ConditionResult;

ConditionResult isSet(const KAZValue& wert)
{
    return wert.hasValue() && !wert.isInvalid() && !wert.isEmpty() ? Fulfilled : NotFulfilled;
}

// Not the opposite of isSet: 5 + EMPTY is a 5 that has a value but is marked empty, so both
// conditions give NotFulfilled for it.
ConditionResult isNotSet(const KAZValue& wert)
{
    if (wert.hasValue() || wert.isInvalid())
        return NotFulfilled;
    return wert.isEmpty() ? FulfilledOnEmpty : Fulfilled;
}

ConditionResult numberIsOneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                              const std::set<KAZRationalNumber>& liste)
{
    const KAZRationalNumber zahl = controller.getNumber(stand, feld);
    // Equality looks at the value alone, so without the mark checks an empty entry, which reads as
    // 0, would match a field that holds 0.
    const auto istGleich = [&](const KAZRationalNumber& z) { return !z.isInvalid() && !z.isEmpty() && z == zahl; };
    return isSet(zahl) == Fulfilled && std::any_of(liste.begin(), liste.end(), istGleich) ? Fulfilled : NotFulfilled;
}

ConditionResult numberIsNoneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::set<KAZRationalNumber>& liste)
{
    const auto istUngueltig = [](const KAZRationalNumber& z) { return z.isInvalid(); };
    const auto istUngewiss = [](const KAZRationalNumber& z) { return z.isEmpty(); };
    // With 5 in the field, {3, 7} gives Fulfilled, {3, EMPTY} gives FulfilledOnEmpty and {5,
    // EMPTY} gives NotFulfilled. An invalid entry decides before the uncertain ones are looked at.
    if (isSet(controller.getNumber(stand, feld)) == NotFulfilled ||
        numberIsOneOf(controller, stand, feld, liste) == Fulfilled ||
        std::any_of(liste.begin(), liste.end(), istUngueltig))
        return NotFulfilled;
    return std::any_of(liste.begin(), liste.end(), istUngewiss) ? FulfilledOnEmpty : Fulfilled;
}

ConditionResult stringIsOneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                              const std::set<KAZString>& liste)
{
    const KAZString text = controller.getString(stand, feld);
    // The set finds texts by their bytes, so hasValue is what keeps a field without text from
    // matching an entry such as EMPTY.
    return text.hasValue() && liste.contains(text) ? Fulfilled : NotFulfilled;
}

ConditionResult stringIsNoneOf(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::set<KAZString>& liste)
{
    const KAZString text = controller.getString(stand, feld);
    if (!text.hasValue() || liste.contains(text))
        return NotFulfilled;
    // No entry equals the text here, but a marked one leaves that open: "x" against {EMPTY, "a"}
    // gives FulfilledOnEmpty.
    for (const KAZString& anderer : liste)
        if (anderer.isInvalid() || anderer.isEmpty())
            return anderer.isInvalid() ? NotFulfilled : FulfilledOnEmpty;
    return Fulfilled;
}

ConditionResult isAllowedValue(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                               const std::vector<KAZString>& kategorien)
{
    std::vector<std::string> texte;
    for (const KAZString& kategorie : kategorien)
    {
        // A category that is not set ends the check instead of being left out of the lookup.
        if (isSet(kategorie) == NotFulfilled)
            return NotFulfilled;
        texte.push_back(kategorie.getValue());
    }
    const KAZString text = controller.getString(stand, feld);
    const FormatDefinitionString* format = feld.getElement().textformat;
    // The format may be null and is tested before its use; a field without one has no allowed
    // values.
    const bool gilt = format && text.hasValue() && format->getWerteZuKategorie(texte).contains(text.getValue());
    return gilt ? Fulfilled : NotFulfilled;
}

ConditionResult isValidPredefined(const RuntimeController& controller, const Eintrag& stand, const FieldReference& feld,
                                  const char* typname)
{
    const KAZString text = controller.getString(stand, feld);
    const FormatDefinitionVordefiniert format(VordefiniertParameter{.typname = typname});
    // pruefeWert answers 0 for a value that fits; any other result counts as a failed check.
    const bool gilt =
        text.hasValue() && format.pruefeWert(text.getValue(), controller.getParameters().defdatenSteuernummer) == 0;
    return gilt ? Fulfilled : NotFulfilled;
}

ConditionResult isInvalidPredefined(const RuntimeController& controller, const Eintrag& stand,
                                    const FieldReference& feld, const char* typname)
{
    // isValidPredefined gives NotFulfilled both for a missing value and for a failed check; this
    // tells the two apart.
    const bool hatWert = controller.getString(stand, feld).hasValue();
    return hatWert && isValidPredefined(controller, stand, feld, typname) == NotFulfilled ? Fulfilled : NotFulfilled;
}

} // namespace tandorrules_53_0
