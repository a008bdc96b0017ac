#include "VideoBingo.h"
#include "bingo/themes/disco_mania/BonusRound.h"

namespace {

struct DiscoMania : VideoBingo {
    DiscoMania() { Enter("Rudav30"); }
};

// It stops at what is paid, also where the server's wheel is short or doesn't have it.
TEST_F(DiscoMania, StopsItsWheelAtWhatIsPaid)
{
    auto& wheel = *Machine()->object().GetBelow<BonusRound>(Inactive::Include);
    int bet = Machine()->CurrentBet();
    EXPECT_FALSE(wheel.Take(Table{{"wheel", List()}, {"wheel_bonus", 100}})) << "nothing to show is no wheel";
    struct {
        List told;
        double bets, angle;
    } cases[] = {{{20, 40, 60, 80, 100}, 80, 90}, {{20, 40}, 1.5, 0}};
    for (const auto& each : cases) {
        EXPECT_EQ(wheel.Take(Table{{"wheel", each.told}, {"wheel_bonus", each.bets * bet}}), each.bets * bet);
        wheel.object().SetActive(true);
        wheel.Play();
        const auto shines = [](const auto& wedge) { return wedge->Part("Light").template Get<CanvasGroup>()->Alpha() > 0; };
        EXPECT_EQ(std::ranges::count_if(wheel.m_WheelItemGroup, shines), 1) << "not what was won before";
        wheel.Turn();
        wheel.Turn(); // twice is once
        ASSERT_TRUE(Await([&] { return wheel.m_End->ActiveSelf(); }, 30));
        EXPECT_NEAR(std::remainder(wheel.m_Wheel->object().Rotation() - each.angle, 360), 0, 0.1);
        app.Step(1.5f);
        EXPECT_EQ(wheel.m_End->GetBelow<Text>()->GetText().empty(), false);
        wheel.object().SetActive(false);
    }
}

TEST_F(DiscoMania, PaysTheWheelWithTheRound)
{
    for (bool stop : {false, true}) {
        practice.Script(R"({"result": {"wins": "wheel", "wedge": 11}})");
        Play(0, stop);
        EXPECT_EQ(shown, paid);
        EXPECT_GE(paid, 525 * Machine()->CurrentBet());
    }
    EXPECT_EQ(errors, 0);
}

TEST_F(DiscoMania, OwesTheWheelToAPlayerWhoGoesHome)
{
    practice.Script(R"({"result": {"wins": "wheel", "wedge": 11, "pick": -1}})");
    int bet = Machine()->CurrentBet();
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return app.Shows("Disco Wheel/Turn"); }, 60));
    SocialEngine::Instance().loadView("Lobby");
    Value claims;
    EXPECT_TRUE(Await([&] { return (claims = practice.Script(R"({"later": 0})")["player"]["claim_bonuses"]).Size() > 0; }, 60));
    EXPECT_GE(claims[claims.Size() - 1]["coins"].Number(), 525 * bet);
}

// Whatever the line does while it waits for him, the round ends with what it has won.
TEST_F(DiscoMania, TurnsItsWheelAfterAMishap)
{
    for (const char* mishap : {R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})", R"({"cut": true})"}) {
        SCOPED_TRACE(mishap);
        practice.Script(R"({"result": {"wins": "wheel", "wedge": 11, "pick": -1}})");
        Machine()->SetAutoMode(true);
        paid = -1;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return app.Shows("Disco Wheel/Turn"); }, 60));
        EXPECT_FALSE(Machine()->AutoMode()) << "he has to turn it";
        practice.Script(mishap);
        app.Step(2);
        ASSERT_TRUE(Await([&] {
            PlayOn();
            Press("Balls/Collect");
            return paid >= 0;
        }, 200));
        EXPECT_EQ(shown, paid);
        EXPECT_GE(paid, 525 * Machine()->CurrentBet());
    }
}

}
