#pragma once

#include <string>

namespace wabo::plugin2::iface
{

/// The host's settings; shared by the process, nobody releases them. Each read answers 0 when the key exists.
class ISettings
{
protected:
    virtual ~ISettings() = default;

public:
    static constexpr int FACTORY_ID = 1;

    virtual int getText(const std::string& key, std::string& wert) const = 0;
    virtual int getBool(const std::string& key, bool& wert) const = 0;
};

/// Keys of the settings that the plug-in reads. Those that hold a text should exist, even if it is empty: the log gets
/// a line for each one that is missing.
namespace setting
{
inline constexpr const char* TEST_DATUM = "test.datum";             // YYYYMMDDhhmmss: checks test cases as of then
inline constexpr const char* REGELPROTOKOLL = "kaz.regelprotokoll"; // bool: trace and time every rule
inline constexpr const char* DRUCKVORLAGE = "druck.vorlage";        // its text or its path
inline constexpr const char* PRIVILEGIERTE_HERSTELLER = "hersteller.privilegiert"; // producer ids, comma between
} // namespace setting

} // namespace wabo::plugin2::iface
