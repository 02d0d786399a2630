#pragma once

#include <cstdint>
#include <map>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

// Tables too large for source code, from which closed lists of values are taken.
namespace tandorrules_53_0
{

/// A table as a data kind carries it: CSV text with a line of column names and ";" between the cells, compressed by
/// zlib.
struct TabellenSatz
{
    const char* name;
    std::int32_t textgroesse;
    std::span<const unsigned char> daten;
};

/// Throws std::out_of_range for a name that is not there.
template <class Wert>
const Wert& getBenannt(const std::map<std::string, Wert>& werte, const std::string& name)
{
    const auto gefunden = werte.find(name);
    if (gefunden == werte.end())
        throw std::out_of_range("invalid map<K, T> key");
    return gefunden->second;
}

class ITableCache
{
public:
    using Spalte = std::vector<std::string>;
    using Tabelle = std::map<std::string, Spalte>;

    /// Of two tables with one name the first counts. Throws std::runtime_error for damaged data and for a row that has
    /// not a cell for each column.
    explicit ITableCache(std::span<const TabellenSatz> saetze);

    /// Throws std::out_of_range for an unknown name.
    const Tabelle& getTabelle(const std::string& name) const { return getBenannt(m_tabellen, name); }

private:
    std::map<std::string, Tabelle> m_tabellen;
};

} // namespace tandorrules_53_0
