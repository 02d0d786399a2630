#include "printengine/Datenfeld.h"

namespace printengine
{

using print2::DataItemProperty;
using print2::DataItemSetWAbOData2;

namespace
{

/// A field's name, its value and the occurrence on each level of its path.
class Datenelement : public print2::AbstractDataItem
{
public:
    Datenelement(const iface::IPrintIdentifier& id, const std::string& wert)
    {
        m_properties.reserve(2 + id.getIndices().size());
        m_properties.push_back({DataItemSetWAbOData2::getPropertyFeldkennung(), DataItemProperty::TEXT, id.getName()});
        m_properties.push_back({DataItemSetWAbOData2::getPropertyWert(), DataItemProperty::TEXT, wert});
        int ebene = 0;
        for (const int index : id.getIndices())
            m_properties.push_back(
                {DataItemSetWAbOData2::getPropertyIndex() + std::to_string(ebene++), DataItemProperty::INT, "", index});
    }

    std::string getName() const override { return m_properties.front().text; }

    bool getStringProperty(const std::string& name, std::string& wert) const override
    {
        for (const DataItemProperty& property : m_properties)
            if (property.type == DataItemProperty::TEXT && property.name == name)
            {
                wert = property.text;
                return true;
            }
        return false;
    }

    std::unique_ptr<print2::IDataItemPropertyIterator> getPropertyIterator() const override
    {
        return std::make_unique<Iterator>(m_properties);
    }

private:
    class Iterator : public print2::IDataItemPropertyIterator
    {
    public:
        explicit Iterator(const std::vector<DataItemProperty>& properties) : m_properties(properties) {}

        bool hasNext() const override { return m_naechste < m_properties.size(); }
        void next(DataItemProperty& property) override { property = m_properties[m_naechste++]; }

    private:
        const std::vector<DataItemProperty>& m_properties;
        std::size_t m_naechste = 0;
    };

    std::vector<DataItemProperty> m_properties;
};

} // namespace

print2::BaseIntrusivePtr<print2::AbstractDataItem> Datenfeld::getDataItem() const
{
    return new Datenelement(m_id, m_wert);
}

bool DataSetService::getDataField(const std::string& name, print2::BaseIntrusivePtr<print2::DataField>& feld) const
{
    std::shared_ptr<iface::IPrintDatenIterator> iterator;
    if (!m_daten.getFeldwert(name, iterator))
        return false;
    feld = new Datenfeld(m_daten, *iterator->getPrintIdentifier(), iterator->getWert());
    return true;
}

} // namespace printengine
