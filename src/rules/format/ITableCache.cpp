#include "rules/format/ITableCache.h"

#include "rules/text.h"
#include "util/inflate.h"

#include <sstream>

namespace tandorrules_53_0
{

namespace
{

std::vector<std::string> splitZeile(std::string_view zeile)
{
    std::vector<std::string> zellen;
    split(zeile, ';', zellen);
    for (std::string& zelle : zellen)
        zelle = trim(zelle);
    return zellen;
}

ITableCache::Tabelle readTabelle(const std::string& name, const std::string& text)
{
    std::istringstream strom(text);
    std::string zeile;
    std::getline(strom, zeile);
    const std::vector<std::string> titel = splitZeile(zeile);
    ITableCache::Tabelle tabelle;
    for (const std::string& spalte : titel)
        tabelle[spalte];

    while (std::getline(strom, zeile))
    {
        if (zeile.empty())
            continue;
        // In a row, unlike the first line, nothing follows a ";" at the end.
        const std::vector<std::string> zellen =
            splitZeile(std::string_view(zeile).substr(0, zeile.size() - zeile.ends_with(';')));
        if (zellen.size() != titel.size())
            throw std::runtime_error("Erroneous csv-file " + name + " values " + zeile +
                                     " do not correspond to header size " + std::to_string(titel.size()));
        for (std::size_t i = 0; i < titel.size(); ++i)
            tabelle[titel[i]].push_back(zellen[i]);
    }
    return tabelle;
}

} // namespace

ITableCache::ITableCache(std::span<const TabellenSatz> saetze)
{
    for (const TabellenSatz& satz : saetze)
        m_tabellen.emplace(
            satz.name,
            readTabelle(satz.name, wabo::util::inflate(satz.daten, static_cast<std::size_t>(satz.textgroesse))));
}

} // namespace tandorrules_53_0
