#pragma once

#include "hostsim/Request.h"

#include <optional>
#include <ostream>
#include <string>

// Checks a submission as a host does: reads it, processes it, prints it if wanted and keeps what the plug-in says.
namespace hostsim
{

struct Auftrag
{
    /// The assessment year; an empty text stands for the one that the payload names.
    std::string jahr = {};
    /// With a moment (YYYYMMDDhhmmss) the submission is a test case of that moment, without one a real case of today.
    std::string datum = {};
    bool hinweise = false;
    /// Without a file nothing is printed.
    std::optional<std::string> pdf = {};
    bool vorschau = false;
};

struct Ergebnis
{
    int code = 0;
    Result result;
};

/// The assessment year that the payload's version names, or any one for broken XML, which the plug-in has to refuse.
/// Throws std::runtime_error when there is none.
std::string findJahr(const std::string& submission);

/// Whether the plug-in went through with the submission, whatever it found.
bool istVerarbeitet(int code);

/// Throws std::runtime_error when there is no service for the year.
Ergebnis check(std::string submission, const Auftrag& auftrag);

/// "/Kinder[2]/AllgAngaben[1]/Vorname[1]" becomes "Kinder[2]/AllgAngaben/Vorname". Some paths begin at the envelope,
/// and those of unknown elements have [0] everywhere.
std::string kurzerPfad(std::string pfad);

/// The findings as people read them.
void printText(std::ostream& out, const std::string& datei, const Ergebnis& ergebnis);
/// Everything that the plug-in says, as one line of JSON.
void printJson(std::ostream& out, const std::string& datei, const Ergebnis& ergebnis);

} // namespace hostsim
