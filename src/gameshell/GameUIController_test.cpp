#include "backend/LevelEvents.h"
#include "core/FreeGameManager.h"
#include "core/events/Balances.h"
#include "core/events/Rounds.h"
#include "gameserver/LineEvents.h"
#include "gameshell/BarCommands.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include "gameshell/TestBar.h"
#include "ui/PopupEvents.h"
#include "ui/PopupManager.h"
#include <gmock/gmock.h>

using namespace events;
using testing::ElementsAre;
using testing::IsEmpty;
using enum GameStatus::Ball;

TEST(GameUserBar, PlaysARoundWithAnExtraBall)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), "4") << "one coin on each of four cards";
    t.Tap("Bet Selector/More");
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), "8");
    EXPECT_EQ(machine.bet, 2);
    t.Tap("Play");
    t.Tap("Play");
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));
    t.Tell<ServerSpinEvent>();
    EXPECT_TRUE(t.app.Shows("Stop"));

    machine.possible = 60000;
    t.Offer(machine, Extra, 1500);
    t.app.Step(3.1f);
    EXPECT_EQ(t.app.TextOf("Chance/Amount"), "60,000");
    EXPECT_EQ(t.app.TextOf("Extra Ball/Price/Amount"), "1,500");
    t.Tap("Extra Ball");
    EXPECT_THAT(machine.Asked(), ElementsAre("extra ball"));
    t.Tell<ServerEBEvent>();
    t.Offer(machine, Extra, 0);
    EXPECT_EQ(t.app.TextOf("Extra Ball/Price/Free"), "Free!");
    t.Tap("Collect");
    EXPECT_THAT(machine.Asked(), ElementsAre("collect"));
    t.RoundOver(200);
    t.app.Step(1.1f);
    EXPECT_FALSE(t.app.Shows("Collect"));
    EXPECT_EQ(t.app.TextOf("Coins Line/Amount"), "200");
    t.Tap("Play");
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));

    t.Tell<ServerSpinEvent>();
    t.Offer(machine, None);
    t.Tap("Play On");
    EXPECT_THAT(machine.Asked(), ElementsAre("play on")) << "the last win is still celebrated";
    EXPECT_FALSE(t.app.Shows("Play On"));
    t.RoundOver(200);
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));
}

struct Peeks : Tracked {
    Peeks() { Events::Instance().AddListener(*this, &Peeks::Hear); }
    void Hear(const UIPeekClicked& event) { heard += event.m_ResetFirst ? "all " : event.m_LongPress ? "long " : "short "; }
    std::string heard;
};

TEST(GameUserBar, UncoversABallByHandOrByItself)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    Peeks peeks;
    t.Offer(machine, Extra);
    t.Tap("Extra Ball");
    t.Hold(machine, "peek");
    t.Tap("Play Buttons/Peek");
    t.app.Hold("Play Buttons/Peek", 0.8f);
    EXPECT_EQ(peeks.heard, "short long ");
    t.Tell<ServerEBEvent>();
    t.Tap("Buy All");
    t.Tap("Collect");
    EXPECT_THAT(machine.Asked(), ElementsAre("extra ball")) << "nothing is on offer under the cover";
    t.Offer(machine, Extra);
    t.Tap("Buy All");
    t.Hold(machine, "peek");
    EXPECT_EQ(peeks.heard, "short long all ");
    t.Tell<ServerEBEvent>();
    t.Offer(machine, None);
    EXPECT_FALSE(t.app.Shows("Play Buttons/Peek"));
}

TEST(GameUserBar, PaysTheFirstBallWithWhatWasSavedEarlier)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    t.Tell<ServerSpinEvent>([](auto& e) { e.savings = 5000; });
    t.Offer(machine, Extra, 1500);
    t.Tap("Use Savings");
    EXPECT_THAT(machine.Asked(), ElementsAre("savings"));
}

