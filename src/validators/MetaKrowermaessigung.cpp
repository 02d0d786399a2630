/*
 * Describes the data kind for one assessment year. Both entry points start from the record that
 * getDatenart fills: the constructor hands it to the base class together with the container and
 * field tables and then attaches writer, reader and permitted characters, while getInfo picks a
 * single entry from it and builds no meta model.
 */
#include "validators/MetaKrowermaessigung.h"

#include "rules/meta/YXMLReader.h"
#include "rules/meta/YXMLWriter.h"
#include "util/xml/namespaces.h"
#include "validators/jahrgaenge.h"

#include <map>
#include <stdexcept>

namespace krowermaessigung
{

using namespace tandorrules_53_0;

namespace
{

// Characters that a value may hold, first and last of each range.
constexpr IMetaDataValidierung::Zeichenbereich ZULAESSIGE_ZEICHEN[] = {
    {0x000A, 0x000A}, {0x000D, 0x000D}, {0x0020, 0x007E}, {0x00A1, 0x00A3}, {0x00A5, 0x00A5}, {0x00A7, 0x00A7},
    {0x00A9, 0x00AC}, {0x00AE, 0x00B3}, {0x00B5, 0x00B7}, {0x00B9, 0x00BB}, {0x00BF, 0x00FF}, {0x0152, 0x0153},
    {0x0160, 0x0161}, {0x0178, 0x0178}, {0x017D, 0x017E}, {0x20AC, 0x20AC},
};

// Used both as the name of the data kind and as the root element that the reader is given, so the
// two cannot drift apart.
constexpr const char* DATENART = "KRoWErmaessigung";

DatenartSatz getDatenart(std::int32_t jahr)
{
    using wabo::util::xml::namespaceUri;
// Turns each line of JAHRGAENGE into a map entry, here {2025, "9.1"} and {2026, "2.1"}, so a new
// year needs no edit in this function. A year that is not listed makes at() throw
// std::out_of_range.
#define JAHR_UND_VERSION(jahr, version) {jahr, version},
    static const std::map<std::int32_t, const char*> versionen = {JAHRGAENGE(JAHR_UND_VERSION)};
    const std::string anhaengeVersion = "3";
    return {
        .vz = jahr,
        .appVersion = std::to_string(jahr),
        .version = versionen.at(jahr),
        .datenart = DATENART,
        .anwendung = "wabo",
        .branchUrsprung = "",
        .regelVersion = "53.1.0",
        .yXMLSchemaSpecificationVersion = "2.0",
        .dvlNamespace = namespaceUri("/tandor/tandormorvilla/krowermaessigung/v" + std::to_string(jahr)),
        .anhaengeVersion = anhaengeVersion,
        .anhaengeNamespace = namespaceUri("/tandor/anhaenge/simple/v" + anhaengeVersion),
    };
}

} // namespace

boost::any getInfo(std::int32_t jahr, std::string_view key)
{
    // Runs before the key is looked at, so an unlisted year ends in std::out_of_range whatever the
    // key is.
    const DatenartSatz datenart = getDatenart(jahr);
    const std::pair<std::string_view, boost::any> angaben[] = {
        {IMetaDatenartVZApp::KEY_Datenart, datenart.datenart},
        {IMetaDatenartVZApp::KEY_AppVersion, datenart.appVersion},
        {IMetaDatenartVZApp::KEY_Version, datenart.version},
        {IMetaDatenartVZApp::KEY_Anwendung, datenart.anwendung},
        {IMetaDatenartVZApp::KEY_BranchUrsprung, datenart.branchUrsprung},
        {IMetaDatenartVZApp::KEY_Dezimaltrenner, datenart.dezimaltrenner},
        {IMetaDatenartVZApp::KEY_VZbasiert, datenart.vzBasiert},
        {IMetaDatenartVZApp::KEY_Q77DV, datenart.q77dv},
        {IMetaDatenartVZApp::KEY_VZ, std::to_string(datenart.vz)},
    };
    for (const auto& [name, wert] : angaben)
        if (name == key)
            return wert;
    throw std::runtime_error("Der Schlüssel wird nicht unterstützt!");
}

MetaKrowermaessigung::MetaKrowermaessigung(std::int32_t jahr)
    : MetaDatenartVZApp(getDatenart(jahr), getContainerTabelle(), getFeldTabelle())
{
    // The writer takes a reference to this object, so it is attached here, once the base class is
    // built, and not passed to its constructor.
    setXMLWriter(std::make_unique<YXMLWriter>(*this));
    setXMLReader(std::make_unique<YXMLReader>(YXMLReaderOptionen{.rootElementName = DATENART}));
    getValidierung().setZulaessigeBereiche(std::begin(ZULAESSIGE_ZEICHEN), std::end(ZULAESSIGE_ZEICHEN));
}

} // namespace krowermaessigung
