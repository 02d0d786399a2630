#pragma once

#include <string>

namespace wabo::plugin2::iface
{

enum FileAccess : int
{
    FILE_EXISTS = 0,
    FILE_WRITABLE = 2,
};

/// One path of the file system; "\" separates folders as "/" does. The caller of the factory deletes it.
class IFileSystemObject
{
public:
    static constexpr int FACTORY_ID = 3;

    virtual ~IFileSystemObject() = default;

    virtual void setPath(const std::string& path) = 0;
    virtual std::string getPath() const = 0;
    /// Makes an empty file; false when it exists or can't be made.
    virtual bool createFile() = 0;
    virtual bool remove() = 0;
    /// False when it can't be read.
    virtual bool readFile(std::string& inhalt) const = 0;
    virtual bool access(FileAccess mode) const = 0;
};

} // namespace wabo::plugin2::iface
