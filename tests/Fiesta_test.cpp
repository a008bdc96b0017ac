#include "VideoBingo.h"

namespace {

struct FruitFiesta : VideoBingo {
    FruitFiesta() { Enter("RivozaRevez"); }
    void EarnReels() { practice.Script(R"({"result": {"reels": [[0, 1, 0, 1], [2, 2, 5, 2], [5, 5, 5, 5]]}})"); }
};

TEST_F(FruitFiesta, ShowsWhatItPaysWithTheReels)
{
    Random player(5);
    for (int round = 0; round < 12; ++round) {
        SCOPED_TRACE(round);
        EarnReels();
        Play(int(player.Below(4)), player.Chance(0.5));
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_GE(paid, 3 + 250);
        EXPECT_EQ(shown, paid);
    }
    EXPECT_TRUE(Agree());
    EXPECT_EQ(errors, 0);
}

TEST_F(FruitFiesta, EndsTheReelsWhateverHappensToTheLine)
{
    enum { Refused, RefusedTwice, Cut, Left };
    for (int mishap : {Refused, RefusedTwice, Cut, Left}) {
        SCOPED_TRACE(mishap);
        EarnReels();
        flying = false;
        paid = -1;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] {
            Press("Balls/Collect");
            return app.Shows("Fruit Reels");
        }, 120));
        for (int i = 0; i <= int(mishap == RefusedTwice); ++i) {
            if (mishap <= RefusedTwice) practice.Script(R"({"do": "refuse", "on": "bonusGame"})");
            Press("Fruit Reels/Turn");
            app.Step(1);
        }
        if (mishap == Cut) practice.Script(R"({"cut": true})");
        if (mishap == Left) Enter("RivozaRevez");
        paid = 0;
        ASSERT_TRUE(Await([&] {
            PlayOn();
            PopupManager::Instance().closeAll();
            return !app.Shows("Fruit Reels") && Machine()->Status().phase == Phase::Idle;
        }, 200));
        Play();
        EXPECT_EQ(shown, paid);
        EXPECT_TRUE(Agree());
    }
}

}
