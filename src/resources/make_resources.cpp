// Run by the build: writes the source file with the texts that the library carries, compressed.
#include "resources/druckvorlage.h"
#include "resources/form_texts.h"
#include "resources/schemas.h"
#include "util/write_file.h"
#include "validators/jahrgaenge.h"

#include <cstdio>
#include <exception>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <zlib.h>

using namespace krowermaessigung;

namespace
{

std::string compressText(const std::string& text)
{
    uLongf laenge = compressBound(text.size());
    std::string gepackt(laenge, '\0');
    if (compress2(reinterpret_cast<Bytef*>(gepackt.data()), &laenge, reinterpret_cast<const Bytef*>(text.data()),
                  text.size(), Z_BEST_COMPRESSION) != Z_OK)
        throw std::runtime_error("a text can't be compressed");
    gepackt.resize(laenge);
    return gepackt;
}

/// A row of EmbeddedText. The bytes stand in a string literal, which compiles much faster than a list of numbers.
std::string makeRow(const std::string& name, const std::string& text)
{
    const std::string gepackt = compressText(text);
    std::string zeile = "{\"" + name + "\", reinterpret_cast<const unsigned char*>(\"";
    for (const char byte : gepackt)
    {
        char oktal[5];
        std::snprintf(oktal, sizeof oktal, "\\%03o", static_cast<unsigned char>(byte));
        zeile += oktal;
    }
    return zeile + "\"), " + std::to_string(gepackt.size()) + ", " + std::to_string(text.size()) + "}";
}

std::string makeYear(int jahr, const std::string& frame)
{
    const MetaKrowermaessigung meta(jahr);
    const std::string text = std::to_string(jahr);
    std::string schemas;
    for (const Schema& schema : makeSchemas(meta))
        schemas += "        " + makeRow(schema.name, schema.text) + ",\n";
    return "    static const wabo::kaz2::EmbeddedText schemas" + text + "[] = {\n" + schemas +
           "    };\n"
           "    static const Ressourcen ressourcen" +
           text + "{\n        " + makeRow(text + "_krowermaessigung.xml", makeDruckvorlage(meta, frame)) +
           ",\n        schemas" + text +
           "};\n"
           "    if (jahr == " +
           text + ")\n        return ressourcen" + text + ";\n";
}

} // namespace

int main(int argc, char** argv)
{
    if (argc != 3)
    {
        std::fprintf(stderr, "usage: make_resources FRAME OUTPUT\n");
        return 2;
    }
    try
    {
        requireUseOfAllTexts();
        std::ifstream datei(argv[1], std::ios::binary);
        datei.exceptions(std::ios::badbit | std::ios::failbit);
        const std::string frame{std::istreambuf_iterator<char>(datei), {}};

        std::string quelle =
            "#include \"plugin/resources.h\"\n\n#include <stdexcept>\n#include <string>\n\n"
            "const wabo::tandormorvilla::Ressourcen& wabo::tandormorvilla::getRessourcen(int jahr)\n{\n";
#define ADD_YEAR(jahr, version) quelle += makeYear(jahr, frame);
        JAHRGAENGE(ADD_YEAR)
        quelle += "    throw std::out_of_range(\"no resources for \" + std::to_string(jahr));\n}\n";

        wabo::util::writeFile(argv[2], quelle);
    }
    catch (const std::exception& fehler)
    {
        std::fprintf(stderr, "make_resources: %s\n", fehler.what());
        return 1;
    }
}
