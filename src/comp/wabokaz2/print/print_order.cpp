#include "comp/wabokaz2/print/print_order.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/meta_values.h"
#include "util/conversions.h"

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
    /// The new indices by the old ones, down to the group.
    std::map<Indices, std::int32_t> neueIndices = {};
};
/// By the group's path.
using IndexFelder = std::map<std::string, IndexFeldInfo>;

std::size_t getTiefe(const std::string& pfad)
{
    return std::count(pfad.begin(), pfad.end(), '/');
}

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

void ermittleIndexFelderKontext(const KAZDaten& block, const IMetaContainer& container, IndexFelder& indexFelder)
{
    using Felder = std::vector<const IMetaFeld*>;
    using Container = std::vector<const IMetaContainer*>;
    const auto pfad = getMetaWert<std::string>(container, IMetaContainer::KEY_PfadName, "");
    const auto* felder = getMetaWert<const Felder*>(container, IMetaContainer::KEY_IndexFields, nullptr);
    if (felder && !felder->empty())
    {
        const IMetaFeld& feld = *felder->front();
        const auto feldPfad = getMetaWert<std::string>(feld, IMetaFeld::KEY_PfadName, "");
        const auto typ = getMetaWert<std::string>(feld, IMetaFeld::KEY_Feldtyp, "");
        auto werte = getMetaWert<std::vector<std::string>>(feld, IMetaFeld::KEY_EnumerationWerte, {});
        if (typ != "Enumeration")
        {
            werte.clear();
            for (const auto& [vorkommen, wert] : block.getWerte())
                if (vorkommen.getName() == feldPfad)
                    werte.push_back(wert);
            std::stable_sort(werte.begin(), werte.end(), typ == "Zahl" ? vergleicheZahl : vergleicheText);
        }
        if (typ != "Enumeration" || !werte.empty())
            indexFelder.emplace(
                pfad, IndexFeldInfo{.feldPfad = feldPfad,
                                    .feldTiefe = getTiefe(feldPfad),
                                    .gruppenTiefe = getTiefe(pfad),
                                    .positionen = getPositionen(std::move(werte)),
                                    .standardwert = getMetaWert<std::string>(feld, IMetaFeld::KEY_SValue, "")});
    }
    for (const IMetaContainer* kind : getMetaWert<Container>(container, IMetaContainer::KEY_ContainerListe, {}))
        ermittleIndexFelderKontext(block, *kind, indexFelder);
}

IndexFelder ermittleIndexFelder(const KAZDaten& block, const IMetaDatenartVZApp& meta)
{
    IndexFelder indexFelder;
    using Container = std::vector<const IMetaContainer*>;
    for (const IMetaContainer* container : getMetaWert<Container>(meta, IMetaDatenartVZApp::KEY_ContainerListe, {}))
        ermittleIndexFelderKontext(block, *container, indexFelder);
    return indexFelder;
}

/// Calls f for each group around the field that has an index field, outermost first.
template <class F>
void fuerJedenKontext(const std::string& feld, IndexFelder& indexFelder, const F& f)
{
    for (std::size_t ende = feld.find('/', 1); ende != std::string::npos; ende = feld.find('/', ende + 1))
        if (const auto info = indexFelder.find(feld.substr(0, ende)); info != indexFelder.end())
            f(info->second);
}

/// The index field of the entry that an occurrence stands in.
KAZIdentifier getIndexFeld(const IndexFeldInfo& info, const Indices& indices)
{
    Indices eintrag(indices.begin(), indices.begin() + info.gruppenTiefe);
    eintrag.resize(info.feldTiefe, 1);
    return {info.feldPfad, std::move(eintrag)};
}

void setzeIndexFeldVorgaben(KAZDaten& block, IndexFelder& indexFelder)
{
    std::vector<std::pair<KAZIdentifier, std::string>> vorgaben;
    for (const auto& [vorkommen, wert] : block.getWerte())
        fuerJedenKontext(vorkommen.getName(), indexFelder, [&, &feld = vorkommen](const IndexFeldInfo& info) {
            KAZIdentifier indexFeld = getIndexFeld(info, feld.getIndices());
            if (!info.standardwert.empty() && block.getWert(indexFeld).empty())
                vorgaben.emplace_back(std::move(indexFeld), info.standardwert);
        });
    for (const auto& [feld, wert] : vorgaben)
        block.insertWert(feld, wert);
}

