#include "SignedIn.h"
#include "airplane/AirPlaneMachine.h"
#include "core/DownloadManager.h"
#include "core/Events.h"
#include "core/events/LowBalance.h"
#include "engine/Files.h"
#include "engine/Object.h"
#include "engine/Png.h"
#include "engine/Random.h"
#include "engine/TextField.h"
#include "gameserver/ServerLine.h"
#include "models/TutorialManager.h"
#include "practice/TestPlayer.h"
#include "rules/crash/CrashCurve.h"
#include "shop/ShopWindowEvents.h"
#include "ui/BasicPopup.h"
#include "ui/PopupManager.h"
#include <cstdlib>

// The crash game as it is played: two bars, over the line to the room that everybody shares.
namespace {

// Somebody else in the room, with both bets in each flight: one by a target, one by hand.
struct Neighbour {
    explicit Neighbour(PracticeServer& practice) : player(practice, "phone 2")
    {
        EXPECT_TRUE(player.SignIn());
        id = player.login["user"]["id"].Text();
        practice.Script(R"({"player": )" + id + R"(, "level": 60, "coins": 1000000})");
        EXPECT_TRUE(player.EnterRoom("MultiplayerZone", "Multi101"));
    }
    void Live()
    {
        player.Line().Update(std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count());
        while (auto event = player.Line().Next()) {
            if (event->kind == wire::Event::Kind::RoomVariablesUpdate) {
                const wire::Room& room = *event->room;
                if (std::ranges::count(event->changed, "countDown") && room["countDown"].Int() == 4)
                    for (int bar : {0, 1}) Call("bet", Table{{"bet", 10}, {"bet_index", bar}});
                const char* moment = isLate ? "gameState" : "bingoValue";
                if (std::ranges::count(event->changed, moment) && !byHand.empty() && (!isLate || room["gameState"].Text() == "idle"))
                    Call(
                        "cashOut", Table{{"bet", 10}, {"uuid", std::exchange(byHand, "")}, {"expected_bingo_value", isLate ? 1000 : 1.01}});
            } else if (event->kind == wire::Event::Kind::ExtensionResponse && event->data["user_id"].Text() == id) {
                if (event->text == "cashOut") won += event->data["bingo_prize"].Number();
                if (event->text != "bet") continue;
                staked += event->data["bet"].Number();
                if (event->data["bet_index"].Int() == 0 && !isLate)
                    Call("changeAutoCash", Table{{"bet", 10}, {"uuid", event->data["uuid"]}, {"expected_bingo_value", 1.8}});
                else byHand = event->data["uuid"].Text();
            }
        }
    }
    void Call(const char* command, Table keys) { player.Line().Call(command, std::move(keys), player.Line().LastRoom().get()); }

