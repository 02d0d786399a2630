#pragma once

#include "host/print/BaseObject.h"

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

namespace wabo::print2
{

/// Texts and numbers by name. A read answers false for a name that is missing or of the other type, and then leaves the
/// output as it is.
class SimplyTypedMap : public BaseObject
{
public:
    using Wert = std::variant<std::string, int, unsigned>;

    bool getStringVariable(std::string_view name, std::string& wert) const { return get(name, wert); }
    bool getIntVariable(std::string_view name, int& wert) const { return get(name, wert); }
    bool hasVariable(std::string_view name) const { return find(name) != nullptr; }

    void setStringVariable(const std::string& name, std::string wert) { m_werte[name] = std::move(wert); }
    void setIntVariable(const std::string& name, int wert) { m_werte[name] = wert; }
    void setUnsignedVariable(const std::string& name, unsigned wert) { m_werte[name] = wert; }

protected:
    /// Null for a name that is missing.
    virtual const Wert* find(std::string_view name) const
    {
        const auto wert = m_werte.find(name);
        return wert == m_werte.end() ? nullptr : &wert->second;
    }

private:
    template <class T>
    bool get(std::string_view name, T& ausgabe) const
    {
        const Wert* wert = find(name);
        const T* gesucht = wert ? std::get_if<T>(wert) : nullptr;
        if (gesucht)
            ausgabe = *gesucht;
        return gesucht;
    }

    std::map<std::string, Wert, std::less<>> m_werte;
};

/// Variables of one context of a rendering run. What it lacks is looked up in the one around it.
class FormatStateVariables : public SimplyTypedMap
{
public:
    explicit FormatStateVariables(int contextId = 0, BaseIntrusivePtr<const FormatStateVariables> umgebend = nullptr)
        : m_contextId(contextId), m_umgebend(std::move(umgebend))
    {
    }

    int getContextId() const { return m_contextId; }

protected:
    const Wert* find(std::string_view name) const override
    {
        const Wert* wert = SimplyTypedMap::find(name);
        return wert || !m_umgebend ? wert : m_umgebend->find(name);
    }

private:
    int m_contextId;
    BaseIntrusivePtr<const FormatStateVariables> m_umgebend;
};

/// The context of a block, a heading or a field.
using FormatContext = FormatStateVariables;

} // namespace wabo::print2
