#include "practice/TestPlayer.h"
#include <filesystem>
#include <gtest/gtest.h>

namespace {

constexpr int Bingo = 39;

// The players' folder of a server that is started again.
struct Place {
    std::string path = testing::TempDir() + "practice-" + std::to_string(getpid());
    ~Place() { std::filesystem::remove_all(path); }
};

}

TEST(PracticeServer, SignsTheSameGuestInAgain)
{
    PracticeServer server;
    TestPlayer guest(server), again(server), other(server, "phone 2");
    ASSERT_TRUE(guest.SignIn());
    EXPECT_GT(guest.Coins(), 0);
    EXPECT_FALSE(guest.login["mobile_data"]["icon_list"][0]["list"][0].IsNone());
    ASSERT_TRUE(again.SignIn() && other.SignIn());
    EXPECT_EQ(again.login["user"]["id"], guest.login["user"]["id"]);
    EXPECT_NE(other.login["user"]["id"], guest.login["user"]["id"]);

    EXPECT_EQ(guest.Do("settings")["status"], "error") << "only the newest session counts";
    EXPECT_EQ(again.Do("settings")["status"], "ok");
    EXPECT_EQ(again.Do("logout")["status"], "ok");
    EXPECT_EQ(again.Do("settings")["status"], "error");
}

TEST(PracticeServer, KeepsWhatWasPlayedOverARestart)
{
    Place place;
    double coins = 0;
    {
        PracticeServer server({.folder = place.path});
        TestPlayer player(server);
        ASSERT_TRUE(player.SignIn());
        Value machine = player.Enter(Bingo);
        ASSERT_TRUE(machine);
        EXPECT_EQ(machine["creditos"].Number(), player.Coins());
        Value draw = player.Say("solicitajogada", Table{{"aposta", 2}, {"qtd", std::int8_t(4)}, {"cartela", machine["cartela"]}}, "jogada");
        EXPECT_EQ(draw["creditos"].Number(), player.Coins() - 8);
        coins = player.Say("executado", Table(), "jogadafinalizada")["creditos"].Number();
        EXPECT_GE(coins, player.Coins() - 8);
    }
    PracticeServer server({.folder = place.path});
    TestPlayer player(server);
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.Coins(), coins);
}

TEST(PracticeServer, ShowsTheLobbyItsJackpots)
{
    PracticeServer server;
    TestPlayer player(server);
    EXPECT_FALSE(player.EnterLobby()) << "nobody is signed in";
    ASSERT_TRUE(player.SignIn() && player.EnterLobby());
    Value jackpots = player.Say("login_lobby", Table{{"club_id", std::int64_t(0)}}, "lobby_jackpot_update")["jackpot"];
    ASSERT_GT(jackpots.Size(), 0u);
    EXPECT_TRUE(jackpots[0]["game_id"].As<int>() && jackpots[0]["jackpot"].As<double>() > 0.0);
}
