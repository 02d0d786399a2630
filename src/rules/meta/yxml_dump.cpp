#include "rules/meta/yxml_dump.h"

#include "rules/text.h"

#include <algorithm>

namespace tandorrules_53_0
{

namespace
{

std::string getIdentifierText(const IIdentifier& identifier)
{
    std::vector<std::string> namen;
    split(identifier.getName(), '/', namen);
    namen.erase(namen.begin()); // before the first "/"
    const std::vector<std::int32_t>& indices = identifier.getIndices();
    const std::int32_t root = identifier.getRootIndex();

    // Two indices of a longer path belong to its first and its last step.
    const bool nurEnden = indices.size() == 2 && namen.size() > 2;
    std::string text = "/[" + (root == OHNE_ROOT_INDEX ? "" : std::to_string(root)) + "]";
    for (std::size_t i = 0; i < std::max(namen.size(), indices.size()); ++i)
    {
        const std::size_t index = !nurEnden ? i : i == 0 ? 0 : i + 1 == namen.size() ? 1 : 2;
        text += "/" + (i < namen.size() ? namen[i] : "") + "[" +
                (index < indices.size() ? std::to_string(indices[index]) : "") + "]";
    }
    return text;
}

} // namespace

std::string getDump(const XMLReaderKontext& kontext)
{
    std::string text;
    try
    {
        const std::string art = kontext.steuerungsInformation.getNutzdatenArt();
        const std::string version = kontext.steuerungsInformation.getNutzdatenVersion();
        text = "Ergebnis des yXML-Readers (" + art + "_" + version + "): ";
        text += "<Testfall aktiv=\"ja\" nr=\"0\" beschreibung=\"Datenartversion laut yXML-Reader: " + art + "-" +
                version + "\" methodName=\"checkAll\"><Daten>";
        for (const auto iterator = kontext.daten.createIterator(); iterator->hasNext(); iterator->next())
            text += "<Feld name=\"" + getIdentifierText(*iterator->getIdentifier()) + "\"/>";
        text += "</Daten><Ergebnis></Ergebnis></Testfall>";
    }
    catch (const std::exception& e)
    {
        text += std::string("Beim Erstellen der Debug-Ausgabe fliegt folgende Exception: ") + e.what();
    }
    return text;
}

} // namespace tandorrules_53_0
