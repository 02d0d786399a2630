#include "util/Path.h"

#include "util/WaboException.h"
#include "util/unicode.h"
#include "util/utf8str.h"

#include <algorithm>
#include <cerrno>
#include <dlfcn.h>
#include <filesystem>
#include <stdexcept>

namespace wabo::util
{

using exception::WaboException;

namespace
{

constexpr std::size_t npos = std::string::npos;

/// Offset of the root's last character; npos without a root.
std::size_t rootEnd(std::string_view path)
{
    if (path.size() >= 5 && path.starts_with("\\\\"))
    {
        const std::size_t server = path.find('\\', 2);
        return server == npos ? npos : std::min(path.find('\\', server + 1), path.size() - 1);
    }
    if (path.size() >= 3 && path.substr(1, 2) == ":\\")
        return 2;
    return path.starts_with('\\') ? 0 : npos;
}

} // namespace

Path::Path(std::string_view text) : m_text(text)
{
    toBackslashes(m_text);
}

Path::Path(int which) : Path(which == 0 ? getTempDirectory() : which == 1 ? getCurrentDirectory() : "") {}

Path& Path::operator+=(std::string_view text)
{
    m_text += text;
    return *this;
}

Path& Path::operator/=(std::string_view component)
{
    if (!m_text.empty() && !component.empty() && !m_text.ends_with('\\') && !component.starts_with('\\'))
        m_text += '\\';
    m_text += component;
    return *this;
}

Path operator+(Path a, const Path& b)
{
    return a += b;
}

Path operator/(Path a, const Path& b)
{
    return a /= b;
}

std::ostream& operator<<(std::ostream& stream, const Path& path)
{
    return stream << path.str();
}

void splitPath(const Path& path, std::string& directory, std::string& stem, std::string& extension)
{
    const std::string& text = path.str();
    const std::size_t separator = text.find_last_of(":\\");
    const std::string name = text.substr(separator + 1);
    const std::size_t dot = name == "." || name == ".." ? npos : name.rfind('.');
    extension = dot == npos ? "" : name.substr(dot);
    stem = name.substr(0, dot);
    directory.clear();
    if (separator == npos)
        return;
    // The separator of a root belongs to the folder: "C:\", "\".
    std::size_t root = text.find(':');
    if (root == npos)
        root = 0;
    else if (root + 1 < text.size() && text[root + 1] == '\\')
        ++root;
    directory = text.substr(0, root >= separator ? separator + 1 : separator);
}

std::string getStem(const Path& path)
{
    std::string directory, stem, extension;
    splitPath(path, directory, stem, extension);
    return stem;
}

std::string getExtension(const Path& path)
{
    std::string directory, stem, extension;
    splitPath(path, directory, stem, extension);
    return extension;
}

std::string getFileName(const Path& path)
{
    return getStem(path) + getExtension(path);
}

void setExtension(Path& path, std::string_view extension)
{
    const std::string& text = path.str();
    Path result(text.substr(0, text.size() - getExtension(path).size()));
    if (!extension.starts_with('.'))
        result += '.';
    path = result += extension;
}

Path getParent(const Path& path)
{
    std::string text = path.str();
    if (text.ends_with('\\'))
        text += '.'; // so that "C:\dir\" has the parent "C:\dir"
    const std::size_t separator = text.find_last_of(":\\");
    if (separator == npos)
        return {};
    const std::size_t root = rootEnd(text);
    return text.substr(0, root == npos || root < separator ? separator : root + 1);
}

void toParent(Path& path)
{
    path = getParent(path);
}

void toBackslashes(std::string& text)
{
    std::replace(text.begin(), text.end(), '/', '\\');
}

void trimSeparator(Path& path)
{
    const std::string& text = path.str();
    if (text.ends_with('\\') && rootEnd(text) != text.size() - 1)
        path = text.substr(0, text.size() - 1);
}

PathKind getPathKind(const Path& path)
{
    const std::string& text = path.str();
    if (text.size() < 3)
        return PathKind::Relative;
    if (text.starts_with("\\\\"))
        return text[2] == '?' || text[2] == '.' ? PathKind::Device : PathKind::Unc;
    return utf8str::isAsciiLetter(static_cast<unsigned char>(text[0])) && text[1] == ':' && text[2] == '\\'
               ? PathKind::Absolute
               : PathKind::Relative;
}

bool isAbsolutePath(const Path& path)
{
    return getPathKind(path) != PathKind::Relative;
}

FileType getFileType(const Path& path)
{
    std::error_code fehler;
    const auto status = std::filesystem::status(toSystemPath(path), fehler);
    switch (status.type())
    {
    case std::filesystem::file_type::directory:
        return FileType::Directory;
    case std::filesystem::file_type::not_found:
        return FileType::None;
    case std::filesystem::file_type::none:
        break;
    default:
        return FileType::File;
    }
    if (fehler.value() == ENAMETOOLONG || fehler.value() == EINVAL || fehler.value() == ENOTDIR)
        return FileType::None;
    throw WaboException(WABO_GLOBAL_DATEIZUGRIFF_VERWEIGERT, "Die Dateiattribute von " + path.str() +
                                                                 " konnten nicht gelesen werden, Systemfehlercode " +
                                                                 std::to_string(fehler.value()));
}

bool exists(const Path& path)
{
    return getFileType(path) != FileType::None;
}

std::string toSystemPath(const Path& path)
{
    std::string text = path.str();
    std::replace(text.begin(), text.end(), '\\', '/');
    return text;
}

std::string getCanonicalPath(const Path& path)
{
    if (path.str().empty())
        return getCurrentDirectory();
    std::error_code fehler;
    const std::string systemPath = toSystemPath(path);
    const auto absolute = std::filesystem::absolute(systemPath, fehler);
    if (fehler)
        throw WaboException(WABO_GLOBAL_DATEIZUGRIFF_VERWEIGERT,
                            "Der Dateipfad von \"" + path.str() + "\" konnte nicht kanonisiert werden");
    Path canonical(absolute.lexically_normal().string());
    if (!systemPath.ends_with('/')) // resolving "a/.." leaves a separator that the caller didn't write
        trimSeparator(canonical);
    return canonical.str();
}

std::u16string toWidePath(const Path& path)
try
{
    const bool isUnc = path.str().starts_with("\\\\"); // its second separator is lost in the canonical form
    return utf8ToUtf16((isUnc ? "\\" : "\\\\?\\") + getCanonicalPath(path));
}
catch (const std::range_error&)
{
    throw WaboException(WABO_GLOBAL_UNKNOWN, "Fehler bei der Pfadkonvertierung von " + path.str() +
                                                 " nach UTF-16, Systemfehlercode " + std::to_string(EILSEQ));
}

std::string toNarrowPath(const char16_t* path)
try
{
    return path ? utf16ToUtf8(path) : "";
}
catch (const std::range_error&)
{
    throw WaboException(WABO_GLOBAL_UNKNOWN, "Fehler bei der Pfadkonvertierung von Unicode- nach Multibyte-Encoding" +
                                                 std::to_string(EILSEQ));
}

std::string getCurrentDirectory()
{
    std::error_code fehler;
    const auto directory = std::filesystem::current_path(fehler);
    if (fehler)
        throw WaboException(WABO_GLOBAL_DATEI_NICHT_GEFUNDEN,
                            "Konnte das aktuelle Arbeitsverzeichnis nicht ermitteln, Systemfehlercode " +
                                std::to_string(fehler.value()));
    return Path(directory.string()).str();
}

std::string getTempDirectory()
{
    std::error_code fehler;
    const auto directory = std::filesystem::temp_directory_path(fehler);
    if (fehler)
        throw WaboException(WABO_GLOBAL_DATEI_NICHT_GEFUNDEN,
                            "Konnte das Anwenderverzeichnis fuer temporaere Dateien nicht ermitteln, "
                            "Systemfehlercode " +
                                std::to_string(fehler.value()));
    return Path((directory / "").string()).str();
}

std::string getExecutablePath()
{
    std::error_code fehler;
    return Path(std::filesystem::read_symlink("/proc/self/exe", fehler).string()).str();
}

std::string getModuleFilePath(const void* address)
{
    static const char EIGENE = 0; // an address within this library
    Dl_info info;
    if (!dladdr(address ? address : &EIGENE, &info) || !info.dli_fname)
        return "";
    return Path(info.dli_fname).str();
}

std::string getModuleDirectory(const void* address)
{
    return getParent(getModuleFilePath(address)).str();
}

std::string withDllExtension(std::string_view name)
{
    return std::string(name) + ".dll";
}

} // namespace wabo::util
