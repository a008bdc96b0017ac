#include "SignedIn.h"
#include "core/events/Slots.h"
#include "core/events/UI.h"
#include "engine/Random.h"
#include "gameshell/OpenGame.h"
#include "slots/SlotMachine.h"
#include "ui/PopupManager.h"

// The slot machines as they are played: over the line to the practice server, with reels, lever and bar.
namespace {

struct Slots : SignedIn {
    Slots()
    {
        Events::Instance().AddListener(*this, &Slots::OnRoundOver);
        Events::Instance().AddListener(*this, &Slots::OnShowOver);
    }
    SlotMachine* Machine() const { return dynamic_cast<SlotMachine*>(OpenGame::Game()); }
    void Enter(const char* view)
    {
        SocialEngine::Instance().loadView(view);
        ASSERT_TRUE(Await([&] { return Machine() && app.Shows("Play Buttons/Play") && Machine()->CurrentBet() > 1; }));
        app.Step(1);
    }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        ++ended;
        paid = e["totalWin"].Number();
        shown = Machine()->GetTotalPrize();
    }
    void OnShowOver(const events::FinishRoundPerformanceEvent&) { ++shows; }
    void CloseWhatOpens()
    {
        PopupManager::Instance().closeAll();
        if (Object* veil = app.Find("Veil")) (void)veil, app.Tap("Veil");
    }

    int ended = 0, shows = 0;
    double paid = -1, shown = -1;
};

constexpr const char* Views[] = {"ClassicSlot"};

// By hand, with the reels stopped at any moment: what is shown is what is paid, and each round ends once.
TEST_F(Slots, ShowWhatTheServerPays)
{
    Random player(3);
    for (const char* view : Views) {
        Enter(view);
        double won = 0;
        for (int round = 1; round <= 120; ++round) {
            ended = 0;
            double before = Storage::Instance().Coins;
            ASSERT_TRUE(Machine()->CallSpin()) << view << ", round " << round;
            if (player.Chance(0.8)) {
                Await([&, frames = player.Below(30)]() mutable { return ended || (Machine()->Status().phase == Phase::Playing && frames-- <= 0); });
                Events::Instance().Raise(events::UIStopClicked(Table()));
            }
            ASSERT_TRUE(Await([&] { return ended > 0; })) << view << ", round " << round;
            ASSERT_EQ(shown, paid);
            ASSERT_EQ(ended, 1);
            ASSERT_EQ(Storage::Instance().Coins, before - Machine()->CurrentBet() * Machine()->Units() + paid);
            won += paid;
        }
        EXPECT_GT(won, 0);
    }
}

// A refusal, or an answer that makes no sense, ends nothing but its round.
TEST_F(Slots, GoOnAfterWhatMakesNoSense)
{
    for (const char* view : Views) {
        Enter(view);
        for (const char* trouble : {R"({"do": "refuse", "on": "solicitajogada"})", R"({"on": "solicitajogada", "with": {"icons": [99, -1, 3]}})", R"({"on": "solicitajogada", "with": {"icons": []}})"}) {
            practice.Script(trouble);
            ended = 0;
            Machine()->CallSpin();
            ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; })) << trouble;
            CloseWhatOpens();
            app.Step(2);
            ended = 0;
            ASSERT_TRUE(Machine()->CallSpin()) << trouble;
            ASSERT_TRUE(Await([&] { return ended > 0; })) << trouble;
            app.Step(5);
        }
    }
}

}
