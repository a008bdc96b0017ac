#include "bonuses/daily25/Daily25.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

namespace {

constexpr const char* Coins = R"({"type": "coins", "data": 5000})";

Daily25 Days(int count, int today, const std::string& items)
{
    List days;
    for (int i = 1; i <= count; ++i)
        days.push_back(Table{{"id", std::to_string(i)}, {"day", std::to_string(i)}, {"is_current_days", i == today ? "1" : "0"},
            {"reward_items", *ReadJson("[" + items + "]")}});
    return Daily25(Table{{"daily_bonus_twenty_five", std::move(days)}});
}

}

TEST(Daily25, KnowsItsDayAndWhatItBrings)
{
    Daily25 days = Days(25, 9,
        std::string(Coins) +
            R"(, {"type": "wheel", "data": {"product": {"items": [{"type": "wheel", "coins": [7, 9]}]}}}, {"type": "chips", "data": 5})");
    ASSERT_TRUE(days.CurrentDay());
    EXPECT_EQ(days.CurrentDay()->Day, 9);
    EXPECT_TRUE(days.Days[7].IsCollected && !days.Days[8].IsCollected && !days.Days[9].IsCollected);
    EXPECT_EQ(days.Days[7].CoinsLevel + days.Days[8].CoinsLevel + days.Days[24].CoinsLevel, 0 + 1 + 2);
    EXPECT_EQ(days.GetWheel().WedgeOf(9), 14);

    auto prizes = days.Prizes(300, 0.1);
    ASSERT_EQ(prizes.size(), 4u);
    EXPECT_EQ(prizes[2].value, 500) << "for his loyalty";
    EXPECT_EQ(prizes[3].value, 5) << "chips";
    EXPECT_EQ(Daily25::Total(prizes), 5800);
}

TEST(Daily25, DoesWithoutWheelCoinsOrToday)
{
    Daily25 plain = Days(3, 3, R"({"type": "free_spin", "data": 4})");
    EXPECT_TRUE(plain.GetWheel().Empty());
    EXPECT_EQ(plain.Prizes(0, 0.5).size(), 1u);
    EXPECT_EQ(Daily25::Total(plain.Prizes(0, 0.5)), 0);
    EXPECT_FALSE(Days(5, 0, Coins).CurrentDay());
    EXPECT_FALSE(Daily25(Value()).CurrentDay());
}
