#include "util/xml/XmlStreamWriter.h"
#include "util/xml/transcoding.h"

#include <gtest/gtest.h>

using namespace wabo::util::xml;

namespace
{

TEST(XmlStreamWriter, IndentsElementsButNotTexts)
{
    for (const bool indent : {true, false})
    {
        std::string xml;
        XmlStreamWriter writer(xml, "UTF-8", indent);
        writer.setDefaultNamespace("urn:d");
        writer.writeStartDocument();
        writer.startElementNS("urn:d", "Wurzel");
        writer.writeElement("Text", "a<\"b\"&c");
        writer.writeElement("Leer", "");
        writer.startElement("Offen");
        writer.writeAttribute("x", "a<\"b\"&'c'");
        writer.closeAllElements();
        const std::string expected = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n<Wurzel xmlns=\"urn:d\">\r\n"
                                     "\t<Text>a&lt;\"b\"&amp;c</Text>\r\n\t<Leer/>\r\n"
                                     "\t<Offen x=\"a&lt;&quot;b&quot;&amp;'c'\"></Offen>\r\n</Wurzel>";
        std::string oneLine;
        for (const char c : expected)
            if (c != '\r' && c != '\n' && c != '\t')
                oneLine += c;
        EXPECT_EQ(xml, indent ? expected : oneLine);
    }
}

TEST(XmlStreamWriter, RefusesWrongCalls)
{
    std::string xml;
    XmlStreamWriter writer(xml, "UTF-8", false);
    EXPECT_THROW(writer.endElement(), XmlStreamWriterException);
    EXPECT_THROW(writer.writeAttribute("a", "b"), XmlStreamWriterException);
    EXPECT_THROW(writer.startElementNS("urn:x", "a"), XmlStreamWriterException);
    writer.setPrefix("p", "urn:x");
    writer.startElementNS("urn:x", "a");
    writer.writeCData("x]]>y");
    writer.writeComment("-->");
    writer.closeAllElements();
    EXPECT_EQ(xml, "<p:a><![CDATA[x]]]]><![CDATA[>y]]><!----&gt;--></p:a>");
}

TEST(Transcoding, TreatsABrokenTextAsTheModeSays)
{
    const char16_t broken[] = {u'a', 0xD800, u'b', 0};
    EXPECT_EQ(toUtf8(broken), "a?b");
    EXPECT_EQ(toUtf8(broken, TranscodeErrorMode::Empty), "");
    EXPECT_THROW(toUtf8(broken, TranscodeErrorMode::Throw), std::runtime_error);
    EXPECT_EQ(createTranscoder("unknown"), nullptr);
}

} // namespace
