#include "rules/meta/format_factory.h"

#include "rules/format/FormatDefinitionDatum.h"
#include "rules/format/FormatDefinitionJa.h"
#include "rules/format/FormatDefinitionString.h"
#include "rules/format/FormatDefinitionZahl.h"
#include "rules/meta/MetaDatenartVZApp.h"
#include "rules/verifier/FormatDefinitionVordefiniert.h"

#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

struct Erzeuger
{
    using Format = std::unique_ptr<const IFormatDefinition>;

    const MetaDatenartVZApp& modell;

    Format operator()(const ZahlParameter& p) const { return std::make_unique<FormatDefinitionZahl>(p); }
    Format operator()(const StringParameter& p) const { return std::make_unique<FormatDefinitionString>(p); }
    Format operator()(const DatumParameter& p) const { return std::make_unique<FormatDefinitionDatum>(p); }
    Format operator()(const DatumBereichParameter& p) const
    {
        return std::make_unique<FormatDefinitionDatumBereich>(p);
    }
    Format operator()(const JaParameter& p) const { return std::make_unique<FormatDefinitionJa>(p); }
    Format operator()(const JaNeinParameter& p) const { return std::make_unique<FormatDefinitionJaNein>(p); }
    Format operator()(const VordefiniertParameter& p) const
    {
        return std::make_unique<FormatDefinitionVordefiniert>(p);
    }
    Format operator()(const EnumerationParameter& p) const { return std::make_unique<FormatDefinitionString>(p); }
    Format operator()(const OffeneEnumerationParameter& p) const { return std::make_unique<FormatDefinitionString>(p); }
    Format operator()(const TabellenEnumerationParameter& p) const
    {
        return std::make_unique<FormatDefinitionString>(p, modell.getTableCache());
    }
};

} // namespace

std::unique_ptr<const IFormatDefinition> erzeugeFormatDefinition(const FormatParameter& parameter,
                                                                 const MetaDatenartVZApp& modell)
{
    const auto create = [&modell](const auto* zeile) {
        if (!zeile)
            throw std::invalid_argument("ohne Format");
        return Erzeuger{modell}(*zeile);
    };
    return std::visit(create, parameter);
}

} // namespace tandorrules_53_0
