#pragma once

#include "host/IPrintDaten.h"
#include "host/print/ObjectFactory.h"
#include "printengine/Seitenbeschreibung.h"
#include "printengine/document.h"

#include <stdexcept>

namespace printengine
{

/// The Druckvorlage names a class that nobody has registered.
class UnknownClass : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Walks a Seitenbeschreibung over the data: every value of a printed field gets its line, in the description's order.
/// What the classes from the factory throw passes through.
Dokument render(const Seitenbeschreibung& beschreibung, wabo::plugin2::iface::IPrintDaten& daten,
                const wabo::print2::ObjectFactory& factory);

} // namespace printengine
