#pragma once

#include "host/ILogService.h"
#include "host/ISettings.h"

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

// The stand-in host as the plug-in's factories see it: one log and one set of settings for the process.
namespace hostsim
{

/// Keeps the lines; safe to write to from several threads.
class Log : public wabo::plugin2::iface::ILogService
{
public:
    using Zeile = std::pair<int, std::string>;

    void log(int level, const std::string& text) override;
    bool isEnabled(int level) const override { return level >= m_abLevel; }

    /// Lines below the level are dropped; none are kept unless this is called.
    void keepFrom(int level) { m_abLevel = level; }
    /// The lines since the last call.
    std::vector<Zeile> take();

private:
    int m_abLevel = wabo::plugin2::iface::LOG_FEHLER + 1;
    std::mutex m_mutex;
    std::vector<Zeile> m_zeilen;
};

class Settings : public wabo::plugin2::iface::ISettings
{
public:
    std::map<std::string, std::string> texte{{wabo::plugin2::iface::setting::DRUCKVORLAGE, ""}};

    int getText(const std::string& key, std::string& wert) const override;
    /// Only the text "true" is true.
    int getBool(const std::string& key, bool& wert) const override;
};

struct Fortschritt
{
    int event;
    int current;
    int total;
    bool operator==(const Fortschritt&) const = default;
};

struct Host
{
    Log log;
    Settings settings;
    /// Hears the progress of every operation; nobody listens while it is empty.
    std::function<void(const Fortschritt&)> progress;
};

/// The host of this process.
Host& host();

} // namespace hostsim
