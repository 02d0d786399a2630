#include "util/Path.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace wabo::util;

namespace
{

TEST(Path, JoinsAndSplits)
{
    EXPECT_EQ(Path("C:/a/b.txt").str(), "C:\\a\\b.txt");
    EXPECT_EQ((Path("C:\\dir") / "file").str(), "C:\\dir\\file");
    EXPECT_EQ((Path("C:\\dir\\") / "file").str(), "C:\\dir\\file");
    EXPECT_EQ((Path() / "file").str(), "file");
    Path path("a");
    path += "/b";
    path += std::string("c");
    EXPECT_TRUE(path == "a/bc") << "what is appended stays as it stands";
    path /= Path("d");
    EXPECT_EQ(path.str(), "a/bc\\d");
    struct
    {
        const char *path, *directory, *stem, *extension;
    } const cases[] = {{"C:\\dir\\name.tar.gz", "C:\\dir", "name.tar", ".gz"},
                       {"C:\\x", "C:\\", "x", ""},
                       {"\\x.txt", "\\", "x", ".txt"},
                       {"dir.d\\file", "dir.d", "file", ""},
                       {".profile", "", "", ".profile"},
                       {"..", "", "..", ""}};
    for (const auto& c : cases)
    {
        std::string directory, stem, extension;
        splitPath(c.path, directory, stem, extension);
        EXPECT_EQ(directory, c.directory) << c.path;
        EXPECT_EQ(stem, c.stem) << c.path;
        EXPECT_EQ(extension, c.extension) << c.path;
    }
}

TEST(Path, FindsParents)
{
    const std::pair<const char*, const char*> cases[] = {{"C:\\dir\\", "C:\\dir"},
                                                         {"C:\\file", "C:\\"},
                                                         {"C:\\", "C:\\"},
                                                         {"\\\\server\\share\\file", "\\\\server\\share\\"},
                                                         {"file", ""}};
    for (const auto& [path, parent] : cases)
        EXPECT_EQ(getParent(path).str(), parent) << path;
    Path root("C:\\");
    trimSeparator(root);
    EXPECT_EQ(root.str(), "C:\\");
    EXPECT_EQ(getPathKind("\\\\?\\C:\\x"), PathKind::Device);
    EXPECT_EQ(getPathKind("\\\\srv\\share"), PathKind::Unc);
    EXPECT_EQ(getPathKind("C:x"), PathKind::Relative);
}

TEST(Path, CanonicalPathsKeepOnlyTheCallersSeparator)
{
    const std::pair<const char*, const char*> cases[] = {
        {"/a/./b", "\\a\\b"}, {"/a/b/..", "\\a"}, {"/a/b/", "\\a\\b\\"}, {"/a/..", "\\"}};
    for (const auto& [path, canonical] : cases)
        EXPECT_EQ(getCanonicalPath(path), canonical) << path;
    EXPECT_EQ(getCanonicalPath("x"), getCurrentDirectory() + "\\x");
    EXPECT_EQ(toWidePath("/a/./b"), u"\\\\?\\\\a\\b");
    EXPECT_EQ(toWidePath("//server/a/./b"), u"\\\\server\\a\\b");
}

TEST(Path, TellsFilesFromFolders)
{
    const auto ordner = std::filesystem::temp_directory_path() / "ordner";
    std::filesystem::create_directory(ordner);
    std::ofstream(ordner / "datei") << "x";
    const Path pfad(ordner.string());
    EXPECT_EQ(getFileType(pfad), FileType::Directory);
    EXPECT_EQ(getFileType(pfad / "datei"), FileType::File);
    EXPECT_EQ(getFileType(pfad / "fehlt"), FileType::None);
    EXPECT_EQ(getFileType(pfad / "datei" / "darunter"), FileType::None);
    EXPECT_EQ(getFileType(std::string(5000, 'x')), FileType::None);
}

} // namespace
