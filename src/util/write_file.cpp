#include "util/write_file.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace wabo::util
{

namespace
{

/// Only root can give a file to another owner, and only a member can give it to a group. Where the group is lost, the
/// new one and all others get only the rights that the old group and all others both had.
bool copyRights(const struct stat& alt, const char* neu)
{
    mode_t rechte = alt.st_mode & 07777;
    if (chown(neu, alt.st_uid, alt.st_gid) != 0 && chown(neu, -1, alt.st_gid) != 0)
        rechte = (rechte & 0700) | (rechte & rechte >> 3 & 07) * 011;
    return chmod(neu, rechte) == 0; // last, since a new group takes bits away
}

} // namespace

void writeFile(const std::string& datei, std::string_view inhalt)
{
    using namespace std::filesystem;
    const auto check = [&](bool gelungen) {
        if (!gelungen)
            throw std::system_error(errno, std::generic_category(), datei + " can't be written");
    };
    const auto write = [&](const path& wohin) {
        std::ofstream strom(wohin, std::ios::binary);
        strom << inhalt;
        strom.close();
        check(bool(strom));
    };

    struct stat vorher;
    const bool istDa = stat(datei.c_str(), &vorher) == 0;
    if (istDa && !S_ISREG(vorher.st_mode))
        return write(datei);
    const path ziel = weakly_canonical(datei); // a link stays one
    check(!istDa || access(ziel.c_str(), W_OK) == 0);
    // A folder that nobody else can read, until the new file has the rights of the old one.
    std::string ordner = ziel.parent_path() / "neu.XXXXXX";
    check(mkdtemp(ordner.data()));
    try
    {
        const path neu = ordner / ziel.filename();
        write(neu);
        if (istDa)
            check(copyRights(vorher, neu.c_str()));
        rename(neu, ziel);
        remove(ordner);
    }
    catch (...)
    {
        std::error_code egal;
        remove_all(ordner, egal);
        throw;
    }
}

} // namespace wabo::util
