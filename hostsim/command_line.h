#pragma once

#include <cstddef>
#include <map>
#include <ostream>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

// Reads a call of hostsim by its table of commands: what stands there is what --help shows and what a call may give.
namespace hostsim
{

/// A call that no command takes.
struct FalscherAufruf : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// The form of a moment; a value that has it is checked.
inline constexpr const char* MOMENT = "YYYYMMDDhhmmss";

struct Option
{
    const char* name;
    const char* wert = ""; // what follows the name; empty for a switch
};

struct Argumente
{
    std::vector<std::string> woerter;
    std::map<std::string, std::string> optionen;

    bool has(const std::string& option) const { return optionen.contains(option); }
    /// The empty text for an option that isn't given.
    std::string get(const std::string& option) const { return has(option) ? optionen.at(option) : ""; }
};

struct Befehl
{
    const char* name;
    const char* woerter; // as people read them, and how many there may be
    std::size_t mindestens;
    std::size_t hoechstens;
    std::vector<Option> optionen;
    const char* zweck;
    /// Answers the exit status.
    int (*run)(const Argumente&);
};

/// What the call gives behind the command's name; throws FalscherAufruf for anything that the command doesn't take.
Argumente readArgumente(const Befehl& befehl, std::span<const std::string> aufruf);

void printUsage(std::ostream& out, std::span<const Befehl> befehle);

} // namespace hostsim