/// Gives the entries of a group below one parent their new places. Each is given once; who comes too late, or has a
/// value without a place, takes the first free one.
void verteilePlaetze(const KAZDaten& block, const std::vector<Indices>& eintraege, IndexFeldInfo& info)
{
    std::set<std::int32_t> vergeben;
    std::vector<const Indices*> ohnePlatz;
    for (const Indices& eintrag : eintraege)
    {
        const auto platz = info.positionen.find(block.getWert(getIndexFeld(info, eintrag)));
        if (platz != info.positionen.end() && vergeben.insert(platz->second).second)
            info.neueIndices[eintrag] = platz->second;
        else
            ohnePlatz.push_back(&eintrag);
    }
    std::int32_t frei = 0;
    for (const Indices* eintrag : ohnePlatz)
    {
        while (!vergeben.insert(++frei).second)
            ;
        info.neueIndices[*eintrag] = frei;
        log(LOG_HINWEIS, "Kein eigener Platz im Ausdruck fuer das Vorkommen " + std::to_string(eintrag->back()) +
                             " der Gruppe zu " + info.feldPfad + ", es erhaelt den Platz " + std::to_string(frei));
    }
}

void ermittlePlaetze(const KAZDaten& block, IndexFelder& indexFelder)
{
    std::map<IndexFeldInfo*, std::set<Indices>> eintraege;
    for (const auto& [vorkommen, wert] : block.getWerte())
        fuerJedenKontext(vorkommen.getName(), indexFelder, [&, &feld = vorkommen](IndexFeldInfo& info) {
            const Indices& indices = feld.getIndices();
            eintraege[&info].emplace(indices.begin(), indices.begin() + info.gruppenTiefe);
        });
    for (auto& [info, alle] : eintraege)
        for (auto eintrag = alle.begin(); eintrag != alle.end();)
        {
            std::vector<Indices> geschwister;
            const auto istGeschwister = [&](const Indices& anderer) {
                return std::equal(anderer.begin(), anderer.end() - 1, geschwister.front().begin());
            };
            for (; eintrag != alle.end() && (geschwister.empty() || istGeschwister(*eintrag)); ++eintrag)
                geschwister.push_back(*eintrag);
            verteilePlaetze(block, geschwister, *info);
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
    Werte neueWerte;
    KAZVoskDaten neueVoskDaten = block.getVoskDaten();
    neueVoskDaten.clear();
    for (const auto& [vorkommen, wert] : block.getWerte())
    {
        const Indices& alte = vorkommen.getIndices();
        Indices indices = alte;
        std::string indexWert;
        fuerJedenKontext(vorkommen.getName(), indexFelder, [&](const IndexFeldInfo& info) {
            indexWert = block.getWert(getIndexFeld(info, alte));
            indices[info.gruppenTiefe - 1] = info.neueIndices.at({alte.begin(), alte.begin() + info.gruppenTiefe});
        });
        const std::int32_t rootIndex = getRootIndex(meta, vorkommen.getName(), indices, indexWert);
        const KAZIdentifier neu(vorkommen.getName(), std::move(indices), rootIndex);
        neueWerte.insert(neu, wert);
        if (const std::string id = block.getVoskDaten().getReferenzId(vorkommen); !id.empty())
            neueVoskDaten.setReferenzId(neu, id);
    }
    block.setWerte(std::move(neueWerte));
    block.setVoskDaten(neueVoskDaten);
}

} // namespace

void bringeInDruckreihenfolge(KAZDaten& block, const IMetaDatenartVZApp& meta)
{
    IndexFelder indexFelder = ermittleIndexFelder(block, meta);
    if (indexFelder.empty())
        return;
    setzeIndexFeldVorgaben(block, indexFelder);
    ermittlePlaetze(block, indexFelder);
    nummeriereWiederholungenNeu(block, meta, indexFelder);
}

} // namespace wabo::kaz2
