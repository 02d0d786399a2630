// Writes random applications as files; tools/compare lets two states of the project check them.
#include "tests/applications/applications.h"

#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <xercesc/util/PlatformUtils.hpp>

int main(int argc, char** argv)
{
    if (argc < 4 || argc > 5)
    {
        std::fprintf(stderr, "usage: random_applications YEAR COUNT FOLDER [FIRST_SEED]\n");
        return 2;
    }
    xercesc::XMLPlatformUtils::Initialize();
    try
    {
        const int jahr = std::stoi(argv[1]);
        const std::uint32_t anzahl = static_cast<std::uint32_t>(std::stoul(argv[2]));
        const std::uint32_t erster = argc == 5 ? static_cast<std::uint32_t>(std::stoul(argv[4])) : 1;
        const std::filesystem::path ordner = argv[3];
        std::filesystem::create_directories(ordner);
        for (std::uint32_t i = 0; i < anzahl; ++i)
        {
            std::ofstream datei(ordner / (std::to_string(jahr) + "_" + std::to_string(erster + i) + ".xml"),
                                std::ios::binary);
            datei.exceptions(std::ios::badbit | std::ios::failbit);
            datei << applications::makeRandom(jahr, erster + i);
            datei.close();
        }
    }
    catch (const std::exception& fehler)
    {
        std::fprintf(stderr, "random_applications: %s\n", fehler.what());
        return 1;
    }
}
