#include "comp/wabokaz2/print/print_order.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/meta_values.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <algorithm>
#include <map>
#include <set>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

using Indices = std::vector<std::int32_t>;

/// What tells the entries of a repeated group apart.
struct IndexFeldInfo
{
    std::string feldPfad;
    std::size_t feldTiefe;
    std::size_t gruppenTiefe;
    /// The place of an entry by its value, from 1.
    std::map<std::string, std::int32_t> positionen;
    std::string standardwert;

    struct Platz
    {
        std::int32_t index;
        std::string indexWert;
    };
    /// The entries by their old indices.
    using Eintraege = std::map<std::int32_t, Platz>;
    /// By the indices of the groups around them.
    std::map<Indices, Eintraege> eintraege = {};

    /// The place of the entry that an occurrence with these old indices stands in.
    Platz& getPlatz(const Indices& indices)
    {
        const auto eintrag = indices.begin() + gruppenTiefe - 1;
        return eintraege[{indices.begin(), eintrag}][*eintrag];
    }
};
/// By the group's path.
using IndexFelder = std::map<std::string, IndexFeldInfo, std::less<>>;

bool vergleicheZahl(const std::string& a, const std::string& b)
{
    return util::toLong(a) < util::toLong(b);
}

bool vergleicheText(const std::string& a, const std::string& b)
{
    return a < b;
}

std::map<std::string, std::int32_t> getPositionen(std::vector<std::string> werte)
{
    std::map<std::string, std::int32_t> positionen;
    for (std::size_t i = 0; i < werte.size(); ++i)
        positionen.emplace(std::move(werte[i]), static_cast<std::int32_t>(i + 1));
    return positionen;
}

/// The groups directly in a group or in the data kind; both keep them under the same key.
const std::vector<const IMetaContainer*>& getContainerListe(const IMetaEntity& entity)
{
    return boost::any_cast<const std::vector<const IMetaContainer*>&>(
        entity.getWert(IMetaContainer::KEY_ContainerListe));
}

void ermittleIndexFelderKontext(const KAZDaten& block, const IMetaContainer& container, IndexFelder& indexFelder)
{
    using Felder = std::vector<const IMetaFeld*>;
    const auto* felder = getMetaWert<const Felder*>(container, IMetaContainer::KEY_IndexFields, nullptr);
    if (felder && !felder->empty())
    {
        const auto pfad = getMetaWert<std::string>(container, IMetaContainer::KEY_PfadName, "");
        const IMetaFeld& feld = *felder->front();
        const auto feldPfad = getMetaWert<std::string>(feld, IMetaFeld::KEY_PfadName, "");
        const auto typ = getMetaWert<std::string>(feld, IMetaFeld::KEY_Feldtyp, "");
        auto werte = getMetaWert<std::vector<std::string>>(feld, IMetaFeld::KEY_EnumerationWerte, {});
        if (typ != "Enumeration")
        {
            werte.clear();
            for (const auto& [vorkommen, wert] : block.getWerte().getVorkommen(feldPfad))
                werte.push_back(wert);
            std::stable_sort(werte.begin(), werte.end(), typ == "Zahl" ? vergleicheZahl : vergleicheText);
        }
        if (typ != "Enumeration" || !werte.empty())
            indexFelder.emplace(
                pfad, IndexFeldInfo{.feldPfad = feldPfad,
                                    .feldTiefe = util::countOccurrences(feldPfad, '/'),
                                    .gruppenTiefe = util::countOccurrences(pfad, '/'),
                                    .positionen = getPositionen(std::move(werte)),
                                    .standardwert = getMetaWert<std::string>(feld, IMetaFeld::KEY_SValue, "")});
    }
    for (const IMetaContainer* kind : getContainerListe(container))
        ermittleIndexFelderKontext(block, *kind, indexFelder);
}

IndexFelder ermittleIndexFelder(const KAZDaten& block, const IMetaDatenartVZApp& meta)
{
    IndexFelder indexFelder;
    for (const IMetaContainer* container : getContainerListe(meta))
        ermittleIndexFelderKontext(block, *container, indexFelder);
    return indexFelder;
}

