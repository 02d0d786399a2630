#include "rules/format/FormatDefinitionZahl.h"
#include "rules/runtime/values/comparisons.h"

#include <boost/date_time/gregorian/gregorian.hpp>
#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

/// A number with marks, as the cases write it: "I" invalid, "L" may be larger, "S" may be smaller, "N" without value.
KAZRationalNumber zahl(const RationalNumber& wert, std::string_view marken = "")
{
    const auto hat = [&](char marke) { return marken.find(marke) != std::string_view::npos; };
    return {wert, hat('I'), hat('L'), hat('S'), hat('N')};
}

std::string alsText(const KAZRationalNumber& zahl)
{
    return zahl.getValue().toString() + ' ' + (zahl.isInvalid() ? "I" : "") + (zahl.mayBeLarger() ? "L" : "") +
           (zahl.mayBeSmaller() ? "S" : "") + (zahl.hasValue() ? "" : "N");
}

Zeitpunkt tag(const char* text)
{
    return Zeitpunkt(boost::gregorian::from_string(text));
}

const KAZDate D1(tag("2025-01-01"));
const KAZDate D2(tag("2025-02-01"));

} // namespace

TEST(KAZRationalNumber, ReadsAFieldByItsFormat)
{
    const FormatDefinitionZahl ohneVorzeichen(ZahlParameter{});
    const FormatDefinitionZahl mitVorzeichen(ZahlParameter{.vorzeichenErlaubt = true});
    const struct
    {
        KAZString text;
        const IFormatDefinition* format;
        const char* erwartet;
    } cases[] = {
        {KAZString("12,50"), &ohneVorzeichen, "25/2 "}, {KAZString::EMPTY, &ohneVorzeichen, "0 LN"},
        {KAZString::EMPTY, &mitVorzeichen, "0 LSN"},    {KAZString::EMPTY, nullptr, "0 LSN"},
        {KAZString::INVALID, &mitVorzeichen, "0 IN"},   {KAZString(""), nullptr, "0 N"},
    };
    for (const auto& [text, format, erwartet] : cases)
        EXPECT_EQ(alsText(KAZRationalNumber(text, format)), erwartet) << text.getValue();
}

TEST(KAZRationalNumber, ArithmeticCarriesTheMarks)
{
    const KAZRationalNumber leer = zahl(0, "LN"); // an empty field without sign
    const std::pair<KAZRationalNumber, const char*> cases[] = {
        {zahl(10).add(leer), "10 L"},
        {leer.add(leer), "0 LN"},
        {zahl(10, "I").add(zahl(1, "S")), "11 IS"},
        {zahl(10).subtract(zahl(1, "I")), "9 I"},
        {zahl(10, "I").multiply(zahl(2)), "20 I"},
        {zahl(10, "I").divide(zahl(2)), "5 I"},
        {zahl(10).subtract(leer), "10 S"},
        {zahl(10).subtract(KAZRationalNumber::EMPTY), "10 LS"},
        {zahl(5).multiply(leer), "0 L"},
        {zahl(-5).multiply(leer), "0 S"},
        {leer.multiply(zahl(-5)), "0 S"},
        {zahl(0, "S").multiply(leer), "0 S"},
        {zahl(0, "S").multiply(zahl(0, "S")), "0 L"},
        {zahl(6).divide(zahl(4, "L")), "3/2 S"},
        {zahl(6).divide(zahl(-4, "L")), "-3/2 LS"},
        {zahl(-5, "L").abs(), "5 LS"},
        {zahl(5, "L").abs(), "5 L"},
        {KAZRationalNumber::max(zahl(3), zahl(3, "S")), "3 S"},
        {KAZRationalNumber::max(zahl(4, "S"), zahl(3, "L")), "4 LS"},
        {KAZRationalNumber::min(zahl(4, "L"), zahl(3, "S")), "3 S"},
        {zahl(RationalNumber(201, 100), "LN").roundUp(0), "3 L"},
        {zahl(RationalNumber(-5, 2)).roundDown(0), "-3 "},
        {zahl(RationalNumber(5, 2)).round(0), "3 "},
    };
    for (const auto& [ergebnis, erwartet] : cases)
        EXPECT_EQ(alsText(ergebnis), erwartet);
}

TEST(KAZRationalNumber, WhatArithmeticCannotAnswerIsUndefined)
{
    const KAZRationalNumber undefiniert = zahl(1, "L").divide(zahl(0, "L"));
    for (const KAZRationalNumber& ergebnis :
         {undefiniert, undefiniert.add(zahl(1, "I")), zahl(1).subtract(undefiniert), undefiniert.multiply(zahl(0)),
          zahl(1).divide(undefiniert), undefiniert.abs(), undefiniert.round(0),
          KAZRationalNumber::max(undefiniert, zahl(1)), KAZRationalNumber::min(zahl(1), undefiniert)})
        EXPECT_EQ(alsText(ergebnis), alsText(KAZRationalNumber::UNDEFINED));
}

