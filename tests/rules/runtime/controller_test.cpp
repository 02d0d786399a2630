/*
 * Puts conditions, sums, lookups and message texts to a RuntimeController or to free functions
 * that take one, without running a validator. The fixture stores a few values in a
 * RuntimeDataContext; a test picks an entry of that context, names fields by FieldReference and
 * compares the answer. Much of what is checked is how certain an answer is: FulfilledOnEmpty
 * stands apart from Fulfilled, and numbers carry marks saying that they may be larger or smaller.
 * Several tests store more values between their checks, so the order of the lines in them matters.
 */
#include "rules/runtime/Meldung.h"
#include "rules/runtime/aggregates.h"
#include "rules/runtime/date_range_fields.h"
#include "rules/runtime/numbering.h"
#include "rules/runtime/value_conditions.h"
#include "rules/runtime/values/value_utilities.h"
#include "tests/rules/runtime/garten.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

/// Two gardens. In the first, beds 1 and 3 have an area; in the second, the area of bed 1 was refused.
class RuntimeControllerTest : public testing::Test
{
protected:
    RuntimeControllerTest()
    {
        m_kontext.storeValue(m_elemente.getElement("Flaeche"), {1, 1, 1}, "5", "5");
        m_kontext.storeValue(m_elemente.getElement("Flaeche"), {1, 3, 1}, "7", "7");
        m_kontext.storeValue(m_elemente.getElement("Nummer"), {2, 1}, "2", "2");
        // A refused value is neither empty nor a value. In garden 2 both anyHasValue and allEmpty
        // therefore fail on Flaeche, and its sum is invalid instead of 0.
        m_kontext.markNotApplicable(m_elemente.getElement("Flaeche"), {2, 1, 1});
        m_kontext.storeValue(m_elemente.getElement("Hoehe"), {1, 1}, "9", "9");
    }

    /// The fields as a rule means them that goes through the gardens.
    std::vector<FieldReference> felder(const std::vector<const char*>& namen) const
    {
        std::vector<FieldReference> felder;
        // Names are looked up relative to the garden group, so "Flaeche" means the beds of the
        // garden a rule stands in, while "/Garten[*]/Nummer" reaches across all gardens.
        for (const char* name : namen)
            felder.emplace_back(m_elemente, name, *m_elemente.getElement("/Garten").gruppe);
        return felder;
    }
    const Eintrag& garten(std::size_t nummer) const
    {
        // Numbers start at 1 as in the data, the list at 0. There is no range check: the garden
        // must have been created by a stored or refused value, which the constructor does for 1
        // and 2.
        return *m_kontext.getWurzel().getEintraege(*m_elemente.getElement("/Garten").gruppe)[nummer - 1];
    }

    // The order of these members matters. The context is built from the three objects above it,
    // the logger from the host, and the controller from context, logger and parameters, so moving
    // one up would hand on an object that isn't built yet.
    Elementverzeichnis m_elemente{getGartenMeta()};
    DatenImpl m_daten;
    ApplikationsBedMap m_bedingungen;
    RuntimeDataContext m_kontext{m_elemente, m_daten, m_bedingungen};
    LoggerImpl m_host;
    ValidationLogger m_logger{m_host};
    ValidationParameters m_parameter;
    RuntimeController m_controller{m_kontext, m_logger, m_parameter};
};

/// "L" may be larger, "S" may be smaller.
std::string alsText(const KAZRationalNumber& zahl)
{
    // Invalid comes first and hides the marks. A 12 that may grow becomes "12L", a 0 open in both
    // directions "0LS", and a certain 9 just "9".
    return zahl.isInvalid()
               ? "ungueltig"
               : zahl.getValue().toString() + (zahl.mayBeLarger() ? "L" : "") + (zahl.mayBeSmaller() ? "S" : "");
}

} // namespace

