#pragma once

#include "host/print/FormatState.h"
#include "host/print/data_items.h"

#include <list>
#include <map>
#include <string>

// Bases of the classes that the engine makes by the names in a Druckvorlage.
namespace wabo::print2
{

/// A component with values from the Druckvorlage.
class XMLConfigComponent : public BaseObject
{
public:
    SimplyTypedMap& getConfiguration() { return m_configuration; }

private:
    SimplyTypedMap m_configuration;
};

/// A form or a layout of the Druckvorlage, in use.
class FormatTemplateInstanceAbstract
{
public:
    virtual ~FormatTemplateInstanceAbstract() = default;

    /// Its name in the Druckvorlage.
    virtual const std::string& getTemplate() const = 0;
};

/// The service that keeps the data of a run; null when it has none.
inline BaseIntrusivePtr<DataSetServiceWAbODataImpl> findDataSetService(const FormatState& state)
{
    return boost::dynamic_pointer_cast<DataSetServiceWAbODataImpl>(
        state.getService(DataSetServiceWAbODataImpl::getDataSetServiceName()));
}

/// Hears what the engine is about to print and prepares variables for it. The attendants of a run are asked in the
/// order in which the Druckvorlage names them.
class IteratorAttendant : public XMLConfigComponent
{
public:
    /// Called once, when the configuration is there.
    virtual void initialize() {}
    virtual void beginVordruck(FormatState&, const FormatTemplateInstanceAbstract&, int /*nummer*/) {}
    virtual void beginBlock(FormatState&) {}
    virtual void beginUntersachbereich(FormatState&, int /*nummer*/) {}
    virtual void beginMziBereich(FormatState&, int /*nummer*/) {}
    virtual void processDataField(FormatState&, DataField&) {}
    /// Called for each heading and explanation of a block, before the block's first field.
    virtual void registerFormatContext(const BaseIntrusivePtr<FormatContext>&) {}
};

/// Fills variables before a Druckvorlage is rendered.
class FormatFixationExternalClass : public BaseObject
{
public:
    virtual void fixate(FormatState* state, std::list<std::string> parameter, SimplyTypedMap* fixierung,
                        SimplyTypedMap* export_) = 0;

protected:
    static bool getVariables(const FormatState* state, int scope, BaseIntrusivePtr<FormatStateVariables>& variables)
    {
        return state && state->getVariables(variables, scope);
    }
    static bool getDataSetService(const FormatState* state, BaseIntrusivePtr<DataSetServiceWAbODataImpl>& service)
    {
        if (state)
            service = findDataSetService(*state);
        return service != nullptr;
    }
    /// Makes the value of a field a variable, with a text in front. False for a field that is missing but must be
    /// there.
    static bool exportDataField(const FormatState* state, const std::string& feld, SimplyTypedMap* exporte,
                                const std::string& name, bool optional, const std::string& davor)
    {
        BaseIntrusivePtr<DataSetServiceWAbODataImpl> service;
        BaseIntrusivePtr<DataField> gefunden;
        if (!getDataSetService(state, service) || !service->getDataField(feld, gefunden))
            return optional;
        exporte->setStringVariable(name, davor + gefunden->getValue());
        return true;
    }
};

namespace formatting::finder
{

/// Chooses among the alternatives of a layout.
class FormatConditionalAssignmentPredicate : public BaseObject
{
public:
    virtual bool evaluate(FormatState* state) = 0;

    const std::string& getParameter(const std::string& name) const
    {
        static const std::string KEINER;
        const auto parameter = m_parameter.find(name);
        return parameter == m_parameter.end() ? KEINER : parameter->second;
    }
    void setParameters(std::map<std::string, std::string> parameter) { m_parameter = std::move(parameter); }

private:
    std::map<std::string, std::string> m_parameter;
};

} // namespace formatting::finder

} // namespace wabo::print2