TEST(GameUserBar, BuysAllBallsUntilItIsEnough)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    t.Offer(machine, Extra);
    t.Tap("Buy All");
    EXPECT_TRUE(t.app.Shows("Stop Buying"));
    for (int ball = 0; ball < 2; ++ball) {
        t.Tell<ServerEBEvent>();
        t.Offer(machine, Extra);
    }
    EXPECT_THAT(machine.Asked(), ElementsAre("extra ball", "extra ball", "extra ball"));
    t.Tap("Stop Buying");
    t.Tell<ServerEBEvent>();
    t.Offer(machine, Extra);
    EXPECT_THAT(machine.Asked(), IsEmpty());
    EXPECT_EQ(t.bar->Look().state, eGameUIState::ExtraBall);

    t.Tap("Buy All");
    t.Hold(machine, "magic_ball");
    EXPECT_EQ(t.bar->Look().state, eGameUIState::Choice);
    t.Offer(machine, Extra);
    EXPECT_THAT(machine.Asked(), ElementsAre("extra ball", "extra ball")) << "it goes on when the number is chosen";
    t.Tell<ServerEBEvent>();
    t.Offer(machine, Mega);
    EXPECT_THAT(machine.Asked(), IsEmpty()) << "chips are only spent by a press";
    t.Tap("Mega Ball");
    EXPECT_THAT(machine.Asked(), ElementsAre("mega ball"));
}

TEST(GameUserBar, PlaysByItselfUntilSomethingEndsIt)
{
    struct Case {
        const char* what;
        std::function<void(TestBar&, TestMachine&)> end;
        eGameUIState left;
    };
    const Case cases[] = {
        {"the player", [](TestBar& t, TestMachine&) { t.Tap("Stop Auto"); }, eGameUIState::Stop},
        {"the player, while a ball comes",
            [](TestBar& t, TestMachine& machine) {
        t.Offer(machine, Extra);
        t.Tap("Stop Auto");
    }, eGameUIState::ExtraBallDimmed},
        {"too few coins",
            [](TestBar& t, TestMachine& machine) {
        machine.affords = false;
        t.RoundOver();
    }, eGameUIState::Play},
        {"too few coins for an extra ball",
            [](TestBar& t, TestMachine& machine) {
        machine.affords = false;
        t.Offer(machine, Extra);
    }, eGameUIState::ExtraBall},
        {"a mega ball", [](TestBar& t, TestMachine& machine) { t.Offer(machine, Mega); }, eGameUIState::MegaBall},
        {"a great line", [](TestBar& t, TestMachine&) { t.Tell<SuperLineWonEvent>(); }, eGameUIState::Stop},
        {"a puzzle piece", [](TestBar& t, TestMachine&) { t.RoundOver(0, [](auto& event) { event.puzzle_piece_ids = {1}; }); },
            eGameUIState::Play},
        {"the coin shop", [](TestBar& t, TestMachine&) { t.Tell(UIPopupOpenEvent("popup_buy_coins")); }, eGameUIState::StopDimmed},
        {"a magic ball", [](TestBar& t, TestMachine& machine) { t.Hold(machine, "magic_ball"); }, eGameUIState::Choice},
        {"a server that fails", [](TestBar& t, TestMachine&) { t.Tell<ServerInternalError>(); }, eGameUIState::Play},
    };
    TestBar t;
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        TestMachine machine;
        t.Bind(machine);
        t.Tap("Auto");
        t.Tell<ServerSpinEvent>();
        t.Offer(machine, Extra);
        t.Tell<ServerEBEvent>();
        t.Offer(machine, None);
        t.RoundOver();
        EXPECT_THAT(machine.Asked(), ElementsAre("spin", "extra ball", "spin"));
        t.Tell<ServerSpinEvent>();
        t.Tell(UIPopupOpenEvent("popup_settings"));
        EXPECT_TRUE(machine.autoMode);
        each.end(t, machine);
        EXPECT_FALSE(machine.autoMode);
        EXPECT_EQ(t.bar->Look().state, each.left);
        EXPECT_FALSE(t.app.Shows("Stop Auto"));
        PopupManager::Instance().closeAll();
        t.bar->object().Destroy();
        t.app.Step();
    }
}

