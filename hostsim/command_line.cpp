#include "hostsim/command_line.h"

#include <algorithm>
#include <string_view>

namespace hostsim
{

namespace
{

bool istMoment(const std::string& wert)
{
    return wert.size() == std::string_view(MOMENT).size() &&
           wert.find_first_not_of("0123456789") == std::string::npos && wert.substr(8, 2) < "24" &&
           wert.substr(10, 2) < "60" && wert.substr(12) < "60";
}

} // namespace

Argumente readArgumente(const Befehl& befehl, std::span<const std::string> aufruf)
{
    const std::string name = befehl.name;
    Argumente argumente;
    for (auto wort = aufruf.begin(); wort != aufruf.end(); ++wort)
    {
        if (!wort->starts_with('-'))
        {
            argumente.woerter.push_back(*wort);
            continue;
        }
        const auto option = std::ranges::find(befehl.optionen, *wort, &Option::name);
        if (option == befehl.optionen.end())
            throw FalscherAufruf(name + " has no option " + *wort);
        const std::string_view form = option->wert;
        std::string& wert = argumente.optionen[option->name];
        if (form.empty())
            continue;
        if (++wort == aufruf.end())
            throw FalscherAufruf(std::string(option->name) + " needs a value");
        wert = *wort;
        if (form == MOMENT && !istMoment(wert))
            throw FalscherAufruf(std::string(option->name) + " takes " + MOMENT + ", not '" + wert + "'");
    }
    if (argumente.woerter.size() < befehl.mindestens)
        throw FalscherAufruf(name + " needs " + befehl.woerter);
    if (argumente.woerter.size() > befehl.hoechstens)
        throw FalscherAufruf(name + " can't use '" + argumente.woerter[befehl.hoechstens] + "'");
    return argumente;
}

void printUsage(std::ostream& out, std::span<const Befehl> befehle)
{
    out << "usage: hostsim COMMAND ...\n";
    for (const Befehl& befehl : befehle)
    {
        out << "  " << befehl.name << (*befehl.woerter ? " " : "") << befehl.woerter;
        for (const auto& [name, wert] : befehl.optionen)
            out << " [" << name << (*wert ? " " : "") << wert << ']';
        out << "\n      " << befehl.zweck << '\n';
    }
    out << "Exit status: 0 when all was processed, whatever was found; 1 when something failed; 2 for a wrong call.\n";
}

} // namespace hostsim
