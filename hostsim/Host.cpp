#include "hostsim/Host.h"

#include "host/IFileSystemObject.h"
#include "host/IProgressListener.h"
#include "host/IPublicKeyChecker.h"
#include "host/factories.h"
#include "util/Path.h"

#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <fstream>
#include <iterator>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace hostsim
{

using namespace wabo::plugin2::iface;

void Log::log(int level, const std::string& text)
{
    if (!isEnabled(level))
        return;
    const std::lock_guard lock(m_mutex);
    m_zeilen.emplace_back(level, text);
}

std::vector<Log::Zeile> Log::take()
{
    const std::lock_guard lock(m_mutex);
    return std::exchange(m_zeilen, {});
}

int Settings::getText(const std::string& key, std::string& wert) const
{
    const auto eintrag = texte.find(key);
    if (eintrag == texte.end())
        return 1;
    wert = eintrag->second;
    return 0;
}

int Settings::getBool(const std::string& key, bool& wert) const
{
    std::string text;
    const int code = getText(key, text);
    if (code == 0)
        wert = text == "true";
    return code;
}

Host& host()
{
    static Host* const host = new Host; // as the plug-in, there for threads until the process ends
    return *host;
}

namespace
{

class ProgressListener : public IProgressListener
{
public:
    void report(int event, int current, int total) override { host().progress({event, current, total}); }
};

/// Accepts any key that isn't empty.
class PublicKeyChecker : public IPublicKeyChecker
{
public:
    int check(const std::string& schluessel) override { return schluessel.empty(); }
};

class FileSystemObject : public IFileSystemObject
{
public:
    void setPath(const std::string& path) override { m_path = wabo::util::toSystemPath(path); }
    std::string getPath() const override { return m_path; }
    bool createFile() override { return open(O_CREAT | O_EXCL | O_RDWR); }
    bool remove() override { return std::remove(m_path.c_str()) == 0; }
    bool readFile(std::string& inhalt) const override
    {
        std::ifstream datei(m_path, std::ios::binary);
        if (datei)
            inhalt.assign(std::istreambuf_iterator<char>(datei), {});
        return bool(datei);
    }
    /// A link whose target is missing exists too, for no file can be made under its name.
    bool access(FileAccess mode) const override
    {
        struct stat info;
        return mode == FILE_WRITABLE ? open(O_RDWR) : ::lstat(m_path.c_str(), &info) == 0;
    }

private:
    /// The log gets the reason when it fails.
    bool open(int flags) const
    {
        const int datei = ::open(m_path.c_str(), flags | O_CLOEXEC, 0666);
        if (datei >= 0 && ::close(datei) == 0)
            return true;
        host().log.log(LOG_FEHLER, m_path + ": " + std::generic_category().message(errno));
        return false;
    }

    std::string m_path;
};

/// The plug-in takes the pointer back as the interface that the factory's id stands for.
template <class Interface, class Object>
void* make(IHostContext*)
{
    return static_cast<Interface*>(new Object);
}

} // namespace

} // namespace hostsim

wabo::plugin2::iface::FactoryFunc wabo::plugin2::iface::getFactoryFuncById(int id)
{
    using namespace hostsim;
    switch (id)
    {
    case ISettings::FACTORY_ID:
        return [](IHostContext*) -> void* { return static_cast<ISettings*>(&host().settings); };
    case ILogService::FACTORY_ID:
        return [](IHostContext*) -> void* { return static_cast<ILogService*>(&host().log); };
    case IFileSystemObject::FACTORY_ID:
        return make<IFileSystemObject, FileSystemObject>;
    case IPublicKeyChecker::FACTORY_ID:
        return make<IPublicKeyChecker, PublicKeyChecker>;
    case IProgressListener::FACTORY_ID:
        return host().progress ? make<IProgressListener, ProgressListener> : nullptr;
    default:
        return nullptr;
    }
}