TEST(KAZDate, TakesTheLaterOrEarlierOneThatIsThere)
{
    const KAZDate leer = KAZDate::EMPTY;
    EXPECT_EQ(KAZDate::later(D1, D2), D2);
    EXPECT_EQ(KAZDate::earlier(D2, D1), D1);
    EXPECT_EQ(KAZDate::later(leer, D1), D1.asEmpty());
    EXPECT_EQ(KAZDate::earlier(D1, leer), D1.asEmpty());
    EXPECT_EQ(KAZDate::later(leer, leer), leer);
    EXPECT_EQ(KAZDate::later(D1, KAZDate::INVALID), KAZDate::INVALID);
    EXPECT_EQ(KAZDate::earlier(KAZDate::INVALID, D1), KAZDate::INVALID);
}

TEST(KAZDate, ShiftsByTheIntegerPartAndCarriesTheMarks)
{
    using enum DatePart;
    const struct
    {
        KAZDate datum;
        KAZRationalNumber anzahl;
        KAZDate erwartet;
    } cases[] = {
        {D1, zahl(RationalNumber(19, 10)), D2},
        {D2, zahl(RationalNumber(-3, 2)), D1},
        {D1, zahl(0, "L"), D1.asEmpty()},
        {KAZDate::EMPTY, zahl(3), KAZDate::EMPTY},
        {D1, KAZRationalNumber::UNDEFINED, KAZDate::NONE},
        {D1, zahl(100000), KAZDate::NONE}, // beyond the calendar
        {D1, KAZRationalNumber::INVALID, KAZDate::INVALID},
        {KAZDate::INVALID, zahl(1), KAZDate::INVALID},
    };
    for (const auto& [datum, anzahl, erwartet] : cases)
        EXPECT_EQ(KAZDate(datum, anzahl, Monat), erwartet) << alsText(anzahl);
}

TEST(KAZDate, GivesPartsAndDistancesAsNumbers)
{
    using enum DatePart;
    const std::pair<KAZRationalNumber, const char*> cases[] = {
        {{D2, Monat}, "2 "},           {{D2.asEmpty(), Jahr}, "2025 LS"},   {{KAZDate::EMPTY, Jahr}, "0 LS"},
        {{KAZDate::NONE, Jahr}, "0 "}, {{KAZDate::INVALID, Jahr}, "0 I"},   {{D1, D2, Tag}, "31 "},
        {{D2, D1, Tag}, "-31 "},       {{D1, KAZDate::EMPTY, Tag}, "0 LS"}, {{D1, KAZDate::INVALID, Tag}, "0 I"},
    };
    for (const auto& [zahl, erwartet] : cases)
        EXPECT_EQ(alsText(zahl), erwartet);
}

TEST(Comparisons, NumbersHoldOnEmptyWhenTheTrueValuesCouldTurnThem)
{
    using enum ConditionResult;
    using enum Vergleich;
    const struct
    {
        KAZRationalNumber a;
        Vergleich vergleich;
        KAZRationalNumber b;
        ConditionResult erwartet;
    } cases[] = {
        {zahl(7), Groesser, zahl(3), Fulfilled},
        {zahl(7), Kleiner, zahl(3), NotFulfilled},
        {zahl(7), Ungleich, zahl(3), Fulfilled},
        {zahl(7), UmMehrAls2, zahl(3), Fulfilled},
        {zahl(7), UmMehrAls5, zahl(3), NotFulfilled},
        {zahl(0), UmMehrAls10, zahl(10), NotFulfilled},
        {zahl(0), UmMehrAls10, zahl(RationalNumber(1001, 100)), Fulfilled},

        {zahl(0, "LS"), Groesser, zahl(-1), FulfilledOnEmpty},
        {zahl(0, "L"), Groesser, zahl(-1), Fulfilled},
        {zahl(0), Groesser, zahl(-1, "L"), FulfilledOnEmpty},
        {zahl(0, "LS"), Groesser, zahl(0), NotFulfilled},
        {zahl(0, "L"), Gleich, zahl(0), FulfilledOnEmpty},
        {zahl(0, "L"), GroesserGleich, zahl(0), Fulfilled},
        {zahl(0, "L"), KleinerGleich, zahl(0), FulfilledOnEmpty},
        {zahl(0, "L"), Kleiner, zahl(5), FulfilledOnEmpty},
        {zahl(0, "L"), Ungleich, zahl(5), FulfilledOnEmpty},
        {zahl(0, "L"), Ungleich, zahl(-5), Fulfilled},
        {zahl(20), UmMehrAls10, zahl(0, "L"), FulfilledOnEmpty},

        {KAZRationalNumber::INVALID, Gleich, zahl(0), NotFulfilled},
        {zahl(0), Ungleich, KAZRationalNumber::UNDEFINED, NotFulfilled},
        {KAZRationalNumber::INVALID, PasstNicht, zahl(0), NotFulfilled},
    };
    for (const auto& [a, vergleich, b, erwartet] : cases)
        EXPECT_EQ(compareNumbers(vergleich, a, b), erwartet)
            << alsText(a) << " <" << static_cast<int>(vergleich) << "> " << alsText(b);
    EXPECT_THROW(compareNumbers(PasstNicht, zahl(0), zahl(0)), std::runtime_error);
}

