#pragma once

#include "host/print/data_items.h"

// The data of a block as the plug-in's classes see them while the engine prints.
namespace printengine
{

namespace iface = wabo::plugin2::iface;
namespace print2 = wabo::print2;

/// A value at its place in the data, which outlive it.
class Datenfeld : public print2::DataItemDataField
{
public:
    Datenfeld(const iface::IPrintDaten& daten, const iface::IPrintIdentifier& id, std::string wert)
        : m_daten(daten), m_id(id), m_wert(std::move(wert))
    {
    }

    std::string getValue() const override { return m_wert; }
    std::string getFeldkennung() const override { return m_id.getName(); }
    std::string getFeldformat() const override { return m_daten.getFeldtyp(&m_id); }
    std::string getZahlformat() const override { return m_daten.getFormat(&m_id); }
    int getAnzahlNachkommastellen() const override { return m_daten.getNachkommastellen(&m_id); }
    std::string getDatumsformat() const override { return m_daten.getFormat(&m_id); }
    std::string getVordefinierterTyp() const override { return m_daten.getFeldtyp(&m_id); }
    print2::BaseIntrusivePtr<print2::AbstractDataItem> getDataItem() const override;

private:
    const iface::IPrintDaten& m_daten;
    const iface::IPrintIdentifier& m_id;
    std::string m_wert;
};

class DataSetService : public print2::DataSetServiceWAbODataImpl
{
public:
    explicit DataSetService(iface::IPrintDaten& daten) : m_daten(daten) {}

    iface::IPrintDaten* getPrintDaten() const override { return &m_daten; }
    bool getDataField(const std::string& name, print2::BaseIntrusivePtr<print2::DataField>& feld) const override;

private:
    iface::IPrintDaten& m_daten;
};

} // namespace printengine