    TestPlayer player;
    std::string id, byHand;
    double staked = 0, won = 0;
    bool isLate = false; // asks for a fortune once the plane has gone
};

struct SkyHigh : SignedIn {
    explicit SkyHigh(bool elsewhere = false) : SignedIn({.strict = true, .speaksOtherwise = elsewhere}, TestApp::Headless())
    {
        app.clock.SetTimeScale(1); // flights are real time
        StoredValue<int>("AirplaneTutorial") = 1;
        Events::Instance().AddListener(*this, &SkyHigh::OnBet);
        Events::Instance().AddListener(*this, &SkyHigh::OnCashOut);
        Events::Instance().AddListener(*this, &SkyHigh::OnLowBalance);
        Enter();
    }
    void Enter()
    {
        SocialEngine::Instance().loadView("AirPlaneMachine");
        ASSERT_TRUE(Await([&] { return Machine() && Machine()->Phase() != FlightPhase::Gone && Bar(0).Stake() > 0; }));
    }
    AirPlaneMachine* Machine() const
    {
        Object* view = app.scene.Root().FindBelow("AirPlaneMachine");
        return view ? view->Get<AirPlaneMachine>() : nullptr;
    }
    FlightBar& Bar(int place) const { return *Machine()->m_Bars[std::size_t(place)]; }
    bool Is(FlightPhase phase)
    {
        return Await([&] { return Machine()->Phase() == phase; });
    }
    void Bet(int bar) // until the server takes it
    {
        for (int i = 0; i < 20 && !Bar(bar).Bet().HasBet(); ++i) {
            ASSERT_TRUE(Is(FlightPhase::Bets));
            Bar(bar).OnBet();
            Await([&] { return Bar(bar).Bet().HasBet() || Machine()->Phase() != FlightPhase::Bets; });
        }
    }
    bool IsMine(const std::string& user) const { return user == Storage::Instance().UserID.Get(); }
    void OnBet(const events::UpdateBetDataEvent& e)
    {
        if (!IsMine(e.UserID)) return;
        staked += e.Bet;
        ++bets;
    }
    void OnCashOut(const events::UpdateCashOutDataEvent& e)
    {
        if (!IsMine(e.UserID)) return;
        won += e.BingoPrize;
        ++outs;
    }
    void OnLowBalance(const events::UILowBalanceSpinEvent&) { ++offers; }
    double Purse(const std::string& user)
    {
        return practice.Script(R"({"later": 0, "player": )" + user + "}")["player"]["score"]["coins"].Number();
    }
    double Kept() { return Purse(Storage::Instance().UserID.Get()); }
    bool Await(std::function<bool()> condition, float seconds = 1000)
    {
        return SignedIn::Await([&] {
            beside();
            practice.LetPass(app.clock.Delta()); // the room's clock keeps step with the game's
            return condition();
        }, seconds);
    }

    std::function<void()> beside = [] {}; // who else is there, lives meanwhile
    double staked = 0, won = 0;
    int bets = 0, outs = 0, offers = 0;
};

// FLIGHTS=300 plays longer.
TEST_F(SkyHigh, PaysWhatItShows)
{
    Neighbour neighbour(practice);
    const double before = Kept(), hers = Purse(neighbour.id);
    const char* asked = std::getenv("FLIGHTS");
    const int flights = asked ? std::atoi(asked) : 15;
    beside = [&] { neighbour.Live(); };
    Random random(7);
    Bar(1).m_CashInputField->SetText("1.5");
    Bar(1).TakeTarget();
    for (int flight = 0; flight < flights; ++flight) {
        ASSERT_TRUE(Is(FlightPhase::Bets)) << flight;
        for (int bar : {0, 1}) Bar(bar).OnBet(); // the same stake on both
        ASSERT_TRUE(Is(FlightPhase::Flying)) << flight;
        const double patience = random.Unit() * 8;
        const double start = app.clock.Game();
        Await([&] { return Machine()->Phase() != FlightPhase::Flying || app.clock.Game() > start + patience; });
        Bar(0).OnCashOut();
    }
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Await([&] { return !Bar(0).Bet().HasBet() && !Bar(1).Bet().HasBet(); }));
    EXPECT_GT(bets, flights * 4 / 3) << "of both bars";
    EXPECT_GT(outs, flights / 5);
    EXPECT_NEAR(Kept(), before - staked + won, 0.01);
    EXPECT_TRUE(Await([&] { return std::abs(Storage::Instance().Coins - Kept()) < 0.01; }, 60));
    EXPECT_GT(neighbour.won, 0);
    EXPECT_TRUE(Await([&] { return Purse(neighbour.id) == hers - neighbour.staked + neighbour.won; }, 100));
}

TEST_F(SkyHigh, PaysNothingForAPlaneThatHasGone)
{
    Neighbour neighbour(practice);
    neighbour.isLate = true;
    beside = [&] { neighbour.Live(); };
    for (int flight = 0; flight < 4; ++flight) {
        ASSERT_TRUE(Is(FlightPhase::Bets));
        ASSERT_TRUE(Is(FlightPhase::Flying));
    }
    ASSERT_TRUE(Is(FlightPhase::Bets));
    EXPECT_GT(neighbour.staked, 0);
    EXPECT_EQ(neighbour.won, 0);
}

