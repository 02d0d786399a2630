#include "util/xml/XPath.h"
#include "util/xml/XmlReader.h"
#include "util/xml/transcoding.h"

#include <boost/lexical_cast.hpp>
#include <gtest/gtest.h>

#include <random>
#include <xercesc/sax2/DefaultHandler.hpp>

using namespace wabo::util::xml;

namespace
{

/// The request with which the envelope of a submission is read.
XPathTreeNode envelope()
{
    XPathTreeNode header("NutzdatenHeader");
    for (const char* path : {"@version", "NutzdatenTicket[1]", "Empfaenger[1]", "Empfaenger[1]/@id", "Zusatz/Info"})
        header.addChild(XPathTreeNode(path));
    XPathTreeNode block("/Tandor[1]/DatenTeil[1]/Nutzdatenblock");
    block.addChild(header);
    block.addChild(XPathTreeNode("Nutzdaten"));
    XPathTreeNode root;
    root.addChild(block);
    root.addChild(XPathTreeNode("/Tandor[1]/DatenTeil[1]"));
    return root;
}

const std::string ENVELOPE = R"(<?xml version="1.0" encoding="UTF-8"?>
<t:Tandor xmlns:t="urn:t" xmlns="urn:d"><DatenTeil><Nutzdatenblock>
<NutzdatenHeader
	version='1"1'><NutzdatenTicket>A&amp;B</NutzdatenTicket><Empfaenger   id = "F">9203</Empfaenger>
<Zusatz><Info>eins</Info><Info>z<!-- & -->wei</Info></Zusatz></NutzdatenHeader><Nutzdaten><x a=">">1</x><x/></Nutzdaten>
</Nutzdatenblock><Nutzdatenblock><NutzdatenHeader/><Nutzdaten/></Nutzdatenblock></DatenTeil></t:Tandor>)";

TEST(XmlReader, ReadsRepeatedStructuresOccurrenceByOccurrence)
{
    for (const std::string mark : {"", "\xEF\xBB\xBF", "\xEF\xBB\xBF\xEF\xBB\xBF"})
    {
        const std::string text = mark + ENVELOPE;
        const XmlResultSet found = read(text, envelope(), "", nullptr, "UTF-8");
        ASSERT_EQ(found.getStatus(), XML_OK) << found.getErrorMessage();
        EXPECT_TRUE(found.isEncodingDeclared());
        const auto blocks = found.getSubResultSets("/Tandor[1]/DatenTeil[1]/Nutzdatenblock");
        ASSERT_EQ(blocks.size(), 2u);
        const XmlResultSet header = blocks[0].getSubResultSet("NutzdatenHeader");
        EXPECT_EQ(header.getValue("@version"), "1\"1");
        EXPECT_EQ(header.getValue("NutzdatenTicket[1]"), "A&B");
        EXPECT_EQ(header.getValue("Empfaenger[1]"), "9203");
        EXPECT_EQ(header.getValue("Empfaenger[1]/@id"), "F");
        EXPECT_EQ(header.getValues("Zusatz/Info"), (std::vector<std::string>{"eins", "z<!-- & -->wei"}));
        std::string_view span;
        ASSERT_TRUE(blocks[0].getSpan("Nutzdaten", span));
        EXPECT_EQ(span, R"(<x a=">">1</x><x/>)");
        ASSERT_TRUE(blocks[1].getSpan("Nutzdaten", span));
        EXPECT_EQ(span, "");
        EXPECT_FALSE(blocks[1].getSubResultSet("NutzdatenHeader").hasValue("@version"));
        ASSERT_TRUE(found.getSpan("/Tandor[1]/DatenTeil[1]", span));
        EXPECT_TRUE(span.starts_with("<Nutzdatenblock>\n") && span.ends_with("</Nutzdatenblock>")) << span;
    }
}

TEST(XmlReader, FindsPlacesAndNamespaces)
{
    const std::string text = R"(<a><b>1</b><c/><b xmlns:n="urn:n">2</b><d><b>3</b></d></a>)";
    const std::pair<const char*, const char*> cases[] = {{"/a/b[2]", "2"}, {"a/d/b", "3"}, {"a//b[1]", "1"},
                                                         {"//d/b", "3"},   {"a/x", ""},    {"b", ""}};
    for (const auto& [path, expected] : cases)
        EXPECT_EQ(readValue(text, path), expected) << path;
    XPathTreeNode root;
    root.addChild(XPathTreeNode("a/b"));
    const XmlResultSet found = read(text, root);
    EXPECT_EQ(found.getCount("a/b"), 2u);
    EXPECT_EQ(found.getNamespaces("a/b")[1].at("n"), "urn:n");
    std::string_view element;
    ASSERT_TRUE(found.getOuterSpan(0, 1, element));
    EXPECT_EQ(element, R"(<b xmlns:n="urn:n">2</b>)");
    EXPECT_EQ(read(text, XPathTreeNode()).getSubResultSet("x").getStatus(), XML_NO_RESULTS);
}

