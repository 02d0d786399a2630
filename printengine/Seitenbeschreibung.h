#pragma once

#include "printengine/document.h"

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

// A Druckvorlage as the engine works with it: read once, references resolved, measures as numbers.
namespace printengine
{

using Variablen = std::map<std::string, std::string, std::less<>>;

/// A text of a format template: how it stands in the line, and the variable that holds what stands there.
struct Textvorlage
{
    Text layout;
    std::string variable;
    /// Without content the text is left out instead of keeping its room.
    bool ignoriereKeinInhalt = false;
};

/// What an element of a format template adds to the document, and the texts that it still lacks.
struct Druckelement
{
    std::variant<Raender, Laufzeile, Festzeile> muster;
    std::vector<Textvorlage> texte;
};

/// A class of the engine or the plug-in with the values that the description gives it.
struct Komponente
{
    std::string klasse;
    Variablen variablen;
};

struct Alternative
{
    Komponente bedingung;
    std::vector<Druckelement> elemente;
};

/// The first alternative whose condition holds is printed.
using Formatvorlage = std::vector<Alternative>;

/// An element of the run data with all that lies in it.
struct Inhalt
{
    enum Art
    {
        LAUFDATEN,
        VORDRUCK,
        BLOCK,
        STATISCH,
        FELD,
        HINWEISTEXT,
    };

    Art art = LAUFDATEN;
    /// Of a field: its path in the data.
    std::string name = {};
    const Formatvorlage* vorlage = nullptr;
    /// What its context holds from the start.
    Variablen variablen = {};
    /// A heading that names the data below it.
    bool ersetzen = false;
    /// A heading that pages below it repeat at their top.
    bool istKopftitel = false;
    /// Length of the path that it stands for in the data.
    int tiefe = 0;
    std::vector<Inhalt> darin = {};
};

/// Where a field is printed: for each element of the run data on the way to it the element's position in the one around
/// it, then the occurrences that it adds to the path. The order of these rows is the order of print. An occurrence,
/// which only the data know, stands as its level's complement.
using Platz = std::vector<int>;

/// Points into itself, so it can be moved but not copied.
struct Seitenbeschreibung
{
    Seitenbeschreibung() = default;
    Seitenbeschreibung(Seitenbeschreibung&&) = default;
    Seitenbeschreibung& operator=(Seitenbeschreibung&&) = default;

    /// In the order in which they are asked.
    std::vector<Komponente> attendants;
    Komponente fixierung;
    Variablen globale;
    std::vector<const Formatvorlage*> ausgabe;
    Inhalt laufdaten;
    /// Of the printed fields, by their path in the data.
    std::unordered_map<std::string, Platz> plaetze;
    std::map<std::string, Formatvorlage, std::less<>> formatvorlagen;
};

/// Throws std::runtime_error for a text that is no Druckvorlage.
Seitenbeschreibung readSeitenbeschreibung(std::string_view xml);

} // namespace printengine
