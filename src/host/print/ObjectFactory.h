#pragma once

#include "host/print/BaseObject.h"

#include <map>
#include <memory>
#include <string>
#include <utility>

namespace wabo::print2
{

class ObjectAllocatorBase
{
public:
    virtual ~ObjectAllocatorBase() = default;

    virtual BaseObject* create() const = 0;
};

template <class T>
class ObjectAllocator : public ObjectAllocatorBase
{
public:
    BaseObject* create() const override { return new T; }
};

/// The classes that a Druckvorlage may name.
class ObjectFactory
{
public:
    /// Takes the allocator over. A name that is there already keeps its class.
    void registerAllocator(std::string className, ObjectAllocatorBase* allocator)
    {
        m_allocators.try_emplace(std::move(className), std::unique_ptr<ObjectAllocatorBase>(allocator));
    }
    /// Null for an unknown name or a class of another kind.
    template <class T>
    BaseIntrusivePtr<T> create(const std::string& className) const
    {
        const auto allocator = m_allocators.find(className);
        if (allocator == m_allocators.end())
            return nullptr;
        return boost::dynamic_pointer_cast<T>(BaseIntrusivePtr<BaseObject>(allocator->second->create()));
    }

private:
    std::map<std::string, std::unique_ptr<ObjectAllocatorBase>> m_allocators;
};

/// Lets a Druckvorlage name the class.
template <class T>
void registerClass(ObjectFactory& factory, std::string className)
{
    // Moved, since a copy can fail while nobody owns the allocator yet.
    factory.registerAllocator(std::move(className), new ObjectAllocator<T>);
}

} // namespace wabo::print2
