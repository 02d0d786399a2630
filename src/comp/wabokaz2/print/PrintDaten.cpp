#include "comp/wabokaz2/print/PrintDaten.h"

#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/meta_values.h"
#include "comp/wabokaz2/print/print_order.h"
#include "comp/wabokaz2/validation/DefdatenSteuernummerImpl.h"
#include "rules/meta/MetaFeld.h"

#include <algorithm>

namespace wabo::kaz2
{

using namespace plugin2::iface;
using namespace tandorrules_53_0;

namespace
{

/// Null for an identifier that is none of the plug-in's own.
const IIdentifier* toIdentifier(const IPrintIdentifier* id)
{
    return dynamic_cast<const IIdentifier*>(id);
}

} // namespace

PrintDaten::PrintDaten(KAZDaten& block, unsigned index, unsigned anzahl, const IERValidator* validator,
                       const IProcessingOptions* druckParameter, std::string ausgabedatei,
                       const IDefdatenProvider* druckKontext)
    : m_block(block), m_druckdaten(block), m_index(index), m_anzahl(anzahl), m_validator(validator),
      m_druckParameter(druckParameter), m_druckKontext(druckKontext), m_ausgabedatei(std::move(ausgabedatei))
{
    m_darstellung.add("KonvertiereEnumerationen", "", "j");
    if (validator)
        putInPrintOrder(m_druckdaten, getMeta());
}

std::string PrintDaten::getWert(const IPrintIdentifier* id) const
{
    const IIdentifier* feld = toIdentifier(id);
    return feld ? m_druckdaten.getWert(*feld) : "";
}

std::unique_ptr<IPrintDatenIterator> PrintDaten::createIterator() const
{
    return m_druckdaten.createPrintIterator();
}

std::string PrintDaten::getPfad(const IPrintIdentifier* id) const
{
    const IIdentifier* feld = toIdentifier(id);
    return feld ? m_block.getFeldPfad(*feld) : "";
}

std::string PrintDaten::getVoskWert(const IPrintIdentifier* id) const
{
    const IIdentifier* feld = toIdentifier(id);
    return feld ? m_druckdaten.getVoskDaten().getReferenzId(*feld) : "";
}

bool PrintDaten::istQ77DV() const
{
    return readQ77DV(getMeta());
}

const IMetaFeld* PrintDaten::findMetaFeld(const std::string& name) const
{
    const IMetaFeld* feld = getMeta().findFeld(name);
    if (!feld && (name.size() < 2 || name[1] != '_'))
        log(LOG_HINWEIS, "Meta-Informationen zum Feld " + name + " nicht gefunden");
    return feld;
}

std::string PrintDaten::getMetaText(const IPrintIdentifier* id, std::string_view key) const
{
    const IMetaFeld* feld = findMetaFeld(getFeldname(id));
    return feld ? getMetaWert<std::string>(*feld, key, "") : "";
}

/// What the formal check refuses prints as it was typed: the other formats are made for valid values.
std::string PrintDaten::getFeldtyp(const IPrintIdentifier* id) const
{
    // The check takes time, and only these look different on paper.
    static constexpr std::string_view UMGEFORMT[] = {
        "Zahl",   "GeldBetragMitCent", "GeldBetragOhneCent",       "Datum", "DatumBereich", "Ja",
        "JaNein", "Steuernummer",      "EinheitswertAktenzeichen", "EMail"};
    const IMetaFeld* feld = findMetaFeld(getFeldname(id));
    std::string typ = feld ? getMetaWert<std::string>(*feld, IMetaFeld::KEY_Feldtyp, "") : "";
    if (std::ranges::find(UMGEFORMT, typ) == std::end(UMGEFORMT))
        return typ;
    const DefdatenSteuernummerImpl defdaten(m_druckKontext);
    const IDefdatenSteuernummer* definitionen = &defdaten;
    try
    {
        feld->getWertParams(IMetaFeld::KEY_Validierung, {getWert(id), definitionen});
        return typ;
    }
    catch (const FormalUngueltigException&)
    {
        return "String";
    }
}

std::string PrintDaten::getSonderdruck(const IPrintIdentifier* id) const
{
    return getMetaText(id, IMetaFeld::KEY_Sonderdruck);
}

std::string PrintDaten::getFormat(const IPrintIdentifier* id) const
{
    return getMetaText(id, IMetaFeld::KEY_Format);
}

int PrintDaten::getNachkommastellen(const IPrintIdentifier* id) const
{
    const IMetaFeld* feld = findMetaFeld(getFeldname(id));
    return feld ? getMetaWert(*feld, IMetaFeld::KEY_Nachkommastellen, -1) : 0;
}

/// The value on which the code of the field depends; empty where it depends on none.
std::string PrintDaten::getIndexWert(const IMetaFeld& feld, const std::vector<std::int32_t>& indices) const
{
    const auto* indexFeld = getMetaWert<const IMetaFeld*>(feld, IMetaFeld::KEY_IndexFieldRequired4SbKzQuery, nullptr);
    if (!indexFeld)
        return "";
    KAZIdentifier id = getErstesVorkommen(getMetaWert<std::string>(*indexFeld, IMetaFeld::KEY_PfadName, ""));
    std::vector<std::int32_t> eintrag = id.getIndices();
    std::copy_n(indices.begin(), std::min(indices.size(), eintrag.size() - 1), eintrag.begin());
    return m_druckdaten.getWert(KAZIdentifier(id.getName(), std::move(eintrag)));
}

std::string PrintDaten::getSbKz(const IPrintIdentifier* id) const
{
    const IMetaFeld* feld = m_sbKzUnterdrueckt ? nullptr : findMetaFeld(getFeldname(id));
    return feld ? feld->getSbKz(id->getIndices(), getIndexWert(*feld, id->getIndices())) : "";
}

std::string PrintDaten::getSbKzEintrag(const IPrintIdentifier* id) const
{
    const IMetaFeld* feld = m_sbKzUnterdrueckt ? nullptr : findMetaFeld(getFeldname(id));
    return feld ? feld->getSbKzEintrag(id->getIndices(), getIndexWert(*feld, id->getIndices())).first : "";
}

std::string PrintDaten::getOberflaechenwert(const std::string& feldname, const std::string& wert) const
{
    const IMetaFeld* feld = findMetaFeld(feldname);
    if (!feld)
        return wert;
    if (getMetaWert<std::string>(*feld, IMetaFeld::KEY_Feldtyp, "") != "Enumeration")
    {
        log(LOG_WARNUNG, "Oberflaechenwert konnte nicht bestimmt werden, Feldname: " + feldname);
        return wert;
    }
    try
    {
        return feld->konvertiere(wert, &m_darstellung, true, nullptr);
    }
    catch (const FormalUngueltigException&)
    {
        log(LOG_HINWEIS, "Schluesselwert '" + wert + "' ist fuer " + feldname + " nicht definiert");
        return wert;
    }
}

KAZIdentifier PrintDaten::getErstesVorkommen(const std::string& name) const
{
    const std::size_t ebenen = istQ77DV() ? std::count(name.begin(), name.end(), '/') : 2;
    return {name, std::vector<std::int32_t>(std::max<std::size_t>(ebenen, 1), 1)};
}

bool PrintDaten::istFeldVorhanden(const std::string& name) const
{
    return m_druckdaten.getWerte().find(getErstesVorkommen(name)) != std::default_sentinel;
}

bool PrintDaten::getFeldwert(const std::string& name, std::shared_ptr<IPrintDatenIterator>& iterator) const
{
    const Werte::Position position = m_druckdaten.getWerte().find(getErstesVorkommen(name));
    if (position == std::default_sentinel)
        return false;
    iterator = std::make_shared<KAZDatenIterator>(position);
    return true;
}

bool PrintDaten::getFeldPfad(const std::string& name, std::string& pfad) const
{
    try
    {
        pfad = kaz2::getFeldPfad(name, getMeta());
        return true;
    }
    catch (const std::runtime_error&)
    {
        return false;
    }
}

std::string PrintDaten::getEindeutigenWert(const std::string& name) const
{
    std::string pfad;
    if (!getFeldPfad(name, pfad))
        throw print2::AbortPrintException(
            "Feld \"" + name + "\" ist nicht in Daten vorhanden oder ist nicht eindeutig.", __FILE__, __LINE__);
    return m_druckdaten.getWert(makeIdentifier(name, getMeta()));
}

} // namespace wabo::kaz2
