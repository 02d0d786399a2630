#include "comp/wabokaz2/validation/KazErgebnisAdapter.h"

#include "comp/wabokaz2/data/KAZErklDaten.h"
#include "comp/wabokaz2/meta_values.h"

#include <algorithm>
#include <stdexcept>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

// Each finding has the ticket and the key values around its field, which are as long as the sender makes them. If every
// value of the largest application were wrong, the findings would have some 50 MB of texts.
constexpr std::size_t MAX_UMFANG = 200'000'000;

} // namespace

KazErgebnisAdapter::KazErgebnisAdapter(const IProcessingOptions& options, const KAZDaten& block,
                                       const IMetaDatenartVZApp& meta, IProcessingResult& result)
    : m_block(block), m_meta(meta), m_result(result), m_istDvModell(readQ77DV(meta)),
      m_istTestfall(options.istTestfall())
{
}

void KazErgebnisAdapter::addHinweis(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                                    const std::string& meldung)
{
    const auto entry = m_result.createEntry();
    fillEntry(*entry, regelPfad, regelId, feld, meldung);
    m_result.addHinweis(*entry);
    ++m_anzahlHinweise;
}

void KazErgebnisAdapter::addFehler(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                                   const std::string& meldung)
{
    if (m_istTestfall && regelId == "testIDNummer")
        return;
    const auto entry = m_result.createEntry();
    fillEntry(*entry, regelPfad, regelId, feld, meldung);
    m_result.addFehler(*entry);
    ++m_anzahlFehler;
}

void KazErgebnisAdapter::addUmfang(const std::string& meldung)
{
    m_umfang += m_block.getNutzdatenTicket().size() + meldung.size();
    if (m_umfang > MAX_UMFANG)
        throw std::length_error("Die Befunde sind zu umfangreich");
}

void KazErgebnisAdapter::fillEntry(IResultEntry& entry, const std::string& regelPfad, const std::string& regelId,
                                   const IIdentifier& feld, const std::string& meldung)
{
    const IndexFelder indexFelder = collectIndexFields(feld);
    addUmfang(meldung);
    for (const auto& [name, wert] : indexFelder)
        m_umfang += wert.size();

    entry.setNutzdatenTicket(m_block.getNutzdatenTicket());
    entry.setFeldname(m_istDvModell ? toFeldPfad(feld) : getLetzterNamensteil(feld));
    if (const auto& indices = feld.getIndices(); !indices.empty())
    {
        entry.setLetzterIndex(std::to_string(indices.back()));
        entry.setErsterIndex(indexText(indices.front()));
    }
    if (feld.getRootIndex() != OHNE_ROOT_INDEX)
        entry.setRootIndex(rootIndexText(feld.getRootIndex()));
    if (const auto* erklaerung = dynamic_cast<const KAZErklDaten*>(&m_block))
        entry.setPrivateKennnummer(erklaerung->getPrivateKennnummer(feld));
    if (const IMetaFeld* metaFeld = m_meta.findFeld(feld.getName()))
    {
        const auto zeile = getMetaWert(*metaFeld, IMetaFeld::KEY_VordruckZeilennummer, std::string());
        if (!zeile.empty() && zeile != "0")
            entry.setVordruckZeilennummer(zeile);
    }
    entry.setIndexFelder(indexFelder);
    entry.setRegelPfad(regelPfad);
    entry.setRegelId(regelId);
    entry.setMeldung(meldung);
}

IndexFelder KazErgebnisAdapter::collectIndexFields(const IIdentifier& feld) const
{
    IndexFelder felder;
    const std::string_view name = feld.getName();
    // The loop goes through every group around the field, outermost first.
    for (std::size_t ende = name.find('/', 1); ende != std::string::npos; ende = name.find('/', ende + 1))
    {
        const IMetaContainer* container = m_meta.findContainer(name.substr(0, ende));
        if (!container)
            break;
        const auto* schluessel =
            getMetaWert<const std::vector<const IMetaFeld*>*>(*container, IMetaContainer::KEY_IndexFields, nullptr);
        if (!schluessel)
            continue;
        for (const IMetaFeld* indexFeld : *schluessel)
        {
            const auto pfad = getMetaWert(*indexFeld, IMetaFeld::KEY_PfadName, std::string());
            const std::size_t ebenen = std::count(pfad.begin(), pfad.end(), '/');
            std::vector<std::int32_t> indices = feld.getIndices();
            if (ebenen == 0 || indices.size() < ebenen)
                continue;
            indices.resize(ebenen);
            indices.back() = 1;
            const std::string wert = m_block.getWert(KAZIdentifier(pfad, std::move(indices)));
            if (!wert.empty())
                felder.emplace_back(indexFeld->getName(), wert);
            else if (const auto* sWert = boost::any_cast<std::string>(&indexFeld->getWert(IMetaFeld::KEY_SValue)))
                felder.emplace_back(indexFeld->getName(), *sWert);
        }
    }
    return felder;
}

} // namespace wabo::kaz2