TEST(XmlReader, FindsElementsBehindMarkupThatLooksLikeTags)
{
    const std::string text =
        R"(<!-- ' > --><a x="/>"><!--><b>-</b>--><?p <b>'?><![CDATA[<b>]]]]><b y='">'>1</b><!-- </a> --></a>)";
    EXPECT_EQ(readRawValue(text, "a/b"), "1");
    EXPECT_EQ(readRawValue(text, "a/b/@y"), "\">");
    EXPECT_EQ(readRawValue("<a xmlns:id='2' xml:id='3'/>", "a/@id"), "3");
    EXPECT_EQ(readRawValue("<a xmlns:p='2' p:id='3'/>", "a/@id"), "3");
}

TEST(XmlReader, EndsAsSoonAsAllIsFoundAndGoesOnWithItsContext)
{
    XPathTreeNode first;
    first.addChild(XPathTreeNode("a/b", 1));
    EXPECT_FALSE(read("<a><b>1</b><broken", first).hasError());
    EXPECT_EQ(readValue("<a><b>1</b><broken", "a/b"), "1");
    EXPECT_THROW(readValue("<a><broken", "a/b"), std::runtime_error);
    const std::string text = "<a><b>1</b><stop x='1'>2</stop><b>3</b></a>";
    XPathTreeNode root;
    root.addChild(XPathTreeNode("a/b"));
    const auto context = XmlReaderContext::create();
    EXPECT_EQ(read(text, root, "a/stop", context.get()).getValues("a/b"), std::vector<std::string>{"1"});
    EXPECT_FALSE(context->isFinished());
    EXPECT_EQ(read(text, root, "", context.get()).getValues("a/b"), std::vector<std::string>{"3"});
    EXPECT_TRUE(context->isFinished());

    const auto broken = XmlReaderContext::create();
    EXPECT_TRUE(read("<a><b", root, "", broken.get()).hasError());
    EXPECT_TRUE(broken->isFinished()) << "the parser can't go on after an error";
}

