#pragma once

#include "host/IHostContext.h"

namespace wabo::plugin2::iface
{

/// Makes a host object; null when the host has none. See the interface whose FACTORY_ID it is for who owns the object.
using FactoryFunc = void* (*)(IHostContext* context);

/// The one function that the plug-in expects the host's process to export; null for an id that the host does not know.
__attribute__((visibility("default"))) FactoryFunc getFactoryFuncById(int id);

/// A host object of the interface T, or null when the host lacks the factory or the object.
template <class T>
T* createHostObject(IHostContext* context)
{
    const FactoryFunc factory = getFactoryFuncById(T::FACTORY_ID);
    return factory ? static_cast<T*>(factory(context)) : nullptr;
}

} // namespace wabo::plugin2::iface