TEST_F(SkyHigh, KeepsTheBetsOfAPlayerWhoLeavesInTheAir)
{
    practice.Script(R"({"room": {"crash": 100}})");
    ASSERT_TRUE(Is(FlightPhase::Flying));
    while (Bar(1).Stake() < 100) Bar(1).More();
    Bar(1).m_CashInputField->SetText("50");
    Bar(1).TakeTarget();
    Bet(1);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    ASSERT_TRUE(Bar(1).Bet().HasBet());
    SocialEngine::Instance().loadView("Lobby");
    ASSERT_TRUE(Await([&] { return !Machine(); }));
    Enter();
    ASSERT_EQ(Machine()->Phase(), FlightPhase::Flying);
    EXPECT_TRUE(Await([&] { return Bar(1).Bet().HasBet(); }, 5)) << "in the bar that had it";
    EXPECT_EQ(Bar(1).Bet().m_Target, 50);
    Bar(1).OnCashOut();
    EXPECT_TRUE(Await([&] { return outs == 1; }, 10));
    EXPECT_GT(won, staked);
}

TEST_F(SkyHigh, CashesOutForAPlayerWhoIsThrownOut)
{
    practice.Script(R"({"room": {"crash": 20}})");
    ASSERT_TRUE(Is(FlightPhase::Flying));
    while (Bar(0).Stake() < 100) Bar(0).More();
    Bar(0).m_CashInputField->SetText("5");
    Bar(0).TakeTarget();
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    const double before = Kept(), stake = Bar(0).Stake();
    practice.Script(R"({"kick": true})");
    EXPECT_TRUE(Await([&] { return Kept() == before + 5 * stake; }, 600));
}

// Away while the plane flies, then from the bets until it is in the air.
TEST_F(SkyHigh, FliesOnWhileThePlayerIsAway)
{
    constexpr double away = 15;
    practice.Script(R"({"room": {"crash": 20}})");
    for (double most : {away + 2, away - 1}) {
        ASSERT_TRUE(Is(FlightPhase::Flying));
        ASSERT_TRUE(Is(FlightPhase::Bets));
        Bet(0);
        if (most > away) ASSERT_TRUE(Is(FlightPhase::Flying));
        app.Pause();
        for (double passed = 0; passed < away; passed += 0.1) practice.LetPass(0.1);
        app.Resume(away);
        app.Step(); // what he sees first
        ASSERT_TRUE(Await([&] { return Machine()->Phase() == FlightPhase::Flying && Bar(0).Bet().HasBet(); }, 1));
        const double shown = std::stod(Machine()->m_CashValueText->GetText()), before = won, stake = Bar(0).Bet().Stake();
        Bar(0).OnCashOut();
        ASSERT_TRUE(Await([&] { return won > before; }, 5));
        EXPECT_NEAR((won - before) / stake, shown, 0.03) << "the server has paid what was shown";
        EXPECT_GT(shown, crash::MultiplierAt(most - 6));
        EXPECT_LT(shown, crash::MultiplierAt(most));
    }
}

// Other servers rest between two flights, and leave the last count as it was.
struct SkyHighElsewhere : SkyHigh {
    SkyHighElsewhere() : SkyHigh(true) {}
};
TEST_F(SkyHighElsewhere, TakesBetsAfterARest)
{
    ASSERT_TRUE(Is(FlightPhase::Gone));
    Bar(1).OnLongBet();
    ASSERT_TRUE(Is(FlightPhase::Bets));
    Bar(0).OnBet();
    EXPECT_TRUE(Await([&] { return Bar(0).Bet().HasBet() && Bar(1).Bet().HasBet(); }, 5));
    EXPECT_GT(Machine()->m_LoadingValue->Fill(), 0.5f) << "the player sees how long he can still bet";
}