// A condition that holds because something is empty gives FulfilledOnEmpty, one that holds on
// values alone gives Fulfilled. For {"Nummer", "Hoehe"}, notExactlyOneHasValue finds one value in
// garden 1 and fails; in garden 2 it finds two and is Fulfilled. For {"Nummer", "Ort"} garden 1
// has none at all, which also isn't one, but rests on empty fields.
TEST_F(RuntimeControllerTest, SaysWhenAConditionRestsOnEmptyFields)
{
    using enum ConditionResult;
    const struct
    {
        // Pointers to member functions let one loop run all conditions, so a new case must name a
        // const method with exactly this signature.
        ConditionResult (RuntimeController::*bedingung)(const Eintrag&, FieldReferences) const;
        std::vector<const char*> felder;
        ConditionResult garten1;
        ConditionResult garten2;
    } faelle[] = {
        {&RuntimeController::allHaveValue, {"Hoehe"}, Fulfilled, Fulfilled},
        {&RuntimeController::allHaveValue, {"Flaeche"}, NotFulfilled, NotFulfilled}, // in all 99 beds
        {&RuntimeController::allHaveValue, {}, Fulfilled, Fulfilled},
        {&RuntimeController::anyHasValue, {"Flaeche", "Ort"}, Fulfilled, NotFulfilled},
        {&RuntimeController::allEmpty, {"Flaeche"}, NotFulfilled, NotFulfilled},
        {&RuntimeController::allEmpty, {"/Garten/Beet"}, NotFulfilled, NotFulfilled}, // holds a refused value
        {&RuntimeController::allEmpty, {"Nummer", "Ort"}, FulfilledOnEmpty, NotFulfilled},
        {&RuntimeController::anyEmpty, {"Flaeche"}, FulfilledOnEmpty, FulfilledOnEmpty}, // bed 2
        {&RuntimeController::anyEmpty, {"Nummer"}, FulfilledOnEmpty, NotFulfilled},
        {&RuntimeController::partlyFilled, {"Nummer", "Hoehe"}, FulfilledOnEmpty, NotFulfilled},
        {&RuntimeController::moreThanOneHasValue, {"Flaeche"}, Fulfilled, NotFulfilled},
        {&RuntimeController::occurrenceMissing, {}, FulfilledOnEmpty, FulfilledOnEmpty},
        {&RuntimeController::notExactlyOneHasValue, {"Nummer", "Ort"}, FulfilledOnEmpty, NotFulfilled},
        {&RuntimeController::notExactlyOneHasValue, {"Nummer", "Hoehe"}, NotFulfilled, Fulfilled},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
    {
        // Both gardens are asked with the same references. The entry that is passed decides which
        // beds or numbers they mean, while Hoehe and Ort in the house are the same for both.
        const std::vector<FieldReference> gemeint = felder(faelle[i].felder);
        EXPECT_EQ((m_controller.*faelle[i].bedingung)(garten(1), gemeint), faelle[i].garten1) << "Fall " << i;
        EXPECT_EQ((m_controller.*faelle[i].bedingung)(garten(2), gemeint), faelle[i].garten2) << "Fall " << i;
    }
}

// Garden 1 has 5 + 7 = 12 in its beds, and as further beds may be filled in, the sum is "12L". The
// products give 5 * 5 + 7 * 7 = 74, open both ways. A sum over nothing but empty fields is "0LS",
// whereas one over no fields at all is a certain "0". The refused area makes the results of garden
// 2 invalid.
TEST_F(RuntimeControllerTest, SaysWhatASumOrCountMayBeWithTheEmptyFields)
{
    const struct
    {
        KAZRationalNumber (RuntimeController::*rechnung)(const Eintrag&, FieldReferences) const;
        std::vector<const char*> felder;
        const char* garten1;
        const char* garten2;
    } faelle[] = {
        {&RuntimeController::sum, {"Flaeche"}, "12L", "ungueltig"},
        {&RuntimeController::sum, {"Hoehe"}, "9", "9"},
        {&RuntimeController::sum, {"Hoehe", "Gesamt"}, "9L", "9L"},
        {&RuntimeController::sum, {"Gesamt"}, "0LS", "0LS"},
        {&RuntimeController::countWithValue, {"Flaeche"}, "2L", "ungueltig"},
        {&RuntimeController::countWithValue, {"/Garten/Beet"}, "2L", "ungueltig"},
        {&RuntimeController::countWithValue, {"Nummer", "Hoehe"}, "1L", "2"},
        {&RuntimeController::sumOfProducts, {"Flaeche", "Flaeche"}, "74LS", "ungueltig"},
        {&RuntimeController::sumOfProducts, {}, "0", "0"},
    };
    for (std::size_t i = 0; i < std::size(faelle); ++i)
    {
        // An empty list of names gives an empty list of references, which is a case of its own:
        // sumOfProducts must return 0 for it without any mark.
        const std::vector<FieldReference> gemeint = felder(faelle[i].felder);
        EXPECT_EQ(alsText((m_controller.*faelle[i].rechnung)(garten(1), gemeint)), faelle[i].garten1) << "Fall " << i;
        EXPECT_EQ(alsText((m_controller.*faelle[i].rechnung)(garten(2), gemeint)), faelle[i].garten2) << "Fall " << i;
    }
}

TEST_F(RuntimeControllerTest, MarksWhatRestsOnLeftOutEntries)
{
    std::vector<FieldReference> grosse = felder({"Flaeche"});
    // The filter is asked with the bed and keeps number 3. Because beds were left out, results
    // become open in both directions: the sum is 7 with "LS", where the unfiltered one is 12 with
    // "L".
    grosse.front().setFilter(
        [](const RuntimeController&, const Eintrag& beet, const Eintrag&) { return beet.getIndex() == 3; });
    EXPECT_EQ(alsText(m_controller.sum(garten(1), grosse)), "7LS");
    EXPECT_EQ(alsText(m_controller.countWithValue(garten(1), grosse)), "1LS");
    EXPECT_EQ(alsText(countEqualText(m_controller, garten(1), grosse, "7")), "1LS");
    EXPECT_EQ(alsText(maxValue(m_controller, garten(1), grosse)), "7LS");
    EXPECT_EQ(alsText(firstNumber(m_controller, garten(1), grosse)), "7LS");
    EXPECT_EQ(alsText(m_controller.sum(garten(2), grosse)), "0LS"); // the refused one is left out
    // Without the filter this fails, since not all 99 beds have an area. Bed 3 alone has one, but
    // as the answer rests on leaving out the others it is no plain Fulfilled.
    EXPECT_EQ(m_controller.allHaveValue(garten(1), grosse), ConditionResult::FulfilledOnEmpty);
    EXPECT_EQ(m_controller.anyHasValue(garten(1), grosse), ConditionResult::FulfilledOnEmpty);
}

// Empty beds weaken an answer in the direction in which a new value could move it: the maximum 7
// could rise, the minimum 5 could fall, and a count could grow. Hoehe is a single field with a
// value, so its result has no mark.
TEST_F(RuntimeControllerTest, ComparesTheValuesOfAllEntries)
{
    const std::vector<FieldReference> flaeche = felder({"Flaeche"});
    const std::vector<FieldReference> hoehe = felder({"Hoehe"});
    EXPECT_EQ(alsText(maxValue(m_controller, garten(1), flaeche)), "7L");
    EXPECT_EQ(alsText(minValue(m_controller, garten(1), flaeche)), "5S");
    EXPECT_EQ(alsText(firstNumber(m_controller, garten(1), flaeche)), "5S"); // as there may be 99 beds
    EXPECT_EQ(alsText(firstNumber(m_controller, garten(1), hoehe)), "9");
    // One refused value is enough to make the maximum invalid, even though nothing else in garden
    // 2 has an area.
    EXPECT_EQ(alsText(maxValue(m_controller, garten(2), flaeche)), "ungueltig");
    EXPECT_EQ(alsText(numberOfDifferentNumbers(m_controller, garten(1), flaeche)), "2L");
    // Hoehe holds a number and no date, so nothing is counted, yet the result is marked as one
    // that may grow.
    EXPECT_EQ(alsText(numberOfDifferentDates(m_controller, garten(1), hoehe)), "0L");
    // Compared as numbers, "7,0" equals the stored "7" and bed 3 counts. The next line compares
    // texts, where the two differ and the count is 0.
    EXPECT_EQ(alsText(countEqualNumber(m_controller, garten(1), flaeche, KAZRationalNumber("7,0"))), "1L");
    EXPECT_EQ(alsText(countEqualText(m_controller, garten(1), flaeche, "7,0")), "0L");
    EXPECT_EQ(alsText(countEqualText(m_controller, garten(1), {}, "7")), "0");

    const std::vector<FieldReference> beete = felder({"/Garten/Beet"});
    // Counts the beds in which Flaeche has a value, here 1 and 3. With the refused area of garden
    // 2 the count can't be known and is invalid.
    EXPECT_EQ(alsText(countGroupsWithValue(m_controller, garten(1), beete, flaeche)), "2L");
    EXPECT_EQ(alsText(countGroupsWithValue(m_controller, garten(2), beete, flaeche)), "ungueltig");
    EXPECT_EQ(alsText(countGroupsWithValue(m_controller, garten(1), {}, {})), "0");
    // This is the number of the bed and not a count: beds 1 and 3 give 3. A higher bed may still
    // be filled in, hence the mark.
    EXPECT_EQ(alsText(highestIndexWithValue(m_controller, garten(1), beete)), "3L");
    EXPECT_EQ(alsText(highestIndexWithValue(m_controller, garten(2), beete)), "0L"); // the bed's only value was refused
    // Seen from garden 2, "/Garten" means that garden itself, so the result is its own number 2
    // and is certain.
    EXPECT_EQ(alsText(highestIndexWithValue(m_controller, garten(2), felder({"/Garten"}))), "2");
    EXPECT_EQ(alsText(maxOf({KAZRationalNumber(2), KAZRationalNumber(3)})), "3");
    // Without any number the minimum is 0 and not invalid.
    EXPECT_EQ(alsText(minOf({})), "0");
    const KAZDate tag = dateFromText("30.06.2025", "dd.MM.yyyy", 2025);
    // A missing date takes no part in the comparison, so the one real date wins.
    EXPECT_EQ(latestOf({KAZDate::NONE, tag}), tag);

    using enum ConditionResult;
    // Flaeche is a number field, so "7.0" in the list matches the stored "7". A match on a value
    // is certain, whatever the empty beds may hold.
    EXPECT_EQ(anyValueInList(m_controller, garten(1), flaeche, {"6", "7.0"}), Fulfilled);
    EXPECT_EQ(anyValueNotInList(m_controller, garten(1), flaeche, {"5", "7"}), NotFulfilled);
    // Neither 5 nor 7 is in the list, but the empty beds could still get a 6, so the answer rests
    // on them. In garden 2 the refused area makes the same question fail.
    EXPECT_EQ(noValueInList(m_controller, garten(1), flaeche, {"6"}), FulfilledOnEmpty);
    EXPECT_EQ(noValueInList(m_controller, garten(2), flaeche, {"6"}), NotFulfilled);
    // The 9 of Hoehe is compared with the areas 5 and 7. It isn't among them, but empty beds might
    // hold a 9, which is why this isn't plainly Fulfilled.
    EXPECT_EQ(noValueAmong(m_controller, garten(1), hoehe, flaeche), FulfilledOnEmpty);
    EXPECT_EQ(anyValueAmong(m_controller, garten(1), hoehe, flaeche), NotFulfilled);
    EXPECT_EQ(anyValueNotAmong(m_controller, garten(1), hoehe, hoehe), NotFulfilled);
    EXPECT_EQ(noValueInList(m_controller, garten(1), {}, {"6"}), Fulfilled);
    // The first field says whether numbers or texts are compared.
    EXPECT_EQ(anyValueInList(m_controller, garten(2), felder({"Hoehe", "Nummer"}), {"2.0"}), Fulfilled);
    // Nummer comes first here, so texts are compared: "2" isn't "2.0" and "9" isn't "9.0". With
    // Hoehe first, as above, the stored "2" is read as a number and matches "2.0".
    EXPECT_EQ(anyValueInList(m_controller, garten(2), felder({"Nummer", "Hoehe"}), {"2.0", "9.0"}), NotFulfilled);
}

TEST_F(RuntimeControllerTest, ChecksHowEntriesAreNumbered)
{
    using enum ConditionResult;
    EXPECT_EQ(indicesHaveGap(m_controller, garten(1), felder({"/Garten[*]/Nummer"})), FulfilledOnEmpty); // 1 has none
    // Both gardens hold some value, if not a Nummer, so 1 and 2 follow each other without a gap.
    EXPECT_EQ(indicesHaveGap(m_controller, garten(1), felder({"/Garten[*]"})), NotFulfilled);
    EXPECT_EQ(indicesHaveGap(m_controller, garten(2), felder({"/Garten"})), NotFulfilled); // there is the first one
    EXPECT_EQ(alsText(countOccurrences(m_controller, garten(1), felder({"Nummer"}))), "0L");
    const FieldReference nummer = felder({"Nummer"}).front();
    // The result is the number of the garden in which Nummer has a value. Garden 1 has no Nummer,
    // so the next line gets an invalid number and not 0.
    EXPECT_EQ(alsText(getFirstIndex(m_controller, garten(2), nummer)), "2");
    EXPECT_EQ(alsText(getFirstIndex(m_controller, garten(1), nummer)), "ungueltig");
    EXPECT_EQ(alsText(getLastIndex(m_controller, garten(2), felder({"/Garten"}).front())), "2");
    // Resolved from the root and not from a garden, so the key is looked for in the Nummer of all
    // gardens.
    const FieldReference nummern(m_elemente, "Nummer", m_elemente.getWurzel());
    EXPECT_EQ(alsText(getKeyPosition(m_controller, m_kontext.getWurzel(), {&nummern, 1}, "2")), "2");
    EXPECT_EQ(alsText(getKeyPosition(m_controller, m_kontext.getWurzel(), {&nummern, 1}, "02")), "ungueltig"); // a text
    // Flaeche is compared as a number, so "07.0" finds the 7 in bed 3. This must stand before the
    // lines that store a second 7.
    EXPECT_EQ(alsText(getKeyPosition(m_controller, garten(1), felder({"Flaeche"}), "07.0")), "3");
    EXPECT_EQ(alsText(getKeyPosition(m_controller, garten(2), felder({"Flaeche"}), "")), "ungueltig"); // refused
    // From here on bed 4 holds 0 and bed 5 a second 7, which the last three checks need.
    m_kontext.storeValue(m_elemente.getElement("Flaeche"), {1, 4, 1}, "0", "0");
    m_kontext.storeValue(m_elemente.getElement("Flaeche"), {1, 5, 1}, "7", "7");
    // A key that is no number finds nothing. It must not be read as 0, or bed 4 would be the
    // answer.
    EXPECT_EQ(alsText(getKeyPosition(m_controller, garten(1), felder({"Flaeche"}), "x")), "ungueltig");
    // Minus zero equals the 0 in bed 4.
    EXPECT_EQ(alsText(getKeyPosition(m_controller, garten(1), felder({"Flaeche"}), "-0.0")), "4");
    // The 7 stands in beds 3 and 5, and the last one counts.
    EXPECT_EQ(alsText(getKeyPosition(m_controller, garten(1), felder({"Flaeche"}), "7")), "5");
}

TEST_F(RuntimeControllerTest, ChecksTheRowsOfASectionHoweverDeepTheFieldsStand)
{
    using enum ConditionResult;
    const Wiederholgruppe& pflanzen = *m_elemente.getElement("/Garten/Beet/Pflanze").gruppe;
    const FieldReference anzahl(m_elemente, "Anzahl", pflanzen);
    // Stores a value and returns its plant, so calling it inside a check also changes the data for
    // the checks after it. The store has to come first, as it creates the entry that is then
    // looked up.
    const auto plant = [&](std::int32_t beet, std::int32_t nummer) -> const Eintrag& {
        m_kontext.storeValue(m_elemente.getElement("Anzahl"), {1, beet, nummer, 1}, "1", "1");
        return *garten(1).getEintraege(*pflanzen.eltern)[beet - 1]->getEintraege(pflanzen)[nummer - 1];
    };
    // The rows are the beds below the garden, although Anzahl stands one level deeper. Plant 2 has
    // a value and plant 1 hasn't, which is no fault here, because bed 1 as a row has one.
    EXPECT_EQ(rowsNotAscending(m_controller, plant(1, 2), {&anzahl, 1}), NotFulfilled);
    EXPECT_EQ(valuedIndicesConsecutive(m_controller, garten(1), felder({"Anzahl"})), FulfilledOnEmpty);
    EXPECT_EQ(rowsNotAscending(m_controller, plant(3, 1), {&anzahl, 1}), FulfilledOnEmpty); // bed 2 has none
    // Beds 1 and 3 now have values and bed 2 hasn't, so they aren't consecutive. Storing a plant
    // in bed 2 closes the gap and turns both answers round.
    EXPECT_EQ(valuedIndicesConsecutive(m_controller, garten(1), felder({"Anzahl"})), NotFulfilled);
    plant(2, 1);
    EXPECT_EQ(rowsNotAscending(m_controller, plant(3, 1), {&anzahl, 1}), NotFulfilled);
    EXPECT_EQ(valuedIndicesConsecutive(m_controller, garten(1), felder({"Anzahl"})), FulfilledOnEmpty);
    EXPECT_EQ(rowsNotAscending(m_controller, garten(2), felder({"Nummer"})), NotFulfilled); // no row
    // A refused value in bed 9 is enough to end the consecutive beds 1 to 3.
    m_kontext.markNotApplicable(m_elemente.getElement("Anzahl"), {1, 9, 1, 1});
    EXPECT_EQ(valuedIndicesConsecutive(m_controller, garten(1), felder({"Anzahl"})), NotFulfilled);
}

TEST_F(RuntimeControllerTest, FindsTheValueOfAFieldInAList)
{
    using enum ConditionResult;
    const KAZRationalNumber neun(9);
    // Also a nine, but with another flag than the plain one. It therefore counts as no certain
    // match, and "none of" holds with the reservation FulfilledOnEmpty.
    const KAZRationalNumber ungewiss(9, false, true, false, false);
    // The two questions aren't plain opposites, so both answers are listed. An invalid number in
    // the list makes both fail, and so does the empty field Gesamt, which must not pass for a 0.
    const struct
    {
        const char* feld;
        std::set<KAZRationalNumber> liste;
        ConditionResult einer;
        ConditionResult keiner;
    } faelle[] = {
        {"Hoehe", {neun}, Fulfilled, NotFulfilled},
        {"Hoehe", {ungewiss}, NotFulfilled, FulfilledOnEmpty},
        {"Hoehe", {KAZRationalNumber::INVALID}, NotFulfilled, NotFulfilled},
        {"Hoehe", {}, NotFulfilled, Fulfilled},
        {"Gesamt", {KAZRationalNumber(0)}, NotFulfilled, NotFulfilled}, // empty
    };
    for (const auto& [name, liste, einer, keiner] : faelle)
    {
        const FieldReference feld = felder({name}).front();
        EXPECT_EQ(numberIsOneOf(m_controller, garten(1), feld, liste), einer) << name;
        EXPECT_EQ(numberIsNoneOf(m_controller, garten(1), feld, liste), keiner) << name;
    }
    const FieldReference nummer = felder({"Nummer"}).front();
    EXPECT_EQ(stringIsOneOf(m_controller, garten(2), nummer, {KAZString("2")}), Fulfilled);
    EXPECT_EQ(stringIsNoneOf(m_controller, garten(2), nummer, {KAZString("02")}), Fulfilled);
    // The list contains the empty text, which the value "2" doesn't match. The answer still holds
    // with a reservation, unlike the one for "02" above.
    EXPECT_EQ(stringIsNoneOf(m_controller, garten(2), nummer, {KAZString::EMPTY}), FulfilledOnEmpty);
    EXPECT_EQ(stringIsNoneOf(m_controller, garten(1), nummer, {KAZString("2")}), NotFulfilled); // empty
    // The check by type name refuses "2". For an empty Nummer, two lines below, it isn't called
    // invalid either: there is nothing to check.
    EXPECT_EQ(isInvalidPredefined(m_controller, garten(2), nummer, "IDNr"), Fulfilled);
    EXPECT_EQ(isValidPredefined(m_controller, garten(2), nummer, "IDNr"), NotFulfilled);
    EXPECT_EQ(isInvalidPredefined(m_controller, garten(1), nummer, "IDNr"), NotFulfilled); // empty
    // "2" is the key of a row in the table of getGartenMeta, and that row has "Europa" as its
    // Erdteil. "Asien" belongs to key 1 and is refused below.
    m_kontext.storeValue(m_elemente.getElement("Herkunft"), {1, 1, 1, 1}, "2", "2");
    const Element& herkunft = m_elemente.getElement("Herkunft");
    const FieldReference land(m_elemente, "Herkunft", *herkunft.gruppe);
    // Bed 1 and its first plant. The plant is there because the value was stored just before, so
    // this can't move up.
    const Eintrag& plant = *garten(1).getEintraege(*herkunft.gruppe->eltern)[0]->getEintraege(*herkunft.gruppe)[0];
    EXPECT_EQ(isAllowedValue(m_controller, plant, land, {KAZString("Europa")}), Fulfilled);
    EXPECT_EQ(isAllowedValue(m_controller, plant, land, {KAZString("Asien")}), NotFulfilled);
    EXPECT_EQ(isAllowedValue(m_controller, plant, land, {KAZString::EMPTY}), NotFulfilled);
    // Three ways of having no date or text are kept apart: empty holds with a reservation, none
    // holds plainly, and invalid counts as set.
    EXPECT_EQ(isNotSet(KAZString::EMPTY), FulfilledOnEmpty);
    EXPECT_EQ(isNotSet(KAZDate::NONE), Fulfilled);
    EXPECT_EQ(isNotSet(KAZDate::INVALID), NotFulfilled);
}

TEST_F(RuntimeControllerTest, ReadsAndComparesDateRanges)
{
    using enum ConditionResult;
    const Element& bluete = m_elemente.getElement("Bluete");
    // Seen from the garden this means the ranges of all its beds, whereas the reference below is
    // meant from within a single bed and has to be asked with a bed.
    const std::vector<FieldReference> alle = felder({"Bluete"});
    const FieldReference eine(m_elemente, "Bluete", *bluete.gruppe);
    const auto store = [&](std::int32_t beet, const char* text) {
        m_kontext.storeValue(bluete, {1, beet, 1}, text, text);
    };
    const Wiederholgruppe& beete = *bluete.gruppe;

    EXPECT_EQ(firstDateRange(m_controller, garten(1), alle), KAZDateRange::EMPTY);
    store(2, "01.01.2025-30.06.2025");
    store(3, "01.07.2025-31.12.2025");
    const Eintrag& beet2 = *garten(1).getEintraege(beete)[1];
    const KAZDateRange bereich = getDateRange(m_controller, beet2, eine);
    EXPECT_EQ(rangeStart(bereich), dateFromText("01.01.2025", "dd.MM.yyyy", 2025));
    EXPECT_EQ(rangeEnd(bereich), dateFromText("30.06.2025", "dd.MM.yyyy", 2025));
    // Bed 2 supplies the range, but since bed 1 before it is empty, the result is marked as
    // resting on an empty field.
    EXPECT_EQ(firstDateRange(m_controller, garten(1), alle), bereich.asEmpty()); // bed 1 has none
    // Hoehe is no range field, which gives NONE and not EMPTY.
    EXPECT_EQ(getDateRange(m_controller, garten(1), felder({"Hoehe"}).front()), KAZDateRange::NONE);
    // The ranges end on 30.06. and start on 01.07., so they touch without sharing a day.
    EXPECT_EQ(rangesOverlapEachOther(m_controller, garten(1), alle), NotFulfilled);
    EXPECT_EQ(dateRangeOverlaps(m_controller, beet2, {&eine, 1}, alle), Fulfilled);  // itself
    EXPECT_EQ(dateRangeOverlaps(m_controller, garten(1), alle, alle), NotFulfilled); // bed 1 has none
    // A range of one day. It shares the 30.06. with bed 2, and as the end date belongs to a range,
    // that is an overlap.
    store(4, "30.06.2025-30.06.2025");
    EXPECT_EQ(rangesOverlapEachOther(m_controller, garten(1), alle), Fulfilled);
}

TEST_F(RuntimeControllerTest, TakesDatesOfSeveralFields)
{
    const Element& gemessen = m_elemente.getElement("Gemessen");
    const std::vector<FieldReference> alle = felder({"Gemessen"});
    const FieldReference eines(m_elemente, "Gemessen", *gemessen.gruppe);
    const FieldReference flaeche(m_elemente, "Flaeche", *gemessen.gruppe);
    const KAZDate tag = dateFromText("30.06.2025", "dd.MM.yyyy", 2025);
    const Eintrag& beet1 = *garten(1).getEintraege(*gemessen.gruppe)[0];

    // Must run before anything is stored, as with no date in any bed the result is EMPTY.
    EXPECT_EQ(firstDate(m_controller, garten(1), alle), KAZDate::EMPTY);
    EXPECT_EQ(constructDateRange(m_controller, beet1, eines, eines), KAZDateRange::EMPTY);
    m_kontext.storeValue(gemessen, {1, 3, 1}, "30.06.2025", "30.06.2025");
    // The date comes from bed 3 and is marked, because the beds before it are empty. Once bed 1
    // has a date, the same call returns it without the mark.
    EXPECT_EQ(firstDate(m_controller, garten(1), alle), tag.asEmpty()); // beds 1 and 2 have none
    m_kontext.storeValue(gemessen, {1, 1, 1}, "30.06.2025", "30.06.2025");
    EXPECT_EQ(firstDate(m_controller, garten(1), alle), tag);
    EXPECT_EQ(constructDateRange(m_controller, beet1, eines, eines), KAZDateRange(tag.getDate(), tag.getDate()));
    // Flaeche is a number field and can't be the end of a range, which is reported by an exception
    // and not by an invalid range.
    EXPECT_THROW(constructDateRange(m_controller, beet1, eines, flaeche), std::invalid_argument);
    // The year 0000 can be stored, but reading it as a date gives INVALID.
    m_kontext.storeValue(gemessen, {1, 2, 1}, "30.06.0000", "30.06.0000");
    EXPECT_EQ(m_controller.getDate(*garten(1).getEintraege(*gemessen.gruppe)[1], eines), KAZDate::INVALID);
}

TEST_F(RuntimeControllerTest, FillsMessagesWithPositionsAndValues)
{
    // Bed 3 of garden 1, found at position 2. Bed 2 was never stored, yet it takes its place in
    // the list.
    const Eintrag& beet3 = *garten(1).getEintraege(*m_elemente.getElement("/Garten/Beet").gruppe)[2];
    m_kontext.storeValue(m_elemente.getElement("Herkunft"), {1, 3, 1, 1}, "2", "2");
    // A number without an offset counts from the outermost container: garden 1, then bed 3, and
    // nothing for a level that isn't there. The expected 5 with an offset fits bed 3 plus 2, and 3
    // - 9 stops at 0. Herkunft finds "Polens" in a plant of this bed, while the path into garden 2
    // finds no value and adds nothing. VZ is the 2025 of the meta data.
    const std::pair<const char*, const char*> faelle[] = {
        {"{#0}, {#1}, {#9}.", "1, 3, ."},
        {"{#0+2} {#0-9}", "5 0"},
        {"{Flaeche.Wert} {Hoehe.Wert} {Ort.Wert}", "7 9 "},
        {"{#/Garten/Beet} {#/Garten}", "3 1"},
        {"{Herkunft->Gen}{/Garten[2]/Beet/Pflanze/Herkunft->Gen}", "Polens"},
        {"{VZ-1}/{VZ}", "2024/2025"},
        {"{#LfdNr.AnlageNBez}", "steuerpflichtige Person/Ehemann/Person A"},
    };
    for (const auto& [text, erwartet] : faelle)
        EXPECT_EQ(Meldung(m_elemente, beet3.getGruppe(), text).fillMessage(beet3, m_controller), erwartet) << text;
    // Garden 2 gets the other name, so the text follows the garden's number. Bed 3 above got the
    // name for garden 1, not one for a third entry.
    EXPECT_EQ(Meldung(m_elemente, garten(2).getGruppe(), "{#LfdNr.AnlageNBez}").fillMessage(garten(2), m_controller),
              "Ehefrau/Person B");
    const Eintrag& wurzel = m_kontext.getWurzel(); // of a section that isn't repeated
    EXPECT_EQ(
        Meldung(m_elemente, wurzel.getGruppe(), "{#0} {#0+1} {#LfdNr.AnlageNBez}").fillMessage(wurzel, m_controller),
        "1 2 steuerpflichtige Person/Ehemann/Person A");
    // Placeholders are parsed when the message is built, so a malformed one throws there and not
    // when the text is filled in.
    EXPECT_THROW(Meldung(m_elemente, beet3.getGruppe(), "{#x}"), std::invalid_argument);
    EXPECT_THROW(Meldung(m_elemente, beet3.getGruppe(), "{#}"), std::invalid_argument);
}

} // namespace tandorrules_53_0
