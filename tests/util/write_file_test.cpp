#include "util/write_file.h"

#include <filesystem>
#include <fstream>
#include <future>
#include <gtest/gtest.h>
#include <iterator>
#include <linux/capability.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <system_error>
#include <unistd.h>
#include <utility>

namespace wabo::util
{

namespace
{

std::string read(const std::string& datei)
{
    std::ifstream strom(datei, std::ios::binary);
    return {std::istreambuf_iterator<char>(strom), {}};
}

/// Takes from this thread what root may do beyond its own files, such as writing read-only ones.
void giveUpRoot()
{
    __user_cap_header_struct kopf{_LINUX_CAPABILITY_VERSION_3, 0};
    const __user_cap_data_struct keine[2] = {};
    ASSERT_EQ(syscall(SYS_capset, &kopf, keine), 0);
}

} // namespace

TEST(WriteFile, KeepsGroupAndRightsOfTheOldFile)
{
    const std::string datei = std::filesystem::temp_directory_path() / "rechte";
    writeFile(datei, "alt");
    const auto rewrite = [&](mode_t rechte) {
        struct stat vorher;
        struct stat nachher;
        EXPECT_EQ(chmod(datei.c_str(), rechte), 0);
        stat(datei.c_str(), &vorher);
        writeFile(datei, "neu");
        stat(datei.c_str(), &nachher);
        EXPECT_EQ(vorher.st_uid, nachher.st_uid);
        return std::pair(vorher.st_gid == nachher.st_gid, nachher.st_mode & 07777);
    };
    [[maybe_unused]] int nurAlsRoot = chown(datei.c_str(), 4712, 4711);
    EXPECT_EQ(rewrite(02640), std::pair(true, 02640u));
    nurAlsRoot = chown(datei.c_str(), geteuid(), -1);
    std::async(std::launch::async, [&] {
        giveUpRoot();
        const auto [gruppeBleibt, rechte] = rewrite(0664);
        EXPECT_EQ(rechte, gruppeBleibt ? 0664 : 0644);
        chmod(datei.c_str(), 0400);
        EXPECT_THROW(writeFile(datei, "verboten"), std::system_error);
    }).get();
    EXPECT_EQ(read(datei), "neu");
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
