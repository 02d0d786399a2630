#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <string>
#include <system_error>
#include <xercesc/util/PlatformUtils.hpp>

namespace
{

/// Gives every round of --gtest_repeat a new folder for temporary files; it stays when a test fails.
class TemporaryFolders : public testing::EmptyTestEventListener
{
    void OnTestIterationStart(const testing::UnitTest&, int) override
    {
        m_ordner = m_eltern / "tests_XXXXXX";
        if (!mkdtemp(m_ordner.data()))
            throw std::system_error(errno, std::generic_category(), m_ordner);
        setenv("TMPDIR", m_ordner.c_str(), 1);
    }
    void OnTestIterationEnd(const testing::UnitTest& tests, int) override
    {
        if (tests.Passed())
            std::filesystem::remove_all(m_ordner);
    }

    const std::filesystem::path m_eltern = std::filesystem::temp_directory_path();
    std::string m_ordner;
};

} // namespace

// The host initialises the XML parser library, so the tests do it in its place.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new TemporaryFolders);
    xercesc::XMLPlatformUtils::Initialize();
    const int ergebnis = RUN_ALL_TESTS();
    xercesc::XMLPlatformUtils::Terminate();
    return ergebnis;
}