TEST(XmlReader, RefusesWhatIsUnsafeOrBroken)
{
    const auto nested = [](const std::string& name, int levels) {
        std::string text = "x";
        for (int i = 0; i < levels; ++i)
            text = "<" + name + ">" + text + "</" + name + ">";
        return text;
    };
    std::string attributes;
    for (int i = 0; i < 400; ++i)
        attributes += " xmlns:n" + std::to_string(i) + "='n'";
    std::string elements;
    for (int i = 0; i < 400000; ++i)
        elements += "<a/>";
    std::string names;
    for (int i = 0; i < 2000; ++i)
        names += "<a" + std::to_string(i) + "/>";
    struct
    {
        std::string text;
        XmlStatus status;
        const char* message;
    } const cases[] = {
        {"<!DOCTYPE a><a>&e;</a>", XML_NOT_WELL_FORMED, "Ein Dokumenttyp ist nicht erlaubt"},
        {"<!DOCTYPE a SYSTEM 'file:///etc/passwd'><a>&e;</a>", XML_NOT_WELL_FORMED,
         "Ein Dokumenttyp ist nicht erlaubt"},
        {"<!DOCTYPE a [<!ENTITY e 'x'>]><a>&e;</a>", XML_NOT_WELL_FORMED, "Ein Dokumenttyp ist nicht erlaubt"},
        {nested("a", 100), XML_NOT_WELL_FORMED, "zu tief geschachtelt"},
        {nested(std::string(100, 'a'), 10), XML_NOT_WELL_FORMED, "Die Namen der Elemente sind zu lang"},
        {"<a" + attributes + "/>", XML_NOT_WELL_FORMED, "Zu viele Attribute"},
        {"<a>" + elements + "</a>", XML_NOT_WELL_FORMED, "Zu viele Elemente"},
        {"<a>" + names + "</a>", XML_NOT_WELL_FORMED, "verschiedene Namen"},
        {"<?xml version='1.1'?><a>&#1;</a>", XML_NOT_WELL_FORMED, "Das Zeichen ist in XML 1.0 nicht erlaubt"},
        {"<?xml version='1.1'?><a b='&#1;'/>", XML_NOT_WELL_FORMED, "Das Zeichen ist in XML 1.0 nicht erlaubt"},
        {"<a><b></a>\n\xE4", XML_NOT_WELL_FORMED, "Fehler beim Einlesen der XML-Daten in Zeile 1 Spalte "},
        {"<a>\n\u00e4\u20ac\n\u00e4\U0001F600\xE4</a>", XML_NOT_WELL_FORMED,
         "Fehler beim Einlesen der XML-Daten in Zeile 3 Spalte 3. "},
        {std::string("<a/>\0 <a/>", 10), XML_NOT_WELL_FORMED, "Hinter dem Ende der Daten stehen weitere"},
        {std::string("<a/>\0\0\n", 7), XML_OK, ""},
        {"", XML_NOT_WELL_FORMED, "Fehler beim Einlesen der XML-Daten in Zeile "},
        {"<?xml version='1.0' encoding='ISO-8859-1'?><a>\xE4</a>", XML_WRONG_ENCODING,
         "Falsches Encoding der XML-Daten: \"ISO-8859-1\". Erwartetes Encoding ist \"UTF-8\""},
        {"<?xml version='1.0' encoding='unknown'?><a/>", XML_NOT_WELL_FORMED, "'UNKNOWN' encoding"},
    };
    XPathTreeNode root;
    root.addChild(XPathTreeNode("a"));
    for (const auto& c : cases)
    {
        const XmlResultSet found = read(c.text, root, "", nullptr, "UTF-8");
        EXPECT_EQ(found.getStatus(), c.status) << c.text.substr(0, 100);
        EXPECT_NE(found.getErrorMessage().find(c.message), std::string::npos) << found.getErrorMessage();
    }
    EXPECT_FALSE(read("<?xml version='1.1'?><a b='c'>\u0085&#9;\u00e4</a>", root).hasError());
    const std::string klein = "<?xml version='1.0' encoding='utf-8'?><a>\u00e4</a>";
    EXPECT_FALSE(read(klein, root, "", nullptr, "UTF-8").hasError());
    const std::u16string utf16 = u"\uFEFF<a b='\u3C41'/>"; // has a byte that looks like a "<" to the right of the first
    EXPECT_EQ(read({reinterpret_cast<const char*>(utf16.data()), 2 * utf16.size()}, root).getStatus(),
              XML_WRONG_ENCODING);
}

TEST(XmlReader, LetsAListenerHearAnElementWhateverIsAskedFor)
{
    struct Listener : ContentListener, xercesc::DefaultHandler
    {
        const XPath& getPath() const override { return path; }
        xercesc::ContentHandler& beginContent(const XPath&) override { return *this; }
        void startElement(const XMLCh*, const XMLCh* name, const XMLCh*, const xercesc::Attributes&) override
        {
            heard += toUtf8(name);
        }
        XPath path{"a/b"};
        std::string heard;
    };
    const std::string text = "<a><b><x xmlns:n='urn:n'/></b><c/><b><y/></b></a>";
    XPathTreeNode request;
    for (const std::size_t count : {0, 1})
    {
        Listener listener;
        const XmlResultSet found = read(text, request, "", nullptr, "", &listener);
        EXPECT_EQ(listener.heard, "xy");
        EXPECT_EQ(found.getNamespaces("//c"), std::vector<XmlResultSet::Namespaces>(count)) << "they belong to x";
        request.addChild(XPathTreeNode("//c"));
    }
    XPathTreeNode first;
    first.addChild(XPathTreeNode("a/b", 1));
    Listener listener;
    read(text, first, "", nullptr, "", &listener);
    EXPECT_EQ(listener.heard, "xy") << "also behind all that is asked for";
}

// Whatever comes, all spans lie inside the input; the sanitizers watch the rest.
TEST(XmlReader, SurvivesTruncatedAndMutatedDocuments)
{
    const XPathTreeNode request = envelope();
    const auto check = [&](const std::string& text) {
        const XmlResultSet found = read(text, request, "", nullptr, "UTF-8");
        for (const XmlResultSet& block : found.getSubResultSets(std::size_t{0}))
            for (const std::string_view span : block.getSpans(std::size_t{1}))
                ASSERT_TRUE(span.data() >= text.data() && span.data() + span.size() <= text.data() + text.size());
    };
    for (std::size_t length = 0; length < ENVELOPE.size(); length += 3)
        check(ENVELOPE.substr(0, length));
    std::mt19937 random(1);
    for (int i = 0; i < 1000; ++i)
    {
        std::string text = ENVELOPE;
        for (int k = 0; k < 3; ++k)
            text[random() % text.size()] = "<>/&;!-[]\"'= \0x\xC3"[random() % 16];
        check(text);
    }
}

