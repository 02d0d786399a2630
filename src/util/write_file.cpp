#include "util/write_file.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <unistd.h>

namespace wabo::util
{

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

    const file_status vorher = status(datei);
    if (exists(vorher) && !is_regular_file(vorher))
        return write(datei);
    const path ziel = weakly_canonical(datei); // a link stays one
    check(!exists(vorher) || access(ziel.c_str(), W_OK) == 0);
    // A folder that nobody else can read, until the new file has the rights of the old one.
    std::string ordner = ziel.parent_path() / "neu.XXXXXX";
    check(mkdtemp(ordner.data()));
    try
    {
        const path neu = ordner / ziel.filename();
        write(neu);
        if (exists(vorher))
            permissions(neu, vorher.permissions());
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
