// Other threads may still be inside a call when the process ends, so the library's static objects are destroyed only
// when it is unloaded. All destructors are registered here, where the linker leads them (--wrap in CMakeLists.txt).
#include <dlfcn.h>
#include <memory>
#include <new>
#include <optional>

namespace
{

/// The first to run knows: beginUnload() when the library is unloaded, a destructor when the process ends.
std::optional<bool> isUnloaded;

__attribute__((destructor)) void beginUnload()
{
    isUnloaded = isUnloaded.value_or(true);
}

/// Makes a later dlclose harmless: a host may call it in the destructor of a static object.
void keepLoaded()
{
    Dl_info library;
    if (dladdr(&isUnloaded, &library))
        dlopen(library.dli_fname, RTLD_LAZY | RTLD_NOLOAD | RTLD_NODELETE);
}

struct Destructor
{
    void (*destroy)(void*);
    void* object;
};

void run(void* p)
{
    const std::unique_ptr<const Destructor> destructor(static_cast<Destructor*>(p));
    if (!isUnloaded)
    {
        isUnloaded = false;
        keepLoaded();
    }
    if (*isUnloaded)
        destructor->destroy(destructor->object);
}

} // namespace

extern "C" int __real___cxa_atexit(void (*)(void*), void*, void*);

extern "C" int __wrap___cxa_atexit(void (*destroy)(void*), void* object, void* library)
{
    auto* destructor = new (std::nothrow) Destructor{destroy, object};
    return destructor ? __real___cxa_atexit(run, destructor, library) : -1; // like the original without memory
}
