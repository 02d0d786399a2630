#pragma once

#include <string>

namespace wabo::plugin2::iface
{

/// What the host knows of the case as a whole: who sends it, and when and how.
class ISteuerfall
{
public:
    virtual ~ISteuerfall() = default;

    /// Fourteen digits, YYYYMMDDhhmmss; empty before the transmission.
    virtual const std::string& getUebermittlungszeitpunkt() const = 0;
    virtual const std::string& getHersteller() const = 0;
    virtual const std::string& getTestmerker() const = 0;
    virtual const std::string& getHashcode() const = 0;
    virtual const std::string& getVersandart() const = 0;
    virtual bool istSigniert() const = 0;
    /// The case's name, as it may stand in file names.
    virtual const std::string& getName() const = 0;
};

} // namespace wabo::plugin2::iface