/// Calls f for each group around the field that has an index field, outermost first.
template <class F>
void forEachKontext(std::string_view feld, IndexFelder& indexFelder, const F& f)
{
    for (std::size_t ende = feld.find('/', 1); ende != std::string_view::npos; ende = feld.find('/', ende + 1))
        if (const auto info = indexFelder.find(feld.substr(0, ende)); info != indexFelder.end())
            f(info->second);
}

/// Gives the entries of a group their new places. One without a value gets the field's standard value, if there is one.
/// Where a place is taken, or the value has none, the entry takes the first free one.
void assignPlaetze(KAZDaten& block, const IndexFeldInfo& info, const Indices& umgebung,
                   IndexFeldInfo::Eintraege& eintraege)
{
    std::set<std::int32_t> vergeben;
    std::vector<std::int32_t> ohnePlatz;
    for (auto& [index, platz] : eintraege)
    {
        Indices indices = umgebung;
        indices.push_back(index);
        indices.resize(info.feldTiefe, 1);
        const KAZIdentifier feld(info.feldPfad, std::move(indices));
        if (!info.standardwert.empty())
            block.insertWert(feld, info.standardwert);
        platz.indexWert = block.getWert(feld);
        const auto position = info.positionen.find(platz.indexWert);
        if (position != info.positionen.end() && vergeben.insert(position->second).second)
            platz.index = position->second;
        else
            ohnePlatz.push_back(index);
    }
    std::int32_t frei = 0;
    for (const std::int32_t index : ohnePlatz)
    {
        while (!vergeben.insert(++frei).second)
            ;
        eintraege[index].index = frei;
        log(LOG_HINWEIS, "Kein eigener Platz im Ausdruck fuer das Vorkommen " + std::to_string(index) +
                             " der Gruppe zu " + info.feldPfad + ", es erhaelt den Platz " + std::to_string(frei));
    }
}

std::int32_t getRootIndex(const IMetaDatenartVZApp& meta, const std::string& feld, const Indices& indices,
                          const std::string& indexWert)
{
    const IMetaFeld* metaFeld = meta.findFeld(feld);
    const int ebene = metaFeld ? getMetaWert(*metaFeld, IMetaFeld::KEY_HierarchyLevel4UsbMapping, -1) : -1;
    if (ebene < 0)
        return OHNE_ROOT_INDEX;
    return indexWert.empty() ? indices.at(ebene) : util::toIntOrDefault(indexWert, OHNE_ROOT_INDEX);
}

void nummeriereWiederholungenNeu(KAZDaten& block, const IMetaDatenartVZApp& meta, IndexFelder& indexFelder)
{
    block.renumber([&](const KAZIdentifier& vorkommen) {
        Indices indices = vorkommen.getIndices();
        std::string indexWert;
        forEachKontext(vorkommen.getName(), indexFelder, [&](IndexFeldInfo& info) {
            const IndexFeldInfo::Platz& platz = info.getPlatz(vorkommen.getIndices());
            indices[info.gruppenTiefe - 1] = platz.index;
            indexWert = platz.indexWert;
        });
        const std::int32_t rootIndex = getRootIndex(meta, vorkommen.getName(), indices, indexWert);
        return KAZIdentifier(vorkommen.getName(), std::move(indices), rootIndex);
    });
}

} // namespace

void putInPrintOrder(KAZDaten& block, const IMetaDatenartVZApp& meta)
{
    IndexFelder indexFelder = ermittleIndexFelder(block, meta);
    if (indexFelder.empty())
        return;
    for (const auto& [vorkommen, wert] : block.getWerte())
        forEachKontext(vorkommen.getName(), indexFelder,
                       [&indices = vorkommen.getIndices()](IndexFeldInfo& info) { info.getPlatz(indices); });
    for (auto& [pfad, info] : indexFelder)
        for (auto& [umgebung, eintraege] : info.eintraege)
            assignPlaetze(block, info, umgebung, eintraege);
    nummeriereWiederholungenNeu(block, meta, indexFelder);
}

} // namespace wabo::kaz2
