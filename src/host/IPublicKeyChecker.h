#pragma once

#include <string>

namespace wabo::plugin2::iface
{

/// Judges public keys; the caller of the factory deletes it.
class IPublicKeyChecker
{
public:
    static constexpr int FACTORY_ID = 6;

    virtual ~IPublicKeyChecker() = default;

    /// Takes the key's bytes. Answers 0 for a valid one, else a code that process answers then.
    virtual int check(const std::string& schluessel) = 0;
};

} // namespace wabo::plugin2::iface
