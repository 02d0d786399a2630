#include "comp/wabokaz2/data/KAZErklDaten.h"

#include <gtest/gtest.h>

namespace wabo::kaz2
{

TEST(KAZErklDaten, KeepsTheLeadingDataInThePayload)
{
    struct
    {
        void (KAZErklDaten::*set)(const std::string&);
        std::string (KAZErklDaten::*get)() const;
        const char* pfad;
        const char* pfadUnterVorsatz;
    } const cases[] = {
        // clang-format off
        {&KAZErklDaten::setUnterfallart, &KAZErklDaten::getUnterfallart, "/Vorsatzdat/Vorsatzdaten/unterfallart", "/Vorsatz/Unterfallart"},
        {&KAZErklDaten::setOrdNrArt,     &KAZErklDaten::getOrdNrArt,     "/Vorsatzdat/Vorsatzdaten/ordNrArt",     "/Vorsatz/OrdNrArt"},
        {&KAZErklDaten::setVorgang,      &KAZErklDaten::getVorgang,      "/Vorsatzdat/Vorsatzdaten/vorgang",      "/Vorsatz/Vorgang"},
        {&KAZErklDaten::setID,           &KAZErklDaten::getID,           "/Vorsatzdat/Vorsatzdaten/ID",           "/Vorsatz/ID"},
        {&KAZErklDaten::setIDEhefrau,    &KAZErklDaten::getIDEhefrau,    "/Vorsatzdat/Vorsatzdaten/IDEhefrau",    "/Vorsatz/IDEhefrau"},
        {&KAZErklDaten::setZeitraum,     &KAZErklDaten::getZeitraum,     "/Vorsatzdat/Vorsatzdaten/Zeitraum",     "/Vorsatz/Zeitraum"},
        {&KAZErklDaten::setErstelldatum, &KAZErklDaten::getErstelldatum, "/Vorsatzdat/Vorsatzdaten/Erstelldatum", "/Vorsatz/Erstelldatum"},
        {&KAZErklDaten::setErstellzeit,  &KAZErklDaten::getErstellzeit,  "/Vorsatzdat/Vorsatzdaten/Erstellzeit",  "/Vorsatz/Erstellzeit"},
        {&KAZErklDaten::setAbsName,      &KAZErklDaten::getAbsName,      "/Vorsatzdat/Vorsatzdaten/AbsName",      "/Vorsatz/AbsName"},
        {&KAZErklDaten::setAbsStr,       &KAZErklDaten::getAbsStr,       "/Vorsatzdat/Vorsatzdaten/AbsStr",       "/Vorsatz/AbsStr"},
        {&KAZErklDaten::setAbsPlz,       &KAZErklDaten::getAbsPlz,       "/Vorsatzdat/Vorsatzdaten/AbsPlz",       "/Vorsatz/AbsPlz"},
        {&KAZErklDaten::setAbsOrt,       &KAZErklDaten::getAbsOrt,       "/Vorsatzdat/Vorsatzdaten/AbsOrt",       "/Vorsatz/AbsOrt"},
        // clang-format on
    };
    KAZErklDaten block;
    KAZEErklDaten eBlock;
    for (const auto& [set, get, pfad, pfadUnterVorsatz] : cases)
    {
        (block.*set)(pfad);
        EXPECT_EQ(block.getWert(KAZIdentifier(pfad, {1, 1})), pfad);
        EXPECT_EQ((block.*get)(), pfad);
        (eBlock.*set)(pfadUnterVorsatz);
        EXPECT_EQ(eBlock.getWert(KAZIdentifier(pfadUnterVorsatz, {1, 1})), pfadUnterVorsatz);
        EXPECT_EQ((eBlock.*get)(), pfadUnterVorsatz);
    }
}

TEST(KAZErklDaten, HasATaxNumber)
{
    KAZErklDaten block;
    block.setStNr("9181081508155");
    EXPECT_EQ(block.getWert(KAZIdentifier("/Vorsatzdat/Vorsatzdaten/StNr", {1, 1})), "9181081508155");
    EXPECT_EQ(block.getStNr(), "9181081508155");
}

TEST(KAZEErklDaten, HasATaxNumberOnlyInCasesFiledUnderOne)
{
    KAZEErklDaten block;
    block.addWert(KAZIdentifier("/Vorsatz/Ordnungsbegriff", {1, 1}), "2801");
    block.setStNr("9181081508155");
    EXPECT_EQ(block.getStNr(), "2801");
    block.setOrdNrArt("S");
    EXPECT_EQ(block.getStNr(), "9181081508155");
}

} // namespace wabo::kaz2
