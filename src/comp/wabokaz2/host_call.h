#pragma once

#include "comp/wabokaz2/log.h"

#include <exception>
#include <string>

namespace wabo::kaz2
{

/// Runs an operation that the host calls. Nothing is thrown into the host: an exception becomes a line in its log and
/// the answer given for failures.
template <class Operation, class Antwort>
Antwort hostCall(const char* name, Antwort beiFehler, Operation&& operation) noexcept
{
    const auto melde = [name](const char* text) noexcept {
        try
        {
            log(plugin2::iface::LOG_FEHLER, std::string("Unerwarteter Fehler in ") + name + ": " + text);
        }
        catch (...)
        {
        }
    };
    try
    {
        const LogLimit limit;
        return operation();
    }
    catch (const std::exception& fehler)
    {
        melde(fehler.what());
    }
    catch (...)
    {
        melde("unbekannte Ausnahme");
    }
    return beiFehler;
}

} // namespace wabo::kaz2
