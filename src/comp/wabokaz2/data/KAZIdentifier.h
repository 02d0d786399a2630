#pragma once

#include "host/IPrintDaten.h"
#include "rules/IIdentifier.h"
#include "rules/IMetaEntity.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace wabo::kaz2
{

/// One occurrence of a payload field: the key under which a data block keeps its value. It has at least one index.
class KAZIdentifier : public tandorrules_53_0::IIdentifier, public plugin2::iface::IPrintIdentifier
{
public:
    KAZIdentifier();
    /// Throws std::invalid_argument without an index, as does every constructor that takes indices (requireIndex).
    KAZIdentifier(std::string name, std::vector<std::int32_t> indices,
                  std::int32_t rootIndex = tandorrules_53_0::OHNE_ROOT_INDEX);
    explicit KAZIdentifier(const tandorrules_53_0::IIdentifier& identifier);
    /// Makes another occurrence of a field; the two share the name.
    KAZIdentifier(const KAZIdentifier& feld, const tandorrules_53_0::IIdentifier& vorkommen);

    const std::string& getName() const override { return *m_name; }
    const std::vector<std::int32_t>& getIndices() const override { return m_indices; }
    std::int32_t getRootIndex() const override { return m_rootIndex; }
    std::unique_ptr<tandorrules_53_0::IIdentifier> clone() const override;
    const std::string& getLieferungIndex() const override;

private:
    std::shared_ptr<const std::string> m_name; // never null
    std::vector<std::int32_t> m_indices;
    std::int32_t m_rootIndex = tandorrules_53_0::OHNE_ROOT_INDEX;
};

/// Throws std::invalid_argument when there is none.
void requireIndex(const std::vector<std::int32_t>& indices);

/// Order of fields: bytes of the name, then root index, then indices.
bool operator<(const tandorrules_53_0::IIdentifier& a, const tandorrules_53_0::IIdentifier& b);
bool operator==(const tandorrules_53_0::IIdentifier& a, const tandorrules_53_0::IIdentifier& b);
/// The same order for two occurrences of one field.
bool istDavor(const tandorrules_53_0::IIdentifier& a, const tandorrules_53_0::IIdentifier& b);

/// Path with occurrences: "/Kinder[2]/Vorname[1]".
std::string toFeldPfad(const tandorrules_53_0::IIdentifier& identifier);
/// KEIN_EINTRAG is shown as 0.
std::string indexText(std::int32_t index);
std::string rootIndexText(std::int32_t rootIndex);
/// Last name with first and last index, "StNr/1.1", and the root index if there is one: "StNr/1.1@3".
std::string toKurzPfad(const tandorrules_53_0::IIdentifier& identifier);
std::string getLetzterNamensteil(const tandorrules_53_0::IIdentifier& identifier);
/// The form section that the field belongs to; empty for a name of one level.
std::string getErsterNamensteil(const tandorrules_53_0::IIdentifier& identifier);

/// Path of a field in the meta model; throws std::runtime_error for a name that it does not know.
std::string getFeldPfad(const std::string& feldname, const tandorrules_53_0::IMetaDatenartVZApp& meta);
KAZIdentifier makeIdentifier(const std::string& feldname, const tandorrules_53_0::IMetaDatenartVZApp& meta);

} // namespace wabo::kaz2
