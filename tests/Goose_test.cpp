#include "VideoBingo.h"
#include "core/Storage.h"

namespace {

struct GoldenGoose : VideoBingo {
    GoldenGoose() { Enter("BigBonus"); }
    int Left() const { return Machine()->Status().freeGamesLeft; }
    void PlayWith(const char* pattern, int buys = 0, bool stop = false)
    {
        practice.Script(WriteJson(Table{{"result", Table{{"wins", pattern}}}}));
        Play(buys, stop);
        EXPECT_EQ(shown, paid);
        app.Step(4);
    }
};

// They cost nothing, are played with all cards and pay twice; the round that wins them doesn't. After them the player has his own cards.
TEST_F(GoldenGoose, GivesFreeSpinsForGoldenEggs)
{
    Machine()->Board().Cards()->setOpenCard(2);
    Machine()->SetAutoMode(true);
    PlayWith("clutch");
    ASSERT_EQ(Left(), 5);
    EXPECT_FALSE(Machine()->AutoMode());
    int bet = Machine()->CurrentBet();
    for (const char* button : {"Bet Selector/Less", "Bet Selector/More"}) Press(button);
    app.Step(0.5f);
    EXPECT_EQ(Machine()->CurrentBet(), bet);
    for (int left = 4; left >= 0; --left) {
        SCOPED_TRACE(left);
        double coins = Storage::Instance().Coins;
        PlayWith("nest", 0, left % 2);
        EXPECT_EQ(Machine()->Units(), Left() > 0 ? 4 : 2);
        EXPECT_EQ(Storage::Instance().Coins, coins + paid);
        EXPECT_GE(paid, 2 * 60 * bet);
        EXPECT_EQ(int(paid) % (2 * bet), 0);
        EXPECT_GE(Left(), left); // other cards may have had eggs
        if (Left() > left) return;
    }
}

// Free spins that are left wait at their bet until the player comes back.
TEST_F(GoldenGoose, KeepsFreeSpinsForThePlayer)
{
    practice.Script(R"({"result": {"free spins": 3}})");
    Play();
    ASSERT_EQ(Left(), 3);
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return flying; }));
    Enter("BigBonus");
    flying = false;
    EXPECT_TRUE(Await([&] { return Left() >= 2; }));
    practice.Script(R"({"do": "refuse", "on": "free_spin"})");
    EXPECT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return errors > 0 && Machine()->Status().phase == Phase::Idle; }, 60));
    PopupManager::Instance().closeAll();
    int left = Left();
    Play(6);
    EXPECT_EQ(shown, paid);
    EXPECT_GE(Left(), left - 1);
}

}