constexpr const char* Level4 =
    R"({"status": "ok", "time": 1700000100, "level": "4", "bonuses": [{"level_up_bonus": 300}], "levelMultiplier": 1,
    "levelMultiplierPuzzle": 1, "chipsLevelMultiplier": 1, "xp": 410, "all_xps": 410, "this_level_xp": 400, "next_level_xp": 800, "default_bet": 5,
    "bet_steps": [1, 2, 5, 10], "user_max_bet": 10, "loyalty_level": 2, "loyalty_point": 14, "loyalty_this_level_begin": 0, "loyalty_next_level_begin": 50,
    "reward_items": [{"type": "coins", "data": "300"}]})";

TEST(GameUserBar, RisesALevelOnceTheBackendAgrees)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    auto playsAgain = [&] {
        t.Tap("Play");
        return !machine.Asked().empty();
    };
    Storage::Instance().Experience = 410;
    t.Tell<ServerUserUpdateEvent>();
    t.backend.Answer("update_user_bonus", R"({"status": "refused"})");
    EXPECT_TRUE(playsAgain());
    t.Tell<ServerSpinEvent>();
    t.RoundOver();
    EXPECT_FALSE(playsAgain());
    EXPECT_TRUE(t.app.StepUntil(playsAgain)) << "refused: the game goes on";

    t.backend.Answer("update_user_bonus", Level4);
    t.Tell<ServerSpinEvent>();
    t.RoundOver();
    ASSERT_TRUE(t.app.StepUntil([&] { return machine.bet == 5; })) << "claimed after the next round";
    EXPECT_EQ(t.app.TextOf("Star/Number"), "3");
    EXPECT_FALSE(playsAgain()) << "it is celebrated first";
    t.app.Step(2);
    EXPECT_EQ(t.app.TextOf("Star/Number"), "4");
    EXPECT_EQ(t.app.TextOf("MaxBet/Amount"), "40") << "on four cards";
    EXPECT_TRUE(playsAgain());
    EXPECT_TRUE(t.app.StepUntil([&] { return t.app.TextOf("Coins/Number") == "5,300"; }));

    t.backend.Answer("update_user_bonus", TestBackend::Silence);
    Storage::Instance().Experience = 810;
    t.Tell<ServerUserUpdateEvent>();
    t.Tell<ServerSpinEvent>();
    t.RoundOver();
    EXPECT_FALSE(playsAgain());
    EXPECT_TRUE(t.app.StepUntil(playsAgain, 15)) << "nobody waits for an answer for ever";
}

TEST(MiniBar, LeavesTheNewLevelToTheBarOfTheRoom)
{
    TestBar t("multibingo/mini/bar");
    TestMachine machine;
    t.Bind(machine);
    t.backend.Answer("update_user_bonus", Level4);
    Storage::Instance().Experience = 410;
    t.Tell<ServerUserUpdateEvent>();
    t.Tell<ServerSpinEvent>();
    t.RoundOver();
    EXPECT_TRUE(Stage::Instance().IsWanted());
    ASSERT_TRUE(t.app.StepUntil([] { return Storage::Instance().Level == 4; }));
    EXPECT_FALSE(Stage::Instance().IsWanted()) << "news would wait until the player leaves the small machine";
}

TEST(GameUserBar, HoldsTheBetThatALessonChose)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    t.Tell(TutorialChangeBetEvent(false));
    EXPECT_EQ(machine.bet, 2) << "the second highest";
    t.Tap("Bet Selector/More");
    EXPECT_EQ(machine.bet, 2);
    t.Tell(TutorialChangeBetEvent(true));
    t.Tap("Bet Selector/More");
    EXPECT_EQ(machine.bet, 5);
}

TEST(GameUserBar, StaysWhereItIsAtTheTopLevel)
{
    TestBar t;
    TestMachine machine;
    t.Bind(machine);
    const Storage& storage = Storage::Instance();
    storage.Experience = 900;
    WriteLoginData("score.this_level_xp", 400);
    t.Tell<ServerUserUpdateEvent>();
    t.RoundOver();
    t.app.Step(0.1f);
    EXPECT_FALSE(t.backend.HasCalled("update_user_bonus"));
}

