#include "engine/App.h"
#include "practice/Backend.h"
#include "practice/Seat.h"
#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>

namespace practice {
namespace {

constexpr double SecondsARound = 6;

// Somebody who plays bingo with four cards at the bet that he is advised, and takes what the clock brings. Auto play buys every
// ball that it can.
struct Evening {
    World world{ProjectData, "", 1};
    Backend backend{world};
    std::shared_ptr<Account> player;
    std::unique_ptr<Seat> seat;
    std::vector<int> levelAfterHour;
    double lowest = 1e18; // balance, in rounds at the bet of the time

    Evening(std::uint64_t seed, double hours, bool automatic)
    {
        world.now = 1.8e9;
        world.random.Seed(seed);
        player = world.accounts.Find(world.accounts.Create().Id());
        player->hidden.Set("sid", "s");
        seat = std::make_unique<Seat>(world, player, 39, nullptr);
        Value machine = seat->Table().LoginKeys();
        double end = world.now + hours * 3600, nextHour = world.now + 3600;
        for (; world.now < end; world.now += SecondsARound) {
            Do("collect_bonus");
            while (Do("update_user_bonus", {{"bonus_type", "level_up"}, {"level", player->Level() + 1}})) {}
            auto bet = int(player->SuggestedBet(world.economy.Bets(player->Level()), 4));
            lowest = std::min(lowest, player->Coins() / bet / 4);
            auto reply =
                seat->Table().Answer("solicitajogada", Table{{"aposta", bet}, {"qtd", 4}, {"cartela", machine["cartela"]}}).back().keys;
            while (automatic && reply["tembolaextra"].Bool() && !reply["isMegaBall"].Bool() &&
                player->Coins() >= reply["double_ebPrice"].Number())
                reply = seat->Table().Answer("solicitajogada", Table()).back().keys;
            seat->Answer("creditar", Table());
            if (world.now + SecondsARound < nextHour) continue;
            nextHour += 3600;
            levelAfterHour.push_back(player->Level());
        }
    }

    bool Do(std::string action, Table values = {})
    {
        WebRequest request{"cmd.php", {{"uid", std::to_string(player->Id())}, {"sid", "s"}}, values.With({{"action", action}})};
        return backend.Answer(request).body.find("\"status\":\"ok\"") != std::string::npos;
    }
};

TEST(Economy, LastsForAnEvening)
{
    for (std::uint64_t seed = 1; seed <= 10; ++seed) {
        SCOPED_TRACE(seed);
        Evening evening(seed, 4, false);
        EXPECT_GT(evening.lowest, 40) << "rounds that he could still pay";
        EXPECT_GE(evening.levelAfterHour[0], 15) << "levels come quickly at first";
        EXPECT_GE(evening.levelAfterHour[3], 25);
        EXPECT_LE(evening.levelAfterHour[3], 60) << "and leave something for tomorrow";
    }
}

TEST(Economy, LastsForAutoPlayToo)
{
    int broke = 0;
    for (std::uint64_t seed = 1; seed <= 100; ++seed) broke += Evening(seed, 1, true).lowest < 10;
    EXPECT_LE(broke, 20) << "the house keeps a little of what balls bring";
}

TEST(Jackpots, GrowAndBeginAnewAfterAWin)
{
    World world(ProjectData, "", 1);
    double start = world.jackpots.In(39);
    world.jackpots.Add(39, 1000);
    EXPECT_EQ(world.jackpots.In(39), start + 1000);
    world.jackpots.Add(39, -world.jackpots.In(39));
    EXPECT_EQ(world.jackpots.In(39), start);
}

// Amounts are told for level 1, and are paid as multiples of the highest bet.
TEST(Economy, PaysRoundNumbersAtEveryLevel)
{
    World world(ProjectData, "", 1);
    const Value &login = world.everybody, &tasks = world.missions["tasks"];
    const ClubRules& clubs = world.clubs.Rules();
    std::vector<double> amounts{login["guest_link_account_base_coins"].Number(), login["share_invite_base_coins"].Number(),
        login["questioner_base_reward"].Number(), login["user_info"]["email_verified_coins"].Number(),
        world.missions["week_reward"][0]["data"].Number(), double(clubs.createCoins)};
    for (std::size_t i = 0; i < login["puzzle"].Size(); ++i) amounts.push_back(login["puzzle"][i]["reward_coins"].Number());
    for (std::size_t i = 0; i < login["ads"].Size(); ++i) amounts.push_back(login["ads"][i]["reward"].Number());
    for (std::size_t i = 0; i < tasks.Size(); ++i)
        if (Value prize = FindIn(tasks[i]["reward_items"], "type", "coins")) amounts.push_back(prize["data"].Number());
    for (const ClubGoal& goal : clubs.goals) amounts.push_back(goal.user_reward_coins);
    for (const ClubRankReward& reward : clubs.rewards) amounts.push_back(reward.coins);
    for (const ClubPrice& price : clubs.icons) amounts.push_back(price.price_coins);
    for (const ClubPrice& price : clubs.emotions) amounts.push_back(price.price_coins);
    for (double amount : amounts) EXPECT_EQ(std::fmod(amount, world.economy.HighestBet(1)), 0) << amount;
}

}
}
