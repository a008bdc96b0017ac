#include "VideoBingo.h"

namespace {

enum Wedge { Nothing, DoublePrize, Tomatoes, Kitchen };

struct PizzaBella : VideoBingo {
    PizzaBella() { Enter("BingoRuzi"); }
    void Ring(int wedge) { practice.Script(WriteJson(Table{{"result", Table{{"bells", true}, {"wedge", wedge}}}})); }
    bool InKitchen() const { return app.Shows("Plates Page") || app.Shows("Pizza Page"); }
};

TEST_F(PizzaBella, ShowsWhatItPaysAfterEachWedge)
{
    Random player(5);
    for (int round = 0; round < 16; ++round) {
        SCOPED_TRACE(round);
        Ring(round % 4);
        Play(int(player.Below(4)), player.Chance(0.5));
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(shown, paid);
        EXPECT_TRUE(Agree());
    }
    EXPECT_EQ(errors, 0);
}

TEST_F(PizzaBella, EndsTheKitchenWhateverHappensToTheLine)
{
    enum { Refused, Cut, Left };
    for (int mishap : {Refused, Cut, Left}) {
        SCOPED_TRACE(mishap);
        Ring(Kitchen);
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return InKitchen(); }, 60));
        app.Step(1);
        if (mishap == Refused) practice.Script(R"({"do": "refuse", "on": "lemon_game_handler"})");
        if (mishap == Cut) practice.Script(R"({"cut": true})");
        for (int i = 0; i < 40 && mishap != Left; ++i) {
            PlayOn();
            app.Step(0.2f);
        }
        if (mishap == Left) {
            Enter("BingoRuzi");
            ASSERT_TRUE(Await([&] { return InKitchen(); }, 60)) << "it is owed";
            paid = 0; // by no round
        }
        ASSERT_TRUE(Await([&] {
            PlayOn();
            Press("Balls/Collect");
            return !InKitchen() && Machine()->Status().phase == Phase::Idle;
        }, 200));
        EXPECT_TRUE(Agree());
        Play();
        EXPECT_EQ(shown, paid);
    }
}

}