// ---- All three bars

struct Bar {
    const char* name;
    FreeGameVO::EMachineType kind;
    int units;
};
struct Bars : testing::TestWithParam<Bar> {
    Bars() : t(GetParam().name, R"("free_spin": {"count": 2, "bet_pre": 0, "machine_type": 0, "game_id": "39"})")
    {
        machine.units = reels.units = GetParam().units;
    }
    IGame& Game() { return IsBingo() ? static_cast<IGame&>(machine) : reels; }
    bool IsBingo() const { return GetParam().kind == FreeGameVO::Bingo; }
    int Bet() { return Game().CurrentBet(); }
    std::vector<std::string> Asked() { return IsBingo() ? machine.Asked() : reels.Asked(); }
    TestBar t;
    TestMachine machine;
    TestReels reels;
};
const Bar All[] = {{"gameshell/GameUserBar", FreeGameVO::Bingo, 4}, {"gameshell/SlotsGameUserBar", FreeGameVO::Slot, 20},
    {"gameshell/PokerGameUserBar", FreeGameVO::Poker, 1}};
INSTANTIATE_TEST_SUITE_P(Each, Bars, testing::ValuesIn(All), [](const auto& bar) { return std::string(bar.param.name).substr(10); });

TEST_P(Bars, ChooseAmongTheBetSteps)
{
    t.Bind(Game());
    auto change = [&](const char* button) {
        t.Tap(std::string("Bet Selector/") + button);
        return Bet();
    };
    EXPECT_EQ(change("More"), 2);
    EXPECT_EQ(change("Max"), 5);
    EXPECT_EQ(change("More"), 5) << "the end is dimmed";
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), std::to_string(5 * GetParam().units));
    EXPECT_EQ(change("Less"), 2);
    EXPECT_EQ(change("Less"), 1);
    EXPECT_EQ(change("Less"), IsBingo() ? 1 : 5);
}

TEST_P(Bars, PlayFreeSpinsAtTheirBetAndGoBackToTheUsualOne)
{
    FreeGameManager::Instance().Init(Storage::Instance().m_UserDataDictionary);
    WriteLoginData("default_bet", 5);
    t.Bind(Game());
    EXPECT_EQ(Bet(), 1);
    EXPECT_EQ(t.app.TextOf("Free Spin/Count"), "X 2");
    Storage::Instance().Coins = 0;
    t.Tap("Free Spin");
    EXPECT_THAT(Asked(), ElementsAre("spin")) << "it costs nothing";
    t.RoundOver(0, [](auto& event) { event.freeSpin = 0; });
    EXPECT_EQ(Bet(), 5);

    auto& phase = (IsBingo() ? machine.status : reels.status).phase;
    phase = Phase::Playing;
    t.Tell<SetMachineMinBetEvent>(); // a beginner has played enough for more of them
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), std::to_string(5 * GetParam().units)) << "this round has cost so much";
    phase = Phase::Idle;
    t.app.Step();
    EXPECT_EQ(t.app.TextOf("Bet Field/Amount"), std::to_string(GetParam().units));
    FreeGameManager::Instance().SynFreeSpinCount(2, true);
    t.RoundOver(0, [](auto& event) { event.freeSpin = 1; });
    EXPECT_EQ(Bet(), 1);
    t.Tell(TutorialChangeBetEvent(false));
    EXPECT_EQ(Bet(), 1) << "whoever learns about bets keeps them";
    t.RoundOver(0, [](auto& event) { event.freeSpin = 0; });
    EXPECT_EQ(Bet(), 5);
    t.Tap("Bet Selector/Less");
    EXPECT_EQ(Bet(), 5) << "the lesson isn't over";
}

