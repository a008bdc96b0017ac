#include "SignedIn.h"
#include "bingo/themes/lotto/LottoMachine.h"
#include "engine/Json.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include "ui/PopupManager.h"

// The digit lottery as it is played: over the line to the practice server, with cards, drum and bar.
namespace {

struct Lotto : SignedIn {
    Lotto()
    {
        Events::Instance().AddListener(*this, &Lotto::OnRoundOver);
        SocialEngine::Instance().loadView("Lotto");
        EXPECT_TRUE(Await([&] { return Machine() && app.Shows("Play Buttons/Play") && Machine()->CurrentBet() > 1; }));
        app.Step(1);
    }
    LottoMachine* Machine() const { return dynamic_cast<LottoMachine*>(OpenGame::Game()); }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        ++ended;
        paid = e.totalWin;
        shown = 0;
        for (const auto& card : Machine()->CardWins()) shown += card.amount;
        EXPECT_EQ(Machine()->GetTotalPrize(), shown);
    }
    bool Over()
    {
        for (const char* name : {"Veil", "popup_lotto_win/Collect"})
            if (Object* target = app.Shows(name) ? app.Find(name) : nullptr) {
                app.input.Down(1, target->ToWorld(target->LocalRect().Center()));
                app.input.Up(1);
            }
        return Machine()->Status().phase == Phase::Idle;
    }
    void Set(std::vector<int> digits) // on the first card
    {
        auto& grids = Machine()->m_Cards.front()->m_Grids;
        for (std::size_t i = 0; i < digits.size(); ++i) grids[i]->SetNumber(digits[i]);
    }

    int ended = 0;
    double paid = -1, shown = -1;
};

TEST_F(Lotto, ShowsWhatTheServerPays)
{
    Events::Instance().Raise(events::UIEnterGame(40));
    EXPECT_TRUE(Await([&] { return app.Shows("Level Tip"); })) << "higher levels have higher bets";
    double won = 0;
    for (int round = 0; round < 60; ++round) {
        if (round == 30) Machine()->SetAutoMode(true); // the bar goes on by itself
        if (round % 3 == 0)
            for (auto& card : Machine()->m_Cards) card->Shuffle();
        ended = 0;
        if (!Machine()->AutoMode()) ASSERT_TRUE(Machine()->CallSpin());
        if (round % 2) { // the player stops the draw after a few balls
            Await([&, frames = 12]() mutable { return frames-- <= 0; });
            Events::Instance().Raise(events::GBStop());
        }
        ASSERT_TRUE(Await([&] { return (Over() || Machine()->AutoMode()) && ended > 0; })) << round;
        ASSERT_EQ(shown, paid);
        won += paid;
    }
    EXPECT_GT(won, 0);
    Machine()->SetAutoMode(false);
    ASSERT_TRUE(Await([&] { return Over(); }));
    EXPECT_TRUE(Agree());
}

TEST_F(Lotto, HoldsItsBreathBeforeTheLastDigit)
{
    Set({1, 2, 3, 4, 5});
    practice.Script(R"({"result": {"balls": [1, 2, 3, 4, 5], "silver": 0}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return app.Shows("Thrill"); }));
    Machine()->m_Cards.front()->Shuffle(); // digits rest until the round is over
    Machine()->m_Cards.front()->m_Grids.front()->Up();
    EXPECT_EQ(Machine()->m_Cards.front()->GetNumbers(), (std::vector<int>{1, 2, 3, 4, 5}));
    ASSERT_TRUE(Await([&] { return Over() && ended > 0; }));
    EXPECT_EQ(shown, paid);
    EXPECT_GE(paid, 2.0 * 5000 * Machine()->CurrentBet());
    EXPECT_TRUE(Await([&] {
        Over();
        return !PopupManager::Instance().HasPopup("popup_lotto_win");
    })) << "the jackpot was shown and collected";
}

TEST_F(Lotto, GoesOnAfterWhatMakesNoSense)
{
    for (const char* trouble : {R"({"do": "refuse", "on": "solicitajogada"})", R"({"do": "refuse", "on": "executado"})",
             R"({"on": "solicitajogada", "with": {"bolas": [12, 3]}})",
             R"({"on": "solicitajogada", "with": {"bolas": [], "multi_prize_balls": [{"multi": 2, "ball_index": 99}]}})"}) {
        SCOPED_TRACE(trouble);
        practice.Script(trouble);
        Machine()->CallSpin();
        ASSERT_TRUE(Await([&] { return Over(); }));
        PopupManager::Instance().closeAll();
        app.Step(2);
        ended = 0;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return Over() && ended > 0; }));
        EXPECT_EQ(shown, paid);
        app.Step(3);
    }
    EXPECT_TRUE(Agree());
}

// An error while the player still looks at his win: the round is closed once, and the next one isn't touched.
TEST_F(Lotto, ClosesEachRoundOnce)
{
    struct Ear : Tracked {
        Ear() { Events::Instance().AddListener(*this, &Ear::OnError); }
        void OnError(const events::ServerInternalError&) { ++errors; }
        int errors = 0;
    } ear;
    Set({1, 2, 3, 4, 5});
    practice.Script(R"({"result": {"balls": [1, 2, 3, 4, 6]}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Closing; }));
    practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
    ASSERT_TRUE(Await([&] { return ended == 1 && Machine()->Status().phase == Phase::Idle; }));
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return ended == 2; }));
    app.Step(5);
    EXPECT_EQ(ear.errors, 1);
    EXPECT_EQ(ended, 2);
    EXPECT_TRUE(Agree());
}

}