TEST_F(SkyHigh, GoesOnAfterARefusal)
{
    ASSERT_TRUE(Is(FlightPhase::Bets));
    practice.Script(R"({"do": "refuse", "on": "bet"})");
    Bar(0).OnBet();
    EXPECT_EQ(bets, 0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    ASSERT_TRUE(Is(FlightPhase::Bets));
    Bet(0);
    EXPECT_EQ(bets, 1);
}

TEST_F(SkyHigh, BetsByItselfUntilThePurseIsEmpty)
{
    practice.Script(R"({"coins": 25, "room": {"crash": 1}})");
    ASSERT_TRUE(Await([&] { return Storage::Instance().Coins == 25; }, 30));
    while (Bar(0).Stake() < 10) Bar(0).More();
    while (Bar(0).Stake() > 10) Bar(0).Less();
    Bar(0).OnLongBet();
    ASSERT_TRUE(Await([&] { return bets == 2; }));
    EXPECT_TRUE(Await([&] { return !Bar(0).Bet().m_Auto; })) << "five coins are left";
}

TEST_F(SkyHigh, StopsOneBarQuietlyWhileTheOtherOneBets)
{
    practice.Script(R"({"coins": 35, "room": {"crash": 3}})");
    ASSERT_TRUE(Await([] { return Storage::Instance().Coins == 35; }, 30));
    ASSERT_TRUE(Is(FlightPhase::Bets));
    for (int bar : {0, 1}) {
        while (Bar(bar).Stake() < 10) Bar(bar).More();
        while (Bar(bar).Stake() > 10) Bar(bar).Less();
        Bar(bar).OnLongBet();
    }
    ASSERT_TRUE(Await([&] { return bets == 3; }));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    EXPECT_NE(Bar(0).Bet().m_Auto, Bar(1).Bet().m_Auto);
    EXPECT_EQ(offers, 0) << "they would hide the cash-out button";
    ASSERT_TRUE(Is(FlightPhase::Bets));
    EXPECT_TRUE(Await([&] { return offers == 1; }, 5)) << "now nothing is in the air";
}

TEST_F(SkyHigh, BetsByItselfOnlyWhereThePlayerCanCashOut)
{
    practice.Script(R"({"room": {"crash": 2}})");
    ASSERT_TRUE(Is(FlightPhase::Bets));
    Bar(0).OnLongBet();
    ASSERT_TRUE(Await([&] { return bets == 1; }));
    Ref<BasicPopup> news = PopupManager::Instance().Open({.popup = "popup_airplane_help", .act = Act::News});
    for (int flight = 0; flight < 3; ++flight) {
        ASSERT_TRUE(Is(FlightPhase::Flying));
        ASSERT_TRUE(Is(FlightPhase::Bets));
    }
    EXPECT_EQ(bets, 1) << "the news hide the button";
    ASSERT_TRUE(Is(FlightPhase::Flying));
    news->ClosePopup();
    app.Step(0.2f);
    Ref<BasicPopup> more = PopupManager::Instance().Open({.popup = "popup_airplane_help", .act = Act::News});
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    EXPECT_EQ(bets, 1) << "more news hide it";
    more->ClosePopup();
    EXPECT_TRUE(Await([&] { return bets == 2; }));
}

// The message that a bet came too late would hide the button, too.
TEST_F(SkyHigh, BetsByItselfOnlyOnceThePlayerKnowsThatHeWasLate)
{
    ASSERT_TRUE(Is(FlightPhase::Bets));
    practice.Script(R"({"on": "bet", "do": "lose"})");
    Bar(0).OnLongBet();
    events::SendBetErrorMessage late;
    late.error = "isIdleTime";
    Events::Instance().Raise(late);
    for (int flight = 0; flight < 2; ++flight) {
        ASSERT_TRUE(Is(FlightPhase::Flying));
        ASSERT_TRUE(Is(FlightPhase::Bets));
    }
    EXPECT_EQ(bets, 0);
    ASSERT_TRUE(PopupManager::Instance().HasPopup());
    PopupManager::Instance().closeAll();
    EXPECT_TRUE(Await([&] { return bets == 1; }));
}

// He has left this flight, or came too late for it, and waits for the next one.
TEST_F(SkyHigh, KeepsNewsFromWhoeverBetsOnTheNextFlight)
{
    practice.Script(R"({"room": {"crash": 3}})");
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    Bar(0).OnBet();
    ASSERT_TRUE(Await([&] { return bets == 1; }));
    PopupManager::Instance().Open({.popup = "popup_airplane_help", .act = Act::News});
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    EXPECT_FALSE(PopupManager::Instance().HasPopup());
    Bar(0).OnCashOut();
    EXPECT_TRUE(Await([] { return PopupManager::Instance().HasPopup(); }, 5));
}

TEST_F(SkyHigh, ShowsNoOffersWhileABetIsInTheAir)
{
    practice.Script(R"({"room": {"crash": 5}})");
    TutorialManager::Instance().Init(Table()); // it holds offers back
    auto banner = SocialImpl::Instance().FirstContent(ExternalContentVO::TypeEnum::popup);
    banner->Triggers.Read(Table{{"exit_bank", 1}});
    app.files.player.Write(DownloadManager::FileName(banner->FileName()), WritePng(Bitmap(400, 300, 4), false));
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    Events::Instance().Raise(events::UIShopClose());
    app.Step(0.2f);
    EXPECT_FALSE(PopupManager::Instance().HasPopup()) << "it would hide the cash-out button";
    Bar(0).OnCashOut();
    EXPECT_TRUE(Await([] { return PopupManager::Instance().HasPopup(); }, 5));
}

// On a phone with few frames, the plane may be at the target a moment before the server's. He mustn't lose his line for want of an answer.
TEST_F(SkyHigh, AnswersWhoeverIsAheadOfIt)
{
    practice.Script(R"({"room": {"crash": 5}})");
    Bar(0).m_CashInputField->SetText("1.2");
    Bar(0).TakeTarget();
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    ASSERT_TRUE(SignedIn::Await([&] { return Bar(0).Bet().CashedOut(); }, 5)) << "the room's clock stands still meanwhile";
    EXPECT_EQ(outs, 0);
    EXPECT_TRUE(SignedIn::Await([&] { return !Machine()->Server().CallInProgress(); }, 3));
    EXPECT_TRUE(Await([&] { return outs == 1; }, 10)) << "at the target";
}

// The server's plane flies on meanwhile. He mustn't see it where it has long gone, as he would cash out too late.
TEST_F(SkyHigh, FliesOnWhileThePhoneHangs)
{
    practice.Script(R"({"room": {"crash": 5}})");
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    constexpr double Hangs = 3;
    app.Hang(Hangs);
    practice.LetPass(Hangs);
    const double start = app.clock.Game();
    ASSERT_TRUE(Is(FlightPhase::Gone));
    EXPECT_NEAR(app.clock.Game() - start + Hangs, crash::SecondsTo(5), 0.5);
}

TEST_F(SkyHigh, TakesOffWhileThePhoneHangs)
{
    constexpr double Hangs = 3;
    practice.Script(R"({"room": {"crash": 5}})");
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Rests));
    app.Hang(Hangs);
    practice.LetPass(Hangs);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    EXPECT_NEAR(std::stod(Machine()->m_CashValueText->GetText()), crash::MultiplierAt(Hangs - 1), 0.03);
}

