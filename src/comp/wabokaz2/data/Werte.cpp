#include "comp/wabokaz2/data/Werte.h"

#include <algorithm>
#include <stdexcept>

namespace wabo::kaz2
{

using tandorrules_53_0::IIdentifier;

namespace
{

// A submission can be made so that each value belongs in front of all others. So many moves take a quarter of a second.
constexpr std::size_t MAX_VERSCHOBENE = 100'000'000;

template <class Vorkommen>
auto findStelle(Vorkommen& vorkommen, const IIdentifier& feld)
{
    // Values mostly come in order, and then each belongs at the end.
    if (istDavor(vorkommen.back().feld, feld))
        return vorkommen.end();
    return std::ranges::lower_bound(vorkommen, feld, istDavor, &Werte::Eintrag::feld);
}

bool istGleich(const KAZIdentifier& a, const IIdentifier& b)
{
    return a.getRootIndex() == b.getRootIndex() && a.getIndices() == b.getIndices();
}

} // namespace

Werte::Position Werte::find(const IIdentifier& feld) const
{
    const auto gefunden = m_felder.find(feld.getName());
    if (gefunden == m_felder.end())
        return {gefunden, gefunden};
    const std::vector<Eintrag>& vorkommen = gefunden->second.vorkommen;
    const auto stelle = findStelle(vorkommen, feld);
    if (stelle == vorkommen.end() || !istGleich(stelle->feld, feld))
        return {m_felder.end(), m_felder.end()};
    return {gefunden, m_felder.end(), static_cast<std::size_t>(stelle - vorkommen.begin())};
}

std::span<const Werte::Eintrag> Werte::getVorkommen(std::string_view feld) const
{
    const auto gefunden = m_felder.find(feld);
    return gefunden == m_felder.end() ? std::span<const Eintrag>() : gefunden->second.vorkommen;
}

const std::string& Werte::get(const IIdentifier& feld) const
{
    static const std::string KEINER;
    const Position stelle = find(feld);
    return stelle == end() ? KEINER : stelle->wert;
}

std::pair<Werte::Eintrag&, bool> Werte::findOrAdd(const IIdentifier& feld, std::string& wert)
{
    // Repeated groups bring their fields in the same order again and again.
    Feld* ziel = m_zuletzt.feld ? m_zuletzt.feld->danach.feld : nullptr;
    bool istNeu = false;
    if (!ziel || ziel->vorkommen.front().feld.getName() != feld.getName())
    {
        auto stelle = m_felder.lower_bound(feld.getName());
        istNeu = stelle == m_felder.end() || stelle->first != feld.getName();
        if (istNeu)
        {
            std::vector<Eintrag> vorkommen;
            vorkommen.push_back({KAZIdentifier(feld), std::move(wert)});
            const std::string& name = vorkommen.front().feld.getName(); // All occurrences share it.
            stelle = m_felder.emplace_hint(stelle, name, Feld{std::move(vorkommen)});
            ++m_anzahl;
        }
        ziel = &stelle->second;
    }
    if (m_zuletzt.feld)
        m_zuletzt.feld->danach.feld = ziel;
    m_zuletzt.feld = ziel;
    std::vector<Eintrag>& vorkommen = ziel->vorkommen;
    if (istNeu)
        return {vorkommen.front(), true};
    auto stelle = findStelle(vorkommen, feld);
    if (stelle != vorkommen.end() && istGleich(stelle->feld, feld))
        return {*stelle, false};
    if ((m_verschobene += vorkommen.end() - stelle) > MAX_VERSCHOBENE)
        throw std::runtime_error("Zu viele Werte stehen nicht in ihrer Reihenfolge");
    stelle = vorkommen.insert(stelle, {KAZIdentifier(vorkommen.front().feld, feld), std::move(wert)});
    ++m_anzahl;
    return {*stelle, true};
}

void Werte::set(const IIdentifier& feld, std::string wert)
{
    const auto [eintrag, istNeu] = findOrAdd(feld, wert);
    if (!istNeu)
        eintrag.wert = std::move(wert);
}

bool Werte::insert(const IIdentifier& feld, std::string wert)
{
    return findOrAdd(feld, wert).second;
}

void Werte::renumber(const Nummerierung& nummerierung)
{
    for (auto& [name, feld] : m_felder)
    {
        for (Eintrag& eintrag : feld.vorkommen)
            eintrag.feld = KAZIdentifier(eintrag.feld, nummerierung(eintrag.feld));
        if (!std::ranges::is_sorted(feld.vorkommen, istDavor, &Eintrag::feld)) // mostly they still are
            std::ranges::sort(feld.vorkommen, istDavor, &Eintrag::feld);
    }
}

} // namespace wabo::kaz2
