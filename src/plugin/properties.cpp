#include "plugin/properties.h"

#include "validators/MetaKrowermaessigung.h"

namespace wabo::kaz2
{

using plugin2::iface::PluginInformation;

namespace
{

void addInfoEntry(const boost::any& wert, const std::string& key, PluginInformation& information)
{
    const auto* text = boost::any_cast<std::string>(&wert);
    if (text && !text->empty())
        information.emplace(key, *text);
}

} // namespace

PropertyList createPluginProperties(const PropertyList& properties)
{
    PropertyList liste{{"isBetaVersion", "false"}};
    for (const auto& property : properties)
        if (property.first != "isBetaVersion")
            liste.push_back(property);
    return liste;
}

PluginInformation createPluginInformation(int jahr)
{
    const auto getInfo = [=](std::string_view key) { return krowermaessigung::getInfo(jahr, key); };
    PluginInformation information;
    addInfoEntry(getInfo("Version"), "Label-Information", information);
    addInfoEntry(getInfo("BranchUrsprung"), "Branch-Information", information);
    addInfoEntry(getInfo("Datenart"), "Datenart", information);
    const boost::any vzBasiert = getInfo("VZbasiert");
    if (const bool* jaehrlich = boost::any_cast<bool>(&vzBasiert))
    {
        if (*jaehrlich)
            addInfoEntry(getInfo("VZ"), "Veranlagungszeitraum", information);
        else
            addInfoEntry(getInfo("AppVersion"), "Version", information);
    }
    information.emplace("KAZ Runtime-Version", "53_0");
    return information;
}

std::string joinWithStar(const std::string& a, const std::string& b)
{
    return a + "*" + b;
}

} // namespace wabo::kaz2

namespace wabo::tandormorvilla
{

const kaz2::PropertyList& pluginProperties()
{
    static const kaz2::PropertyList properties = kaz2::createPluginProperties({
        {"verfahren", "TandorMorvilla"},
        {"datenArt", "KRoWErmaessigung"},
        {"transformNutzdaten", "true"},
        {"allowNonAuthenticatedTransmission", "false"},
        {"allowAuthenticatedTransmission", "true"},
        {"allowPrinting", "true"},
        {"validateXmlFull", "true"},
        {"maxInputSize", "104857600"},
        {"maxCompressedSize", "52428800"},
    });
    return properties;
}

} // namespace wabo::tandormorvilla
