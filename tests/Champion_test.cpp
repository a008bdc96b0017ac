#include "VideoBingo.h"
#include "engine/Graphic.h"

namespace {

struct RingChampion : VideoBingo {
    RingChampion() { Enter("FilipinoBingo"); }
    void Invite(int hits) { practice.Script(WriteJson(Table{{"result", Table{{"champion", hits}}}})); }
    double Meter() const { return std::atof(Machine()->object().FindBelow("Percent")->Get<Text>()->GetText().c_str()); } // percent
};

// By hand and hurried, with balls bought after him; also one who hits nothing ends his show.
TEST_F(RingChampion, ShowsWhatItPaysWithTheChampion)
{
    for (auto [hits, prize, buys] : {std::tuple(0, 0, 0), {3, 80, 0}, {5, 500, 2}, {8, 10000, 1}}) {
        SCOPED_TRACE(hits);
        Invite(hits);
        Machine()->SetAutoMode(true);
        Play(buys, hits == 3);
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_FALSE(Machine()->AutoMode()) << "he wants to be looked at";
        EXPECT_GE(paid, prize * Machine()->CurrentBet());
        EXPECT_EQ(shown, paid);
        app.Step(3);
    }
    EXPECT_TRUE(Agree());
    EXPECT_EQ(errors, 0);
}

TEST_F(RingChampion, EndsTheShowWhateverHappensToTheLine)
{
    enum { Refused, Unheard, Cut, Left };
    for (int mishap : {Refused, Unheard, Cut, Left}) {
        SCOPED_TRACE(mishap);
        Invite(4);
        flying = false;
        paid = -1;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return app.Shows("Champion"); }, 120));
        app.Step(8);
        if (mishap == Refused) practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
        if (mishap == Unheard) practice.Script(R"({"do": "drop", "on": "mister_champion", "times": 2})");
        if (mishap == Cut) practice.Script(R"({"cut": true})");
        if (mishap == Left) Enter("FilipinoBingo");
        if (mishap == Left) paid = 0;
        ASSERT_TRUE(Await([&] {
            PopupManager::Instance().closeAll();
            if (Machine()->Status().phase == Phase::Offered) Machine()->OnUIEBCollect();
            return paid >= 0 && !app.Shows("Champion") && Machine()->Status().phase == Phase::Idle;
        }, 200));
        if (mishap != Left) {
            EXPECT_GE(paid, 200 * Machine()->CurrentBet());
            EXPECT_EQ(shown, paid);
        }
        Play();
        EXPECT_EQ(shown, paid);
        EXPECT_TRUE(Agree());
    }
}

TEST_F(RingChampion, FillsAMeterThatDrains)
{
    practice.Script(R"({"result": {"meter": 0.25}})");
    Play();
    app.Step(1);
    double full = Meter(), then = app.clock.Game();
    EXPECT_NEAR(full, 25, 1);
    app.Step(5);
    EXPECT_NEAR(Meter(), full - (app.clock.Game() - then) / 100, 0.05) << "a hundredth each second";
    Invite(0);
    Play();
    app.Step(1);
    EXPECT_EQ(Meter(), 0);
}

}
