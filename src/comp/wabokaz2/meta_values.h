#pragma once

#include "rules/IMetaEntity.h"

#include <string_view>

// Questions to the meta model with the answer's type spelled out once.
namespace wabo::kaz2
{

/// The value of a key, or the other one when the object has none of that type.
template <class T>
T getMetaWert(const tandorrules_53_0::IMetaEntity& entity, std::string_view key, T sonst)
{
    const auto* wert = boost::any_cast<T>(&entity.getWert(key));
    return wert ? *wert : sonst;
}

/// Whether fields of the data kind are named by their path.
inline bool readQ77DV(const tandorrules_53_0::IMetaDatenartVZApp& meta)
{
    return getMetaWert(meta, tandorrules_53_0::IMetaDatenartVZApp::KEY_Q77DV, false);
}

} // namespace wabo::kaz2
