/*
 * Holds the embedded print template of every year in JAHRE against the field and container tables
 * that apply in that year. The packed template is inflated to one text, parsed once to see that it
 * is XML, and from then on judged by plain text search. findWerte collects attribute values in a
 * multiset, so a count of 0, 1 or 2 tells a missing entry from a single or a doubled one. The last
 * checks compare positions in the text, because the order there is the order of printing.
 */
#include "plugin/resources.h"
#include "resources/form_texts.h"
#include "tests/jahre.h"
#include "util/inflate.h"
#include "util/xml/XmlReader.h"
#include "validators/MetaKrowermaessigung.h"

#include <gtest/gtest.h>
#include <set>

namespace krowermaessigung
{

namespace
{

/// What stands between the mark and the next quotation mark, wherever the mark occurs.
std::multiset<std::string> findWerte(const std::string& text, const std::string& marke)
{
    std::multiset<std::string> werte;
    // The mark must not be empty: find would return the same position again and again, and the
    // loop would never end.
    for (std::size_t stelle = 0; (stelle = text.find(marke, stelle)) != std::string::npos;)
    {
        stelle += marke.size();
        // Without a closing quotation mark find gives npos, and substr then takes the rest of the
        // text.
        werte.insert(text.substr(stelle, text.find('"', stelle) - stelle));
    }
    return werte;
}

} // namespace

TEST(Druckvorlage, FollowsTheTables)
{
    for (const auto& [jahrText, version] : JAHRE)
    {
        SCOPED_TRACE(jahrText);
        const int jahr = std::stoi(jahrText);
        const wabo::kaz2::EmbeddedText& vorlage = wabo::tandormorvilla::getRessourcen(jahr).druckvorlage;
        const std::string text = wabo::util::inflate({vorlage.daten, vorlage.gepackt}, vorlage.entpackt);
        EXPECT_EQ(wabo::util::xml::read(text, wabo::util::xml::XPathTreeNode()).getStatus(), wabo::util::xml::XML_OK);
        // Comparing whole multisets demands exactly one occurrence; a second attribute with the
        // same year would fail too.
        EXPECT_EQ(findWerte(text, " er-veranlagungszeitraum=\""), std::multiset{jahrText});
        EXPECT_EQ(findWerte(text, " er-label=\""), std::multiset{version});

        const auto felder = findWerte(text, "<feld id=\"");
        for (const auto& satz : getFeldTabelle())
            if (gilt(satz.merkmale, jahr))
            {
                // A field marked Druck::Nein has to be absent, not merely optional.
                const bool druckt = getBeschriftung(satz.pfad, jahr).merkmale.druck != Druck::Nein;
                EXPECT_EQ(felder.count(satz.pfad), druckt ? 1u : 0u) << satz.pfad;
            }
        const auto wiederholungen = findWerte(text, "<wiederholungsblock kontext=\"");
        for (const auto& satz : getContainerTabelle())
            if (gilt(satz.merkmale, jahr))
            {
                // A container that can occur only once gets no repeating block; any other maxIndex
                // needs exactly one.
                EXPECT_EQ(wiederholungen.count(satz.pfad), satz.maxIndex == 1 ? 0u : 1u) << satz.pfad;
            }

        // Leaving out the first letter lets the mark match both "Vorlage id=" and "vorlage id=",
        // also at the end of a longer name.
        const auto vorlagen = findWerte(text, "orlage id=\"");
        for (const std::string& name : findWerte(text, " vorlageRef=\""))
            EXPECT_EQ(vorlagen.count(name), 1u) << name;

        EXPECT_NE(text.find("(bis 31.12." + std::to_string(jahr + 1) + ")<"), std::string::npos);
        EXPECT_NE(text.find(">ELStAM sind die elektronischen Lohnsteuerabzugsmerkmale"), std::string::npos);
        // People read a heading or a field as a part of what stands above it.
        EXPECT_TRUE(text.substr(text.rfind("blockEbene_", text.find(">Steuerklasse II für Alleinerziehende<")))
                        .starts_with("blockEbene_2"));
        const std::pair<const char*, const char*> reihenfolge[] = {
            {"Abw8InlBetrag", "VerpflegungInlSumme"}, {"AufwandOPNV", "SummeTaetigkeitsstaette"},
            {"FahrtAufwandBetrag", "FahrtSumme"},     {"FahrtSumme", "PBUebernachtungKfzBetrag"},
            {"VerpflegungErsatzAG", "Abw8InlTage"},   {"SonstAufwKuerzung", "PrivKfzKm"},
            {"Sachbezug", "Versorgungsbezug"},        {"Stkl2", "NachweiseStkl2"},
        };
        // The slash and the quotation mark pin the name to a whole last step of a path. If the
        // earlier name is absent, find gives npos, the largest value, and the comparison fails.
        for (const auto& [frueher, spaeter] : reihenfolge)
            EXPECT_LT(text.find(std::string("/") + frueher + '"'), text.find(std::string("/") + spaeter + '"'))
                << frueher << ", " << spaeter;
    }
}

} // namespace krowermaessigung
