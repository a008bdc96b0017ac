#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "core/SocialEngine.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "engine/TestApp.h"
#include "practice/PracticeServer.h"
#include <chrono>
#include <gmock/gmock.h>
#include <thread>

// The video bingo machines as they are played: over the line to the practice server, with cards, balls and bar.
namespace {

struct VideoBingo : testing::Test, Tracked {
    VideoBingo()
    {
        RegisterFeatures(app.types);
        SocialImpl::TheServer().url = practice.Url();
        app.scene.Load("main");
        app.Step();
        SignIn();
        practice.Script(R"({"level": 60, "coins": 100000000, "chips": 100000})");
        SignIn();
        Events::Instance().AddListener(*this, &VideoBingo::OnCardWin);
        Events::Instance().AddListener(*this, &VideoBingo::OnRoundOver);
        Events::Instance().AddListener(*this, &VideoBingo::OnOffer);
        Events::Instance().AddListener(*this, &VideoBingo::OnDraw);
        Events::Instance().AddListener(*this, &VideoBingo::OnPeek);
        app.clock.SetTimeScale(8);
    }
    void SignIn()
    {
        Storage::Instance().Clean();
        auto& session = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
        session->Login(Table());
        ASSERT_TRUE(Await([] { return bool(Storage::Instance().m_UserDataDictionary); }));
    }
    // The server is as quick as in an evening, the test's clock quicker.
    bool Await(std::function<bool()> condition)
    {
        return app.StepUntil([&] {
            if (condition()) return true;
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            return false;
        }, 1000);
    }
    void Enter(const char* view)
    {
        SocialEngine::Instance().loadView(view);
        ASSERT_TRUE(Await([&] { return Machine() && app.Shows(view) && Number(0, 0) > 0; }));
        app.Step(1);                                               // the bar finds the bet
    }

    BingoMachine* Machine() const { return BingoMachine::GetInstance(); }
    const std::vector<Ref<BasicBingoCard>>& Cards() const { return Machine()->Cards()->CardList(); }
    int Number(int card, int cell) const { return Cards().empty() ? 0 : Cards()[std::size_t(card)]->GetNumbers()[std::size_t(cell)]->getNumber(); }

    // These balls first, then such that lie on the other cards.
    void Draw(const std::vector<int>& balls, int besides = 0)
    {
        List drawn(balls.begin(), balls.end());
        for (int card = 0; card < int(Cards().size()); ++card)
            for (int cell = 0; card != besides && cell < Machine()->Rules().CellCount() && int(drawn.size()) < Machine()->Rules().balls; ++cell) drawn.push_back(Number(card, cell));
        practice.Script(WriteJson(Table{{"result", Table{{"balls", drawn}}}}));
    }

    // One round to its end: buys so many of the balls that are offered, then collects.
    void Play(int buys = 0, bool stop = false)
    {
        won.clear();
        paid = -1;
        atRest = false;
        ASSERT_TRUE(Machine()->CallSpin());
        if (stop) {
            ASSERT_TRUE(Await([&] { return flying; }));
            Events::Instance().Raise(events::UIStopClicked(Table()));
            Events::Instance().Raise(events::GBStop(Table()));
        }
        while (paid < 0) {
            ASSERT_TRUE(Await([&] { return paid >= 0 || atRest; }));
            if (!std::exchange(atRest, false)) continue;
            if (buys-- <= 0) Machine()->OnUIEBCollect();
            else if (Machine()->IsMBRound()) Machine()->CallMegaBall();
            else Machine()->CallExtraBall();
        }
    }

    void OnCardWin(const events::GPCardWinEvent& e) { won.push_back((*e["paytable"].Unbox<PaytableRef>())->pattern.name); }
    void OnOffer(const events::GPPenddingEBEvent&) { atRest = true; }
    void OnDraw(const events::ServerSpinEvent&) { flying = true; }
    void OnPeek(const events::UIPeekMode&) { ++peeks; Events::Instance().Raise(events::UIPeekClicked(true, false), 0.5f); }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        flying = false;
        paid = e["totalWin"].Number();
        shown = Machine()->GetTotalPrize();
    }

    PracticeServer practice;
    TestApp app;
    std::vector<std::string> won;                                  // patterns, by their names
    double paid = -1, shown = -1;                                  // by the server, on the cards
    bool atRest = false, flying = false;
    int peeks = 0;
};

constexpr const char* Views[] = {"90T", "D90E"};

// Whatever the player does, the cards show what he gets.
TEST_F(VideoBingo, CardsShowWhatTheServerPays)
{
    Random player(5);
    for (const char* view : Views) {
        Enter(view);
        double sum = 0;
        for (int round = 1; round <= 150; ++round) {
            SCOPED_TRACE(std::string(view) + ", round " + std::to_string(round));
            Machine()->Cards()->setOpenCard(int(player.Between(1, 4)));
            Play(int(player.Below(5)), player.Chance(0.7));
            if (HasFatalFailure()) return;
            ASSERT_EQ(shown, paid);
            sum += paid;
        }
        EXPECT_GT(sum, 0);
    }
}

// Every pattern can be won, by the rule of its machine, and is told once.
TEST_F(VideoBingo, EveryPatternIsWonWhenItIsDrawn)
{
    for (const char* view : Views) {
        Enter(view);
        const bingo::Machine& rules = Machine()->Rules();
        for (const bingo::Pattern& pattern : rules.patterns) {
            SCOPED_TRACE(std::string(view) + " " + pattern.name);
            std::vector<int> balls;
            for (int cell = 0; cell < rules.CellCount(); ++cell)
                if (pattern.cells.front().cells >> cell & 1) balls.push_back(Number(0, cell));
            Draw(balls);
            Machine()->Cards()->setOpenCard(1);
            Play();
            if (HasFatalFailure()) return;
            EXPECT_EQ(std::ranges::count(won, pattern.name), 1);
            EXPECT_EQ(paid, pattern.prize * Machine()->CurrentBet());
            EXPECT_EQ(shown, paid);
        }
    }
}

}