TEST_F(SkyHigh, TakesOffWhileTheLineStalls)
{
    practice.Script(R"({"room": {"crash": 5}})");
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Rests));
    auto& line = *Machine()->object().Get<ServerLine>();
    line.SetEnabled(false);
    constexpr float Stalls = 3;
    Await([] { return false; }, Stalls);
    line.SetEnabled(true);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    EXPECT_NEAR(std::stod(Machine()->m_CashValueText->GetText()), crash::MultiplierAt(Stalls - 1), 0.03);
}

// He has bet before the last plane had gone, and the server hears of it when the next one is in the air.
TEST_F(SkyHigh, KeepsABetThatWasLateOnItsWayForTheNextFlight)
{
    practice.Script(R"({"room": {"crash": 1.5}})");
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    practice.Script(R"({"on": "bet", "do": "lose"})");
    Bar(0).OnBet();
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    Machine()->Server().CallBet(int(Bar(0).Stake()), 0);
    ASSERT_TRUE(Await([&] { return bets == 1; }, 1));
    EXPECT_FALSE(Bar(0).Bet().HasBet()) << "its button would be dead";
    ASSERT_TRUE(Is(FlightPhase::Bets));
    ASSERT_TRUE(Is(FlightPhase::Flying));
    Bar(0).OnCashOut();
    EXPECT_TRUE(Await([&] { return outs == 1; }, 5));
}

