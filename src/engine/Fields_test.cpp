#include "engine/Fields.h"
#include "engine/Json.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {

enum class Mark : std::uint8_t { Cross, ThinRing, Star };
enum Language : int { der, pt_BR, en_US };

struct Prize {
    std::string code;
    int pays = 1;
};
const Fields<Prize>& FieldsOf(Prize*)
{
    static const auto fields = Fields<Prize>().Required("code", &Prize::code).Add("pays", &Prize::pays);
    return fields;
}

struct Base {
    std::int8_t small = 0;
};
struct Card : Base {
    Mark mark = Mark::Cross;
    std::optional<double> chance;
    std::vector<Prize> prizes;
    std::vector<int> numbers;
    std::vector<std::string> names;
    std::map<std::string, bool> flags;
    Vec2 place;
    Color color;
    Value rest;
};
const Fields<Card>& FieldsOf(Card*)
{
    static const auto fields =
        Fields<Card>()
            .Add("small", &Card::small)
            .Add("mark", &Card::mark)
            .Add("chance", &Card::chance)
            .Add("prizes", &Card::prizes)
            .Add("numbers", &Card::numbers)
            .Add("names", &Card::names)
            .Add("flags", &Card::flags)
            .Add("place", &Card::place)
            .Add("color", &Card::color)
            .Add("rest", &Card::rest);
    return fields;
}

struct Reports : FieldContext {
    bool KnowsAllKeys() const override { return true; }
    void Write(const std::string& message, int) const override { lines.push_back(message); }
    mutable std::vector<std::string> lines;
};

}

TEST(EnumNames, AreThoseOfTheCode)
{
    EXPECT_EQ(EnumName(Mark::ThinRing), "ThinRing");
    EXPECT_EQ(EnumName(pt_BR), "pt_BR");
    EXPECT_EQ(EnumName(Mark(7)), "");
    EXPECT_EQ(EnumValue<Mark>("thin ring"), Mark::ThinRing);
    EXPECT_EQ(EnumValue<Mark>("ring"), std::nullopt);
    EXPECT_EQ(EnumValue<Mark>(""), std::nullopt);
}

TEST(Fields, ReadTheSameRecordFromTextsAndFromTypedValues)
{
    const char* texts = R"({"small":"-3", "mark":"thin ring", "chance":"0.5", "prizes":{"code":"a","pays":"5"}, "numbers":"1 2, 3",
                            "names":"Anna, Close Card", "flags":[{"key":"x","value":"1"}], "place":"10 -20", "color":"#ff000000"})";
    const char* typed = R"({"small":-3, "mark":1, "chance":0.5, "prizes":[{"code":"a","pays":5.0}], "numbers":[1,2,"3"],
                            "names":["Anna","Close Card"], "flags":{"x":true}, "place":[10,-20], "color":"#ff000000"})";
    for (auto* json : {texts, typed}) {
        Reports reports;
        Card card;
        ASSERT_TRUE(ReadRecord(*ReadJson(json), card, reports));
        EXPECT_THAT(reports.lines, ElementsAre());
        EXPECT_EQ(card.small, -3);
        EXPECT_EQ(card.mark, Mark::ThinRing);
        EXPECT_EQ(card.chance, 0.5);
        ASSERT_EQ(card.prizes.size(), 1u);
        EXPECT_EQ(card.prizes[0].pays, 5);
        EXPECT_THAT(card.numbers, ElementsAre(1, 2, 3));
        EXPECT_THAT(card.names, ElementsAre("Anna", "Close Card"));
        EXPECT_TRUE(card.flags["x"]);
        EXPECT_EQ(card.place, (Vec2{10, -20}));
        EXPECT_EQ(card.color, (Color{1, 0, 0, 0}));

        Card again;
        ASSERT_TRUE(ReadRecord(*ReadJson(WriteJson(WriteRecord(card))), again, reports));
        EXPECT_EQ(WriteRecord(again), WriteRecord(card));
    }
}

TEST(Fields, ReportWhatDoesNotFitAndKeepTheRest)
{
    Reports reports;
    Card card;
    EXPECT_TRUE(ReadRecord(
        *ReadJson(
            R"({"small":300, "mark":"moon", "prizes":[{"pays":2},{"code":"b","pays":"x"},7], "numbers":[1,null,3], "place":"1 2 3", "colour":"red"})"),
        card, reports));
    EXPECT_THAT(reports.lines,
        ElementsAre("small: 300 is no whole number that fits", "mark: \"moon\" is no known name", "prizes.0.code: missing",
            "prizes.1.pays: \"x\" is no whole number that fits", "prizes.2: 7 is no record", "numbers.1: null is no whole number that fits",
            "place: \"1 2 3\" is no pair of numbers", "colour: unknown field"));
    ASSERT_EQ(card.prizes.size(), 1u);
    EXPECT_EQ(card.prizes[0].pays, 1);
    EXPECT_THAT(card.numbers, ElementsAre(1, 3));
    EXPECT_FALSE(ReadRecord(Value(5), card, reports));
}
