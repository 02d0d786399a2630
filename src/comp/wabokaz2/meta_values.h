#pragma once

#include "rules/IMetaEntity.h"

#include <string>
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

/// The field of a path or unique name; null when there is none.
inline const tandorrules_53_0::IMetaFeld* findMetaFeld(const tandorrules_53_0::IMetaDatenartVZApp& meta,
                                                       const std::string& name)
{
    const boost::any feld = meta.getWertParams(tandorrules_53_0::IMetaDatenartVZApp::KEY_MetaFeld, {name});
    const auto* zeiger = boost::any_cast<const tandorrules_53_0::IMetaFeld*>(&feld);
    return zeiger ? *zeiger : nullptr;
}

/// The group of a path; null when there is none.
inline const tandorrules_53_0::IMetaContainer* findMetaContainer(const tandorrules_53_0::IMetaDatenartVZApp& meta,
                                                                 const std::string& pfad)
{
    const boost::any container = meta.getWertParams(tandorrules_53_0::IMetaDatenartVZApp::KEY_MetaContainer, {pfad});
    const auto* zeiger = boost::any_cast<const tandorrules_53_0::IMetaContainer*>(&container);
    return zeiger ? *zeiger : nullptr;
}

} // namespace wabo::kaz2