TEST(Comparisons, NoneWithADateWithoutValueHolds)
{
    const Zeitpunkt frueh = tag("2025-01-01");
    const Zeitpunkt spaet = tag("2025-01-02");
    const struct
    {
        Vergleich vergleich;
        bool kleiner, gleich, groesser;
    } cases[] = {{Vergleich::Groesser, false, false, true},      {Vergleich::Ungleich, true, false, true},
                 {Vergleich::Kleiner, true, false, false},       {Vergleich::Gleich, false, true, false},
                 {Vergleich::GroesserGleich, false, true, true}, {Vergleich::KleinerGleich, true, true, false}};
    for (const auto& [vergleich, kleiner, gleich, groesser] : cases)
    {
        const int code = static_cast<int>(vergleich);
        EXPECT_EQ(compareDateValues(vergleich, frueh, spaet), kleiner) << code;
        EXPECT_EQ(compareDateValues(vergleich, frueh, frueh), gleich) << code;
        EXPECT_EQ(compareDateValues(vergleich, spaet, frueh), groesser) << code;
        EXPECT_FALSE(compareDateValues(vergleich, frueh, {})) << code;
        EXPECT_FALSE(compareDateValues(vergleich, {}, {})) << code;
    }
    EXPECT_THROW(compareDateValues(Vergleich::UmMehrAls10, frueh, spaet), std::runtime_error);
}

TEST(Comparisons, DatesAndTextsNeedContent)
{
    using enum ConditionResult;
    using enum Vergleich;
    EXPECT_EQ(compareDates(Kleiner, D1, D2), Fulfilled);
    EXPECT_EQ(compareDates(Kleiner, D1.asEmpty(), D2), FulfilledOnEmpty);
    EXPECT_EQ(compareDates(Kleiner, D1, KAZDate::EMPTY), NotFulfilled);
    EXPECT_EQ(compareDates(Kleiner, D1, KAZDate(D2.getDate(), false, true)), NotFulfilled);

    const KAZDateRange bereich(D1.getDate(), D2.getDate());
    const KAZDateRange anderer(D1.getDate(), D1.getDate());
    EXPECT_EQ(compareDateRanges(Gleich, bereich, bereich), Fulfilled);
    EXPECT_EQ(compareDateRanges(Gleich, bereich, anderer), NotFulfilled);
    EXPECT_EQ(compareDateRanges(Ungleich, bereich, anderer), Fulfilled);
    EXPECT_THROW(compareDateRanges(Kleiner, bereich, anderer), std::runtime_error);

    const KAZString a("a");
    EXPECT_EQ(compareStrings(Gleich, a, "a"), Fulfilled);
    EXPECT_EQ(compareStrings(Ungleich, "A", a), Fulfilled);
    EXPECT_EQ(compareStrings(Ungleich, a, ""), NotFulfilled);
    EXPECT_EQ(compareStrings(Ungleich, a, KAZString::INVALID), NotFulfilled);
    EXPECT_EQ(compareStrings(Ungleich, KAZString("b", true), a), NotFulfilled);
    EXPECT_THROW(compareStrings(Kleiner, a, "b"), std::runtime_error);
}

TEST(Comparisons, APatternCoversTheWholeText)
{
    using enum ConditionResult;
    EXPECT_EQ(matchesPattern(Vergleich::Gleich, KAZString("ABC"), "[A-Z]+"), Fulfilled);
    EXPECT_EQ(matchesPattern(Vergleich::Gleich, KAZString("AB1"), "[A-Z]+"), NotFulfilled);
    EXPECT_EQ(matchesPattern(Vergleich::PasstNicht, KAZString("ABC"), "[A-Z]+"), NotFulfilled);
    EXPECT_EQ(matchesPattern(Vergleich::PasstNicht, KAZString::EMPTY, "[A-Z]+"), NotFulfilled);
    EXPECT_THROW(matchesPattern(Vergleich::Gleich, KAZString("A"), "["), std::runtime_error);
}

} // namespace tandorrules_53_0
