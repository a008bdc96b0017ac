#include "practice/TestPlayer.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

// The practice server ends while somebody plays in a room: in an orderly way, or killed. What the player has after its next start,
// waiting prizes included, is what he would have had if he had gone home at that moment.
namespace {

namespace fs = std::filesystem;

struct ClosedHouse : testing::TestWithParam<bool> {
    ClosedHouse() { Open(); }
    ~ClosedHouse() override
    {
        server.reset();
        fs::remove_all(home);
    }
    void Open()
    {
        fs::create_directories(home);
        server.reset();
        server = std::make_unique<PracticeServer>(PracticeServer::Settings{.folder = home.string()});
        player = std::make_unique<TestPlayer>(*server);
        ASSERT_TRUE(player->SignIn());
    }
    void Enter(const char* room, const char* script)
    {
        server->Script(R"({"level": 60, "coins": 1000000})");
        server->LetPass(0);
        ASSERT_TRUE(player->EnterRoom("MultiplayerZone", room));
        server->Script(script);
    }
    Value Say(const char* command, Table keys)
    {
        player->Line().Call(command, std::move(keys), player->Line().LastRoom().get());
        return player->Hear(command);
    }
    void Pass(int seconds)
    {
        for (int i = 0; i < seconds * 5; ++i) server->LetPass(0.2);
    }
    // What he has more or less than before he played.
    double Gain()
    {
        if (GetParam()) server->Kill();
        Open();
        double has = player->Coins();
        const Value& claims = player->login["claim_bonuses"];
        for (std::size_t i = 0; i < claims.Size(); ++i) has += claims[i]["coins"].Number();
        return has - 1'000'000;
    }

    fs::path home = fs::temp_directory_path() / ("closed-house-" + std::to_string(getpid()));
    std::unique_ptr<PracticeServer> server;
    std::unique_ptr<TestPlayer> player;
};

struct Bet {
    double target;
    int seconds; // after it was placed
    double gain;
};

TEST_P(ClosedHouse, KeepsTheStakesOfTheCrashGame)
{
    for (auto [target, seconds, gain] : {Bet{0, 0, 0}, Bet{1.5, 6, 5}, Bet{0, 6, -10}, Bet{4, 6, -10}}) {
        SCOPED_TRACE(gain);
        Enter("Multi101", R"({"room": {"crash": 3}})");
        Value bet = Say("bet", Table{{"bet", 10}, {"bet_index", 0}});
        ASSERT_TRUE(bet["uuid"]);
        if (target > 0) Say("changeAutoCash", Table{{"bet", 10}, {"uuid", bet["uuid"]}, {"expected_bingo_value", target}});
        Pass(seconds);
        EXPECT_EQ(Gain(), gain);
        server.reset();
        fs::remove_all(home);
        Open();
    }
}

// A player who has seen balls has played for what he has paid; all others get it back.
TEST_P(ClosedHouse, GivesBackCardsThatHaveNotBeenPlayed)
{
    for (bool begun : {false, true}) {
        SCOPED_TRACE(begun);
        Enter("Multi72", begun ? R"({"room": {"start": true}})" : "{}");
        Say("buyCard", Table{{"amount", 1}, {"multiple", 1}});
        const double price = 1'000'000 - server->Script(R"({"later": 0})")["player"]["score"]["coins"].Number();
        ASSERT_GT(price, 0);
        Pass(begun ? 40 : 1);
        const double gain = Gain();
        if (GetParam()) EXPECT_EQ(gain, begun ? -price : 0);
        else EXPECT_GE(gain, -price) << "the house plays his card to its end";
        server.reset();
        fs::remove_all(home);
        Open();
    }
}

INSTANTIATE_TEST_SUITE_P(Ends, ClosedHouse, testing::Bool(), [](const auto& info) { return info.param ? "Killed" : "InOrder"; });

}
