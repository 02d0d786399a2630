#include <gtest/gtest.h>
#include <xercesc/util/PlatformUtils.hpp>

// The host initialises the XML parser library, so the tests do it in its place.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    xercesc::XMLPlatformUtils::Initialize();
    const int ergebnis = RUN_ALL_TESTS();
    xercesc::XMLPlatformUtils::Terminate();
    return ergebnis;
}
