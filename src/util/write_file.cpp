#include "util/write_file.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <unistd.h>

namespace wabo::util
{

namespace
{

void check(bool gelungen, const std::string& datei)
{
    if (!gelungen)
        throw std::system_error(errno, std::generic_category(), datei + " can't be written");
}

void write(const std::filesystem::path& datei, std::string_view inhalt)
{
    std::ofstream strom(datei, std::ios::binary);
    strom << inhalt;
    strom.close();
    check(bool(strom), datei);
}

} // namespace

void writeFile(const std::string& datei, std::string_view inhalt)
{
    using namespace std::filesystem;
    const file_status vorher = status(datei);
    if (exists(vorher) && !is_regular_file(vorher))
        return write(datei, inhalt);
    const path ziel = weakly_canonical(datei); // a link stays one
    check(!exists(vorher) || access(ziel.c_str(), W_OK) == 0, datei);
    // A folder that nobody else can read, until the new file has the rights of the old one.
    std::string ordner = ziel.parent_path() / "neu.XXXXXX";
    check(mkdtemp(ordner.data()), datei);
    try
    {
        const path neu = ordner / ziel.filename();
        write(neu, inhalt);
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
