#pragma once

#include "rules/IMetaDataValidierung.h"
#include "rules/RtExternalIdentifier.h"
#include "rules/runtime/Elementverzeichnis.h"

#include <map>
#include <set>
#include <string>
#include <utility>

namespace tandorrules_53_0
{

/// Some data kinds number whole forms (root index). Rules count them from 1 in the order in which they come; where the
/// data kind has root index fields, forms of several sections with the same value there are one. The application has no
/// such forms: its elements pass through as they are.
class RootIndexMapping
{
public:
    explicit RootIndexMapping(const Elementverzeichnis& elemente)
        : m_meta(elemente.getMeta()), m_felder(elemente.getRootIndexFelder()), m_istNachWert(!m_felder.empty())
    {
    }

    /// The rules' number of the form that an element of the data stands in.
    std::int32_t registerRoot(const IIdentifier& id);
    /// Called for every accepted value in a form, before any registerRoot. Throws boost::bad_lexical_cast when the
    /// value of a root index field is no number.
    void registerUsbIndexValue(const IIdentifier& id, const std::string& wert);
    /// The elements with the rules' numbers.
    std::set<RtExternalIdentifier> toInternalIdentifiers(const std::set<RtExternalIdentifier>& elemente);
    /// The data's number for an element with the rules' one; 1 for an unknown number.
    std::int32_t toExternalRoot(const IIdentifier& id) const;
    /// The number by which people know a form, the value of its root index field if there is one; "0" for none.
    std::string externalRootText(std::int32_t intern) const;
    /// The same by the rules' numbers; lacks forms without a valid root index field.
    const std::map<std::int32_t, std::int32_t>& getInternalToExternal() const { return m_internalToExternal; }
    /// Some form has no value in its root index field, or two of a section have the same one.
    bool isIncomplete() const { return m_incomplete; }

private:
    using Schluessel = std::pair<std::string, std::int32_t>; // section and its entry, number

    static Schluessel getSchluessel(const IIdentifier& id, std::int32_t nummer);
    std::int32_t getNummer(std::int32_t kennzahl);
    void connect(const IIdentifier& id, std::int32_t intern);

    const IMetaDataValidierung& m_meta;
    const std::vector<std::string>& m_felder;
    bool m_istNachWert;
    bool m_incomplete = false;
    std::int32_t m_letzte = 0;
    std::map<std::int32_t, std::int32_t> m_externalToInternal;
    std::map<std::int32_t, std::int32_t> m_internalToExternal;
    // With root index fields, the data's number differs from section to section.
    std::map<Schluessel, std::int32_t> m_intern;
    std::map<Schluessel, std::int32_t> m_extern;
};

} // namespace tandorrules_53_0
