/*
 * Describes a small data kind for the tests and a validator for it. The parameter objects say what
 * a value may look like, the two tables place fields in repeated containers, and getGartenMeta
 * joins them with a lookup table into meta data that are built once and shared. Gartenvalidator
 * combines such meta data with the rules a test hands in.
 */
#pragma once

#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/runtime/Regelwerk.h"
#include "rules/runtime/Validator.h"
#include "tests/rules/format/pack.h"
#include "tests/rules/runtime/pruefung.h"

// A made-up data kind: up to 3 gardens with beds and their plants, and a house.
namespace tandorrules_53_0
{

// clang-format off
inline constexpr ZahlParameter zahl{};
// Used for Hoehe alone among the fields.
inline constexpr ZahlParameter zahlMitVorzeichen{.vorzeichenErlaubt = true};
inline constexpr ZahlParameter preis{.nachkommastellen = 2};
// The formal check uses a text of 100000 characters as the first that is too long, so the two must
// change together.
inline constexpr StringParameter text{.maxLaenge = 99999, .zeilenumbruchErlaubt = true};
inline constexpr StringParameter bild{.maxLaenge = 9, .ohneInhaltspruefung = true};
inline constexpr DatumParameter datum{.muster = "dd.MM.yyyy"};
// The separator must not occur within a date; the pattern uses dots, so "01.01.2025-30.06.2025"
// splits at one place.
inline constexpr DatumBereichParameter zeitraum{.datum = {.muster = "dd.MM.yyyy"}, .trenner = "-"};
inline constexpr VordefiniertParameter idNr{.typname = "IDNr"};
// Must match the heading of a column in the table of getGartenMeta.
inline constexpr const char* ERDTEILE[] = {"Erdteil"};
inline constexpr TabellenEnumerationParameter land{.tabelle = "T", .spalte = "Land", .kategorien = ERDTEILE};

// The number is how often a container may occur within its parent, and without one it occurs once:
// /Haus[2] is refused. Results such as "not all beds have a value" rest on the 99.
inline constexpr ContainerSatz GARTEN_CONTAINER[] = {
    {"/Garten", 3},
    {"/Garten/Beet", 99},
    {"/Garten/Beet/Pflanze", 99},
    {"/Garten/Summe"},
    {"/Haus"},
    {"/Haus/Anschrift"},
};
// The tests rely on the kinds of value: Nummer is a text, so "02" isn't "2", while Flaeche is a
// number, for which "07.0" is 7.
inline constexpr FeldSatz GARTEN_FELDER[] = {
    {"Nummer",   &text,              "", {.indexFeld = true}, "/Garten/Nummer"},
    {"Baum",     &text,              "", {.maxZeile = 9},     "/Garten/Baum"},
    {"Flaeche",  &zahl,              "", {},                  "/Garten/Beet/Flaeche"},
    {"Gemessen", &datum,             "", {},                  "/Garten/Beet/Gemessen"},
    {"Bluete",   &zeitraum,          "", {},                  "/Garten/Beet/Bluete"},
    {"Art",      &text,              "", {},                  "/Garten/Beet/Pflanze/Art"},
    {"Anzahl",   &zahl,              "", {},                  "/Garten/Beet/Pflanze/Anzahl"},
    {"Preis",    &preis,             "", {},                  "/Garten/Beet/Pflanze/Preis"},
    {"Herkunft", &land,              "", {},                  "/Garten/Beet/Pflanze/Herkunft"},
    {"Gesamt",   &zahl,              "", {},                  "/Garten/Summe/Gesamt"},
    {"Ort",      &text,              "", {},                  "/Haus/Anschrift/Ort"},
    {"Strasse",  &text,              "", {},                  "/Haus/Anschrift/Strasse"},
    {"Hoehe",    &zahlMitVorzeichen, "", {},                  "/Haus/Hoehe"},
    {"IdNr",     &idNr,              "", {},                  "/Haus/IdNr"},
    {"Foto",     &bild,              "", {},                  "/Haus/Foto"},
};
// clang-format on

inline const MetaDatenartVZApp& getGartenMeta()
{
    // The first row names the columns, the others begin with their key. Meta gets the address of
    // this object, so it must be static and stand before it, which also makes it outlive meta.
    static const ITableCache tabellen = pack("Land;Land.Gen;Land.Nr;Erdteil\n1;Japans;;Asien\n2;Polens;48;Europa");
    static const MetaDatenartVZApp meta({.vz = 2025, .appVersion = "2025", .datenart = "Garten", .anwendung = "Muster"},
                                        GARTEN_CONTAINER, GARTEN_FELDER, &tabellen);
    return meta;
}

class Gartenvalidator : public Validator
{
public:
    // The base is built before the member, so getElemente can already be used for the rules.
    // Lists, schema rules and meta data must fit together, as fields in the rules are looked up by
    // name in those elements.
    explicit Gartenvalidator(const std::vector<regeln::Regelliste>& listen,
                             const std::vector<regeln::Schemaregel>& schemaregeln = {},
                             const MetaDatenartVZApp& meta = getGartenMeta())
        : Validator("Gartenvalidator", meta), m_regeln(getElemente(), listen, schemaregeln)
    {
    }

    boost::any getInfo(const std::string&) const override { return {}; }

private:
    // This is how the base gets at the rules. The member is built after the base, so they can't be
    // asked for while the base is still being constructed.
    const IValidatorIntern& getRegeln() const override { return m_regeln; }

    regeln::Regelwerk m_regeln;
};

} // namespace tandorrules_53_0
