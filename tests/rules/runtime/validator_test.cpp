#include "tests/rules/runtime/garten.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

void checkWithLog(const IERValidator& validator, std::uint32_t regelart, ILogger& logger)
{
    pruefe(validator, "/Garten[2]/Nummer = 1", {.regelart = regelart, .logger = &logger});
}

} // namespace

TEST(Validator, LogsWhatItDoes)
{
    using regeln::allHaveValue;
    const Gartenvalidator validator({{"/Garten", {{"R_1", "Nummer", allHaveValue("Nummer"), ""}}}});
    Protokoll ohneTrace(false);
    checkWithLog(validator, 0, ohneTrace);
    EXPECT_EQ(ohneTrace.getZeilen(), "Starte alleRegeln\n");

    Protokoll mitTrace(true);
    checkWithLog(validator, 0, mitTrace);
    for (const char* zeile : {"Field == /Garten[2]/Nummer\n", "Die formale Pruefung benoetigt : ",
                              "Regel '/Garten/R_1' feuert fuer '/Garten[2]/Nummer'\nmvk_R_1(2): ",
                              "Die Validierung der neuen Schnittstelle benoetigt : "})
        EXPECT_TRUE(mitTrace.hat(zeile)) << zeile << mitTrace.getZeilen();

    Protokoll fehler(false);
    EXPECT_THROW(checkWithLog(validator, 5, fehler), std::runtime_error);
    EXPECT_TRUE(fehler.hat("Unerwarteter Fehler in Gartenvalidator::checkAll(): Regelart 5 wird nicht unterstuetzt."));
}

TEST(Validator, ShowsPlainNamesWhereRulesHaveEncodedOnes)
{
    static constexpr Annotation ANNOTATION[] = {{"_Cpp_point_colon_instead_substitute", ""}};
    static constexpr ContainerSatz CONTAINER[] = {{"/Bilanz"}};
    static constexpr FeldSatz FELDER[] = {{"is__coumsatz", &zahl, "", {}, "/Bilanz/is__coumsatz"}};
    static const MetaDatenartVZApp meta({.vz = 2025, .datenart = "Bilanz", .annotationen = ANNOTATION}, CONTAINER,
                                        FELDER);
    const Gartenvalidator validator({{"", {{"R", "is__coumsatz", regeln::allHaveValue("is__coumsatz"), ""}}}}, {},
                                    meta);
    EXPECT_EQ(findings(validator, "/Bilanz/is:umsatz = 5"), std::vector<std::string>{"R /Bilanz/is:umsatz"});
    EXPECT_NE(&validator.getMeta(), &meta);
}

} // namespace tandorrules_53_0