TEST(XmlReader, ReplacesContents)
{
    const char* text = "<r a='1'><x>old</x><y/><z b='2'/><x></x></r>";
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"r/x", "new", "<r a='1'><x>new</x><y/><z b='2'/><x>new</x></r>"},
        {"r/z", "v", "<r a='1'><x>old</x><y/><z b='2'>v</z><x></x></r>"},
        {"r/z", "", text},
        {"r/none", "v", text}};
    for (const auto& [path, value, expected] : cases)
        EXPECT_EQ(transform(text, path, value), expected) << path;
    EXPECT_THROW(transform("<r>", "r", ""), std::runtime_error);
    TransformationTable table;
    table.add("r/x", "new");
    std::string output;
    readAndTransform("<r><x>old</x></r>", XPathTreeNode(), table, output);
    EXPECT_EQ(table.getReplacements("r/x"), (TransformationTable::Replacements{{6, 3}}));
    // An empty tag has room for one content: the first entry's.
    table.add("r/x", "late");
    output.clear();
    readAndTransform("<r><x/></r>", XPathTreeNode(), table, output);
    EXPECT_EQ(output, "<r><x>new</x></r>");
    EXPECT_TRUE(table.getReplacements(1).empty());
}

TEST(XPath, ComparesStepByStep)
{
    using enum XPath::MatchResult;
    const std::tuple<const char*, const char*, XPath::MatchResult> cases[] = {{"", "", Exact},
                                                                              {"/", "a", Inside},
                                                                              {"a/b", "a[1]/b[3]/c[1]", Inside},
                                                                              {"a/b", "a[1]", NoMatch},
                                                                              {"a/b", "a[1]/b[3]", Exact},
                                                                              {"a[2]", "a[1]", NoMatch},
                                                                              {"a//c", "a/x/y/c", Exact},
                                                                              {"a//c", "a/c", Exact},
                                                                              {"a//c", "a/c/d", Inside},
                                                                              {"a//c", "a/x", NoMatch},
                                                                              {"a//", "a", NoMatch},
                                                                              {"a/@id", "a/id", NoMatch}};
    for (const auto& [pattern, path, expected] : cases)
        EXPECT_EQ(XPath::match(XPath(pattern), XPath(path)), expected) << pattern << " ~ " << path;
    EXPECT_EQ(XPath("a[1]//b/@id").toString(), "/a[1]///b/@id");
    EXPECT_THROW(XPath("a[x]"), boost::bad_lexical_cast);
}

TEST(Entities, DecodesValues)
{
    const std::pair<const char*, const char*> cases[] = {{"a &amp;lt; b", "a &lt; b"},
                                                         {"&#65;&#x42;", "AB"},
                                                         {"&#x1F600;", "\xF0\x9F\x98\x80"},
                                                         {"&AMP;&Lt;", "&<"},
                                                         {"a&#X41;", ""},
                                                         {"a&#65", ""},
                                                         {"a&#1a;", ""},
                                                         {"a&nbsp;", ""},
                                                         {"a&", ""}};
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(decodeEntities(text), expected) << text;
    EXPECT_THROW(decodeEntities("&#;"), ParseException);
    // An escaped comment is text; in comments and CDATA an "&" stands for itself.
    const std::string content = "a&lt;!--b--&gt;<!-- & -->c<![CDATA[<!--&amp;-->]]><?p &?>";
    EXPECT_EQ(getContent(content, true, true), "a<!--b-->c<!--&amp;--><?p &?>");
    EXPECT_EQ(getContent(content, true, false), "a<!--b--><!-- & -->c<!--&amp;--><?p &?>");
    EXPECT_EQ(getContent(content, false, true), "a&lt;!--b--&gt;c<![CDATA[<!--&amp;-->]]><?p &?>");
    EXPECT_EQ(getContent(content, false, false), content);
    EXPECT_EQ(getContent("a<!-->x-->b", true, true), "ab");
    EXPECT_EQ(getContent("a\r\nb&#13;", true, true), "a\r\nb\r");
    for (const auto& [text, expected] : {std::pair<std::string, const char*>{"a<!--x-->b", "ab"},
                                         {"a<!--x", "a"},
                                         {"a-->b", "a-->b"},
                                         {"a<!----->b", "ab"}})
    {
        std::string value = text;
        removeComments(value);
        EXPECT_EQ(value, expected) << text;
    }
}

} // namespace
