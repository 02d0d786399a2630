#include "util/write_file.h"

#include <cerrno>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <unistd.h>

namespace wabo::util
{

namespace
{

void write(const std::filesystem::path& datei, std::string_view inhalt)
{
    std::ofstream strom(datei, std::ios::binary);
    strom << inhalt;
    strom.close();
    if (!strom)
        throw std::system_error(errno, std::generic_category(), datei.string() + " can't be written");
}

} // namespace

void writeFile(const std::string& datei, std::string_view inhalt)
{
    using namespace std::filesystem;
    const file_status vorher = status(datei);
    if (exists(vorher) && !is_regular_file(vorher))
        return write(datei, inhalt);
    const path ziel = weakly_canonical(datei); // a link stays one
    const path daneben = ziel.string() + "." + std::to_string(getpid());
    try
    {
        write(daneben, inhalt);
        if (exists(vorher))
            permissions(daneben, vorher.permissions());
        rename(daneben, ziel);
    }
    catch (...)
    {
        std::error_code egal;
        remove(daneben, egal);
        throw;
    }
}

} // namespace wabo::util
