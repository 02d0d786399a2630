#pragma once

#include <boost/smart_ptr/intrusive_ptr.hpp>
#include <boost/smart_ptr/intrusive_ref_counter.hpp>

// What a print engine and the plug-in know of each other. The engine renders a Druckvorlage and, on the way, makes
// and calls classes of the plug-in by name. All of it is in headers, so that neither links the other.
namespace wabo::print2
{

/// Base of all objects that the two share; it lives as long as a BaseIntrusivePtr points at it.
class BaseObject : public boost::intrusive_ref_counter<BaseObject>
{
public:
    virtual ~BaseObject() = default;

    virtual void dump() const {}
};

template <class T>
using BaseIntrusivePtr = boost::intrusive_ptr<T>;

} // namespace wabo::print2
