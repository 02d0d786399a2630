#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "host/IPrintDaten.h"
#include "host/print/PrintException.h"
#include "rules/format/DarstellungsParameter.h"
#include "rules/runtime/IERValidator.h"

#include <string>

namespace wabo::print2
{

/// The print can't go on without something that the Druckvorlage asks for.
class AbortPrintException : public PrintException
{
public:
    using PrintException::PrintException;
};

} // namespace wabo::print2

namespace wabo::kaz2
{

/// One data block as the print engine sees it.
class PrintDaten : public plugin2::iface::IPrintDaten
{
public:
    /// Takes the block's values and brings them into print order, if there is a validator. The block stays as it is;
    /// it is borrowed, as is all but the file name.
    PrintDaten(KAZDaten& block, unsigned index, unsigned anzahl, const tandorrules_53_0::IERValidator* validator,
               const plugin2::iface::IProcessingOptions* druckParameter, std::string ausgabedatei,
               const plugin2::iface::IDefdatenProvider* druckKontext);

    std::string getWert(const plugin2::iface::IPrintIdentifier* id) const override;
    std::unique_ptr<plugin2::iface::IPrintDatenIterator> createIterator() const override;
    std::string getPfad(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getSbKz(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getFeldtyp(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getSbKzEintrag(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getOberflaechenwert(const std::string& feldname, const std::string& wert) const override;
    std::string getSonderdruck(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getFormat(const plugin2::iface::IPrintIdentifier* id) const override;
    int getNachkommastellen(const plugin2::iface::IPrintIdentifier* id) const override;
    std::string getVoskWert(const plugin2::iface::IPrintIdentifier* id) const override;
    bool istMerkmalA() const override { return false; }
    bool istMerkmalB() const override { return false; }
    bool istQ77DV() const override;
    bool hatVoskDaten() const override { return m_druckdaten.getVoskDaten().getSize() > 0; }
    const plugin2::iface::IProcessingOptions* getDruckParameter() const override { return m_druckParameter; }
    const plugin2::iface::IDefdatenProvider* getDruckKontext() const override { return m_druckKontext; }
    plugin2::iface::INutzdatenblock* getNutzdatenblock() const override { return &m_block; }
    bool getFeldwert(const std::string& name,
                     std::shared_ptr<plugin2::iface::IPrintDatenIterator>& iterator) const override;
    bool istFeldVorhanden(const std::string& name) const override;
    bool getFeldPfad(const std::string& name, std::string& pfad) const override;
    unsigned getIndex() const override { return m_index; }
    unsigned getAnzahl() const override { return m_anzahl; }
    std::string getAusgabedatei() const override { return m_ausgabedatei; }
    void setSbKzUnterdrueckt(bool unterdrueckt) override { m_sbKzUnterdrueckt = unterdrueckt; }
    std::string getEindeutigenWert(const std::string& name) const override;

    virtual const std::string& getFeldname(const plugin2::iface::IPrintIdentifier* id) const { return id->getName(); }

private:
    const tandorrules_53_0::IMetaDatenartVZApp& getMeta() const { return m_validator->getMeta(); }
    const tandorrules_53_0::IMetaFeld* findMetaFeld(const std::string& name) const;
    std::string getMetaText(const plugin2::iface::IPrintIdentifier* id, std::string_view key) const;
    std::string getIndexWert(const tandorrules_53_0::IMetaFeld& feld, const std::vector<std::int32_t>& indices) const;
    KAZIdentifier getErstesVorkommen(const std::string& name) const;

    KAZDaten& m_block;
    /// The block's values in print order.
    KAZDaten m_druckdaten;
    unsigned m_index;
    unsigned m_anzahl;
    const tandorrules_53_0::IERValidator* m_validator;
    const plugin2::iface::IProcessingOptions* m_druckParameter;
    const plugin2::iface::IDefdatenProvider* m_druckKontext;
    std::string m_ausgabedatei;
    bool m_sbKzUnterdrueckt = false;
    tandorrules_53_0::DarstellungsParameter m_darstellung;
};

} // namespace wabo::kaz2
