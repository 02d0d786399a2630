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

    /// 0 for a valid key, else the host's code.
    virtual int check(const std::string& schluessel) = 0;
};

} // namespace wabo::plugin2::iface
