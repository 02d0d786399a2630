#include "rules/RationalNumber.h"

#include <gtest/gtest.h>

#include <limits>

namespace tandorrules_53_0
{

namespace
{

constexpr std::int64_t KLEINSTE = std::numeric_limits<std::int64_t>::min();
constexpr std::int64_t GROESSTE = std::numeric_limits<std::int64_t>::max();
constexpr const char* UNGUELTIG = "Ungueltiger Wert";

} // namespace

TEST(RationalNumber, ReadsTexts)
{
    const std::pair<const char*, const char*> cases[] = {
        {"12,50", "25/2"},
        {"-0.5", "-1/2"},
        {"0.5-", "-1/2"},
        {"1.000,5", "2001/2000"}, // digits are not grouped
        {"", "0"},
        {"0,00", "0"},
        {"+ 1e3", "13"},
        {"9223372036854775807", "9223372036854775807"},
        {"9223372036854775808", UNGUELTIG},
        {"0,0000000000000000001", UNGUELTIG},
    };
    for (const auto& [text, erwartet] : cases)
        EXPECT_EQ(RationalNumber(text).toString(), erwartet) << text;
}

TEST(RationalNumber, ComputesExactly)
{
    const std::pair<RationalNumber, const char*> cases[] = {
        {RationalNumber(1, 3) + RationalNumber(1, 6), "1/2"},
        {RationalNumber(1, 3) - RationalNumber(1, 3), "0"},
        {RationalNumber(2, 3) * RationalNumber(3, 4), "1/2"},
        {RationalNumber(1, 2) / RationalNumber(1, -4), "-2"},
        {RationalNumber(-2).reciprocal(), "-1/2"},
        {RationalNumber(1, 3) * GROESSTE * 3, "9223372036854775807"}, // intermediates may be wider
        {RationalNumber(KLEINSTE) + GROESSTE, "-1"},
        {RationalNumber(GROESSTE) + 1, UNGUELTIG},
        {RationalNumber(KLEINSTE) - 1, UNGUELTIG},
        {RationalNumber(GROESSTE) * 2, UNGUELTIG},
        {RationalNumber(1, GROESSTE) * RationalNumber(1, 2), UNGUELTIG},
        {RationalNumber(KLEINSTE).abs(), UNGUELTIG},
        {RationalNumber(1) / 0, UNGUELTIG},
        {RationalNumber().reciprocal(), UNGUELTIG},
    };
    for (const auto& [ergebnis, erwartet] : cases)
        EXPECT_EQ(ergebnis.toString(), erwartet);
}

TEST(RationalNumber, ComparesExactly)
{
    const RationalNumber drittel(1, 3);
    const RationalNumber fastDrittel(333333333333333333, 1000000000000000000);
    EXPECT_TRUE(fastDrittel < drittel && fastDrittel <= drittel && fastDrittel != drittel);
    EXPECT_TRUE(drittel > fastDrittel && drittel >= fastDrittel);
    EXPECT_FALSE(drittel < drittel || drittel > drittel || drittel != drittel);
    EXPECT_TRUE(drittel == drittel && drittel <= drittel && drittel >= drittel);
    EXPECT_TRUE(RationalNumber("0,00") == 0);
}

TEST(RationalNumber, AnInvalidValueSpreadsAndNeverCompares)
{
    const RationalNumber ungueltig(1, 0);
    for (const RationalNumber& andere : {RationalNumber(0), RationalNumber(-1), ungueltig})
    {
        EXPECT_TRUE((ungueltig + andere).isInvalid() && (andere - ungueltig).isInvalid());
        EXPECT_TRUE((ungueltig * andere).isInvalid() && (andere / ungueltig).isInvalid());
        EXPECT_FALSE(ungueltig == andere || ungueltig != andere || ungueltig < andere || ungueltig > andere ||
                     ungueltig <= andere || ungueltig >= andere);
    }
    EXPECT_EQ(ungueltig.toString(2, RoundingMode::Floor), UNGUELTIG);
    EXPECT_THROW(ungueltig.integerPart(), DivisionByZero);
    EXPECT_EQ(RationalNumber(-7, 2).integerPart(), -3);
}

TEST(RationalNumber, RoundsAndWritesDecimals)
{
    const struct
    {
        RationalNumber zahl;
        std::int32_t stellen;
        const char *commercial, *ceiling, *floor;
    } cases[] = {
        {{5, 2}, 0, "3", "3", "2"},
        {{-5, 2}, 0, "-3", "-2", "-3"},
        {{-1, 3}, 0, "0", "0", "-1"},
        {{-1, 3}, 2, "-0,33", "-0,33", "-0,34"},
        {{5, 4}, 1, "1,3", "1,3", "1,2"},
        {{31, 25}, 1, "1,2", "1,3", "1,2"},
        {{-4, 3}, 1, "-1,3", "-1,3", "-1,4"},
        {{25, 2}, 2, "12,50", "12,50", "12,50"},
        {7, 0, "7", "7", "7"},
        {{KLEINSTE, 3}, 0, "-3074457345618258603", "-3074457345618258602", "-3074457345618258603"},
        {{GROESSTE, 2}, 1, "4611686018427387903,5", "4611686018427387903,5", "4611686018427387903,5"},
        {{1, 3}, 19, UNGUELTIG, UNGUELTIG, UNGUELTIG},
    };
    for (const auto& [zahl, stellen, commercial, ceiling, floor] : cases)
    {
        EXPECT_EQ(zahl.toString(stellen, RoundingMode::Commercial), commercial) << zahl.toString();
        EXPECT_EQ(zahl.toString(stellen, RoundingMode::Ceiling), ceiling) << zahl.toString();
        EXPECT_EQ(zahl.toString(stellen, RoundingMode::Floor), floor) << zahl.toString();
    }
    EXPECT_THROW(RationalNumber(1).runde(-1, RoundingMode::Floor), std::runtime_error);
    EXPECT_THROW(RationalNumber(1).toString(-1, RoundingMode::Floor), std::runtime_error);
}

} // namespace tandorrules_53_0
