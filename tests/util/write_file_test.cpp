#include "util/write_file.h"

#include <filesystem>
#include <fstream>
#include <future>
#include <gtest/gtest.h>
#include <iterator>
#include <system_error>
#include <unistd.h>

namespace wabo::util
{

namespace
{

std::string read(const std::string& datei)
{
    std::ifstream strom(datei, std::ios::binary);
    return {std::istreambuf_iterator<char>(strom), {}};
}

} // namespace

TEST(WriteFile, KeepsTheRightsOfTheOldFile)
{
    using std::filesystem::perms;
    const std::string datei = std::filesystem::temp_directory_path() / "rechte";
    writeFile(datei, "alt");
    permissions(std::filesystem::path(datei), perms::owner_read | perms::owner_write);
    writeFile(datei, "privat");
    EXPECT_EQ(std::filesystem::status(datei).permissions(), perms::owner_read | perms::owner_write);

    permissions(std::filesystem::path(datei), perms::owner_read);
    if (geteuid() == 0)
        return; // root may write anything
    EXPECT_THROW(writeFile(datei, "neu"), std::system_error);
    EXPECT_EQ(read(datei), "privat");
}

TEST(WriteFile, LeavesOneWholeTextWhenTwoThreadsWrite)
{
    const std::string datei = std::filesystem::temp_directory_path() / "zwei";
    const auto write = [&](char zeichen) {
        for (int i = 0; i < 50; ++i)
            writeFile(datei, std::string(100000, zeichen));
    };
    auto andere = std::async(std::launch::async, write, 'a');
    EXPECT_NO_THROW(write('b'));
    EXPECT_NO_THROW(andere.get());
    const std::string text = read(datei);
    EXPECT_EQ(text, std::string(100000, text.at(0)));
}

} // namespace wabo::util
