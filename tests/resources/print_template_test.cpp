/*
 * Pins the embedded print templates of 2025 and 2026 to fixed numbers of fields, blocks and
 * repeating blocks, so any change to a template that alters these numbers has to be entered here
 * as well. Each template is inflated, parsed once and then searched as plain text with findWerte,
 * and the fields found are looked up in the metadata of the same year.
 */
#include "plugin/resources.h"
#include "util/inflate.h"
#include "util/xml/XmlReader.h"
#include "validators/MetaKrowermaessigung.h"

#include <gtest/gtest.h>
#include <set>

namespace
{

/// What stands between the mark and the next quotation mark, wherever the mark occurs.
std::multiset<std::string> findWerte(const std::string& text, const std::string& marke)
{
    std::multiset<std::string> werte;
    for (std::size_t stelle = 0; (stelle = text.find(marke, stelle)) != std::string::npos;)
    {
        stelle += marke.size();
        werte.insert(text.substr(stelle, text.find('"', stelle) - stelle));
    }
    return werte;
}

} // namespace

TEST(PrintTemplate, FollowsTheTables)
{
    const struct
    {
        int jahr;
        const char* version;
        std::size_t felder;
        std::size_t bloecke;
        std::size_t wiederholungen;
        // The brackets belong to the searched text, so the note must be the whole content of its
        // element. The year in it is the one after jahr.
        const char* hinweis;
    } cases[] = {{2025, "9.1", 446, 136, 53, ">Freibetrag für zwei Jahre (bis 31.12.2026)<"},
                 {2026, "2.1", 450, 136, 54, ">Freibetrag für zwei Jahre (bis 31.12.2027)<"}};
    for (const auto& [jahr, version, felder, bloecke, wiederholungen, hinweis] : cases)
    {
        SCOPED_TRACE(jahr);
        const wabo::kaz2::EmbeddedText& vorlage = wabo::tandormorvilla::getRessourcen(jahr).druckvorlage;
        const std::string text = wabo::util::inflate({vorlage.daten, vorlage.gepackt}, vorlage.entpackt);
        EXPECT_EQ(wabo::util::xml::read(text, wabo::util::xml::XPathTreeNode()).getStatus(), wabo::util::xml::XML_OK);
        EXPECT_EQ(findWerte(text, " er-veranlagungszeitraum=\""), std::multiset{std::to_string(jahr)});
        EXPECT_EQ(findWerte(text, " er-label=\""), std::multiset<std::string>{version});

        const auto gedruckte = findWerte(text, "<feld id=\"");
        // The size of a multiset includes duplicates, so a doubled field could make up for a
        // missing one. The count of 1 demanded for every path below rules that out.
        EXPECT_EQ(gedruckte.size(), felder);
        const krowermaessigung::MetaKrowermaessigung meta(jahr);
        for (const std::string& pfad : gedruckte)
            EXPECT_TRUE(meta.findFeld(pfad) && gedruckte.count(pfad) == 1) << pfad;
        EXPECT_EQ(findWerte(text, "<block name=\"").size(), bloecke);
        EXPECT_EQ(findWerte(text, "<wiederholungsblock kontext=\"").size(), wiederholungen);

        const auto vorlagen = findWerte(text, "orlage id=\"");
        // Several references may name the same template, but its id must be defined exactly once.
        // The loop variable hides the outer vorlage, which is no longer needed once the text is
        // inflated.
        for (const std::string& vorlage : findWerte(text, " vorlageRef=\""))
            EXPECT_EQ(vorlagen.count(vorlage), 1u) << vorlage;

        EXPECT_NE(text.find(hinweis), std::string::npos);
        EXPECT_LT(text.find("/Abw8InlBetrag\""), text.find("/VerpflegungInlSumme\"")) << "a total follows its items";
    }
}
