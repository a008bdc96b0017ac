#include "engine/App.h"
#include "practice/Backend.h"
#include "practice/Seat.h"
#include <algorithm>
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

}
}
