#include "core/FreeGameManager.h"
#include "core/events/Balances.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/BetStepProgressBar.h"
#include "gameshell/GameMessageBar.h"
#include "gameshell/Jackpot.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/TestBar.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"
#include <gmock/gmock.h>

using namespace events;
using testing::ElementsAre;

namespace {

struct Displays : testing::Test {
    Displays() { t.Bind(machine); }
    std::vector<std::string> News()
    {
        std::vector<std::string> texts;
        for (Text* text : t.bar->object().GetBelow<GameMessageBar>()->object().GetAllBelow<Text>()) texts.push_back(text->PlainText());
        return texts;
    }
    std::string Win() { return t.app.TextOf("Coins Line/Amount"); }
    float NewsHeight() { return t.bar->object().GetBelow<GameMessageBar>()->object().WorldPosition().y; }

    TestBar t{"gameshell/GameUserBar", R"("puzzles": [])"};
    TestMachine machine;
};

TEST_F(Displays, TellNewsOfWhatGoesOn)
{
    t.Tell<ServerSpinEvent>();
    EXPECT_THAT(News(), ElementsAre("Good luck!"));
    t.Offer(machine, GameStatus::Ball::Extra, 1500);
    EXPECT_THAT(News(), ElementsAre("EXTRA: 1,500 coins"));
    t.app.Step(6);
    EXPECT_THAT(News(), testing::Contains("One more ball can change everything!"));
    t.Offer(machine, GameStatus::Ball::Mega, 0);
    EXPECT_THAT(News(), ElementsAre("MEGA: Free!"));
    t.Offer(machine, GameStatus::Ball::None);
    EXPECT_THAT(News(), ElementsAre());

    machine.wins = {{1, 500}, {3, 1200}};
    t.Tell<ServerJackpotWinEvent>([](auto& e) { e.jackpotWinAmount = 9000; });
    t.RoundOver(1700);
    EXPECT_THAT(News(), ElementsAre("JACKPOT! 9,000 coins are yours!"));
    t.app.Step(20);
    t.app.Tap("popup_jackpot/Collect");
    machine.wins.clear();
    machine.status.jackpot = 0;
    t.RoundOver(0);
    EXPECT_THAT(News(), ElementsAre());

    t.Tap("Auto");
    for (int i = 0; i < 3; ++i) {
        t.Tell<ServerSpinEvent>();
        EXPECT_THAT(News(), ElementsAre("The game plays for you. Sit back and watch!"));
    }
    t.Tap("Stop Auto");
    t.app.Step(5);
    EXPECT_THAT(News(), ElementsAre()) << "what was stopped in the frame in which it began doesn't go on";
}

TEST_F(Displays, MakeRoomForAWinBelowTheNews)
{
    machine.bet = 1000;
    t.Tell<ServerSpinEvent>();
    t.app.Step(0.1f);
    const float alone = NewsHeight();
    machine.prize = 1000;
    t.Tell<GPCardWinEvent>([](auto& e) { e.paytable_prize = 1; });
    t.app.Step(0.5f);
    EXPECT_GT(NewsHeight(), alone + 20);
    t.Tell<ServerSpinEvent>();
    t.app.Step(0.1f);
    EXPECT_EQ(NewsHeight(), alone);
}

TEST_F(Displays, CountTheWinAsLongAsItIsGreat)
{
    machine.bet = 1000;
    struct Case {
        int multiplier;
        float seconds;
    };
    for (auto [multiplier, seconds] : {Case{1, 1}, {9, 2}, {10, 3}, {50, 4}}) {
        t.Tell<ServerSpinEvent>();
        EXPECT_EQ(Win(), "");
        machine.prize = 1000;
        t.Tell<GPCardWinEvent>([&](auto& e) { e.paytable_prize = multiplier; });
        t.app.Step(seconds - 0.1f);
        EXPECT_NE(Win(), "1,000") << multiplier;
        t.app.Step(0.2f);
        EXPECT_EQ(Win(), "1,000") << multiplier;
    }
    t.Tell<GPCardWinEvent>([&](auto& e) { e.paytable_prize = 60; });
    machine.prize = 3000;
    t.Tell<GPCardWinEvent>([&](auto& e) { e.paytable_prize = 60; });
    t.app.Step(2);
    EXPECT_EQ(Win(), "2,000") << "from where the first one ends";
    t.Tell<ServerSpinEvent>();
    t.app.Step(3);
    EXPECT_EQ(Win(), "");
}

TEST_F(Displays, CountAGreatWinWithItsCelebrationUnlessABallIsOfferedBefore)
{
    for (bool offered : {false, true}) {
        t.Tell<ServerSpinEvent>();
        machine.prize = 100;
        t.Tell<GPCardWinEvent>([&](auto& e) { e.paytable_prize = 25; });
        t.app.Step(4);
        EXPECT_EQ(Win(), "");
        if (offered) t.Tell<GPExtraBallExpected>();
        else Events::Instance().Raise(WinCounted(100, 1));
        t.app.Step(0.5f);
        EXPECT_THAT(Win(), testing::AnyOf("49", "50", "51"));
        t.app.Step(0.6f);
        EXPECT_EQ(Win(), "100");
    }
}

TEST_F(Displays, OpenTheJackpotFromItsBetOn)
{
    auto amount = [&] { return t.app.TextOf("Jackpot/Amount"); };
    t.Tell<ServerLoginEvent>([](auto& e) { e.jackpot = 9000, e.jackpot_min_bet = 2; });
    t.Tell<ServerJackpotUpdateEvent>([](auto& e) { e.jackpot = 10000; });
    EXPECT_EQ(amount(), "10,000");
    t.Tap("Bet Selector/More");
    EXPECT_FALSE(t.app.Shows("Jackpot/Lock"));
    t.Tap("Bet Selector/Less");
    EXPECT_TRUE(t.app.Shows("Jackpot/Lock"));
    t.Tell<ServerJackpotUpdateEvent>([](auto& e) { e.jackpot = 12000; });
    t.app.Step(1);
    EXPECT_EQ(amount(), "11,000");
    t.Tell<ServerJackpotUpdateEvent>([](auto& e) { e.jackpot = 500, e.switchBet = true; });
    EXPECT_EQ(amount(), "500") << "another bet's";

    t.Tell<ServerJackpotWinEvent>([](auto& e) { e.jackpotWinAmount = 500, e.jackpot = 100; });
    t.RoundOver(500);
    t.app.Step(0.6f);
    t.Tap("popup_jackpot/Collect");
    EXPECT_EQ(t.app.TextOf("popup_jackpot/Plate/Amount"), "500") << "the first tap shows the whole sum";
    t.Tap("popup_jackpot/Collect");
    t.RoundOver(10);
    EXPECT_FALSE(PopupManager::Instance().HasPopup());

    t.Tap("Auto");
    t.Tell<ServerSpinEvent>();
    machine.Asked();
    t.Tell<ServerJackpotWinEvent>([](auto& e) { e.jackpotWinAmount = 500, e.jackpot = 100; });
    t.RoundOver(500);
    t.app.Step(6);
    EXPECT_THAT(machine.Asked(), ElementsAre()) << "nobody plays on behind it";
    t.Tap("popup_jackpot/Collect");
    EXPECT_THAT(machine.Asked(), ElementsAre("spin"));

    machine.prize = 501;
    t.Tell<ServerJackpotWinEvent>([](auto& e) { e.jackpotWinAmount = 500, e.jackpot = 100; });
    t.RoundOver(501);
    t.app.Step(2);
    EXPECT_EQ(t.app.TextOf("small_jackpot/Sign/Amount"), "500");
    EXPECT_FALSE(PopupManager::Instance().HasPopup()) << "the round has won more";

    auto& popups = PopupManager::Instance();
    Ref<BasicPopup> news = popups.Open({.popup = "popup_text", .act = Act::News});
    t.app.Step(1);
    EXPECT_FALSE(news->object().Active()) << "it would hide the sign";
    t.app.Step(2);
    EXPECT_TRUE(news->object().Active());
    popups.Open<PopupJackpotEffect>({.popup = "popup_jackpot", .act = Act::Prize})->SetWin(500);
    EXPECT_EQ(UncollectedCoins(), 500);
    popups.object().Destroy();
    t.app.Step(0.1f);
    EXPECT_EQ(UncollectedCoins(), 0) << "it has gone before its turn came";
}

TEST_F(Displays, WriteHowFarTheLevelIs)
{
    auto shown = [&](double xp) {
        Storage::Instance().Experience = xp;
        t.Tell<ServerUserUpdateEvent>();
        t.app.Step(1.1f);
        return t.app.TextOf("Level/Percent");
    };
    EXPECT_EQ(shown(291.34), "45.6%");
    EXPECT_EQ(shown(399.99), "99.9%");
    EXPECT_EQ(shown(400), "100%");
    EXPECT_EQ(shown(250), "25.0%");
    t.Tap("Level/Track");
    EXPECT_EQ(t.app.TextOf("Level/Percent"), "150");
}

TEST_F(Displays, CelebrateHappyHoursOnlyWhileTheyPay)
{
    double now = Storage::Instance().ServerDateTime();
    auto happy = [&](double start, double end, int game) {
        t.Tell<ServerLoginEvent>([&](auto& e) { e.happyHour = {now + start, now + end, {game}, 2}; });
        t.app.Step();
        return t.app.Shows("Happy Hour");
    };
    EXPECT_FALSE(happy(-10, 10, 39)) << "the bet is too small";
    t.Tap("Bet Selector/More");
    EXPECT_TRUE(happy(-10, 10, 39));
    EXPECT_FALSE(happy(-10, 10, 42));
    EXPECT_TRUE(happy(-10, 10, 39));
    EXPECT_FALSE(happy(5, 10, 39));
}

TEST_F(Displays, ShowTheBetThatFreeSpinsPayFor)
{
    FreeGameManager::Instance().Init(Table{{"free_spin", Table{{"bet_pre", 0.2}, {"count", 2}}}});
    BetStepProgressBarModel model(EMissionType::BingoGame);
    t.Tell<ServerLoginEvent>([](auto& event) { event.freeSpin = 2; });
    EXPECT_THAT(model.FeatureBetPair(), testing::Contains(FeatureBet{BetFeature::freeSpin, 2})) << "not the lowest, 1";
}

TEST_F(Displays, ShowWhatABetOpens)
{
    auto* bar = t.bar->object().GetBelow<BetStepProgressBarView>();
    auto points = [&] {
        std::vector<std::string> bets;
        for (auto* point : bar->object().GetAllBelow<BetStepProgressBarFeaturePoint>())
            bets.push_back(point->object().Child("Bet")->Get<Text>()->GetText());
        return bets;
    };
    std::vector<double> steps{100, 500, 1000, 5000};
    using enum BetFeature;
    bar->OnBetChange(100, steps, {{puzzle, 1000}, {jackpot, 5000}, {freeSpin, 100}, {mission, 0}, {happyHour, 9000}});
    EXPECT_THAT(points(), ElementsAre("20,000", "4,000", "400")) << "prices of four cards; what is out of reach isn't there";
    t.app.Step(0.4f);
    EXPECT_EQ(bar->object().Get<CanvasGroup>()->Alpha(), 0) << "only the player makes it speak";
    bar->showBar();
    t.app.Step(0.4f);
    EXPECT_EQ(bar->object().Get<CanvasGroup>()->Alpha(), 1);
    float atFirst = bar->m_Fill->Fill();
    bar->OnBetChange(1000, steps, {{puzzle, 1000}, {jackpot, 5000}, {freeSpin, 100}});
    t.app.Step(0.4f);
    EXPECT_GT(bar->m_Fill->Fill(), atFirst);
    t.app.Step(3);
    EXPECT_EQ(bar->object().Get<CanvasGroup>()->Alpha(), 0);
    bar->showBar();
    t.app.Step(0.4f);
    Events::Instance().Raise(events::ServerChangeNumberEvent{});
    t.app.Step(0.4f);
    EXPECT_EQ(bar->object().Get<CanvasGroup>()->Alpha(), 0) << "new cards can be seen";
    bar->showBar();
    t.app.Step(0.4f);
    bar->object().SetActive(false);
    bar->object().SetActive(true);
    EXPECT_EQ(bar->object().Get<CanvasGroup>()->Alpha(), 0) << "a bonus game took the screen";
    t.app.Step(0.1f);
    auto* opened = bar->object().GetAllBelow<BetStepProgressBarFeaturePoint>()[1];
    EXPECT_EQ(opened->object().Part<Image>("Lock").Alpha(), 0) << "what the bet has opened stays open";

    bar->OnBetChange(1000, steps, {{puzzle, 1000}, {jackpot, 1000}});
    EXPECT_THAT(points(), ElementsAre("20,000", "4,000")) << "the end of the line, and two icons at one point";
    bar->OnBetChange(5000, steps, {{puzzle, 1000}, {jackpot, 1000}});
    t.app.Step(0.4f);
    EXPECT_EQ(bar->m_Fill->Fill(), 1);
}

TEST_F(Displays, ShowLeaguePointsToMembersOfAClub)
{
    const auto& league = *t.app.Find("Lines/League Line")->Get<Text>();
    for (std::int64_t club : {0, 7}) {
        LoginValue<std::int64_t>("current_club_id", 0) = club;
        t.Tell<ServerUpdateLeaguePoint>([](auto& event) { event.win = 250; });
        t.app.Step(1.1f);
        EXPECT_EQ(league.PlainText().starts_with("250"), club > 0);
    }
}

}
