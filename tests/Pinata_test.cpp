#include "VideoBingo.h"
#include "bingo/themes/pinata_party/ZazizaDevidPowerSlider.h"

namespace {

struct PinataParty : VideoBingo {
    PinataParty() { Enter("ZazizaDevid"); }
    // The first card wins the band, the hats and the donkey: they come one after another.
    void DrawGames()
    {
        List balls;
        bingo::Cells cells = 0;
        for (const bingo::Pattern& pattern : Machine()->Board().Rules().patterns)
            if (pattern.name == "music" || pattern.name == "hat" || pattern.name == "pinata") cells |= pattern.cells[0].cells;
        for (int cell = 0; cell < 15; ++cell)
            if (cells >> cell & 1) balls.push_back(Number(0, cell));
        practice.Script(WriteJson(Table{{"result", Table{{"balls", balls}, {"sweets", 45}}}}));
    }
};

TEST_F(PinataParty, PlaysAllGamesOfARound)
{
    for (bool stop : {false, true}) {
        SCOPED_TRACE(stop);
        PopupManager::Instance().closeAll();
        DrawGames();
        Play(0, stop);
        ASSERT_FALSE(HasFatalFailure());
        EXPECT_EQ(shown, paid);
        EXPECT_GE(Machine()->Board().Cards()->Round().Bonus(), (45 + 2 + 5) * Machine()->CurrentBet());
        EXPECT_TRUE(Agree());
    }
    EXPECT_EQ(errors, 0);
}

// A hit that is refused can be tried again, and a line that breaks comes back. After a second refusal the round ends, and what is left in
// the donkey waits for him, as it does when he leaves.
TEST_F(PinataParty, EndsWhateverHappensToTheLine)
{
    enum { Refused, RefusedTwice, Cut, Left };
    for (int mishap : {Refused, RefusedTwice, Cut, Left}) {
        SCOPED_TRACE(mishap);
        practice.Script(R"({"result": {"wins": "pinata", "sweets": 45}})");
        Machine()->Board().Cards()->setOpenCard(1);
        paid = -1;
        errors = 0;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] {
            Press("Game Call");
            return app.Shows("Pinata Game/Hint");
        }, 60));
        app.Step(2);
        for (int i = 0; i < (mishap == RefusedTwice ? 2 : mishap == Refused); ++i) {
            practice.Script(R"({"do": "refuse", "on": "bonus_spin"})");
            Press("Pinata Game/Hit");
            ASSERT_TRUE(Await([&] { return errors > i; }));
            PopupManager::Instance().closeAll();
            app.Step(0.5f);
        }
        EXPECT_EQ(app.Shows("Pinata Game"), mishap != RefusedTwice);
        if (mishap == Cut) practice.Script(R"({"cut": true})");
        if (mishap == Left) {
            int bet = Machine()->CurrentBet();
            SocialEngine::Instance().loadView("Lobby");
            Value claims;
            EXPECT_TRUE(Await([&] { return (claims = practice.Script(R"({"later": 0})")["player"]["claim_bonuses"]).Size() > 0; }, 60));
            EXPECT_GE(claims[claims.Size() - 1]["coins"].Number(), 45 * bet);
            continue;
        }
        ASSERT_TRUE(Await([&] {
            PressOwnGames();
            Press("Balls/Collect");
            return paid >= 0;
        }, 120));
        EXPECT_EQ(shown, paid);
        EXPECT_EQ(paid >= 45 * Machine()->CurrentBet(), mishap != RefusedTwice);
        EXPECT_TRUE(Agree());
        PopupManager::Instance().closeAll();
        ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; }, 30));
    }
}

// Full, it hits as hard as it can; the last third of the bar is as good.
TEST(PowerBar, SaysHowHardAHitIs)
{
    for (auto [value, power] : {std::pair{0, 1}, {3, 1}, {4, 2}, {7, 2}, {8, 3}, {11, 3}, {12, 3}})
        EXPECT_EQ(ZazizaDevidPowerSlider::PowerOf(value), power) << value;
}

}
