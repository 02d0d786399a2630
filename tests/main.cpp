#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <string>
#include <system_error>
#include <xercesc/util/PlatformUtils.hpp>

// The host initialises the XML parser library, so the tests do it in its place. The folder for temporary files
// is one of this run alone; it stays when a test fails.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    std::string ordner = std::filesystem::temp_directory_path() / "tests_XXXXXX";
    if (!mkdtemp(ordner.data()))
        throw std::system_error(errno, std::generic_category(), ordner);
    setenv("TMPDIR", ordner.c_str(), 1);
    xercesc::XMLPlatformUtils::Initialize();
    const int ergebnis = RUN_ALL_TESTS();
    xercesc::XMLPlatformUtils::Terminate();
    if (ergebnis == 0)
        std::filesystem::remove_all(ordner);
    return ergebnis;
}
