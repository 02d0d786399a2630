#include "comp/wabokaz2/print/expressions/PropertyPublisherAttendant.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/print/print_variables.h"
#include "util/utf8str.h"

#include <map>

namespace wabo::print2
{

using kaz2::log;
using namespace plugin2::iface;

namespace
{

constexpr const char* NICHT_EXPORTIERT = "wird.nicht.exportiert";

const std::map<std::string, std::string>& getVariablennamen()
{
    using Property = DataItemSetWAbOData2;
    static const std::map<std::string, std::string> namen = {
        {Property::getPropertyFeldkennung(), variable::FELD_KENNUNG},
        {Property::getPropertyKennzahl(), "feld.kennzahl"},
        {Property::getPropertyKennzahl_ignoriert(), "feld.kennzahlIgnoriert"},
        {Property::getPropertyLfdnr_vordruck(), "feld.lfdnrvordruck"},
        {Property::getPropertyMzi(), "feld.mzi"},
        {Property::getPropertySachbereich(), "feld.sachbereich"},
        {Property::getPropertySonderdruck(), "feld.sonderdruck"},
        {Property::getPropertyUntersachbereich(), "feld.untersachbereich"},
        {Property::getPropertyWert(), "feld.wert"},
        {Property::getPropertyWertlaenge(), "feld.wert.laenge"},
        {Property::getPropertyFormat(), "feld.format"},
        {Property::getPropertyAnzahlnachkommastellen(), "feld.anzahlNachkommastellen"},
        {Property::getPropertyFeldformat(), NICHT_EXPORTIERT},
        {Property::getPropertyReferenzId(), NICHT_EXPORTIERT},
    };
    return namen;
}

} // namespace

void PropertyPublisherAttendant::initialize()
{
    std::string modus;
    getConfiguration().getStringVariable("exportModus", modus);
    m_mapping = util::utf8str::toUpper(modus) == "MAPPING";
}

void PropertyPublisherAttendant::processDataField(FormatState& state, DataField& feld)
{
    BaseIntrusivePtr<FormatStateVariables> variablen;
    if (!state.getVariables(variablen, SCOPE_CONTEXT))
        return;
    const auto* mitDaten = dynamic_cast<const DataItemDataField*>(&feld);
    const auto daten = mitDaten ? mitDaten->getDataItem() : nullptr;
    if (!daten)
        return log(LOG_FEHLER, "Fehler: aufruf mit DataField, das keine DataItem ist! Dieser Iterator kann nur mit dem "
                               "neuen Data API benutzt werden!");
    const auto properties = daten->getPropertyIterator();
    DataItemProperty property;
    while (properties && properties->hasNext())
    {
        properties->next(property);
        std::string name;
        if (!getVariablenname(property.name, name))
            log(LOG_FEHLER, "Fehlende Information, worunter die Property [" + property.name +
                                "] veroeffentlicht werden soll - wird ignoriert");
        else if (name == NICHT_EXPORTIERT)
            continue;
        else if (property.type == DataItemProperty::TEXT)
            variablen->setStringVariable(name, property.text);
        else if (property.type == DataItemProperty::INT)
            variablen->setIntVariable(name, property.intValue);
        else if (property.type == DataItemProperty::UNSIGNED)
            variablen->setUnsignedVariable(name, property.unsignedValue);
        else
            log(LOG_HINWEIS, "Unerwartete Typinformation, Property nicht exportiert: " + property.name);
    }
}

bool PropertyPublisherAttendant::getVariablenname(const std::string& property, std::string& name) const
{
    static const std::string INDEX = DataItemSetWAbOData2::getPropertyIndex();
    if (!m_mapping)
        name = property;
    else if (property.starts_with(INDEX))
        name = variable::FELD_INDEX + property.substr(INDEX.size());
    else if (const auto eintrag = getVariablennamen().find(property); eintrag != getVariablennamen().end())
        name = eintrag->second;
    else
        return false;
    return true;
}

} // namespace wabo::print2
