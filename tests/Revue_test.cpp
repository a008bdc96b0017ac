#include "VideoBingo.h"
#include "bingo/themes/flamingo_revue/BonusBingo.h"

namespace {

struct FlamingoRevue : VideoBingo {
    FlamingoRevue() { Enter("BonusBingo"); }
    void Next(Table result) { practice.Script(WriteJson(Table{{"result", std::move(result)}})); }
    bool Lit(const std::string& sign) { return app.Shows(sign + "/Lit"); }
};

TEST_F(FlamingoRevue, PaysFiftyTimesAfterTheWholeWord)
{
    std::vector<int> letters{1, 2, 3, 4, 5};
    auto& machine = *static_cast<BonusBingo*>(Machine());
    for (int round = 0; round < 80 && !machine.IsGold(); ++round) {
        Next({{"letters", Value::ArrayOf(letters)}, {"lucky", 0}});
        Play(5);
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(shown, paid);
    }
    ASSERT_TRUE(machine.IsGold());
    for (int left = 5; left > 0; --left) {
        app.Step(3);
        EXPECT_EQ(Lit("Rounds/Round " + std::to_string(left)), true);
        EXPECT_EQ(Lit("Rounds/Round " + std::to_string(left + 1)), false);
        Play(left % 2);
        EXPECT_EQ(shown, paid);
    }
    EXPECT_FALSE(machine.IsGold());
}

TEST_F(FlamingoRevue, AsksWhichCardIsLucky)
{
    for (int round = 0; round < 6; ++round) {
        Next({{"lucky", 10}});
        Play(round);
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(shown, paid);
    }
    Machine()->SetAutoMode(true);
    ASSERT_TRUE(Machine()->CallSpin());
    EXPECT_FALSE(Machine()->AutoMode()) << "it stops for the choice";
    flying = false;
    double asked = app.clock.Game();
    EXPECT_TRUE(Await([&] { return flying; }, 60)) << "one is chosen for him";
    EXPECT_GE(app.clock.Game() - asked, 15);
}

TEST_F(FlamingoRevue, GoesOnWhateverHappensToTheChoice)
{
    enum { Refused, Cut, Left };
    for (int mishap : {Refused, Cut, Left}) {
        SCOPED_TRACE(mishap);
        Next({{"lucky", 10}});
        Play();
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(app.Shows("Lucky Sign"));
        if (mishap == Refused) practice.Script(R"({"do": "refuse", "on": "solicitajogada"})");
        if (mishap == Cut) practice.Script(R"({"cut": true})");
        if (mishap == Left) Enter("BonusBingo");
        else Press("Pick");
        app.Step(1);
        paid = 0;
        ASSERT_TRUE(Await([&] {
            PlayOn();
            PopupManager::Instance().closeAll();
            Press("Balls/Collect");
            return Machine()->Status().phase == Phase::Idle;
        }, 200));
        Play();
        EXPECT_EQ(shown, paid);
    }
}

}