TEST_P(Bars, PlayWhatABetHasWonThereFirst)
{
    FreeGameManager::Instance().SynFreeSpinCount(0, false);
    t.Bind(Game());
    t.Tap("Bet Selector/More");
    (IsBingo() ? machine.status : reels.status).freeGamesLeft = 1;
    t.app.Step();
    t.Tell<SetMachineMinBetEvent>();
    t.Tell(TutorialChangeBetEvent(true));
    EXPECT_EQ(Bet(), 2);
    WriteLoginData("bet_steps", List{5, 10});
    t.Tell<SocialMachineBetStepsUpdate>();
    EXPECT_EQ(Bet(), 5) << "the lowest one, as that bet is gone";
}

TEST_P(Bars, SpendNoCoinsOnATapThatMeantAFreeSpin)
{
    FreeGameManager::Instance().Init(Storage::Instance().m_UserDataDictionary);
    t.Bind(Game());
    FreeGameManager::Instance().SynFreeSpinCount(1, true);
    t.Tell<SetMachineMinBetEvent>();
    t.Tap("Free Spin");
    (IsBingo() ? machine.status : reels.status).phase = Phase::Closing;
    t.app.Step();
    t.Tap(IsBingo() ? "Play On" : "Free Spin On"); // too soon: the count still has the one that he has played
    t.RoundOver(0, [](auto& event) { event.freeSpin = 0; });
    EXPECT_THAT(Asked(), ElementsAre("spin", "play on"));
}

TEST_P(Bars, KeepTheBetThatThePlayerChose)
{
    FreeGameManager::Instance().SynFreeSpinCount(0, false);
    t.Bind(Game());
    t.Tap("Bet Selector/More");
    WriteLoginData("default_bet", 5);
    t.Tell<SocialMachineBetStepsUpdate>();
    EXPECT_EQ(Bet(), 2) << "a new level proposes another";
    WriteLoginData("bet_steps", List{1, 5, 10});
    t.Tell<SocialMachineBetStepsUpdate>();
    EXPECT_EQ(Bet(), 1) << "his own isn't there any more";
    WriteLoginData("bet_steps", List{1, 2, 5, 10});
    t.bar->object().Destroy();
    t.app.Step();
    t.Bind(Game());
    EXPECT_EQ(Bet(), 2) << "he comes back to the game";
}

TEST_P(Bars, PlayEachRoundAtTheBetThatItBeganWith)
{
    FreeGameManager::Instance().SynFreeSpinCount(0, false);
    t.Bind(Game());
    t.Tap("Auto");
    WriteLoginData("default_bet", 5);
    t.Tell<SocialMachineBetStepsUpdate>(); // as after a level that was reached with an extra ball
    t.Tell<ServerSpinEvent>();
    EXPECT_EQ(Bet(), 1);
    t.RoundOver();
    EXPECT_EQ(Bet(), 5);
    EXPECT_THAT(Asked(), ElementsAre("spin", "spin"));
}

TEST_P(Bars, AskForTheNextRoundWhenTheLastOneIsOver)
{
    t.Bind(Game());
    GameStatus& status = IsBingo() ? machine.status : reels.status;
    t.Tap("Auto");
    t.Tell<ServerSpinEvent>();
    status.phase = Phase::Closing;
    t.app.Step();
    EXPECT_THAT(Asked(), ElementsAre("spin")) << "its show goes on";
    t.RoundOver();
    EXPECT_THAT(Asked(), ElementsAre("spin"));
    machine.affords = reels.affords = false;
    t.RoundOver();
    EXPECT_FALSE(Game().AutoMode());
}

TEST_P(Bars, MakeRoomForBonusGames)
{
    if (IsBingo()) return;
    t.Bind(Game());
    Events::Instance().Raise(UIBonusGame(true));
    EXPECT_FALSE(t.app.Shows("Play Buttons"));
    Events::Instance().Raise(UIBonusGame(false));
    t.Tap("Auto");
    Events::Instance().Raise(GameBarDimAllButton(true));
    t.Tap("Stop Auto");
    EXPECT_TRUE(Game().AutoMode());
    Events::Instance().Raise(GameBarDimAllButton(false));
    t.Tap("Stop Auto");
    EXPECT_FALSE(Game().AutoMode());
}