// The answer is still on its way. A bet on the next flight mustn't lie below his finger, also when the target was a moment faster than he.
TEST_F(SkyHigh, BetsNothingWithASecondTapOnCashOut)
{
    practice.Script(R"({"room": {"crash": 5}})");
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    const Object& button = Bar(0).m_CashOutButton->object();
    const Vec2 place = button.ToWorld(button.LocalRect().Center());
    auto& line = *Machine()->object().Get<ServerLine>();
    line.SetEnabled(false);
    for (int tap = 0; tap < 2; ++tap) {
        app.input.Down(1, place);
        app.input.Up(1);
        app.Step(0.15f);
    }
    EXPECT_EQ(Bar(0).Bet().Asked(), 0);
    line.SetEnabled(true);
    EXPECT_TRUE(Await([&] { return Bar(0).m_Result->Active(); }, 5));
}

TEST_F(SkyHigh, TellsWhoeverCashedOutTooLate)
{
    practice.Script(R"({"room": {"crash": 1.5}})");
    Bet(0);
    ASSERT_TRUE(Is(FlightPhase::Flying));
    const FlightBet::Placed bet = Bar(0).Bet().Running().front();
    practice.Script(R"({"on": "cashOut", "do": "lose"})");
    Bar(0).OnCashOut();
    ASSERT_TRUE(Is(FlightPhase::Bets));
    EXPECT_FALSE(Bar(0).m_ErrorBox->Active());
    Machine()->Server().CallCashOut(bet.stake, bet.uuid, 1.1); // now it arrives
    EXPECT_TRUE(Await([&] { return Bar(0).m_ErrorBox->Active(); }, 5));
}

// The take-off was heard so late that the server's plane has gone.
TEST_F(SkyHigh, ShowsNoPlaneThatHasGone)
{
    practice.Script(R"({"room": {"crash": 20}})");
    ASSERT_TRUE(Is(FlightPhase::Flying));
    Events::Instance().Raise(events::MultiplayerRoundOver());
    app.Step(0.1f);
    EXPECT_EQ(Machine()->Phase(), FlightPhase::Gone);
}

// He has bet on the next flight, and comes back when it is in the air.
TEST_F(SkyHighElsewhere, FliesOnWhileThePlayerIsAway)
{
    practice.Script(R"({"room": {"crash": 2}})");
    for (FlightPhase phase : {FlightPhase::Flying, FlightPhase::Gone, FlightPhase::Flying}) ASSERT_TRUE(Is(phase));
    while (Bar(0).Stake() < 100) Bar(0).More();
    Bar(0).OnBet();
    ASSERT_TRUE(Await([&] { return bets == 1; }));
    const double away = crash::SecondsTo(2) + 2 + 5 + 4; // a flight, the rest, the time for bets, and a part of the next flight
    app.Pause();
    for (double passed = 0; passed < away; passed += 0.1) practice.LetPass(0.1);
    app.Resume(away);
    ASSERT_TRUE(Await([&] { return Machine()->Phase() == FlightPhase::Flying && Bar(0).Bet().HasBet(); }, 1));
    const double shown = std::stod(Machine()->m_CashValueText->GetText());
    Bar(0).OnCashOut();
    ASSERT_TRUE(Await([&] { return outs == 1; }, 5));
    EXPECT_NEAR(won / Bar(0).Bet().Stake(), shown, 0.03) << "the server has paid what was shown";
}

}
