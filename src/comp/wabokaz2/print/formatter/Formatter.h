#pragma once

#include "host/IPrintDaten.h"
#include "host/print/FormatState.h"
#include "host/print/data_items.h"

#include <map>
#include <string>

// How stored values look on paper, by the name of their format.
namespace wabo::print2::businesslogic::formatter
{

/// A field that is to be printed, and where.
struct FieldContext
{
    const DataField& feld;
    const FormatState& state;
    /// The assessment year; may be empty.
    std::string veranlagungszeitraum;
    /// Null when the run has none.
    const plugin2::iface::IPrintDaten* printDaten;
};

/// Has no data of its own: one object serves all runs.
class Formatter : public BaseObject
{
public:
    /// Answers the printed text. The second text, which may be null, gets what stands beside a form's key number; some
    /// formats leave it as it is.
    virtual std::string format(const FieldContext& kontext, std::string* kennzahlwert) const = 0;
};

/// The value as it is stored.
class DefaultFormatter : public Formatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

class StringFormatter : public DefaultFormatter
{
};

/// Numbers with their decimals and groups of three digits, areas in parts, years and house numbers as they are.
class ZahlFormatter : public Formatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

class GeldMitCentFormatter : public ZahlFormatter
{
};

class GeldOhneCentFormatter : public ZahlFormatter
{
};

class DatumFormatter : public DefaultFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

class DatumBereichFormatter : public DatumFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

class JaFormatter : public DefaultFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

/// The field's variable "jaWert" says which stored value means yes.
class JaNeinFormatter : public JaFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

/// Tax numbers, file numbers and e-mail addresses as people write them.
class VordefiniertFormatter : public DefaultFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

/// The key, or what it means where the field's variable "oberflaechenwertDrucken" is there.
class EnumerationFormatter : public DefaultFormatter
{
public:
    std::string format(const FieldContext& kontext, std::string* kennzahlwert) const override;
};

/// The formatters by the names of formats.
class FormatterRegistry
{
public:
    FormatterRegistry();

    /// The one for texts when the name is unknown.
    const Formatter& getFormatter(const std::string& feldformat) const;

private:
    BaseIntrusivePtr<const Formatter> m_default;
    std::map<std::string, BaseIntrusivePtr<const Formatter>, std::less<>> m_formatter;
};

/// One for the process.
const FormatterRegistry& getFormatterRegistry();

} // namespace wabo::print2::businesslogic::formatter
