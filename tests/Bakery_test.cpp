#include "VideoBingo.h"
#include "bingo/themes/sweet_bakery/LiciousBall.h"
#include "bingo/themes/sweet_bakery/LiciousCardManager.h"

namespace {

struct SweetBakery : VideoBingo {
    SweetBakery() { Enter("Licious"); }
};

// One ball completes the cake and the whole card: first the player tastes, then the card is celebrated, then its jackpot, and only then the
// round is over.
TEST_F(SweetBakery, CelebratesAFullCardAfterTheCakes)
{
    Object& party = *Cards()[0]->object().GetBelow<LiciousCardBingoEffect>()->m_Party;
    auto state = [&] { return party.Active() ? std::string(party.Get<Animator>()->State()) : std::string(); };
    practice.Script(R"({"result": {"wins": "bingo", "game": [5, 10]}})");
    paid = -1;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return app.Shows("Cakes"); }, 60));
    app.Step(2);
    EXPECT_EQ(std::ranges::count(won, "bingo"), 0);
    EXPECT_EQ(state(), "");
    ASSERT_TRUE(Await([&] {
        PressOwnGames();
        return state() == "Bingo";
    }, 60));
    EXPECT_FALSE(app.Shows("Cakes"));
    EXPECT_EQ(std::ranges::count(won, "bingo"), 1);
    ASSERT_TRUE(Await([&] { return state() == "Jackpot"; }, 60));
    EXPECT_LT(paid, 0);
    ASSERT_TRUE(Await([&] {
        Press("Balls/Collect");
        return paid >= 0;
    }, 120));
    EXPECT_EQ(state(), "");
    EXPECT_EQ(shown, paid);
    EXPECT_TRUE(Await([&] { return ServersCoins() >= paid; }, 30));
}

// A player who can't wait makes every part of its way shorter: the climb, the hop and the shelves.
TEST_F(SweetBakery, BallsHopOverTheWall)
{
    auto seconds = [&](bool hurries) {
        auto& ball = *app.templates.Create("bingo/themes/sweet_bakery/ball", &Machine()->object())->Get<LiciousBall>();
        ball.setNumber(7, false, false);
        ball.move({{0, 0}, {40, 200}, {90, 100}, {300, 90}}, 1, false);
        if (hurries) ball.SpeedUp();
        double from = app.clock.Game(), passed = 0;
        float highest = 0;
        for (; ball.object().WorldPosition() != Vec2(300, 90) && passed < 5; passed = app.clock.Game() - from) {
            app.Step(0.01f);
            highest = std::max(highest, ball.object().WorldPosition().y);
        }
        EXPECT_NEAR(highest, 200, 25) << "on the wall";
        ball.object().Destroy();
        return passed;
    };
    double slow = seconds(false), quick = seconds(true);
    EXPECT_NEAR(slow, 1.5, 0.15);
    EXPECT_NEAR(quick, slow / 2, 0.15);
}

}
