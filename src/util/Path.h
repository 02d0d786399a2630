#pragma once

#include <ostream>
#include <string>
#include <string_view>

// Paths as the host's formats write them, with "\" between folders; bytes are UTF-8. toSystemPath makes of them what
// the file functions of this system take.
namespace wabo::util
{

class Path
{
public:
    Path() = default;
    /// Every "/" becomes "\"; a null pointer gives an empty path.
    Path(std::string_view text);
    Path(const std::string& text) : Path(std::string_view(text)) {}
    Path(const char* text) : Path(std::string_view(text ? text : "")) {}
    /// 0: the folder for temporary files, 1: the current folder, else empty.
    explicit Path(int which);

    const std::string& str() const { return m_text; }
    const char* c_str() const { return m_text.c_str(); }
    operator std::string_view() const { return m_text; }

    /// Appends as it stands, without a separator.
    Path& operator+=(std::string_view text);
    Path& operator+=(char ch) { return *this += std::string_view(&ch, 1); }
    /// Appends as a component, with a separator where there is none.
    Path& operator/=(std::string_view component);

    bool operator==(const Path&) const = default;
    bool operator==(const char* text) const { return m_text == text; }

private:
    std::string m_text;
};

Path operator+(Path a, const Path& b);
Path operator/(Path a, const Path& b);
std::ostream& operator<<(std::ostream& stream, const Path& path);

/// The extension begins with its dot.
void splitPath(const Path& path, std::string& directory, std::string& stem, std::string& extension);
std::string getStem(const Path& path);
std::string getExtension(const Path& path);
std::string getFileName(const Path& path);
void setExtension(Path& path, std::string_view extension);
Path getParent(const Path& path);
void toParent(Path& path);
void toBackslashes(std::string& text);
/// Removes one separator at the end, but never the root's.
void trimSeparator(Path& path);

enum class PathKind
{
    Device = 0, // "\\?\" and "\\.\"
    Unc = 1,
    Absolute = 2,
    Relative = 3,
};
PathKind getPathKind(const Path& path);
bool isAbsolutePath(const Path& path);

enum class FileType
{
    None = 0,
    File = 2,
    Directory = 3,
};
/// Throws WaboException when the system can't tell.
FileType getFileType(const Path& path);
bool exists(const Path& path);

/// With "/" between folders.
std::string toSystemPath(const Path& path);
std::string getCanonicalPath(const Path& path);
std::u16string toWidePath(const Path& path);
std::string toNarrowPath(const char16_t* path);
std::string getCurrentDirectory();
std::string getTempDirectory();
std::string getExecutablePath();
/// File of the library or program that holds the address, of this library without one.
std::string getModuleFilePath(const void* address);
std::string getModuleDirectory(const void* address);
/// ".dll" on every system.
std::string withDllExtension(std::string_view name);

} // namespace wabo::util
