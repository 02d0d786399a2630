// Reading the envelope of a submission beside a bare parse of the same bytes by the same parser library.
#include "bench/measure.h"
#include "util/xml/XmlReader.h"

#include <benchmark/benchmark.h>
#include <cstdio>
#include <string>
#include <xercesc/util/PlatformUtils.hpp>

using namespace wabo::util::xml;

namespace
{

/// A submission with a payload of many small elements and an attachment of the given size.
std::string makeSubmission(int elements, std::size_t attachment)
{
    std::string xml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<Tandor xmlns=\"urn:t\"><DatenTeil><Nutzdatenblock>"
                      "<NutzdatenHeader version=\"11\"><NutzdatenTicket>1</NutzdatenTicket>"
                      "<Empfaenger id=\"F\">9203</Empfaenger><Hersteller><ProduktName>Steuer</ProduktName>"
                      "<ProduktVersion>1</ProduktVersion></Hersteller><DatenLieferant>Erika Muster</DatenLieferant>"
                      "</NutzdatenHeader><Nutzdaten><Antrag version=\"2025\">";
    for (int i = 0; i < elements; ++i)
        xml += "\n\t<Gruppe><Bezeichnung>Fahrt zur Arbeit</Bezeichnung><Betrag>" + std::to_string(i) +
               "</Betrag></Gruppe>";
    for (std::size_t i = 0; i < attachment; i += 76)
        xml += (i == 0 ? "<Anhang>" : "\n") + std::string(76, static_cast<char>('A' + i % 26));
    if (attachment > 0)
        xml += "</Anhang>";
    return xml + "</Antrag></Nutzdaten></Nutzdatenblock></DatenTeil></Tandor>";
}

const std::string& submission(bool large)
{
    static const std::string small = makeSubmission(115, 0);
    static const std::string big = makeSubmission(10000, 50'000'000);
    return large ? big : small;
}

/// What the plug-in asks of a submission.
XPathTreeNode envelope()
{
    XPathTreeNode header("NutzdatenHeader");
    for (const char* path :
         {"@version", "NutzdatenTicket[1]", "Empfaenger[1]", "Empfaenger[1]/@id", "Hersteller[1]/ProduktName[1]",
          "Hersteller[1]/ProduktVersion[1]", "DatenLieferant[1]", "Zusatz/Info"})
        header.addChild(XPathTreeNode(path));
    XPathTreeNode block("/Tandor[1]/DatenTeil[1]/Nutzdatenblock");
    block.addChild(header);
    block.addChild(XPathTreeNode("Nutzdaten"));
    XPathTreeNode root;
    root.addChild(block);
    root.addChild(XPathTreeNode("/Tandor[1]/DatenTeil[1]"));
    return root;
}

void readEnvelope(const std::string& xml)
{
    static const XPathTreeNode request = envelope();
    benchmark::DoNotOptimize(read(xml, request, "", nullptr, "UTF-8"));
}

void BM_BareParse(benchmark::State& state)
{
    for (auto _ : state)
        parseBare(submission(state.range(0)));
}
BENCHMARK(BM_BareParse)->Arg(0)->Arg(1);

void BM_ReadEnvelope(benchmark::State& state)
{
    for (auto _ : state)
        readEnvelope(submission(state.range(0)));
}
BENCHMARK(BM_ReadEnvelope)->Arg(0)->Arg(1);

} // namespace

int main(int argc, char** argv)
{
    xercesc::XMLPlatformUtils::Initialize();
    submission(true); // made before anything is timed
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    for (const bool large : {false, true})
    {
        const std::string& xml = submission(large);
        const int repeats = large ? 1 : 200;
        const double ratio =
            seconds(10, repeats, [&] { readEnvelope(xml); }) / seconds(10, repeats, [&] { parseBare(xml); });
        std::printf("%zu KB: %.2f times the bare parse\n", xml.size() / 1000, ratio);
    }
    xercesc::XMLPlatformUtils::Terminate();
}
