#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The words of the printed application. A row holds for every path that ends with its own; where several do, the
// longest one wins. {VZ} stands for the assessment year, {VZ-1} and {VZ+1} for the years around it.
namespace krowermaessigung
{

struct UeberschriftMerkmale
{
    const char* erlaeuterung = "";
    /// How many occurrences the form has room for; 0 for as many as the data kind allows.
    std::int32_t druckMaximum = 0;
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
};

struct Ueberschrift
{
    std::string_view pfadEnde;
    /// Empty for a group that prints without a heading, as one without a row does. "$PersonTyp.Wert$" and
    /// "$#/Kinder$" are filled while printing.
    const char* text;
    UeberschriftMerkmale merkmale = {};
};

enum class Druck
{
    Ja,
    /// The form has the field, but doesn't show it.
    Verborgen,
    /// The form doesn't have the field.
    Nein,
};

struct BeschriftungMerkmale
{
    Druck druck = Druck::Ja;
    /// Where the field prints, as a line of the form; 0 for its own line.
    int zeile = 0;
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
};

struct Beschriftung
{
    /// One field of a year has it, or any number when it begins with "*/".
    std::string_view pfadEnde;
    const char* text;
    BeschriftungMerkmale merkmale = {};
};

/// Throws std::runtime_error for a row that no group or field of any year has.
void requireUseOfAllTexts();
const Ueberschrift& getUeberschrift(std::string_view pfad, std::int32_t jahr);
/// Throws std::runtime_error for a field without a label.
const Beschriftung& getBeschriftung(const std::string& pfad, std::int32_t jahr);

} // namespace krowermaessigung
