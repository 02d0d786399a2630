#include "comp/wabokaz2/data/KAZIdentifier.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace wabo::kaz2
{

using tandorrules_53_0::IIdentifier;
using tandorrules_53_0::IMetaDatenartVZApp;
using tandorrules_53_0::IMetaFeld;

KAZIdentifier::KAZIdentifier() : m_name(std::make_shared<std::string>()), m_indices{1, 1} {}

KAZIdentifier::KAZIdentifier(std::string name, std::vector<std::int32_t> indices, std::int32_t rootIndex)
    : m_name(std::make_shared<std::string>(std::move(name))), m_indices(std::move(indices)), m_rootIndex(rootIndex)
{
    requireIndex(m_indices);
}

KAZIdentifier::KAZIdentifier(const IIdentifier& identifier)
    : KAZIdentifier(identifier.getName(), identifier.getIndices(), identifier.getRootIndex())
{
}

KAZIdentifier::KAZIdentifier(const KAZIdentifier& feld, const IIdentifier& vorkommen)
    : m_name(feld.m_name), m_indices(vorkommen.getIndices()), m_rootIndex(vorkommen.getRootIndex())
{
    requireIndex(m_indices);
}

void requireIndex(const std::vector<std::int32_t>& indices)
{
    if (indices.empty())
        throw std::invalid_argument("Es muss immer mindestens ein Index angegeben werden");
}

std::unique_ptr<IIdentifier> KAZIdentifier::clone() const
{
    return std::make_unique<KAZIdentifier>(*this);
}

const std::string& KAZIdentifier::getLieferungIndex() const
{
    static const std::string DEFAULT = "DEFAULT";
    return DEFAULT;
}

bool operator<(const IIdentifier& a, const IIdentifier& b)
{
    if (const int vergleich = a.getName().compare(b.getName()))
        return vergleich < 0;
    return istDavor(a, b);
}

bool istDavor(const IIdentifier& a, const IIdentifier& b)
{
    if (a.getRootIndex() != b.getRootIndex())
        return a.getRootIndex() < b.getRootIndex();
    return a.getIndices() < b.getIndices();
}

bool operator==(const IIdentifier& a, const IIdentifier& b)
{
    return a.getName() == b.getName() && a.getIndices() == b.getIndices() && a.getRootIndex() == b.getRootIndex();
}

std::string toFeldPfad(const IIdentifier& identifier)
{
    const std::string& name = identifier.getName();
    const std::vector<std::int32_t>& indices = identifier.getIndices();
    std::string pfad;
    pfad.reserve(name.size() + 3 * indices.size());

    std::size_t anfang = name.find('/');
    for (std::size_t ebene = 0; anfang != std::string::npos; ++ebene)
    {
        const std::size_t ende = name.find('/', anfang + 1);
        pfad.append(name, anfang, ende - anfang) += '[';
        // The last index belongs to the field itself, whatever its level.
        if (ende == std::string::npos)
            pfad += indices.empty() ? "*" : indexText(indices.back());
        else
            pfad += ebene + 1 < indices.size() ? indexText(indices[ebene]) : "*";
        pfad += ']';
        anfang = ende;
    }
    return pfad;
}

std::string indexText(std::int32_t index)
{
    return std::to_string(index == tandorrules_53_0::KEIN_EINTRAG ? 0 : index);
}

std::string rootIndexText(std::int32_t rootIndex)
{
    const bool ohne = rootIndex == std::numeric_limits<std::int32_t>::min();
    return std::to_string(ohne ? tandorrules_53_0::OHNE_ROOT_INDEX : rootIndex);
}

std::string toKurzPfad(const IIdentifier& identifier)
{
    const std::vector<std::int32_t>& indices = identifier.getIndices();
    std::string pfad = getLetzterNamensteil(identifier) + "/";
    if (!indices.empty())
        pfad += std::to_string(indices.front()) + "." + std::to_string(indices.back());
    if (identifier.getRootIndex() != tandorrules_53_0::OHNE_ROOT_INDEX)
        pfad += "@" + rootIndexText(identifier.getRootIndex());
    return pfad;
}

std::string getLetzterNamensteil(const IIdentifier& identifier)
{
    const std::string& name = identifier.getName();
    return name.substr(name.rfind('/') + 1);
}

std::string getErsterNamensteil(const IIdentifier& identifier)
{
    const std::string& name = identifier.getName();
    const std::size_t ende = name.find('/', 1);
    return ende == std::string::npos ? "" : name.substr(1, ende - 1);
}

std::string getFeldPfad(const std::string& feldname, const IMetaDatenartVZApp& meta)
{
    const std::string feld = "Feld \"" + feldname + "\"";
    try
    {
        const IMetaFeld* metaFeld = meta.findFeld(feldname);
        if (!metaFeld)
            throw std::runtime_error("Meta-Informationen zum " + feld + " koennen nicht geladen werden");
        return boost::any_cast<std::string>(metaFeld->getWert(IMetaFeld::KEY_PfadName));
    }
    catch (const boost::bad_any_cast& fehler)
    {
        throw std::runtime_error("Meta-Informationen zum " + feld +
                                 " liegen nicht im richtigen Format vor: " + fehler.what());
    }
    catch (const std::runtime_error& fehler)
    {
        throw std::runtime_error("Es liegen keine entsprechenden Meta-Informationen zum " + feld +
                                 " vor: " + fehler.what());
    }
}

KAZIdentifier makeIdentifier(const std::string& feldname, const IMetaDatenartVZApp& meta)
{
    std::string pfad = getFeldPfad(feldname, meta);
    const auto ebenen = std::count(pfad.begin(), pfad.end(), '/');
    return KAZIdentifier(std::move(pfad), std::vector<std::int32_t>(ebenen, 1));
}

} // namespace wabo::kaz2
