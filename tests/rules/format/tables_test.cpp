#include "rules/format/DarstellungsInformation.h"
#include "rules/format/FormatDefinitionString.h"
#include "tests/rules/format/pack.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

std::string getMeldung(const std::string& text, int zuviel = 0)
{
    try
    {
        pack(text, zuviel);
        return "";
    }
    catch (const std::runtime_error& fehler)
    {
        return fehler.what();
    }
}

} // namespace

TEST(ITableCache, ReadsCellsWithoutBlanks)
{
    const ITableCache tabellen = pack("A;B\n1; 2 \r\n\n3;4");
    EXPECT_EQ(tabellen.getTabelle("T"), (ITableCache::Tabelle{{"A", {"1", "3"}}, {"B", {"2", "4"}}}));
    EXPECT_THROW(tabellen.getTabelle("X"), std::out_of_range);
}

TEST(ITableCache, RefusesDamagedTables)
{
    EXPECT_EQ(getMeldung("A;B\n1;2;3"), "Erroneous csv-file T values 1;2;3 do not correspond to header size 2");
    EXPECT_EQ(getMeldung("A;B\n1;"), "Erroneous csv-file T values 1; do not correspond to header size 2");
    EXPECT_EQ(getMeldung("A;B", 1), "0 != Z_OK || 3 != static_cast<uLongf>(4)");
    EXPECT_NE(getMeldung("A;B", -1), "");
}

TEST(FormatDefinitionString, TakesAClosedListFromATable)
{
    static constexpr const char* KATEGORIEN[] = {"Art"};
    const ITableCache tabellen = pack("Land;Land_Display;Land.Gen;Art\n"
                                      "2;Polen;Polens;EU\n"
                                      "1;Japan;Japans;Welt\n"
                                      "3;Malta;Maltas;EU\n"
                                      "2;Polska;x;EU\n");
    const FormatDefinitionString format({.tabelle = "T", .spalte = "Land", .kategorien = KATEGORIEN}, tabellen);
    EXPECT_EQ(boost::any_cast<std::vector<std::string>>(format.getWert("EnumerationWerte")),
              (std::vector<std::string>{"2", "1", "3"}));
    EXPECT_EQ(format.getKategorieWert("2", "Gen"), "Polens");
    EXPECT_EQ(format.getKategorieWert("2", "Dat"), "");
    EXPECT_EQ(format.getWerteZuKategorie({"EU"}), (std::set<std::string>{"2", "3"}));
    EXPECT_TRUE(format.getWerteZuKategorie({}).empty());

    DarstellungsParameter texte;
    texte.add("KonvertiereEnumerationen", "", "j");
    const DarstellungsInformation darstellung('.', texte, 2025);
    EXPECT_EQ(format.konvertiere("2", darstellung, true, nullptr), "Polen");
    EXPECT_EQ(format.konvertiere("Polska", darstellung, false, nullptr), "2");
    EXPECT_THROW(FormatDefinitionString({.tabelle = "T", .spalte = "Ort"}, tabellen), std::out_of_range);
}

} // namespace tandorrules_53_0
