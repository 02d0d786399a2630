#pragma once

#include "host/IHostContext.h"

#include <memory>

#if !_GLIBCXX_USE_CXX11_ABI
#error "The plug-in needs the std::string that libstdc++ has since GCC 5: build without _GLIBCXX_USE_CXX11_ABI=0"
#endif

namespace wabo::plugin2::iface
{

/// Answers a host object, or null when the host has none. Whether it is a new one or shared by the process stands at
/// the interface whose FACTORY_ID it is.
using FactoryFunc = void* (*)(IHostContext* context);

/// The one function that the plug-in expects the host's process to export; null for an id that the host does not know.
/// Log, settings and progress may be missing; printing needs the file system, and a submission with a public key the
/// checker.
/// Link the host with -Wl,--export-dynamic-symbol=_ZN4wabo7plugin25iface18getFactoryFuncByIdEi, not with -rdynamic:
/// what else it exports would replace functions of the same name in libraries that the plug-in uses. A host that is
/// itself a library must be loaded with RTLD_GLOBAL.
__attribute__((visibility("default"))) FactoryFunc getFactoryFuncById(int id);

/// The host's shared object of the interface T, or null when the host lacks the factory or the object.
template <class T>
T* getHostObject(IHostContext* context)
{
    const FactoryFunc factory = getFactoryFuncById(T::FACTORY_ID);
    return factory ? static_cast<T*>(factory(context)) : nullptr;
}

/// The same for an interface whose factory makes a new object each time. A shared object has no public destructor, so
/// that nobody takes it for a new one.
template <class T>
std::unique_ptr<T> createHostObject(IHostContext* context)
{
    return std::unique_ptr<T>(getHostObject<T>(context));
}

} // namespace wabo::plugin2::iface
