#include "rules/rooms/Paris.h"
#include <gmock/gmock.h>

using namespace rooms;
using testing::ElementsAre;
using Type = ParisPowerupType;

namespace {

Value Cells(std::vector<int> cells) { return Value::ArrayOf(std::move(cells)); }

TEST(Treats, AreTakenOnceInTheirOrder)
{
    EXPECT_THAT(Pattern::CellsOf(AroundCrossing(0)), ElementsAre(0));
    EXPECT_THAT(Pattern::CellsOf(AroundCrossing(1)), ElementsAre(0, 1));
    EXPECT_THAT(Pattern::CellsOf(AroundCrossing(14)), ElementsAre(6, 7, 11, 12));
    EXPECT_THAT(Pattern::CellsOf(AroundCrossing(35)), ElementsAre(24));
    EXPECT_EQ(AroundCrossing(36) | AroundCrossing(-1), 0u);

    Value told = Table{{"green_bait_luck_pos", Table{{"a", Cells({6, 20, 99})}}}, {"jelly_luck_random_pos", Table{{"a", 14}}},
        {"pearl_luck_main_pos", Table{{"a", 6}}}, {"pearl_luck_pos", Table{{"a", Cells({6, 3})}}}};
    Treats treats, others, back;
    for (Type type : {Type::perfume, Type::cheese, Type::mint, Type::croissant}) {
        treats.Lay(type, told, "a");
        others.Lay(type, told, "b");
    }
    EXPECT_EQ(others.Lying(), 0u);
    EXPECT_THAT(treats.On(6), ElementsAre(Type::mint, Type::cheese, Type::perfume));
    EXPECT_TRUE(treats.Take(Type::mint, 6));
    EXPECT_FALSE(treats.Take(Type::mint, 6));
    EXPECT_TRUE(treats.Take(Type::cheese, 11));
    EXPECT_FALSE(treats.Take(Type::cheese, 12)) << "it spreads once, whichever cell it was";
    EXPECT_THAT(Pattern::CellsOf(treats.Marks(Type::cheese)), ElementsAre(6, 7, 11, 12));
    EXPECT_THAT(Pattern::CellsOf(treats.Marks(Type::perfume)), ElementsAre(3, 6));
    EXPECT_THAT(treats.On(20), ElementsAre(Type::mint));

    told.Set("green_bait_have_got_pos", Table{{"a", Cells({6})}});
    told.Set("jelly_have_got_luck_indexs", Table{{"a", Cells({11})}});
    for (Type type : {Type::perfume, Type::cheese, Type::mint}) {
        back.Lay(type, told, "a");
        back.TakeBack(type, told, "a");
    }
    EXPECT_EQ(back.Lying(), treats.Lying()) << "a player who comes back finds the rest";
}

TEST(ParisExclusions, LeaveOneOfAGroupAndNothingBesideALoner)
{
    ParisExclusions rules{{Type::painting}, {Type::baguette, Type::wine}};
    struct Case {
        Type type;
        std::vector<Type> bought;
        bool allowed;
    };
    for (const Case& each : {Case{Type::painting, {}, true}, Case{Type::painting, {Type::sandwich}, false},
             Case{Type::sandwich, {Type::painting}, false}, Case{Type::sandwich, {Type::sandwich}, false},
             Case{Type::baguette, {Type::sandwich}, true}, Case{Type::baguette, {Type::wine}, false}})
        EXPECT_EQ(rules.Allow(each.type, each.bought), each.allowed) << EnumName(each.type);
}

TEST(RoomCard, TakesItsMarksAlongWhenItIsDealtAnew)
{
    CardVO card{.numbers = {1, 2, 3, 0, 5, 6}, .free = {{0, 1}}};
    card.Init(2, 3);
    card.SelectNumber(2);
    Redeal(card, {3, 2, 1, 0, 6, 5});
    EXPECT_TRUE(card.IsSelected(0) && card.IsSelected(3));
    EXPECT_EQ(card.MarkCount(), 2);
    EXPECT_EQ(Pattern::FromDigits("0100000000000000000000001x"), Pattern::ToPattern({1, 24}));
}

}
